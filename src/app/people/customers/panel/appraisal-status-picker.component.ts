import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { AppraisalOutcome } from '@app/vehicle/record/model/codes';
import { CustomerInfoStateService } from '../store/customer-info-state.service';
import { ChoiceSegmentsComponent, type Segment } from './choice-segments.component';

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
      [value]="status()"
      [readOnly]="readOnly()"
      (onChoice)="customerInfo.updateCustomerInfo({ appraisal_status: $event })"
    />
  `,
})
export class AppraisalStatusPickerComponent {
  readonly readOnly = input(false, { transform: flag });

  protected readonly segments = segments;
  protected readonly customerInfo = inject(CustomerInfoStateService);
  protected readonly status = this.customerInfo.selectSignal((state) => state.appraisal_status);
}
