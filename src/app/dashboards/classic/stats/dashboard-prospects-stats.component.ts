import { Component, computed } from '@angular/core';
import { getPartnerDisplayName } from '@app/core/common/branding';
import { BrontideColor } from '@app/core/common/colors';
import { withPercentSign } from '@app/core/utils/numbers';
import { StatsBlockBase, statsBlockImports } from './stats-block.base';

@Component({
  selector: 'dashboard-prospects-stats',
  imports: statsBlockImports,
  template: `
    <dashboard-stats-block
      data-qa="dashboard-stats-block-prospects"
      [title]="'prospects' | translate"
      [loaded]="stats()"
      [error]="error()"
      (retried)="load()"
    >
      <div left>
        {{ 'last30Days' | translate }}
        <div class="detail">{{ 'lookToBook' | label }} {{ percent(data()?.lookToBook) }}</div>
      </div>
      <stats-change
        right
        [count]="data()?.count"
        [change]="data()?.percentage"
        [caption]="'previous30Days' | translate"
      />
      <capsule-chart [config]="segments()" />
    </dashboard-stats-block>
  `,
  styleUrl: './stats-detail.scss',
})
export class DashboardProspectsStatsComponent extends StatsBlockBase<'prospects'> {
  protected readonly percent = withPercentSign;
  protected readonly data = computed(() => this.stats()?.data);
  protected readonly segments = computed(() => {
    const data = this.data();
    if (!data) return [];
    return [
      this.segment(data.dealer_website, BrontideColor.Malibu, 'dealerWebsite'),
      {
        value: data.dealer_source,
        color: BrontideColor.Gray,
        title: getPartnerDisplayName(this.branding) ?? '',
      },
    ];
  });

  constructor() {
    super('prospects');
  }
}
