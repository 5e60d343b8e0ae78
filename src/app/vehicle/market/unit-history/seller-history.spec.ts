/*
 * Feeds groupBySeller small histories and checks the grouping by seller and zip, the order of
 * sellers and the extra entry for the last sighting.
 */
import { groupBySeller } from './seller-history';

const seen = (seller_name: string, zip: string, first: string, last: string) => ({
  id: first,
  seller_name,
  zip,
  first_seen_at_date: first,
  last_seen_at_date: last,
  price: 1,
});

it('opens with the seller that had the vehicle last, and the day it was last seen there', () => {
  // Lake leads although Harbor was first seen later, on 2026-03-01, because Lake's last sighting,
  // 2026-04-02, is the latest of the four. That day becomes an entry of its own before 2026-01-01,
  // while the other zip keeps the second Harbor apart.
  const dealers = groupBySeller([
    seen('Harbor', '1', '2026-03-01', '2026-03-20'),
    seen('Lake', '2', '2026-01-01', '2026-04-02'),
    seen('Harbor', '1', '2025-05-01', '2025-06-01'),
    seen('Harbor', '9', '2024-05-01', '2024-06-01'),
  ]);
  expect(
    dealers.map(({ seller_name, zip, history }) => [
      seller_name,
      zip,
      ...history.map((entry) => entry.first_seen_at_date),
    ]),
  ).toEqual([
    ['Lake', '2', '2026-04-02', '2026-01-01'],
    ['Harbor', '1', '2026-03-01', '2025-05-01'],
    ['Harbor', '9', '2024-05-01'],
  ]);
});

it('leaves the order alone when nobody knows when it was last seen', () => {
  // Without a last_seen_at_date no entry is put in front, so one record stays one entry instead of
  // becoming two.
  const entry = { id: '1', seller_name: 'Harbor', first_seen_at_date: '2026-01-01' };
  expect(groupBySeller([entry])[0]?.history).toHaveLength(1);
  expect(groupBySeller([])).toEqual([]);
});
