/*
 * Splits a number of seconds into days, hours, minutes and seconds and writes it as a short text,
 * once or as a running countdown. Dates and countdown ticks are turned into total seconds first,
 * and a single method splits those, so the same rounding down and the same floor of zero hold for
 * both.
 */
import { EMPTY, Observable, first, interval, map, takeWhile, timer } from 'rxjs';
import { type TimeUnit, secondsBetween, timeDisplay } from './dates';

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

export interface SingleField {
  identifier: TimeUnit;
  value: number;
  display: string;
}

export class TimeRemaining {
  days = 0;
  /** Beyond whole days: 0 to 23. */
  hours = 0;
  minutes = 0;
  seconds = 0;
  /**
   * The whole span, not a remainder: 90061 stands beside 1 day, 1 hour, 1 minute and 1 second.
   */
  totalSeconds = 0;

  /**
   * Fields left out stay zero. Nothing is recomputed, so hours given alone leave the total at 0.
   */
  static create(partial?: Partial<TimeRemaining> | null): TimeRemaining {
    return Object.assign(new TimeRemaining(), partial);
  }

  /** Zero once the end has passed. */
  static createFromDates(end: Date, now = new Date()): TimeRemaining {
    return TimeRemaining.createFromTotalSeconds(secondsBetween(end, now, false));
  }

  static createFromTotalSeconds(seconds: number): TimeRemaining {
    // NaN becomes 0 through `|| 0`, and a negative span is raised to 0.
    const totalSeconds = Math.max(0, Math.floor(seconds) || 0);
    // 93784 leaves 7384 beyond the day, so 2 hours; 184 beyond the hour, so 3 minutes; and then 4
    // seconds.
    return TimeRemaining.create({
      days: Math.floor(totalSeconds / DAY),
      hours: Math.floor((totalSeconds % DAY) / HOUR),
      minutes: Math.floor((totalSeconds % HOUR) / MINUTE),
      seconds: totalSeconds % MINUTE,
      totalSeconds,
    });
  }

  /** "2d 3h", "3h 5m" or "5m 10s". */
  static getTwoFieldDisplay({ days, hours, minutes, seconds }: TimeRemaining): string {
    if (days > 0) return timeDisplay([days, 'd'], [hours, 'h']);
    if (hours > 0) return timeDisplay([hours, 'h'], [minutes, 'm']);
    return timeDisplay([minutes, 'm'], [seconds, 's']);
  }

  static getTwoFieldDisplayFromTotalSeconds(seconds: number): string {
    return TimeRemaining.getTwoFieldDisplay(TimeRemaining.createFromTotalSeconds(seconds));
  }

  /** The largest unit that isn't zero. */
  static getSingleField({ days, hours, minutes, seconds }: TimeRemaining): SingleField {
    if (days > 0) return singleField('d', days);
    if (hours > 0) return singleField('h', hours);
    if (minutes > 0) return singleField('m', minutes);
    return singleField('s', seconds);
  }
}

export interface CountdownEvent {
  timeRemaining: TimeRemaining;
  statusDisplay: string;
}

/** At once and then each second, down to 0. Follows the clock, so a sleeping tab catches up. */
export function countdownFrom(seconds: number): Observable<CountdownEvent> {
  return new Observable((subscriber) => {
    // Set inside the Observable, so each subscriber gets an end of its own, counted from its
    // subscription.
    const end = Date.now() + Math.max(0, seconds || 0) * 1000;
    // Ticks come a little late: with 8996 ms left, rounding gives 9 where cutting off would jump
    // to 8. The `true` lets the 0 through before the stream completes.
    return timer(0, 1000)
      .pipe(
        map(() => countdownEvent(Math.round((end - Date.now()) / 1000))),
        takeWhile(({ timeRemaining }) => timeRemaining.totalSeconds > 0, true),
      )
      .subscribe(subscriber);
  });
}

/** Emits once, after that time. Follows the clock, too. */
export const whenPassed = (time: number | null | undefined): Observable<unknown> =>
  time ? interval(1000).pipe(first(() => Date.now() > time)) : EMPTY;

/** The time left until a moment given as ISO text. */
export function timeRemainingDisplay(moment: string | null | undefined): string | null {
  if (!moment) return null;
  return TimeRemaining.getTwoFieldDisplay(TimeRemaining.createFromDates(new Date(moment)));
}

function countdownEvent(seconds: number): CountdownEvent {
  const timeRemaining = TimeRemaining.createFromTotalSeconds(seconds);
  return { timeRemaining, statusDisplay: TimeRemaining.getTwoFieldDisplay(timeRemaining) };
}

function singleField(identifier: TimeUnit, value: number): SingleField {
  return { identifier, value, display: timeDisplay([value, identifier]) };
}
