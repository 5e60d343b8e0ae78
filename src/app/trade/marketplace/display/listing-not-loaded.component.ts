import { Component, Injector, inject } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';

/** Says that the page lacks its listing, so that nobody takes the vehicle for one not on sale. */
@Component({
  selector: 'listing-not-loaded',
  imports: [ListStateComponent],
  template: `
    @if (failure(); as failure) {
      <list-state
        emptyText="marketplace.notLoaded.gone"
        failedText="marketplace.notLoaded.failed"
        [hasFailed]="failure === 'failed'"
        (retried)="tryAgain()"
      />
    }
  `,
})
export class ListingNotLoadedComponent {
  private readonly injector = inject(Injector);
  protected readonly failure = inject(MarketplaceContext).selectSignal(
    ({ listingFailure }) => listingFailure,
  );

  /** The marketplace comes with the action column, not with the page. */
  protected async tryAgain(): Promise<void> {
    const file = await import('../store/marketplace-landing.service');
    await this.injector.get(file.MarketplaceLandingService).fetchListing();
  }
}
