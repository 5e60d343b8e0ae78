import { inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import type { QueryParams } from '@app/core/session/http/request';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { TranslationService } from '@app/core/translation/translation.service';
import type { MaskedSelectOption } from '@app/ui/choices/masked-select.component';
import type { BookId } from '@app/vehicle/record/model/appraisal';
import { sameId } from '@app/vehicle/record/model/loose';
import {
  BehaviorSubject,
  MonoTypeOperatorFunction,
  Observable,
  Subject,
  Subscription,
  catchError,
  debounceTime,
  defer,
  of,
  switchMap,
  tap,
} from 'rxjs';
import { BOOKS, type BookName } from '../model/books';
import { FetchStatus } from '../model/fetch-status';
import type { Guidebook } from '../model/guidebook';
import type {
  AppraisalInfo,
  BookEntry,
  BookInfo,
  GuidebookPrintData,
  MarketCondition,
  PackagedValuation,
  TriggerValues,
  ValuedVehicle,
} from '../model/packaged-valuation';
import { simplifyToken } from '../model/value-tables';
import { GuidebookService } from './guidebook.service';

/** What is known of a valuation, and what its package is made of. */
export interface MaterializedView<Vehicle> {
  status: FetchStatus;
  hasFailed?: boolean;
  /** Every trim of the vehicle. */
  config: readonly Vehicle[];
  selectedVehicle?: Vehicle;
  areas: readonly MaskedSelectOption[];
  messages?: readonly string[];
  errors?: Readonly<Record<string, true>>;
}

interface Inputs {
  appraisalInfo: AppraisalInfo;
  triggerValues?: TriggerValues;
}

const REQUEST_DELAY = 1_000;

/**
 * One guidebook: values the open appraisal, once for all who show it.
 *
 * The way of a request: whoever shows the book calls `requestValues`. A second after the last call,
 * `getValues` holds the package against the appraisal. One that still fits is published again; else
 * `fetchPackagedValuation` waits for the appraised trim and asks the book (`getValuation`).
 *
 * The way of a choice: it is saved on the appraisal first. Area and grade change the book's reply, so
 * it is asked again. Trim and options go through `revalue`, which makes a new package of the reply that
 * is held (`getNewVehicleValues`).
 *
 * Both ways end in `populatePackage`, one at a time. `running` remembers for which inputs: so nobody
 * asks twice for the same, and no package gets the values of another vehicle.
 */
export abstract class GuidebookValuationBase<
  Vehicle extends object,
  Info extends ValuedVehicle<Vehicle>,
> implements Guidebook<Info> {
  abstract readonly name: BookName;
  abstract readonly guidebookLabel: string;
  readonly conditions: readonly BookEntry[] = [];
  readonly markets: readonly BookEntry[] = [];
  readonly marketConditions: readonly MarketCondition[] = [];
  readonly requestTimeout: number = 30_000;

  readonly packagedValuation = new BehaviorSubject<PackagedValuation<Info>>({});
  readonly currentFetchStatus = FetchStatus;
  readonly displayableStatii: readonly (FetchStatus | undefined)[] = [
    FetchStatus.COMPLETE,
    FetchStatus.ERROR,
  ];

  protected readonly guidebookService = inject(GuidebookService);
  protected readonly translation = inject(TranslationService);
  protected view: MaterializedView<Vehicle> | null = null;
  private readonly tolvan = inject(TolvanService);
  private readonly requests = new Subject<PackagedValuation<Info> | undefined>();
  /** The choice that is being saved, after which the book is asked: what it answers until then is old. */
  private comingChange: Promise<unknown> | null = null;
  private running: { inputs: Inputs; work: Subscription; isFetch: boolean } | null = null;

  constructor() {
    const { allGuidebookPricingAvailable, tavrenTrim, odometerChange, allGuidebookReset, retry } =
      this.guidebookService;
    allGuidebookPricingAvailable.subscribe(() => {
      if (this.isAllowable()) this.updatePackagedViewSelectedVehicle();
    });
    tavrenTrim.subscribe((trim) => {
      if ('userChange' in trim && trim.userChange && this.isAllowable()) {
        this.updatePackagedViewWebModelChange();
      }
    });
    odometerChange.subscribe(() => {
      if (!this.isAllowable()) return;
      this.announceChange();
      this.requestValues();
    });
    allGuidebookReset.subscribe(() => this.reset());
    retry.subscribe(() => {
      if (this.packagedValuation.value.hasFailed) this.fetchPackagedValuation();
    });
    this.requests.pipe(debounceTime(REQUEST_DELAY)).subscribe((held) => this.getValues(held));
  }

  get identifier(): BookId {
    return BOOKS[this.name].id;
  }

  get isAppraisalReadOnly(): boolean {
    return this.guidebookService.isReadOnly;
  }

  isAllowable(): boolean {
    return this.guidebookService.bookIsAvailable(this.name);
  }

  /** However many ask, one package answers them all. */
  requestValues(held?: PackagedValuation<Info>): void {
    this.requests.next(held);
  }

  getBookCondition(): string | null {
    return this.guidebookService.choiceOf(this.identifier).condition ?? null;
  }

  getStartingCondition(): string {
    const saved = this.getBookCondition();
    const known = this.conditions.find(({ value }) => value === saved) ?? this.defaultCondition;
    return known?.value ?? '';
  }

  saveCondition(condition: string): void {
    this.guidebookService.saveChoice(this.identifier, { condition });
    this.publishPackagedValuation(this.packagedValuation.value);
  }

  getDefaultMarketObject(): BookEntry | undefined {
    return this.markets.find(({ abbreviation }) => abbreviation === 'tradein') ?? this.markets[0];
  }

  /** Of the trim that a package came with. One that was only the first of the list isn't kept. */
  requestNewTrimSave(trim: string | number | null | undefined): void {
    const match = this.getWebmodelMatchingVehicle(this.view?.config ?? []);
    if (!match || !sameId(this.trimKeyOf(match), trim)) return;
    this.guidebookService.requestTrimSave(this.identifier, this.trimKeyOf(match), false);
  }

  /** Without a trim, the vehicle is picked anew by what is saved and by the appraisal's trim. */
  updatePackagedViewSelectedVehicle(trim?: string | number): void {
    const { view } = this;
    const held = this.packagedValuation.value;
    if (trim !== undefined) {
      const vehicle = view?.config.find((each) => sameId(this.trimKeyOf(each), trim));
      if (vehicle) this.pickVehicle(vehicle);
    } else if (view?.selectedVehicle && !this.isNewAppraisal(held.appraisalInfo, held)) {
      const vehicle = this.getSelectedVehicle(view.config);
      if (vehicle) this.revalue(vehicle);
    } else {
      this.requestValues();
    }
  }

  updatePackagedViewAreaChange(area: string): void {
    this.guidebookService.saveChoice(this.identifier, { area: [area] });
    this.fetchPackagedValuation();
  }

  updatePackagedViewWebModelChange(): void {
    const { view } = this;
    const { vehicleInfo, appraisalInfo } = this.packagedValuation.value;
    if (!vehicleInfo || !view) return;
    const match = this.getWebmodelMatchingVehicle(view.config);
    if (match) {
      if (!sameId(this.trimKeyOf(match), vehicleInfo.selectedTrim)) this.pickVehicle(match);
    } else if (this.guidebookService.isNewAppraisal(appraisalInfo)) {
      this.getValues();
    }
  }

  hasError(): boolean {
    const { status, vehicleInfo } = this.packagedValuation.value;
    return status === FetchStatus.ERROR || !vehicleInfo?.selectedVehicle;
  }

  getPrintData(condition?: string): Observable<GuidebookPrintData> {
    return defer(() => of(this.getPrintInfo(condition)));
  }

  abstract getTotalAdjustment(market?: string | null, condition?: string | null): number;

  getMarketConditionDescriptor(_market?: string | null, _condition?: string | null): string {
    return '';
  }

  hasConditions(_market?: string | null): boolean {
    return false;
  }

  getDisclaimer(): string {
    return '';
  }

  abstract getPrintInfo(condition?: string): GuidebookPrintData;

  fetchPackagedValuation(): void {
    this.publishPackagedValuation({ status: FetchStatus.FETCHING });
    const valuation$ = this.guidebookService
      .trimsLoaded()
      .pipe(switchMap(() => this.getValuation()));
    this.populatePackage(valuation$, true);
  }

  /** Asks the book, and ends with a view that can be shown. */
  protected abstract getValuation(): Observable<MaterializedView<Vehicle>>;
  protected abstract getVehicleInfo(vehicle: Vehicle, view: MaterializedView<Vehicle>): Info;
  protected abstract getSelectedArea(): string;
  protected abstract trimKeyOf(vehicle: Vehicle): string | number;
  protected abstract trimLabelOf(vehicle: Vehicle): string;

  protected get defaultCondition(): BookEntry | undefined {
    return this.conditions[1] ?? this.conditions[0];
  }

  protected get savedTrim(): string | number | null {
    return this.guidebookService.chosenTrimOf(this.identifier);
  }

  protected get savedArea(): string | undefined {
    return this.guidebookService.choiceOf(this.identifier).area?.[0];
  }

  protected isNewAppraisal(
    info: AppraisalInfo | undefined,
    _held: Pick<PackagedValuation<Info>, 'triggerValues'>,
  ): boolean {
    return this.guidebookService.isNewAppraisal(info);
  }

  protected getTriggerValues(): TriggerValues | undefined {
    return undefined;
  }

  /** Another trim of the same reply; some books have to be asked for its values. */
  protected getNewVehicleValues(
    vehicle: Vehicle,
    view: MaterializedView<Vehicle>,
  ): Observable<MaterializedView<Vehicle>> {
    return of({ ...view, selectedVehicle: vehicle });
  }

  protected getBookInfo({ areas }: MaterializedView<Vehicle>): BookInfo {
    const { conditions, markets } = this;
    return {
      conditions,
      markets,
      formattedConditions: conditions.map(({ value, label }) => this.choice(value, label)),
      formattedMarkets: markets.map(({ abbreviation, label }) => this.choice(abbreviation, label)),
      selectedArea: this.getSelectedArea(),
      formattedAreas: areas.map(({ value, label }) => this.choice(String(value), String(label))),
    };
  }

  protected getTrims(vehicles: readonly Vehicle[]): MaskedSelectOption[] {
    return vehicles.map((each) => ({ value: this.trimKeyOf(each), label: this.trimLabelOf(each) }));
  }

  protected getSelectedVehicle(vehicles: readonly Vehicle[]): Vehicle | undefined {
    const byKey = (key: unknown) => vehicles.find((each) => sameId(this.trimKeyOf(each), key));
    const held = this.view?.selectedVehicle;
    const { trim, trimGid } = this.guidebookService.choiceOf(this.identifier);
    return (
      byKey(this.savedTrim) ??
      this.getWebmodelMatchingVehicle(vehicles) ??
      // Of older appraisals nobody knows whether the trim was chosen or guessed.
      (trimGid === undefined ? byKey(trim) : undefined) ??
      (held && byKey(this.trimKeyOf(held))) ??
      vehicles[0]
    );
  }

  protected getWebmodelMatchingVehicle(vehicles: readonly Vehicle[]): Vehicle | undefined {
    const match = this.getCurrentTavrenMatch(this.getTrims(vehicles));
    return match && vehicles.find((each) => sameId(this.trimKeyOf(each), match.value));
  }

  protected choice(value: string, label: string): MaskedSelectOption {
    return { value, label: this.translation.translate(label) };
  }

  protected read<Reply>(path: string, params: QueryParams = {}): Observable<Reply> {
    const options = { timeout: this.requestTimeout };
    return this.tolvan.getRequest<Reply>(path, params, options).pipe(this.orForget(path));
  }

  protected post<Reply>(path: string, body: unknown): Observable<Reply> {
    const options = { timeout: this.requestTimeout };
    return this.tolvan.postRequest<Reply>(path, body, {}, options).pipe(this.orForget(path));
  }

  /** Whatever ran before is left behind: its reply would belong to other inputs. */
  private populatePackage(work$: Observable<MaterializedView<Vehicle>>, isFetch = false): void {
    this.running?.work.unsubscribe();
    const inputs: Inputs = {
      appraisalInfo: this.guidebookService.appraisalInfo,
      triggerValues: this.getTriggerValues(),
    };
    const work = new Subscription();
    this.running = { inputs, work, isFetch };
    work.add(
      work$.pipe(catchError((error: unknown) => of(this.failed(error)))).subscribe((view) => {
        this.running = null;
        this.publishView(view, inputs);
      }),
    );
  }

  protected async revalueAfter(saving: Promise<unknown>): Promise<void> {
    this.comingChange = saving;
    this.announceChange();
    await saving;
    // Only the last one is worth new values, and none once another appraisal is open.
    if (this.comingChange !== saving) return;
    this.comingChange = null;
    // The book may have been asked anew meanwhile, without these options.
    const selected = this.view?.selectedVehicle;
    if (selected) this.revalue(selected);
  }

  /** A fetch under way begins again, since it asks with the choices of before. */
  private revalue(vehicle: Vehicle): void {
    if (!this.view || this.running?.isFetch || this.isOfOtherReading()) {
      this.fetchPackagedValuation();
    } else {
      this.announceChange();
      this.populatePackage(this.getNewVehicleValues(vehicle, this.view));
    }
  }

  /** Pages keep what they show, but nobody prints or prices by values that are about to change. */
  private announceChange(): void {
    const held = this.packagedValuation.value;
    this.publishPackagedValuation({ ...held, status: FetchStatus.FETCHING });
  }

  protected failed(error?: unknown): MaterializedView<Vehicle> {
    if (error) logError(error);
    const areas = this.view?.areas ?? [];
    return { status: FetchStatus.ERROR, hasFailed: error !== undefined, config: [], areas };
  }

  private publishPackagedValuation(valuation: PackagedValuation<Info>): void {
    this.packagedValuation.next(valuation);
  }

  private getValues(held?: PackagedValuation<Info>): void {
    if (held) {
      this.publishPackagedValuation(held);
      return;
    }
    setTimeout(() => {
      // Closed since it was asked for.
      if (!this.guidebookService.appraisalId) return;
      const current = this.packagedValuation.value;
      const inputs = this.running?.inputs;
      if (inputs && !this.isNewAppraisal(inputs.appraisalInfo, inputs)) return;
      const isOutdated =
        current.status === FetchStatus.FETCHING ||
        this.isNewAppraisal(current.appraisalInfo, current);
      if (current.hasFailed || isOutdated) this.fetchPackagedValuation();
      else this.publishPackagedValuation(current);
    });
  }

  private publishView(view: MaterializedView<Vehicle>, inputs: Inputs): void {
    this.view = view;
    const { selectedVehicle: vehicle, messages, errors } = view;
    const isComplete = view.status === FetchStatus.COMPLETE && !!vehicle;
    const reached = this.comingChange ? FetchStatus.FETCHING : FetchStatus.COMPLETE;
    this.publishPackagedValuation({
      book: this.guidebookLabel,
      id: this.identifier,
      status: isComplete ? reached : FetchStatus.ERROR,
      hasFailed: !!view.hasFailed,
      appraisalInfo: inputs.appraisalInfo,
      bookInfo: this.getBookInfo(view),
      ...(isComplete && {
        vehicleInfo: this.getVehicleInfo(vehicle, view),
        triggerValues: inputs.triggerValues,
      }),
      messages,
      errors,
    });
  }

  /** The reply has all trims, but for one mileage. */
  private isOfOtherReading(): boolean {
    const { appraisalInfo } = this.packagedValuation.value;
    const { gid } = this.guidebookService.appraisalInfo;
    return this.guidebookService.isNewAppraisal(appraisalInfo && { ...appraisalInfo, gid });
  }

  private pickVehicle(vehicle: Vehicle): void {
    this.guidebookService.requestTrimSave(this.identifier, this.trimKeyOf(vehicle));
    this.revalue(vehicle);
  }

  /** A kept failure would answer the next try. */
  private orForget<Reply>(path: string): MonoTypeOperatorFunction<Reply> {
    return tap({ error: () => this.tolvan.forget(path) });
  }

  /** The book's name for the trim that the appraisal has. */
  private getCurrentTavrenMatch(
    trims: readonly MaskedSelectOption[],
  ): MaskedSelectOption | undefined {
    const { webmodel, style } = this.guidebookService.appraisedTrim ?? {};
    const names = [webmodel, style].map(simplifyToken).filter(Boolean);
    return trims.find(({ label }) => names.includes(simplifyToken(String(label))));
  }

  private reset(): void {
    this.running?.work.unsubscribe();
    this.running = null;
    this.view = null;
    this.comingChange = null;
    this.publishPackagedValuation({});
  }
}
