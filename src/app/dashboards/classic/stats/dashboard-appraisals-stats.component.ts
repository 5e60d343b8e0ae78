/*
 * Prepares the appraisal figures for the shared statistics block: the store's data, a line with
 * the won and lost counts, and four coloured segments by kind of appraisal.
 */
import { Component } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { getConsumerOfferTranslationKey } from '@app/vehicle/record/model/branding';
import type { AppraisalsStats } from '../store/dashboard-state';
import { StatsBlockBase, statsBlockImports } from './stats-block.base';

@Component({
  selector: 'dashboard-appraisals-stats',
  imports: statsBlockImports,
  templateUrl: './stats-block.html',
  styleUrl: './stats-detail.scss',
})
export class DashboardAppraisalsStatsComponent extends StatsBlockBase<'appraisals'> {
  protected readonly kind = 'appraisals';

  protected figuresOf({ data }: AppraisalsStats) {
    // The name of the offer segment depends on the branding, so its key is looked up instead of
    // fixed.
    const offer = getConsumerOfferTranslationKey(this.branding);
    // The no-break space keeps a label and its number on the same line.
    const counted = (key: 'won' | 'lost') => `${this.translation.label(key)}\u00a0${data[key]}`;
    return {
      ...data,
      detail: `${counted('won')} | ${counted('lost')}`,
      segments: [
        this.segment(data.offer, BrontideColor.Astronaut, offer),
        this.segment(data.estimate, BrontideColor.Malibu, 'estimate'),
        this.segment(data.service_lane, BrontideColor.Gray, 'serviceLane'),
        this.segment(data.dealer_appraisals, BrontideColor.Sage, 'dealerAppraisals'),
      ],
    };
  }
}
