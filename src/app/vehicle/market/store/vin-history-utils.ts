import { daysSince } from '@app/core/utils/dates';
import { toDisplayCase } from '@app/core/utils/texts';
import type { VinHistoryRecord } from './market-listing';

type Entry = VinHistoryRecord | null | undefined;

/** What a screen shows of an entry of a VIN's history. */
export const VinHistoryUtils = {
  _compareLastSeenAtDate(a: Entry, b: Entry): number {
    if (!a || !b) return 0;
    const [left, right] = [a.last_seen_at_date ?? '', b.last_seen_at_date ?? ''];
    return left === right ? 0 : left > right ? 1 : -1;
  },

  _sortByDateAscending(history: readonly VinHistoryRecord[] | null | undefined) {
    return [...(history ?? [])].sort(VinHistoryUtils._compareLastSeenAtDate);
  },

  _ageInDays: (record: Entry) => daysSince(record?.first_seen_at_date),

  /** A web address: the source is the bare name of a site. */
  _sourceWebsite(record: Entry): string | null {
    const source = record?.source?.trim();
    if (!source) return null;
    return /^[a-z][a-z\d+.-]*:/i.test(source) ? source : `https://${source}`;
  },

  _sellerName: (record: Entry) => toDisplayCase(record?.seller_name) ?? null,
};
