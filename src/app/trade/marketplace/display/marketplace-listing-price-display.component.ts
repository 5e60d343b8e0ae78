/*
 * Shows a listing's price in large type with the remaining time beside it, and below them the
 * reason for an overprice if the listing has one. The host hands in the listing alone. Its price
 * text is ready made, while the time display gets nothing but a size and takes its status from the
 * expiration service. Price and time so have two sources, which agree as long as both concern the
 * same listing.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TimerSize } from '@app/ui/display/timer-size';
import type { ExtendedListing } from '../model/extended-listing';
import { MarketplaceOverpriceReasonComponent } from './marketplace-overprice-reason.component';
import { MarketplaceTimeRemainingDisplayComponent } from './marketplace-time-remaining-display.component';

/** What the open listing costs and how long it is up. */
@Component({
  selector: 'marketplace-listing-price-display',
  imports: [
    MarketplaceOverpriceReasonComponent,
    MarketplaceTimeRemainingDisplayComponent,
    TranslationComponent,
  ],
  template: `
    @if (listing(); as shown) {
      <translation t="marketplace.manageListing.price.label" />
      <div class="line">
        <span class="price">{{ shown.priceDisplay }}</span>
        <marketplace-time-remaining-display [size]="size" />
      </div>
      @if (shown.listing.overprice_reason; as reason) {
        <marketplace-overprice-reason margin="0px" [reason]="reason" />
      }
    }
  `,
  styles: `
    :host {
      display: block;
      font-size: 12px;
    }

    .line {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-1) var(--space-3);
      margin-bottom: var(--space-2);
    }

    .price {
      font: 28px / 36px var(--font-bold);
    }
  `,
})
export class MarketplaceListingPriceDisplayComponent {
  /**
   * Null or undefined renders nothing, not even the label.
   */
  readonly listing = input<ExtendedListing | null>();

  /**
   * Held as a field because a template reaches members of its class, not imports.
   */
  protected readonly size = TimerSize.MEDIUM;
}
