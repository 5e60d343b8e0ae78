/*
 * Opens, blanks and reprices appraisals, with AppraisalStore holding the record and vehicle and
 * this service running the steps around them. `init()` lays down a blank appraisal and subscribes
 * to the user, the trims and the dealership. Opening goes through `loadAppraisalAndVehicle`, a
 * picked trim through `setNewTrimByGid` and `loadVehicle`, and both hand the vehicle to
 * `setAdjustmentData` before the subjects announce it. Replies can arrive after the user has gone
 * on, so the vehicle requests take a `sameVisit()` check beforehand and reject with
 * LOAD_SUPERSEDED when it no longer holds.
 */
import { Injectable, inject } from '@angular/core';
import { BaseService } from '@app/core/base/base-service';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { assertRequired } from '@app/core/utils/values';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { BehaviorSubject, Subject, filter, firstValueFrom, map, merge, pairwise } from 'rxjs';
import { difference, isMatch, pick } from 'lodash-es';
import { AmountsService } from '../api/amounts.service';
import { PhotoService } from '../api/photo.service';
import { DisclosuresStore } from '../condition/disclosures.store';
import type { Appraisal, TrimChange } from '../model/appraisal';
import { sameGid, sameId } from '../model/loose';
import type { VehicleTrim, VehicleValuation } from '../model/vehicle';
import { FROM_TABLES, withoutTables } from '../pricing/tables';
import { AppraisalPricingStateService } from '../sections/appraisal-pricing-state.service';
import { InventoryPerformanceStateService } from '../sections/inventory-performance-state.service';
import { OptionsStateService } from '../sections/options-state.service';
import { AppraisalParticipants } from '../store/appraisal-participants';
import { fieldsOfVehicle } from '../store/appraisal-record.store';
import { AppraisalStore, LOAD_SUPERSEDED, type LoadedAppraisal } from '../store/appraisal.store';
import { NewAppraisalStateService } from '../store/new-appraisal-state.service';
import { isReadOnly } from '../model/rules/access';
import { createAppraisal } from '../model/rules/builders';
import { setOptionListFromVehicle } from '../model/rules/option-list';
import { removeThirdRowSeatPhotosAndDefects } from '../model/rules/third-row-seat';
import { MissingAmounts } from './missing-amounts';

/**
 * A full load sends the whole LoadedAppraisal, while a trim change sends just the appraisal and
 * the vehicle. Subscribers must expect the other fields to be absent.
 */
type ChangedAppraisal = Partial<LoadedAppraisal> & Pick<LoadedAppraisal, 'appraisal' | 'vehicle'>;

/**
 * The given values are spread last, so they win over the blanks. A blank change has no webmodel,
 * which is how `followWebmodel` knows to pass over it.
 */
const createTrimChange = (partial: Partial<TrimChange> = {}): TrimChange => ({
  gid: null,
  appraisalId: null,
  webmodel: null,
  generatedVin: null,
  style: null,
  userChange: false,
  ...partial,
});

/** Opens, begins and closes appraisals, and tells every area that follows the open one. */
@Injectable({ providedIn: 'root' })
export class AppraisalDataService extends BaseService {
  /**
   * Replays its last value to late subscribers, so `reset` has to put a blank one in place. A
   * picked trim is sent here only after its vehicle has been loaded and stored.
   */
  readonly trimChange$ = new BehaviorSubject(createTrimChange());
  /** The vehicle of the trim that the user has picked. */
  readonly trimChangeComplete = new Subject<VehicleValuation>();
  /**
   * The empty string stands until a trim is known, so subscribers must handle it besides the two
   * object shapes.
   */
  readonly webmodelChange = new BehaviorSubject<VehicleTrim | TrimChange | ''>('');
  readonly salesPerson$ = new Subject<void>();
  readonly vin$ = new Subject<string>();
  /** Before anything of the former appraisal is cleared. */
  readonly resettingAppraisal$ = new Subject<void>();
  /**
   * Keeps no last value: whoever subscribes after a load has to read the store instead.
   */
  readonly appraisalAndVehicleLoaded$ = new Subject<ChangedAppraisal>();

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly vexaService = inject(VexaService);
  private readonly notificationService = inject(NotificationService);
  private readonly participants = inject(AppraisalParticipants);
  private readonly amounts = inject(AmountsService);
  private readonly photoService = inject(PhotoService);
  private readonly pricing = inject(AppraisalPricingStateService);
  private readonly missingAmounts = inject(MissingAmounts);
  private readonly inventoryPerformance = inject(InventoryPerformanceStateService);
  private readonly disclosuresStore = inject(DisclosuresStore);
  private readonly options = inject(OptionsStateService);
  private readonly newAppraisals = inject(NewAppraisalStateService);

  /** A load that was given up, by a logout for one, may never end. */
  private loading: { id: number; isWanted: () => boolean } | null = null;
  /** The trim picked last for each appraisal whose vehicle is on its way. */
  private readonly wantedTrims = new Map<Appraisal['id'], Appraisal['gid']>();

  /**
   * The early return keeps a repeated call from throwing away the open appraisal and subscribing a
   * second time.
   */
  override init(): void {
    if (this.didInit) return;
    this.reset();
    // The end of a user or dealership leaves no appraisal behind.
    this.takeUntilDestroyed(this.vexaService.user$).subscribe((user) => {
      // The blank appraisal is built from the user, so it is built anew when one arrives. An
      // appraisal already held is left alone, and a missing user changes nothing here.
      if (user && !this.appraisalStore.hasAppraisal()) this.reset();
    });
    this.followWebmodel();
    this.followDealership();
    this.takeUntilDestroyed(this.appraisalStore.vehicleReplaced$).subscribe(() =>
      this.tellVehicle(),
    );
    this.appraisalStore.init();
    this.pricing.init();
    this.missingAmounts.init();
    this.participants.init();
    super.init();
  }

  /** Leaves the open appraisal for a blank one. */
  reset(): void {
    // A Subject calls its subscribers before `next` returns, so they can still read the former
    // appraisal from the store. After the next line it is gone.
    this.resettingAppraisal$.next();
    this.appraisalStore.reset({ appraisal: createAppraisal({}, this.vexaService.user) });
    this.inventoryPerformance.resetForNewUser();
    this.trimChange$.next(createTrimChange());
    this.participants.reset();
  }

  /**
   * The record says only what somebody chose; all else comes from the vehicle. A reader's page saves nothing.
   * What the open record holds when its trim changes was all typed, also where the new tables say the same.
   */
  setAdjustmentData(vehicle: VehicleValuation, { readOnly = false, isNewTrim = false } = {}): void {
    assertRequired(vehicle, 'vehicle is required.');
    const held = this.appraisalStore.getAppraisal();
    // Only an explicit 0 counts. A vehicle that says nothing about its third row keeps the photos
    // and defects.
    const lacksThirdRow = vehicle.hasThirdRowSeat === 0 && !readOnly;
    const record = lacksThirdRow ? this.adjustForThirdRowSeat(held) : held;
    const appraisal = isNewTrim ? record : withoutTables(record, vehicle);
    // Vehicle and record go in together, so that no subscriber sees the new tables beside a record
    // that was compared with the old ones.
    this.appraisalStore.setState({ vehicle, appraisal });
    if (readOnly) return;
    this.tellVehicle();
  }

  /** Also deletes the photos: only somebody who may edit the appraisal does that. */
  adjustForThirdRowSeat(appraisal: Appraisal): Appraisal {
    // A reader gets the very same object back, with nothing removed and no request sent.
    if (isReadOnly(appraisal, this.vexaService.user?.profile)) return appraisal;
    // Works on a shallow copy, so the given record still has its former list to compare with.
    // `difference` compares by identity: with photos A, B and C, of which B shows the third row,
    // the copy keeps A and C, and B is deleted.
    const adjusted = removeThirdRowSeatPhotosAndDefects({ ...appraisal });
    this.photoService.deletePhotos(
      difference(appraisal.vehicle_images, adjusted.vehicle_images ?? []),
      appraisal.id,
    );
    return adjusted;
  }

  /** Prepares the held appraisal for a vehicle. Its sections are filled once it was created. */
  async newVinAppraisalSetup(gid: number | string, vin: string | null): Promise<VehicleValuation> {
    this.newAppraisals.setNewAppraisal(true);
    if (!this.participants.isSteppingThroughVehicles()) {
      const { preferredMode } = this.disclosuresStore.getState().mode;
      this.appraisalStore.setPartialAppraisal({ isDetailedCondition: preferredMode });
    }
    // Taken before the request, so that it speaks for the visit that asked. Taken after the await,
    // it would speak for whatever is open by then.
    const isWanted = this.appraisalStore.sameVisit();
    const vehicle = await this.appraisalStore.api.fetchVehicle(gid, vin);
    if (!isWanted()) return Promise.reject(LOAD_SUPERSEDED);
    this.appraisalStore.setAppraisalDataFromVehicleData(vehicle, true);
    // Reads the appraisal again, because the step before has just changed it.
    this.appraisalStore.setAppraisal(
      setOptionListFromVehicle(this.appraisalStore.getAppraisal(), vehicle),
    );
    return vehicle;
  }

  /**
   * Trim, name and prices change together, or not at all. False when the vehicle could not be loaded,
   * is no longer wanted, or `alsoSave` has failed, which begins once it is there.
   */
  setNewTrimByGid(newGid: number | string, alsoSave = async () => true): Promise<boolean> {
    // `changeTrim` runs up to its first await before it returns, so the id read on the next line
    // still belongs to the appraisal whose trim is changing. The promise is registered while the
    // change is still under way.
    const change = this.changeTrim(newGid, alsoSave);
    this.appraisalStore.trimChanges.set(this.appraisalStore.getAppraisal().id, change);
    return change;
  }

  private async changeTrim(
    newGid: number | string,
    alsoSave: () => Promise<boolean>,
  ): Promise<boolean> {
    // `loadVehicle` compares gids strictly, so 123 and '123' would count as two different trims.
    const gid = String(newGid);
    const trim = this.appraisalStore.getState().trims?.find((entry) => sameGid(entry.gid, gid));
    const generatedVin = trim?.generatedVin ?? null;
    // This is only a candidate for the request. The store keeps the former trim until the new
    // vehicle is there, so a failed load leaves nothing to undo.
    const appraisal = {
      ...this.appraisalStore.getAppraisal(),
      ...{ gid, guid: gid, ...(generatedVin && { generatedVin }) },
    };
    try {
      const vehicle = await this.loadVehicle(appraisal, true, alsoSave);
      // Sent after `loadVehicle` has stored everything and fired `trimChangeComplete`. Through
      // `followWebmodel` it also updates `webmodelChange`.
      this.trimChange$.next({
        gid,
        generatedVin,
        appraisalId: appraisal.id ?? null,
        webmodel: trim?.webmodel ?? null,
        style: trim?.style ?? null,
        userChange: true,
      });
      // Takes the appraisal from the store, not the candidate above, which lacks the new prices
      // and whatever was typed during the load.
      this.appraisalAndVehicleLoaded$.next({
        vehicle,
        appraisal: this.appraisalStore.getAppraisal(),
      });
      return true;
    } catch (error) {
      this.tellMissingTrim(error);
      return false;
    }
  }

  /**
   * A reply has to pass in turn: the trim must still be the one wanted for this appraisal,
   * `alsoSave` must succeed, and the same visit must still be open. With `userChange` the new
   * fields are also merged and saved; without it the vehicle is only applied to the held record.
   */
  async loadVehicle(
    appraisal: Appraisal,
    userChange = false,
    alsoSave = async () => true,
  ): Promise<VehicleValuation> {
    const { id, gid, generatedVin } = appraisal;
    const isWanted = this.appraisalStore.sameVisit();
    // A later pick overwrites the entry. Picking A and then B leaves B here, so A's reply is
    // rejected whenever it arrives, while B's goes through.
    this.wantedTrims.set(id, gid);
    // What a mileage is worth depends on the trim.
    const [vehicle, amount] = await Promise.all([
      this.appraisalStore.api.fetchVehicleFromAppraisal(appraisal, !userChange),
      this.amounts.ofReading(appraisal),
    ]);
    // Of two trims picked quickly, the reply to the first may come last.
    if (this.wantedTrims.get(id) !== gid) return Promise.reject(LOAD_SUPERSEDED);
    // Begins only once vehicle and amount have arrived, so a failed request never leaves the
    // companion save done without its trim.
    if (!(await alsoSave())) return Promise.reject(LOAD_SUPERSEDED);
    this.wantedTrims.delete(id);

    // The mileage may have been edited during the wait, so the open record is asked again. Once
    // the user has left, the record that was sent is all there is to go by.
    const { odometer, is_miles, gradeAdj } = isWanted()
      ? this.appraisalStore.getAppraisal()
      : appraisal;
    // The amount fits only the reading it was asked for. Sent with 40000 and changed to 42000
    // meanwhile, the two don't match, and `odometer_adj` stays null, which marks the mileage as
    // not priced yet.
    const isSameReading = isWanted() && isMatch(appraisal, { odometer, is_miles });
    // Later spreads win: the vehicle's fields first, then the emptied mileage amounts, then the
    // fetched amount if it still applies.
    const fields: Partial<Appraisal> = {
      ...fieldsOfVehicle(vehicle),
      ...{ generatedVin, odometer_adj: null, lowMileage: 0, ...(isSameReading && amount) },
      // A typed amount means another grade there.
      ...(userChange && gradeAdj != null && { grade: null }),
    };
    // The user's pick still counts after leaving, so it is saved to the appraisal left behind
    // without being awaited. The rejection then keeps the caller from announcing this vehicle for
    // the one now open.
    if (!isWanted()) {
      if (userChange && id) void this.appraisalStore.changeLeft(id, fields, vehicle);
      return Promise.reject(LOAD_SUPERSEDED);
    }
    if (userChange) {
      // Read afresh and merged, so that edits made during the load survive; only the fields tied
      // to the trim are overwritten.
      const held = this.appraisalStore.getAppraisal();
      this.appraisalStore.setState({ vehicle, appraisal: { ...held, ...fields } });
    }
    this.setAdjustmentData(vehicle, { isNewTrim: userChange });
    if (userChange) {
      this.appraisalStore.saveAppraisalDebounced();
      this.trimChangeComplete.next(vehicle);
    }
    return vehicle;
  }

  /** Never rejects: the page reads the store's `hasError`. */
  async loadAppraisalAndVehicle(id: number): Promise<void> {
    assertRequired(id, 'appraisalId is required.');
    // A load of the same appraisal that is still wanted makes a second one needless, and this call
    // then returns without waiting for it. One that was given up doesn't block, even with the same
    // id.
    if (this.loading?.id === id && this.loading.isWanted()) return;
    if (!this.appraisalStore.isOpen(id)) {
      this.newAppraisals.setNewAppraisal(false);
      this.participants.reset();
    }
    const load = this.appraisalStore.loadAppraisalAndVehicle(id, {
      logViewEvent: true,
      seed: (vehicle) => this.setAdjustmentData(vehicle),
    });
    const loading = { id, isWanted: this.appraisalStore.sameVisit() };
    this.loading = loading;
    try {
      this.appraisalAndVehicleLoaded$.next(await load);
    } catch {
      return;
    } finally {
      // A newer load may have taken the place meanwhile. If 5 is loading and 7 is opened, the end
      // of 5 finds the entry of 7 and leaves it.
      if (this.loading === loading) this.loading = null;
    }
  }

  /**
   * Only for an appraisal that has an id; a blank one fails the check.
   */
  async reloadAppraisal(): Promise<void> {
    const { id } = this.appraisalStore.getAppraisal();
    assertRequired(id, 'appraisalId is required.');
    await this.loadAppraisalAndVehicle(id);
  }

  /**
   * The options' work isn't awaited, so subscribers of `vin$` can't count on its being finished.
   */
  vinSet(vin: string): void {
    this.participants.vinSet(vin);
    void this.options.vinSet();
    this.vin$.next(vin);
  }

  triggerSalesPersonSelected(): void {
    this.salesPerson$.next();
  }

  /**
   * Passes no vehicle along, so call it only once the store holds the new one.
   */
  private tellVehicle(): void {
    this.inventoryPerformance.triggerStateUpdateForSubscribers();
    this.participants.resetForAppraisalChange();
  }

  /**
   * The webmodel has two sources: the list of trims, once it contains the held gid, and the user's
   * own pick. A list without that gid sends nothing, and the former value stays.
   */
  private followWebmodel(): void {
    const heldTrim$ = this.appraisalStore.trims$.pipe(
      map((trims) =>
        trims?.find(({ gid }) => sameGid(gid, this.appraisalStore.getAppraisal().gid)),
      ),
    );
    const pickedTrim$ = this.trimChange$.pipe(filter(({ webmodel }) => !!webmodel));
    this.takeUntilDestroyed(merge(heldTrim$, pickedTrim$)).subscribe((trim) => {
      if (trim) this.webmodelChange.next(trim);
    });
  }

  /** Each dealership has the tables of its own market. */
  private followDealership(): void {
    // Compares neighbouring states of one appraisal. With id 7, dealer 3 becoming 5 is a move;
    // going from id 7 to id 8 is not, nor is a dealer filled in for the first time.
    const moved$ = this.appraisalStore.appraisal$.pipe(
      pairwise(),
      filter(([former, now]) => !!former?.id && sameId(former.id, now?.id)),
      map((states) => states.map((state) => state?.dealerId)),
      filter(([former, now]) => !!former && !!now && !sameId(former, now)),
    );
    this.takeUntilDestroyed(moved$).subscribe(() => void this.valueAnew());
  }

  /**
   * The former vehicle is kept aside before the store is emptied, because its tables are needed
   * later to tell which amounts somebody chose.
   */
  private async valueAnew(): Promise<void> {
    const { id, gid } = this.appraisalStore.getAppraisal();
    const former = this.appraisalStore.getVehicle();
    // Has to come before the load, which asks for the same gid and should get the tables of the
    // new dealership.
    this.appraisalStore.api.invalidateVehicle(gid);
    // Without a vehicle, a save leaves the amounts alone.
    this.appraisalStore.setVehicle(null);
    await this.loadAppraisalAndVehicle(id ?? 0);
    // Whoever has gone on may still be waiting for the next appraisal.
    await firstValueFrom(this.appraisalStore.hasLoaded$);
    if (!this.appraisalStore.isOpen(id)) {
      // Nobody awaits `valueAnew`, so a failure is logged here or it would end as an unhandled
      // rejection.
      await this.valueLeft(id ?? 0, former).catch(logError);
      return;
    }
    const vehicle = this.appraisalStore.getVehicle();
    if (!vehicle) return;
    if (isReadOnly(this.appraisalStore.getAppraisal(), this.vexaService.user?.profile)) return;
    // The amounts of the former tables would pass for typed ones.
    if (former) {
      // Suppose the former tables gave 500 and the new ones give 650. Compared with the new tables
      // alone, 500 looks chosen; compared with the former ones, it is recognised and dropped.
      this.appraisalStore.setAppraisal(withoutTables(this.appraisalStore.getAppraisal(), former));
    }
    this.appraisalStore.setAppraisalDataFromVehicleData(vehicle);
    this.appraisalStore.saveAppraisalDebounced();
  }

  /**
   * Does the same for an appraisal that is no longer open. It works on a freshly fetched record
   * and leaves the open one in the store alone, and access is judged on that fetched record.
   */
  private async valueLeft(id: number, former: VehicleValuation | null): Promise<void> {
    const { api } = this.appraisalStore;
    const record = await api.fetchLatest(id);
    if (isReadOnly(record, this.vexaService.user?.profile)) return;
    const vehicle = await api.fetchVehicleFromAppraisal(record);
    // Limits the change to the fields that tables can fill. Without a former vehicle this is null,
    // which spreads to nothing, and only the vehicle's own fields are saved.
    const chosen = former && pick(withoutTables(record, former), FROM_TABLES);
    await this.appraisalStore.changeLeft(id, { ...chosen, ...fieldsOfVehicle(vehicle) }, vehicle);
  }

  /**
   * A superseded change is an ordinary outcome, so it passes without a log entry or a message.
   */
  private tellMissingTrim(error: unknown): void {
    if (error === LOAD_SUPERSEDED) return;
    logError(error);
    this.notificationService.showError('appraisal.trimNotLoaded');
  }
}
