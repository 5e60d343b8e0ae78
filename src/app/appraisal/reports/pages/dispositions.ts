/*
 * Translates the flags and the status of a pending close into the list of badge labels for its
 * row.
 */
import { compact } from '@app/core/utils/lists';
import { AppraisalOutcome } from '@app/vehicle/record/model/codes';
import type { PendingCloseRow } from '../model/report-rows';

const outcomes: Record<number, string> = {
  [AppraisalOutcome.OPEN]: 'open',
  [AppraisalOutcome.WON]: 'won',
  [AppraisalOutcome.LOST]: 'lost',
};

/** What has become of the vehicle, and of the customer's wishes. */
export function dispositionsOf(row: PendingCloseRow): string[] {
  // The order here is the order of the badges. A vehicle with isInHVMS shows that badge instead of
  // its outcome, so a won one gives 'reports.badges.hvms' and no 'won'.
  return compact([
    row.suppressConsumerInfo === 0 ? 'reports.badges.consumer' : null,
    row.voi === 1 ? 'reports.badges.voi' : null,
    row.isOptin === 1 ? 'reports.badges.optIn' : null,
    row.isLowMIleage ? 'reports.badges.lowMileage' : null,
    row.isInHVMS ? 'reports.badges.hvms' : outcomes[row.status],
    row.pushedToIas ? 'reports.badges.ias' : null,
    row.pushedToVauto ? 'reports.badges.vauto' : null,
  ]);
}
