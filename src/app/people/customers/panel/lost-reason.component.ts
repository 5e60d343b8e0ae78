/*
 * Lets the user pick why a prospect was lost and hands the choice to the inherited save as
 * status_reason. The reasons are requested once, while the component is constructed, and stay
 * empty until the answer arrives or if the request fails.
 */
import { Component, inject, signal } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { AppraisalService } from '@app/vehicle/record/api/appraisal.service';
import { CustomerFormBase } from './customer-form.base';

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
      [value]="$any(info().status_reason)"
      [disabled]="readOnly()"
      (onValueChange)="save({ status_reason: $event })"
    />
  `,
})
export class LostReasonComponent extends CustomerFormBase {
  /**
   * Its null id matches the status_reason of a customer for whom no reason has been given.
   */
  protected readonly nothing: Choice = { id: null, label: 'customerInfo.lostReason' };
  protected readonly reasons = signal<Choice[]>([]);

  constructor() {
    super();
    inject(AppraisalService)
      .getAppraisalLostReasons<CategoryOption[]>()
      .subscribe({
        // The select works with Choice objects, so the already translated text becomes the label.
        next: (options) => this.reasons.set(options.map(({ id, dt }) => ({ id, label: dt }))),
        error: logError,
      });
  }
}
