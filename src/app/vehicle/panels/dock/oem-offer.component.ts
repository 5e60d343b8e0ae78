/*
 * Shows the increased offer from the vehicle's maker, with name, price and expiry date, read from
 * the open appraisal. One signal picks the fields used, and the computed values format them for
 * the template. The box turns red while trade differs from initial_offer_price.
 */
import { Component, computed, inject } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dateDisplay } from '@app/core/utils/dates';
import { dollarDisplay } from '@app/core/utils/numbers';
import { toDisplayCase } from '@app/core/utils/texts';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { pick } from 'lodash-es';

/** The maker of the vehicle offers the customer more. */
@Component({
  selector: 'oem-offer',
  imports: [LabelPipe, TranslatePipe],
  template: `
    <p>{{ 'oemWouldLikeToIncreaseYourOffer' | translate: { name: name() } }}</p>
    <div class="offer">
      <span>{{ name() }}</span>
      <strong>{{ price() }}</strong>
    </div>
    <div class="expiry">{{ 'expires' | label }} {{ expiry() }}</div>
  `,
  styles: `
    :host {
      display: block;
      margin-top: 16px;
      padding: 10px;
      border: 1px solid var(--color-iron);
      border-radius: 6px;
      background: var(--color-white);
    }

    :host(.offer-updated) {
      border-color: var(--color-red);
      background: var(--color-blush);
    }

    p {
      padding-bottom: var(--space-2);
      border-bottom: 1px solid var(--color-iron);
      font-size: 12px;
    }

    .offer {
      display: flex;
      justify-content: space-between;
      padding-top: var(--space-2);
      font-size: 18px;
    }

    strong {
      font-family: var(--font-bold);
    }

    .expiry {
      font-size: 12px;
      text-align: right;
    }
  `,
  host: { '[class.offer-updated]': 'isUpdated()' },
})
export class OemOfferComponent {
  /**
   * For a null appraisal pick returns an empty object, so the values below can read their fields
   * without a check and get undefined.
   */
  private readonly appraisal = inject(AppraisalStore).selectSignal(({ appraisal }) =>
    pick(appraisal, ['oemName', 'oemGtpPrice', 'oemExpiration', 'initial_offer_price', 'trade']),
  );

  /**
   * Lowercased first, so that a name stored in capitals does not reach toDisplayCase that way.
   * Where no name results, the translation gets an empty string as its parameter.
   */
  protected readonly name = computed(
    () => toDisplayCase(this.appraisal().oemName?.toLowerCase()) ?? '',
  );
  protected readonly price = computed(() => dollarDisplay(this.appraisal().oemGtpPrice, 0));
  protected readonly expiry = computed(() => dateDisplay(this.appraisal().oemExpiration));
  protected readonly isUpdated = computed(() => {
    const { initial_offer_price, trade } = this.appraisal();
    // 20000 against 20500 sets the red style; two undefined fields are equal and do not.
    return initial_offer_price !== trade;
  });
}
