/*
 * Prints the customer's lease id and end date as one line of text. It only reads the shared info,
 * so it does without the base class of the forms.
 */
import { Component, computed, inject } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { dateDisplay } from '@app/core/utils/dates';
import { CustomerInfoStateService } from '../store/customer-info-state.service';

/**
 * Either value is enough to show both labels; the bar between needs both values. With neither, the
 * host stays empty and is hidden, margin included.
 */
@Component({
  selector: 'customer-lease-details',
  imports: [LabelPipe],
  template: `
    @let customer = info();
    @if (customer.lease_loan_id || customer.lease_end_date) {
      {{ 'leaseId' | label }} {{ customer.lease_loan_id }}
      @if (customer.lease_loan_id && customer.lease_end_date) {
        |
      }
      {{ 'expirationAbbr' | label }} {{ endDate() }}
    }
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--space-3);
    }

    :host(:empty) {
      display: none;
    }
  `,
})
export class CustomerLeaseDetailsComponent {
  protected readonly info = inject(CustomerInfoStateService).selectSignal((state) => state);
  protected readonly endDate = computed(() => dateDisplay(this.info().lease_end_date));
}
