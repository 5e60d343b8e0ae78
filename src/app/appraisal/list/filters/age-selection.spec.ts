/*
 * Checks when a chosen period is complete enough to run, and how it turns into a list of values
 * and back.
 */
import { isExecutable, toAgeSelection, toAgeValues } from './age-selection';

/**
 * One week apart, the earlier first; the order cases below rely on that.
 */
const [FIRST, SECOND] = ['2026-11-02T05:00:00.000Z', '2026-11-09T05:00:00.000Z'];

describe('the period of the appraisal lists', () => {
  // A custom period needs both days, and the end may equal the start but not precede it. Day and
  // week need a start, while the preset needs none.
  it.each([
    [['custom', 'updated', FIRST], false],
    [['custom', 'updated', SECOND, FIRST], false],
    [['custom', 'updated', FIRST, FIRST], true],
    [['day', 'created', FIRST], true],
    [['week', 'created'], false],
    [['LAST_30_DAYS', 'created'], true],
    [[], false],
  ])('%j is complete: %s', (values, expected) => {
    expect(isExecutable(toAgeSelection(values))).toBe(expected);
  });

  // The unknown field "other" comes back as "updated".
  it('keeps the days for the next time, but never an end without a start', () => {
    const selection = toAgeSelection(['custom', 'other', FIRST, SECOND]);
    expect(toAgeValues({ ...selection, key: 'LAST_YEAR' })).toEqual([
      'LAST_YEAR',
      'updated',
      FIRST,
      SECOND,
    ]);
    // The end is still in the selection here, yet it is dropped along with the missing start.
    expect(toAgeValues({ ...selection, key: 'LAST_YEAR', startDate: null })).toEqual([
      'LAST_YEAR',
      'updated',
    ]);
  });
});
