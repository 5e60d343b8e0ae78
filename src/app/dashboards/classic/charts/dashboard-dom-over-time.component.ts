/*
 * Draws a stacked column per week that splits the inventory into three age groups. The constructor
 * asks the store for the data, a delayed stream turns the loaded state into weeks and series, and
 * the chart calls the resulting function with its width to get its options. Weeks and counts are
 * matched by position all the way, so they have to be cut alike. When loading ends without weeks,
 * the list state offers a retry.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { dateInForm } from '@app/core/utils/dates';
import type { ChartOptions, ChartOptionsByWidth } from '@app/ui/charts/chart-options';
import { ChartComponent } from '@app/ui/charts/chart.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { addDays } from 'date-fns';
import { delay, filter, map } from 'rxjs';
import { DashboardStateService } from '../store/dashboard-state.service';

/** The page's other charts come first. */
const PAUSE = 250;
/**
 * Compared with the width that the chart passes in, not with that of the window.
 */
const NARROW = 680;
const WEEKS_WHEN_NARROW = 12;

/**
 * One age group; counts[i] belongs to the week at the same index.
 */
interface AgeSeries {
  readonly name: string;
  readonly color: string;
  readonly counts: readonly number[];
}

/** How old the inventory was, week by week. */
@Component({
  selector: 'dashboard-dom-over-time',
  imports: [ChartComponent, ListStateComponent, TranslatePipe],
  template: `
    <h2>{{ 'inventoryOverTime' | translate }}</h2>
    @if (chartOptions(); as options) {
      <bront-chart [options]="options" [label]="'inventoryOverTime' | translate" />
    } @else {
      <list-state
        hasFailed
        failedText="dashboards.statsFailed"
        [isLoading]="!hasFailed()"
        (retried)="store.getDomOverTimeData()"
      />
    }
  `,
  styles: `
    bront-chart,
    list-state {
      height: 320px;
    }
  `,
  styleUrl: './chart-card.scss',
})
export class DashboardDomOverTimeComponent {
  protected readonly store = inject(DashboardStateService);
  private readonly translation = inject(TranslationService);

  /**
   * Loaded without weeks means failure. This signal isn't delayed, unlike the chart's data below.
   */
  protected readonly hasFailed = this.store.selectSignal(
    ({ domOverTimeLoaded, domOverTimeWeeks }) => domOverTimeLoaded && !domOverTimeWeeks,
  );
  /**
   * Each state arrives 250 ms late, and those not yet loaded are dropped, so the signal is
   * undefined at first. The store emits for changes elsewhere on the page too; comparing the weeks
   * by reference keeps these from redrawing the chart. New counts therefore show only if they come
   * with a new array of weeks.
   */
  private readonly chart = toSignal(
    this.store.state$.pipe(
      delay(PAUSE),
      filter(({ domOverTimeLoaded }) => domOverTimeLoaded),
      map(({ domOverTimeWeeks, domOverTimeBad, domOverTimeAverage, domOverTimeGood }) => ({
        weeks: domOverTimeWeeks,
        series: [
          { name: '61+', color: BrontideColor.Terracotta, counts: domOverTimeBad ?? [] },
          { name: '31-60', color: BrontideColor.Glacier, counts: domOverTimeAverage ?? [] },
          { name: '1-30', color: BrontideColor.Astronaut, counts: domOverTimeGood ?? [] },
        ],
      })),
    ),
    { equal: (a, b) => a?.weeks === b?.weeks },
  );
  protected readonly chartOptions = computed((): ChartOptionsByWidth | null => {
    const { weeks, series } = this.chart() ?? {};
    if (!weeks || !series) return null;
    return (width) => {
      // A negative start counts from the end: of 52 weeks, slice(-12) keeps indexes 40 to 51, the
      // latest if the weeks run forward. With fewer than 12 all stay, and slice(0) keeps
      // everything.
      const first = width < NARROW ? -WEEKS_WHEN_NARROW : 0;
      const shown = series.map((one) => ({ ...one, counts: one.counts.slice(first) }));
      return this.draw(weeks.slice(first), shown);
    };
  });

  constructor() {
    this.store.getDomOverTimeData();
  }

  /**
   * The series come with the oldest age group first, which is the order of the legend. They are
   * reversed for drawing, so that 61+ ends up on top of the stack.
   */
  private draw(weeks: readonly Date[], series: readonly AgeSeries[]): ChartOptions {
    return {
      grid: { top: 36, right: 0, bottom: 0, left: 8, outerBoundsMode: 'same' },
      legend: {
        top: 0,
        left: 0,
        itemGap: 16,
        data: series.map(({ name }) => name),
        backgroundColor: BrontideColor.White,
      },
      xAxis: {
        type: 'category',
        data: weeks.map((week) => dateInForm(week, 'MMM dd, yy') ?? ''),
        axisLabel: { color: BrontideColor.Black, rotate: 45, interval: 0 },
      },
      yAxis: { type: 'value', show: false },
      tooltip: {
        // The index counts within the weeks shown, so describe must get the same cut arrays and
        // not the full ones.
        formatter: (points) => {
          const { dataIndex = 0, seriesName } = (Array.isArray(points) ? points[0] : points) ?? {};
          return this.describe(weeks, series, dataIndex, seriesName);
        },
      },
      // Columns are stacked from the bottom up.
      series: [...series].reverse().map(({ name, color, counts }) => ({
        type: 'bar',
        stack: 'age',
        name,
        color,
        data: [...counts],
      })),
    };
  }

  /**
   * Builds the tooltip's HTML: the span of the week, the count of the group pointed at, and the
   * total of all groups.
   */
  private describe(
    weeks: readonly Date[],
    series: readonly AgeSeries[],
    index: number,
    name?: string,
  ): string {
    const week = weeks[index];
    // An index without a week gives an empty tooltip.
    if (!week) return '';
    const day = (date: Date) => dateInForm(date, 'MMM dd, yyyy');
    // A group without a count for this week adds 0: counts of 4, 10 and none make 14.
    const total = series.reduce((sum, { counts }) => sum + (counts[index] ?? 0), 0);
    const part = series.find((one) => one.name === name)?.counts[index];
    // The date marks the first day of the week, so six days are added for the last one: January 1
    // gives January 1 to January 7.
    return [
      `<b>${day(week)} - ${day(addDays(week, 6))}</b>`,
      `${name} ${this.translation.label('days')} <b>${part}</b>`,
      `${this.translation.label('totalUnits')} <b>${total}</b>`,
    ].join('<br/>');
  }
}
