/*
 * Checks the wording of ages and the timing of refreshes under a fake clock. The pipe comes out of
 * the test injector with a mocked view and a translator that makes keys and numbers readable.
 */
import { ChangeDetectorRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslationService } from '@app/core/translation/translation.service';
import { TimeAgoPipe } from './time-ago.pipe';

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const NOW = new Date('2026-05-04T12:00:00Z').getTime();

const markForCheck = vi.fn();

function createPipe(): TimeAgoPipe {
  // Turns 'timeAgoPipe.minutesAgo' with { minutes: 1 } into 'minutesAgo 1', so the table can name
  // both unit and number.
  const translate = (key: string, params = {}) =>
    [key.replace('timeAgoPipe.', ''), ...Object.values(params)].join(' ');
  TestBed.configureTestingModule({
    providers: [
      TimeAgoPipe,
      { provide: ChangeDetectorRef, useValue: { markForCheck } },
      { provide: TranslationService, useValue: { translate } },
    ],
  });
  return TestBed.inject(TimeAgoPipe);
}

beforeEach(() => vi.useFakeTimers({ now: NOW }));
afterEach(() => vi.useRealTimers());

// The rows sit near the limits between units. 3_570 seconds are 59.5 minutes, rounded to 60 and
// still minutes; 3_630 are 60.5, rounded to 61 and so one hour. A negative age is a moment to
// come.
it.each([
  [59, 'justNow'],
  [60, 'minutesAgo 1'],
  [-2 * MINUTE, 'minutesAgo 2'],
  [3_570, 'minutesAgo 60'],
  [3_630, 'hoursAgo 1'],
  [23.5 * HOUR, 'aDayAgo'],
  [36 * HOUR, 'aDayAgo'],
  [37 * HOUR, 'daysAgo 2'],
  [25 * DAY, 'daysAgo 25'],
  [45 * DAY, 'aMonthAgo'],
  [46 * DAY, 'monthsAgo 2'],
  [345 * DAY, 'monthsAgo 11'],
  [545 * DAY, 'aYearAgo'],
  [548 * DAY, 'yearsAgo 2'],
  [NaN, ''],
])('%d seconds are "%s"', (seconds, text) => {
  expect(createPipe().transform(NOW - seconds * 1_000)).toBe(text);
});

it('asks for the next text the later, the older the moment is, and never after its view', () => {
  const pipe = createPipe();
  for (const [age, delay] of [
    [50, 2],
    [10 * MINUTE, 30],
    [3 * HOUR, 300],
    [3 * DAY, 3_600],
  ] as const) {
    markForCheck.mockClear();
    // Counts from Date.now(), as the fake clock has moved on since NOW in the earlier rounds.
    pipe.transform(Date.now() - age * 1_000);
    vi.advanceTimersByTime(delay * 1_000 - 1);
    expect(markForCheck).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(markForCheck).toHaveBeenCalledOnce();
  }
  pipe.transform(Date.now());
  pipe.ngOnDestroy();
  expect(vi.getTimerCount()).toBe(0);
});
