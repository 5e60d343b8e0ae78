import type { BarSeriesOption, HeatmapSeriesOption, LineSeriesOption } from 'echarts/charts';
import type {
  DataZoomComponentOption,
  GridComponentOption,
  LegendComponentOption,
  TitleComponentOption,
  ToolboxComponentOption,
  TooltipComponentOption,
  VisualMapComponentOption,
} from 'echarts/components';
import type { ComposeOption } from 'echarts/core';

/** The settings of a chart, in the charting library's own form, of the kinds that are loaded. */
export type ChartOptions = ComposeOption<
  | BarSeriesOption
  | DataZoomComponentOption
  | GridComponentOption
  | HeatmapSeriesOption
  | LegendComponentOption
  | LineSeriesOption
  | TitleComponentOption
  | ToolboxComponentOption
  | TooltipComponentOption
  | VisualMapComponentOption
>;

/** A clicked column, cell or point. */
export interface ChartPoint {
  readonly seriesIndex: number;
  readonly dataIndex: number;
  /** The category or the point's name. */
  readonly name: string;
  readonly value: unknown;
}

/** A chart is drawn from its width when it shows less in a narrow box. */
export type ChartOptionsByWidth = (width: number) => ChartOptions;
