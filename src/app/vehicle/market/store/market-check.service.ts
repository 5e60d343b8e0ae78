/*
 * Asks the market API for listings, VIN histories, photos, inventory searches and day supply, and
 * holds the newest listing of the VIN that is being viewed. A VIN leads to a listing in two steps:
 * its history comes first, then the listing is read by the id and seller type of the newest entry.
 * Some methods let outages through while others turn failures into empty answers, so callers
 * choose by what they must tell apart. Place and controls come from the parent class.
 */
import { Injectable, inject } from '@angular/core';
import { type TrimVin, VIN_LENGTH, isValidVin, textOfTrimVin } from '@app/core/platform/vin';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { describeFailure, isOutage, logAndReject } from '@app/core/session/http/errors';
import type { QueryParams } from '@app/core/session/http/request';
import { UserScope } from '@app/core/state/user-scope';
import { parseDate } from '@app/core/utils/dates';
import { AppraisalParticipants } from '@app/vehicle/record/store/appraisal-participants';
import { differenceInDays } from 'date-fns';
import { pick } from 'lodash-es';
import {
  type Observable,
  Subscription,
  catchError,
  firstValueFrom,
  map,
  of,
  switchMap,
  tap,
  throwError,
} from 'rxjs';
import type { MarketCheckState } from './market-check-state';
import {
  type MarketCheckListing,
  type MarketCheckPhotos,
  MarketCheckSearchResponse,
  type MarketDaySupplyReply,
  VIN_HISTORY_FIELDS,
  type VinHistoryRecord,
} from './market-listing';
import { SearchPlaceStore } from './search-place.store';
import { VinHistoryUtils } from './vin-history-utils';

const PREFIX = 'api/marketcheck/v2';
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

/** What comparable vehicles do on the market around the place that the user chose. */
@Injectable({ providedIn: 'root' })
export class MarketCheckService extends SearchPlaceStore {
  private readonly brontide = inject(BrontideService);
  /** Whose newest listing is asked for or held. */
  private viewedVin: string | null = null;
  private reading = Subscription.EMPTY;

  constructor() {
    super();
    // The end of the user's scope and a reset of the appraisal's participants both drop the viewed
    // listing and stop its request.
    inject(UserScope).onEnd(() => this.clearRecord());
    inject(AppraisalParticipants).register('marketCheck', { reset: () => this.reset() });
  }

  get localMarketRecord(): MarketCheckListing | null {
    return this.state.localMarketRecord;
  }

  // Listings

  async getVehicleById(id: string, sellerType: string | null = null): Promise<MarketCheckListing> {
    if (!id) throw new Error('marketcheckService.getVehicleById failed.  ID is required.');
    // Dealers' listings lie directly under listing/car, others below their type: id 123 of fsbo is
    // read from listing/car/fsbo/123. The pieces are encoded one by one, so a slash in an id can't
    // add a step to the path.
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
    // The result has a photo list in either case, empty when the photos are too old or the reply
    // named none.
    const photo_links = havePhotosGone(reply) ? [] : (reply.media?.photo_links ?? []);
    return { ...reply, media: { ...reply.media, photo_links } };
  }

  /** For an id alone: the history doesn't always tell right who sold the vehicle. */
  async getListingOfAnySeller(id: string): Promise<MarketCheckListing | null> {
    // The dealer's listing comes first when both exist, as the order of the requests is kept. Null
    // covers failed requests too.
    return (await this.getTwins(id))[0] ?? null;
  }

  /** The dealer's listing of that id and the private seller's, those that there are. */
  private async getTwins(id: string): Promise<MarketCheckListing[]> {
    // getVehicleById rejects when there is no listing, so both are left to settle and one failure
    // doesn't lose the other's result.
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
    // A failure reaches the caller only if isOutage says so; others count as an empty history.
    // getPhotos takes the first entry as the newest and so depends on the order asked for here.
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
        // The history wins over the listing for these fields; one that the record lacks keeps the
        // listing's value.
        return { ...listing, ...pick(record, TOLD_BY_HISTORY) };
      }),
    );
  }

  getPhotos(vin: string | null | undefined): Observable<MarketCheckPhotos> {
    // A number that is too short gives an empty photo list without a request.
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
    // Clearing also ends the running request and lowers its loading flag, so the check below stops
    // only a repeat for the same VIN. A second VIN that comes during the first one's request
    // starts its own, and the first reply is ignored.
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
        // Only an outage leaves the question open; after another failure the record is null and
        // the flag false, as for a vehicle without a listing.
        finish({ hasLocalMarketRecordFailed: isOutage(error) });
      },
    });
  }

  setSelectedRecordSellerType(sellerType: string | null | undefined): void {
    this.setState({ selectedRecordSellerType: sellerType ?? null });
  }

  clearRecord(): void {
    // A request that was ended never reaches finish, so the loading flag has to be lowered below.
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

  // Searches and figures

  executeCarInventorySearch(query: QueryParams): Observable<MarketCheckSearchResponse> {
    // Only empty strings are left out; a 0 is a value and stays.
    const asked = Object.entries(query).filter(([, value]) => value !== '');
    return this.get('search/car/active', Object.fromEntries(asked));
  }

  /** Takes a VIN, or a pattern for those of one trim. */
  getVinStats(vin: string | null | undefined): Observable<MarketCheckSearchResponse> {
    const text = vin?.toUpperCase() ?? '';
    // With rows at 0 the reply is wanted for its stats alone. A text of full length goes into
    // vins, another into vin: 1HGCM826?3* has 11 characters and is sent as a pattern.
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
      // An empty object means that there is no figure; an outage is logged and rejects, so callers
      // have to handle it.
      if (!isOutage(error)) return {};
      return logAndReject({ error, message: 'error in marketCheckService.getMarketDaySupply' });
    }
  }

  /** Stands for the vehicles of one trim and model year. */
  wildcardVin(vin: TrimVin | null | undefined): string {
    const text = textOfTrimVin(vin);
    // The first eight characters and the tenth stay, while the ninth is the check digit, which
    // varies within a trim: 1HGCM82633A004352 becomes 1HGCM826?3*. An empty number stays empty and
    // doesn't become a pattern.
    return text && `${text.slice(0, 8)}?${text.charAt(9)}*`;
  }

  wildcardVinIfValid<T extends string | null = null>(
    vin: TrimVin | null | undefined,
    fallback: T = null as T,
  ): string | T {
    return isValidVin(textOfTrimVin(vin), true) ? this.wildcardVin(vin) : fallback;
  }

  private get<T>(path: string, queryParams: QueryParams = {}): Observable<T> {
    const endpoint = `${PREFIX}/${path}`;
    return this.brontide.getJson<T>({ endpoint, queryParams }).pipe(
      // Kept replies last as long as the session, and the next time it may go well.
      tap({
        error: (error: unknown) => {
          // A 404 is an answer and not a breakdown, so it isn't forgotten.
          if (describeFailure(error).status !== 404) this.brontide.forget(endpoint);
        },
      }),
    );
  }
}

/**
 * Sorted here, so the order of the reply doesn't matter; an empty history gives null.
 */
const newestOf = (history: readonly VinHistoryRecord[]): VinHistoryRecord | null =>
  VinHistoryUtils._sortByDateAscending(history).at(-1) ?? null;

function havePhotosGone({ last_seen_at_date, media }: MarketCheckListing): boolean {
  const lastSeen = media?.photo_links && parseDate(last_seen_at_date);
  // Full days are counted, and the limit itself still passes: 180 keeps the photos, 181 drops
  // them. Without a known date they stay.
  return !!lastSeen && Math.abs(differenceInDays(new Date(), lastSeen)) > PHOTO_DAYS;
}
