/*
 * Stores the value of each grid filter as a list, whatever its type, and reads it back in the form
 * a caller needs. The accessors look up an id in a map through `_values`, then take the first
 * entry, convert the entries or join them. A missing map or an unknown id is treated like a filter
 * without values, so callers need no checks of their own.
 */
import { isEqualDeep, parseJson } from '@app/core/utils/records';
import { joinNonEmpty, toStringOrNull } from '@app/core/utils/texts';

export type GenericFilterType =
  'string' | 'number' | 'boolean' | 'string[]' | 'number[]' | 'boolean[]';

/** A null stands for an open end or a part not chosen. */
export type FilterValue = string | number | boolean | null;

/** The value of one filter. */
export interface GenericFilter {
  id: string;
  type: GenericFilterType;
  /** At most one for single types; a range holds its two ends. */
  values: FilterValue[];
  /** What the first search of a visit uses instead of `values`. */
  preselectedValues: FilterValue[] | null;
}

/**
 * Keyed by filter id; the accessors look up by key and do not compare the `id` inside the entry.
 */
export type FiltersMap = Record<string, GenericFilter>;
export type MaybeFilters = FiltersMap | null | undefined;

export const GenericFilter = {
  create(
    props: Pick<GenericFilter, 'id' | 'type'> & {
      values?: readonly FilterValue[] | null;
      preselectedValues?: readonly FilterValue[] | null;
    },
  ): GenericFilter {
    if (!props) throw new Error('props is required.');
    if (!props.id) throw new Error('props.key is required.');
    if (!props.type) throw new Error('props.type is required.');
    // Both lists are copied, so later changes to the caller's arrays do not reach the filter. An
    // empty `preselectedValues` stays an empty list and is distinct from null.
    return {
      id: props.id,
      type: props.type,
      values: [...(props.values ?? [])],
      preselectedValues: props.preselectedValues ? [...props.preselectedValues] : null,
    };
  },

  isSingleType: (type: GenericFilterType) => !type.endsWith('[]'),
  isMultiType: (type: GenericFilterType) => type.endsWith('[]'),
  // The prefix test covers single and list types alike: 'number' and 'number[]' both match.
  isNumberType: (type: GenericFilterType) => type.startsWith('number'),
  isStringType: (type: GenericFilterType) => type.startsWith('string'),
  isBooleanType: (type: GenericFilterType) => type.startsWith('boolean'),

  // Returns the stored array itself when there is one, so callers must not modify it.
  _values(id: string, filters: MaybeFilters): FilterValue[] {
    return filters?.[id]?.values ?? [];
  },

  // `??` replaces only a missing entry, so 0, false and '' come through unchanged.
  _value(id: string, filters: MaybeFilters): FilterValue {
    return GenericFilter._values(id, filters)[0] ?? null;
  },

  // Three states: null means nothing chosen and is kept apart from false.
  _booleanValue(id: string, filters: MaybeFilters): boolean | null {
    const value = GenericFilter._value(id, filters);
    return value === null ? null : !!value;
  },

  _numberValue(id: string, filters: MaybeFilters): number | null {
    return toNumber(GenericFilter._value(id, filters));
  },

  _stringValue(id: string, filters: MaybeFilters): string | null {
    return toStringOrNull(GenericFilter._value(id, filters));
  },

  _stringValues(id: string, filters: MaybeFilters): (string | null)[] {
    return GenericFilter._values(id, filters).map(toStringOrNull);
  },

  /** As the back ends take a list; null for an empty one. */
  _joinedValues(id: string, filters: MaybeFilters): string | null {
    return joinNonEmpty(GenericFilter._values(id, filters), ',') || null;
  },

  _numberValues(id: string, filters: MaybeFilters): (number | null)[] {
    return GenericFilter._values(id, filters).map(toNumber);
  },

  // The destructuring defaults fill in ends that are absent, so [2015] gives min 2015 and max
  // null. Entries after the second are ignored.
  _numberRange(id: string, filters: MaybeFilters): { min: number | null; max: number | null } {
    const [min = null, max = null] = GenericFilter._numberValues(id, filters);
    return { min, max };
  },

  _stringRange(id: string, filters: MaybeFilters): { min: string | null; max: string | null } {
    const [min = null, max = null] = GenericFilter._stringValues(id, filters);
    return { min, max };
  },

  _parsedObject<T = unknown>(id: string, filters: MaybeFilters, fallback: T | null = null) {
    return parseJson<T | null>(GenericFilter._stringValue(id, filters), fallback);
  },

  // A filter absent from one map matches one with an empty list in the other, since both read as
  // [].
  _valuesMatchForId(id: string, filters: MaybeFilters, others: MaybeFilters): boolean {
    return isEqualDeep(GenericFilter._values(id, filters), GenericFilter._values(id, others));
  },
};

function toNumber(value: FilterValue): number | null {
  // Without the null test an open end would become 0, because `Number(null)` is 0. Text that is no
  // number becomes NaN.
  return value === null ? null : Number(value);
}
