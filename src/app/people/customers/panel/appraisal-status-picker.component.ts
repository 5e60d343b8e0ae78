/*
 * Offers four fixed outcomes as a row of segments and saves the chosen one as the appraisal's
 * status. The choice shown is read back from the customer's info, so a click moves the highlight
 * only once that info has changed.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { AppraisalOutcome } from '@app/vehicle/record/model/codes';
import { ChoiceSegmentsComponent, type Segment } from './choice-segments.component';
import { CustomerFormBase } from './customer-form.base';

/**
 * The order here is the order on screen. The open state names no color, so when chosen it keeps
 * the default background of the selected segment.
 */
const segments: Segment<AppraisalOutcome>[] = [
  { value: AppraisalOutcome.OPEN, label: 'open', dataQa: 'appraisal-status-open' },
  {
    value: AppraisalOutcome.WON,
    label: 'won',
    dataQa: 'appraisal-status-won',
    color: 'var(--color-green)',
  },
  {
    value: AppraisalOutcome.LOST,
    label: 'lost',
    dataQa: 'appraisal-status-lost',
    color: 'var(--color-red)',
  },
  {
    value: AppraisalOutcome.PENDING,
    label: 'pending',
    dataQa: 'appraisal-status-pending',
    color: 'var(--color-gray)',
  },
];

/** What has become of a prospect. */
@Component({
  selector: 'appraisal-status-picker',
  imports: [ChoiceSegmentsComponent, TranslatePipe],
  template: `
    <choice-segments
      [attr.aria-label]="'status' | translate"
      [segments]="segments"
      [value]="info().appraisal_status"
      [readOnly]="readOnly()"
      (onChoice)="save({ appraisal_status: $event })"
    />
  `,
})
export class AppraisalStatusPickerComponent extends CustomerFormBase {
  /**
   * The same array serves each instance, so it must not be changed in place.
   */
  protected readonly segments = segments;
}
