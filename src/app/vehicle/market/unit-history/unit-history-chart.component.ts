/*
 * Fetches the value history for the open appraisal's gid as soon as it is created and draws it as
 * a line over time. Two signals steer the template: hasFailed comes first and offers a retry
 * through load(), then points decides between loader, chart and the text for an empty history. The
 * chart options are computed from points, so a new answer redraws the chart without further calls.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { logError } from '@app/core/session/http/errors';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { dateDisplay } from '@app/core/utils/dates';
import { dollarDisplay, numberDisplay } from '@app/core/utils/numbers';
import type { ChartOptions } from '@app/ui/charts/chart-options';
import { ChartComponent } from '@app/ui/charts/chart.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

type ValuePoint = readonly [time: number, value: number];

/**
 * The same blue as in fading below: 2d, ac and f4 are 45, 172 and 244. Change both together, or
 * the area no longer matches its line.
 */
const BLUE = '#2dacf4';
/** With commas: the charting library can't blend colours written otherwise. */
const fading = (opacity: number) => `rgba(45, 172, 244, ${opacity})`;

/** What vehicles like the open one were worth over time. */
@Component({
  selector: 'unit-history-chart',
  imports: [ChartComponent, ListStateComponent, LoaderComponent, TranslatePipe],
  template: `
    @let values = points();
    @if (hasFailed()) {
      <list-state hasFailed failedText="widgets.figuresNotLoaded" (retried)="load()" />
    } @else if (values === null) {
      <loader cover="none" title="loading" />
    } @else if (values.length) {
      <bront-chart zoomable [options]="options()" [label]="'historicalValues' | translate" />
    } @else {
      <p>{{ 'noHistoryFound' | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-4) 0;
    }

    bront-chart {
      height: 400px;
    }

    p {
      text-align: center;
    }
  `,
})
export class UnitHistoryChartComponent extends BaseComponent {
  private readonly translation = inject(TranslationService);
  private readonly vehicles = inject(VehicleService);
  /**
   * Read once, at creation. An appraisal without a gid is asked for with an empty string.
   */
  private readonly gid = inject(AppraisalStore).getAppraisal().gid ?? '';

  /**
   * Null means not answered yet and shows the loader; an empty list is an answer, and shows that
   * there is no history.
   */
  protected readonly points = signal<readonly ValuePoint[] | null>(null);
  protected readonly hasFailed = signal(false);
  protected readonly options = computed(() => this.buildOptions(this.points() ?? []));

  constructor() {
    super();
    // The injected fields are set once super() has returned, so load() can use them here.
    this.load();
  }

  /**
   * Also the way to try again: a failure leaves points at null, so clearing the flag first brings
   * back the loader until the next answer.
   */
  protected load(): void {
    this.hasFailed.set(false);
    const history$ = this.vehicles.getVehicleHistory<{ vehicle?: ValuePoint[] }>(this.gid);
    this.takeUntilDestroyed(history$).subscribe({
      // An answer without a vehicle list counts as an empty history; left undefined, it would slip
      // past the template's check for null and break on its length.
      next: ({ vehicle }) => this.points.set(vehicle ?? []),
      error: (error: unknown) => {
        logError(error);
        this.hasFailed.set(true);
      },
    });
  }

  private buildOptions(points: readonly ValuePoint[]): ChartOptions {
    const text = (key: string) => this.translation.translate(key);
    // With scale the value axis need not start at zero, so small changes in value stay visible.
    // The left margin of 72 has to hold the axis labels and the axis name, which stands 54 away
    // from the axis.
    return {
      title: { text: text('historicalValues'), left: 'center', textStyle: { fontSize: 10 } },
      grid: { left: 72, right: 16, top: 36, bottom: 32 },
      xAxis: { type: 'time' },
      yAxis: {
        type: 'value',
        scale: true,
        name: text('vehicleValue'),
        nameLocation: 'middle',
        nameGap: 54,
        axisLabel: { formatter: (value: number) => numberDisplay(value) ?? '' },
      },
      tooltip: {
        trigger: 'axis',
        // The library may pass one item or a list of them; flattening brings both to a list. The
        // first item's value is the pair handed over in the series data, time before value.
        formatter: (params) => {
          const [time, value] = [params].flat()[0]?.value as [number, number];
          return `${dateDisplay(time)}<br>${this.translation.label('price')} <b>${dollarDisplay(value, 0)}</b>`;
        },
      },
      series: {
        type: 'line',
        data: points.map(([time, value]) => [time, value]),
        symbol: 'circle',
        symbolSize: 4,
        itemStyle: { color: BLUE },
        lineStyle: { color: BLUE, width: 3 },
        emphasis: { lineStyle: { width: 1 } },
        areaStyle: {
          origin: 'start',
          color: {
            ...{ type: 'linear', x: 0, y: 0, x2: 0, y2: 1 },
            colorStops: [
              { offset: 0, color: fading(0.2) },
              { offset: 1, color: fading(0.1) },
            ],
          },
        },
      },
    };
  }
}
