/*
 * Shows the price, title status and facilitator of the listing that the parent passes in. An icon
 * beside the price marks a listing with an overprice reason; the reason itself is not written out.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { ReportListing } from '@app/vehicle/printing/report-record';

/** For how much and on which terms a dealer can buy the vehicle at once. */
@Component({
  selector: 'cr-marketplace-listing-details',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <div>{{ 'cr.marketplaceListing.title' | translate }}</div>
    <div class="price">
      {{ listing().priceDisplay }}
      @if (listing().listing.overprice_reason) {
        <bront-icon name="info_outline" color="var(--color-gray)" [fontSizePx]="16" />
      }
    </div>
    <div class="terms">
      {{ 'cr.marketplaceListing.titleStatus.label' | translate
      }}{{ listing().titleStatusDisplay | translate }} |
      {{ 'cr.marketplaceListing.facilitator.label' | translate
      }}{{ listing().listing.facilitator?.name }}
    </div>
  `,
  styles: `
    .price {
      font-family: var(--font-medium);
      font-size: 24px;
      line-height: 32px;
    }

    .terms {
      color: var(--color-dark-grey);
      font-size: 12px;
    }
  `,
})
export class CrMarketplaceListingDetailsComponent {
  /**
   * The parent needs a listing before it creates this component, as the template reads it
   * unguarded. The facilitator may be missing: its label then has nothing after it.
   */
  readonly listing = input.required<ReportListing>();
}
