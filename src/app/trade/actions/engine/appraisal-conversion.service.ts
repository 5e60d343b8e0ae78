/*
 * Turns a prospect, an auction vehicle or an expired offer into an appraisal, by writing changed
 * fields to the record or by creating a new one. The public conversions pass through `once`, which
 * has the run service start the work and reduces its outcome to a boolean; `startProspect` and
 * `refreshOffer` do the work without that step. A refresh first looks for an appraisal that
 * already replaces the offer, and only without one creates and then starts its own. All of them
 * work on the open appraisal in the store, which may change during any wait. Ids and tellers are
 * therefore taken before the first wait, and effects on the screen are checked after it.
 */
import { Injectable, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { RequestCacheService } from '@app/core/session/cache/request-cache.service';
import { logError } from '@app/core/session/http/errors';
import { UNANSWERED, textOfFailure } from '@app/core/session/http/outcome';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import {
  AppraisalOrigin,
  Auction_Status,
  DealerConsumerMode,
} from '@app/vehicle/record/model/codes';
import { sameId } from '@app/vehicle/record/model/loose';
import { AppraisalCreateService } from '@app/vehicle/record/opening/appraisal-create.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalEvents } from '@app/vehicle/record/store/appraisal-events';
import { AppraisalStore, LOAD_SUPERSEDED } from '@app/vehicle/record/store/appraisal.store';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import {
  createAuction,
  resetAppraisalDataToRefreshOffer,
  setPropsToConvertProspectToAppraisal,
} from '@app/vehicle/record/model/rules/builders';
import { PRICES, priceRecord } from '@app/vehicle/record/pricing/price-record';
import { changedFields } from '@app/vehicle/record/store/join-records';
import { ObdService } from '@app/vehicle/scanner/obd.service';
import { pick } from 'lodash-es';
import { ReplaySubject, firstValueFrom } from 'rxjs';
import { CtaNeighboursService } from './cta-neighbours';
import { CtaRunService } from './cta-run.service';
import { CtaStatusService } from './cta-status.service';
import { CtaType } from './cta-type';
import { RecordFieldsService } from './record-fields.service';

/**
 * The fallback text for all three conversions, used when a failure brings no text of its own.
 */
const FAILURE = 'cta.convertProspectToAppraisal.error.default';

export interface CtaConvertProspectOptions {
  /** False keeps the salesperson that the prospect has. */
  setSalesperonDataFromCurrentUser?: boolean;
}

/**
 * Makes the open prospect, auction vehicle or expired offer the dealership's own appraisal. Each
 * answers whether it worked: the user has been told of a failure.
 */
@Injectable({ providedIn: 'root' })
export class AppraisalConversionService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly dataService = inject(AppraisalDataService);
  private readonly createService = inject(AppraisalCreateService);
  private readonly modeService = inject(BrontideModeStateService);
  private readonly events = inject(AppraisalEvents);
  private readonly vehicleService = inject(VehicleService);
  private readonly vexaService = inject(VexaService);
  private readonly requestCache = inject(RequestCacheService);
  private readonly navService = inject(NavService);
  private readonly obdService = inject(ObdService);
  private readonly notificationService = inject(NotificationService);
  private readonly recordFields = inject(RecordFieldsService);
  private readonly run = inject(CtaRunService);
  private readonly statusService = inject(CtaStatusService);
  private readonly neighbours = inject(CtaNeighboursService);

  /** The appraisal that a prospect has last become. */
  readonly prospectToAppraisal = new ReplaySubject<Appraisal>(1);

  convertProspectToAppraisal(options: CtaConvertProspectOptions = {}): Promise<boolean> {
    // `startProspect` answers null for success and a text for failure, hence the comparison.
    return this.once(
      CtaType.ConvertProspectToAppraisal,
      async () => (await this.startProspect(options)) === null,
    );
  }

  convertAuctionToAppraisal(): Promise<boolean> {
    return this.once(CtaType.ConvertAuctionToAppraisal, () => this.takeFromAuction());
  }

  /** Appraises the vehicle of an expired offer again, in a new appraisal that replaces the old one. */
  refreshOfferAndConvertProspectToAppraisal(): Promise<boolean> {
    return this.once(CtaType.RefreshOffer, (id) => this.refreshAndStart(id));
  }

  private async once(type: CtaType, convert: (id: number) => Promise<boolean>): Promise<boolean> {
    // Stays false when the run service does not call back, so a conversion that was not allowed to
    // begin counts as not done.
    let isDone = false;
    await this.run.once(type, async (id) => {
      isDone = await convert(id);
    });
    return isDone;
  }

  /**
   * For actions that have asked the rules, and save these fields with it. Null, or what the user has
   * been told of a failure.
   */
  async startProspect(
    { setSalesperonDataFromCurrentUser = true }: CtaConvertProspectOptions = {},
    fields: Partial<Appraisal> = {},
  ): Promise<string | null> {
    const { value } = CtaType.ConvertProspectToAppraisal;
    const prospect = this.appraisalStore.getAppraisal();
    const { user } = this.vexaService;
    // The extra fields are merged in before the conversion and the pricing, so that the prices
    // take them into account.
    const started = this.priced(
      setPropsToConvertProspectToAppraisal(
        { ...prospect, ...fields },
        user,
        setSalesperonDataFromCurrentUser,
      ),
    );
    // Taken from the prospect and not from the store later on: after the write another appraisal
    // may be open.
    const id = prospect.id ?? 0;
    const tell = this.run.teller(id);
    // Sends what the conversion has changed, and the price fields in any case. A prospect with
    // `isStartedAppraisal` 0 sends 1, while a field that is the same in both records and no price
    // is left out.
    const changes = pick(started, [...changedFields(started, prospect), ...PRICES]);
    const outcome = await this.recordFields.write(id, changes);
    // Asked after the write, as the user may have moved on meanwhile. The message of a failure is
    // due either way; the mark on the action and the change of mode concern only the vehicle that
    // is open.
    const isOpen = this.appraisalStore.isOpen(id);
    if (outcome.kind !== 'taken') {
      const failure = textOfFailure(outcome, FAILURE);
      tell('Error', failure);
      if (isOpen) this.statusService.setStatusForOne(value, 'error');
      return failure;
    }

    const details = { apprid: id, appraisal_origin: AppraisalOrigin.QUILLON };
    this.appraisalStore.api.logEvent('start_appraisal', details).subscribe();
    // Announced only once the record is taken. The subject replays its last value, so a later
    // subscriber still receives this appraisal.
    this.prospectToAppraisal.next(started);
    this.events.prospectStarted$.next();
    if (isOpen && user?.profile.dealer.enable_lease_company) {
      this.modeService.setMode(DealerConsumerMode.DEALER);
    }
    if (this.run.isStillThere(id)) {
      await this.navService.goToAppraisalDetailWithPreservedBackUrl(id);
    }
    return null;
  }

  /** The bonus for photos ends with the prospect. */
  private priced(started: Appraisal): Appraisal {
    const vehicle = this.appraisalStore.getVehicle();
    // Without a vehicle nothing can be priced, and the record keeps the prices it has.
    if (!vehicle) return started;
    // Works the prices out from the record as started and lays them over it last, so they win over
    // the old ones. With a bonus of 250, a trade value of 5000 becomes 4750.
    const { prices } = priceRecord(started, vehicle, this.vexaService.user?.profile);
    return { ...started, ...prices };
  }

  private async takeFromAuction(): Promise<boolean> {
    const atAuction = this.appraisalStore.getAppraisal();
    const id = atAuction.id ?? 0;
    const tell = this.run.teller(id);
    // Keeps the other fields of the auction and replaces its status; a record without an auction
    // gets a new one to carry it.
    const auction = { ...(atAuction.auction ?? createAuction()), status: Auction_Status.APPRAISAL };
    const outcome = await this.recordFields.write(id, { auction });
    // Passes the id along, because the open appraisal may be another by the time the write is
    // answered.
    if (outcome.kind === 'taken') this.events.auctionConverted$.next(id);
    else tell('Error', textOfFailure(outcome, FAILURE));
    return outcome.kind === 'taken';
  }

  private async refreshAndStart(expiredId: number): Promise<boolean> {
    // A failed search is logged and counts as no successor, so it does not keep the user from
    // refreshing.
    const successor = await this.findSuccessor(this.appraisalStore.getAppraisal()).catch(logError);
    if (successor) {
      const isThere = await this.showSuccessor(successor, expiredId);
      if (isThere) this.notificationService.showSuccess('cta.obstacle.refreshed');
      // True even if the user has gone elsewhere: the offer has been replaced, and nothing is left
      // to do.
      return true;
    }
    // Has to come before `startProspect`, which works on whatever appraisal the store holds, and
    // that is the new one only after a successful refresh.
    const refreshed = await this.refreshOffer();
    if (!refreshed) return false;
    const isConverted = (await this.startProspect()) === null;
    // Asks by the expired id whether the user is still there, since that is the vehicle at which
    // the refresh began.
    if (isConverted) await this.showSuccessor(refreshed.id ?? 0, expiredId);
    this.appraisalStore.hasLoaded$.subscribe(() =>
      this.neighbours.get('ineligibleOffer')?.onAppraisalLanding(),
    );
    return isConverted;
  }

  /** Whoever has gone elsewhere finds it in the list. Answers whether it is on the screen. */
  private async showSuccessor(id: number, expiredId: number): Promise<boolean> {
    const isThere = this.run.isStillThere(expiredId);
    if (isThere) await this.navService.goToAppraisalDetailWithPreservedBackUrl(id);
    else this.run.tell('Success', 'cta.refreshed', expiredId);
    return isThere;
  }

  /** The appraisal that has replaced the expired offer. */
  private async findSuccessor({ id = 0, vin }: Appraisal): Promise<number | null> {
    if (!id || !vin) return null;
    const { api } = this.appraisalStore;
    // Must precede the search, or a cached list could lack an appraisal that was created since.
    this.requestCache.invalidate({ name: 'appraisal' });
    const { data = [] } = await api.fetchRelatedAppraisals(vin);
    // A successor is created later and so has a higher id: for offer 40, a list of 12, 40 and 57
    // leaves only 57 to be fetched.
    const later = data.map((other) => other.id).filter((other) => other > id);
    // The full records are needed to read which appraisal each one replaces. If one request fails
    // the whole search rejects, and both callers catch that.
    const records = await Promise.all(later.map((other) => api.fetchLatest(other)));
    return records.find(({ priorAppraisalId }) => sameId(priorAppraisalId, id))?.id ?? null;
  }

  /**
   * The new appraisal; null when the old one had to be brought back, or when the user has gone on to
   * another one, which nothing here may touch.
   */
  async refreshOffer(): Promise<Appraisal | null> {
    // Kept because the store is overwritten below, while the old record is still needed to fetch
    // the vehicle, to find a successor and to bring the offer back.
    const expired = this.appraisalStore.getAppraisal();
    const { value } = CtaType.RefreshOffer;
    const tell = this.run.teller();
    let isStillOpen = this.appraisalStore.sameVisit();
    try {
      // Pending changes belong to the old record and have to be saved before the store receives
      // the new one.
      await this.appraisalStore.flushPendingSave();
      if (!isStillOpen()) throw LOAD_SUPERSEDED;
      // Reports of the old offer.
      this.requestCache.invalidate({ name: 'appraisal' });
      this.appraisalStore.setState({ hasLoaded: false });
      this.appraisalStore.setAppraisal(
        resetAppraisalDataToRefreshOffer({ ...this.obdService.withSeenScan(expired) }),
      );
      // Taken anew, because the store now holds the reset record and the first check was made for
      // the old one.
      isStillOpen = this.appraisalStore.sameVisit();
      await this.createAnew(expired, isStillOpen);
    } catch (error) {
      logError(error);
      // If the user is still here, the expired offer is loaded again and the failure is told. If
      // the user has left, the new appraisal may have been created all the same, so a successor is
      // looked for before anything is called a failure.
      if (isStillOpen()) await this.dataService.loadAppraisalAndVehicle(expired.id ?? 0);
      else if (await this.findSuccessor(expired).catch(logError)) {
        tell('Success', 'cta.refreshed');
        // Null in spite of the success, as the caller would otherwise go on to start an appraisal
        // that is not open.
        return null;
      }
      tell('Error', error === UNANSWERED ? UNANSWERED : FAILURE);
      if (this.appraisalStore.isOpen(expired.id)) {
        this.statusService.setStatusForOne(value, 'error');
      }
      return null;
    }
    // Checked once more, since the user may have left during the last requests and the store would
    // then return someone else's record.
    return isStillOpen() ? this.appraisalStore.getAppraisal() : null;
  }

  /**
   * Reports each failure by throwing, so that `refreshOffer` can restore the offer or look for a
   * successor in one place.
   */
  private async createAnew(expired: Appraisal, isStillOpen: () => boolean): Promise<void> {
    const vehicle = await this.appraisalStore.api.fetchVehicle(expired.gid ?? '', expired.vin);
    // The setters below write to whichever appraisal is open, so the check must stand between the
    // wait and them.
    if (!isStillOpen()) throw LOAD_SUPERSEDED;
    this.appraisalStore.setAppraisalDataFromVehicleData(vehicle);
    this.dataService.setAdjustmentData(vehicle);
    // Set before the new appraisal is generated, which takes its data from the store at that
    // moment.
    this.appraisalStore.setPartialAppraisal({ appraisal_origin: AppraisalOrigin.REFRESH });

    const { saveResponse, appraisal } = await this.createService.generateNewAppraisal(
      this.appraisalStore.getAppraisal(),
      vehicle,
    );
    // Status 0 is success here. An answer without an id counts as a failure too, as nothing could
    // be opened or pushed by it.
    if (saveResponse.status !== 0 || !appraisal.id) throw new Error('Failed to refresh offer');
    // The code may come under either name, and one of them is enough. The push is awaited, so its
    // failure also reaches the caller.
    if (appraisal.offerCode || appraisal.offer_code) {
      await firstValueFrom(this.vehicleService.pushToTradeDesk(appraisal.id));
    }
  }
}
