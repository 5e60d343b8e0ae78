/*
 * Maps the offers reply to a count, a change and two chart segments, sold and pending; the base
 * class does the loading.
 */
import { Component } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import type { OffersStats } from '../store/dashboard-state';
import { StatsBlockBase, statsBlockImports } from './stats-block.base';

@Component({
  selector: 'dashboard-offers-stats',
  imports: statsBlockImports,
  templateUrl: './stats-block.html',
})
export class DashboardOffersStatsComponent extends StatsBlockBase<'offers'> {
  protected readonly kind = 'offers';

  protected figuresOf({ data }: OffersStats) {
    const segments = [
      this.segment(data.sold, BrontideColor.Sage, 'sold'),
      this.segment(data.pending, BrontideColor.Copper, 'pending'),
    ];
    // The spread carries count and percentage over; period and detail stay unset.
    return { ...data, segments };
  }
}
