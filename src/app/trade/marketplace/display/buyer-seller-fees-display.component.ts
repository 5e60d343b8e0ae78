/*
 * Shows the seller's fee followed by the buyer's, each with a translated label. Two computed
 * values format the inputs as dollars and follow them when they change. The bold flag sets a class
 * on the host that puts the amounts in the medium font, which the labels have in either case.
 */
import { Component, computed, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { dollarDisplay } from '@app/core/utils/numbers';
import { flag } from '@app/ui/input-transforms';

/** What a facilitator takes from each side. */
@Component({
  selector: 'buyer-seller-fees-display',
  imports: [TranslationComponent],
  template: `
    <span class="fee">
      <translation class="label" t="marketplace.shareForm.facilitator.sellerFee" />
      {{ seller() }}
    </span>
    <span> | </span>
    <span class="fee">
      <translation class="label" t="marketplace.shareForm.facilitator.buyerFee" />
      {{ buyer() }}
    </span>
  `,
  styles: `
    :host {
      display: block;
    }

    :host(.bold),
    .label {
      font-family: var(--font-medium);
    }

    .fee {
      white-space: nowrap;
    }
  `,
  host: { '[class.bold]': 'isBold()' },
})
export class BuyerSellerFeesDisplayComponent {
  /**
   * Either fee may be null or not passed at all; it goes to dollarDisplay unchanged.
   */
  readonly buyerFee = input<number | null>();
  readonly sellerFee = input<number | null>();
  readonly isBold = input(false, { transform: flag });

  protected readonly buyer = computed(() => dollarDisplay(this.buyerFee()));
  protected readonly seller = computed(() => dollarDisplay(this.sellerFee()));
}
