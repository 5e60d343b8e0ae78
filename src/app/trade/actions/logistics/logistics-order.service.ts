/*
 * Keeps the one transport form in progress and sends the finished order. The form gets the
 * customer and the dealership as signals, so it follows later changes to what is known of them.
 * Sending runs through the run and delivery services; a reply counts as success when it brings
 * both order links, which are then written to the appraisal, and the form is dropped.
 */
import { Injectable, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { joinNonEmpty, toStringOrNull } from '@app/core/utils/texts';
import { CustomerInfoStateService } from '@app/people/customers/store/customer-info-state.service';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import type { LogisticsLinks } from '@app/vehicle/record/api/replies';
import type { OfferOutcome } from '@app/vehicle/record/model/offer-outcome';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { CtaRunService } from '../engine/cta-run.service';
import { CtaType } from '../engine/cta-type';
import { DeliveryService } from '../engine/delivery.service';
import { LogisticsForm } from './logistics-form';
import type { KnownParty, LogisticsOrder } from './logistics-order';

const TYPE = CtaType.SendToLogistics;

/** Orders the transport of the open vehicle. */
@Injectable({ providedIn: 'root' })
export class LogisticsOrderService {
  private readonly api = inject(AppraisalApi);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly delivery = inject(DeliveryService);
  private readonly run = inject(CtaRunService);
  private readonly user = inject(VexaService).currentUser;

  /**
   * Empty strings become null, so a missing field has a single form. A null address1 makes the
   * customer's end begin with a custom address.
   */
  private readonly customer = inject(CustomerInfoStateService).selectSignal(
    ({ firstname, lastname, address1, city, state, zip, phone, email }): KnownParty => ({
      name: joinNonEmpty([firstname, lastname], ' ') || null,
      address1: address1 || null,
      city: city || null,
      state: state || null,
      postal_code: zip || null,
      phone: toStringOrNull(phone || null),
      contact_email: email || null,
    }),
  );
  private readonly dealership = computed((): KnownParty => {
    const dealer = this.user()?.profile.dealer;
    return {
      name: dealer?.contact_name ?? null,
      address1: dealer?.contact_address ?? null,
      city: dealer?.contact_city ?? null,
      state: dealer?.contact_province ?? null,
      postal_code: dealer?.contact_postal ?? null,
      phone: dealer?.contact_phone ?? null,
      contact_email: dealer?.contact_email ?? null,
    };
  });

  private form: LogisticsForm | null = null;

  constructor() {
    // A root service lives as long as the application, so the form has to be dropped when the
    // user's scope ends, or the entries would still be here afterwards.
    inject(UserScope).onEnd(() => this.dropForm());
  }

  /** Stays until the order is placed or called off, also while another step is shown. */
  openForm(): LogisticsForm {
    const id = this.appraisalStore.getAppraisal().id ?? 0;
    // The same appraisal gets its form back with all entries; another one replaces it. With a form
    // for 7 and appraisal 8 open, the entries for 7 are gone. An appraisal without an id counts as
    // 0.
    if (this.form?.appraisalId !== id) {
      this.form = new LogisticsForm(id, this.customer, this.dealership);
    }
    return this.form;
  }

  dropForm(): void {
    this.form = null;
  }

  send(order: LogisticsOrder): Promise<void> {
    return this.run.once(TYPE, async (id) => {
      this.run.start(TYPE);
      const refusal = await this.place(order, id);
      // Null means the order was placed. An empty string is a refusal without a text of its own
      // and falls back to the general message, so the test must be against null and not for
      // truthiness.
      if (refusal !== null) {
        this.run.fail(TYPE, refusal || 'sendToLogisticsFail', id);
        return;
      }
      // Another appraisal may have been opened during the wait, and its form must stay.
      if (this.form?.appraisalId === id) this.dropForm();
      this.run.succeed(TYPE, 'ctaSendToLogisticsSuccessDescription', id);
    });
  }

  /** Without the links to the order, none has been placed. */
  private async place(order: LogisticsOrder, id: number): Promise<string | null> {
    // Checks and stores in one step, for the direct reply as well as for `mark`, hence the two
    // types and undefined.
    const keep = (links: LogisticsLinks | OfferOutcome | undefined): boolean => {
      const { logistics_order_url, logistics_widget_url } = links ?? {};
      if (!logistics_order_url || !logistics_widget_url) return false;
      // With another appraisal open by now, the links aren't written to the store, yet the result
      // is still true, since the order exists.
      if (this.appraisalStore.isOpen(id)) {
        this.appraisalStore.setPartialAppraisal({ logistics_order_url, logistics_widget_url });
      }
      return true;
    };
    return this.delivery.send(TYPE.value, id, {
      call: () => this.api.sendToLogistics(order),
      refusalOf: ({ data }) => (keep(data) ? null : ''),
      mark: keep,
    });
  }
}
