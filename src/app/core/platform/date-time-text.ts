import { DateInput, parseDate } from '@app/core/utils/dates';
import { format } from 'date-fns';

/** The date and time in the one form that date formatting accepts in every browser. */
export function formatDateTimeForSafari(value: DateInput): string | null {
  const date = parseDate(value);
  return date && format(date, "yyyy-MM-dd'T'HH:mm:ss");
}
