/*
 * Arranges the prospects, appraisals, inventory and offers blocks in two sections; each block
 * loads its own figures, so one can fail alone. Narrow screens stack them all, from 768px the
 * sections stand side by side, and from 1440px all four share one row.
 */
import { Component } from '@angular/core';
import { DashboardStatsBlockComponent } from './dashboard-stats-block.component';

@Component({
  selector: 'dashboard-stats',
  imports: [DashboardStatsBlockComponent],
  template: `
    <section>
      <dashboard-stats-block kind="prospects" />
      <dashboard-stats-block kind="appraisals" />
    </section>
    <section>
      <dashboard-stats-block kind="inventory" />
      <dashboard-stats-block kind="offers" />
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
    [kind='appraisals'] {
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
