import { Component, computed, inject, signal } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { toApiDate } from '@app/core/utils/dates';
import { joinNonEmpty, toStringOrNull } from '@app/core/utils/texts';
import { CustomerInfoStateService } from '@app/people/customers/store/customer-info-state.service';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { FormErrorComponent } from '@app/ui/forms/base/form-error.component';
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
  KnownParty,
  LogisticsOrder,
  LogisticsOrderType,
  LogisticsTime,
  LogisticsVehicle,
  toOrderTime,
} from './logistics-order';
import { LogisticsOrderService } from './logistics-order.service';
import { LocationChoice, LogisticsSide } from './logistics-side';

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
  private readonly user = inject(VexaService).currentUser;

  private readonly customer = new LogisticsSide(
    LocationChoice.CUSTOMER,
    inject(CustomerInfoStateService).selectSignal(
      ({ firstname, lastname, address1, city, state, zip, phone, email }): KnownParty => ({
        name: joinNonEmpty([firstname, lastname], ' ') || null,
        address1: address1 || null,
        city: city || null,
        state: state || null,
        postalCode: zip || null,
        phone: toStringOrNull(phone || null),
        email: email || null,
      }),
    ),
  );
  private readonly dealership = new LogisticsSide(
    LocationChoice.DEALERSHIP,
    computed((): KnownParty => {
      const dealer = this.user()?.profile.dealer;
      return {
        name: dealer?.contact_name ?? null,
        address1: dealer?.contact_address ?? null,
        city: dealer?.contact_city ?? null,
        state: dealer?.contact_province ?? null,
        postalCode: dealer?.contact_postal ?? null,
        phone: dealer?.contact_phone ?? null,
        email: dealer?.contact_email ?? null,
      };
    }),
  );

  protected readonly orderType = signal<LogisticsOrderType>(PICKUP);
  /** The end where the vehicle is picked up stands first. */
  protected readonly sides = computed(() =>
    this.orderType() === PICKUP
      ? [this.customer, this.dealership]
      : [this.dealership, this.customer],
  );
  protected readonly times = [
    { label: 'estimatedPickupDate', time: signal(startingTime()) },
    { label: 'estimatedDeliveryDate', time: signal(startingTime()) },
  ] as const;
  protected readonly notes = signal('');
  protected readonly submitAttempted = signal(false);

  protected readonly orderTypes = [
    { id: PICKUP, label: 'PickUp' },
    { id: DELIVERY, label: 'delivery' },
  ];
  protected readonly hours = Array.from({ length: 12 }, (_, index) =>
    sameLabel(`${String(index + 1).padStart(2, '0')}:00`),
  );
  protected readonly periods = ['AM', 'PM'].map(sameLabel);

  protected onFormValueChange(orderType: number | null): void {
    this.orderType.set(orderType === DELIVERY ? DELIVERY : PICKUP);
    this.clearErrors();
  }

  protected onSwapClick(): void {
    this.orderType.update((type) => (type === PICKUP ? DELIVERY : PICKUP));
  }

  protected clearErrors(): void {
    for (const side of this.sides()) side.error.set(null);
  }

  protected handleSubmit(): void {
    this.submitAttempted.set(true);
    if (!this.validateAddress()) return;
    const order = this.createOrder();
    if (order) void this.orders.send(order);
  }

  protected goToPreviousView(): void {
    this.ctaNavService.setViewById(CtaViewId.SendToLogisticsConfirmation);
  }

  /** Tells of one fault at a time, the customer's end first. */
  private validateAddress(): boolean {
    this.clearErrors();
    const wrong = [this.customer, this.dealership].find((side) => side.findError());
    wrong?.error.set(wrong.findError());
    return !wrong;
  }

  private createOrder(): LogisticsOrder | null {
    const { id } = this.appraisalStore.getAppraisal();
    const [pickup, delivery] = this.times.map(({ time }) => time()) as [
      LogisticsTime,
      LogisticsTime,
    ];
    const [pickupDate, deliveryDate] = [toApiDate(pickup.date), toApiDate(delivery.date)];
    const [from, to] = this.sides() as [LogisticsSide, LogisticsSide];
    if (!id || !pickupDate || !deliveryDate) return null;
    return {
      appraisalId: id,
      pickup_account: from.toAccount(),
      dropoff_account: to.toAccount(),
      vehicles: [this.createVehicle()],
      estimated_pickup_date: pickupDate,
      estimated_pickup_time: toOrderTime(pickup),
      compliance_date: deliveryDate,
      compliance_time: toOrderTime(delivery),
      notes: [{ content: this.notes() }],
      order_type: this.orderType(),
    };
  }

  private createVehicle(): LogisticsVehicle {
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

const startingTime = (): LogisticsTime => ({
  date: new Date().toISOString(),
  hour: '01:00',
  period: 'AM',
});
