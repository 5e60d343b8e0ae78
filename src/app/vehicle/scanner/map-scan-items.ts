import type { ObdScanEntry, ObdScanItem } from '@app/vehicle/record/model/obd-scan';
import type { AdjustmentTable } from '@app/vehicle/record/model/vehicle';
import { sumBy } from 'lodash-es';
import type { MappedObdEntry, MappedObdItem, ObdCodeRow } from './types';

/** A condition list whose items scans find too. */
export interface ScannedSection {
  translate(key: string): string;
  adjustments(): AdjustmentTable | null;
}

interface CodeGroup {
  key?: string;
  value?: ObdCodeRow[];
}

/** Names and prices the findings of a scan. The record itself stays as it is. */
export function mapScanItem(item: ObdScanItem, section: ScannedSection | undefined): MappedObdItem {
  const entries = item.value ?? [];
  const value = section
    ? entries.map((entry) => mapEntry(entry, section))
    : (entries as MappedObdEntry[]);
  const hasAdjustments = value.some(({ adjustment }) => adjustment != null);
  return {
    ...item,
    value,
    hasAdjustments,
    ...(hasAdjustments && {
      totalAdjustments: sumBy(value, ({ adjustment }) => Math.trunc(adjustment ?? 0)),
    }),
  };
}

function mapEntry(entry: ObdScanEntry, section: ScannedSection): MappedObdEntry {
  const { key = '' } = entry;
  return {
    ...entry,
    value: ((entry.value ?? []) as CodeGroup[]).map(latestReading),
    translation: section.translate(key),
    adjustment: section.adjustments()?.[key]?.adjustment,
  };
}

/** The readings of a code stand in the order in which they were taken. */
function latestReading(group: CodeGroup): ObdCodeRow {
  return Array.isArray(group.value) ? { key: group.key, ...group.value.at(-1) } : group;
}
