import { Component, computed } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { StatsBlockBase, statsBlockImports } from './stats-block.base';

@Component({
  selector: 'dashboard-offers-stats',
  imports: statsBlockImports,
  template: `
    <dashboard-stats-block
      data-qa="dashboard-stats-block-offers"
      [title]="'offers' | translate"
      [loaded]="stats()"
      [error]="error()"
      (retried)="load()"
    >
      <span left>{{ 'last30Days' | translate }}</span>
      <stats-change
        right
        [count]="data()?.count"
        [change]="data()?.percentage"
        [caption]="'previous30Days' | translate"
      />
      <capsule-chart [config]="segments()" />
    </dashboard-stats-block>
  `,
})
export class DashboardOffersStatsComponent extends StatsBlockBase<'offers'> {
  protected readonly data = computed(() => this.stats()?.data);
  protected readonly segments = computed(() => {
    const data = this.data();
    if (!data) return [];
    return [
      this.segment(data.sold, BrontideColor.Sage, 'sold'),
      this.segment(data.pending, BrontideColor.Copper, 'pending'),
    ];
  });

  constructor() {
    super('offers');
  }
}
