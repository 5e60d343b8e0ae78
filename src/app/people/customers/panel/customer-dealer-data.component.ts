/*
 * Edits three figures that live in two places: the purchase price and redemption code are saved
 * with the customer's info, while the dealer's offer goes to the appraisal store. Nothing is drawn
 * until an appraisal is open. A purchase price also sets the acquired flag in the same save: 5000
 * gives 1, while 0 or a cleared field gives 0.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { AmountInputComponent } from '@app/ui/forms/inputs/amount-input.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { isPromised } from '@app/vehicle/record/model/rules/kind';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { CustomerFormBase } from './customer-form.base';

/** Figures for the dealer's eyes. */
@Component({
  selector: 'customer-dealer-data',
  imports: [AmountInputComponent, TextInputComponent, TranslatePipe],
  template: `
    @if (appraisal(); as offer) {
      @if (header()) {
        <h4>{{ header() | translate }}</h4>
      }
      <div class="fields">
        <div>
          <span class="label">{{ 'priceDealerPurchased' | translate }}</span>
          <amount-input
            data-qa="purchase-price"
            label="priceDealerPurchased"
            [value]="info().purchase_price"
            [disabled]="readOnly()"
            (onChange)="save({ purchase_price: $event, is_acquired: $event ? 1 : 0 })"
          />
        </div>
        <div>
          <span class="label">{{ 'dealerOffer' | translate }}</span>
          <amount-input
            data-qa="dealer-offer"
            label="dealerOffer"
            [value]="offer.user_offer_price"
            [disabled]="readOnly() || isPromised(offer)"
            (onChange)="appraisalStore.setDealerValue($event)"
          />
        </div>
        <div>
          <span class="label">{{ 'redemptionCode' | translate }}</span>
          <text-input
            data-qa="redemption-code"
            aria-label="redemptionCode"
            [maxLength]="50"
            [value]="info().redemptionCode"
            [disabled]="readOnly()"
            (onChange)="save({ redemptionCode: $event })"
          />
        </div>
      </div>
    }
  `,
  styleUrl: './customer-form.scss',
})
export class CustomerDealerDataComponent extends CustomerFormBase {
  /**
   * Also a translation key; without it the heading is left out.
   */
  readonly header = input<string | null>();

  /**
   * Held as a member because a template reaches only what its class offers. Once it holds for the
   * offer, the offer field is locked even if the rest can be edited.
   */
  protected readonly isPromised = isPromised;
  /**
   * The offer is set here and not through the base class's save, so only the disabled field keeps
   * it from changing on a read-only appraisal.
   */
  protected readonly appraisalStore = inject(AppraisalStore);
  protected readonly appraisal = this.appraisalStore.selectSignal((state) => state.appraisal);
}
