/*
 * Shapes the prospects reply for the shared stats block template: the look-to-book rate as detail
 * text, and prospects split by website and partner source. Loading and error state come from the
 * base class, which also supplies the dealer's branding.
 */
import { Component } from '@angular/core';
import { getPartnerDisplayName } from '@app/core/common/branding';
import { BrontideColor } from '@app/core/common/colors';
import { withPercentSign } from '@app/core/utils/numbers';
import type { ProspectsStats } from '../store/dashboard-state';
import { StatsBlockBase, statsBlockImports } from './stats-block.base';

@Component({
  selector: 'dashboard-prospects-stats',
  imports: statsBlockImports,
  templateUrl: './stats-block.html',
  styleUrl: './stats-detail.scss',
})
export class DashboardProspectsStatsComponent extends StatsBlockBase<'prospects'> {
  protected readonly kind = 'prospects';

  protected figuresOf({ data }: ProspectsStats) {
    // A brand name is no translation key, so its segment is built by hand instead of through
    // segment().
    const title = getPartnerDisplayName(this.branding) ?? '';
    return {
      ...data,
      detail: `${this.translation.label('lookToBook')} ${withPercentSign(data.lookToBook)}`,
      segments: [
        this.segment(data.dealer_website, BrontideColor.Malibu, 'dealerWebsite'),
        { value: data.dealer_source, color: BrontideColor.Gray, title },
      ],
    };
  }
}
