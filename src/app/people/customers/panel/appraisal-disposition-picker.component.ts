import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { APPRAISAL_DISPOSITION } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { CustomerInfoStateService } from '../store/customer-info-state.service';
import { ChoiceSegmentsComponent } from './choice-segments.component';
import { disabledDispositions } from './disabled-dispositions';

/** What the dealer means to do with the vehicle. */
@Component({
  selector: 'appraisal-disposition-picker',
  imports: [ChoiceSegmentsComponent, TranslatePipe],
  template: `
    <choice-segments
      [attr.aria-label]="'disposition' | translate"
      [segments]="segments()"
      [value]="disposition()"
      [readOnly]="readOnly()"
      (onChoice)="customerInfo.updateCustomerInfo({ appraisal_disposition: $event })"
    />
  `,
})
export class AppraisalDispositionPickerComponent {
  readonly readOnly = input(false, { transform: flag });

  protected readonly customerInfo = inject(CustomerInfoStateService);
  protected readonly disposition = this.customerInfo.selectSignal(
    (state) => state.appraisal_disposition,
  );
  private readonly appraisal = inject(AppraisalStore).selectSignal((state) => state.appraisal);

  protected readonly segments = computed(() => {
    const disabled = disabledDispositions(this.appraisal());
    return Object.values(APPRAISAL_DISPOSITION).map((value) => ({
      value,
      label: `appraisalDisposition.${value}.label`,
      dataQa: `appraisal-disposition-${value}`,
      isDisabled: disabled.includes(value),
    }));
  });
}
