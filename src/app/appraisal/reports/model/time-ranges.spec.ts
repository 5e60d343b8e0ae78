import { periodOf } from './time-ranges';

// As a date field reports a day: the moment at which it begins here.
const wednesday = new Date(2026, 2, 11).toISOString();
const friday = new Date(2026, 2, 13).toISOString();

it.each([
  ['day', wednesday, null, '2026-03-11T00:00', '2026-03-11T23:59'],
  ['week', wednesday, null, '2026-03-11T00:00', '2026-03-14T23:59'],
  ['custom', wednesday, friday, '2026-03-11T00:00', '2026-03-13T23:59'],
  ['custom', wednesday, null, '2026-03-11T00:00', undefined],
  ['day', null, null, undefined, undefined],
  ['LAST_MONTH', wednesday, friday, undefined, undefined],
])('%s from %s to %s', (range, start, end, from, to) => {
  const period = periodOf(range, start, end);
  expect([period.date_from?.slice(0, 16), period.date_to?.slice(0, 16)]).toEqual([from, to]);
  // Other reports hand the period on in their links.
  if (from && to) expect(periodOf(range, period.date_from, period.date_to)).toEqual(period);
});
