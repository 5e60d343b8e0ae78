/*
 * Holds the state behind the auction pages: the sale looked at, its lanes and run groups, the
 * search for sales and some lists of choices. Requests that fill this state go through load and
 * answer, which join a question already under way and drop a reply that a later question has
 * overtaken. A sale leads to its lanes, the lanes to one open lane, and that lane to its run
 * groups. The chosen lane and run live in the sale grid store and the open vehicle in
 * AuctionAppraisalStateService, so both are read from there whenever a step depends on them.
 */
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { BaseStore } from '@app/core/base/base-store';
import { isSingular } from '@app/core/common/count-text';
import { BrontideService, PagedReply } from '@app/core/session/brontide/brontide.service';
import { describeFailure, logError } from '@app/core/session/http/errors';
import type { QueryParams } from '@app/core/session/http/request';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { UserScope } from '@app/core/state/user-scope';
import { isEqualDeep, withoutNilValues } from '@app/core/utils/records';
import type { GridConfig } from '@app/ui/grid/model/config';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { AuctionVehicle, RawAuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { Observable, firstValueFrom, map } from 'rxjs';
import { AuctionsApiService, TextChoice } from '../api/auctions-api.service';
import { AuctionEndpoints } from '../api/endpoints';
import { AuctionGlobalVehicleSearchGridStore } from '../grids/auction-global-vehicle-search-grid.store';
import { AuctionSaleVehiclesGridStore } from '../grids/auction-sale-vehicles-grid.store';
import { AuctionSale, RawAuctionSale } from '../model/auction-sale';
import { AuctionRouteParam, AuctionSearchMode } from '../model/codes';
import { AuctionRunGroup } from '../model/run-group';
import { AuctionSalesControls } from '../model/sales-controls';
import { AuctionSearchTabId, AuctionSearchTabRoute } from '../model/search-tabs';
import { AuctionVehicleChoicesService } from './auction-vehicle-choices.service';
import { AuctionsSearchState, comingDays } from './auctions-search-state';

/**
 * Picks the state keys that begin with isLoading, so a request can only name a flag that exists in
 * the state.
 */
type LoadingFlag = Extract<keyof AuctionsSearchState, `isLoading${string}`>;

/** Overtaken by another question that has come since: its answer counts. */
type Loaded = 'loaded' | 'failed' | 'overtaken';

/**
 * What load needs to know about one request: how to ask, how to recognise the same question, and
 * what to write on success or failure.
 */
interface Loading<T> {
  /**
   * Also the slot in asked: two requests with the same flag are rivals, and the later question
   * wins.
   */
  flag: LoadingFlag;
  /** Tells this request from others of its kind. */
  question: object;
  /**
   * A function rather than a promise, so that nothing is sent when load joins a request already
   * running.
   */
  request: () => Promise<T>;
  /**
   * Called only while the reply is still wanted. Its result goes into the state together with the
   * lowered flag, in a single update.
   */
  show: (reply: T) => Partial<AuctionsSearchState>;
  /** Belongs to the same work. */
  next?: () => Promise<Loaded>;
  /** For the console. */
  failure: string;
  isToldToUser?: boolean;
  /** What stands there after a failure, where that isn't what stood there before. */
  otherwise?: Partial<AuctionsSearchState>;
}

/** Which auction is looked at, with its lanes and runs, and the ways between the auction pages. */
@Injectable({ providedIn: 'root' })
export class AuctionsSearchService extends BaseStore<AuctionsSearchState> {
  private readonly translation = inject(TranslationService);
  private readonly router = inject(Router);
  private readonly brontideService = inject(BrontideService);
  private readonly apiService = inject(AuctionsApiService);
  private readonly notificationService = inject(NotificationService);
  private readonly saleVehiclesGrid = inject(AuctionSaleVehiclesGridStore);
  private readonly globalVehicleSearchGrid = inject(AuctionGlobalVehicleSearchGridStore);
  private readonly vehicleChoices = inject(AuctionVehicleChoicesService);
  private readonly appraisalState = inject(AuctionAppraisalStateService);
  private readonly vexaService = inject(VexaService);

  /**
   * Emits on the vehicle's side only: the sale id is read from the state at that moment, and a
   * change of sale alone causes no emission.
   */
  readonly saleAndVehicleIds$ = this.appraisalState
    .select$(({ record }) => record?.id ?? null)
    .pipe(map((vehicleId) => ({ saleId: this.state.selectedSale?.id ?? null, vehicleId })));

  /**
   * The question now counting for each flag. The identity of the entry decides whether a reply is
   * still wanted, so entries are replaced or deleted but never reused for another question.
   */
  private asked: Partial<Record<LoadingFlag, { question: object; answer: Promise<Loaded> }>> = {};

  constructor() {
    super(AuctionsSearchState.create());
    // The entries go first: a reply still on its way for the former user then finds itself
    // overtaken and can't write into the state that was just reset.
    inject(UserScope).onEnd(() => {
      this.asked = {};
      this.resetForNewUser();
    });
  }

  getMode = (): AuctionSearchMode | null => this.state.mode;
  isGlobalMode = (): boolean => this.state.mode === AuctionSearchMode.GLOBAL;

  /**
   * Only the global mode has a grid of its own here. The widget mode, and no mode at all, get the
   * sale grid.
   */
  getGridByMode(): AuctionSaleVehiclesGridStore {
    return this.isGlobalMode() ? this.globalVehicleSearchGrid : this.saleVehiclesGrid;
  }

  /**
   * A missing count is treated as 0, both for the choice of the form and for the number in the
   * text.
   */
  getCountDisplay(count?: number | null): string {
    const form = isSingular(count ?? 0) ? 'singular' : 'plural';
    return this.translation.translate(`auctions.sales.count.${form}`, { count: count ?? 0 });
  }

  get auctionId(): string | null {
    return this.state.selectedSale?.auction_id ?? null;
  }

  get selectedSaleDate(): string | null {
    return this.state.selectedSale?.sale_date ?? null;
  }

  // Pages that open

  onSaleVehiclesPageInit(): void {
    this.setState({ mode: AuctionSearchMode.SALE });
    this.initializeSaleGrid();
    // The page can open before its sale is loaded. Both values are undefined then, and the real
    // ones follow once selectedSale is set.
    const sale$ = this.select$(({ selectedSale }) => selectedSale);
    this.vehicleChoices.follow(
      this.saleVehiclesGrid,
      sale$.pipe(map((sale) => ({ auction_id: sale?.auction_id, sale_date: sale?.sale_date }))),
    );
  }

  onGlobalVehicleSearchLanding(gridConfig: GridConfig): void {
    this.setState({ mode: AuctionSearchMode.GLOBAL });
    // A grid that was set up before keeps its state on a second landing, and the config passed in
    // is then ignored.
    if (!this.globalVehicleSearchGrid.didInit) {
      this.globalVehicleSearchGrid.initialize(gridConfig);
    }
    this.vehicleChoices.follow(this.globalVehicleSearchGrid);
  }

  initializeVehicleSearchWidget(_gridConfig: GridConfig): void {
    this.setState({ mode: AuctionSearchMode.WIDGET });
  }

  /** The application may have been open since yesterday. */
  async onSalesSearchPageLanding(): Promise<void> {
    this.setState({ daysOfWeek: comingDays() });
    // hasStates is set by a successful reply only, so a list that failed to load is asked for
    // again at the next landing.
    if (!this.state.hasStates) await this.fetchStateChoices();
  }

  async fetchStateChoices(): Promise<void> {
    await this.load({
      flag: 'isLoadingStates',
      question: {},
      request: () => this.fetchSaleStates(),
      show: (saleStateChoices) => ({ saleStateChoices, hasStates: true, didStatesFail: false }),
      failure: 'Failed to fetch states.',
      otherwise: { didStatesFail: true },
    });
  }

  onSalesRecentPageLanding(): void {
    this.init();
  }

  /**
   * Several entry points may be the first to need the sale grid, so each calls this before
   * touching it. A grid already set up is left alone, with its lane and runs.
   */
  private initializeSaleGrid(): void {
    if (this.saleVehiclesGrid.didInit) return;
    this.saleVehiclesGrid.initialize(this.saleVehiclesGrid.buildGridConfig());
  }

  // Sales

  private fetchSaleStates(): Promise<TextChoice[]> {
    const endpoint = AuctionEndpoints.SalesStateList();
    return firstValueFrom(this.brontideService.getJson<TextChoice[]>({ endpoint }));
  }

  async setControlsAndSearch(partial: Partial<AuctionSalesControls>): Promise<void> {
    const salesControls = { ...this.state.salesControls, ...partial };
    this.setState({ salesControls });
    const { stateAbbreviation: state, dateYyyyMmDd: sale_date } = salesControls;
    if (!state) {
      // Without a state there is nothing to search for. The search on its way has to be cancelled
      // before the list is emptied, or its reply would fill the list again.
      this.cancel('isLoadingSales');
      this.setState(this.found({ results: [], count: 0 }));
      return;
    }
    const queryParams = { state, sale_date };
    // The whole set of controls is the question, so repeating the same controls during a search
    // joins it, while a changed control overtakes it.
    await this.searchSales(salesControls, () =>
      this.brontideService.paginatedGet({ endpoint: AuctionEndpoints.Sales(), queryParams }),
    );
  }

  searchNext(): Promise<void> {
    return this.searchSalesByUrl(this.state.nextUrl);
  }

  searchPrevious(): Promise<void> {
    return this.searchSalesByUrl(this.state.previousUrl);
  }

  /**
   * Paging follows the URLs of the last reply, and a null URL means no page in that direction. As
   * the URL is the question, a second click before the reply arrives loads the same page once, not
   * the page after it.
   */
  private async searchSalesByUrl(url: string | null): Promise<void> {
    if (url) await this.searchSales({ url }, () => this.brontideService.paginatedGetByUrl(url));
  }

  private async searchSales(
    question: object,
    request: () => Observable<PagedReply<RawAuctionSale>>,
  ): Promise<void> {
    await this.load({
      flag: 'isLoadingSales',
      question,
      request: () => firstValueFrom(request()),
      show: (reply) => this.found(reply),
      failure: 'Failed to fetch sales.',
      isToldToUser: true,
      otherwise: { ...this.found({ results: [], count: 0 }), didSalesFail: true },
    });
  }

  /**
   * Builds every field that describes a result list, so that sales, count and paging URLs change
   * together. It also serves for an emptied list. It sets didSalesFail to false, which is why the
   * failure case in searchSales spreads it first and sets true afterwards.
   */
  private found({ results, count, next, previous }: PagedReply<RawAuctionSale>) {
    return {
      sales: AuctionSale.transformMany(results, this.vexaService.odometerUnits),
      count,
      countDisplay: this.getCountDisplay(count),
      nextUrl: next ?? null,
      previousUrl: previous ?? null,
      didSalesFail: false,
    };
  }

  /** Another sale begins at its first lane. */
  onSaleSelectedFromList(saleId: number): void {
    // Picking the sale already held keeps its lane and runs. For another sale the grid is cleared,
    // and openLane takes the first lane when the grid names none.
    if (this.state.selectedSale?.id === saleId) return;
    this.initializeSaleGrid();
    this.saleVehiclesGrid.clearLaneAndRun();
  }

  // Ways between the pages

  navigateToSearchTab(tabId: AuctionSearchTabId): Promise<boolean> {
    // The router gets one command for each segment: a route such as 'a/b' becomes ['a', 'b']
    // behind '/auctions'.
    return this.open(AuctionSearchTabRoute[tabId].split('/'));
  }

  navigateToSaleVehiclesList(saleId: number, saleDate?: string | null): Promise<boolean> {
    return this.open(['sale', saleId, 'vehicles'], { [AuctionRouteParam.SALE_DATE]: saleDate });
  }

  navigateToVehicleDetail(
    saleId: number,
    vehicleId: number,
    saleDate?: string | null,
  ): Promise<boolean> {
    const date = { [AuctionRouteParam.SALE_DATE]: saleDate };
    return this.open(['sale', saleId, 'vehicles', vehicleId], date);
  }

  /** Filters of an earlier search would hide the vehicles that the link is about. */
  navigateToGlobalVehicleSearch(queryParams: QueryParams = {}): Promise<boolean> {
    const grid = this.globalVehicleSearchGrid;
    // Set up on every call, unlike on landing, where a grid that did init is left as it is.
    grid.initialize(grid.buildGridConfig());
    grid.executeSearch(null, false);
    grid.resetAllFiltersToDefaults();
    return this.open(['vehicles', 'search'], queryParams);
  }

  /**
   * Missing values are removed before the router sees them: ['sale', 7, 'vehicles'] with a null
   * sale date leads to /auctions/sale/7/vehicles without that parameter.
   */
  private open(path: (string | number)[], queryParams: QueryParams = {}): Promise<boolean> {
    return this.router.navigate(['/auctions', ...path], {
      queryParams: withoutNilValues(queryParams),
    });
  }

  // The sale and the vehicle

  /** Weekly sales keep their id: only the date tells them apart. */
  async fetchSale(saleId: number, saleDate?: string | null): Promise<Loaded> {
    this.initializeSaleGrid();
    const held = this.state.selectedSale;
    // Ids are compared as text, so that '7' from a route matches 7 from a reply. Without a
    // requested date the held sale matches by id alone; with a date, the same id on another day is
    // fetched anew.
    if (held && String(held.id) === String(saleId) && (!saleDate || held.sale_date === saleDate)) {
      // A request for a different sale may still be running, and its reply would replace the held
      // sale.
      this.cancel('isLoadingSale');
      // Counting the view is a side matter: a failure is logged and doesn't change the outcome.
      this.apiService.updateSaleViewCount(saleId, saleDate ?? held.sale_date).catch(logError);
      void this.fetchLaneChoices();
      return 'loaded';
    }
    // The lanes of the former sale must not be offered while the new one loads.
    this.forgetLanes();
    const loaded = await this.load({
      flag: 'isLoadingSale',
      question: { saleId, saleDate },
      request: () => this.apiService.fetchSale(saleId, saleDate),
      show: (selectedSale) => ({ selectedSale }),
      failure: 'Failed to fetch sale',
      isToldToUser: true,
    });
    // Not awaited: the outcome tells about the sale only. Callers that joined one sale request
    // each get here, and their lane requests join in the same way.
    if (loaded === 'loaded') void this.fetchLaneChoices();
    return loaded;
  }

  async fetchVehicle(vehicleId: number): Promise<void> {
    // A vehicle already open is kept as it is, without a request. Both ids are compared as text
    // here too.
    if (String(this.appraisalState.getState().record?.id) === String(vehicleId)) return;
    await this.load({
      flag: 'isLoadingVehicle',
      question: { vehicleId },
      request: () => this.apiService.fetchVehicle(vehicleId),
      // The vehicle belongs to the appraisal state, so it is stored there and nothing but the flag
      // changes here. An overtaken reply never gets this far.
      show: (vehicle) => {
        this.setSelectedVehicle(vehicle);
        return {};
      },
      failure: 'Failed to fetch vehicle',
      isToldToUser: true,
    });
  }

  setSelectedVehicle(vehicle: AuctionVehicle | null): void {
    this.appraisalState.setAuctionRecord(vehicle);
  }

  /** For a vehicle found across all sales: its own lane and runs are the ones to go on from. */
  async fetchSaleOf(vehicle: RawAuctionVehicle): Promise<Loaded> {
    // The location serves as the sale's id. Without it there is no sale to ask for.
    if (!vehicle.location) return 'failed';
    this.initializeSaleGrid();
    // Comes before the fetch, because openLane reads the lane from the grid once the lanes arrive.
    this.saleVehiclesGrid.startFrom(vehicle);
    return this.fetchSale(vehicle.location, vehicle.auction_start_date);
  }

  /** For a vehicle that was opened before: the list may have gone on to other runs or another sale. */
  returnTo(vehicle: RawAuctionVehicle, selectedSale: AuctionSale | null): void {
    // Nothing is reloaded when both the sale and the grid's position still fit. Otherwise the sale
    // is put back from the argument without a request, and it must be in the state before
    // fetchLaneChoices reads its auction and date.
    const isSameSale = isEqualDeep(selectedSale, this.state.selectedSale);
    if (isSameSale && this.saleVehiclesGrid.isLookingAt(vehicle)) return;
    this.initializeSaleGrid();
    this.saleVehiclesGrid.startFrom(vehicle);
    this.forgetLanes();
    this.setState({ selectedSale });
    void this.fetchLaneChoices();
  }

  // Lanes and runs

  /** Also those on their way: they belong to the list before. */
  private forgetLanes(): void {
    this.cancel('isLoadingLanes', 'isLoadingRuns');
    this.setState({ laneChoices: [], runGroupChoices: [] });
  }

  /** A list waits for the lane and the runs that it shows. */
  fetchRunList(): Promise<Loaded> {
    // A lane that is among the loaded choices needs only its runs. In the other cases the lanes
    // are fetched first, and their request goes on to the runs by itself.
    const lane = this.saleVehiclesGrid.laneNumber;
    const isKnown = lane && this.state.laneChoices.includes(lane);
    return isKnown ? this.fetchRunChoices() : this.fetchLaneChoices();
  }

  async fetchLaneChoices(): Promise<Loaded> {
    const { auctionId, selectedSaleDate: date } = this;
    // Without a sale there is nothing to wait for, which counts as loaded.
    if (!auctionId || !date) return 'loaded';
    return this.load({
      flag: 'isLoadingLanes',
      question: { auctionId, date },
      request: () => this.apiService.fetchLanes(auctionId, date),
      show: (laneChoices) => ({ laneChoices }),
      // Ties the runs to the lanes: the caller gets the outcome of the runs, so 'failed' can also
      // mean that the lanes came and the runs didn't.
      next: () => this.openLane(),
      failure: 'Failed to fetch lanes.',
    });
  }

  /**
   * Keeps the grid's lane if the sale has it and takes the first one otherwise. With the choices A
   * and B, a grid on B stays on B, and a grid on C goes to A. An empty list ends here without a
   * request for runs.
   */
  private async openLane(): Promise<Loaded> {
    const { laneChoices } = this.state;
    const lane = this.saleVehiclesGrid.laneNumber;
    if (lane && laneChoices.includes(lane)) {
      this.saleVehiclesGrid.triggerLane(lane);
      return this.fetchRunChoices();
    }
    return laneChoices[0] ? this.onLaneSelect(laneChoices[0], true) : 'loaded';
  }

  /** The runs seen last time stay if the lane that a sale opens with has them too. */
  onLaneSelect(lane: string, initial = false): Promise<Loaded> {
    // The lane has to be in the grid first, since fetchRunChoices reads it from there.
    this.saleVehiclesGrid.setLane(lane, !initial);
    return this.fetchRunChoices();
  }

  async fetchRunChoices(): Promise<Loaded> {
    const { auctionId, selectedSaleDate: date } = this;
    const lane = this.saleVehiclesGrid.laneNumber;
    if (!auctionId || !date || !lane) return 'loaded';
    // Groups of another lane must not stay on offer while the new ones load.
    this.setState({ runGroupChoices: [] });
    return this.load({
      flag: 'isLoadingRuns',
      question: { auctionId, date, lane },
      request: () => this.apiService.fetchRuns(auctionId, lane, date),
      // The run range is settled in the grid before the groups enter the state.
      show: (runGroupChoices) => {
        this.openRuns(lane, runGroupChoices);
        return { runGroupChoices };
      },
      failure: 'Failed to fetch runs.',
    });
  }

  /**
   * Leaves the grid alone if one of the groups fits its lane and runs. Otherwise the open vehicle
   * decides, if it stands in this lane: when the second of three groups has its run number, the
   * second is selected. A vehicle of another lane, or none, leads to the first group, and an empty
   * list passes undefined on.
   */
  private openRuns(lane: string, groups: AuctionRunGroup[]): void {
    if (groups.some((group) => this.saleVehiclesGrid.matchesCurrentLaneAndRun(lane, group))) return;
    const { record } = this.appraisalState.getState();
    const isHere = record?.lane_number === lane;
    const own = groups.find((group) => isHere && AuctionRunGroup.has(group, record.run_number));
    this.selectRunGroup(own ?? groups[0]);
  }

  selectRunGroup(group?: AuctionRunGroup | null): void {
    this.saleVehiclesGrid.setRunRangeFromGroup(group);
  }

  // Choices that depend on nothing

  async fetchVehicleListStateFilterChoices(): Promise<void> {
    await this.load({
      flag: 'isLoadingStateFilterChoices',
      question: {},
      request: () => this.apiService.fetchVehiclesListStateFilterChoices(),
      show: (stateFilterChoices) => ({ stateFilterChoices }),
      failure: 'Error loading state filter choices',
    });
  }

  fetchCompanyFilterChoices(): Promise<Loaded> {
    return this.load({
      flag: 'isLoadingCompanies',
      question: {},
      request: () => this.apiService.fetchCompanyFilterChoices(),
      show: (companyChoices) => ({ companyChoices }),
      failure: 'Error loading company filter choices',
    });
  }

  /** Joins the same question where it is under way. */
  private load<T>(loading: Loading<T>): Promise<Loaded> {
    const { flag, question } = loading;
    const running = this.asked[flag];
    // Questions are compared by content, so two calls that both ask {} share one request. This
    // holds only while it runs: a later call asks again.
    if (running && isEqualDeep(running.question, question)) return running.answer;
    // The entry has to be in asked before the request starts, because isWanted compares against
    // it. The answer given here only fills the place until the real promise exists, two steps
    // further down.
    const entry = { question, answer: Promise.resolve<Loaded>('overtaken') };
    this.asked[flag] = entry;
    this.setState({ [flag]: true });
    entry.answer = this.answer(loading, () => this.asked[flag] === entry);
    return entry.answer;
  }

  /**
   * Runs one request to its end and turns every result into an outcome, so callers need no catch.
   * Whether the reply is still wanted is checked after the wait, on success and on failure alike:
   * an overtaken error is neither shown nor logged.
   */
  private async answer<T>(loading: Loading<T>, isWanted: () => boolean): Promise<Loaded> {
    const { flag, request, show, next, failure, isToldToUser, otherwise } = loading;
    try {
      const reply = await request();
      if (!isWanted()) return 'overtaken';
      this.setState({ ...show(reply), [flag]: false });
      // The flag is already down, but the entry stays until this work is done, so the same
      // question asked meanwhile still joins it.
      return next ? await next() : 'loaded';
    } catch (error) {
      if (!isWanted()) return 'overtaken';
      console.error(failure, describeFailure(error));
      if (isToldToUser) this.notificationService.showError('auctions.error.fetchSale');
      if (otherwise) this.setState(otherwise);
      return 'failed';
    } finally {
      // If a later question holds the flag by now, it must stay up for that one.
      if (isWanted()) this.cancel(flag);
    }
  }

  /**
   * Deleting the entry is what makes a running reply unwanted. The request itself isn't stopped;
   * its result is just dropped. The state is written only where a flag is up.
   */
  private cancel(...flags: LoadingFlag[]): void {
    for (const flag of flags) {
      delete this.asked[flag];
      if (this.state[flag]) this.setState({ [flag]: false });
    }
  }
}
