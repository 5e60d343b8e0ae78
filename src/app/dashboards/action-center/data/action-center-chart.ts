/*
 * Defines the vocabulary that the chart builders, the service's entries and the components share.
 * Constant objects are paired with union types of the same name, so one import serves as value and
 * as type. An entry is either a chart, which carries table data or chart options to match its
 * widget type, or an error that takes its place in the list.
 */
import type { ChartOptions } from '@app/ui/charts/chart-options';

/**
 * These ids key the templates and the definitions, and those of the tables are also part of their
 * column translation keys. Changing a value therefore changes the texts that are looked up.
 */
export const ActionCenterChartId = {
  LEADS: 'leads',
  APPRAISALS: 'appraisals',
  SCANS: 'scans',
  ACQUISITION_WIN_RATE: 'acquisitionWinRate',
  OBD_UTILIZATION: 'obdUtilization',
  APPRAISER_EFFICIENCY: 'appraiserEfficiency',
} as const;
export type ActionCenterChartId = (typeof ActionCenterChartId)[keyof typeof ActionCenterChartId];

/** What the list shows; the other charts are there for whoever places them. */
export const ActionCenterChartOrder: readonly ActionCenterChartId[] = [
  ActionCenterChartId.ACQUISITION_WIN_RATE,
  ActionCenterChartId.OBD_UTILIZATION,
  ActionCenterChartId.APPRAISER_EFFICIENCY,
];

export const ActionCenterWidgetType = { GRAPH: 'graph', TABLE: 'table' } as const;
export type ActionCenterWidgetType =
  (typeof ActionCenterWidgetType)[keyof typeof ActionCenterWidgetType];

export const ActionCenterWidgetWidth = { FULL: '100', HALF: '50' } as const;
export type ActionCenterWidgetWidth =
  (typeof ActionCenterWidgetWidth)[keyof typeof ActionCenterWidgetWidth];

export const ActionCenterTableLayout = {
  LAYOUT_4_COLUMNS: '4_column',
  LAYOUT_5_COLUMNS: '5_column',
  LAYOUT_7_COLUMNS: '7_column',
  LAYOUT_8_COLUMNS: '8_column',
} as const;
export type ActionCenterTableLayout =
  (typeof ActionCenterTableLayout)[keyof typeof ActionCenterTableLayout];

export interface TableColumn {
  /** The field of a row. */
  readonly key: string;
  readonly translationKey: string;
}

/** The columns as `column1`, `column2` and so on. */
export type ColumnMap = Readonly<Record<string, TableColumn>>;

export interface TableRow {
  /**
   * Cells are unknown because the reply's rows are taken over unchecked; whoever displays one has
   * to narrow it first.
   */
  readonly [key: string]: unknown;
  /** What the row is made of. */
  readonly details?: readonly TableRow[];
}

export interface ChartKpi {
  readonly title: string;
  readonly units?: number;
  readonly total?: number;
}

export interface ActionCenterChart {
  readonly title: string;
  readonly description?: string;
  readonly widgetType: ActionCenterWidgetType;
  /**
   * The width for each screen class, as a percentage in a string. The list component acts on the
   * wide one alone.
   */
  readonly sizeInList: Readonly<Record<'mobile' | 'desktop' | 'wide', ActionCenterWidgetWidth>>;
  readonly layoutType?: ActionCenterTableLayout;
  /**
   * Set for tables once the reply is formatted. The templates leave it out, so readers must allow
   * for its absence.
   */
  readonly data?: { readonly columnMap: ColumnMap; readonly rows: readonly TableRow[] };
  readonly chartOptions?: ChartOptions;
  readonly kpis?: readonly ChartKpi[];
}

/** Stands in the place of a chart whose data didn't come. */
export interface ActionCenterChartError {
  readonly error: true;
  /** The chart's name in the user's language. */
  readonly chart: string;
}

export type ActionCenterEntry = ActionCenterChart | ActionCenterChartError;
export type AvailableCharts = Partial<Record<ActionCenterChartId, ActionCenterEntry>>;

export function isChartError(entry: ActionCenterEntry): entry is ActionCenterChartError {
  // Tests that the property exists, not what it holds. A chart must therefore never get a field
  // called error, not even an undefined one.
  return 'error' in entry;
}
