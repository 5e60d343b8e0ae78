/*
 * Chooses the one message key for an appraisal's scan by asking its facts in a fixed order, where
 * the first match wins. An earlier scan's date outranks any items, and a yellow report outranks
 * the view the user is in.
 */
import type { VexaUser } from '@app/core/session/model/user';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { isObdScanRequiredAndMissing } from './scan-requirement';

export type ObdMessageKey =
  | 'previousScanExists'
  | 'noValueImpactingIssues'
  | 'detailMode'
  | 'estimateMode'
  | 'noIssues'
  | 'noScan';

export interface ObdMessageFacts {
  appraisal: Appraisal;
  user: VexaUser | null | undefined;
  isDetail: boolean;
  isReadOnly: boolean;
  reportColor: string | null | undefined;
}

/** What the status bar says about the scan of an appraisal. */
export function obdMessageKey(facts: ObdMessageFacts): ObdMessageKey {
  const { appraisal, user, isDetail, isReadOnly } = facts;
  // Gray counts as no report, so the check for a required scan sees null.
  const reportColor = facts.reportColor === 'gray' ? null : facts.reportColor;
  if (appraisal.lastScanDate) return 'previousScanExists';
  if (appraisal.obd2?.items?.length) {
    if (reportColor === 'yellow') return 'noValueImpactingIssues';
    if (isDetail) return 'detailMode';
    return isReadOnly ? 'noIssues' : 'estimateMode';
  }
  // Reached only when the appraisal has no scan items.
  return isObdScanRequiredAndMissing(user, reportColor) ? 'noScan' : 'noIssues';
}
