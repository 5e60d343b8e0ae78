/*
 * Turns plot replies into the pieces of dashboard state that the charts read. A row holds a name
 * or week followed by its counts, and the position of a count says which group it belongs to.
 * Labels come from the inventory list's groups, so their order has to match that of the counts.
 * The functions are pure, and their results can be merged into the state as they are.
 */
import { parseDate } from '@app/core/utils/dates';
import { sum } from '@app/core/utils/numbers';
import {
  AnalyticsBucket,
  InventoryAnalyticsSubtype,
  InventoryAnalyticsType,
  bucketsOf,
} from '@app/inventory/list/inventory-analytics';
import { DashboardChartSubtypes, DashboardChartTypes, HeatmapCell } from './dashboard-state';

/** A make or a week, then how many vehicles fall into each group of the measure. */
export type PlotRow = readonly [string, ...number[]];

export interface PlotReply {
  readonly plot_data: readonly PlotRow[];
}

/** The inventory list's names for the measures. */
export const ANALYTICS_TYPES = {
  [DashboardChartTypes.DAYS_ON_MARKET]: InventoryAnalyticsType.DAYS_ON_MARKET,
  [DashboardChartTypes.MARKET_DAY_SUPPLY]: InventoryAnalyticsType.MARKET_DAY_SUPPLY,
  [DashboardChartTypes.PRICE_TO_MARKET]: InventoryAnalyticsType.PRICE_TO_MARKET,
};
export const ANALYTICS_SUBTYPES = {
  [DashboardChartSubtypes.CURRENT]: InventoryAnalyticsSubtype.CURRENT,
  [DashboardChartSubtypes.SOLD]: InventoryAnalyticsSubtype.SOLD,
};

export function groupsOf(type: DashboardChartTypes): AnalyticsBucket[] {
  return bucketsOf(ANALYTICS_TYPES[type]);
}

/**
 * One cell per count, row by row. A count of 0 becomes null, so an empty cell differs from a
 * filled one.
 */
export function toHeatmap({ plot_data }: PlotReply, type: DashboardChartTypes) {
  return {
    heatmapXAxisLabels: groupsOf(type).map(({ label }) => label),
    heatmapMakes: plot_data.map(([make]) => make),
    heatmapData: plot_data.flatMap(([, ...counts], row) =>
      counts.map((count, column): HeatmapCell => [column, row, count || null]),
    ),
  };
}

/**
 * Adds each column over all rows: counts of 16 and 0 in column 4 give a bar of 16. The groups set
 * the number of bars.
 */
export function toBarchart({ plot_data }: PlotReply, type: DashboardChartTypes) {
  const groups = groupsOf(type);
  return {
    barchartXAxisLabels: groups.map(({ label }) => label),
    barchartData: groups.map((_, column) => sum(plot_data.map(([, ...counts]) => counts[column]))),
  };
}

/** Groups of 15 days, gathered to up to 30, up to 60 and more. */
export function toDomOverTime({ plot_data }: PlotReply) {
  // The end is exclusive: between(0, 2) adds the counts at 0 and 1, days up to 30. Without an end
  // it takes all that remain.
  const between = (first: number, end?: number) =>
    plot_data.map(([, ...counts]) => sum(counts.slice(first, end)));
  return {
    domOverTimeWeeks: plot_data.flatMap(([week]) => parseDate(week) ?? []),
    domOverTimeGood: between(0, 2),
    domOverTimeAverage: between(2, 4),
    domOverTimeBad: between(4),
    domOverTimeLoaded: true,
  };
}
