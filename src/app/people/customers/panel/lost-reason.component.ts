import { Component, inject, signal } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { AppraisalService } from '@app/vehicle/record/api/appraisal.service';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { CustomerInfoStateService } from '../store/customer-info-state.service';

interface CategoryOption {
  id: number;
  /** In the user's language. */
  dt: string;
}

/** Why a prospect was lost. */
@Component({
  selector: 'lost-reason',
  imports: [SelectInputComponent],
  template: `
    <select-input
      aria-label="customerInfo.lostReason"
      [defaultOption]="nothing"
      [options]="reasons()"
      [value]="reason()"
      [disabled]="readOnly()"
      (onValueChange)="customerInfo.updateCustomerInfo({ status_reason: $event })"
    />
  `,
})
export class LostReasonComponent {
  protected readonly customerInfo = inject(CustomerInfoStateService);
  protected readonly nothing: Choice = { id: null, label: 'customerInfo.lostReason' };
  protected readonly reasons = signal<Choice[]>([]);
  protected readonly reason = this.customerInfo.selectSignal(
    (state) => state.status_reason as number | null,
  );
  protected readonly readOnly = inject(AppraisalReadOnlyService).selectSignal(
    (state) => state.isReadOnly,
  );

  constructor() {
    inject(AppraisalService)
      .getAppraisalLostReasons<CategoryOption[]>()
      .subscribe({
        next: (options) => this.reasons.set(options.map(({ id, dt }) => ({ id, label: dt }))),
        error: logError,
      });
  }
}
