import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { usesFixedPushDealerId } from '@app/core/platform/device-tests';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill } from '@app/core/utils/still';
import { assertRequired } from '@app/core/utils/values';
import { InventoryPushEndpoints } from '@app/vehicle/inventory-item/inventory-push-endpoints';
import type { DisclosuresTotals } from '@app/vehicle/record/pricing/condition/disclosures-state';
import { InventoryProvider } from '@app/vehicle/record/model/codes';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { CtaRunService } from '../engine/cta-run.service';
import { CtaStatusService } from '../engine/cta-status.service';
import { CtaType } from '../engine/cta-type';
import { DeliveryService } from '../engine/delivery.service';
import { firstValueFrom } from 'rxjs';
import {
  InventoryPushBody,
  InventoryPushEvent,
  SendToInventoryFormValue,
  adjustmentsOf,
  formValueOf,
} from './push-event';

export interface InventoryPushState {
  isSending: boolean;
  /** The provider hasn't taken the vehicle yet. */
  syncingIndicatorVisible: boolean;
  pushEnabled: boolean;
  /** The newest push of the open vehicle that isn't complete. */
  pushEvent: InventoryPushEvent | null;
  submittedFormValue: SendToInventoryFormValue | null;
  submittedAdjustments: DisclosuresTotals | null;
}

const NOTHING_PUSHED = {
  syncingIndicatorVisible: false,
  pushEnabled: false,
  pushEvent: null,
  submittedFormValue: null,
  submittedAdjustments: null,
};

const FIXED_DEALER_ID = '570';
const COMPLETE = 'COMPLETE';

/** Sends appraised vehicles into the dealer's inventory feed and knows which are still on the way. */
@Injectable({ providedIn: 'root' })
export class InventoryPushService extends BaseStore<InventoryPushState> {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly brontideService = inject(BrontideService);
  private readonly delivery = inject(DeliveryService);
  private readonly run = inject(CtaRunService);
  private readonly statusService = inject(CtaStatusService);
  private readonly vexaService = inject(VexaService);

  /** The vehicle that the state tells of. */
  private heldVin: string | null = null;
  /** A new one whenever something later is known than what a running fetch will answer. */
  private turn = {};

  constructor() {
    super({ isSending: false, ...NOTHING_PUSHED });
    inject(UserScope).onEnd(() => this.resetForNewUser());
    // A number that is entered later makes the vehicle known to the feed.
    inject(AppraisalDataService).vin$.subscribe((vin) => {
      if (vin && vin !== this.heldVin) void this.fetchVehiclePushEvent(vin);
    });
  }

  get vexaDealerId(): string {
    if (usesFixedPushDealerId()) return FIXED_DEALER_ID;
    return String(this.vexaService.user?.profile.dealer.id ?? '');
  }

  /** False when it failed: the user has been told, and the action bears the mark. */
  async pushNewInventory(body: InventoryPushBody): Promise<boolean> {
    assertRequired(body, 'body is required.');
    assertRequired(body.appraisal_id, 'appraisal_id is required.');
    assertRequired(body.stock_number, 'stock_number is required.');
    assertRequired(body.provider_key, 'provider_key is required.');
    assertRequired(body.provider_dealer_id, 'provider_dealer_id is required.');

    const { value } = CtaType.SendToInventory;
    const { vin } = this.appraisalStore.getAppraisal();
    const isStillOpen = () => this.appraisalStore.isOpen(body.appraisal_id);
    this.setState({ isSending: true });
    const refusal = await this.delivery.send(value, body.appraisal_id, {
      entered: body,
      call: () =>
        this.brontideService.postJsonAdHoc<{ push_event: InventoryPushEvent }>({
          endpoint: InventoryPushEndpoints.Push(),
          body,
        }),
      refusalOf: ({ push_event }) => {
        if (isStillOpen()) {
          this.turn = {};
          this.receivePushEvent(push_event);
        }
        return null;
      },
      hasArrived: async () => {
        const pushed = isStillOpen() ? await this.fetchVehiclePushEvent(vin) : null;
        return pushed?.stock_number === body.stock_number;
      },
    });
    this.setState({ isSending: false });
    if (refusal !== null) {
      if (isStillOpen()) this.statusService.setStatusForOne(value, 'error');
      this.run.tell('Error', refusal || 'failedToPushToInventory', body.appraisal_id);
    }
    return refusal === null;
  }

  /**
   * Answers the push that is still on its way. A failure leaves the state as it was for this vehicle,
   * and a reply for one left meanwhile changes nothing.
   */
  fetchVehiclePushEvent(vin: string | null | undefined): Promise<InventoryPushEvent | null> {
    return this.lookAgain(vin).catch((error: unknown) => {
      logError(error);
      return null;
    });
  }

  /** The same for whoever has to know: rejects where nobody can tell. */
  async lookAgain(
    vin = this.appraisalStore.getAppraisal().vin,
  ): Promise<InventoryPushEvent | null> {
    this.turn = {};
    if (!vin || vin !== this.heldVin) this.setState(NOTHING_PUSHED);
    this.heldVin = vin ?? null;
    if (!vin) return null;

    const isLatest = sameStill(() => this.turn);
    const { results } = await firstValueFrom(
      this.brontideService.paginatedGet<InventoryPushEvent>({
        endpoint: InventoryPushEndpoints.VehiclePushEvents(),
        queryParams: {
          vin,
          provider_key: InventoryProvider.Homenet,
          provider_dealer_id: this.vexaDealerId,
          ordering: '-requested_on',
          limit: 100,
        },
      }),
    );
    const pending = results?.find(({ status }) => status !== COMPLETE) ?? null;
    if (isLatest()) this.receivePushEvent(pending);
    return pending;
  }

  receivePushEvent(pushEvent: InventoryPushEvent | null | undefined): void {
    const syncingIndicatorVisible = !!pushEvent?.requested_on;
    const mayPush = !!this.vexaService.user?.profile.enable_homenet_sync;
    this.setState({
      syncingIndicatorVisible,
      pushEnabled: !syncingIndicatorVisible && !!this.appraisalStore.getAppraisal().vin && mayPush,
      pushEvent: pushEvent ?? null,
      submittedAdjustments: pushEvent ? adjustmentsOf(pushEvent) : null,
      submittedFormValue: pushEvent ? formValueOf(pushEvent) : null,
    });
  }
}
