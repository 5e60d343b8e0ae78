import type { DisclosureMap } from '../../model/appraisal';
import type { AdjustmentTable } from '../../model/vehicle';

type Row = Partial<AdjustmentTable[string]>;
type Table = Partial<Record<string, Row>> | null | undefined;
type Entries = Partial<DisclosureMap> | null | undefined;

/** The price of a checklist category: the amounts of its ticked keys. */
export function sumSelectedAdjustments(
  entries: Entries,
  table: Table,
  keys: readonly string[],
): number {
  return keys
    .filter((key) => entries?.[key]?.value)
    .reduce((total, key) => total + (table?.[key]?.adjustment ?? 0), 0);
}

/** Every key with both an entry and a row counts, ticked or not. */
export function sumListedAdjustments(
  entries: Entries,
  table: Table,
  keys: readonly string[],
): number {
  return keys
    .filter((key) => entries?.[key] && table?.[key])
    .reduce((total, key) => total + (table?.[key]?.adjustment ?? 0), 0);
}
