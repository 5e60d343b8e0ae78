import { Component, computed } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { getConsumerOfferTranslationKey } from '@app/vehicle/record/model/branding';
import { StatsBlockBase, statsBlockImports } from './stats-block.base';

@Component({
  selector: 'dashboard-appraisals-stats',
  imports: statsBlockImports,
  template: `
    <dashboard-stats-block
      data-qa="dashboard-stats-block-appraisals"
      [title]="'appraisals' | translate"
      [loaded]="stats()"
      [error]="error()"
      (retried)="load()"
    >
      <div left>
        {{ 'last30Days' | translate }}
        <div class="detail">
          {{ 'won' | label }}&nbsp;{{ data()?.won }} | {{ 'lost' | label }}&nbsp;{{ data()?.lost }}
        </div>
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
export class DashboardAppraisalsStatsComponent extends StatsBlockBase<'appraisals'> {
  protected readonly data = computed(() => this.stats()?.data);
  protected readonly segments = computed(() => {
    const data = this.data();
    if (!data) return [];
    return [
      this.segment(
        data.offer,
        BrontideColor.Astronaut,
        getConsumerOfferTranslationKey(this.branding),
      ),
      this.segment(data.estimate, BrontideColor.Malibu, 'estimate'),
      this.segment(data.service_lane, BrontideColor.Gray, 'serviceLane'),
      this.segment(data.dealer_appraisals, BrontideColor.Sage, 'dealerAppraisals'),
    ];
  });

  constructor() {
    super('appraisals');
  }
}
