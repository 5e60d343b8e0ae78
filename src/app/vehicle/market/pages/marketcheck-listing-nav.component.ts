/*
 * A back button that picks its target from the back URL in the query parameters: the plain local
 * market, the local market with parameters, or the back URL itself.
 */
import { Component, inject } from '@angular/core';
import { backUrlParam } from '@app/core/navigation/nav-store';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { urlPath, urlQueryParams } from '@app/core/utils/urls';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

/** Leads from a listing back to the others. */
@Component({
  selector: 'marketcheck-listing-nav',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <button type="button" (click)="goBack()">
      <bront-icon name="chevron_left" [fontSizePx]="20" />
      {{ 'backToList' | translate }}
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      min-height: 36px;
      color: var(--color-blue);
      font-family: var(--font-medium);
      cursor: pointer;
    }
  `,
})
export class MarketcheckListingNavComponent {
  private readonly navService = inject(NavService);

  protected goBack(): void {
    const backUrl = this.navService.decodedBackUrlFromQueryParams();
    // A listing opened without a back URL still needs somewhere to lead, so the market opens
    // without parameters.
    if (!backUrl) void this.navService.goToLocalMarket();
    else if (urlPath(backUrl).includes('scatterplot')) {
      // The back URL's own query parameters go along to the market. What backUrlParam returns is
      // spread last and wins where both have the same key.
      const params = { ...urlQueryParams(backUrl), ...backUrlParam(backUrl) };
      void this.navService.goToLocalMarket(params);
    } else void this.navService.navigateToBackUrlInQueryParams();
  }
}
