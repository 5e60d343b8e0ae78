/*
 * Pins down date parsing, display texts and countdowns against a fake clock set to noon on
 * Wednesday, January 7, 2026, so that results relative to today stay fixed. Texts are expected in
 * English unless a test switches the language of the document. The fake timers also drive the
 * countdown, which lets its test jump ahead without waiting.
 */
import {
  dateAndWeekdayDisplay,
  dateDisplay,
  dateTimeDisplay,
  daysSince,
  durationDisplay,
  nextDateOfWeekday,
  parseDate,
  secondsBetween,
  shortDateDisplay,
  toApiDate,
  weekdayAbbreviation,
} from './dates';
import { CountdownEvent, TimeRemaining, countdownFrom } from './time-remaining';

describe('dates', () => {
  beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 0, 7, 12) }));
  afterEach(() => vi.useRealTimers());

  it('reads a text without a time as a local day', () => {
    expect(parseDate('2026-01-05')).toEqual(new Date(2026, 0, 5));
    expect(parseDate('2026-01-05 13:45:00')).toEqual(new Date(2026, 0, 5, 13, 45));
    expect([parseDate('soon'), parseDate('')]).toEqual([null, null]);
  });

  // Each row holds a call instead of its result because the table is built before beforeEach sets
  // the clock. From Wednesday, the next Wednesday is today itself, while Tuesday is (2 - 3 + 7) %
  // 7 = 6 days on, January 13.
  it.each([
    [() => shortDateDisplay('2026-01-05'), '01/05/26'],
    [() => dateDisplay(null, 'none'), 'none'],
    [() => dateTimeDisplay('2026-01-05T13:45:00'), '01/05/2026 1:45 PM'],
    [() => toApiDate(new Date(2026, 0, 5, 23, 59)), '2026-01-05'],
    [() => weekdayAbbreviation('2026-01-05'), 'Mon'],
    [() => toApiDate(nextDateOfWeekday('Wednesday')), '2026-01-07'],
    [() => toApiDate(nextDateOfWeekday('Tuesday')), '2026-01-13'],
    [() => daysSince('2026-01-05'), 2],
    [() => daysSince('2026-02-01'), 0],
    [() => secondsBetween('2026-01-05T10:00:00', '2026-01-05T10:01:00'), 60],
    [() => secondsBetween('2026-01-05T10:00:00', '2026-01-05T10:01:00', false), -60],
    [() => durationDisplay('1 02:05:07'), '1d 2h 5m'],
    [() => durationDisplay('02:05:07'), '0d 2h 5m'],
  ])('%s', (call, expected) => expect(call()).toBe(expected));

  it('writes dates and times in the language of the page', () => {
    document.documentElement.lang = 'fr';
    const shown = [
      dateAndWeekdayDisplay('2026-01-05'),
      durationDisplay('1 02:05:07'),
      TimeRemaining.getTwoFieldDisplayFromTotalSeconds(65),
      shortDateDisplay('2026-01-05'),
      dateTimeDisplay('2026-01-05 15:45:00'),
    ].map((text) => text?.replaceAll('\u00a0', ' '));
    // The language is put back before the expectations, so that a failing one can't leave French
    // behind for the tests that follow.
    document.documentElement.lang = '';
    expect(shown).toEqual([
      'lundi 5 janvier 2026',
      '1 j 2 h 5 min',
      '1 min 5 s',
      '2026-01-05',
      '2026-01-05 15:45',
    ]);
    expect(dateAndWeekdayDisplay('2026-01-05')).toBe('January 5, 2026 Monday');
  });

  it('splits a remaining time', () => {
    const time = TimeRemaining.createFromTotalSeconds(2 * 86400 + 3 * 3600 + 5 * 60 + 7);
    expect({ ...time }).toEqual({
      days: 2,
      hours: 3,
      minutes: 5,
      seconds: 7,
      totalSeconds: 183907,
    });
    expect(TimeRemaining.getTwoFieldDisplay(time)).toBe('2d 3h');
    expect(TimeRemaining.getSingleField(time)).toEqual({
      identifier: 'd',
      value: 2,
      display: '2d',
    });
    // A date before the fake clock leaves nothing remaining, not a negative number.
    expect(TimeRemaining.createFromDates(new Date(2025, 0, 1)).totalSeconds).toBe(0);
  });

  it('counts down by the clock and ends at zero, also after the machine slept', () => {
    const events: (CountdownEvent | string)[] = [];
    countdownFrom(100).subscribe({
      next: (event) => events.push(event.statusDisplay),
      complete: () => events.push('end'),
    });
    vi.advanceTimersByTime(1000);
    // Moving the clock fires no timers, just like sleep. With 1 + 97 seconds gone, the next tick
    // comes at 99 and shows one second left; a countdown that counted its ticks would show 98.
    vi.setSystemTime(Date.now() + 97_000);
    vi.advanceTimersByTime(5000);
    expect(events).toEqual(['1m 40s', '1m 39s', '0m 1s', '0m 0s', 'end']);
  });
});
