import { Component } from '@angular/core';
import { DashboardAppraisalsStatsComponent } from './dashboard-appraisals-stats.component';
import { DashboardInventoryStatsComponent } from './dashboard-inventory-stats.component';
import { DashboardOffersStatsComponent } from './dashboard-offers-stats.component';
import { DashboardProspectsStatsComponent } from './dashboard-prospects-stats.component';

@Component({
  selector: 'dashboard-stats',
  imports: [
    DashboardAppraisalsStatsComponent,
    DashboardInventoryStatsComponent,
    DashboardOffersStatsComponent,
    DashboardProspectsStatsComponent,
  ],
  template: `
    <section>
      <dashboard-prospects-stats />
      <dashboard-appraisals-stats />
    </section>
    <section>
      <dashboard-inventory-stats />
      <dashboard-offers-stats />
    </section>
  `,
  styles: `
    :host,
    section {
      display: grid;
      grid-auto-columns: minmax(0, 1fr);
      gap: var(--space-3);
    }

    /* Room for what is still to come: nothing below moves then. */
    dashboard-appraisals-stats {
      --stats-height: 156px;
    }

    @media (min-width: 768px) {
      :host {
        grid-auto-flow: column;
        --stats-height: 156px;
      }
    }

    @media (min-width: 1440px) {
      section {
        grid-auto-flow: column;
      }
    }
  `,
})
export class DashboardStatsComponent {}
