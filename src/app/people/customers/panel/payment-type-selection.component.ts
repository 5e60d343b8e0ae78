/*
 * Asks whether the vehicle is on a loan or a lease and shows the amounts that belong to the
 * answer. A loan has one remaining amount; a lease has a monthly payment and a number of months,
 * whose product is shown beside them. Finished changes go to the inherited save, while each
 * keystroke in the lease fields only updates local signals, so the product follows the typing
 * before anything is saved.
 */
import { Component, computed, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { numberDisplay } from '@app/core/utils/numbers';
import { AmountInputComponent } from '@app/ui/forms/inputs/amount-input.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { PaymentType, paymentTypes } from '../store/customer-info';
import { CustomerFormBase } from './customer-form.base';

/** How the customer pays for the current vehicle, and what is left to pay. */
@Component({
  selector: 'payment-type-selection',
  imports: [AmountInputComponent, SelectInputComponent, TranslatePipe],
  template: `
    @let customer = info();
    <select-input
      aria-label="stillMakingPayments"
      [defaultOption]="{ id: null, label: 'unknown' }"
      [options]="paymentTypes"
      [value]="customer.makingpaymenttype"
      [disabled]="readOnly()"
      (onChange)="save({ makingpaymenttype: $event })"
    />
    @switch (customer.makingpaymenttype) {
      @case (PaymentType.LOAN) {
        <amount-input
          placeholder="approximateAmountRemaining"
          [value]="customer.makingPaymentLoanAmountRemaining"
          [disabled]="readOnly()"
          (onChange)="save({ makingPaymentLoanAmountRemaining: $event })"
        />
      }
      @case (PaymentType.LEASE) {
        <div class="lease">
          <amount-input
            placeholder="paymentMonths"
            [value]="payment()"
            [disabled]="readOnly()"
            (onTyped)="payment.set($event)"
            (onChange)="save({ makingPaymentLeaseMonthlyPayment: $event })"
          />
          X
          <amount-input
            isWhole
            placeholder="paymentNumbers"
            [value]="payments()"
            [disabled]="readOnly()"
            (onTyped)="payments.set($event)"
            (onChange)="save({ makingPaymentLeaseMonthsRemaining: $event })"
          />
          =
          <output [attr.aria-label]="'amount' | translate">{{ leaseAmountRemaining() }}</output>
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-2);
    }

    .lease {
      display: flex;
      gap: var(--space-2);
      align-items: center;
    }

    amount-input {
      flex: 1;
    }

    output {
      min-width: 72px;
      font-family: var(--font-medium);
      text-align: end;
    }
  `,
})
export class PaymentTypeSelectionComponent extends CustomerFormBase {
  protected readonly PaymentType = PaymentType;
  protected readonly paymentTypes = paymentTypes;
  /**
   * Starts from the customer's value but can be overwritten while the user types. As soon as
   * info() changes, the typed figure is dropped and the customer's value counts again.
   */
  protected readonly payment = linkedSignal(() => this.info().makingPaymentLeaseMonthlyPayment);
  protected readonly payments = linkedSignal(() => this.info().makingPaymentLeaseMonthsRemaining);
  /**
   * A payment of 250 over 12 months gives 3000, which is then formatted. A missing factor counts
   * as 0, so the product is 0 until both are there. Number() accepts typed text as well as
   * numbers.
   */
  protected readonly leaseAmountRemaining = computed(() =>
    numberDisplay(Number(this.payment() ?? 0) * Number(this.payments() ?? 0)),
  );
}
