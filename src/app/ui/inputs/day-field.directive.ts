import { Directive, input, output } from '@angular/core';
import type { Translatable } from '@app/core/common/translatable';
import { dateDisplay, toApiDate } from '@app/core/utils/dates';
import { isFrench, pageLanguage } from '@app/core/utils/page-language';
import { flag } from '../input-transforms';
import { unreadable } from './objections';
import { TypedFieldBase } from './typed-field.base';

/** A day, told once it counts. */
@Directive({ selector: 'input[dayField]', exportAs: 'dayField' })
export class DayFieldDirective extends TypedFieldBase {
  readonly dayField = input<Date | null>();
  /** Nobody means a day to come. */
  readonly isPast = input(false, { transform: flag });

  readonly settled = output<Date | null>();

  /** From a calendar. */
  pick(day: Date | null): void {
    this.field.value = dayText(day);
    this.judge();
  }

  protected boundText(): string | null {
    const day = this.dayField();
    return day === undefined ? null : dayText(day);
  }

  protected override reasonAgainstText(): Translatable | null {
    const actual = this.field.value.trim();
    return !actual || this.read(actual) ? null : unreadable('Date', actual);
  }

  protected tellSettled(): void {
    this.settled.emit(this.read(this.field.value.trim()));
  }

  private read(text: string): Date | null {
    return readDay(text, this.isPast());
  }
}

/** Canadians write both the month and the day first: "2027-05-03" tells how "05/03/2027" was read. */
const dayText = (day: Date | null): string =>
  (pageLanguage() === 'en-ca' ? toApiDate(day) : dateDisplay(day)) ?? '';

const SEPARATED = /^(?<one>\d{1,2})[/. -](?<two>\d{1,2})(?:[/. -](?<year>\d{4}|\d{2}))?$/;
const TOGETHER = /^(?<one>\d{2})(?<two>\d{2})(?<year>\d{4})$/;
const YEAR_FIRST = /^(?<year>\d{4})[/. -](?<month>\d{1,2})[/. -](?<day>\d{1,2})$/;

/**
 * Month, day and year; the day stands first where it can't be the month, and in French. Without a year
 * it is the nearest such day.
 */
function readDay(text: string, isPast: boolean): Date | null {
  const parts = [SEPARATED, TOGETHER, YEAR_FIRST].map((form) => form.exec(text)?.groups);
  const { one, two, year, month, day } = parts.find(Boolean) ?? {};
  const isDayFirst = Number(one) > 12 || (isFrench() && Number(two) <= 12);
  const [m, d] = (month ? [month, day] : isDayFirst ? [two, one] : [one, two]).map(Number);
  if (!m || !d) return null;
  const now = new Date();
  const near = [0, 1, -1].map((step) => now.getFullYear() + step);
  const years = year ? [Number(year) + (year.length === 2 ? 2000 : 0)] : near;
  const distance = (date: Date) => Math.abs(date.getTime() - now.getTime());
  const days = years
    .map((one) => new Date(one, m - 1, d))
    .filter((date) => date.getMonth() === m - 1 && date.getDate() === d)
    .filter((date) => year || !isPast || date <= now);
  return days.sort((a, b) => distance(a) - distance(b))[0] ?? null;
}
