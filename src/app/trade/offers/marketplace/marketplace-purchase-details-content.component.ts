import { Component } from '@angular/core';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { ListingSummaryComponent } from './listing-summary.component';

/** Who has sold the vehicle, and to whom. */
@Component({
  selector: 'marketplace-purchase-details-content',
  imports: [ListingSummaryComponent],
  template: `<listing-summary isPurchase />`,
  styles: `
    :host {
      display: block;
      padding: 10px 18px;
      background: var(--color-white);
    }
  `,
})
export class MarketplacePurchaseDetailsContentComponent extends CtaContentDirective {}
