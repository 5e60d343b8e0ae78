/*
 * Offers the date range options of a grid filter, tells which date inputs an option needs, and
 * supplies weekday lists that can begin on any day. The choices reuse the start-date predicate as
 * `hasCustomInputs`, so both give the same answer. The weekday list is built once at load, and
 * `getAll` rotates a copy of it.
 */
import type { Choice } from '@app/core/common/choices';
import { rotateLeft } from '@app/core/utils/lists';

export const DateRangeId = {
  LAST_30_DAYS: 'LAST_30_DAYS',
  THIS_MONTH: 'THIS_MONTH',
  LAST_MONTH: 'LAST_MONTH',
  YEAR_TO_DATE: 'YEAR_TO_DATE',
  LAST_YEAR: 'LAST_YEAR',
  DAY: 'day',
  WEEK: 'week',
  CUSTOM: 'custom',
} as const;
export type DateRangeId = (typeof DateRangeId)[keyof typeof DateRangeId];

type MaybeId = string | null | undefined;
/**
 * An option that needs an end date must be listed here too, because `requiresEitherRangeInputs`
 * looks at nothing else. The element type admits null so that an unset id can be looked up and
 * yields false.
 */
const startDateRanges: readonly MaybeId[] = [DateRangeId.DAY, DateRangeId.WEEK, DateRangeId.CUSTOM];

export const DateRangeType = {
  ...DateRangeId,
  requiresStartDateInput: (id: MaybeId) => startDateRanges.includes(id),
  requiresEndDateInput: (id: MaybeId) => id === DateRangeId.CUSTOM,
  requiresEitherRangeInputs: (id: MaybeId) => startDateRanges.includes(id),
};
export type DateRangeType = DateRangeId;

export const DateRangeChoices = {
  ALL: [
    { id: DateRangeId.LAST_30_DAYS, label: 'last30Days' },
    { id: DateRangeId.THIS_MONTH, label: 'thisMonth' },
    { id: DateRangeId.LAST_MONTH, label: 'lastMonth' },
    { id: DateRangeId.YEAR_TO_DATE, label: 'yearToDate' },
    { id: DateRangeId.LAST_YEAR, label: 'lastYear' },
    { id: DateRangeId.DAY, label: 'day' },
    { id: DateRangeId.WEEK, label: 'week' },
    { id: DateRangeId.CUSTOM, label: 'customRange' },
  ] satisfies Choice<DateRangeId, string>[],
  hasCustomInputs: DateRangeType.requiresStartDateInput,
};

export const Weekday = {
  Sunday: 'Sunday',
  Monday: 'Monday',
  Tuesday: 'Tuesday',
  Wednesday: 'Wednesday',
  Thursday: 'Thursday',
  Friday: 'Friday',
  Saturday: 'Saturday',
} as const;
export type Weekday = (typeof Weekday)[keyof typeof Weekday];

/**
 * An id is the position in `Weekday`, Sunday 0 to Saturday 6, which is also the numbering of
 * `Date.getDay()`. Reordering `Weekday` would break that match.
 */
const weekdays: Choice<number, Weekday>[] = Object.values(Weekday).map((label, id) => ({
  id,
  label,
}));

export const WeekdayChoices = {
  ALL: weekdays,

  getByIndex: (index: number) => weekdays[index] ?? null,

  getAll(startingDay = 0): Choice<number, Weekday>[] {
    if (startingDay > 6) throw new Error('Invalid startingDay.  Must be 0-6');
    let days = [...weekdays];
    // One step per day: 2 puts Tuesday first and Monday last, and each entry keeps its own id.
    for (let turn = 0; turn < startingDay; turn++) days = rotateLeft(days);
    return days;
  },

  getAllStartingWithToday: () => WeekdayChoices.getAll(new Date().getDay()),
};
