/*
 * Shows a labelled sentence that says by how much the dealer raised the offer. The sentence is
 * rebuilt from AppraisalStore whenever the selected appraisal changes.
 */
import { Component, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { Translatable } from '@app/core/common/translatable';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { dollarDisplay } from '@app/core/utils/numbers';
import { raiseOf } from '@app/vehicle/record/model/rules/kind';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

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
   * The amount comes from raiseOf and is formatted as dollars before it enters the translation.
   * Without an appraisal the dealer's name is simply undefined.
   */
  protected readonly reason = inject(AppraisalStore).selectSignal(
    ({ appraisal }) =>
      new Translatable('appraisal.offer.increasedByDealer', {
        increaseAmount: dollarDisplay(raiseOf(appraisal)),
        dealerName: appraisal?.dealer,
      }),
  );
}
