/*
 * Turns the appraisal held in AppraisalStore into one that the dealership works on itself,
 * starting from a prospect, a vehicle at auction or an expired offer. The prospect and auction
 * paths share saveOrRestore, which puts the changed record into the store, saves it, and brings
 * the former record back if the save fails. The refresh path first creates a new appraisal in the
 * store and then runs the prospect path on it. Events go out only after a successful save, so
 * their listeners can count on it. Failures caught on the way are logged, shown to the user and
 * answered with false.
 */
import { Injectable, inject } from '@angular/core';
import type { Appraisal } from '@app/appraisal/record/appraisal';
import { AppraisalOrigin, Auction_Status, DealerConsumerMode } from '@app/appraisal/record/codes';
import { AppraisalCreateService } from '@app/appraisal/store/appraisal-create.service';
import { AppraisalDataService } from '@app/appraisal/store/appraisal-data.service';
import { AppraisalEvents } from '@app/appraisal/store/appraisal-events';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { BrontideModeStateService } from '@app/appraisal/store/mode-state.service';
import {
  createAuction,
  resetAppraisalDataToRefreshOffer,
  setPropsToConvertProspectToAppraisal,
} from '@app/appraisal/store/rules/builders';
import { logError } from '@app/session/http/errors';
import { VehicleService } from '@app/session/tolvan/vehicle.service';
import { VexaService } from '@app/session/vexa/vexa.service';
import { NavService } from '@app/shell/navigation/nav.service';
import { NotificationService } from '@app/shell/notifications/notification.service';
import { firstValueFrom } from 'rxjs';

export interface ProspectConversionOptions {
  /** False keeps the salesperson that the prospect has. */
  setSalesperonDataFromCurrentUser?: boolean;
}

/** Makes the open prospect, auction vehicle or expired offer the dealership's own appraisal. */
@Injectable({ providedIn: 'root' })
export class AppraisalConversionService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly dataService = inject(AppraisalDataService);
  private readonly createService = inject(AppraisalCreateService);
  private readonly modeService = inject(BrontideModeStateService);
  private readonly events = inject(AppraisalEvents);
  private readonly vehicleService = inject(VehicleService);
  private readonly vexaService = inject(VexaService);
  private readonly navService = inject(NavService);
  private readonly notifications = inject(NotificationService);

  /** Answers whether it worked: the user is told of a failure. */
  async convertProspectToAppraisal({
    setSalesperonDataFromCurrentUser = true,
  }: ProspectConversionOptions = {}): Promise<boolean> {
    const prospect = this.appraisalStore.getAppraisal();
    const { user } = this.vexaService;
    // The builder gets a shallow copy, so that prospect keeps its own fields and can be restored
    // if the save fails.
    const started = setPropsToConvertProspectToAppraisal(
      { ...prospect },
      user,
      setSalesperonDataFromCurrentUser,
    );
    // The log entry, the event and the change of page below all presume a saved conversion.
    if (!(await this.saveOrRestore(started, prospect))) return false;

    const details = { apprid: prospect.id, appraisal_origin: AppraisalOrigin.QUILLON };
    // Nothing waits for the reply: the conversion goes on while the entry is sent.
    this.appraisalStore.api.logEvent('start_appraisal', details).subscribe();
    this.events.prospectStarted$.next();
    if (user?.profile.dealer.enable_lease_company) {
      this.modeService.setMode(DealerConsumerMode.DEALER);
    }
    // Once the save has worked, the caller gets the result of the navigation.
    return this.navService.goToAppraisalDetailWithPreservedBackUrl(prospect.id ?? '');
  }

  async convertAuctionToAppraisal(): Promise<boolean> {
    const atAuction = this.appraisalStore.getAppraisal();
    // An appraisal without an auction gets one from createAuction to carry the status. Spreading
    // into new objects leaves atAuction as it was, ready to be restored.
    const auction = { ...(atAuction.auction ?? createAuction()), status: Auction_Status.APPRAISAL };
    const isSaved = await this.saveOrRestore({ ...atAuction, auction }, atAuction);
    // The event carries the id, so an appraisal without one is saved but not announced.
    if (isSaved && atAuction.id) this.events.auctionConverted$.next(atAuction.id);
    return isSaved;
  }

  /** Appraises the vehicle of an expired offer again, in a new appraisal that replaces the old one. */
  async refreshOfferAndConvertProspectToAppraisal(): Promise<boolean> {
    const expired = this.appraisalStore.getAppraisal();
    // Edits still waiting belong to the expired appraisal, so they are flushed before createAnew
    // puts another record into the store. A rejection here goes straight to the caller, as nothing
    // has been replaced yet.
    await this.appraisalStore.flushPendingSave();
    this.appraisalStore.setState({ hasLoaded: false });
    try {
      await this.createAnew(expired);
    } catch (error) {
      logError(error);
      this.tellFailure();
      // The store may hold a half-built appraisal by now, so the expired one is loaded again.
      await this.dataService.loadAppraisalAndVehicle(expired.id ?? 0);
      return false;
    }
    // Reads the new appraisal from the store, where createAnew has left it.
    return this.convertProspectToAppraisal();
  }

  /**
   * The order counts: generateNewAppraisal gets what the store holds after the reset, the vehicle
   * data, the adjustments and the origin have gone in. A failed step throws and leaves the repair
   * to the caller.
   */
  private async createAnew(expired: Appraisal): Promise<void> {
    this.appraisalStore.setAppraisal(resetAppraisalDataToRefreshOffer({ ...expired }));
    const vehicle = await this.appraisalStore.api.fetchVehicle(expired.gid ?? '', expired.vin);
    this.appraisalStore.setAppraisalDataFromVehicleData(vehicle);
    this.dataService.setAdjustmentData(vehicle);
    this.appraisalStore.setPartialAppraisal({ appraisal_origin: AppraisalOrigin.REFRESH });

    const { saveResponse, appraisal } = await this.createService.generateNewAppraisal(
      this.appraisalStore.getAppraisal(),
      vehicle,
    );
    // A reply can arrive and still be a refusal. Status 0 with id 55 goes on; status 1 with id 55,
    // or status 0 without an id, throws.
    if (saveResponse.status !== 0 || !appraisal.id) throw new Error('Failed to refresh offer');
    const { origin_offer_code: originOfferCode, expireDate } = saveResponse;
    this.appraisalStore.setPartialAppraisal({ originOfferCode, expireDate });
    if (appraisal.offerCode || appraisal.offer_code) {
      await firstValueFrom(this.vehicleService.pushToTradeDesk(appraisal.id));
    }
  }

  /** Without the save the appraisal is what it was before. */
  private async saveOrRestore(changed: Appraisal, before: Appraisal): Promise<boolean> {
    // The save is given no record, so the store has to hold the change before it starts.
    this.appraisalStore.setAppraisal(changed);
    try {
      await this.appraisalStore.saveAppraisal({ force: true, waitForRunningSave: true });
      return true;
    } catch (error) {
      logError(error);
      this.tellFailure();
      // Another appraisal may have been opened while the save ran, and restoring this one would
      // then overwrite it.
      if (this.appraisalStore.isOpen(before.id)) this.appraisalStore.setAppraisal(before);
      return false;
    }
  }

  private tellFailure(): void {
    this.notifications.showErrorMessageOnAppraisal('cta.convertProspectToAppraisal.error.default');
  }
}
