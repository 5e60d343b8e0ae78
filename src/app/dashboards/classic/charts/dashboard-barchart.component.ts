/*
 * Draws the bar chart of vehicle counts for the measure chosen in the picker above it. The
 * picker's choice goes to the store, the store's state comes back as signals, and the chart
 * options are computed anew from them. A click on a bar returns its index to the store. Until
 * there are counts, the list state stands in the chart's place and offers a retry.
 */
import { Component, computed, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { numberDisplay } from '@app/core/utils/numbers';
import type { ChartOptions } from '@app/ui/charts/chart-options';
import { ChartComponent } from '@app/ui/charts/chart.component';
import { escapeHtml } from '@app/ui/charts/escape-html';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { DashboardStateService } from '../store/dashboard-state.service';
import { DashboardChartPickerComponent } from './dashboard-chart-picker.component';

/**
 * Shared by the labels of both axes.
 */
const black = { color: BrontideColor.Black };

/** How many vehicles fall into each group of a measure. */
@Component({
  selector: 'dashboard-barchart',
  imports: [ChartComponent, DashboardChartPickerComponent, ListStateComponent, TranslatePipe],
  template: `
    <dashboard-chart-picker
      title="inventoryDistribution"
      (onTypesSet)="store.setBarchartTypes($event.type, $event.subtype)"
    />
    @if (chartOptions(); as options) {
      <bront-chart
        [options]="options"
        [label]="'inventoryDistribution' | translate"
        (pointClick)="store.barchartClicked($event.dataIndex)"
      />
    } @else {
      <list-state
        hasFailed
        failedText="dashboards.statsFailed"
        [isLoading]="isLoading()"
        (retried)="store.loadBarchart()"
      />
    }
  `,
  styles: `
    /* It stays in sight beside the heatmap, which is as long as there are makes. */
    :host {
      position: sticky;
      top: var(--space-3);
      align-self: start;
    }

    bront-chart,
    list-state {
      height: 360px;
    }
  `,
  styleUrl: './chart-card.scss',
})
export class DashboardBarchartComponent {
  protected readonly store = inject(DashboardStateService);
  private readonly translation = inject(TranslationService);

  protected readonly isLoading = this.store.selectSignal(({ barchartLoading }) => barchartLoading);
  /**
   * Counts and labels are matched by position: counts[2] is the bar over labels[2]. Missing labels
   * become an empty list, while missing counts stay as they are, since their absence decides
   * whether a chart is drawn.
   */
  private readonly chart = this.store.selectSignal(
    ({ barchartData, barchartXAxisLabels, barchartType }) => ({
      counts: barchartData,
      labels: barchartXAxisLabels ?? [],
      type: barchartType,
    }),
  );
  protected readonly chartOptions = computed((): ChartOptions | null => {
    const { counts, labels, type } = this.chart();
    // Null makes the template fall back to the list state. An empty array passes this test and
    // gives a chart without bars.
    if (!counts) return null;
    const measure = this.store.getChartTypeText(type);
    const units = this.translation.translate('units');
    // The value axis starts at 0, so bar heights compare truly, and its ticks are at least 1 apart
    // because vehicles come in whole numbers.
    return {
      grid: { top: 32, right: 8, bottom: 8, left: 8, outerBoundsMode: 'same' },
      xAxis: {
        type: 'category',
        data: labels,
        axisLabel: { ...black, hideOverlap: true },
        axisPointer: { show: true, type: 'shadow' },
      },
      yAxis: {
        type: 'value',
        min: 0,
        minInterval: 1,
        name: this.translation.translate('vehicleCount'),
        nameTextStyle: { align: 'left' },
        axisLabel: black,
      },
      tooltip: {
        // The chart library may hand over one point or a list of them; one series means the first
        // is enough. The result is rendered as HTML, hence the escaping of the measure and the
        // group label.
        formatter: (points) => {
          const index = (Array.isArray(points) ? points[0] : points)?.dataIndex ?? 0;
          const head = `<b>${escapeHtml(measure)}: ${escapeHtml(labels[index])}</b>`;
          return `${head}<br/>${units}: <b>${numberDisplay(counts[index], 0)}</b>`;
        },
      },
      series: [{ type: 'bar', data: counts, color: BrontideColor.Malibu, barMaxWidth: 48 }],
    };
  });

  constructor() {
    // The picker emits nothing for its starting choice, so the first load has to be asked for
    // here.
    this.store.loadBarchart();
  }
}
