/*
 * Translates between the flat list of values that the grid keeps for the age filter and a
 * selection with named parts. The list goes by position: key, type, start, end. toAgeSelection
 * reads it, toAgeValues writes it, isExecutable decides whether a selection is complete, and
 * periodLabel words stored values for display.
 */
import { dateDisplay, parseDate } from '@app/core/utils/dates';
import { joinNonEmpty } from '@app/core/utils/texts';
import { DateRangeChoices, DateRangeType } from '@app/ui/grid/model/date-range';
import type { FilterValue } from '@app/ui/grid/model/search';
import { AgeDateType } from '../model/filters';

/** A period being put together; it counts once it is complete. */
export interface AgeSelection {
  key: string | null;
  type: AgeDateType;
  startDate: string | null;
  endDate: string | null;
}

export function toAgeSelection(values: readonly FilterValue[]): AgeSelection {
  // Empty and absent values both end as null, so [] gives a selection without a key, of type
  // UPDATED.
  const [key, type, startDate, endDate] = values.map((value) => (value ? String(value) : null));
  return {
    key: key ?? null,
    type: type === AgeDateType.CREATED ? AgeDateType.CREATED : AgeDateType.UPDATED,
    startDate: startDate ?? null,
    endDate: endDate ?? null,
  };
}

export function isExecutable({ key, startDate, endDate }: AgeSelection): boolean {
  if (!key) return false;
  if (!DateRangeType.requiresStartDateInput(key)) return true;
  if (!startDate) return false;
  // The days are compared as text, so both must be written alike, year first. Equal days pass.
  return !DateRangeType.requiresEndDateInput(key) || (!!endDate && startDate <= endDate);
}

/** An end without a start is left out: it would slide into the start's place. */
export function toAgeValues({ key, type, startDate, endDate }: AgeSelection): string[] {
  // Dropping nulls keeps the positions intact: an end without a start leaves just [key, type].
  return [key, type, startDate, startDate && endDate].filter((value) => value !== null);
}

/** "Custom Range 11/02/2026 – 11/09/2026 (Created)" */
export function periodLabel(
  values: readonly FilterValue[],
  translate: (key: string) => string,
): string | null {
  const { key, type, startDate, endDate } = toAgeSelection(values);
  const label = DateRangeChoices.ALL.find(({ id }) => id === key)?.label;
  if (!label) return null;
  // A date that the range doesn't ask for is left out of the label.
  const days = [
    DateRangeType.requiresStartDateInput(key) && startDate,
    DateRangeType.requiresEndDateInput(key) && endDate,
  ].map((date) => dateDisplay(parseDate(date || null)));
  const kind = type === AgeDateType.CREATED ? `(${translate('created')})` : null;
  return joinNonEmpty([translate(label), joinNonEmpty(days, ' – '), kind], ' ');
}
