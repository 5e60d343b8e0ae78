/*
 * Takes an auction vehicle to its appraisal page, creating and saving the appraisal first when the
 * record has none that can still be used. Requests are queued: a new one waits for the one before
 * it, and after a wait a step asks whether its vehicle is still the wanted one before it goes on.
 * A new appraisal is announced to the lists through a subject and written to the shared auction
 * state, from which the final navigation reads the vehicle. That vehicle and its sale are kept by
 * appraisal id until the user scope ends, so that a later visit can restore them.
 */
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { ColorMappingService } from '@app/core/embedding/color-mapping.service';
import { NavService } from '@app/core/navigation/nav.service';
import { logAndReject } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { convertReading } from '@app/core/utils/numbers';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import type { RawAuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';
import {
  APPRAISAL_DISPOSITION,
  APPRAISAL_STATUSES,
  AppraisalOrigin,
  Auction_Status,
} from '@app/vehicle/record/model/codes';
import type { VehicleValuation } from '@app/vehicle/record/model/vehicle';
import { AppraisalCreateService } from '@app/vehicle/record/opening/appraisal-create.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore, LOAD_SUPERSEDED } from '@app/vehicle/record/store/appraisal.store';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { Subject } from 'rxjs';
import { AuctionsApiService } from '../api/auctions-api.service';
import type { AuctionSale } from '../model/auction-sale';
import { AuctionsSearchService } from '../store/auctions-search.service';

type Query = Record<string, string | null>;

const NOT_CREATED = 'Error in appraisalService.generateNewAppraisal.  Response contents:';

/** Opens the appraisal of an auction vehicle, and makes it first where there is none. */
@Injectable({ providedIn: 'root' })
export class AuctionRecordAppraisalService {
  /**
   * Emits a copy of the record with its appraisal, both after a creation and when a fresh fetch
   * shows that one exists already.
   */
  readonly appraisalCreated$ = new Subject<RawAuctionVehicle>();

  private readonly api = inject(AuctionsApiService);
  private readonly router = inject(Router);
  private readonly navService = inject(NavService);
  private readonly searchService = inject(AuctionsSearchService);
  private readonly stateService = inject(AuctionAppraisalStateService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly dataService = inject(AppraisalDataService);
  private readonly createService = inject(AppraisalCreateService);
  private readonly colors = inject(ColorMappingService);
  private readonly modes = inject(BrontideModeStateService);

  /** All steps work on the one open appraisal: they never run for two vehicles at once. */
  private running: Promise<void> | null = null;
  /**
   * The vehicle asked for last. Steps still under way for another one compare their id with it and
   * stop.
   */
  private wanted: RawAuctionVehicle | null = null;
  /** By appraisal, for whoever comes back to it past the lists. */
  private readonly opened = new Map<
    number,
    { record: RawAuctionVehicle; sale: AuctionSale | null }
  >();

  constructor() {
    inject(UserScope).onEnd(() => {
      // It may wait for an answer that a former user never gets.
      this.running = null;
      // With nothing wanted, steps still pending for a vehicle with an id fail their next check
      // and don't navigate for the new user.
      this.wanted = null;
      this.opened.clear();
    });
  }

  /**
   * An archived or expired appraisal counts as none. One with id 7 that is not archived but has
   * the status EXPIRED gives true, so a new one is made beside it.
   */
  shouldCreateNew({ appraisal }: RawAuctionVehicle): boolean {
    return (
      !appraisal?.id || !!appraisal.archived || appraisal.status === APPRAISAL_STATUSES.EXPIRED
    );
  }

  /** A regular appraisal of the same vehicle isn't the auction's to open. */
  isOpenable(record: RawAuctionVehicle): boolean {
    // A live appraisal with id 7 and no auction_status gives false here, and the attempt to open
    // it then ends before any navigation.
    return this.shouldCreateNew(record) || !!record.appraisal?.auction_status;
  }

  /** A failure is logged where it happens, and the page says that there is no appraisal. */
  async open(record: RawAuctionVehicle): Promise<void> {
    await this.attemptCreateAppraisalFromAuctionRecord(record)?.catch(() => undefined);
  }

  /**
   * Returns undefined at once for a record that can't be opened, so callers need the optional
   * chain. Otherwise the promise settles when this request is done, and it rejects when a step
   * fails.
   */
  attemptCreateAppraisalFromAuctionRecord(
    record: RawAuctionVehicle,
    queryParams: Query = {},
  ): Promise<void> | undefined {
    if (!this.isOpenable(record)) return undefined;

    // Set before any waiting, so that a request already running for another vehicle notices at its
    // next check and gives way.
    this.wanted = record;
    // The caller's parameters are spread last: an auction address among them wins over the one in
    // the state.
    const query = { auction: this.stateService.getState().url, ...queryParams };
    // With A running, B waits for A and C waits for B. When B's turn comes the wanted vehicle is
    // already C, so B ends without opening anything and C goes on.
    const running = this.running
      ? this.openAfter(this.running, record, query)
      : this.openNow(record, query);
    this.running = running;
    // A later request may have taken the place by now. Clearing it regardless would let the next
    // one start beside a request that is still running.
    const end = () => {
      if (this.running === running) this.running = null;
    };
    // Passing the same handler for failure keeps this side branch from raising an unhandled
    // rejection. The caller still gets the failure through the returned promise.
    running.then(end, end);
    return running;
  }

  /** The loading page shows at once: whoever has left it when his turn comes stays where he is. */
  private async openAfter(
    other: Promise<void>,
    record: RawAuctionVehicle,
    query: Query,
  ): Promise<void> {
    const isShown = this.navService.goToAuctionsLoading(query, this.isOnStandIn);
    // The failure of the earlier request belongs to its own caller and must not keep this one from
    // its turn.
    await Promise.all([isShown, other.catch(() => undefined)]);
    if (this.isWaitedFor(record)) await this.openNow(record, query);
  }

  /**
   * Clears what the last appraisal left, then picks one of three ways: open what exists, create
   * one, or show the not-found page when the record lacks the ph_guid or vin that a creation
   * needs.
   */
  private async openNow(record: RawAuctionVehicle, query: Query): Promise<void> {
    this.dataService.reset();
    this.modes.reset();
    if (!this.shouldCreateNew(record)) return this.openExisting(record, query);
    if (record.ph_guid && record.vin) return this.createAndOpen(record, query);
    console.warn(
      'Auction record not found.  record.ph_guid and record.vin required.  record:',
      record,
    );
    await this.goToNotFound(query);
  }

  /**
   * With the auction status APPRAISAL it goes straight to the appraisal page. With another status
   * the data is loaded first, behind the loading page.
   */
  private async openExisting({ id, appraisal }: RawAuctionVehicle, query: Query): Promise<void> {
    const appraisalId = appraisal?.id ?? 0;
    if (appraisal?.auction_status === Auction_Status.APPRAISAL) {
      return this.goToAppraisal(appraisalId, query);
    }
    // Both must be done before the check below, which requires the loading page to be the current
    // address.
    await Promise.all([
      this.navService.goToAuctionsLoading(query, this.isOnStandIn),
      this.dataService.loadAppraisalAndVehicle(appraisalId),
    ]);
    if (!this.isWaitedFor({ id })) return;
    // A load can also end without a rejection and leave its error in the store, so the flag is
    // read here.
    if (this.appraisalStore.getState().hasError) return this.goToNotFound(query);
    await this.goToAppraisal(appraisalId, query);
  }

  private async createAndOpen(record: RawAuctionVehicle, query: Query): Promise<void> {
    // Has to finish before the first check, since a request counts as waited for only on the
    // loading page. It stands outside the try, so a failed navigation doesn't lead on to another
    // one.
    await this.navService.goToAuctionsLoading(query, this.isOnStandIn);
    try {
      const appraised = await this.appraisedByNow(record);
      if (!this.isWaitedFor(record)) return;
      // The await matters: without it a rejection from openExisting would leave this method past
      // the catch below.
      if (appraised) return await this.openExisting(appraised, query);
      const id = await this.generateAppraisalFromAuctionRecord(record);
      // The appraisal stays saved even if the user has left. The lists know of it by then, so the
      // next click opens it instead of making a second one.
      if (!this.isWaitedFor(record)) return;
      if (id) return await this.goToAppraisal(id, query);
      console.error(
        'Failed in generateAppraisalFromAuctionRecord.  No appraisalId returned. record:',
        record,
      );
      await this.goToNotFound(query);
    } catch (error) {
      // Whoever has moved on isn't sent to the not-found page. The error still goes to the caller.
      if (!this.isWaitedFor(record)) throw error;
      // He has looked at another appraisal meanwhile.
      if (error === LOAD_SUPERSEDED) return this.openNow(record, query);
      await this.goToNotFound(query);
      throw error;
    }
  }

  /** A list doesn't know what has been made since it came, or at a try whose answer got lost. */
  private async appraisedByNow(record: RawAuctionVehicle): Promise<RawAuctionVehicle | null> {
    if (!record.id) return null;
    const { appraisal } = await this.api.fetchVehicle(record.id);
    // The fetched appraisal goes through the same test as the listed one: if it is archived or
    // expired, the answer is null and a new one is created.
    if (!appraisal || this.shouldCreateNew({ appraisal })) return null;
    return this.noteAppraisal(record, appraisal);
  }

  /** The list and the page that is about to open learn of it. */
  private noteAppraisal(
    record: RawAuctionVehicle,
    appraisal: RawAuctionVehicle['appraisal'],
  ): RawAuctionVehicle {
    // A copy, so the record held by the caller keeps its old appraisal. Whoever needs the new one
    // must use the returned or emitted object.
    const appraised = { ...record, appraisal };
    // The user may have clicked another row meanwhile, and its record must not be overwritten with
    // this vehicle.
    if (this.stateService.getState().record?.id === record.id) {
      this.stateService.setAuctionRecord(appraised);
    }
    this.appraisalCreated$.next(appraised);
    return appraised;
  }

  /** Who has left the loading page meanwhile isn't fetched back. */
  private isWaitedFor({ id }: RawAuctionVehicle): boolean {
    // Both parts are needed: the id tells whether another vehicle was asked for, the address
    // whether the user is still waiting at all.
    return this.wanted?.id === id && this.isOnLoadingPage;
  }

  get isOnLoadingPage(): boolean {
    // The address stays that of the loading page until a navigation away from it is complete, so
    // one that is under way is checked separately.
    return this.router.url.startsWith('/auctions/loading') && !this.navService.isLeaving;
  }

  /** Pages that stand in for an appraisal are no place to come back to: they show the latest vehicle. */
  private get isOnStandIn(): boolean {
    return /^\/auctions\/(loading|not-found)/.test(this.router.url);
  }

  async goToAppraisal(id: number, queryParams: Query = {}): Promise<void> {
    // The vehicle comes from the shared state, not from the caller. The state must therefore hold
    // the right record before this is called, as it does after onRowClick and noteAppraisal.
    const { record, url } = this.stateService.getState();
    const sale = this.searchService.getState().selectedSale;
    if (record) this.opened.set(id, { record, sale });
    const query = { auction: url, ...queryParams };
    await this.navService.goToAppraisalDetail(id, query, this.isOnStandIn);
  }

  /** Whichever way an appraisal is reached, its auction vehicle comes with it. */
  resume(appraisalId: number, url: string): boolean {
    // Filled by goToAppraisal alone, so after a reload of the page or a change of user the answer
    // is false and the caller has to find another way.
    const opened = this.opened.get(appraisalId);
    if (!opened) return false;
    const { displayAuctionNav, record } = this.stateService.getState();
    // Compared by identity: the same object with the bar on display means that nothing has to be
    // restored. A copy of the record counts as another one and is set again.
    if (displayAuctionNav && record === opened.record) return true;
    this.stateService.onRowClick(url, opened.record);
    this.searchService.returnTo(opened.record, opened.sale);
    return true;
  }

  private async goToNotFound(query: Query): Promise<void> {
    await this.navService.goToAuctionNotFound(query, this.isOnStandIn);
  }

  async generateAppraisalFromAuctionRecord(record: RawAuctionVehicle): Promise<number | null> {
    if (!record.ph_guid) return logAndReject({ message: 'GID cannot be empty' });
    const vehicle = await this.dataService
      .newVinAppraisalSetup(record.ph_guid, record.vin ?? null)
      .catch((error: unknown) => {
        // Passed on untouched, because createAndOpen recognises it by identity and starts over.
        if (error === LOAD_SUPERSEDED) throw error;
        return logAndReject({ error, message: 'Failed in newVinAppraisalSetup' });
      });
    const appraisal = { ...this.appraisalStore.getAppraisal(), vin: record.vin ?? null };
    // Taken before the wait for the fields and asked after it, to notice that another appraisal
    // was opened in between.
    const isStillOpen = this.appraisalStore.sameVisit();
    const fields = await this.fieldsFrom(record, vehicle);
    // Rejected before generateNewAppraisal is called, so starting over doesn't leave a duplicate
    // behind.
    if (!isStillOpen()) return Promise.reject(LOAD_SUPERSEDED);
    const result = await this.createService.generateNewAppraisal(appraisal, vehicle, fields);
    // Zero is the status of success; a different value ends the creation with a logged rejection.
    if (result.saveResponse.status !== 0) {
      return logAndReject({ error: result.saveResponse, message: NOT_CREATED });
    }

    // Announced before the second save below: should that one fail, the lists still know that the
    // appraisal exists. With an id, not archived and the status NONE, shouldCreateNew is false for
    // it from now on.
    this.noteAppraisal(record, {
      id: result.appraisal.id,
      auction_status: Auction_Status.AUCTION,
      archived: false,
      status: APPRAISAL_STATUSES.NONE,
    });
    // The user may have gone back to another one while it was saved.
    const { id = null } = result.appraisal;
    // The store holds one appraisal. Writing into it now would replace the one the user is looking
    // at, so only the id is returned.
    if (!this.appraisalStore.isOpen(id)) return id;
    this.appraisalStore.setAppraisal(result.appraisal);
    this.dataService.setAdjustmentData(vehicle);
    const saved = await this.appraisalStore.saveAppraisal({ ignoreStillSaving: true });
    return saved.id ?? null;
  }

  private async fieldsFrom(
    record: RawAuctionVehicle,
    vehicle: VehicleValuation,
  ): Promise<Partial<Appraisal>> {
    const source = record.operated_by?.toLowerCase() ?? null;
    const sale = this.searchService.getState().selectedSale;
    // A missing grade becomes the text "undefined" or "null", which parses to NaN, and the grade
    // fields are then left out. A grade of 3.5 looks up its adjustment under "3.50" and falls back
    // to 0 when the table has no such entry.
    const grade = Number.parseFloat(String(record.condition_grade_num_decimal));
    const color = this.getColorObject(record.exterior_color, vehicle);
    return {
      auction: {
        address: sale?.address1 ?? null,
        city: sale?.city ?? null,
        date: sale?.sale_date ?? null,
        id: record.id ?? null,
        lane: record.lane_number ?? null,
        name: sale?.location_name ?? null,
        postal_code: sale?.postal_code ?? null,
        run: record.run_number ?? null,
        source,
        state: sale?.state_province_region ?? null,
        status: Auction_Status.AUCTION,
      },
      attribution_source: source,
      appraisal_origin: AppraisalOrigin.AUCTIONS,
      appraisal_disposition: APPRAISAL_DISPOSITION.Acquisition,
      guid: record.ph_guid,
      ...(await this.odometerFields(record)),
      ...(!Number.isNaN(grade) && {
        grade,
        gradeAdj: vehicle.grade_adjustments?.[grade.toFixed(2)] ?? 0,
        isDetailedCondition: 0,
      }),
      ...(color && { color }),
    };
  }

  /** Auctions give miles, the appraisal and its tables may be in kilometres. */
  private async odometerFields({ mileage, ph_guid }: RawAuctionVehicle) {
    // A reading of 0 is a number and goes through. With no number or no ph_guid the appraisal gets
    // no odometer fields from here.
    if (typeof mileage !== 'number' || !ph_guid) return {};
    const unit = this.appraisalStore.getAppraisal().is_miles ? 'mi' : 'km';
    // The lookup needs the reading in the appraisal's own unit: 100 miles go in as 100 or as about
    // 161 kilometres.
    const reading = convertReading(mileage, 'mi', unit);
    return this.createService.lookupOdometerAdjustment(ph_guid, reading);
  }

  getColorObject(colorName: string | null | undefined, vehicle: VehicleValuation) {
    const name = this.colors.getValue(colorName);
    if (!name) return null;
    // Some vehicles come in plain "Blue", where others have a dark and a light one.
    const find = (color?: string) => this.colors.getExteriorVehicleColorObject(vehicle, color);
    // The mapped name is tried first, then the auction's own name in lower case, so "Blue" is
    // looked up as "blue" if its mapped shade isn't among the vehicle's colors. Null leaves the
    // color out of the new appraisal.
    return find(name) ?? find(colorName?.toLowerCase()) ?? null;
  }
}
