/*
 * Returns a copy of the appraisal with the latest scan stored as obd2 and both condition sections
 * brought in line with it. What has gone is found by comparing the item lookups of the two scans,
 * while what is new comes from the pending scan's sections. A gray scan keeps the former items, so
 * its comparison finds no difference.
 */
import type { Appraisal, DisclosureMap } from '@app/vehicle/record/model/appraisal';
import { disclosuresOf, withDisclosures } from '@app/vehicle/record/model/disclosures';
import { isUnderWarranty } from '@app/vehicle/record/model/rules/kind';
import { createObdAdjustmentsLookup } from '@app/vehicle/record/store/appraisal-state';
import type { ObdPendingScan, ObdScanRecord } from './types';

type Scan = ObdScanRecord | null | undefined;

/**
 * The appraisal with its latest scan and what that found, and without what only the scan before had found.
 * What a person entered stays.
 */
export function joinScan(
  appraisal: Appraisal,
  { hasLightsAdjustment2, hasMechanicalIssues2 }: ObdPendingScan,
  { former, latest }: { former: Scan; latest: Scan },
): Appraisal {
  // A scan without a result says nothing against the one before.
  const items = latest?.color === 'gray' ? former?.items : latest?.items;
  const before = createObdAdjustmentsLookup(former?.items);
  const now = createObdAdjustmentsLookup(items);
  // Lists keys the former scan had and the present items lack: with A and B before and B now, only
  // A is returned.
  const goneFrom = (section: keyof typeof now) =>
    Object.keys(before[section]).filter((key) => !now[section][key]);
  // The items follow the spread of the latest scan, so that a gray scan is stored with its own
  // fields but the items carried over.
  return {
    ...appraisal,
    obd2: { ...latest, items },
    ...joinSection(appraisal, 'hasLightsAdjustment2', hasLightsAdjustment2, goneFrom('lights')),
    ...joinSection(appraisal, 'hasMechanicalIssues2', hasMechanicalIssues2, goneFrom('mechanical')),
  };
}

function joinSection(
  appraisal: Appraisal,
  field: 'hasLightsAdjustment2' | 'hasMechanicalIssues2',
  found: DisclosureMap[] | null | undefined,
  gone: readonly string[],
): Partial<Appraisal> {
  const entries = disclosuresOf(appraisal, field);
  // Entries with a comment, a non-zero amount or a photo of that type survive a scan that no
  // longer finds them.
  const isDescribed = (key: string): boolean =>
    !!entries[key]?.details.comment ||
    !!entries[key]?.details.amount ||
    !!appraisal.vehicle_images?.some(({ imageType }) => imageType === key);
  // Only findings that are set and not yet switched on are added; existing entries keep their
  // details.
  const added = Object.entries(found?.[0] ?? {}).filter(
    ([key, { value }]) => value && !entries[key]?.value,
  );
  // Spread after the details, so a vehicle under warranty gets amount 0 whatever the scan
  // suggested.
  const amount = isUnderWarranty(appraisal) && { amount: 0 };
  return withDisclosures(appraisal, field, {
    ...Object.fromEntries(
      gone.filter((key) => !isDescribed(key)).map((key) => [key, { value: 0 }] as const),
    ),
    ...Object.fromEntries(
      added.map(([key, { details }]) => [key, { value: 1, ...details, ...amount }] as const),
    ),
  });
}
