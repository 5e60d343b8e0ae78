/*
 * Tells whether a dealer with a scanner demands a scan, and whether it is still lacking.
 */
import type { VexaUser } from '@app/core/session/model/user';

export function isObdScanRequired(user: VexaUser | null | undefined): boolean {
  const dealer = user?.profile.dealer;
  return !!dealer?.obd_enabled && !!dealer.require_obd_scan_in_appraisals;
}

export function isObdScanRequiredAndMissing(
  user: VexaUser | null | undefined,
  color: string | null | undefined,
): boolean {
  // A non-empty color counts as a scan, 'gray' included.
  return isObdScanRequired(user) && !color;
}
