import { Component, computed } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { dateDisplay, dateFromToday } from '@app/core/utils/dates';
import { StatsBlockBase, statsBlockImports } from './stats-block.base';

@Component({
  selector: 'dashboard-inventory-stats',
  imports: statsBlockImports,
  template: `
    <dashboard-stats-block
      data-qa="dashboard-stats-block-inventory"
      [title]="'inventory' | translate"
      [loaded]="stats()"
      [error]="error()"
      (retried)="load()"
    >
      <div left class="detail">{{ 'needsAppraisals' | label }} {{ data()?.need_appraisals }}</div>
      <stats-change
        right
        [count]="data()?.count"
        [change]="data()?.change_30"
        [caption]="('since' | translate) + ' ' + thirtyDaysAgo"
      />
      <capsule-chart [config]="segments()" />
    </dashboard-stats-block>
  `,
  styleUrl: './stats-detail.scss',
})
export class DashboardInventoryStatsComponent extends StatsBlockBase<'inventory'> {
  protected readonly thirtyDaysAgo = dateDisplay(dateFromToday({ days: -30 }));
  protected readonly data = this.stats;
  protected readonly segments = computed(() => {
    const data = this.data();
    if (!data) return [];
    return [
      this.segment(data.dii_under_60, BrontideColor.Sage, 'domUnder60'),
      this.segment(data.dii_over_60, BrontideColor.Terracotta, 'dom60Plus'),
    ];
  });

  constructor() {
    super('inventory');
  }
}
