import { Component, effect, inject, signal } from '@angular/core';
import { describeFailure } from '@app/core/session/http/errors';
import { whileSame } from '@app/core/utils/still';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { CustomerEquityService } from './customer-equity.service';
import { EquityPayoffTableComponent } from './equity-payoff-table.component';
import type { EquityPayoffValues } from './payoff-quote';

/** The payoff quote of the consumer's offer. Nothing as long as there is none. */
@Component({
  selector: 'customer-appraisal-equity',
  imports: [EquityPayoffTableComponent, ListStateComponent],
  template: `
    @if (values(); as shown) {
      <equity-payoff-table
        [values]="shown"
        [isRefreshing]="isLoading()"
        (refreshClicked)="fetchValues(true)"
      />
    } @else if (hasFailed()) {
      <list-state
        hasFailed
        failedText="customerAppraisalEquity.notLoaded"
        [isLoading]="isLoading()"
        (retried)="fetchValues(false)"
      />
    }
  `,
})
export class CustomerAppraisalEquityComponent {
  private readonly equity = inject(CustomerEquityService);
  private readonly notificationService = inject(NotificationService);
  private readonly offerCode = inject(AppraisalStore).selectSignal(
    ({ appraisal }) => appraisal?.originOfferCode,
  );

  protected readonly values = signal<EquityPayoffValues | null>(null);
  protected readonly isLoading = signal(false);
  protected readonly hasFailed = signal(false);

  constructor() {
    // One appraisal may follow another while this stays in place.
    effect(() => {
      this.offerCode();
      this.values.set(null);
      this.hasFailed.set(false);
      this.fetchValues(false);
    });
  }

  protected fetchValues(refresh: boolean): void {
    const offerCode = this.offerCode();
    this.isLoading.set(!!offerCode);
    if (!offerCode) return;
    this.equity
      .fetchValues(offerCode, refresh)
      .pipe(whileSame(() => this.offerCode()))
      .subscribe({
        next: (values) => {
          this.values.set(values);
          this.isLoading.set(false);
        },
        error: (error: unknown) => {
          this.isLoading.set(false);
          this.hasFailed.set(describeFailure(error).status !== 404);
          if (refresh) {
            this.notificationService.showError('customerAppraisalEquity.notRefreshed');
          }
        },
      });
  }
}
