import { Injectable, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { RequestCacheService } from '@app/core/session/cache/request-cache.service';
import { logError } from '@app/core/session/http/errors';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import {
  AppraisalOrigin,
  Auction_Status,
  DealerConsumerMode,
} from '@app/vehicle/record/model/codes';
import { AppraisalCreateService } from '@app/vehicle/record/opening/appraisal-create.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalEvents } from '@app/vehicle/record/store/appraisal-events';
import type { SaveOptions } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalStore, LOAD_SUPERSEDED } from '@app/vehicle/record/store/appraisal.store';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import {
  createAuction,
  resetAppraisalDataToRefreshOffer,
  setPropsToConvertProspectToAppraisal,
} from '@app/vehicle/record/model/rules/builders';
import { changedFields } from '@app/vehicle/record/store/join-records';
import { pick } from 'lodash-es';
import { ReplaySubject, firstValueFrom } from 'rxjs';
import { CtaLoadingService } from './cta-loading.service';
import { CtaNeighboursService } from './cta-neighbours';
import { CtaRunService } from './cta-run.service';
import { type CtaStatus, CtaStatusService } from './cta-status.service';
import { CtaType } from './cta-type';

const FAILURE = 'cta.convertProspectToAppraisal.error.default';

export interface CtaConvertProspectOptions {
  /** False keeps the salesperson that the prospect has. */
  setSalesperonDataFromCurrentUser?: boolean;
  setLoading?: boolean;
  /** Saved together with the conversion. */
  fields?: Partial<Appraisal>;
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
  private readonly run = inject(CtaRunService);
  private readonly loadingService = inject(CtaLoadingService);
  private readonly statusService = inject(CtaStatusService);
  private readonly neighbours = inject(CtaNeighboursService);

  private readonly underWay = new Map<string, Promise<boolean>>();

  /** The appraisal that a prospect has last become. */
  readonly prospectToAppraisal = new ReplaySubject<Appraisal>(1);

  convertProspectToAppraisal(options: CtaConvertProspectOptions = {}): Promise<boolean> {
    // A conversion that runs already knows nothing of the fields.
    if (options.fields) return this.startProspect(options);
    return this.once('prospect', () => this.startProspect(options));
  }

  convertAuctionToAppraisal(): Promise<boolean> {
    return this.once('auction', () => this.takeFromAuction());
  }

  /** Appraises the vehicle of an expired offer again, in a new appraisal that replaces the old one. */
  refreshOfferAndConvertProspectToAppraisal(): Promise<boolean> {
    return this.once('refresh', () => this.refreshAndStart());
  }

  /** The page has several buttons for the same: what runs already isn't begun again. */
  private once(name: string, convert: () => Promise<boolean>): Promise<boolean> {
    const key = `${name} ${this.appraisalStore.getAppraisal().id}`;
    const running = this.underWay.get(key) ?? convert().finally(() => this.underWay.delete(key));
    this.underWay.set(key, running);
    return running;
  }

  private async startProspect({
    setSalesperonDataFromCurrentUser = true,
    setLoading = true,
    fields = {},
  }: CtaConvertProspectOptions): Promise<boolean> {
    const type = CtaType.ConvertProspectToAppraisal;
    const prospect = this.appraisalStore.getAppraisal();
    const { user } = this.vexaService;
    if (setLoading) this.loadingService.patchLoadingByType(type, true);
    const started = setPropsToConvertProspectToAppraisal(
      { ...prospect, ...fields },
      user,
      setSalesperonDataFromCurrentUser,
    );
    if (!(await this.save(pick(started, changedFields(started, prospect)), type))) {
      this.loadingService.patchLoadingByType(type, false, false);
      return false;
    }

    const details = { apprid: prospect.id, appraisal_origin: AppraisalOrigin.QUILLON };
    this.appraisalStore.api.logEvent('start_appraisal', details).subscribe();
    this.prospectToAppraisal.next(started);
    this.events.prospectStarted$.next();
    this.loadingService.patchLoadingByType(type, false, true);
    // Whoever has gone on to another vehicle stays there.
    if (!this.appraisalStore.isOpen(prospect.id)) return true;
    if (user?.profile.dealer.enable_lease_company) {
      this.modeService.setMode(DealerConsumerMode.DEALER);
    }
    await this.navService.goToAppraisalDetailWithPreservedBackUrl(prospect.id ?? '');
    return true;
  }

  private async takeFromAuction(): Promise<boolean> {
    const type = CtaType.ConvertAuctionToAppraisal;
    const atAuction = this.appraisalStore.getAppraisal();
    const auction = { ...(atAuction.auction ?? createAuction()), status: Auction_Status.APPRAISAL };
    const isSaved = await this.save({ auction }, type, { fetchUpdatesAfterSave: true });
    if (isSaved && atAuction.id) this.events.auctionConverted$.next(atAuction.id);
    return isSaved;
  }

  private async refreshAndStart(): Promise<boolean> {
    if (!(await this.refreshOffer())) return false;
    const isConverted = await this.convertProspectToAppraisal();
    this.appraisalStore.hasLoaded$.subscribe(() =>
      this.neighbours.get('ineligibleOffer')?.onAppraisalLanding(),
    );
    return isConverted;
  }

  /**
   * The new appraisal; null when the old one had to be brought back, or when the user has gone on to
   * another one, which nothing here may touch.
   */
  async refreshOffer(): Promise<Appraisal | null> {
    const expired = this.appraisalStore.getAppraisal();
    const { value } = CtaType.RefreshOffer;
    const tell = this.run.teller();
    let isStillOpen = this.appraisalStore.sameVisit();
    try {
      await this.appraisalStore.flushPendingSave();
      if (!isStillOpen()) throw LOAD_SUPERSEDED;
      // Reports of the old offer.
      this.requestCache.invalidate({ name: 'appraisal' });
      this.appraisalStore.setState({ hasLoaded: false });
      this.appraisalStore.setAppraisal(resetAppraisalDataToRefreshOffer({ ...expired }));
      isStillOpen = this.appraisalStore.sameVisit();
      await this.createAnew(expired, isStillOpen);
    } catch (error) {
      logError(error);
      if (isStillOpen()) await this.dataService.loadAppraisalAndVehicle(expired.id ?? 0);
      tell('Error', FAILURE);
      if (this.appraisalStore.isOpen(expired.id)) {
        this.statusService.setStatusForOne(value, 'error');
      }
      return null;
    }
    if (!isStillOpen()) return null;
    this.statusService.setStatusForOne(value, null);
    return this.appraisalStore.getAppraisal();
  }

  private async createAnew(expired: Appraisal, isStillOpen: () => boolean): Promise<void> {
    const vehicle = await this.appraisalStore.api.fetchVehicle(expired.gid ?? '', expired.vin);
    if (!isStillOpen()) throw LOAD_SUPERSEDED;
    this.appraisalStore.setAppraisalDataFromVehicleData(vehicle);
    this.dataService.setAdjustmentData(vehicle);
    this.appraisalStore.setPartialAppraisal({ appraisal_origin: AppraisalOrigin.REFRESH });

    const { saveResponse, appraisal } = await this.createService.generateNewAppraisal(
      this.appraisalStore.getAppraisal(),
      vehicle,
    );
    if (saveResponse.status !== 0 || !appraisal.id) throw new Error('Failed to refresh offer');
    const { origin_offer_code: originOfferCode, expireDate } = saveResponse;
    if (isStillOpen()) this.appraisalStore.setPartialAppraisal({ originOfferCode, expireDate });
    if (appraisal.offerCode || appraisal.offer_code) {
      await firstValueFrom(this.vehicleService.pushToTradeDesk(appraisal.id));
    }
  }

  private async save(
    fields: Partial<Appraisal>,
    { value }: CtaType,
    options: SaveOptions = {},
  ): Promise<boolean> {
    const { id } = this.appraisalStore.getAppraisal();
    const tell = this.run.teller();
    const mark = (status: CtaStatus) => {
      if (this.appraisalStore.isOpen(id)) this.statusService.setStatusForOne(value, status);
    };
    try {
      await this.appraisalStore.saveAllOrNothing(fields, { force: true, ...options });
      mark(null);
      return true;
    } catch (error) {
      logError(error);
      tell('Error', FAILURE);
      mark('error');
      return false;
    }
  }
}
