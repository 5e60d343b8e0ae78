/*
 * Shows the form of a transport order and builds the order from it on submit. The entries live in
 * the form held by LogisticsOrderService, so they survive a step back to the confirmation.
 * Submitting first checks both addresses, then reads the dates, and hands the order to the
 * service, which reports the outcome.
 */
import { Component, inject, signal } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { toApiDate } from '@app/core/utils/dates';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { FormErrorComponent } from '@app/ui/forms/base/form-error.component';
import { outlastsSession } from '@app/ui/forms/base/unsent-fields';
import { DateInputComponent } from '@app/ui/forms/inputs/date-input.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { TextAreaComponent } from '@app/ui/forms/inputs/text-area.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { CtaContentDirective } from '../column/cta-content.directive';
import { CtaNavService } from '../engine/cta-nav.service';
import { CtaViewId } from '../engine/cta-view-id';
import { LogisticsLocationComponent } from './logistics-location.component';
import {
  LogisticsOrder,
  LogisticsOrderType,
  LogisticsVehicle,
  toOrderTime,
} from './logistics-order';
import { LogisticsOrderService } from './logistics-order.service';

const { PICKUP, DELIVERY } = LogisticsOrderType;

const sameLabel = (id: string) => ({ id, label: id });

/** Step 2 of a transport order: from where to where, and when. */
@Component({
  selector: 'send-to-logistics-form-content',
  imports: [
    BrontIconComponent,
    DateInputComponent,
    FormErrorComponent,
    LogisticsLocationComponent,
    MultiPageSidebarFlowComponent,
    SelectInputComponent,
    TextAreaComponent,
    TranslationComponent,
  ],
  templateUrl: './send-to-logistics-form-content.component.html',
  styleUrl: './send-to-logistics-form-content.component.scss',
})
export class SendToLogisticsFormContentComponent extends CtaContentDirective {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly ctaNavService = inject(CtaNavService);
  private readonly orders = inject(LogisticsOrderService);

  /**
   * Must stand above `times`, which reads it: fields are set in the order they are written.
   */
  protected readonly form = this.orders.openForm();
  protected readonly times = [
    { label: 'estimatedPickupDate', time: this.form.pickupTime },
    { label: 'estimatedDeliveryDate', time: this.form.deliveryTime },
  ] as const;
  protected readonly submitAttempted = signal(false);

  protected readonly orderTypes = [
    { id: PICKUP, label: 'PickUp' },
    { id: DELIVERY, label: 'delivery' },
  ];
  /**
   * Runs from '01:00' for index 0 to '12:00' for index 11. The padding matters, as the form starts
   * with '01:00' and the value has to match an option.
   */
  protected readonly hours = Array.from({ length: 12 }, (_, index) =>
    sameLabel(`${String(index + 1).padStart(2, '0')}:00`),
  );
  protected readonly periods = ['AM', 'PM'].map(sameLabel);

  constructor() {
    super();
    const { customer, dealership, orderType, pickupTime, deliveryTime, notes } = this.form;
    outlastsSession({ orderType, pickupTime, deliveryTime, notes });
    for (const { entered, ownChoice } of [customer, dealership]) {
      // Both ends have the same field names, so each is registered under its own choice as a name
      // to tell them apart.
      outlastsSession(entered, { name: ownChoice });
    }
  }

  protected onFormValueChange(orderType: number | null): void {
    // Anything but DELIVERY, null included, becomes PICKUP, so the form is never without a
    // direction.
    this.form.orderType.set(orderType === DELIVERY ? DELIVERY : PICKUP);
    // Turning the route around keeps the entries of both ends; the messages go until the next
    // check.
    this.form.clearErrors();
  }

  protected handleSubmit(): void {
    // Set before the checks, so it also holds after a submit that is turned back.
    this.submitAttempted.set(true);
    // Has to run before createOrder: it reads a typed address into the side, even if the field
    // never lost focus, and toAccount takes it from there.
    if (!this.form.hasReadableAddresses()) return;
    const order = this.createOrder();
    // Not awaited, because success and refusal are reported by the service through the run
    // service.
    if (order) void this.orders.send(order);
  }

  protected goToPreviousView(): void {
    this.ctaNavService.setViewById(CtaViewId.SendToLogisticsConfirmation);
  }

  private createOrder(): LogisticsOrder | null {
    const { id } = this.appraisalStore.getAppraisal();
    const [pickup, delivery] = [this.form.pickupTime(), this.form.deliveryTime()];
    const [pickupDate, deliveryDate] = [toApiDate(pickup.date), toApiDate(delivery.date)];
    // The pick-up end comes first: for DELIVERY, `from` is the dealership and `to` the customer.
    const [from, to] = this.form.sides();
    // A date field without a readable date holds null. No order is built then, and the submit ends
    // without a call.
    if (!id || !pickupDate || !deliveryDate) return null;
    // The delivery date and time go out under the compliance names. Times are joined with a
    // lower-case period: '01:00' and 'AM' become '01:00 am'.
    return {
      appraisalId: id,
      pickup_account: from.toAccount(),
      dropoff_account: to.toAccount(),
      vehicles: [this.createVehicle()],
      estimated_pickup_date: pickupDate,
      estimated_pickup_time: toOrderTime(pickup),
      compliance_date: deliveryDate,
      compliance_time: toOrderTime(delivery),
      notes: [{ content: this.form.notes() }],
      order_type: this.form.orderType(),
    };
  }

  private createVehicle(): LogisticsVehicle {
    // The vehicle may be absent; its fields are then undefined, which LogisticsVehicle allows.
    const vehicle = this.appraisalStore.getVehicle();
    return {
      vehicle_specialized: false,
      vehicle_vin: this.appraisalStore.getAppraisal().vin,
      vehicle_year: vehicle?.year,
      vehicle_make: vehicle?.make,
      vehicle_model: vehicle?.model,
      vehicle_style: vehicle?.style,
      vehicle_source: 1,
      vehicle_source_id: 201453,
      vehicle_mismatch: false,
      vehicle_odometer: vehicle?.basemiles,
    };
  }
}
