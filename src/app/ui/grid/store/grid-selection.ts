/*
 * Holds ticks by record id, apart from the records themselves, which callers pass in whenever
 * ticks have to be matched with rows. Each change replaces the map, so a result of among() handed
 * out earlier stays as it was.
 */
import { GridRecord, recordId } from '../model/record';

/** Which rows are ticked, by the ids of their records. */
export class GridSelection {
  private ticks: Record<string, boolean> = {};

  tick(id: string | number, isSelected: boolean): void {
    this.ticks = { ...this.ticks, [id]: isSelected };
  }

  tickAll(records: readonly GridRecord[], isSelected: boolean): void {
    const ids = records.map(recordId).filter((id) => id !== null);
    this.ticks = Object.fromEntries(ids.map((id) => [id, isSelected]));
  }

  /** Ticks go with their rows. */
  keepAmong(records: readonly GridRecord[]): void {
    // Ticks { 1: true, 2: false, 3: true } and the records 1 and 2 leave { 1: true }.
    const ticked = selectedOf(records, this.ticks).map(recordId);
    this.ticks = Object.fromEntries(ticked.map((id) => [id, true]));
  }

  clear(): void {
    this.ticks = {};
  }

  /** What a list with these records shows of it. */
  among(records: readonly GridRecord[]) {
    // The count covers ticks of absent rows too, so keepAmong has to come first when the records
    // change.
    const selected = selectedOf(records, this.ticks);
    return {
      selectedRecords: this.ticks,
      selectedCount: Object.values(this.ticks).filter(Boolean).length,
      allRecordsSelected: records.length > 0 && selected.length === records.length,
    };
  }
}

export function selectedOf(
  records: readonly GridRecord[],
  ticks: Readonly<Record<string, boolean>>,
): GridRecord[] {
  return records.filter((record) => ticks[recordId(record) ?? '']);
}
