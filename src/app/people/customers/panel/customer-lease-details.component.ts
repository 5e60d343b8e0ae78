import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dateDisplay } from '@app/core/utils/dates';
import { CustomerInfoStateService } from '../store/customer-info-state.service';

@Component({
  selector: 'customer-lease-details',
  imports: [TranslatePipe],
  template: `
    @let customer = info();
    {{ 'leaseId' | translate }}: {{ customer.lease_loan_id }}
    @if (customer.lease_loan_id && customer.lease_end_date) {
      |
    }
    {{ 'expirationAbbr' | translate }}: {{ endDate() }}
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--space-3);
    }
  `,
})
export class CustomerLeaseDetailsComponent {
  protected readonly info = inject(CustomerInfoStateService).selectSignal((state) => state);
  protected readonly endDate = computed(() => dateDisplay(this.info().lease_end_date));
}
