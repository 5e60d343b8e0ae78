/*
 * Lays out the heatmap above the bar chart, or beside it in equal columns from 1024px; both use
 * the store directly, so no data passes through here.
 */
import { Component } from '@angular/core';
import { DashboardBarchartComponent } from './dashboard-barchart.component';
import { DashboardHeatmapComponent } from './dashboard-heatmap.component';

@Component({
  selector: 'dashboard-charts',
  imports: [DashboardBarchartComponent, DashboardHeatmapComponent],
  template: `
    <dashboard-heatmap />
    <dashboard-barchart />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
    }

    @media (min-width: 1024px) {
      :host {
        grid-template-columns: repeat(2, minmax(0, 1fr));
      }
    }
  `,
})
export class DashboardChartsComponent {}
