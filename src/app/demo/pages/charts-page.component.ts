/*
 * Shows a bar chart and a zoomable area chart, both fed with fixed options. Pressing a bar writes
 * the name of its point to a signal, which the output below the chart prints. The data is computed
 * without chance or the current date, so the page looks the same on every visit.
 */
import { Component, signal } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import type { ChartOptions } from '@app/ui/charts/chart-options';
import { ChartComponent } from '@app/ui/charts/chart.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

/**
 * One day in milliseconds, 86,400,000, the unit in which timestamps are counted.
 */
const DAY = 24 * 60 * 60 * 1000;

@Component({
  imports: [ChartComponent, DemoCaseComponent, DemoGroupComponent],
  template: `
    <demo-group name="bront-chart">
      <demo-case of="columns, pointClick">
        <bront-chart label="Units" [options]="columns" (pointClick)="clicked.set($event.name)" />
        <output>{{ clicked() }}</output>
      </demo-case>
      <demo-case of="area, zoomable">
        <bront-chart zoomable label="Value" [options]="area" />
      </demo-case>
    </demo-group>
  `,
  styles: `
    bront-chart {
      width: min(480px, 80vw);
      height: 220px;
    }
  `,
})
export default class ChartsPageComponent {
  protected readonly clicked = signal('');
  /**
   * Labels and values are paired by position: 1-30 has 42, 31-60 has 27 and 61+ has 11. Both
   * arrays need the same length.
   */
  protected readonly columns: ChartOptions = {
    grid: { top: 16, right: 8, bottom: 24, left: 40 },
    xAxis: { type: 'category', data: ['1-30', '31-60', '61+'] },
    yAxis: { type: 'value' },
    series: [{ type: 'bar', data: [42, 27, 11] }],
  };
  /**
   * Sixty daily points run from January 1 to March 1, 2026; the month argument of Date.UTC counts
   * from 0. Steps of a fixed length stay at midnight because UTC has no clock changes. The value
   * falls by 35 a day with a wave of up to 400 on top: 24,000 on day 0 and 22,262 on day 59. The
   * scale option frees the axis from starting at zero, which would flatten such a curve.
   */
  protected readonly area: ChartOptions = {
    grid: { top: 24, right: 8, bottom: 24, left: 56 },
    xAxis: { type: 'time' },
    yAxis: { type: 'value', scale: true },
    tooltip: { trigger: 'axis' },
    series: [
      {
        type: 'line',
        symbolSize: 4,
        areaStyle: { color: BrontideColor.LilyWhite, origin: 'start' },
        data: Array.from({ length: 60 }, (_, day) => [
          Date.UTC(2026, 0, 1) + day * DAY,
          Math.round(24_000 - day * 35 + 400 * Math.sin(day / 4)),
        ]),
      },
    ],
  };
}
