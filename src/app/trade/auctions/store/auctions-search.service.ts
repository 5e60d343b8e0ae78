import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { BaseStore } from '@app/core/base/base-store';
import { ChoiceUtils } from '@app/core/common/choices';
import { BrontideService, PagedReply } from '@app/core/session/brontide/brontide.service';
import { describeFailure, logError } from '@app/core/session/http/errors';
import type { QueryParams } from '@app/core/session/http/request';
import { UserScope } from '@app/core/state/user-scope';
import { isEqualDeep, withoutNilValues } from '@app/core/utils/records';
import type { GridConfig } from '@app/ui/grid/model/config';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { AuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';
import { Observable, Subject, firstValueFrom } from 'rxjs';
import { AuctionsApiService, TextChoice } from '../api/auctions-api.service';
import { AuctionEndpoints } from '../api/endpoints';
import { vehicleFilterParams } from '../api/vehicle-query';
import { AuctionGlobalVehicleSearchGridStore } from '../grids/auction-global-vehicle-search-grid.store';
import { AuctionSaleVehiclesGridStore } from '../grids/auction-sale-vehicles-grid.store';
import { AuctionSale, RawAuctionSale } from '../model/auction-sale';
import { AuctionGridFilterId, AuctionRouteParam, AuctionSearchMode } from '../model/codes';
import type { AuctionRunGroup } from '../model/run-group';
import { AuctionSalesControls } from '../model/sales-controls';
import { AuctionSearchTabId, AuctionSearchTabRoute } from '../model/search-tabs';
import { AuctionsSearchState, comingDays } from './auctions-search-state';

type LoadingFlag = Extract<keyof AuctionsSearchState, `isLoading${string}`>;
type Loaded<T> = { reply: T } | { error: unknown } | null;

const YEAR_AND_BELOW = ['year_min', 'year_max', 'make', 'model'];
const { YEAR, MAKE, MODEL, RUN, SIMILAR_VEHICLES } = AuctionGridFilterId;

/** Which auction is looked at, which of its vehicles, and what the filters offer for them. */
@Injectable({ providedIn: 'root' })
export class AuctionsSearchService extends BaseStore<AuctionsSearchState> {
  readonly saleAndVehicleIds$ = new Subject<{ saleId: number | null; vehicleId: number | null }>();

  private readonly router = inject(Router);
  private readonly brontideService = inject(BrontideService);
  private readonly apiService = inject(AuctionsApiService);
  private readonly notificationService = inject(NotificationService);
  private readonly saleVehiclesGrid = inject(AuctionSaleVehiclesGridStore);
  private readonly globalVehicleSearchGrid = inject(AuctionGlobalVehicleSearchGridStore);

  /** What each running request asks for. */
  private asked: Partial<Record<LoadingFlag, object>> = {};

  constructor() {
    super(AuctionsSearchState.create());
    inject(UserScope).onEnd(() => {
      this.asked = {};
      this.resetForNewUser();
    });
  }

  getMode = (): AuctionSearchMode | null => this.state.mode;
  isGlobalMode = (): boolean => this.state.mode === AuctionSearchMode.GLOBAL;

  getGridByMode(): AuctionSaleVehiclesGridStore {
    return this.isGlobalMode() ? this.globalVehicleSearchGrid : this.saleVehiclesGrid;
  }

  getCountDisplay(count?: number | null): string {
    return `${count ?? 0} ${count === 1 ? 'Result' : 'Results'}`;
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
  }

  onGlobalVehicleSearchLanding(gridConfig: GridConfig): void {
    this.setState({ mode: AuctionSearchMode.GLOBAL });
    if (!this.globalVehicleSearchGrid.didInit) {
      this.globalVehicleSearchGrid.initialize(gridConfig);
    }
    void this.fetchYearChoices();
  }

  initializeVehicleSearchWidget(_gridConfig: GridConfig): void {
    this.setState({ mode: AuctionSearchMode.WIDGET });
  }

  /** The application may have been open since yesterday. */
  async onSalesSearchPageLanding(): Promise<void> {
    this.setState({ daysOfWeek: comingDays() });
    if (this.state.hasStates) return;
    const loaded = await this.load('isLoadingStates', {}, () => this.fetchSaleStates());
    if (!loaded) return;
    if ('error' in loaded) this.logFailure('Failed to fetch states.', loaded.error);
    const found = 'reply' in loaded ? { saleStateChoices: loaded.reply, hasStates: true } : {};
    this.setState({ ...found, isLoadingStates: false });
  }

  onSalesRecentPageLanding(): void {
    this.init();
  }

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
    if (!state) return this.showSales({ results: [], count: 0 });
    const queryParams = { state, sale_date };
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

  private async searchSalesByUrl(url: string | null): Promise<void> {
    if (url) await this.searchSales({ url }, () => this.brontideService.paginatedGetByUrl(url));
  }

  private async searchSales(
    question: object,
    request: () => Observable<PagedReply<RawAuctionSale>>,
  ): Promise<void> {
    const loaded = await this.load('isLoadingSales', question, () => firstValueFrom(request()));
    if (!loaded) return;
    if ('reply' in loaded) return this.showSales(loaded.reply);
    this.logFailure('Failed to fetch sales.', loaded.error);
    this.notificationService.showError('auctions.error.fetchSale');
    this.showSales({ results: [], count: 0 });
  }

  private showSales({ results, count, next, previous }: PagedReply<RawAuctionSale>): void {
    this.asked.isLoadingSales = undefined;
    this.setState({
      sales: AuctionSale.transformMany(results),
      count,
      countDisplay: this.getCountDisplay(count),
      nextUrl: next ?? null,
      previousUrl: previous ?? null,
      isLoadingSales: false,
    });
  }

  /** Another sale begins at its first lane. */
  onSaleSelectedFromList(saleId: number): void {
    if (this.state.selectedSale?.id === saleId) return;
    this.initializeSaleGrid();
    this.saleVehiclesGrid.clearLaneAndRun();
  }

  // Ways between the pages

  navigateToSearchTab(tabId: AuctionSearchTabId): Promise<boolean> {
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

  navigateToGlobalVehicleSearch(queryParams: QueryParams = {}): Promise<boolean> {
    return this.open(['vehicles', 'search'], queryParams);
  }

  private open(path: (string | number)[], queryParams: QueryParams = {}): Promise<boolean> {
    return this.router.navigate(['/auctions', ...path], {
      queryParams: withoutNilValues(queryParams),
    });
  }

  // The sale and the vehicle

  /** Weekly sales keep their id: only the date tells them apart. */
  async fetchSale(saleId: number, saleDate?: string | null): Promise<boolean> {
    this.initializeSaleGrid();
    const held = this.state.selectedSale;
    if (held && String(held.id) === String(saleId) && (!saleDate || held.sale_date === saleDate)) {
      this.cancel('isLoadingSale');
      this.apiService.updateSaleViewCount(saleId, saleDate ?? held.sale_date).catch(logError);
      this.setState({ selectedSale: held, isLoadingSale: false });
      void this.fetchLaneChoices();
      return true;
    }
    const loaded = await this.load('isLoadingSale', { saleId, saleDate }, () =>
      this.apiService.fetchSale(saleId, saleDate),
    );
    if (!loaded) return false;
    if ('error' in loaded) {
      this.logFailure('Failed to fetch sale', loaded.error);
      this.notificationService.showError('auctions.error.fetchSale');
      this.setState({ isLoadingSale: false });
      return false;
    }
    this.setState({ isLoadingSale: false, selectedSale: loaded.reply });
    // A change of lane gives up the selected vehicle, which callers select after this.
    await this.fetchLaneChoices();
    return true;
  }

  async fetchVehicle(vehicleId: number): Promise<void> {
    if (String(this.state.selectedVehicle?.id) === String(vehicleId)) return;
    const loaded = await this.load('isLoadingVehicle', { vehicleId }, () =>
      this.apiService.fetchVehicle(vehicleId),
    );
    if (!loaded) return;
    if ('reply' in loaded) {
      this.setSelectedVehicle(loaded.reply);
    } else {
      this.logFailure('Failed to fetch vehicle', loaded.error);
      this.notificationService.showError('auctions.error.fetchSale');
    }
    this.setState({ isLoadingVehicle: false });
  }

  setSelectedVehicle(selectedVehicle: AuctionVehicle | null): void {
    this.setState({ selectedVehicle });
    this.saleAndVehicleIds$.next({
      saleId: this.state.selectedSale?.id ?? null,
      vehicleId: selectedVehicle?.id ?? null,
    });
  }

  // Lanes and runs

  async fetchLaneChoices(): Promise<void> {
    const { auctionId, selectedSaleDate: date } = this;
    if (!auctionId || !date) return;
    const loading = this.load('isLoadingLanes', { auctionId, date }, () =>
      this.apiService.fetchLanes(auctionId, date),
    );
    this.setState({ laneChoices: [] });
    const loaded = await loading;
    if (!loaded) return;
    if ('error' in loaded) {
      this.logFailure('Failed to fetch lanes.', loaded.error);
      this.setState({ isLoadingLanes: false });
      return;
    }
    const lanes = loaded.reply;
    this.setState({ laneChoices: lanes, isLoadingLanes: false });
    const lane = this.saleVehiclesGrid.laneNumber;
    if (lane && lanes.includes(lane)) {
      this.saleVehiclesGrid.triggerLane(lane);
      void this.fetchRunChoices();
    } else if (lanes[0]) {
      this.onLaneSelect(lanes[0], true);
    }
  }

  /** The runs seen last time stay if the lane that a sale opens with has them too. */
  onLaneSelect(lane: string, initial = false): void {
    this.saleVehiclesGrid.setLane(lane, !initial);
    void this.fetchRunChoices();
  }

  async fetchRunChoices(): Promise<void> {
    const { auctionId, selectedSaleDate: date } = this;
    const lane = this.saleVehiclesGrid.laneNumber;
    if (!auctionId || !date || !lane) return;
    const above = this.isGlobalMode() ? {} : { yearChoices: [], makeChoices: [], modelChoices: [] };
    this.setState({ runGroupChoices: [], ...above });
    this.cancel('isLoadingRuns');
    const loaded = await this.load('isLoadingRuns', { auctionId, date, lane }, () =>
      this.apiService.fetchRuns(auctionId, lane, date),
    );
    if (!loaded) return;
    if ('error' in loaded) {
      this.logFailure('Failed to fetch runs.', loaded.error);
      this.setState({ isLoadingRuns: false });
      return;
    }
    const groups = loaded.reply;
    this.setState({ runGroupChoices: groups, isLoadingRuns: false });
    const isKept = groups.some((group) =>
      this.saleVehiclesGrid.matchesCurrentLaneAndRun(lane, group),
    );
    if (isKept) this.fetchChoicesByLastSelectedFilter(RUN);
    else this.selectRunGroup(groups[0]);
  }

  selectRunGroup(group?: AuctionRunGroup | null): void {
    this.saleVehiclesGrid.setRunRangeFromGroup(group);
    this.fetchChoicesByLastSelectedFilter(RUN);
  }

  /** For a vehicle found across all sales: its own lane and run are the ones to go on from. */
  async selectLaneAndRunOf({ lane_number: lane, run_number: run }: AuctionVehicle): Promise<void> {
    const { auctionId, selectedSaleDate: date } = this;
    if (!auctionId || !date || !lane || !run) return;
    try {
      const groups = await this.apiService.fetchRuns(auctionId, lane, date);
      const isIn = ({ firstValue, lastValue }: AuctionRunGroup) =>
        Number(firstValue) <= Number(run) && Number(run) <= Number(lastValue);
      if (this.auctionId !== auctionId || this.selectedSaleDate !== date) return;
      this.cancel('isLoadingRuns');
      this.setState({ runGroupChoices: groups, isLoadingRuns: false });
      // The filters of a sale seen earlier would hide the vehicle's neighbours.
      this.saleVehiclesGrid.clearFiltersAndSearch();
      this.saleVehiclesGrid.setFilterValuesByIdAndSetState(SIMILAR_VEHICLES, []);
      this.saleVehiclesGrid.setLaneAndRun(lane, groups.find(isIn));
      this.saleVehiclesGrid.triggerLane(lane);
    } catch (error) {
      this.logFailure('Failed to fetch runs.', error);
    }
  }

  // Years, makes and models

  extractFilterQueryParams(): QueryParams {
    const params = vehicleFilterParams(this.getGridByMode().getState().controls.filters);
    if (this.isGlobalMode()) return params;
    return { ...params, auction_id: this.auctionId, sale_date: this.selectedSaleDate };
  }

  fetchChoicesByLastSelectedFilter(filterId: AuctionGridFilterId): void {
    // A vehicle found across all sales chooses its lane, but the list's filters stay its own.
    if (filterId === RUN && !this.isGlobalMode()) void this.fetchYearChoices();
    if (filterId === YEAR) void this.fetchMakeChoices();
    if (filterId === MAKE) void this.fetchModelChoices();
  }

  async fetchYearChoices(): Promise<void> {
    const params = without(this.extractFilterQueryParams(), YEAR_AND_BELOW);
    const grid = this.getGridByMode();
    const loaded = await this.load('isLoadingYears', params, () =>
      this.apiService.fetchYears(params, this.isGlobalMode()),
    );
    if (!loaded) return;
    if ('error' in loaded) {
      this.logFailure('Failed to fetch year choices.', loaded.error);
      this.setState({ isLoadingYears: false });
      return this.fetchChoicesByLastSelectedFilter(YEAR);
    }
    const years = loaded.reply;
    const chosen = grid.yearValues.filter((year) => year !== null);
    // All years of the runs before are not all years of these.
    const hadAllYears = isEqualDeep(chosen.map(String), grid.getDefaultFilterValues(YEAR));
    grid.setYearChoices(years);
    if (hadAllYears || !ChoiceUtils.includesAllIds(chosen, years)) {
      grid.setWidestPossibleYearRangeOrDefault(years);
    }
    this.fetchChoicesByLastSelectedFilter(YEAR);
    this.setState({ yearChoices: years, isLoadingYears: false });
  }

  onYearSelected(_values: unknown): void {
    this.fetchChoicesByLastSelectedFilter(YEAR);
  }

  async fetchMakeChoices(): Promise<void> {
    const params = without(this.extractFilterQueryParams(), ['make', 'model']);
    const grid = this.getGridByMode();
    const loaded = await this.load('isLoadingMakes', params, () =>
      this.apiService.fetchMakes(params, this.isGlobalMode()),
    );
    if (!loaded) return;
    if ('error' in loaded) {
      this.logFailure('Failed to fetch make choices.', loaded.error);
      this.setState({ isLoadingMakes: false });
      return this.fetchChoicesByLastSelectedFilter(MAKE);
    }
    this.setState({ makeChoices: loaded.reply, isLoadingMakes: false });
    grid.removeFilterSelectionsNotFoundInChoices(MAKE, loaded.reply);
    if (grid.hasMakeSelections()) this.fetchChoicesByLastSelectedFilter(MAKE);
  }

  /** Models mean nothing without a make. */
  onMakeSelected(makes: readonly unknown[]): void {
    if (makes.length) return this.fetchChoicesByLastSelectedFilter(MAKE);
    this.cancel('isLoadingModels');
    this.setState({ modelChoices: [], isLoadingModels: false });
    this.getGridByMode().removeFilterSelectionsNotFoundInChoices(MODEL, []);
  }

  async fetchModelChoices(): Promise<void> {
    const params = without(this.extractFilterQueryParams(), ['model']);
    const grid = this.getGridByMode();
    const loaded = await this.load('isLoadingModels', params, () =>
      this.apiService.fetchModels(params, this.isGlobalMode()),
    );
    if (!loaded) return;
    if ('error' in loaded) {
      this.logFailure('Failed to fetch model choices.', loaded.error);
      this.setState({ isLoadingModels: false });
      return;
    }
    this.setState({ modelChoices: loaded.reply, isLoadingModels: false });
    grid.removeFilterSelectionsNotFoundInChoices(MODEL, loaded.reply);
  }

  /** No choices depend on the model. */
  onModelSelected(_value: unknown): void {}

  // Choices that depend on nothing

  async fetchVehicleListStateFilterChoices(): Promise<void> {
    const loaded = await this.load('isLoadingStateFilterChoices', {}, () =>
      this.apiService.fetchVehiclesListStateFilterChoices(),
    );
    if (!loaded) return;
    if ('error' in loaded) this.logFailure('Error loading state filter choices', loaded.error);
    const found = 'reply' in loaded ? { stateFilterChoices: loaded.reply } : {};
    this.setState({ ...found, isLoadingStateFilterChoices: false });
  }

  async fetchCompanyFilterChoices(): Promise<void> {
    const loaded = await this.load('isLoadingCompanies', {}, () =>
      this.apiService.fetchCompanyFilterChoices(),
    );
    if (!loaded) return;
    if ('error' in loaded) this.logFailure('Error loading company filter choices', loaded.error);
    const found = 'reply' in loaded ? { companyChoices: loaded.reply } : {};
    this.setState({ ...found, isLoadingCompanies: false });
  }

  /**
   * Asks unless the same question is under way. Null when there is nothing to show: another
   * question has come since, whose answer counts.
   */
  private async load<T>(
    flag: LoadingFlag,
    question: object,
    request: () => Promise<T>,
  ): Promise<Loaded<T>> {
    if (this.state[flag] && isEqualDeep(this.asked[flag], question)) return null;
    this.asked[flag] = question;
    this.setState({ [flag]: true });
    const isWanted = () => this.asked[flag] === question;
    try {
      const reply = await request();
      return isWanted() ? { reply } : null;
    } catch (error) {
      return isWanted() ? { error } : null;
    }
  }

  private cancel(flag: LoadingFlag): void {
    this.asked[flag] = undefined;
  }

  private logFailure(message: string, error: unknown): void {
    console.error(message, describeFailure(error));
  }
}

function without(params: QueryParams, keys: readonly string[]): QueryParams {
  return Object.fromEntries(Object.entries(params).filter(([key]) => !keys.includes(key)));
}
