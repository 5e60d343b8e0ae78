/*
 * Holds the static side of each chart: its card template, and the keys under which its reply
 * stores the values together with their translation keys. The builders combine the two by chart
 * id. The order of the arrays is the order on screen, except for the scans legend, which has an
 * index of its own. The key types derived from the tables and funnels restrict each builder to the
 * charts it can format.
 */
import { BrontideColor } from '@app/core/common/colors';
import {
  ActionCenterChart,
  ActionCenterChartId,
  ActionCenterTableLayout,
  ActionCenterWidgetType,
  ActionCenterWidgetWidth,
  ColumnMap,
} from './action-center-chart';

const { FULL, HALF } = ActionCenterWidgetWidth;
const { GRAPH, TABLE } = ActionCenterWidgetType;
const Id = ActionCenterChartId;

const charts = 'actionCenter.charts';
/**
 * Shared by several templates, so a change here moves every chart that uses it.
 */
const halfWhenWide = { mobile: FULL, desktop: FULL, wide: HALF };
const full = { mobile: FULL, desktop: FULL, wide: FULL };

/** What each chart is before its data come. */
export const ActionCenterChartTemplates: Readonly<Record<ActionCenterChartId, ActionCenterChart>> =
  {
    [Id.ACQUISITION_WIN_RATE]: {
      title: `${charts}.acquisitionWinRate.title`,
      description: `${charts}.acquisitionWinRate.description`,
      widgetType: TABLE,
      sizeInList: halfWhenWide,
      layoutType: ActionCenterTableLayout.LAYOUT_4_COLUMNS,
    },
    [Id.OBD_UTILIZATION]: {
      title: `${charts}.obdUtilization.title`,
      widgetType: TABLE,
      sizeInList: halfWhenWide,
      layoutType: ActionCenterTableLayout.LAYOUT_5_COLUMNS,
    },
    [Id.APPRAISER_EFFICIENCY]: {
      title: `${charts}.appraiserEfficiency.title`,
      description: `${charts}.appraiserEfficiency.description`,
      widgetType: TABLE,
      sizeInList: full,
      layoutType: ActionCenterTableLayout.LAYOUT_8_COLUMNS,
    },
    [Id.LEADS]: {
      title: `${charts}.30DayLead.title`,
      description: `${charts}.30DayLead.description`,
      widgetType: GRAPH,
      sizeInList: halfWhenWide,
    },
    [Id.APPRAISALS]: {
      title: `${charts}.30DayAppraisal.title`,
      description: `${charts}.30DayAppraisal.description`,
      widgetType: GRAPH,
      sizeInList: halfWhenWide,
    },
    [Id.SCANS]: {
      title: `${charts}.monthlyObdScans.title`,
      description: `${charts}.monthlyObdScans.description`,
      widgetType: GRAPH,
      sizeInList: full,
    },
  };

/**
 * Numbers the columns from 1 in the order of the keys. For acquisitionWinRate the first key gives
 * column1 with key type and translation key
 * actionCenter.charts.acquisitionWinRate.columns.type.header, and winRate becomes column4.
 */
function columnsOf(chart: ActionCenterChartId, keys: readonly string[]): ColumnMap {
  return Object.fromEntries(
    keys.map((key, index) => [
      `column${index + 1}`,
      { key, translationKey: `${charts}.${chart}.columns.${key}.header` },
    ]),
  );
}

/**
 * The number of keys has to agree with the layoutType in the template of the same chart: 4, 5 and
 * 8 here. Adding a column means changing both.
 */
const TABLE_COLUMNS = {
  [Id.ACQUISITION_WIN_RATE]: columnsOf(Id.ACQUISITION_WIN_RATE, [
    'type',
    'appraisals',
    'acquired',
    'winRate',
  ]),
  [Id.OBD_UTILIZATION]: columnsOf(Id.OBD_UTILIZATION, [
    'type',
    'appraisals',
    'obdScans',
    'efficiency',
    'savings',
  ]),
  [Id.APPRAISER_EFFICIENCY]: columnsOf(Id.APPRAISER_EFFICIENCY, [
    'appraiser',
    'appraisals',
    'percentOfTotalAppraisals',
    'obdScanned',
    'colorSelected',
    '11OrMorePhotos',
    'treadDepth',
    'vhrEnabled',
  ]),
};
/**
 * Derived from the object, so a new table is accepted by formatTable as soon as its columns are
 * listed.
 */
export type TableChartId = keyof typeof TABLE_COLUMNS;

/** A value that the reply holds under `key`. */
export interface Labelled {
  readonly key: string;
  readonly translationKey: string;
}

/**
 * The series are the bars within a group, the categories are the groups, and the KPIs are the
 * tiles above the chart. Series and KPI keys may coincide, since they are looked up in separate
 * parts of the reply.
 */
export interface FunnelDefinition {
  readonly series: readonly (Labelled & { readonly color: BrontideColor })[];
  readonly categories: readonly Labelled[];
  readonly kpis: readonly Labelled[];
}

/**
 * Takes the reply's key and the text's path apart, because they can differ: thirdParty in the
 * reply is labelled by 30DayLead.category.3rdParty.name. Only the path gets the common prefix.
 */
const labelled = (key: string, translationKey: string): Labelled => ({
  key,
  translationKey: `${charts}.${translationKey}`,
});

/**
 * The satisfies check keeps the inferred type. With a plain annotation, keyof would yield all
 * chart ids and FunnelChartId would no longer exclude tables and scans.
 */
const FUNNELS = {
  [Id.LEADS]: {
    series: [
      {
        ...labelled('leadSent', '30DayLead.series.leadSent.header'),
        color: BrontideColor.Glacier,
      },
      {
        ...labelled('followedUp', '30DayLead.series.followedUp.header'),
        color: BrontideColor.Malibu,
      },
      { ...labelled('acquired', '30DayLead.series.acquired.header'), color: BrontideColor.Moss },
    ],
    categories: [
      labelled('thirdParty', '30DayLead.category.3rdParty.name'),
      labelled('dealerWebsite', '30DayLead.category.dealerWebsite.name'),
      labelled('serviceDrive', '30DayLead.category.serviceDrive.name'),
    ],
    kpis: [
      labelled('leadSent', '30DayLead.kpis.leadSent'),
      labelled('followedUp', '30DayLead.kpis.followedUp'),
      labelled('acquired', '30DayLead.kpis.acquired'),
    ],
  },
  [Id.APPRAISALS]: {
    series: [
      {
        ...labelled('appraisalStarted', '30DayAppraisal.series.appraisalStarted.header'),
        color: BrontideColor.Malibu,
      },
      {
        ...labelled('acquired', '30DayAppraisal.series.acquired.header'),
        color: BrontideColor.Moss,
      },
    ],
    categories: [
      labelled('auction', '30DayAppraisal.category.auction.name'),
      labelled('drivewayAppraisal', '30DayAppraisal.category.drivewayAppraisal.name'),
      labelled('showroom', '30DayAppraisal.category.showroom.name'),
    ],
    kpis: [
      labelled('appraisalStarted', '30DayAppraisal.kpis.appraisalStarted'),
      labelled('acquired', '30DayAppraisal.kpis.acquired'),
    ],
  },
} satisfies Partial<Record<ActionCenterChartId, FunnelDefinition>>;
export type FunnelChartId = keyof typeof FUNNELS;

export interface ScanSeries extends Labelled {
  readonly color: BrontideColor;
  /** Savings have an axis of their own. */
  readonly isSavings: boolean;
  /** Averages stand as wide columns behind the dealership's own narrow ones. */
  readonly isAverage: boolean;
  /**
   * Position in the legend and the tooltip, counted from 0 and independent of the place in the
   * array.
   */
  readonly legendIndex: number;
}

/**
 * In both pairs units come before savings, and this order matters: bars on one axis are placed
 * side by side in array order. The averages are 14 pixels wide with a gap of about 4, your own are
 * 6 wide with a gap of 12. Both make 18 from middle to middle, so each narrow column stands
 * centred on its average.
 */
const SCAN_SERIES: readonly ScanSeries[] = [
  {
    ...labelled('avgUnits', 'scans.series.avgUnitsScanned.header'),
    color: BrontideColor.Glacier,
    isSavings: false,
    isAverage: true,
    legendIndex: 1,
  },
  {
    ...labelled('avgSavings', 'scans.series.avgDeductionSavings.header'),
    color: BrontideColor.Moss,
    isSavings: true,
    isAverage: true,
    legendIndex: 3,
  },
  {
    ...labelled('yourUnits', 'scans.series.yourUnitsScanned.header'),
    color: BrontideColor.Malibu,
    isSavings: false,
    isAverage: false,
    legendIndex: 0,
  },
  {
    ...labelled('yourSavings', 'scans.series.yourDeductionSavings.header'),
    color: BrontideColor.Emerald,
    isSavings: true,
    isAverage: false,
    legendIndex: 2,
  },
];

/**
 * The reply is read by these short month names, and the chart follows this order whatever the
 * order in the reply. For jan the label is actionCenter.charts.scans.category.jan.
 */
const SCAN_MONTHS = 'jan feb mar apr may jun jul aug sep oct nov dec'
  .split(' ')
  .map((month) => labelled(month, `scans.category.${month}`));

/** How the reply behind each chart is laid out. */
export const ActionCenterChartDefinitions = {
  ...TABLE_COLUMNS,
  ...FUNNELS,
  [Id.SCANS]: { series: SCAN_SERIES, categories: SCAN_MONTHS },
};
