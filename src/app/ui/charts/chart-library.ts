/*
 * Registers the parts of the charting library in use and creates charts with the application's
 * font, colours and month names. Registration runs once, when the module is first loaded, and so
 * precedes each createChart. A kind of series or component that is missing from the list cannot be
 * drawn. The caller owns the chart it gets and has to dispose of it.
 */
import { BrontideColor } from '@app/core/common/colors';
import { monthAbbreviation } from '@app/core/utils/dates';
import { range } from '@app/core/utils/lists';
import { BarChart, HeatmapChart, LineChart } from 'echarts/charts';
import {
  GridComponent,
  LegendPlainComponent,
  TitleComponent,
  ToolboxComponent,
  TooltipComponent,
  VisualMapContinuousComponent,
} from 'echarts/components';
import { type registerLocale, init, use } from 'echarts/core';
import { SVGRenderer } from 'echarts/renderers';

// Only `import()` reaches this file: the library weighs more than most pages.
use([
  BarChart,
  GridComponent,
  HeatmapChart,
  LegendPlainComponent,
  LineChart,
  SVGRenderer,
  TitleComponent,
  ToolboxComponent,
  TooltipComponent,
  VisualMapContinuousComponent,
]);

/**
 * Common to the three kinds of axis. The spreads in theme are shallow, so an override such as
 * splitLine replaces the whole entry, colour included.
 */
const axis = {
  axisLine: { lineStyle: { color: BrontideColor.Iron } },
  axisTick: { show: false },
  axisLabel: { color: BrontideColor.DarkGrey, fontSize: 11 },
  nameTextStyle: { color: BrontideColor.DarkGrey, fontSize: 11 },
  splitLine: { lineStyle: { color: BrontideColor.AthensGray } },
};

/**
 * Series take the colours in this order, and an eighth series starts again with the first.
 */
function theme(font: string) {
  return {
    color: [
      BrontideColor.Malibu,
      BrontideColor.Astronaut,
      BrontideColor.Copper,
      BrontideColor.Sage,
      BrontideColor.Terracotta,
      BrontideColor.Wisteria,
      BrontideColor.Glacier,
    ],
    textStyle: { fontFamily: font, fontSize: 12 },
    title: { textStyle: { color: BrontideColor.BlueStone, fontSize: 12 } },
    legend: { textStyle: { color: BrontideColor.DarkGrey, fontSize: 11 } },
    tooltip: { textStyle: { color: BrontideColor.BlueStone, fontSize: 12 } },
    categoryAxis: { ...axis, splitLine: { show: false } },
    valueAxis: { ...axis, axisLine: { show: false } },
    timeAxis: { ...axis, splitLine: { show: false } },
  };
}

/** An empty chart that fills the element and looks like the rest of the application. */
export function createChart(element: HTMLElement) {
  // Months count from 0 in Date, and the day defaults to the first, so no month can spill over
  // into the next.
  const monthAbbr = range(0, 11).map((month) => monthAbbreviation(new Date(2026, month)));
  // The library's own English fills the rest.
  const locale = { time: { monthAbbr } } as Parameters<typeof registerLocale>[1];
  // The font is read once, at creation; a later change of the element's font does not reach the
  // chart.
  return init(element, theme(getComputedStyle(element).fontFamily), { locale });
}

/**
 * Derived from the function, so other code can name the type through a type import without loading
 * the library.
 */
export type Chart = ReturnType<typeof createChart>;
