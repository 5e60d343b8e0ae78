/*
 * Draws a grid of makes against the groups of a measure, each cell coloured by its number of
 * vehicles. The picker's choice goes to the store, whose cells hold a column index, a row index
 * and a count; the indexes point into the labels and the makes. Points are made from the cells one
 * for one, so the index that the chart reports in a click or a tooltip finds the cell again.
 * Without cells, the list state is shown with a retry.
 */
import { Component, computed, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import type { ChartOptions, ChartOptionsByWidth, ChartPoint } from '@app/ui/charts/chart-options';
import { ChartComponent } from '@app/ui/charts/chart.component';
import { escapeHtml } from '@app/ui/charts/escape-html';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import type { HeatmapCell } from '../store/dashboard-state';
import { DashboardStateService } from '../store/dashboard-state.service';
import { DashboardChartPickerComponent } from './dashboard-chart-picker.component';

/**
 * Pixels for each make; together with the room for the labels below, it sets the height of the
 * chart.
 */
const ROW_HEIGHT = 24;
const LABELS_HEIGHT = 60;
const NARROW = 480;
/** The labels may use the margins. */
const WHOLE_BOX = { top: 0, right: 0, bottom: 0, left: 0 };
/**
 * Lies outside the scale from white to the full colour, so that a cell without a count differs
 * from one with a count of 0.
 */
const EMPTY_CELL_COLOR = '#EFF7FD';
const FULL_CELL_COLOR = '#2dacf4';

/** How the inventory spreads over makes and over the groups of a measure. */
@Component({
  selector: 'dashboard-heatmap',
  imports: [ChartComponent, DashboardChartPickerComponent, ListStateComponent, TranslatePipe],
  template: `
    <dashboard-chart-picker
      title="inventoryDistributionByMake"
      (onTypesSet)="store.setHeatmapTypes($event.type, $event.subtype)"
    />
    @if (chartOptions(); as options) {
      <bront-chart
        [style.height.px]="height()"
        [options]="options"
        [label]="'inventoryDistributionByMake' | translate"
        (pointClick)="open($event)"
      />
    } @else {
      <list-state
        hasFailed
        failedText="dashboards.statsFailed"
        [isLoading]="isLoading()"
        (retried)="store.loadHeatmap()"
      />
    }
  `,
  styles: `
    list-state {
      height: 360px;
    }
  `,
  styleUrl: './chart-card.scss',
})
export class DashboardHeatmapComponent {
  protected readonly store = inject(DashboardStateService);
  private readonly translation = inject(TranslationService);

  protected readonly isLoading = this.store.selectSignal(({ heatmapLoading }) => heatmapLoading);
  private readonly chart = this.store.selectSignal(
    ({ heatmapData, heatmapMakes, heatmapXAxisLabels }) => ({
      cells: heatmapData,
      makes: heatmapMakes ?? [],
      labels: heatmapXAxisLabels ?? [],
    }),
  );
  /**
   * The chart grows with the makes instead of squeezing them: 10 makes give 10 * 24 + 60 = 300
   * pixels.
   */
  protected readonly height = computed(
    () => this.chart().makes.length * ROW_HEIGHT + LABELS_HEIGHT,
  );
  protected readonly chartOptions = computed((): ChartOptionsByWidth | null => {
    const { cells } = this.chart();
    // Missing cells pass through as null and bring up the list state. An empty array still yields
    // a drawing function.
    return cells && ((width) => this.draw(cells, width));
  });

  constructor() {
    this.store.loadHeatmap();
  }

  protected open({ dataIndex }: ChartPoint): void {
    // An index without a cell leaves both values undefined, and the click is ignored. The test is
    // against undefined because column 0 and row 0 are valid.
    const [column, row] = this.chart().cells?.[dataIndex] ?? [];
    if (column === undefined || row === undefined) return;
    // The store gets the column as an index but the make as its name.
    this.store.heatmapClicked(column, this.chart().makes[row] ?? '');
  }

  /**
   * Every label is shown, and those of the columns are tilted below a width of 480 to fit. The
   * inverted axis puts the first make at the top. The scale ends at the highest count, but at 1 or
   * more: counts of 3, null and 7 give 7, while cells with nothing but 0 or null give 1 and so
   * keep a range to colour by.
   */
  private draw(cells: readonly HeatmapCell[], width: number): ChartOptions {
    const { makes, labels } = this.chart();
    return {
      grid: { top: 0, right: 0, bottom: LABELS_HEIGHT, left: 0, outerBounds: WHOLE_BOX },
      xAxis: {
        type: 'category',
        data: labels,
        axisLabel: { color: BrontideColor.Black, interval: 0, rotate: width < NARROW ? 45 : 0 },
      },
      yAxis: { type: 'category', data: makes, inverse: true, axisLabel: { interval: 0 } },
      visualMap: {
        show: false,
        min: 0,
        max: Math.max(1, ...cells.map(([, , count]) => count ?? 0)),
        inRange: { color: [BrontideColor.White, FULL_CELL_COLOR] },
      },
      tooltip: { formatter: (cell) => this.describe(cells[dataIndexOf(cell)]) },
      series: [
        {
          type: 'heatmap',
          data: cells.map(toPoint),
          label: { show: true, color: BrontideColor.Black },
          itemStyle: { borderColor: BrontideColor.White, borderWidth: 1 },
        },
      ],
    };
  }

  /**
   * Only a null count reads as not available; 0 is printed as a number. Make and label are escaped
   * because the result is rendered as HTML.
   */
  private describe(cell?: HeatmapCell): string {
    if (!cell) return '';
    const [column, row, count] = cell;
    const { makes, labels } = this.chart();
    const text = (key: string) => this.translation.translate(key);
    return [
      `<b>${text('make')}:</b> ${escapeHtml(makes[row])}`,
      `${text('days')}: <b>${escapeHtml(labels[column])}</b>`,
      `${text('units')}: <b>${count ?? text('na')}</b>`,
    ].join('<br/>');
  }
}

/** Empty cells have a colour of their own, outside of the scale. */
function toPoint([column, row, count]: HeatmapCell) {
  // A count of 0 stays on the scale and appears white with its label. For null, the 0 below merely
  // fills the place: the point is taken off the scale and its label hidden, so that nobody reads
  // it as a count.
  if (count !== null) return { value: [column, row, count] };
  return {
    value: [column, row, 0],
    visualMap: false,
    itemStyle: { color: EMPTY_CELL_COLOR },
    label: { show: false },
  };
}

function dataIndexOf(point: { dataIndex: number } | { dataIndex: number }[]): number {
  // Without a point, -1 finds no cell, and describe then returns an empty text.
  return (Array.isArray(point) ? point[0] : point)?.dataIndex ?? -1;
}
