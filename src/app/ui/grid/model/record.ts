import { isEqualDeep } from '@app/core/utils/records';

/** A row as its back end sends it. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- each list names its own record type
export type GridRecord = Record<string, any>;

/** A function over a record, for which each list may name its own record type. */
export type OfRecord<Rest extends unknown[], Result> = {
  call(record: GridRecord, ...rest: Rest): Result;
}['call'];

/** Ids are numbers in rows and texts in events: as text they meet. Null for rows without one. */
export function recordId(record: GridRecord | null | undefined): string | null {
  const id = record?.['id'];
  return id == null ? null : String(id);
}

/** The records found, but those that say the same as before are the same: their rows stay drawn. */
export function keepSame(
  before: readonly GridRecord[],
  found: readonly GridRecord[],
): GridRecord[] {
  const known = new Map(before.map((record) => [recordId(record), record]));
  return found.map((record) => {
    const id = recordId(record);
    const same = id === null ? undefined : known.get(id);
    return same && isEqualDeep(same, record) ? same : record;
  });
}

/** Whether both lists hold the same records in the same order, read again or not. */
export function isSameList(records: readonly GridRecord[], others: readonly GridRecord[]): boolean {
  return (
    records.length === others.length &&
    records.every((record, index) => {
      const id = recordId(record);
      return record === others[index] || (id !== null && id === recordId(others[index]));
    })
  );
}
