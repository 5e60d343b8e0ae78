import { range } from '../utils/lists';
import { numberDisplay, toNumberOrNull } from '../utils/numbers';

type Year = number | string | null | undefined;

export interface MinMax {
  min?: Year;
  max?: Year;
}

type MaybeRange = MinMax | null | undefined;

/** Operations on a range whose ends may be numbers or their texts, or missing. */
export class YearRange {
  static hasMinOrMax(years: MaybeRange): boolean {
    return !!Number(years?.min) || !!Number(years?.max);
  }

  static hasMinLessThanOrEqualToMax(years: MaybeRange): boolean {
    return !!years?.min && !!years.max && Number(years.max) >= Number(years.min);
  }

  static fromArray<T>(list?: readonly T[] | null): { min: T | null; max: T | null } {
    return { min: list?.[0] ?? null, max: list?.[1] ?? null };
  }

  /** Every year of the range; a range with one end is that year. */
  static toArray(years: MaybeRange): number[] {
    const min = toNumberOrNull(years?.min) ?? toNumberOrNull(years?.max);
    const max = toNumberOrNull(years?.max) ?? min;
    if (min === null || max === null) return [];
    return range(Math.trunc(min), Math.trunc(max));
  }

  static didChange(a: MaybeRange, b: MaybeRange): boolean {
    // eslint-disable-next-line eqeqeq -- 2015 and "2015" are the same year
    return a?.min != b?.min || a?.max != b?.max;
  }

  static toCommaSeparatedRangeDisplay(years: MaybeRange): string | null {
    if (years?.min == null || years.max == null) return null;
    return `${numberDisplay(years.min, 0)} - ${numberDisplay(years.max, 0)}`;
  }
}
