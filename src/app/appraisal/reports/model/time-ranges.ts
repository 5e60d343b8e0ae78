/*
 * Turns a chosen range and its date fields into the two ends of a period, and lists the ranges
 * that work with picked dates.
 */
import { type DateInput, endOfDayText, endOfWeekText, startOfDayText } from '@app/core/utils/dates';
import { DateRangeId as ReportTimeRange } from '@app/ui/grid/model/date-range';

export { ReportTimeRange };

const { DAY, WEEK, CUSTOM } = ReportTimeRange;

export const showDatePickerValues: readonly (string | null)[] = [DAY, WEEK, CUSTOM];

interface Period {
  date_from?: string | null;
  date_to?: string | null;
}

/** The back end works out the named periods; days, weeks and own ranges come with their ends. */
export function periodOf(range: string | null, start: DateInput, end: DateInput): Period {
  switch (range) {
    case DAY:
      return { date_from: startOfDayText(start), date_to: endOfDayText(start) };
    // The week runs from the picked day, not from its first day: Wednesday 11 March 2026 gives 11
    // to 14 March.
    case WEEK:
      return { date_from: startOfDayText(start), date_to: endOfWeekText(start) };
    case CUSTOM:
      return { date_from: startOfDayText(start), date_to: endOfDayText(end) };
    default:
      return {};
  }
}
