/*
 * Reads the open appraisal from the store for the pricing books, keeps what the user chose in each
 * book, and turns changes of the appraisal into streams. Getters ask the store at each call, so a
 * value is as fresh as the appraisal itself. Writes of a choice all end in `keepChoice`, and
 * whether a save follows depends on the way in. The subscriptions are made once in the
 * constructor, and from then on a switch of appraisal leads to a reset, while a changed odometer
 * or trim within the same appraisal leads to `odometerChange`.
 */
import { Injectable, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { textOfTrimVin } from '@app/core/platform/vin';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { convertReading } from '@app/core/utils/numbers';
import { isEqualDeep } from '@app/core/utils/records';
import type {
  Appraisal,
  BookId,
  GuidebookChoice,
  TrimChange,
} from '@app/vehicle/record/model/appraisal';
import { sameGid, sameId } from '@app/vehicle/record/model/loose';
import type { VehicleTrim } from '@app/vehicle/record/model/vehicle';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalUtils } from '@app/vehicle/record/model/appraisal-utils';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { VehicleTrimsService } from '@app/vehicle/record/store/vehicle-trims.service';
import {
  Observable,
  ReplaySubject,
  Subject,
  distinctUntilChanged,
  filter,
  map,
  merge,
  pairwise,
  skip,
} from 'rxjs';
import { BOOKS, BOOK_NAMES, type BookName, isBookName } from '../model/books';
import { FetchStatus } from '../model/fetch-status';
import type { AppraisalInfo } from '../model/packaged-valuation';

export type PartnerTrim = VehicleTrim | TrimChange;

/** Ties the guidebooks to the open appraisal and tells them of its changes. */
@Injectable({ providedIn: 'root' })
export class GuidebookService {
  readonly currentFetchStatus = FetchStatus;
  /**
   * A plain subject keeps nothing: whoever subscribes after the appraisal has loaded misses that
   * event.
   */
  readonly allGuidebookPricingAvailable = new Subject<void>();
  /**
   * Replays the latest trim, so that a book created after the change still learns of it.
   */
  readonly tavrenTrim = new ReplaySubject<PartnerTrim>(1);
  readonly odometerChange = new Subject<void>();
  readonly allGuidebookReset = new Subject<void>();
  readonly colorChange = new Subject<void>();
  /** The user wants the books that failed to be asked again. */
  readonly retry = new Subject<void>();

  /** While a condition report shows the price bar. */
  suppressNotifications = false;

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly appraisalData = inject(AppraisalDataService);
  private readonly navService = inject(NavService);
  private readonly readOnly = inject(AppraisalReadOnlyService);
  private readonly trims = inject(VehicleTrimsService);
  private readonly vexaService = inject(VexaService);
  private readonly choices = this.appraisalStore.selectSignal(
    ({ appraisal }) => appraisal?.guidebookChoices,
  );

  /**
   * None of these subscriptions is ended, which fits a service provided in root that lives as long
   * as the application.
   */
  constructor() {
    this.appraisalData.appraisalAndVehicleLoaded$.subscribe(() =>
      this.allGuidebookPricingAvailable.next(),
    );
    // An empty trim is held back, or it would take the place of the last real one that
    // `tavrenTrim` replays.
    this.appraisalData.webmodelChange
      .pipe(filter((trim) => trim !== ''))
      .subscribe((trim) => this.tavrenTrim.next(trim));
    this.followAppraisal();
  }

  get gid(): Appraisal['gid'] {
    return this.appraisal.gid;
  }

  get vin(): string {
    return textOfTrimVin(AppraisalUtils.vinOrGeneratedVin(this.appraisal));
  }

  get appraisalId(): Appraisal['id'] {
    return this.appraisal.id;
  }

  get odometer(): Appraisal['odometer'] {
    return this.appraisal.odometer;
  }

  /** The reading in miles, or in kilometres for the books of Canada. */
  get convertedOdometer(): number | null | undefined {
    const { odometer, is_miles } = this.appraisal;
    // With the unit unknown there is nothing to convert from, so the reading goes out as it was
    // entered.
    if (is_miles == null) return odometer;
    return convertReading(odometer, is_miles ? 'mi' : 'km', this.vexaService.odometerUnits);
  }

  get color(): string | null | undefined {
    return this.appraisal.color?.color;
  }

  get mmrGrade(): number | null {
    const { grade } = this.choiceOf('mmr');
    // The empty string is tested apart because `Number('')` is 0, and 0 is a grade of its own.
    return grade == null || grade === '' ? null : Number(grade);
  }

  /** The book whose full page is open: its address names it. */
  get currentGuidebook(): BookName | null {
    const { guidebook } = this.navService.queryParams;
    return isBookName(guidebook) ? guidebook : null;
  }

  get isCanada(): boolean {
    return this.vexaService.isCanadaUser;
  }

  get isReadOnly(): boolean {
    return this.readOnly.getState().isReadOnly;
  }

  /** Where the dealership stands, for as long as the user chose no other area. */
  get dealerPlace(): { state: string; postalCode: string } {
    // State and postal code fall back separately from the dealer's to the profile's own, and end
    // as empty strings when no user is there.
    const profile = this.vexaService.user?.profile;
    const state = profile?.dealer.contact_province ?? profile?.contact_province;
    const postalCode = profile?.dealer.contact_postal ?? profile?.contact_postal;
    return { state: state ?? '', postalCode: postalCode ?? '' };
  }

  /** The appraised trim, known once `trimsLoaded` has told. */
  get appraisedTrim(): VehicleTrim | undefined {
    return this.trims.appraisedTrim;
  }

  trimsLoaded(): Observable<unknown> {
    return this.trims.load();
  }

  get appraisalInfo(): AppraisalInfo {
    const { appraisalId, vin, gid, odometer } = this;
    return { appraisalId, vin, gid, odometer };
  }

  bookIsAvailable(name: string | null | undefined): boolean {
    return isBookName(name) && !!this.vexaService.user?.profile[BOOKS[name].flag];
  }

  booksAreAvailable(): boolean {
    return BOOK_NAMES.some((name) => this.bookIsAvailable(name));
  }

  /**
   * Compares what a valuation was made for with the appraisal as it is now. No info counts as new.
   * The VIN must match exactly, while for the other three a null and an undefined are the same.
   */
  isNewAppraisal(info: AppraisalInfo | null | undefined): boolean {
    return (
      !info ||
      !sameOrNone(info.appraisalId, this.appraisalId) ||
      !sameOrNone(info.gid, this.gid) ||
      !sameOrNone(info.odometer, this.odometer) ||
      info.vin !== this.vin
    );
  }

  /** Read in a `computed`, it follows every choice. */
  choiceOf(book: BookId): GuidebookChoice {
    return this.choices()?.[book] ?? {};
  }

  /**
   * For a read-only appraisal the choice still reaches the store, so the screen follows it, but no
   * save is started.
   */
  saveChoice(book: BookId, choice: GuidebookChoice): void {
    this.keepChoice(book, choice);
    if (!this.isReadOnly) this.appraisalStore.saveAppraisalDebounced();
  }

  /** The book's trim, as it was chosen for the one that is appraised. */
  chosenTrimOf(book: BookId): string | number | null {
    // A trim choice holds only for the gid it was made under. If trim 12 was stored with gid A and
    // the appraisal moves to gid B, the result is null and the book has to pick anew.
    const { trim, trimGid } = this.choiceOf(book);
    return trimGid != null && sameGid(trimGid, this.gid) ? (trim ?? null) : null;
  }

  /** A trim that nobody picked goes with the next save: to look at an appraisal doesn't change it. */
  requestTrimSave(book: BookId, trim: string | number | null, isPicked = true): void {
    // Returns early when nothing would change, so that asking repeatedly for the same trim neither
    // writes to the store nor starts a save.
    if (trim === null || sameId(this.chosenTrimOf(book), trim)) return;
    const choice = { trim, trimGid: this.gid };
    if (isPicked) this.saveChoice(book, choice);
    else this.keepChoice(book, choice);
  }

  getCurrentBookCondition(name: string | null | undefined): string | null {
    if (!isBookName(name) || name === 'mmr') return null;
    return this.choiceOf(BOOKS[name].id).condition ?? null;
  }

  /**
   * Passes on a change of colour alone; the odometer and the gid are watched in `followAppraisal`.
   */
  updatePricingWithSource(sources: readonly string[], _appraisal?: Appraisal): void {
    if (sources.includes('color')) this.colorChange.next();
  }

  private get appraisal(): Appraisal {
    return this.appraisalStore.getAppraisal();
  }

  /**
   * Merges on two levels, so the other books and the other fields of this book survive. Keeping a
   * grade of 35 for a book that has an area leaves the area in place.
   */
  private keepChoice(book: BookId, choice: GuidebookChoice): void {
    const { guidebookChoices } = this.appraisal;
    this.appraisalStore.setPartialAppraisal({
      guidebookChoices: {
        ...guidebookChoices,
        [book]: { ...guidebookChoices?.[book], ...choice },
      },
    });
  }

  private followAppraisal(): void {
    // Missing fields become null here, so a step from undefined to null doesn't pass for a change.
    const inputs$ = this.appraisalStore.appraisal$.pipe(
      map((appraisal) => ({
        id: appraisal?.id ?? null,
        odometer: appraisal?.odometer ?? null,
        gid: appraisal?.gid ?? null,
      })),
    );
    // The first id is the state found on subscribing, not a switch, hence the `skip`.
    const otherAppraisal$ = inputs$.pipe(
      map(({ id }) => id),
      distinctUntilChanged(),
      skip(1),
    );
    merge(this.appraisalData.resettingAppraisal$, otherAppraisal$).subscribe(() =>
      this.allGuidebookReset.next(),
    );
    // Neighbouring states are compared. With the id staying 7, an odometer going from 40000 to
    // 41000 emits; if the id goes from 7 to 8 nothing is emitted here, as the reset covers it.
    inputs$
      .pipe(
        pairwise(),
        // A colleague may have chosen another trim.
        filter(([before, now]) => before.id === now.id && !isEqualDeep(before, now)),
      )
      .subscribe(() => this.odometerChange.next());
  }
}

/**
 * The second part is true only when both are null or undefined: null with undefined matches, null
 * with 5 does not.
 */
const sameOrNone = (a: unknown, b: unknown): boolean => sameId(a, b) || (a ?? b ?? null) === null;
