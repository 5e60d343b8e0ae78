import { Component, computed, effect, inject, signal } from '@angular/core';
import { describeFailure } from '@app/core/session/http/errors';
import { whileSame } from '@app/core/utils/still';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { forkJoin } from 'rxjs';
import { CustomerEquityService } from './customer-equity.service';
import { EquityPayoffTableComponent } from './equity-payoff-table.component';
import { type PayoffQuote, calculateValues } from './payoff-quote';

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
  private readonly store = inject(AppraisalStore);
  private readonly offerCode = this.store.selectSignal(
    ({ appraisal }) => appraisal?.originOfferCode,
  );
  private readonly targetTrade = this.store.selectSignal(({ pricing }) => pricing.targetTrade);

  private readonly quote = signal<PayoffQuote | null>(null);
  /** Beside the price that the page shows now. */
  protected readonly values = computed(() => {
    const quote = this.quote();
    return quote && calculateValues(quote, this.targetTrade());
  });
  protected readonly isLoading = signal(false);
  protected readonly hasFailed = signal(false);

  constructor() {
    // One appraisal may follow another while this stays in place.
    effect(() => {
      this.offerCode();
      this.quote.set(null);
      this.hasFailed.set(false);
      this.fetchValues(false);
    });
  }

  protected fetchValues(refresh: boolean): void {
    const offerCode = this.offerCode();
    this.isLoading.set(!!offerCode);
    if (!offerCode) return;
    // What remains depends on the price too, which colleagues may have changed.
    const price = refresh ? this.store.catchUp() : Promise.resolve();
    forkJoin([this.equity.fetchValues(offerCode, refresh), price])
      .pipe(whileSame(() => this.offerCode()))
      .subscribe({
        next: ([quote]) => {
          this.quote.set(quote);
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
