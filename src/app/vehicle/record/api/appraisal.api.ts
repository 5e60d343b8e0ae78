/*
 * Sends the requests about one appraisal: its record, its prices, its vehicle's data and its
 * transfers to other services. `TolvanService` may answer reads from replies it keeps, so changes
 * to a record or failed vehicle reads have to drop the kept reply by its path. Both ways of saving
 * a record end in `sendAppraisal`, which decides from the user's rights which fields go out, and
 * announces a taken save on `saveComplete$`. Scan searches go another way: texts enter one subject
 * and lists come out of another, for as long as the service lives.
 */
import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { logAndReject, logError } from '@app/core/session/http/errors';
import type { UserProfile } from '@app/core/session/model/user';
import { TolvanEndpoints } from '@app/core/session/tolvan/endpoints';
import {
  RequestOptions,
  TolvanReply,
  TolvanService,
} from '@app/core/session/tolvan/tolvan.service';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import {
  EMPTY,
  Observable,
  Subject,
  catchError,
  firstValueFrom,
  map,
  of,
  switchMap,
  tap,
} from 'rxjs';
import type { Appraisal } from '../model/appraisal';
import { AppraisalType, OfferType } from '../model/codes';
import type { VehicleTrim, VehicleValuation } from '../model/vehicle';
import { isReadOnly } from '../model/rules/access';
import { inUnitOf } from '../model/rules/readers';
import { setAppraisalData } from '../model/rules/builders';
import { AppraisalListReply, AppraisalListRow, toAppraisalListRows } from './appraisal-list-row';
import { adjustAppraisalPayloadForCreate } from './create-payload';
import { AppraisalEndpoints } from './endpoints';
import type {
  CreateReply,
  DiaMarketVehicle,
  IasReply,
  LogisticsLinks,
  PickupLocation,
  RecentObdScan,
  RefusableReply,
  RelatedAppraisal,
  SavedAppraisal,
  TradeDeskReply,
  VautoVehicle,
} from './replies';
import { isSavedStatus } from './replies';
import { allFieldsOf, safeFieldsOf } from './save-body';

type Id = number | string;

/** Why its photos, answers and options stay as they are: another try can't help. */
export const RECORD_CLOSED = { text: 'appraisal.changesNotTaken' };

/** The calls about one appraisal. Those that change a record leave no kept reply of it behind. */
@Injectable({ providedIn: 'root' })
export class AppraisalApi {
  /** Each appraisal that the back end has saved. */
  readonly saveComplete$ = new Subject<Appraisal>();
  /** Appraisals that others have changed: what their pages show is old. */
  readonly outdated$ = new Subject<Id>();
  /** Null when they couldn't be loaded. */
  readonly recentObdScanList$: Observable<RecentObdScan[] | null>;

  private readonly tolvanService = inject(TolvanService);
  private readonly brontideService = inject(BrontideService);
  private readonly vehicleService = inject(VehicleService);
  private readonly vexaService = inject(VexaService);

  private readonly scanSearches = new Subject<string>();
  /**
   * Keeps no last value: whoever subscribes after a list has come sees nothing until the next
   * search.
   */
  private readonly scanLists = new Subject<RecentObdScan[] | null>();

  constructor() {
    this.recentObdScanList$ = this.scanLists.asObservable();
    // A newer text drops the search still under way, so a slow older reply can't replace a newer
    // list. This one subscription serves all searches, and an error that got this far would end it
    // for good; `searchScans` therefore turns errors into null.
    this.scanSearches
      .pipe(switchMap((text) => this.searchScans(text)))
      .subscribe((scans) => this.scanLists.next(scans));
  }

  // The record

  createAppraisal(appraisal: Appraisal): Observable<CreateReply> {
    const body = adjustAppraisalPayloadForCreate(appraisal);
    return this.tolvanService.postRequest(AppraisalEndpoints.create, body);
  }

  async fetchAppraisal(id: Id): Promise<Appraisal | undefined> {
    const reply$ = this.tolvanService.getRequest<TolvanReply<Appraisal>>(
      TolvanEndpoints.appraisal(id),
    );
    const reply = await firstValueFrom(reply$);
    // A reply without data is no error here: callers get undefined, and `fetchLatest` turns that
    // into a rejection.
    if (!reply?.data) return undefined;
    return inUnitOf(setAppraisalData(null, reply.data), this.vexaService.isUnitedStatesUser);
  }

  /** As the back end has it at this moment. */
  async fetchLatest(id: Id): Promise<Appraisal> {
    // Has to come before the read, which could otherwise be answered by a kept reply.
    this.invalidateAppraisal({ id });
    return (await this.fetchAppraisal(id)) ?? Promise.reject(new Error(`No appraisal ${id}`));
  }

  /**
   * The same for whoever changes what belongs to it, such as photos: the back end takes that for a closed
   * record, too. Rejects with a text once this user may not change it any more.
   */
  async fetchOpen(id: Id): Promise<Appraisal> {
    const latest = await this.fetchLatest(id);
    if (!isReadOnly(latest, this.vexaService.user?.profile)) return latest;
    // Announced before the throw, so pages that show the record learn of it whatever the caller
    // does with the rejection.
    this.outdated$.next(id);
    throw RECORD_CLOSED;
  }

  /**
   * Resolves also when nothing was sent or the back end didn't take the save, as only the
   * appraisal is passed on. Who needs the status calls `invalidateAndSaveAppraisal`.
   */
  async saveAppraisal(appraisal: Appraisal, force = false): Promise<Appraisal> {
    return (await this.sendAppraisal(appraisal, force)).appraisal;
  }

  /** Whoever may change the record as it was `before` may also give it away or close it. */
  invalidateAndSaveAppraisal(
    appraisal: Appraisal,
    force = false,
    before = appraisal,
  ): Promise<SavedAppraisal> {
    // Dropped before the request, not only after a success: even if the save fails or is refused,
    // the next read asks the back end. A missing appraisal is passed over here, so that
    // `sendAppraisal` can reject it with its own text.
    if (appraisal) this.invalidateAppraisal(appraisal);
    return this.sendAppraisal(appraisal, force, before);
  }

  /** Without fields the reply only tells the new stamp. */
  patchAppraisal(
    id: Id,
    fields: Partial<Appraisal>,
    options: RequestOptions = {},
  ): Observable<{ updated?: string }> {
    return this.tolvanService
      .patchRequest<{ updated?: string }>(TolvanEndpoints.appraisal(id), fields, {}, options)
      .pipe(
        tap(() => {
          // Runs once the reply is there, so a failed patch leaves the kept record alone.
          if (Object.keys(fields).length > 0) this.invalidateAppraisal({ id });
        }),
      );
  }

  invalidateAppraisal({ id }: { id?: Id | null }): void {
    // Only null and undefined are passed over, as for a record not yet created; an id of 0 would
    // still be dropped.
    if (id != null) this.tolvanService.forget(TolvanEndpoints.appraisal(id));
  }

  expireAppraisal(ids: string[], date?: string | null): Promise<unknown> {
    // A missing date goes out as null, because JSON leaves out fields that are undefined.
    return firstValueFrom(
      this.tolvanService.postRequest(AppraisalEndpoints.expire, { ids, date: date ?? null }),
    );
  }

  // Prices

  canSavePricing(
    appraisal: Appraisal,
    force: boolean,
    profile: UserProfile | null | undefined,
  ): boolean {
    // `force` lifts only the read-only rule: without an id or a gid there is nothing to price.
    // `savePricing` doesn't ask this itself, so callers do so first.
    return !!appraisal.id && !!appraisal.gid && (force || !isReadOnly(appraisal, profile));
  }

  /**
   * Works in two steps: the prices are posted, then the trade desk is told if the appraisal has an
   * offer code. An empty VIN counts as none and selects the path without it: gid 100 gives
   * `vehicles/100/pricing-test/`, and with VIN V1 `vehicles/100/V1/pricing-test/`.
   */
  async savePricing(appraisal: Appraisal, body: object): Promise<unknown> {
    if (!body) return Promise.reject('body required');
    if (!appraisal) return Promise.reject('appraisal required');
    const gid = appraisal.gid ?? '';
    const endpoint = appraisal.vin
      ? BrontideEndpoints.AppraisalVinPricing(appraisal.vin, gid)
      : BrontideEndpoints.AppraisalYmmtPricing(gid);
    try {
      await firstValueFrom(this.brontideService.postJson({ endpoint, body }));
    } catch (error) {
      // Returning here keeps the trade desk from hearing of prices that were not stored.
      return logAndReject({ error, message: 'failed to savePricing' });
    }
    // If this second step fails, the whole promise rejects although the prices are already stored;
    // another try posts them again.
    return appraisal.offerCode ? this.updateTradeDeskPrice(appraisal) : undefined;
  }

  // Vehicle and other appraisals

  fetchVehicle(gid: Id, vin?: string | null): Promise<VehicleValuation> {
    return this.readVehicle(gid, this.vehicleService.getVehicle(gid, vin));
  }

  fetchVehicleFromAppraisal(appraisal: Appraisal, useCache = true): Promise<VehicleValuation> {
    const { vin, id, vhrClaimDamage } = appraisal;
    const gid = appraisal.gid ?? '';
    if (!useCache) this.invalidateVehicle(gid);
    // A claim of 0, null or an empty text is passed on as undefined, the same as no claim.
    const options = { vhr_damage: vhrClaimDamage || undefined };
    const vehicle$ = this.vehicleService.getVehicle(gid, vin, id, options);
    // The claim is laid on a new object, so the vehicle that the service handed out stays
    // unchanged.
    return this.readVehicle(
      gid,
      vehicle$.pipe(map((vehicle) => ({ ...vehicle, vhr_claim: vhrClaimDamage }))),
    );
  }

  invalidateVehicle(gid: Id | null | undefined): void {
    if (gid != null) this.tolvanService.forget(`vehicle/${gid}`);
  }

  fetchRelatedAppraisals(vin: string): Promise<{ data?: RelatedAppraisal[] }> {
    return firstValueFrom(
      this.tolvanService.getRequest<{ data?: RelatedAppraisal[] }>(
        AppraisalEndpoints.relatedAppraisals(vin),
      ),
    );
  }

  getAppraisalsByVin(vinOrOfferCode: string): Observable<AppraisalListRow[]> {
    return this.tolvanService
      .getRequest<AppraisalListReply>(AppraisalEndpoints.appraisalsByVin(vinOrOfferCode))
      .pipe(map((reply) => this.transformAppraisalData(reply)));
  }

  /** Of one vehicle or, without its number, of all. */
  latestAppraisals(vin: string | null | undefined): Promise<{ id: number }[]> {
    // Only the first 20 rows are asked for. This applies to the list of all; the search by VIN
    // sends no such limit.
    const latest = { listType: 'all', sort_col: 'id', sort_dir: 1, start: 0, length: 20 };
    const reply$ = vin
      ? this.getAppraisalsByVin(vin)
      : this.tolvanService
          .getRequest<AppraisalListReply>(TolvanEndpoints.appraisalsList(), latest)
          .pipe(map((reply) => this.transformAppraisalData(reply)));
    return firstValueFrom(reply$);
  }

  /**
   * A reply without `data` gives an empty list, so callers needn't check for it.
   */
  transformAppraisalData(reply: AppraisalListReply | null | undefined): AppraisalListRow[] {
    return toAppraisalListRows(reply, this.vexaService.isTavrenUser);
  }

  // Catalogue

  getVehicleYears(): Observable<{ year: number | string }[]> {
    return this.tolvanService.getRequest(TolvanEndpoints.years());
  }

  getVehicleMakes(year: Id): Observable<{ make: string }[]> {
    return this.tolvanService.getRequest(AppraisalEndpoints.makes(year));
  }

  getVehicleModels(year: Id, make: string): Observable<{ model: string }[]> {
    return this.tolvanService.getRequest(AppraisalEndpoints.models(year, make));
  }

  /** The model as the address has it: percent-encoded. */
  getVehicleTrims(year: Id, make: string, model: string): Observable<VehicleTrim[]> {
    return this.tolvanService.getRequest(AppraisalEndpoints.trims(year, make, model));
  }

  /** A vehicle without trims answers with a status of 1 in place of a list. */
  getVehicleTrimsFromGid(gid: Id): Observable<VehicleTrim[] | { status: number }> {
    return this.tolvanService.getRequest(AppraisalEndpoints.trimsOfVehicle(gid));
  }

  /** With the last characters of a VIN, or an empty text for the latest. */
  fetchRecentObdScanList(text: string): void {
    // Answers nothing itself: the list, or null after a failure, comes on `recentObdScanList$`.
    this.scanSearches.next(text);
  }

  // Events

  logEvent(event: string, params: object = {}): Observable<unknown> {
    // A failed log completes without a value, so it can't disturb what the user is doing.
    // `firstValueFrom` would reject on such an empty stream unless it is given a default.
    return this.tolvanService
      .postRequest(TolvanEndpoints.eventLogger(), { event, params })
      .pipe(catchError(() => EMPTY));
  }

  logAppraisalViewEvent(id: Id): Observable<unknown> {
    return this.logEvent('view_appraisal', { apprid: id });
  }

  // Sends to outside services

  getQuillonConsumerUrl(): Promise<TolvanReply<{ quillonUrl: string }>> {
    return firstValueFrom(
      this.tolvanService.getRequest<TolvanReply<{ quillonUrl: string }>>(
        TolvanEndpoints.quillonUrl(),
      ),
    );
  }

  sendToCrm(id: Id, type: AppraisalType | null | undefined): Observable<TolvanReply> {
    return this.tolvanService.getRequest(AppraisalEndpoints.crm(id), { type });
  }

  sendToSims({ id }: Appraisal): Observable<unknown> {
    return this.tolvanService.postRequest(AppraisalEndpoints.sims(id ?? ''), {});
  }

  pushToIas(id: Id, reportUrl: string, retail: number | null): Observable<IasReply> {
    return this.tolvanService.postRequest(AppraisalEndpoints.ias(id), { reportUrl, retail });
  }

  removeFromIas(id: Id, vin: string): Observable<IasReply> {
    return this.tolvanService.deleteRequest(AppraisalEndpoints.ias(id), { vin });
  }

  pushToVauto(vehicle: VautoVehicle): Observable<RefusableReply> {
    return this.tolvanService.postRequest(AppraisalEndpoints.vauto, vehicle);
  }

  pushToDiaMarket(vehicle: DiaMarketVehicle): Observable<RefusableReply> {
    return this.tolvanService.postRequest(AppraisalEndpoints.diaMarket(vehicle.id), vehicle);
  }

  removeFromDiaMarket(id: Id, vin: string): Observable<RefusableReply> {
    return this.tolvanService.deleteRequest(AppraisalEndpoints.diaMarket(id), { vin });
  }

  pushToHvms(vehicle: object, id: Id): Observable<TolvanReply> {
    return this.tolvanService.postRequest(AppraisalEndpoints.hvms(id), vehicle);
  }

  sendToLogistics(order: object): Observable<{ data: LogisticsLinks }> {
    return this.tolvanService.postRequest(AppraisalEndpoints.logisticsOrder, order);
  }

  searchPickupLocation(search: { filter: string }): Observable<{ data: PickupLocation[] }> {
    return this.tolvanService.postRequest(AppraisalEndpoints.pickupLocations, search);
  }

  // Trade desk

  acceptOffer(id: Id, instantOffer: number): Promise<RefusableReply> {
    return firstValueFrom(
      this.tolvanService.postRequest<RefusableReply>(AppraisalEndpoints.tradeDeskAcceptance, {
        apprid: id,
        offer: instantOffer,
      }),
    );
  }

  pushVehicleToTradeDesk(
    id: Id,
    offerType: OfferType | null | undefined,
  ): Observable<TradeDeskReply> {
    // The cast only tells the compiler the shape of the reply; nothing checks it at run time.
    return this.vehicleService.pushToTradeDesk(id, { offerType }) as Observable<TradeDeskReply>;
  }

  updateVehicleInTradeDesk(
    id: Id,
    offerType: OfferType | null | undefined,
  ): Observable<RefusableReply> {
    return this.tolvanService.putRequest(AppraisalEndpoints.tradeDeskVehicle(id), { offerType });
  }

  /** Failed reads are kept like others: without dropping them, trying again would never ask. */
  private async readVehicle(
    gid: Id,
    vehicle$: Observable<VehicleValuation>,
  ): Promise<VehicleValuation> {
    try {
      // The `await` is needed: a promise returned without it would reject outside this `try`, and
      // the failed reply would stay.
      return await firstValueFrom(vehicle$);
    } catch (error) {
      this.invalidateVehicle(gid);
      throw error;
    }
  }

  /**
   * The one place that sends a whole record. It compares the state before the change with the
   * state after it, chooses the fields, sends them and builds the saved appraisal from what was
   * sent.
   */
  private async sendAppraisal(
    appraisal: Appraisal,
    force: boolean,
    before = appraisal,
  ): Promise<SavedAppraisal> {
    if (!appraisal) return Promise.reject('appraisal is required.');
    const profile = this.vexaService.user?.profile;
    // Both states must be read-only to restrict the save. If an open record is being archived,
    // `before` is still open, so all its fields may go; if a closed one is reopened, the new state
    // is open and the same holds.
    const mustBeSafe = isReadOnly(before, profile) && isReadOnly(appraisal, profile);
    // The null status tells callers that no request was made.
    if (mustBeSafe && !force) return { appraisal: before, status: null, fields: [] };
    const fields = mustBeSafe ? safeFieldsOf(appraisal) : allFieldsOf(appraisal, before);
    // Built on `before`, not on `appraisal`: a change that wasn't among the fields sent doesn't
    // appear as saved. In a forced save of an archived record, for example, a trade value goes
    // along while changed comments are left out.
    const saved = { ...before, ...fields };

    const reply$ = this.tolvanService.putRequest<TolvanReply & { updated?: string }>(
      TolvanEndpoints.appraisal(appraisal.id ?? ''),
      { ...fields },
      mustBeSafe ? { forceSafeProps: 'true' } : {},
    );
    const { status, updated } = await firstValueFrom(reply$);
    // Only status 0 brings a new stamp and drops the kept record. With status 2 and a stamp of
    // "new" the old stamp stays, though the save is still announced below.
    if (status === 0) {
      saved.updated = updated ?? saved.updated;
      this.invalidateAppraisal(saved);
    }
    // Runs after the stamp is set and the kept reply dropped, so listeners get the finished
    // appraisal and can read the record afresh.
    if (isSavedStatus(status)) this.saveComplete$.next(saved);
    // Resolves for refused saves, too, with the same merged appraisal: only `status` tells them
    // apart.
    return { appraisal: saved, status, fields: Object.keys(fields) };
  }

  private async updateTradeDeskPrice({ id, offerType }: Appraisal): Promise<unknown> {
    try {
      return await firstValueFrom(this.updateVehicleInTradeDesk(id ?? '', offerType));
    } catch (error) {
      return logAndReject({ error, message: 'failed to update vehicle in trade desk' });
    }
  }

  /**
   * Null stands for a failed search, which keeps it distinct from an empty list of scans.
   */
  private searchScans(text: string): Observable<RecentObdScan[] | null> {
    return this.tolvanService
      .getRequest<RecentObdScan[]>(TolvanEndpoints.obdRecentScan(), { vin: text })
      .pipe(
        catchError((error: unknown) => {
          logError(error);
          return of(null);
        }),
      );
  }
}
