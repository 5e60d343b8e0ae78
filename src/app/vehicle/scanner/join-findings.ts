/*
 * Works out the changes to an appraisal's lights and mechanical sections after a scan. Findings of
 * the former scan that are absent now are switched off, new ones are switched on, and both go as
 * one patch per section to withDisclosures. The result holds only changed parts of the appraisal,
 * not the whole of it.
 */
import type { Appraisal, DisclosureMap } from '@app/vehicle/record/model/appraisal';
import { disclosuresOf, withDisclosures } from '@app/vehicle/record/model/disclosures';
import type { ObdScanRecord } from '@app/vehicle/record/model/obd-scan';
import { isUnderWarranty } from '@app/vehicle/record/model/rules/kind';
import { createObdAdjustmentsLookup } from '@app/vehicle/record/store/appraisal-state';
import type { ObdPendingScan } from './types';

interface Scans {
  former: ObdScanRecord | null | undefined;
  latest: ObdScanRecord | undefined;
}

/**
 * The condition with what a scan found, and without what only the scan before had found. What a person
 * entered stays.
 */
export function joinFindings(
  appraisal: Appraisal,
  { hasLightsAdjustment2, hasMechanicalIssues2 }: ObdPendingScan,
  { former, latest }: Scans,
): Partial<Appraisal> {
  // Entries are taken back only if the latest scan has a colour other than gray and its scan_id
  // differs from the former one. Otherwise null stands in for the former items, so a repeated or
  // inconclusive scan clears nothing.
  const hasResult = !!latest?.color && latest.color !== 'gray';
  const isAnother = former?.scan_id !== latest?.scan_id;
  const { lights, mechanical } = createObdAdjustmentsLookup(
    hasResult && isAnother ? former?.items : null,
  );
  return {
    ...joinSection(appraisal, 'hasLightsAdjustment2', hasLightsAdjustment2?.[0], lights),
    ...joinSection(appraisal, 'hasMechanicalIssues2', hasMechanicalIssues2?.[0], mechanical),
  };
}

function joinSection(
  appraisal: Appraisal,
  field: 'hasLightsAdjustment2' | 'hasMechanicalIssues2',
  found: DisclosureMap = {},
  foundBefore: Record<string, true>,
): Partial<Appraisal> {
  const entries = disclosuresOf(appraisal, field);
  // A comment, an amount other than 0 or a photo marks an entry as a person's work, which keeps it
  // from being switched off.
  const isDescribed = (key: string): boolean =>
    !!entries[key]?.details.comment ||
    !!entries[key]?.details.amount ||
    !!appraisal.vehicle_images?.some(({ imageType }) => imageType === key);
  // If the former scan found A and B and this one only B, A gets value 0 unless it is described.
  const gone = Object.keys(foundBefore).filter((key) => !found[key]?.value && !isDescribed(key));
  // An entry that is already switched on is skipped, so its details aren't overwritten.
  const added = Object.entries(found).filter(([key, { value }]) => value && !entries[key]?.value);
  // Under warranty the 0 is spread last and replaces the amount from the findings. Otherwise this
  // is false, and spreading false adds nothing.
  const amount = isUnderWarranty(appraisal) && { amount: 0 };
  return withDisclosures(appraisal, field, {
    ...Object.fromEntries(gone.map((key) => [key, { value: 0 }] as const)),
    ...Object.fromEntries(
      added.map(([key, { details }]) => [key, { value: 1, ...details, ...amount }] as const),
    ),
  });
}
