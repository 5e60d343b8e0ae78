/*
 * Builds one translated sentence from the open appraisal, naming the dealer and the amount added
 * to the offer. It is recomputed from the store's state, so no input is needed.
 */
import { Component, inject } from '@angular/core';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { BaseComponent } from '@app/shell/base/base-component';
import { Translatable } from '@app/shell/common/translatable';
import { TranslationComponent } from '@app/shell/translation/translation.component';
import { dollarDisplay } from '@app/shell/utils/numbers';

/** Why the customer was offered more than the vehicle is worth. */
@Component({
  selector: 'increased-offer-reason',
  imports: [TranslationComponent],
  template: `
    <div class="box">
      <div class="label"><translation t="appraisal.offer.adjusted.label" /></div>
      <translation [t]="reason()" />
    </div>
  `,
  styleUrl: './offer-notice.scss',
})
export class IncreasedOfferReasonComponent extends BaseComponent {
  /**
   * With no appraisal, or no advance bid on it, the amount is formatted from 0 and the dealer name
   * may be undefined.
   */
  protected readonly reason = inject(AppraisalStore).selectSignal(
    ({ appraisal }) =>
      new Translatable('appraisal.offer.increasedByDealer', {
        increaseAmount: dollarDisplay(appraisal?.advanceBid ?? 0),
        dealerName: appraisal?.dealer,
      }),
  );
}
