import { Component, signal } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { dateDisplay } from '@app/core/utils/dates';
import { EquityPayoffTableComponent } from '@app/people/customers/equity/equity-payoff-table.component';
import type { EquityPayoffValues } from '@app/people/customers/equity/payoff-quote';

const REFRESH_TIME = 2000;

@Component({
  selector: 'customer-equity-demo',
  imports: [EquityPayoffTableComponent],
  template: `
    <equity-payoff-table
      [values]="values"
      [isRefreshing]="isRefreshing()"
      (refreshClicked)="handleRefresh()"
    />
  `,
  styles: `
    :host {
      display: block;
      width: 450px;
      max-width: 100%;
      height: 737px;
      margin: 0 auto;
    }
  `,
})
export default class CustomerEquityDemoComponent {
  protected readonly isRefreshing = signal(false);
  protected readonly values: EquityPayoffValues = {
    lastPullDate: new Translatable('customerAppraisalEquity.lastPulledDate', {
      date: dateDisplay(new Date(), ''),
    }),
    netEquity: '$10,000',
    grossPayoff: '$5,000',
    netPayoff: '$200',
    tradeValue: '$15,000',
    nextPaymentDate: '10/01/2020',
    nextPaymentAmount: '$600',
    paymentsRemaining: '8',
    balloonPayment: '"None" or "$5,000"',
    hasPayoffValue: true,
    payoffInstructions: 'Send the payoff by certified check to the lender. '.repeat(6).trim(),
  };

  protected handleRefresh(): void {
    this.isRefreshing.set(true);
    setTimeout(() => this.isRefreshing.set(false), REFRESH_TIME);
  }
}
