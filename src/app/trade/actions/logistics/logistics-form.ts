/*
 * Gathers the entries for one transport order in signals, so that views and the order built from
 * them can follow each change. The two ends are created once and keep their entries; a swap
 * changes just the order type, from which `sides` derives which end comes first.
 */
import { Signal, computed, signal } from '@angular/core';
import { toApiDate } from '@app/core/utils/dates';
import { type KnownParty, LogisticsOrderType, type LogisticsTime } from './logistics-order';
import { LocationChoice, LogisticsSide } from './logistics-side';

const { PICKUP, DELIVERY } = LogisticsOrderType;

/** What the user enters for one order. */
export class LogisticsForm {
  readonly customer: LogisticsSide;
  readonly dealership: LogisticsSide;
  readonly orderType = signal<LogisticsOrderType>(PICKUP);
  readonly pickupTime = signal(startingTime());
  readonly deliveryTime = signal(startingTime());
  readonly notes = signal('');

  /** The end where the vehicle is picked up stands first. */
  readonly sides = computed((): [LogisticsSide, LogisticsSide] =>
    this.orderType() === PICKUP
      ? [this.customer, this.dealership]
      : [this.dealership, this.customer],
  );

  constructor(
    readonly appraisalId: number,
    customer: Signal<KnownParty>,
    dealership: Signal<KnownParty>,
  ) {
    this.customer = new LogisticsSide(LocationChoice.CUSTOMER, customer);
    this.dealership = new LogisticsSide(LocationChoice.DEALERSHIP, dealership);
  }

  swap(): void {
    this.orderType.update((type) => (type === PICKUP ? DELIVERY : PICKUP));
  }

  clearErrors(): void {
    for (const side of this.sides()) side.error.set(null);
  }

  /** Tells of one fault at a time, the customer's end first. */
  hasReadableAddresses(): boolean {
    this.clearErrors();
    // For a typed address, findError also stores the parsed parts that toAccount reads later. The
    // search ends at the first fault, so both ends are sure to have been checked only when this
    // method returns true.
    const wrong = [this.customer, this.dealership].find((side) => side.findError());
    wrong?.error.set(wrong.findError());
    return !wrong;
  }
}

const startingTime = (): LogisticsTime => ({
  date: toApiDate(new Date()),
  hour: '01:00',
  period: 'AM',
});
