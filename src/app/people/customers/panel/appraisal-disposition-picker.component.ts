/*
 * Offers the dispositions as a row of segments and saves the chosen one with the customer's info.
 * The current choice comes from that info, while the appraisal in the store decides which segments
 * are barred. Saving goes through the base class, which ignores it when the appraisal is
 * read-only.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { APPRAISAL_DISPOSITION } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { ChoiceSegmentsComponent } from './choice-segments.component';
import { CustomerFormBase } from './customer-form.base';
import { disabledDispositions } from './disabled-dispositions';

/** What the dealer means to do with the vehicle. */
@Component({
  selector: 'appraisal-disposition-picker',
  imports: [ChoiceSegmentsComponent, TranslatePipe],
  template: `
    <choice-segments
      [attr.aria-label]="'disposition' | translate"
      [segments]="segments()"
      [value]="info().appraisal_disposition"
      [readOnly]="readOnly()"
      (onChoice)="save({ appraisal_disposition: $event })"
    />
  `,
})
export class AppraisalDispositionPickerComponent extends CustomerFormBase {
  private readonly appraisal = inject(AppraisalStore).selectSignal((state) => state.appraisal);

  /**
   * Worked out again when the appraisal changes. The segments stand in the order in which the
   * codes are declared.
   */
  protected readonly segments = computed(() => {
    const disabled = disabledDispositions(this.appraisal());
    // A barred disposition stays in the row, greyed out, instead of being left out, so the row
    // keeps its length.
    return Object.values(APPRAISAL_DISPOSITION).map((value) => ({
      value,
      label: `appraisalDisposition.${value}.label`,
      dataQa: `appraisal-disposition-${value}`,
      isDisabled: disabled.includes(value),
    }));
  });
}
