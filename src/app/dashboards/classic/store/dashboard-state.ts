/**
 * Defines the state of the classic dashboard, the replies it is filled from and the chart types
 * and subtypes used to select plots. Constant objects paired with a type of the same name act as
 * enums. StatsByKind is the hub for statistics: its keys are the kinds, and requests and readers
 * derive their types from it. Null in the state stands for data that has not arrived, and
 * DashboardState.create() builds the starting point.
 */
export const DashboardChartTypes = {
  DAYS_ON_MARKET: 0,
  MARKET_DAY_SUPPLY: 1,
  PRICE_TO_MARKET: 2,
} as const;
/**
 * The union 0 | 1 | 2, under the same name as the object so that one import serves as value and
 * type.
 */
export type DashboardChartTypes = (typeof DashboardChartTypes)[keyof typeof DashboardChartTypes];

/** Only days on market know sold vehicles, too. */
export const DashboardChartSubtypes = { CURRENT: 0, SOLD: 1 } as const;
export type DashboardChartSubtypes =
  (typeof DashboardChartSubtypes)[keyof typeof DashboardChartSubtypes];

export interface DashboardChartSelection {
  readonly type: DashboardChartTypes;
  readonly subtype: DashboardChartSubtypes;
}

/** Column, row and count; null for none. */
export type HeatmapCell = readonly [column: number, row: number, count: number | null];

export interface ProspectsStats {
  readonly data: {
    readonly count: number;
    readonly percentage: number;
    readonly lookToBook: number;
    readonly dealer_website: number;
    readonly dealer_source: number;
  };
}

/**
 * Won and lost are shown as text; offer, estimate, service_lane and dealer_appraisals become chart
 * segments.
 */
export interface AppraisalsStats {
  readonly data: {
    readonly count: number;
    readonly percentage: number;
    readonly won: number;
    readonly lost: number;
    readonly offer: number;
    readonly estimate: number;
    readonly service_lane: number;
    readonly dealer_appraisals: number;
  };
}

/**
 * Flat, unlike the other statistics, which wrap their numbers in data.
 */
export interface InventoryStats {
  readonly count: number;
  readonly change_30: number;
  readonly need_appraisals: number;
  readonly dii_under_60: number;
  readonly dii_over_60: number;
}

export interface OffersStats {
  readonly data: {
    readonly count: number;
    readonly percentage: number;
    readonly sold: number;
    readonly pending: number;
  };
}

/**
 * A new kind also needs a reader in statsReaders() and a state field named after it with the
 * ending Stats.
 */
export interface StatsByKind {
  readonly prospects: ProspectsStats;
  readonly appraisals: AppraisalsStats;
  readonly inventory: InventoryStats;
  readonly offers: OffersStats;
}
export type DashboardStatsKind = keyof StatsByKind;

export interface RecommendedSellItem {
  readonly photo: string | null;
  readonly year: number;
  readonly make: string;
  readonly model: string;
  readonly style: string;
  readonly vin: string;
  readonly stock_number: string;
  readonly appraisal_id?: number | null;
}

export interface DashboardState {
  /**
   * This and the next two arrays hold one sum per week, in the same order.
   */
  domOverTimeAverage: number[] | null;
  domOverTimeBad: number[] | null;
  domOverTimeGood: number[] | null;
  /**
   * True once a request has ended, even if it failed.
   */
  domOverTimeLoaded: boolean;
  /** The first day of each week, oldest first. */
  domOverTimeWeeks: Date[] | null;
  /**
   * One total per entry of barchartXAxisLabels, at the same index.
   */
  barchartData: number[] | null;
  barchartLoading: boolean;
  barchartType: DashboardChartTypes;
  barchartSubtype: DashboardChartSubtypes;
  barchartXAxisLabels: string[] | null;
  heatmapData: HeatmapCell[] | null;
  heatmapLoading: boolean;
  /**
   * The row of a HeatmapCell is an index into this list, its column one into heatmapXAxisLabels.
   */
  heatmapMakes: string[] | null;
  heatmapType: DashboardChartTypes;
  heatmapSubtype: DashboardChartSubtypes;
  heatmapXAxisLabels: string[] | null;
  appraisalsStats: AppraisalsStats | null;
  inventoryStats: InventoryStats | null;
  offersStats: OffersStats | null;
  prospectsStats: ProspectsStats | null;
  /**
   * Null until a load succeeds; an empty list means there is nothing to recommend.
   */
  recommendedSellItems: RecommendedSellItem[] | null;
  recommendedSellFailed: boolean;
}

export const DashboardState = {
  // Values in partial override the defaults. Both charts start as loading, so they do not look
  // empty before their first request.
  create: (partial: Partial<DashboardState> = {}): DashboardState => ({
    domOverTimeAverage: null,
    domOverTimeBad: null,
    domOverTimeGood: null,
    domOverTimeLoaded: false,
    domOverTimeWeeks: null,
    barchartData: null,
    barchartLoading: true,
    barchartType: DashboardChartTypes.DAYS_ON_MARKET,
    barchartSubtype: DashboardChartSubtypes.CURRENT,
    barchartXAxisLabels: null,
    heatmapData: null,
    heatmapLoading: true,
    heatmapMakes: null,
    heatmapType: DashboardChartTypes.DAYS_ON_MARKET,
    heatmapSubtype: DashboardChartSubtypes.CURRENT,
    heatmapXAxisLabels: null,
    appraisalsStats: null,
    inventoryStats: null,
    offersStats: null,
    prospectsStats: null,
    recommendedSellItems: null,
    recommendedSellFailed: false,
    ...partial,
  }),
};
