/*
 * Holds what decides which records a list asks for, together with the helpers that compare,
 * restore and reduce it. `SearchControls.create` fills the gaps,
 * `extendDefaultsFromPersistedState` lays the stored choices over the defaults, and `questionOf`
 * picks out the part on which the answer depends. What comes back is a `SearchResponse`, whose
 * pager carries the total. Importers also get the filter, pager and sorting models from here
 * through the re-exports.
 */
import { FilterValue, FiltersMap, GenericFilter, MaybeFilters } from './generic-filter';
import { Pager } from './pager';
import type { GridRecord } from './record';
import { SortInstruction, SortInstructionUtils, SortingDirection } from './sorting';

export * from './generic-filter';
export * from './grid-utils';
export * from './pager';
export * from './sorting';

/** Everything that decides which records a list shows. */
export interface SearchControls {
  /** Lists use the first entry. */
  sorting: SortInstruction[];
  pagination: Pager;
  searchTerm: string | null;
  filters: FiltersMap;
}

export interface StoredControls {
  defaults: SearchControls;
  persisted?: Partial<SearchControls> | null;
  ignoredFilters?: readonly string[] | null;
  validSortKeys?: readonly string[] | null;
}

export const SearchControls = {
  create(
    partial?: {
      sorting?: SortInstruction[] | null;
      pagination?: Parameters<typeof Pager.create>[0];
      searchTerm?: string | null;
      filters?: FiltersMap | null;
    } | null,
  ): SearchControls {
    // An empty search term becomes null, so a cleared search box equals an unused one. `sorting`
    // and `filters` are taken over without copying.
    return {
      sorting: partial?.sorting ?? [],
      pagination: Pager.create(partial?.pagination),
      searchTerm: partial?.searchTerm || null,
      filters: partial?.filters ?? {},
    };
  },

  filterValuesMatch(
    filters: MaybeFilters,
    others: MaybeFilters,
    ignored: readonly string[] = [],
  ): boolean {
    // Only the ids in `filters` are compared: one that stands in `others` alone goes unnoticed,
    // and empty or missing `filters` match everything.
    return Object.keys(filters ?? {})
      .filter((id) => !ignored.includes(id))
      .every((id) => GenericFilter._valuesMatchForId(id, filters, others));
  },

  /** Whether a filter differs from the reference; a switch counts while it is on. */
  hasActiveFilters(
    reference: MaybeFilters,
    filters: MaybeFilters,
    ignored: readonly string[] = [],
  ): boolean {
    // Goes through the filters of the reference, so one that it lacks never counts. A switch is
    // not compared with the reference: one that is on by default counts too.
    return Object.values(reference ?? {})
      .filter(({ id }) => !ignored.includes(id))
      .some(({ id, type }) =>
        GenericFilter.isBooleanType(type)
          ? GenericFilter._values(id, filters).includes(true)
          : !GenericFilter._valuesMatchForId(id, reference, filters),
      );
  },

  /** Writes into the filters of `defaults`: pass a copy. */
  extendDefaultsFromPersistedState(props: StoredControls): SearchControls {
    const { defaults, persisted, ignoredFilters, validSortKeys } = props;
    if (!persisted) return defaults;
    const { filters } = defaults;
    // The ids come from the defaults, so a stored filter that the list doesn't have is dropped.
    for (const id of Object.keys(filters)) {
      const stored = persisted.filters?.[id];
      if (stored && !ignoredFilters?.includes(id)) filters[id] = stored;
    }
    // One unknown sort key rejects the whole stored sorting, and without `validSortKeys` any
    // stored entry does. An empty stored list passes and stays empty.
    const isSortingValid = persisted.sorting?.every(
      ({ property }) => property !== null && validSortKeys?.includes(property),
    );
    // `filters` and `sorting` must come after `persisted`, or the unchecked stored ones would
    // replace them.
    return {
      ...defaults,
      ...persisted,
      filters,
      sorting: isSortingValid && persisted.sorting ? persisted.sorting : [...defaults.sorting],
    };
  },

  extractFilterValuesDict(filters: MaybeFilters): Record<string, FilterValue[]> {
    return Object.fromEntries(
      Object.entries(filters ?? {}).map(([id, { values }]) => [id, values]),
    );
  },

  _anyFilterValuesChanged(filters: MaybeFilters, others: MaybeFilters): boolean {
    // One side missing counts as a change, both missing doesn't.
    if (!filters || !others) return !!filters !== !!others;
    return !SearchControls.filterValuesMatch(filters, others);
  },

  getNextSortingByNextKey(key: string, controls?: SearchControls | null): SortInstruction {
    // Another key keeps the present direction: from price descending, choosing year gives year
    // descending, and choosing year again gives ascending.
    const current = controls?.sorting[0];
    if (!current?.property) return { property: key, direction: SortingDirection.Ascending };
    if (current.property === key) return SortInstructionUtils.toggleDirection(current);
    return { property: key, direction: current.direction };
  },

  /** A changed question starts at its first answers. */
  fromFirstPage(controls: SearchControls): SearchControls {
    // Both indexes go back together, because `Pager._isLastPage` reckons from `recordIndex`. Page
    // size and total stay.
    const pagination = { ...controls.pagination, pageIndex: 0, recordIndex: 0 };
    return { ...controls, pagination };
  },

  /** All that decides which records come. The total is part of the answer. */
  questionOf({ sorting, searchTerm, pagination, filters }: SearchControls) {
    const { pageIndex, pageSize } = pagination;
    // A filter with no values or only nulls asks nothing and is left out. One with [null, 5] is
    // kept whole, null included, so each value keeps its position.
    const limits = Object.values(filters).filter(({ values }) =>
      values.some((value) => value !== null),
    );
    const values = Object.fromEntries(limits.map((filter) => [filter.id, filter.values]));
    return { sorting, searchTerm, pageIndex, pageSize, values };
  },

  _searchTerm: (controls?: SearchControls | null) => controls?.searchTerm ?? null,
};

/** One answer of a list's back end. */
export interface SearchResponse {
  /** Absent when the answer says nothing about pages: the present ones stay. */
  pager?: Pager | null;
  records: GridRecord[];
  /** Of a search that failed. */
  httpCode?: number;
}

export const SearchResponse = {
  create(partial?: Partial<SearchResponse> | null): SearchResponse {
    // Without a pager the answer gets an empty first page. An explicit null survives the spread
    // and so still means that nothing was said about pages.
    return { pager: Pager.create(), records: [], ...partial };
  },

  _pagerTotal: (response?: SearchResponse | null) => response?.pager?.total ?? null,
};
