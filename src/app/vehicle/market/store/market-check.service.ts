import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { isValidZipForCountry } from '@app/core/common/patterns';
import { LocalSession } from '@app/core/platform/local-session';
import { type TrimVin, VIN_LENGTH, isValidVin, textOfTrimVin } from '@app/core/platform/vin';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { describeFailure, isOutage, logAndReject } from '@app/core/session/http/errors';
import type { QueryParams } from '@app/core/session/http/request';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { parseDate } from '@app/core/utils/dates';
import { isEqualDeep, parseJson } from '@app/core/utils/records';
import { LocationFilterUtils } from '@app/ui/grid/filters/location-filter-utils';
import { AppraisalParticipants } from '@app/vehicle/record/store/appraisal-participants';
import { differenceInDays } from 'date-fns';
import { pick } from 'lodash-es';
import {
  BehaviorSubject,
  type Observable,
  Subject,
  Subscription,
  catchError,
  defer,
  firstValueFrom,
  from,
  map,
  of,
  switchMap,
  tap,
  throwError,
} from 'rxjs';
import { GoogleMapsService } from './google-maps.service';
import {
  type MarketCheckListing,
  type MarketCheckPhotos,
  MarketCheckSearchResponse,
  type MarketDaySupplyReply,
  VIN_HISTORY_FIELDS,
  type VinHistoryRecord,
} from './market-listing';
import { type VehicleSearchControls, areValidControls } from './search-controls';
import { VinHistoryUtils } from './vin-history-utils';

const PREFIX = 'api/marketcheck/v2';
const STORAGE_KEY = 'radius-location';
const PRIVATE_SELLER = 'fsbo';
/** Photos of older listings are gone from the sellers' sites. */
const PHOTO_DAYS = 180;
/** Of the newest listing: where and since when it is on offer. */
const TOLD_BY_HISTORY = [
  'first_seen_at_date',
  'miles',
  'seller_name',
  'seller_type',
  'source',
] as const;

export interface MarketCheckState {
  /** A place is being looked up. */
  fetching: boolean;
  /** Whether the last look-up found nothing; null before the first. */
  noResults: boolean | null;
  locationDisplay: string | null;
  controls: VehicleSearchControls | null;
  /** The newest listing of the VIN that is being viewed. */
  localMarketRecord: MarketCheckListing | null;
  /** Of the listing that the user opened last: private sellers' listings have a path of their own. */
  selectedRecordSellerType: string | null;
  isLoadingLocalMarketRecord: boolean;
  /** Whether there is one isn't known: it couldn't be asked for. */
  hasLocalMarketRecordFailed: boolean;
}

export const MarketCheckState = {
  create: (partial: Partial<MarketCheckState> = {}): MarketCheckState => ({
    fetching: false,
    noResults: null,
    locationDisplay: null,
    controls: null,
    localMarketRecord: null,
    selectedRecordSellerType: null,
    isLoadingLocalMarketRecord: false,
    hasLocalMarketRecordFailed: false,
    ...partial,
  }),
};

/** What comparable vehicles do on the market around the place that the user chose. */
@Injectable({ providedIn: 'root' })
export class MarketCheckService extends BaseStore<MarketCheckState> {
  /** After each look-up of a place that got an answer, a place found or not. */
  readonly latLongSearchCompleted = new Subject<void>();
  /** Each choice of a place, radius or country, also when it repeats the one before. */
  readonly vehicleSearchControls$: Observable<VehicleSearchControls | null>;

  /** Shows what a condition report was made with. */
  isPrintedCr = false;

  private readonly brontide = inject(BrontideService);
  private readonly vexaService = inject(VexaService);
  private readonly maps = inject(GoogleMapsService);

  private readonly controls$ = new BehaviorSubject<VehicleSearchControls | null>(null);
  private newestLookUp = Promise.resolve();
  /** Whose newest listing is asked for or held. */
  private viewedVin: string | null = null;
  private reading = Subscription.EMPTY;

  constructor() {
    super(MarketCheckState.create());
    this.vehicleSearchControls$ = this.controls$.asObservable();
    inject(UserScope).onEnd(() => this.forgetUser());
    inject(AppraisalParticipants).register('marketCheck', { reset: () => this.reset() });
    this.takeUntilDestroyed(this.vexaService.onLogin$).subscribe(() => this.init());
  }

  get controls(): VehicleSearchControls | null {
    return this.state.controls;
  }

  get latitude(): number | null {
    return this.controls?.location?.latitude ?? null;
  }

  get longitude(): number | null {
    return this.controls?.location?.longitude ?? null;
  }

  get radius(): number | null {
    return this.controls?.radius ?? null;
  }

  get country(): VehicleSearchControls['country'] | null {
    return this.controls?.country ?? null;
  }

  get localMarketRecord(): MarketCheckListing | null {
    return this.state.localMarketRecord;
  }

  // The place of the search

  override init(): void {
    if (this.didInit || this.state.fetching) return;
    const saved = this.savedControls();
    if (saved) {
      this.setState({ controls: saved, locationDisplay: saved.location?.name ?? null });
      super.init();
      return;
    }
    void this.startAtHome();
  }

  /** Whoever has changed to a dealership of the other country lives far from its market. */
  private get homePostalCode(): string | null {
    const { contact_postal, dealer } = this.vexaService.user?.profile ?? {};
    const isNear = isValidZipForCountry(contact_postal, dealer?.country);
    return (isNear ? contact_postal : dealer?.contact_postal) ?? contact_postal ?? null;
  }

  /** The place of the user's own postal code, with everything that is on offer. */
  private async startAtHome(): Promise<void> {
    const postalCode = this.homePostalCode;
    // Not told to anybody yet: without a place there is nothing to search.
    Object.assign(this.state, { locationDisplay: postalCode, controls: this.defaultControls() });
    if (postalCode) await this.searchForAddressInfo(postalCode);
    super.init();
  }

  /** Looks the user's own place up once more: a failure at the login would empty the market for good. */
  findMissingPlace(): Observable<unknown> {
    const postalCode = this.homePostalCode;
    const { fetching, noResults } = this.state;
    if (this.latitude || !postalCode || fetching || noResults) return of(null);
    return from(this.searchForAddressInfo(postalCode));
  }

  private defaultControls(): VehicleSearchControls {
    const country = this.vexaService.isCanadaUser ? 'CA' : 'US';
    const { dealerId } = this;
    return { location: null, radius: LocationFilterUtils.ALL_RADIUS, country, dealerId };
  }

  private get dealerId(): number | undefined {
    return this.vexaService.user?.profile.dealer?.id;
  }

  /** Those that don't say where they were chosen are taken for the dealership's own, once. */
  private savedControls(): VehicleSearchControls | null {
    const { dealerId } = this;
    const saved = [
      this.vexaService.userLocalMarketConfig,
      parseJson(LocalSession.getItem(STORAGE_KEY)),
    ].find(areValidControls);
    return saved && (saved.dealerId ?? dealerId) === dealerId ? { ...saved, dealerId } : null;
  }

  setControls(partial: Partial<VehicleSearchControls>): void {
    const controls = this.state.controls ?? this.defaultControls();
    this.setState({ controls: { ...controls, ...partial } });
  }

  /** Never rejects. The place asked for last counts: whoever waits for another one waits for it. */
  searchForAddressInfo(term: string): Promise<void> {
    const lookUp: Promise<void> = this.lookUp(term, () => lookUp === this.newestLookUp);
    this.newestLookUp = lookUp;
    return lookUp;
  }

  private async lookUp(term: string, isNewest: () => boolean): Promise<void> {
    this.setState({ fetching: true });
    try {
      const reply = await firstValueFrom(this.maps.getLatLong(term));
      if (!isNewest()) return await this.newestLookUp;
      if (reply.status === 'ZERO_RESULTS') {
        console.log(`No geocode result found for search term: ${term}`);
        this.setState({ fetching: false, noResults: true });
      } else {
        const location = this.maps.getLatitudeLongitudeNameFromGeocodeResponse(reply);
        this.setState({
          controls: { ...(this.state.controls ?? this.defaultControls()), location },
          locationDisplay: location.name,
          fetching: false,
          noResults: false,
        });
      }
      this.latLongSearchCompleted.next();
    } catch (error) {
      if (!isNewest()) return this.newestLookUp;
      console.error('Error searching for address info.', describeFailure(error));
      this.setState({ fetching: false });
    }
  }

  /** New controls are told to the searches and kept for the user's next visit. */
  override setState(partial: Partial<MarketCheckState>): MarketCheckState | undefined {
    const state = super.setState(partial);
    const { controls } = partial;
    if (controls) {
      LocalSession.setItem(STORAGE_KEY, JSON.stringify(controls));
      if (!isEqualDeep(controls, this.vexaService.userLocalMarketConfig)) {
        void this.vexaService.updateUserFromControls(controls);
      }
      this.controls$.next(controls);
    }
    return state;
  }

  // Listings

  async getVehicleById(id: string, sellerType: string | null = null): Promise<MarketCheckListing> {
    if (!id) throw new Error('marketcheckService.getVehicleById failed.  ID is required.');
    const path = sellerType && sellerType !== 'dealer' ? [sellerType, id] : [id];
    const request$ = this.get<MarketCheckListing>(
      `listing/car/${path.map(encodeURIComponent).join('/')}`,
    );
    const reply = await firstValueFrom(request$).catch((error: unknown) => {
      console.error('Failed to getVehicleById.', describeFailure(error));
      throw error;
    });
    // Another kind of seller has it.
    if (!reply?.id) throw new Error(`There is no listing ${path.join('/')}.`);
    const photo_links = havePhotosGone(reply) ? [] : (reply.media?.photo_links ?? []);
    return { ...reply, media: { ...reply.media, photo_links } };
  }

  /** For an id alone: the history doesn't always tell right who sold the vehicle. */
  async getListingOfAnySeller(id: string): Promise<MarketCheckListing | null> {
    return (await this.getTwins(id))[0] ?? null;
  }

  /** The dealer's listing of that id and the private seller's, those that there are. */
  private async getTwins(id: string): Promise<MarketCheckListing[]> {
    const twins = await Promise.allSettled([
      this.getVehicleById(id),
      this.getVehicleById(id, PRIVATE_SELLER),
    ]);
    return twins.flatMap((twin) => (twin.status === 'fulfilled' ? twin.value : []));
  }

  /** The newest status first; nothing when it can't be had. */
  getVinHistory(vin: string | null | undefined): Observable<VinHistoryRecord[]> {
    return this.askVinHistory(vin).pipe(catchError(() => of([])));
  }

  /** For whoever tells a failure from an empty history. */
  askVinHistory(vin: string | null | undefined): Observable<VinHistoryRecord[]> {
    if (!vin) return of([]);
    return this.get<VinHistoryRecord[]>(`history/car/${encodeURIComponent(vin.toUpperCase())}`, {
      sort_by: 'status_date',
      sort_order: 'desc',
      fields: VIN_HISTORY_FIELDS,
    }).pipe(catchError((error: unknown) => (isOutage(error) ? throwError(() => error) : of([]))));
  }

  getMostRecentVinHistoryRecord(
    vin: string | null | undefined,
  ): Observable<VinHistoryRecord | null> {
    return this.getVinHistory(vin).pipe(map(newestOf));
  }

  getVehicleByVin(vin: string): Observable<MarketCheckListing | null> {
    const held = this.state.localMarketRecord;
    if (held?.vin === vin) return of(held);
    return this.askVinHistory(vin).pipe(
      map(newestOf),
      switchMap(async (record) => {
        if (!record) return null;
        const listing = await this.getVehicleById(record.id, record.seller_type);
        return { ...listing, ...pick(record, TOLD_BY_HISTORY) };
      }),
    );
  }

  getPhotos(vin: string | null | undefined): Observable<MarketCheckPhotos> {
    const history$ = (vin?.length ?? 0) < VIN_LENGTH ? of([]) : this.askVinHistory(vin);
    return history$.pipe(
      switchMap(async ([newest]) => {
        const twins = newest ? await this.getTwins(newest.id) : [];
        const photos = twins.flatMap(({ media }) => media?.photo_links ?? []);
        // Who advertises it twice shows the same ones.
        return { media: { photo_links: [...new Set(photos)] } };
      }),
    );
  }

  // The newest listing of the VIN that is being viewed

  fetchLocalMarketRecord(vin: string | null | undefined): void {
    if (this.isPrintedCr) return;
    if ((vin || null) !== this.viewedVin) this.clearRecord();
    if (!vin || this.state.isLoadingLocalMarketRecord) return;
    this.viewedVin = vin;
    this.setState({ isLoadingLocalMarketRecord: true, hasLocalMarketRecordFailed: false });
    const finish = (found: Partial<MarketCheckState>) =>
      this.setState({ ...found, isLoadingLocalMarketRecord: false });
    this.reading = this.getVehicleByVin(vin).subscribe({
      next: (localMarketRecord) => finish({ localMarketRecord }),
      error: (error: unknown) => {
        console.error('Error loading localMarketRecord', describeFailure(error));
        finish({ hasLocalMarketRecordFailed: isOutage(error) });
      },
    });
  }

  setSelectedRecordSellerType(sellerType: string | null | undefined): void {
    this.setState({ selectedRecordSellerType: sellerType ?? null });
  }

  clearRecord(): void {
    this.reading.unsubscribe();
    this.viewedVin = null;
    this.setState({
      localMarketRecord: null,
      isLoadingLocalMarketRecord: false,
      hasLocalMarketRecordFailed: false,
    });
  }

  reset(): void {
    this.clearRecord();
  }

  /** For a reader without a session: nothing is asked for or kept any more. */
  setDataForPrintedCr(partial: Partial<MarketCheckState>): void {
    this.isPrintedCr = true;
    super.setState(partial);
    this.controls$.next(this.state.controls);
    super.init();
  }

  // Searches and figures

  executeCarInventorySearch(query: QueryParams): Observable<MarketCheckSearchResponse> {
    const asked = Object.entries(query).filter(([, value]) => value !== '');
    return this.get('search/car/active', Object.fromEntries(asked));
  }

  /** Takes a VIN, or a pattern for those of one trim. */
  getVinStats(vin: string | null | undefined): Observable<MarketCheckSearchResponse> {
    const text = vin?.toUpperCase() ?? '';
    return this.withPlace((place) =>
      this.get('search/car/active', {
        match: 'year,make,model,trim',
        ...place,
        car_type: 'used',
        start: 0,
        rows: 0,
        stats: 'price,miles,dom_active',
        country: this.country,
        ...(text.length === VIN_LENGTH ? { vins: text } : { vin: text }),
      }),
    );
  }

  async getMarketDaySupply(vin: TrimVin | null | undefined): Promise<MarketDaySupplyReply> {
    const reply$ = this.withPlace((place) =>
      this.get<MarketDaySupplyReply>('mds/car', {
        vin: textOfTrimVin(vin),
        ...place,
        exact: 'true',
      }),
    );
    try {
      return await firstValueFrom(reply$);
    } catch (error) {
      if (!isOutage(error)) return {};
      return logAndReject({ error, message: 'error in marketCheckService.getMarketDaySupply' });
    }
  }

  /** Stands for the vehicles of one trim and model year. */
  wildcardVin(vin: TrimVin | null | undefined): string {
    const text = textOfTrimVin(vin);
    return text && `${text.slice(0, 8)}?${text.charAt(9)}*`;
  }

  wildcardVinIfValid<T extends string | null = null>(
    vin: TrimVin | null | undefined,
    fallback: T = null as T,
  ): string | T {
    return isValidVin(textOfTrimVin(vin), true) ? this.wildcardVin(vin) : fallback;
  }

  /** New users' own place is still being looked up when they open their first appraisal. */
  private withPlace<T>(ask: (place: QueryParams) => Observable<T>): Observable<T> {
    return defer(() => {
      if (!this.latitude) this.init();
      if (this.latitude) return of(null);
      return this.initializationCompleted$.pipe(switchMap(() => this.findMissingPlace()));
    }).pipe(
      switchMap(() => {
        const { latitude, longitude, radius } = this;
        return ask({ latitude, longitude, radius });
      }),
    );
  }

  private get<T>(path: string, queryParams: QueryParams = {}): Observable<T> {
    const endpoint = `${PREFIX}/${path}`;
    return this.brontide.getJson<T>({ endpoint, queryParams }).pipe(
      // Kept replies last as long as the session, and the next time it may go well.
      tap({
        error: (error: unknown) => {
          if (describeFailure(error).status !== 404) this.brontide.forget(endpoint);
        },
      }),
    );
  }

  private forgetUser(): void {
    this.clearRecord();
    this.newestLookUp = Promise.resolve();
    this.didInit = false;
    this.initialized$.next(false);
    this.resetForNewUser();
    this.controls$.next(null);
  }
}

const newestOf = (history: readonly VinHistoryRecord[]): VinHistoryRecord | null =>
  VinHistoryUtils._sortByDateAscending(history).at(-1) ?? null;

function havePhotosGone({ last_seen_at_date, media }: MarketCheckListing): boolean {
  const lastSeen = media?.photo_links && parseDate(last_seen_at_date);
  return !!lastSeen && Math.abs(differenceInDays(new Date(), lastSeen)) > PHOTO_DAYS;
}
