/*
 * Fetches the data of the classic dashboard and keeps it in one state object. Statistics are
 * returned to the caller as well as stored, while charts, days on market over time and recommended
 * vehicles reach the view through state alone. Each chart reads its type and subtype from state,
 * so those are set before a load. Clicks on a chart turn the current selection and the column into
 * inventory list filters.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { UserPermissions } from '@app/core/common/user-permissions';
import { NavService } from '@app/core/navigation/nav.service';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { logError } from '@app/core/session/http/errors';
import { TolvanEndpoints } from '@app/core/session/tolvan/endpoints';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { dateFromToday, toApiDate } from '@app/core/utils/dates';
import { InventoryListFilterId } from '@app/inventory/list/inventory-list-ids';
import { Observable, Subscription, finalize, map, tap } from 'rxjs';
import {
  DashboardChartSubtypes,
  DashboardChartTypes,
  DashboardState,
  DashboardStatsKind,
  RecommendedSellItem,
  StatsByKind,
} from './dashboard-state';
import {
  ANALYTICS_SUBTYPES,
  ANALYTICS_TYPES,
  PlotReply,
  groupsOf,
  toBarchart,
  toDomOverTime,
  toHeatmap,
} from './inventory-plot';

const TYPE_TEXTS: Record<DashboardChartTypes, string> = {
  [DashboardChartTypes.DAYS_ON_MARKET]: 'daysOnMarket',
  [DashboardChartTypes.MARKET_DAY_SUPPLY]: 'marketDaySupply',
  [DashboardChartTypes.PRICE_TO_MARKET]: 'priceToMarket',
};
const WEEKS = 20;

/** What the older dashboard shows. It begins anew with each visit, as its pickers do. */
@Injectable()
export class DashboardStateService extends BaseStore<DashboardState> {
  private readonly tolvan = inject(TolvanService);
  private readonly brontide = inject(BrontideService);
  private readonly vexaService = inject(VexaService);
  private readonly navService = inject(NavService);
  private readonly translation = inject(TranslationService);

  /**
   * The running request of each chart. EMPTY stands in at first, so the first unsubscribe needs no
   * check.
   */
  private readonly loads = { heatmap: Subscription.EMPTY, barchart: Subscription.EMPTY };

  constructor() {
    super(DashboardState.create());
  }

  /**
   * Stores the reply under a key built from the kind, as inventory gives inventoryStats, so the
   * state's field names must follow that pattern. The tap comes before the caller's own handler.
   * Errors go to the caller and leave the state as it was.
   */
  getStats<Kind extends DashboardStatsKind>(kind: Kind): Observable<StatsByKind[Kind]> {
    return this.tolvan
      .getRequest<StatsByKind[Kind]>(TolvanEndpoints.frontDashboard(), { kind })
      .pipe(tap((stats) => this.setState({ [`${kind}Stats`]: stats })));
  }

  loadHeatmap(): void {
    this.loadPlot('heatmap', toHeatmap);
  }

  loadBarchart(): void {
    this.loadPlot('barchart', toBarchart);
  }

  /**
   * Runs one load for either chart, with state keys built from its name, such as heatmapType and
   * heatmapLoading. On failure the error is logged, the data stays null and loading ends.
   */
  private loadPlot(
    chart: 'heatmap' | 'barchart',
    read: (reply: PlotReply, type: DashboardChartTypes) => Partial<DashboardState>,
  ): void {
    // Kept for the whole request, so the reply is read by the type it was asked for.
    const type = this.state[`${chart}Type`];
    // Must come before loading is set to true: unsubscribing runs the old request's finalize,
    // which sets it to false. It also keeps a late reply from overwriting the newer selection.
    this.loads[chart].unsubscribe();
    this.setState({ [`${chart}Data`]: null, [`${chart}Loading`]: true });
    this.loads[chart] = this.getPlot(type, this.state[`${chart}Subtype`])
      .pipe(
        map((reply) => read(reply, type)),
        finalize(() => this.setState({ [`${chart}Loading`]: false })),
      )
      .subscribe({ next: (plot) => this.setState(plot), error: logError });
  }

  setHeatmapTypes(heatmapType: DashboardChartTypes, heatmapSubtype: DashboardChartSubtypes): void {
    // State first, as loadPlot() takes the type and subtype from there.
    this.setState({ heatmapType, heatmapSubtype });
    this.loadHeatmap();
  }

  setBarchartTypes(
    barchartType: DashboardChartTypes,
    barchartSubtype: DashboardChartSubtypes,
  ): void {
    this.setState({ barchartType, barchartSubtype });
    this.loadBarchart();
  }

  /** Opens the inventory with the vehicles that the cell counts. */
  heatmapClicked(column: number, make: string): void {
    const { heatmapType, heatmapSubtype } = this.state;
    this.openInventory(heatmapType, heatmapSubtype, column, { [InventoryListFilterId.MAKE]: make });
  }

  /**
   * A bar counts all makes together, so no make filter is passed.
   */
  barchartClicked(column: number): void {
    this.openInventory(this.state.barchartType, this.state.barchartSubtype, column);
  }

  getChartTypeText(type: DashboardChartTypes): string {
    return this.translation.translate(TYPE_TEXTS[type]);
  }

  getDomOverTimeData(): void {
    this.setState({ domOverTimeLoaded: false });
    const endpoint = BrontideEndpoints.DealerDomOverTime(
      ...this.dealer,
      toApiDate(dateFromToday({ days: -7 * WEEKS })) ?? '',
      toApiDate(new Date()) ?? '',
      this.source,
    );
    const weeks$ = this.brontide.getJson<PlotReply>({ endpoint }).pipe(map(toDomOverTime));
    weeks$.subscribe({
      next: (weeks) => this.setState(weeks),
      error: (error) => {
        logError(error);
        // Loaded means the request has ended, so a failure sets it too and leaves the week arrays
        // untouched.
        this.setState({ domOverTimeLoaded: true });
      },
    });
  }

  /**
   * Clears the failure flag first so that a retry starts fresh. Items from an earlier load stay
   * until new ones arrive.
   */
  getRecommendedToSellData(): void {
    this.setState({ recommendedSellFailed: false });
    const endpoint = BrontideEndpoints.RecommendedSell(...this.dealer, undefined, this.source);
    this.brontide.getJson<RecommendedSellItem[]>({ endpoint }).subscribe({
      // A null reply becomes an empty list, which keeps null for "nothing loaded yet".
      next: (items) => this.setState({ recommendedSellItems: items ?? [] }),
      error: (error) => {
        logError(error);
        this.setState({ recommendedSellFailed: true });
      },
    });
  }

  /**
   * Price to market is the default endpoint and the other two types replace it. The subtype
   * matters only for days on market, where it is sent as the status.
   */
  private getPlot(
    type: DashboardChartTypes,
    subtype: DashboardChartSubtypes,
  ): Observable<PlotReply> {
    const { DAYS_ON_MARKET, MARKET_DAY_SUPPLY } = DashboardChartTypes;
    const [id, xqDealer] = this.dealer;
    let endpoint = BrontideEndpoints.PriceToMarketData(id, xqDealer, this.source);
    if (type === MARKET_DAY_SUPPLY) {
      endpoint = BrontideEndpoints.MdsData(id, xqDealer, this.source);
    } else if (type === DAYS_ON_MARKET) {
      const status = ANALYTICS_SUBTYPES[subtype];
      endpoint = BrontideEndpoints.DomData(id, xqDealer, status, this.source);
    }
    return this.brontide.getJson({ endpoint });
  }

  /**
   * The clicked column is an index into the groups of the type, so it must follow the order in
   * which the chart drew them. A column outside the range yields an undefined value instead of
   * throwing.
   */
  private openInventory(
    type: DashboardChartTypes,
    subtype: DashboardChartSubtypes,
    column: number,
    filters: Record<string, string> = {},
  ): void {
    void this.navService.goToInventoryListWithQueryParams({
      exactListFilters: true,
      [InventoryListFilterId.INVENTORY_ANALYTICS_TYPE]: ANALYTICS_TYPES[type],
      [InventoryListFilterId.INVENTORY_ANALYTICS_SUBTYPE]: ANALYTICS_SUBTYPES[subtype],
      [InventoryListFilterId.INVENTORY_ANALYTICS_VALUES]: groupsOf(type)[column]?.value,
      ...filters,
    });
  }

  /**
   * Both ids fall back to 0 when no user is present, so endpoints still get numbers.
   */
  private get dealer(): [id: number, xqDealer: number] {
    const profile = this.vexaService.user?.profile;
    return [profile?.dealer.id ?? 0, Number(UserPermissions.nimbrelOrPvId(profile) ?? 0)];
  }

  private get source(): number {
    return Number(this.vexaService.user?.profile.inventory_source ?? 0);
  }
}
