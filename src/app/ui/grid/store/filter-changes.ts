/*
 * Checks changes to a list's filters and applies them. `checkFilterChange` throws on a change that
 * doesn't fit; `withFilterValues` checks nothing itself and skips unknown ids, so a mistake shows
 * only if the check ran before.
 */
import type { FilterValue, FiltersMap } from '../model/search';
import { GenericFilter } from '../model/search';

export interface FilterChange {
  id: string;
  values: FilterValue[];
}

/** A change that doesn't fit the list's filters is a mistake in the code that sends it. */
export function checkFilterChange(change: FilterChange, filters: FiltersMap | undefined): void {
  if (!change) throw new Error('event is required.');
  if (!change.id) throw new Error('id is required.');
  const type = filters?.[change.id]?.type;
  if (!type) throw new Error(`Invalid filterId: "${change.id}".`);
  const values = change.values ?? [];
  if (GenericFilter.isSingleType(type) && values.length > 1) {
    throw new Error(`GenericFilter type "${type}" may not have more than one value.`);
  }
  // A type such as 'number[]' is checked as 'number', value by value. Null fits every type.
  const family = type.replace('[]', '');
  if (!values.every((value) => value === null || typeof value === family)) {
    throw new Error(`Values do not match filter type "${type}". Values: ${values.join(', ')}`);
  }
}

export function withFilterValues(
  filters: FiltersMap,
  changes: readonly FilterChange[],
): FiltersMap {
  const changed = { ...filters };
  for (const { id, values } of changes) {
    const filter = changed[id];
    // Filter and values are copied, so the old map keeps its own.
    if (filter) changed[id] = { ...filter, values: [...(values ?? [])] };
  }
  return changed;
}
