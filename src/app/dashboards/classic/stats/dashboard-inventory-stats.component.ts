/*
 * Turns the inventory statistics into what the shared stats block template draws: count, change,
 * period, a line on open appraisals and two segments split at 60 days. The base class loads the
 * reply and calls the mapping; nothing here fetches or stores data.
 */
import { Component } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { dateDisplay, dateFromToday } from '@app/core/utils/dates';
import type { InventoryStats } from '../store/dashboard-state';
import { StatsBlockBase, statsBlockImports } from './stats-block.base';

@Component({
  selector: 'dashboard-inventory-stats',
  imports: statsBlockImports,
  templateUrl: './stats-block.html',
  styleUrl: './stats-detail.scss',
})
export class DashboardInventoryStatsComponent extends StatsBlockBase<'inventory'> {
  protected readonly kind = 'inventory';
  protected override readonly heading = '';
  /**
   * Worked out once per instance, so replies loaded again later by the same component still name
   * the same day.
   */
  private readonly thirtyDaysAgo = dateDisplay(dateFromToday({ days: -30 }));

  protected figuresOf(stats: InventoryStats) {
    return {
      count: stats.count,
      percentage: stats.change_30,
      period: `${this.translation.translate('since')} ${this.thirtyDaysAgo}`,
      detail: this.translation.label('needsAppraisals', String(stats.need_appraisals)),
      segments: [
        this.segment(stats.dii_under_60, BrontideColor.Sage, 'domUnder60'),
        this.segment(stats.dii_over_60, BrontideColor.Terracotta, 'dom60Plus'),
      ],
    };
  }
}
