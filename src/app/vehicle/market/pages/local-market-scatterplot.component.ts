/*
 * Plots market listings by mileage and price, next to the same filters as the list. A changed
 * filter goes from the grid store to the data service, whose controls then set off a separate
 * search for the plot. The listings of that search are joined with the list's records, converted
 * to the unit of the search and completed by the appraised vehicle. The grid store and data
 * service are shared with the list, so the page starts a search of its own only when they don't
 * yet hold this vehicle.
 */
import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { backUrlParam } from '@app/core/navigation/nav-store';
import { logError } from '@app/core/session/http/errors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { type DistanceUnit, convertReading } from '@app/core/utils/numbers';
import { toQueryString } from '@app/core/utils/urls';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import type { SearchControls } from '@app/ui/grid/model/search';
import { GridControlsFiltersSidebarComponent } from '@app/ui/grid/view/filters/grid-controls-filters-sidebar.component';
import { AppraisalPricingStateService } from '@app/vehicle/record/sections/appraisal-pricing-state.service';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { catchError, filter, map, of, switchMap } from 'rxjs';
import { LocalMarketGridStore } from '../grid/local-market-grid.store';
import { LocalMarketComparisonDetailsComponent } from '../parts/local-market-comparison-details.component';
import {
  APPRAISED_VEHICLE_ID,
  type ScatterplotPoint,
  type ScatterplotRecord,
} from '../scatterplot/scatterplot-layout';
import { ScatterplotComponent } from '../scatterplot/scatterplot.component';
import { LocalMarketDataService } from '../store/local-market-data.service';
import { MarketCheckService } from '../store/market-check.service';
import { type MarketCheckListing, asListing } from '../store/market-listing';
import { LocalMarketViewKey } from '../store/view-key';
import { LocalMarketScatterplotLegendComponent } from './local-market-scatterplot-legend.component';

/** The vehicles on the market by mileage and price, with the appraised one among them. */
@Component({
  selector: 'local-market-scatterplot',
  imports: [
    GridControlsFiltersSidebarComponent,
    ListStateComponent,
    LoaderComponent,
    LocalMarketComparisonDetailsComponent,
    LocalMarketScatterplotLegendComponent,
    ScatterplotComponent,
    TranslatePipe,
  ],
  templateUrl: './local-market-scatterplot.component.html',
  styleUrl: './local-market-scatterplot.component.scss',
  providers: [
    provideGrid({
      store: LocalMarketGridStore,
      dataService: LocalMarketDataService,
      // The filter components are imported when they are first asked for, which keeps them out of
      // this page's own code.
      loadFilters: async () => (await import('../filters/dictionary')).localMarketFilters,
    }),
  ],
})
export class LocalMarketScatterplotComponentComponent extends BasePageComponent implements OnInit {
  private readonly dataService = inject(LocalMarketDataService);
  private readonly market = inject(MarketCheckService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly odometer = inject(OdometerStateService);
  private readonly pricing = inject(AppraisalPricingStateService);

  protected readonly grid = inject(LocalMarketGridStore);
  protected readonly ViewKey = LocalMarketViewKey;
  protected readonly vin: string | null = this.route.snapshot.params['vin'] ?? null;
  /**
   * Null until a first search succeeds; an empty array means that the search found nothing.
   */
  private readonly plotted = signal<readonly MarketCheckListing[] | null>(null);
  private readonly response = toSignal(this.dataService.searchResponse$);
  /**
   * Before the first listings the unit is miles whatever the country. An empty array is truthy, so
   * a search without results still counts. Reading the signal here also has the unit worked out
   * again for each new set of listings.
   */
  protected readonly unit = computed<DistanceUnit>(() =>
    this.plotted() && this.market.country === 'CA' ? 'km' : 'mi',
  );
  protected readonly points = computed(() => this.toPoints(this.plotted()));
  protected readonly isFetching = signal(false);
  protected readonly hasFailed = signal(false);

  constructor() {
    super(ComponentName.LocalMarketScatterplotComponentComponent);
  }

  ngOnInit(): void {
    // The three subscriptions are made before startWithoutList, so that they are in place when it
    // sets off a search.
    this.takeUntilDestroyed(this.grid.onExecutableChange$).subscribe((controls) =>
      this.dataService.search(controls),
    );
    this.takeUntilDestroyed(this.dataService.loading$).subscribe((isLoading) =>
      this.grid.setLoading(isLoading),
    );
    // With switchMap a new set of controls cancels the plot's search still under way, so an older
    // reply can't replace a newer one.
    this.takeUntilDestroyed(this.dataService.controls$)
      .pipe(
        filter((controls) => controls !== null),
        switchMap((controls) => this.fetchListings(controls)),
      )
      .subscribe((listings) => {
        this.isFetching.set(false);
        // Null stands for a failed or skipped search. The points drawn before stay, and so does
        // the failure mark, until a search succeeds.
        if (!listings) return;
        this.hasFailed.set(false);
        this.plotted.set(listings);
      });
    this.startWithoutList();
  }

  /** The list's search is there already, unless the page was opened by its address. */
  private startWithoutList(): void {
    // Controls left from another vehicle don't count, so the VIN has to match as well.
    const isListOpened = this.dataService.controls && this.dataService.vin === this.vin;
    if (isListOpened) return;
    // The grid is initialized first, because the search below reads its controls. Old records are
    // cleared and the VIN is set before init runs.
    this.grid.initialize(this.grid.buildGridConfig({ vin: this.vin }));
    this.dataService.clearRecords();
    this.dataService.setVin(this.vin);
    // Subscribed before init is called, so that a completion reported at once isn't missed.
    this.takeOne(this.dataService.initializationCompleted$).subscribe(() =>
      this.dataService.search(this.grid.getState().controls),
    );
    this.dataService.init();
  }

  protected searchAgain(): void {
    // Reads the controls at the time of the call, so filters changed since the last search are
    // included.
    this.dataService.search(this.grid.getState().controls);
  }

  private fetchListings(controls: SearchControls) {
    // Without a latitude there is no place to search around. The null still has to be emitted: it
    // makes switchMap drop the previous request and lets the subscriber end the fetching state
    // that request had begun.
    const query = this.market.latitude && this.dataService.buildScatterplotSearchProps(controls);
    if (!query) return of(null);
    this.isFetching.set(true);
    return this.market.executeCarInventorySearch(query).pipe(
      catchError((error: unknown) => {
        // The error is caught inside the inner stream. If it reached the outer one, that
        // subscription would end and later filter changes would plot nothing.
        logError(error);
        this.hasFailed.set(true);
        return of(null);
      }),
      map((reply) => reply && (reply.listings ?? [])),
    );
  }

  /** What the list knows of a vehicle's history, the plot's search leaves out. */
  private toPoints(listings: readonly MarketCheckListing[] | null): ScatterplotRecord[] {
    // Until listings arrive the appraised vehicle isn't drawn either.
    if (!listings) return [];
    const records = this.response()?.records.map(asListing) ?? [];
    // Keyed by listing id for the join below. A listing that isn't among the list's records gets
    // undefined for both history fields, even if it carried values itself.
    const listed = new Map(records.map((record) => [record.id, record]));
    const points = listings.map((listing) => ({
      ...listing,
      carfax_1_owner: listed.get(listing.id)?.carfax_1_owner,
      carfax_clean_title: listed.get(listing.id)?.carfax_clean_title,
    }));
    // Mileage and distance of the listings are taken as miles: 10,000 become about 16,093 when the
    // unit is kilometers.
    const toUnit = (miles: number | null | undefined) => convertReading(miles, 'mi', this.unit());
    // The appraised vehicle is added before the filter, so it too is left out when its mileage or
    // price is missing or zero. It comes last and has a null distance.
    return [
      ...points.map((point) => ({
        ...point,
        miles: toUnit(point.miles),
        dist: toUnit(point.dist),
      })),
      { dist: null, ...this.appraisedVehicle() },
    ].filter(({ miles, price }) => !!miles && !!price);
  }

  /**
   * Gives the appraised vehicle the shape of a listing, so that both can be plotted alike. Its
   * reading may be in either unit and is converted from the one it was entered in: 50,000 km
   * become about 31,069 on a plot in miles. The price is the target retail, and the fixed id tells
   * it from the listings.
   */
  private appraisedVehicle() {
    const { value, is_miles } = this.odometer.getState();
    const { vehicle, appraisal } = this.appraisalStore.getState();
    return {
      id: APPRAISED_VEHICLE_ID,
      price: this.pricing.getState().targetRetail,
      miles: convertReading(value, is_miles ? 'mi' : 'km', this.unit()),
      build: { year: vehicle?.year, make: vehicle?.make, model: vehicle?.model },
      photo_url: appraisal?.vehicle_images?.[0]?.thum_img,
    };
  }

  /** Only the vehicles of the list's present page can be opened. */
  protected openListing({ record }: ScatterplotPoint): void {
    // The plot has its own search and may show more than the list's page holds. A point without a
    // matching record is ignored.
    const listing = this.dataService.searchResponse$.value?.records.find(
      ({ id }) => id === record.id,
    );
    if (!listing) return;
    // The address to go back to from this page is packed into the list's address, so that leaving
    // the listing and then the list still leads to where the user came from.
    const ownBackUrl = backUrlParam(this.navService.decodedBackUrlFromQueryParams());
    const backUrl = `${this.navService.localMarketListRoute()}?${toQueryString(ownBackUrl, true)}`;
    this.dataService.handleRecordSelect(asListing(listing), backUrl);
  }
}
