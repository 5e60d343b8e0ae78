/*
 * Presents the terms of the current listing from the state of MarketplaceService. It keeps no copy
 * of its own and changes nothing: both fields are signals on the store, so the view follows
 * whenever the listing or the user's role changes there. The visibility badge, the fees and the
 * facilitator tooltip are left to child components.
 */
import { Component, inject } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { MarketplaceService } from '../store/marketplace.service';
import { BuyerSellerFeesDisplayComponent } from './buyer-seller-fees-display.component';
import { ListingVisibilityDisplayComponent } from './listing-visibility-display.component';
import { MarketplaceFacilitatorTooltipComponent } from './marketplace-facilitator-tooltip.component';

/** The terms under which the open appraisal is offered. */
@Component({
  selector: 'marketplace-listing-details',
  imports: [
    BuyerSellerFeesDisplayComponent,
    ListingVisibilityDisplayComponent,
    MarketplaceFacilitatorTooltipComponent,
    TranslationComponent,
  ],
  templateUrl: './marketplace-listing-details.component.html',
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-2);
      font-size: 12px;
    }

    .row {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-3);
    }

    .label {
      font-family: var(--font-medium);
    }

    .value {
      display: flex;
      align-items: center;
      gap: var(--space-1);
      text-align: right;
    }
  `,
})
export class MarketplaceListingDetailsComponent {
  private readonly marketplace = inject(MarketplaceService);

  /**
   * Selecting single fields means that the view depends on these two parts of the state rather
   * than on the whole of it.
   */
  protected readonly listing = this.marketplace.selectSignal(({ listing }) => listing);
  /**
   * Whether the user is the seller is read from the store, not worked out from the listing here,
   * so this view agrees with others that read the same field.
   */
  protected readonly userIsSeller = this.marketplace.selectSignal(
    ({ userIsSeller }) => userIsSeller,
  );
}
