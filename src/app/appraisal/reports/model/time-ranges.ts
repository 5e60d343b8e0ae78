import type { DateInput } from '@app/core/utils/dates';
import { endOfDayText, endOfWeekText, startOfDayText } from '@app/core/utils/dates';

export const ReportTimeRange = {
  Last30Days: 'LAST_30_DAYS',
  ThisMonth: 'THIS_MONTH',
  LastMonth: 'LAST_MONTH',
  YearToDate: 'YEAR_TO_DATE',
  LastYear: 'LAST_YEAR',
  Day: 'day',
  Week: 'week',
  Custom: 'custom',
} as const;
export type ReportTimeRange = (typeof ReportTimeRange)[keyof typeof ReportTimeRange];

export const showDatePickerValues: readonly (string | null)[] = [
  ReportTimeRange.Day,
  ReportTimeRange.Week,
  ReportTimeRange.Custom,
];

interface Period {
  date_from?: string | null;
  date_to?: string | null;
}

/** The other ranges are worked out by the back end. A date that isn't picked is left out. */
export function periodOf(range: string | null, start: DateInput, end: DateInput): Period {
  const from = start ? { date_from: startOfDayText(start) } : {};
  switch (range) {
    case ReportTimeRange.Day:
      return { ...from, ...(start && { date_to: endOfDayText(start) }) };
    case ReportTimeRange.Week:
      return { ...from, ...(start && { date_to: endOfWeekText(start) }) };
    case ReportTimeRange.Custom:
      return { ...from, ...(end && { date_to: endOfDayText(end) }) };
    default:
      return {};
  }
}
