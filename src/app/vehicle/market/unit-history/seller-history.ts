import type { VinHistoryRecord } from '../store/market-listing';

/** One time that a seller had the vehicle on offer. */
export interface UnitHistoryEntry {
  first_seen_at_date: string | null;
  miles: number | null;
  price: number | null;
}

export interface UnitHistoryDealer {
  seller_name: string | null;
  city: string | null;
  state: string | null;
  zip: string | null;
  history: UnitHistoryEntry[];
}

type Dated = Pick<UnitHistoryEntry, 'first_seen_at_date'>;

/**
 * The sellers of a vehicle, the newest first. The list opens with the one that had it last, and
 * with the day on which it was last seen there.
 */
export function groupBySeller(records: readonly VinHistoryRecord[]): UnitHistoryDealer[] {
  const dealers: UnitHistoryDealer[] = [];
  for (const record of records) {
    const { seller_name = null, zip = null, city = null, state = null } = record;
    const entry = entryOf(record, record.first_seen_at_date);
    const known = dealers.find(
      (dealer) => dealer.seller_name === seller_name && dealer.zip === zip,
    );
    if (known) known.history.push(entry);
    else dealers.push({ seller_name, city, state, zip, history: [entry] });
  }
  for (const { history } of dealers) history.sort(newestFirst);
  dealers.sort((a, b) => newestFirst(a.history[0], b.history[0]));

  const latest = lastSeen(records);
  const latestDealer = dealers.find(
    ({ seller_name }) => seller_name === (latest?.seller_name ?? null),
  );
  if (!latest || !latestDealer) return dealers;
  latestDealer.history.unshift(entryOf(latest, latest.last_seen_at_date));
  return [latestDealer, ...dealers.filter((dealer) => dealer !== latestDealer)];
}

function entryOf({ miles, price }: VinHistoryRecord, date: string | null | undefined) {
  return { first_seen_at_date: date ?? null, miles: miles ?? null, price: price ?? null };
}

/** Of several on the same day the last one in the history. */
function lastSeen(records: readonly VinHistoryRecord[]): VinHistoryRecord | null {
  return records
    .filter(({ last_seen_at_date: date }) => timeOf(date) > 0)
    .reduce<VinHistoryRecord | null>(
      (latest, record) =>
        timeOf(record.last_seen_at_date) >= timeOf(latest?.last_seen_at_date) ? record : latest,
      null,
    );
}

function timeOf(date: string | null | undefined): number {
  return Date.parse(date ?? '') || 0;
}

function newestFirst(a: Dated | undefined, b: Dated | undefined): number {
  return timeOf(b?.first_seen_at_date) - timeOf(a?.first_seen_at_date);
}
