/*
 * Turns raw replies into chart entries that are ready to render. Each builder starts from the
 * static template of its chart and adds what the reply provides, guided by the keys and their
 * order in the definitions: rows for tables, options and sometimes KPIs for graphs. Texts inside
 * the chart options are translated here, while the template's title and description stay
 * translation keys for the card to translate.
 */
import { BrontideColor } from '@app/core/common/colors';
import { dollarDisplay, numberDisplay } from '@app/core/utils/numbers';
import type { ChartOptions } from '@app/ui/charts/chart-options';
import { escapeHtml } from '@app/ui/charts/escape-html';
import { ActionCenterChart, ActionCenterChartId, TableRow } from './action-center-chart';
import {
  ActionCenterChartDefinitions,
  ActionCenterChartTemplates,
  FunnelChartId,
  FunnelDefinition,
  TableChartId,
} from './chart-definitions';

type Translate = (key: string) => string;

/** The values by series and category. */
type SeriesReply = Record<string, Record<string, { value?: number }>>;

/**
 * Both parts have to be present, since the builder indexes into them directly. Single series,
 * categories or KPIs may be missing.
 */
export interface FunnelReply {
  readonly series: SeriesReply;
  readonly kpis: Record<string, { units?: number; total?: number }>;
}

export interface ScansReply {
  readonly series: SeriesReply;
}

/**
 * Tooltip formatters are typed to receive one point or a list of them, depending on the trigger.
 * An empty list gives undefined, which is why callers guard the result.
 */
const firstOf = <T>(list: T | T[]) => (Array.isArray(list) ? list[0] : list);

/**
 * ECharts reads a dash as no data and leaves a gap. A value of 0 isn't replaced by it, because the
 * fallback applies to null and undefined only.
 */
const EMPTY_POINT = '-';
const blackLabels = { color: BrontideColor.Black };
const dottedLines = { lineStyle: { type: 'dotted' as const } };

export function formatTable(id: TableChartId, reply: unknown): ActionCenterChart {
  // A reply that isn't an array gives a table without rows instead of an exception. The copy is
  // shallow: the array is new, the row objects are those of the reply.
  const rows: TableRow[] = Array.isArray(reply) ? [...reply] : [];
  return {
    ...ActionCenterChartTemplates[id],
    data: { columnMap: ActionCenterChartDefinitions[id], rows },
  };
}

/** Horizontal bars: one group for each source, one bar for each stage. */
export function formatColumnChartInstance(
  id: FunnelChartId,
  { series, kpis }: FunnelReply,
  translate: Translate,
): ActionCenterChart {
  // The annotation gives both funnels one common type, so the code below can map over either. The
  // order of the categories runs from top to bottom, because the axis is inverted. A KPI that the
  // reply lacks stays undefined and its tile shows 0, whereas a missing bar is left out.
  const definition: FunnelDefinition = ActionCenterChartDefinitions[id];
  return {
    ...ActionCenterChartTemplates[id],
    kpis: definition.kpis.map(({ key, translationKey }) => ({
      title: translate(translationKey),
      units: kpis[key]?.units,
      total: kpis[key]?.total,
    })),
    chartOptions: {
      grid: { top: 32, right: 40, bottom: 8, left: 8, outerBoundsMode: 'same' },
      legend: { top: 0 },
      tooltip: {
        borderColor: BrontideColor.GrayChateau,
        // The result is inserted as HTML, so the translated names are escaped before they are
        // joined with the markup.
        formatter: (point) => {
          const { name, seriesName, value } = firstOf(point) ?? {};
          const count = numberDisplay(value as number, 0);
          return `${escapeHtml(name)}<br/>${escapeHtml(seriesName)}: <b>${count}</b><br/>`;
        },
      },
      xAxis: { type: 'value', min: 0, axisLabel: blackLabels, splitLine: dottedLines },
      yAxis: {
        type: 'category',
        inverse: true,
        data: definition.categories.map(({ translationKey }) => translate(translationKey)),
        axisLabel: blackLabels,
        axisPointer: { show: true, type: 'shadow' },
      },
      series: definition.series.map(({ key, translationKey, color }) => ({
        type: 'bar',
        name: translate(translationKey),
        color,
        barWidth: 10,
        barGap: '20%',
        label: { show: true, position: 'right' },
        data: definition.categories.map(
          (category) => series[key]?.[category.key]?.value ?? EMPTY_POINT,
        ),
      })),
    },
  };
}

/** Columns by month: the dealership's own figures in front of the averages. */
export function formatDoubleBarChartInstance(
  { series }: ScansReply,
  translate: Translate,
): ActionCenterChart {
  const definitions = ActionCenterChartDefinitions[ActionCenterChartId.SCANS];
  // The average units decide which months appear, in calendar order. The test is on the entry and
  // not on its number, so a month with a value of 0 stays. If avgUnits holds jan and mar, both
  // axes get two categories, and a feb present only in another series is dropped.
  const months = definitions.categories.filter(({ key }) => series['avgUnits']?.[key]);
  const categories = months.map(({ translationKey }) => translate(translationKey));
  // Each data array is aligned with the filtered months, so index 1 means mar in the example
  // above. The tooltip relies on this to find its values.
  const rows = definitions.series.map((definition) => ({
    ...definition,
    name: translate(definition.translationKey),
    data: months.map(({ key }) => series[definition.key]?.[key]?.value ?? EMPTY_POINT),
  }));
  // Sorts a copy, because sort works in place and the series below must keep the order of the
  // definitions. The legend and the tooltip then read: your units, average units, your savings,
  // average savings.
  const inLegendOrder = [...rows].sort((a, b) => a.legendIndex - b.legendIndex);
  return {
    ...ActionCenterChartTemplates[ActionCenterChartId.SCANS],
    chartOptions: {
      grid: { top: 40, right: 8, bottom: 8, left: 8, outerBoundsMode: 'same' },
      legend: { top: 0, data: inLegendOrder.map(({ name }) => name) },
      tooltip: {
        trigger: 'axis',
        borderColor: BrontideColor.GrayChateau,
        formatter: (points) => {
          // The points share one category, so the first gives the index for all four lines. The
          // lines come from the rows and not from the points, which keeps them in legend order.
          const month = firstOf(points)?.dataIndex ?? 0;
          const lines = inLegendOrder.map(
            ({ name, color, data }) =>
              `<br/><span style="color:${color}">●</span> ${escapeHtml(name)}: ${data[month]}`,
          );
          return `<b>${escapeHtml(categories[month])}</b>${lines.join('')}`;
        },
      },
      // Columns on an axis of their own are placed without regard to the others.
      xAxis: [
        { type: 'category', data: categories, axisLabel: blackLabels },
        { type: 'category', data: categories, show: false },
      ],
      yAxis: [unitsAxis(translate), savingsAxis(translate)],
      series: rows.map(({ name, color, data, isSavings, isAverage }) => ({
        type: 'bar',
        name,
        color,
        data,
        xAxisIndex: isAverage ? 1 : 0,
        yAxisIndex: isSavings ? 1 : 0,
        z: isAverage ? 1 : 2,
        // Both pairs have their middles 18 pixels apart.
        barWidth: isAverage ? 14 : 6,
        barGap: isAverage ? '28.6%' : '200%',
      })),
    } satisfies ChartOptions,
  };
}

const unitsAxis = (translate: Translate) => ({
  type: 'value' as const,
  name: translate('actionCenter.charts.scans.yAxis.unitsScanned.title'),
  min: 0,
  axisLabel: blackLabels,
  splitLine: dottedLines,
});

/**
 * Built on the units axis to share its type, minimum and grid lines. The axisLabel replaces the
 * inherited object as a whole, so the label colour has to be spread in again.
 */
const savingsAxis = (translate: Translate) => ({
  ...unitsAxis(translate),
  name: translate('actionCenter.charts.scans.yAxis.deductionSavings.title'),
  axisLabel: { ...blackLabels, formatter: (value: number) => dollarDisplay(value) ?? '' },
});
