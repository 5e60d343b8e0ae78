/*
 * Keeps the vehicles that compare with the open one, together with their medians, day supply and
 * middle values. A search stores its controls, builds a query from appraisal, vehicle and place,
 * and hands over to the base class; the reply of fetchRecords passes through receiveListings,
 * which publishes the figures and returns the rows. Without a place or a vehicle the search is put
 * off and tried again when that is there. Quadrants and route pieces follow from the latest middle
 * values. A printed condition report fills the same state from outside, and searching stops.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { NavService } from '@app/core/navigation/nav.service';
import { routeFlag } from '@app/core/platform/active-route';
import { canadianMarketDistance } from '@app/core/platform/market-distance';
import { type TrimVin, VIN_LENGTH } from '@app/core/platform/vin';
import type { QueryParams } from '@app/core/session/http/request';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { dollarDisplay, numberDisplay } from '@app/core/utils/numbers';
import { isEqualDeep } from '@app/core/utils/records';
import { whileSame } from '@app/core/utils/still';
import { toDisplayCase } from '@app/core/utils/texts';
import { BaseListDataService } from '@app/ui/grid/list/base-list-data-service';
import type { GridRecord } from '@app/ui/grid/model/record';
import { SearchControls, SearchResponse } from '@app/ui/grid/model/search';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  BehaviorSubject,
  Observable,
  Subscription,
  catchError,
  filter,
  first,
  from,
  map,
  of,
  skipWhile,
  switchMap,
  timer,
} from 'rxjs';
import { LocalMarketFilterChoiceService } from '../grid/local-market-filter-choice.service';
import { LocalMarketStats } from '../grid/local-market-stats';
import type { MarketCheckState } from './market-check-state';
import { MarketCheckService } from './market-check.service';
import { type MarketCheckListing, MarketCheckSearchResponse, asListing } from './market-listing';
import { DEFAULT_SORT_KEY, buildMarketQuery, toPlotQuery } from './market-query';

/** Where the listings of the last search are parted into high and low. */
export interface MiddleQuadrantValues {
  /**
   * Null until a search has been answered, NaN when no listing in the reply had both figures;
   * isAbove treats the two differently.
   */
  miles: number | null;
  price: number | null;
}

/**
 * 1 to 4 from the top right against the clock, miles growing to the right and prices upwards;
 * 0 where one of the two is missing.
 */
export type ScatterplotQuadrant = 0 | 1 | 2 | 3 | 4;

/** What a condition report keeps for readers who may not ask the market themselves. */
export interface PrintedMarket {
  stats: LocalMarketStats;
  response: SearchResponse | null;
  middle: MiddleQuadrantValues;
  client: Partial<MarketCheckState>;
}

/**
 * The vehicles on the market that compare with the open one. Page, widget and condition report share
 * the vehicle, the controls and the reply: the last one to search wins.
 */
@Injectable({ providedIn: 'root' })
export class LocalMarketDataService extends BaseListDataService {
  override readonly defaultSortKey = DEFAULT_SORT_KEY;
  /** The vehicle's number is no valid one. */
  override readonly explainedHttpCode = 422;

  readonly middleQuadrantValues$ = new BehaviorSubject<MiddleQuadrantValues>({
    miles: null,
    price: null,
  });
  readonly stats$ = new BehaviorSubject(LocalMarketStats.create());

  /** The listing that the user opened last. */
  currentRecord: MarketCheckListing | null = null;
  isPrintedCr = false;
  vin: TrimVin | null = null;

  private readonly market = inject(MarketCheckService);
  private readonly choices = inject(LocalMarketFilterChoiceService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly vexaService = inject(VexaService);
  private readonly navService = inject(NavService);
  private readonly router = inject(Router);
  private readonly translation = inject(TranslationService);

  /** Rows that stay drawn follow it. */
  private readonly middle = toSignal(this.middleQuadrantValues$, { requireSync: true });
  /**
   * What fetchRecords will send and what search compares with to spot a repeat; null while the
   * vehicle is awaited.
   */
  private runningQuery: QueryParams | null = null;
  private daySupply = Subscription.EMPTY;
  private awaitedVehicle = Subscription.EMPTY;

  constructor() {
    super();
    // The service is provided in root and outlives the user, so what belongs to the former one is
    // dropped here, including a wait that would otherwise start a search later.
    inject(UserScope).onEnd(() => {
      this.awaitedVehicle.unsubscribe();
      this.runningQuery = null;
      this.currentRecord = null;
      this.vin = null;
      this.forgetFigures();
    });
  }

  override init(): void {
    if (this.didInit) return;
    this.didInit = true;
    this.takeOne(this.market.initializationCompleted$).subscribe(() => {
      // A change of the market's controls runs the current search again. The null from before the
      // start is filtered out, and nothing is searched until the list has controls of its own.
      const controls$ = this.market.vehicleSearchControls$.pipe(filter(Boolean));
      this.takeUntilDestroyed(controls$).subscribe(() => {
        if (this.controls) this.search(this.controls);
      });
      super.init();
    });
    this.market.init();
  }

  setVin(vin: TrimVin | null | undefined): void {
    // Setting the same VIN again keeps the figures; undefined and an empty string both count as
    // null.
    if ((vin || null) !== this.vin) this.forgetFigures();
    this.vin = vin || null;
  }

  setVinAndSearch(vin: TrimVin | null | undefined): void {
    // The pattern in the query is built from this VIN, so it has to be set before the search.
    this.setVin(vin);
    if (this.controls) this.search(SearchControls.fromFirstPage(this.controls));
  }

  /** What is being searched for already isn't asked again; anything else takes its place. */
  override search(controls: SearchControls): void {
    if (!controls) return;
    // Stored before the early exits below, since a search that is put off starts later from these
    // controls.
    this.setControls(controls);
    if (this.isPrintedCr) return;
    // A latitude or longitude of 0 counts as missing too. Once a place is found, the market's
    // controls change and the subscription in init searches again.
    if (!this.market.latitude || !this.market.longitude) {
      console.log("Can't execute local market search.  Missing location.");
      this.market.findMissingPlace();
      return;
    }
    this.awaitedVehicle.unsubscribe();
    const query = this.buildVehicleSearchProps(controls);
    if (!query) return this.searchOnceVehicleIsKnown();
    if (this.isLoading && isEqualDeep(query, this.runningQuery)) return;
    this.runningQuery = query;
    this.choices.fetchExtraChoices(query);
    void super.search(controls);
  }

  /** Pages of the stock show their widgets before the vehicle has come. */
  private searchOnceVehicleIsKnown(): void {
    // The list counts as loading from here on, so an equal query left in place would make search
    // return early once the vehicle has come.
    this.runningQuery = null;
    this.setLoading(true);
    const isKnown$ = this.appraisalStore.select$(
      ({ appraisal, vehicle }) => !!appraisal && !!vehicle,
    );
    // Leading true values are skipped: if no query could be built although the vehicle is there, a
    // true at once would call search again and go round in a loop. The search starts at the first
    // true that follows a false.
    this.awaitedVehicle = isKnown$
      .pipe(skipWhile(Boolean), first(Boolean))
      .subscribe(() => this.controls && this.search(this.controls));
  }

  protected override fetchRecords(controls: SearchControls): Observable<SearchResponse> {
    // Read now and not when the timer fires, so a later search can't change what this one asks.
    // The empty query used in place of null makes ask answer without a request.
    const query = this.runningQuery ?? {};
    // Several controls can change in one event: only the last search is sent.
    return timer(0).pipe(
      switchMap(() => this.ask(query)),
      whileSame(() => `${this.appraisalStore.getAppraisal().id} ${this.vin}`),
      map((reply) => this.receiveListings(controls, reply)),
    );
  }

  private ask(query: QueryParams): Observable<MarketCheckSearchResponse & { httpCode?: number }> {
    if (!query['vin'] && !query['vins']) return of(MarketCheckSearchResponse.create());
    return this.market.executeCarInventorySearch(query).pipe(
      catchError((error: unknown) => {
        // A failure becomes an empty reply with its status, so the list still gets a result: a 422
        // arrives as no listings and httpCode 422. Errors that are no HTTP response get 0.
        const httpCode = error instanceof HttpErrorResponse ? error.status : 0;
        return of({ ...MarketCheckSearchResponse.create(), httpCode });
      }),
    );
  }

  /** The figures are there before the listings, which are colored by them. */
  private receiveListings(
    { pagination }: SearchControls,
    { httpCode, ...reply }: MarketCheckSearchResponse & { httpCode?: number },
  ): SearchResponse {
    const records = (reply.listings ?? []).map((listing) => ({
      ...listing,
      exterior_color: toDisplayCase(listing.exterior_color),
    }));
    this.choices.buildOptionsChoices(reply);
    this.choices.buildYearChoices(this.appraisalStore.getState().vehicle?.year);
    this.middleQuadrantValues$.next(middleOf(records));
    // setStats merges, and medians names its figures even when they are null, so a reply without
    // stats clears the medians of the search before.
    this.setStats(this.medians(reply.stats));
    this.fetchDaySupply();
    return {
      records,
      pager: this.updatePagination(pagination, reply.num_found),
      ...(httpCode !== undefined && { httpCode }),
    };
  }

  // What is asked

  buildVehicleSearchProps(controls: SearchControls): QueryParams | null {
    const { appraisal, vehicle } = this.appraisalStore.getState();
    const place = this.market.controls;
    if (!appraisal || !vehicle || !place) return null;
    // At most one of the two is set: a full number goes into vins as it is, otherwise a pattern
    // made from this.vin goes into vin.
    const isVinComplete = (appraisal.vin?.length ?? 0) >= VIN_LENGTH;
    return buildMarketQuery({
      vins: isVinComplete ? (appraisal.vin ?? null) : null,
      vin: isVinComplete ? null : this.market.wildcardVinIfValid(this.vin),
      year: vehicle.year,
      place,
      controls,
      isMetric: this.vexaService.isCanadaUser,
    });
  }

  buildScatterplotSearchProps(controls: SearchControls): QueryParams | null {
    const query = this.buildVehicleSearchProps(controls);
    return query && toPlotQuery(query);
  }

  // Figures

  setStats(partial: Partial<LocalMarketStats>): void {
    this.stats$.next({ ...this.stats$.value, ...partial });
  }

  private medians(stats: MarketCheckSearchResponse['stats']): Partial<LocalMarketStats> {
    // Missing figures stay null. Outside Canada a median of 45,210.6 miles becomes 45,211. A
    // median of 0 is kept as a number but gets no display text.
    const medianPrice = stats?.['price']?.median ?? null;
    const miles = stats?.['miles']?.median ?? null;
    const days = stats?.['dom_active']?.median ?? null;
    const isMetric = this.market.country === 'CA';
    const medianMiles =
      miles === null ? null : isMetric ? canadianMarketDistance(miles) : Math.round(miles);
    return {
      medianPrice,
      medianPriceDisplay: medianPrice ? dollarDisplay(medianPrice) : null,
      medianMiles,
      medianMilesDisplay: medianMiles ? numberDisplay(medianMiles) : null,
      medianDom: days === null ? null : Math.round(days),
    };
  }

  private fetchDaySupply(): void {
    const notAvailable = () => this.translation.translate('na');
    // A late answer for the vehicle before would overwrite this one's figure. The request itself
    // goes on, only its result is ignored.
    this.daySupply.unsubscribe();
    this.daySupply = from(this.market.getMarketDaySupply(this.vin)).subscribe({
      // A reply without mds, or with 0, shows the same text as a failure.
      next: ({ mds }) => this.setStats({ marketDaySupply: mds || notAvailable() }),
      error: () => this.setStats({ marketDaySupply: notAvailable() }),
    });
  }

  /** Another vehicle's figures would pass for this one's. */
  private forgetFigures(): void {
    this.daySupply.unsubscribe();
    if (!this.isPrintedCr) this.stats$.next(LocalMarketStats.create());
  }

  getScatterplotQuadrant(listing: MarketCheckListing | null | undefined): ScatterplotQuadrant {
    // With middle values of 60,000 miles and a price of 20,000, a listing with 80,000 miles at
    // 15,000 is high in mileage and low in price, so it falls into 4.
    const isHighMileage = this.hasHighMileage(listing?.miles);
    const isHighPrice = this.hasHighPrice(listing?.price);
    if (isHighMileage === null || isHighPrice === null) return 0;
    if (isHighPrice) return isHighMileage ? 1 : 2;
    return isHighMileage ? 4 : 3;
  }

  hasHighMileage(miles: number | null | undefined): boolean | null {
    return isAbove(miles, this.middle().miles);
  }

  hasHighPrice(price: number | null | undefined): boolean | null {
    return isAbove(price, this.middle().price);
  }

  // Opening a listing

  listRoutePrefix(): string {
    return this.navService.localMarketListRoute();
  }

  /** The listing's page, which reads the last three as route parameters. */
  buildNavigationUrlPieces(listing: MarketCheckListing | null | undefined): (string | number)[] {
    if (!listing) return [];
    // That same listing ends in 4, 1, 0. An unknown figure also becomes the flag 0, so only the
    // quadrant 0 tells it from a low one.
    return [
      this.listRoutePrefix(),
      listing.vin,
      listing.id,
      this.getScatterplotQuadrant(listing),
      this.hasHighMileage(listing.miles) ? 1 : 0,
      this.hasHighPrice(listing.price) ? 1 : 0,
    ];
  }

  override handleRowClick(record: GridRecord): void {
    if (!routeFlag(this.router, 'isConditionReport')) this.handleRecordSelect(asListing(record));
  }

  handleRecordSelect(
    listing: MarketCheckListing | null | undefined,
    backUrl: string | null = null,
  ): void {
    if (!listing) return;
    // Record and seller type are in place before the navigation starts, so the page that opens can
    // read them.
    this.currentRecord = listing;
    this.market.setSelectedRecordSellerType(listing.seller_type);
    const pieces = this.buildNavigationUrlPieces(listing);
    void this.navService.goToLocalMarketDetail(pieces, true, !backUrl, backUrl);
  }

  // Printed condition reports

  getDataForPrintedCr(): PrintedMarket {
    const { controls, locationDisplay, localMarketRecord } = this.market.getState();
    return {
      stats: this.stats$.value,
      response: this.searchResponse$.value,
      middle: this.middleQuadrantValues$.value,
      client: { controls, locationDisplay, localMarketRecord },
    };
  }

  /** The report was made with these figures: nothing is searched for any more. */
  setDataForPrintedCr({ stats, response, middle, client }: PrintedMarket): void {
    // The flag comes first: the next call may change the market's controls, and the subscription
    // in init would otherwise start a search.
    this.isPrintedCr = true;
    this.market.setDataForPrintedCr(client);
    this.middleQuadrantValues$.next(middle);
    this.setStats(stats);
    this.setSearchResponse(response);
  }
}

function isAbove(value: number | null | undefined, middle: number | null): boolean | null {
  // Zero counts as missing, like null.
  if (!value) return null;
  // A value equal to the middle isn't above it. While the middle is null, a given value counts as
  // high; against NaN the comparison is false.
  return middle === null || value > middle;
}

/** Not a number when nothing can be compared: then nothing counts as high. */
function middleOf(listings: readonly MarketCheckListing[]): MiddleQuadrantValues {
  // A listing that lacks one figure can't be placed in a quadrant, so its other figure mustn't
  // move the middle either.
  const complete = listings.filter(({ miles, price }) => miles != null && price != null);
  const middle = (values: number[]) => {
    const smallest = Math.min(...values);
    // Halfway between the extremes, neither mean nor median: prices of 10,000, 12,000 and 30,000
    // give 20,000 / 2 + 10,000 = 20,000. An empty list gives minus Infinity plus Infinity, which
    // is NaN.
    return (Math.max(...values) - smallest) / 2 + smallest;
  };
  return {
    miles: middle(complete.map(({ miles }) => miles ?? 0)),
    price: middle(complete.map(({ price }) => price ?? 0)),
  };
}
