/*
 * Converts the differently shaped replies of the four statistics into one form that a single block
 * can draw. statsReaders() fetches the translations and the branding once and returns a reader per
 * kind, and those readers share them through closures. The caller picks a reader by kind and
 * passes it the reply of that same kind.
 */
import { inject } from '@angular/core';
import { getPartnerDisplayName } from '@app/core/common/branding';
import { BrontideColor } from '@app/core/common/colors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { dateDisplay, dateFromToday } from '@app/core/utils/dates';
import { withPercentSign } from '@app/core/utils/numbers';
import { getConsumerOfferTranslationKey } from '@app/vehicle/record/model/branding';
import type { DashboardStatsKind, StatsByKind } from '../store/dashboard-state';
import type { CapsuleChartSegment } from './capsule-chart.component';

export interface StatsFigures {
  count: number;
  percentage: number;
  /** Without one, the last thirty days and those before. */
  period?: string;
  detail?: string;
  segments: CapsuleChartSegment[];
}

/**
 * A kind added to StatsByKind fails to compile here until it has a reader, and each reader accepts
 * only the reply of its kind.
 */
type Readers = { [Kind in DashboardStatsKind]: (stats: StatsByKind[Kind]) => StatsFigures };

/** What the figures of each kind mean. */
export function statsReaders(): Readers {
  // Needs an injection context, so call statsReaders() from a constructor or field initializer.
  const translation = inject(TranslationService);
  // Read once; a user who signs in later does not change the titles of existing readers.
  const branding = inject(VexaService).user?.profile.dealer.branding;
  const segment = (value: number, color: string, key: string | null): CapsuleChartSegment => ({
    value,
    color,
    title: key ? translation.translate(key) : '',
  });
  return {
    // The spread supplies count and percentage. The second segment takes its title from the
    // branding, which is a name and not a translation key.
    prospects: ({ data }) => ({
      ...data,
      detail: `${translation.label('lookToBook')} ${withPercentSign(data.lookToBook)}`,
      segments: [
        segment(data.dealer_website, BrontideColor.Malibu, 'dealerWebsite'),
        {
          value: data.dealer_source,
          color: BrontideColor.Gray,
          title: getPartnerDisplayName(branding) ?? '',
        },
      ],
    }),
    // Won and lost become text, not segments. With 4 won and 2 lost the detail reads as the two
    // labels with 4 and 2, parted by a bar; the non-breaking space keeps a label and its number on
    // one line.
    appraisals: ({ data }) => ({
      ...data,
      detail: (['won', 'lost'] as const)
        .map((key) => `${translation.label(key)}\u00a0${data[key]}`)
        .join(' | '),
      segments: [
        segment(data.offer, BrontideColor.Astronaut, getConsumerOfferTranslationKey(branding)),
        segment(data.estimate, BrontideColor.Malibu, 'estimate'),
        segment(data.service_lane, BrontideColor.Gray, 'serviceLane'),
        segment(data.dealer_appraisals, BrontideColor.Sage, 'dealerAppraisals'),
      ],
    }),
    // This reply is flat, so nothing is spread and its change is renamed to percentage. Setting
    // period replaces both default texts of the block.
    inventory: (stats) => ({
      count: stats.count,
      percentage: stats.change_30,
      period: `${translation.translate('since')} ${dateDisplay(dateFromToday({ days: -30 }))}`,
      detail: translation.label('needsAppraisals', String(stats.need_appraisals)),
      segments: [
        segment(stats.dii_under_60, BrontideColor.Sage, 'domUnder60'),
        segment(stats.dii_over_60, BrontideColor.Terracotta, 'dom60Plus'),
      ],
    }),
    // With no period, the block falls back to its texts for the last and the previous thirty days.
    offers: ({ data }) => ({
      ...data,
      segments: [
        segment(data.sold, BrontideColor.Sage, 'sold'),
        segment(data.pending, BrontideColor.Copper, 'pending'),
      ],
    }),
  };
}
