/*
 * Holds the open appraisal with its vehicle and keeps prices, status and lookups in line with
 * them. The setters go through `setState`, which merges a change with its derived fields, reprices
 * if needed and emits last, so that one emission carries the record together with its prices.
 * Whether to reprice is decided by object identity of appraisal, vehicle and user profile, so
 * records must be replaced and not changed inside. Pricing begins with `init`, rests while
 * something loads and is off for a printed copy.
 */
import { inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import type { UserProfile } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { parseDate } from '@app/core/utils/dates';
import { isEqualDeep } from '@app/core/utils/records';
import { whenPassed } from '@app/core/utils/time-remaining';
import { isMatch } from 'lodash-es';
import { Observable, distinctUntilChanged, filter, map, switchMap, take } from 'rxjs';
import type { Appraisal } from '../model/appraisal';
import { APPRAISAL_STATUSES } from '../model/codes';
import { sameId } from '../model/loose';
import { isOffer } from '../model/rules/kind';
import type { VehicleTrim, VehicleValuation } from '../model/vehicle';
import { yearMakeModel, ymmt } from '../model/vehicle-readers';
import { vehicleHasPricing } from '../pricing/base-prices';
import type { AppraisalPricingState } from '../pricing/pricing-state';
import { calcTotalAdjustment } from '../pricing/offer-prices';
import { NO_RAISE, endOfRaise } from '../pricing/dealer-value';
import { priceRecord, pricesOfRecord } from '../pricing/price-record';
import { badHistoryPrice } from '../pricing/section-prices';
import { withTables } from '../pricing/tables';
import {
  type AppraisalState,
  createAppraisalState,
  createObdAdjustmentsLookup,
  createStatusInfo,
} from './appraisal-state';
import { formatTrimGids, inUnitOf } from '../model/rules/readers';

/** The open appraisal with its vehicle; its prices follow every change in the same call. */
export abstract class AppraisalRecordStore extends BaseStore<AppraisalState> {
  protected readonly vexaService = inject(VexaService);
  private readonly openVehicle = inject(OpenVehicleService);

  /** What the prices were worked out from. */
  private priced: RecordInputs | null = null;
  /** The copy of a report comes with its sections and prices, and without the tables for them. */
  private isCopy = false;

  readonly appraisal$ = this.select$(({ appraisal }) => appraisal);
  /** Emits when one of them changes: what sections show follows from these alone. */
  readonly record$: Observable<RecordInputs> = this.state$.pipe(
    // While one loads, appraisal and vehicle don't belong together yet.
    filter(({ isLoading, vehicle }) => !this.isCopy && !(isLoading && vehicle)),
    map(() => this.inputs()),
    distinctUntilChanged(isSameInput),
  );
  readonly appraisalId$ = this.selectNumber$(({ appraisal }) => appraisal?.id);
  readonly appraisalAdvanceBid$ = this.selectNumber$(({ appraisal }) => appraisal?.advanceBid);
  readonly vin$ = this.selectString$(({ appraisal }) => appraisal?.vin);
  readonly odometer$ = this.selectNumber$(({ appraisal }) => appraisal?.odometer);
  readonly vehicle$ = this.selectRecord$(({ vehicle }) => vehicle);
  readonly pricing$ = this.selectRecord$(({ pricing }) => pricing);
  readonly targetTrade$ = this.selectNumber$(({ pricing }) => pricing.targetTrade);
  readonly adjustments$ = this.selectRecord$(({ adjustments }) => adjustments);
  readonly obdAdjustmentsLookup$ = this.selectRecord$((state) => state.obdAdjustmentsLookup);
  readonly isIneligibleForOffer$ = this.selectBoolean$((state) => state.isIneligibleForOffer);
  readonly fullVhrAdjustment$ = this.selectNumber$((state) => state.fullVhrAdjustment);
  readonly status$ = this.selectRecord$(({ status }) => status);
  readonly trims$ = this.selectRecord$(({ trims }) => trims);
  /**
   * Emits once and completes: a later load isn't announced here.
   */
  readonly hasLoaded$ = this.selectBoolean$(({ hasLoaded }) => hasLoaded).pipe(
    filter(Boolean),
    take(1),
  );

  constructor() {
    super(createAppraisalState());
    // Only another id, VIN or generated VIN is passed on; edits of price or condition aren't.
    this.select$(({ appraisal }) => appraisal, isSameVehicle).subscribe((appraisal) =>
      this.tellOpenVehicle(appraisal),
    );
    this.changeAfter(endOfRaise, NO_RAISE);
    this.changeAfter(endOfOffer, { status: APPRAISAL_STATUSES.EXPIRED });
  }

  /** Prices are computed from here on. */
  override init(): void {
    // A second call would subscribe to the user once more.
    if (this.didInit) return;
    super.init();
    // An empty change is enough: `reprice` sees by itself whether the profile is another one.
    this.takeUntilDestroyed(this.vexaService.user$).subscribe(() => this.setState({}));
  }

  /**
   * Each step reads what the one before has written into the state, so the order matters: merge,
   * combined flag, prices, emission.
   */
  override setState(partial: Partial<AppraisalState>): AppraisalState | undefined {
    Object.assign(this.state, this.withDerivedFields(partial));
    this.state._isLoadingOrSaving = this.state.isLoading || this.state.isSaving;
    this.reprice();
    return this.emitState();
  }

  reset(partial: Partial<AppraisalState> = {}): void {
    // Cleared before the state is set, because `reprice` checks it during that call and would
    // leave the new appraisal without prices.
    this.isCopy = false;
    this.setState(createAppraisalState(partial));
  }

  setPartialStateFromPrintedConditionReportCache(partial: Partial<AppraisalState>): void {
    // Set first, so that this very change already leaves the copied amounts alone.
    this.isCopy = true;
    this.setState(partial);
  }

  // Appraisal and vehicle

  /** A copy to change and hand back. Nobody changes the records inside. */
  getAppraisal(): Appraisal {
    // Without an appraisal this is an empty object and not null; `hasAppraisal` tells the two
    // apart.
    return { ...this.state.appraisal };
  }

  /** With all its amounts, for what is shown or sent elsewhere. */
  getCompleteAppraisal(): Appraisal {
    const { appraisal, vehicle } = this.state;
    return appraisal && vehicle ? withTables(appraisal, vehicle) : { ...appraisal };
  }

  hasAppraisal(): boolean {
    return !!this.state.appraisal;
  }

  setPartialAppraisal(partial: Partial<Appraisal>): void {
    // With no appraisal open, the partial becomes a new one.
    this.setState({ appraisal: { ...this.state.appraisal, ...partial } });
  }

  getVehicle(): VehicleValuation | null {
    return this.state.vehicle;
  }

  setVehicle(vehicle: VehicleValuation | null): void {
    this.setState({ vehicle });
  }

  setPartialVehicle(partial: Partial<VehicleValuation>): void {
    // Unlike an appraisal, a vehicle isn't begun from a partial: without one the change is
    // dropped.
    if (this.state.vehicle) this.setState({ vehicle: { ...this.state.vehicle, ...partial } });
  }

  setAppraisalDataFromVehicleData(vehicle: VehicleValuation, setOdometer = false): void {
    // Both go in with one call. Two would price the new vehicle with the fields of the former one
    // in between.
    this.setState({
      vehicle,
      appraisal: {
        ...this.state.appraisal,
        ...fieldsOfVehicle(vehicle),
        ...(setOdometer && { odometer: vehicle.basemiles ?? 0 }),
      },
    });
  }

  setTrims(trims: VehicleTrim[] | null): void {
    this.setState({ trims: formatTrimGids(trims) });
  }

  get ymmt(): string | null {
    return ymmt(this.state.vehicle);
  }

  get vehicleYearMakeModel(): string | null {
    return yearMakeModel(this.state.vehicle);
  }

  /** Is this still the open appraisal? For replies that may come late. */
  isOpen(id: number | null | undefined): boolean {
    return sameId(this.state.appraisal?.id, id);
  }

  // Adjustments and prices

  /** Prices follow from the record: there is nothing to report. */
  onAnyAdjustmentAction(..._reported: unknown[]): void {
    // The arguments are ignored. If the record's objects are those of the last pricing, this only
    // emits.
    this.setState({});
  }

  onAdjustmentsReset(..._reported: unknown[]): void {
    this.setState({});
  }

  setPricing(partial: Partial<AppraisalPricingState>): void {
    const { appraisal } = this.state;
    // Otherwise the spread below would make an appraisal of nothing but prices.
    if (!appraisal) return;
    const pricing = { ...this.state.pricing, ...partial };
    // The amounts must go into the record too: once it changes, `reprice` works `pricing` out from
    // the record and replaces the object given here.
    this.setState({ pricing, appraisal: { ...appraisal, ...pricesOfRecord(pricing) } });
  }

  setFullVhrAdjustment(fullVhrAdjustment: number | null): void {
    // Lasts until the next pricing, which sets this field from the record.
    this.setState({ fullVhrAdjustment });
  }

  setIsIneligibleForOffer(isIneligibleForOffer: boolean): void {
    if (isIneligibleForOffer !== this.state.isIneligibleForOffer) {
      this.setState({ isIneligibleForOffer });
    }
  }

  /** Its page may be open when a time ends. A copy stays as it was sent. */
  private changeAfter(
    endOf: (appraisal: Appraisal | null) => Date | null,
    change: Partial<Appraisal>,
  ) {
    // Milliseconds compare by value, while two dates of the same moment are different objects.
    // When the end changes, `switchMap` drops the wait for the former one, so its change doesn't
    // hit an appraisal opened since.
    this.select$(({ appraisal }) => (this.isCopy ? null : endOf(appraisal)?.getTime()))
      .pipe(switchMap(whenPassed))
      .subscribe(() => this.setPartialAppraisal(change));
  }

  private tellOpenVehicle(appraisal: Appraisal | null): void {
    // An appraisal without an id, such as one not stored yet, counts as none open.
    if (!appraisal?.id) return this.openVehicle.close('appraisal');
    const { id, vin = null, generatedVin = null } = appraisal;
    this.openVehicle.open({ kind: 'appraisal', id, vin, generatedVin });
  }

  /** What must be consistent in the record whenever one of its sources changes. */
  private withDerivedFields(partial: Partial<AppraisalState>): Partial<AppraisalState> {
    const derived: Partial<AppraisalState> = {};
    // Undefined means that the change doesn't concern the vehicle; null means that it goes, and
    // then the flag must follow.
    if (partial.vehicle !== undefined) {
      derived.vehicleHasPricing = vehicleHasPricing(partial.vehicle);
    }
    // With null as the appraisal, too, status and lookup stay as they are unless the change brings
    // them.
    if (!partial.appraisal) return { ...derived, ...partial };

    const appraisal = inUnitOf(partial.appraisal, this.vexaService.isUnitedStatesUser);
    // The order of the spreads decides: a status given by the caller wins over the derived one,
    // while the converted appraisal wins over the one that was passed in.
    return {
      ...derived,
      status: createStatusInfo(appraisal),
      obdAdjustmentsLookup: createObdAdjustmentsLookup(appraisal.obd2?.items),
      ...partial,
      // The same record stays the same object: followers need not compare it.
      appraisal: isEqualDeep(appraisal, this.state.appraisal) ? this.state.appraisal : appraisal,
    };
  }

  private reprice(): void {
    const { appraisal, vehicle, isLoading } = this.state;
    if (!this.didInit || isLoading || this.isCopy) return;
    if (this.priced && isSameInput(this.priced, this.inputs())) return;
    if (appraisal && vehicle) this.takePrices(appraisal, vehicle);
    // Read again, because `takePrices` may have put a new appraisal object in place. With the
    // inputs from before, the next `setState` would price the same record once more.
    this.priced = this.inputs();
  }

  private takePrices(appraisal: Appraisal, vehicle: VehicleValuation): void {
    const { profile } = this.vexaService.user ?? {};
    const { pricing, totals, prices } = priceRecord(appraisal, vehicle, profile);
    // If a record has a `trade` of 12000 and the other computed prices match too, it stays the
    // same object. A `trade` of 12500 makes a new one, which followers of the record then hear of.
    const offered = isMatch(appraisal, prices) ? appraisal : { ...appraisal, ...prices };
    // Written straight into the state: `setState` would call `reprice` again before `priced` is up
    // to date. The `setState` that led here emits the result.
    Object.assign(this.state, {
      ...totals,
      pricing,
      fullVhrAdjustment: badHistoryPrice(appraisal, vehicle),
      appraisal: offered,
      status: createStatusInfo(offered),
      lastAdjustmentEvent: {
        appraisalId: appraisal.id,
        adjustmentsGrandTotal: calcTotalAdjustment(totals.adjustments),
        advanceBid: offered.advanceBid,
      },
    } satisfies Partial<AppraisalState>);
  }

  /** What prices and sections follow from. */
  inputs(): RecordInputs {
    const { appraisal, vehicle } = this.state;
    return [appraisal, vehicle, this.vexaService.user?.profile];
  }

  /** Records that are replaced, never changed inside: the same object needs no comparison. */
  private selectRecord$<T>(selector: (state: AppraisalState) => T): Observable<T> {
    // Identity is checked first to spare the deep comparison; a new object with equal content
    // doesn't emit either.
    return this.select$(selector, (a, b) => a === b || isEqualDeep(a, b));
  }
}

export type RecordInputs = readonly [
  Appraisal | null,
  VehicleValuation | null,
  UserProfile | undefined,
];

/**
 * Goes by identity, so a record changed inside passes as the same and its prices go stale.
 */
const isSameInput = (a: RecordInputs, b: RecordInputs): boolean =>
  a.every((input, index) => input === b[index]);

/**
 * Anything but an offer gives null and so has no end to wait for.
 */
const endOfOffer = (appraisal: Appraisal | null): Date | null =>
  isOffer(appraisal) ? parseDate(appraisal?.expireDate) : null;

/**
 * Two nulls are the same, and so are null and an appraisal that has none of the three fields yet.
 */
const isSameVehicle = (a: Appraisal | null, b: Appraisal | null): boolean =>
  a?.id === b?.id && a?.vin === b?.vin && a?.generatedVin === b?.generatedVin;

/** What an appraisal's record repeats of its vehicle. */
export function fieldsOfVehicle(vehicle: VehicleValuation): Partial<Appraisal> {
  const { guid, market, trade, make, model, style, year } = vehicle;
  const { vehicleBasePrice, vehicleMarketBasePrice } = vehicle;
  // The vehicle's `guid` goes in twice, also as the appraisal's `gid`. A field that the vehicle
  // lacks is still there as undefined, and overwrites the appraisal's value when this is spread
  // over it.
  return {
    ...{ gid: guid, guid, market, trade, make, model, style, year },
    ...{ vehicleBasePrice, vehicleMarketBasePrice },
  };
}
