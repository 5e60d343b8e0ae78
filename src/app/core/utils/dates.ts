import {
  add,
  addDays,
  differenceInDays,
  endOfDay,
  endOfWeek,
  format,
  formatISO,
  isValid,
  parseISO,
  startOfDay,
} from 'date-fns';
import { isFrench, pageLanguage } from './page-language';
import { joinNonEmpty } from './texts';

export type DateInput = string | number | Date | null | undefined;

/** As the back ends store them, whatever the language. */
const WEEKDAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** A text without a time is a local day, not a day in UTC. */
export function parseDate(value: DateInput): Date | null {
  if (value == null || value === '') return null;
  const date = typeof value === 'string' ? parseText(value) : new Date(value);
  return isValid(date) ? date : null;
}

/** In the given form; French writes "2026-01-05" and "2026-01-05 15:45". */
export function dateInForm(value: DateInput, form: string): string | null {
  if (!isFrench()) return formatted(value, form);
  return formatted(value, /h/i.test(form) ? 'yyyy-MM-dd HH:mm' : 'yyyy-MM-dd');
}

/** "MM/DD/YY" */
export function shortDateDisplay(value: DateInput): string | null {
  return dateInForm(value, 'MM/dd/yy');
}

/** "MM/DD/YYYY" */
export function dateDisplay(value: DateInput): string | null;
export function dateDisplay(value: DateInput, fallback: string): string;
export function dateDisplay(value: DateInput, fallback: string | null = null): string | null {
  return dateInForm(value, 'MM/dd/yyyy') ?? fallback;
}

/** "MM/DD/YYYY h:mm AM" */
export function dateTimeDisplay(value: DateInput): string | null {
  return dateInForm(value, 'MM/dd/yyyy h:mm a');
}

/** "January 5, 2026", in the language of the page. */
export function longDateDisplay(value: DateInput): string | null {
  return inWords(value, { dateStyle: 'long' });
}

/** "January 5, 2026 Monday", in French "lundi 5 janvier 2026". */
export function dateAndWeekdayDisplay(value: DateInput): string | null {
  const parts = [longDateDisplay(value), weekdayName(value)];
  return joinNonEmpty(isFrench() ? parts.reverse() : parts, ' ') || null;
}

/** "01-05-2026" */
export function dashedDateDisplay(value: DateInput): string | null {
  return dateInForm(value, 'MM-dd-yyyy');
}

/** "yyyy-MM-dd" */
export function toApiDate(value: DateInput): string | null {
  return formatted(value, 'yyyy-MM-dd');
}

/** "Monday", in the language of the page. */
export function weekdayName(value: DateInput): string | null {
  return inWords(value, { weekday: 'long' });
}

/** "Mon", in the language of the page. */
export function weekdayAbbreviation(value: DateInput): string | null {
  return inWords(value, { weekday: 'short' });
}

/** "Jan", in the language of the page. */
export function monthAbbreviation(value: DateInput): string | null {
  return inWords(value, { month: 'short' });
}

/** The next day with that English name, today included. */
export function nextDateOfWeekday(name: string, from: DateInput = new Date()): Date | null {
  const start = parseDate(from);
  const weekday = WEEKDAYS.findIndex((day) => day.toLowerCase() === name.toLowerCase());
  if (!start || weekday === -1) return null;
  return addDays(startOfDay(start), (weekday - start.getDay() + 7) % 7);
}

export function dateFromToday(distance: { days?: number; months?: number; years?: number }): Date {
  return add(new Date(), distance);
}

/** Whole days, never negative. */
export function daysSince(value: DateInput): number | null {
  const date = parseDate(value);
  return date && Math.max(0, differenceInDays(new Date(), date));
}

/** These three answer ISO text with the local offset. */
export function startOfDayText(value: DateInput = new Date()): string | null {
  return isoText(value, startOfDay);
}

export function endOfDayText(value: DateInput = new Date()): string | null {
  return isoText(value, endOfDay);
}

/** The week ends with Saturday. */
export function endOfWeekText(value: DateInput = new Date()): string | null {
  return isoText(value, endOfWeek);
}

/** Whole seconds; a − b when not `absolute`. */
export function secondsBetween(a: DateInput, b: DateInput, absolute = true): number {
  const [left, right] = [parseDate(a), parseDate(b)];
  if (!left || !right) return 0;
  const seconds = Math.trunc((left.getTime() - right.getTime()) / 1000);
  return absolute ? Math.abs(seconds) : seconds;
}

/** "1 02:05:07" or "02:05:07", as the back end writes a duration, to "1d 2h 5m". */
export function durationDisplay(duration: string | null | undefined): string | null {
  const parts = /^(?:(\d+)(?: days?,)? )?(\d+):(\d+)/.exec(duration ?? '');
  if (!parts) return null;
  const [days = 0, hours = 0, minutes = 0] = parts.slice(1).map((part) => Number(part ?? 0));
  return timeDisplay([days, 'd'], [hours, 'h'], [minutes, 'm']);
}

const FRENCH_UNITS = { d: 'j', h: 'h', m: 'min', s: 's' };
export type TimeUnit = keyof typeof FRENCH_UNITS;

/** "2d 3h"; French writes "2 j 3 h", and no line ends between a number and its unit. */
export function timeDisplay(...fields: readonly [value: number, unit: TimeUnit][]): string {
  return fields
    .map(([value, unit]) =>
      isFrench() ? `${value}\u00a0${FRENCH_UNITS[unit]}` : `${value}${unit}`,
    )
    .join(' ');
}

function inWords(value: DateInput, options: Intl.DateTimeFormatOptions): string | null {
  return parseDate(value)?.toLocaleDateString(pageLanguage(), options) ?? null;
}

function parseText(text: string): Date {
  const date = parseISO(text.trim());
  return isValid(date) ? date : new Date(text);
}

function formatted(value: DateInput, pattern: string): string | null {
  const date = parseDate(value);
  return date && format(date, pattern);
}

function isoText(value: DateInput, edge: (date: Date) => Date): string | null {
  const date = parseDate(value);
  return date && formatISO(edge(date));
}
