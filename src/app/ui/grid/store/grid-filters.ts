import { signal } from '@angular/core';
import { isEqualDeep } from '@app/core/utils/records';
import type { FilterValue, FiltersMap } from '../model/search';
import { GenericFilter } from '../model/search';
import { FilterChange, withFilterValues } from './filter-changes';

export interface FilterRules {
  /** By filter: those that mean nothing any more once it has changed. */
  dependents: Readonly<Record<string, readonly string[]>>;
  /** These then stay all the same, even if nothing is found. */
  keepsDependents: boolean;
}

/** The values of a list's filters. Here they live, and only these operations change them. */
export class GridFilters {
  private readonly held = signal<FiltersMap>({});
  readonly all = this.held.asReadonly();

  private declared: FiltersMap = {};
  /** Defaults that differ from the declared ones, such as all years on offer. */
  private moved: Record<string, FilterValue[]> = {};
  private rules: FilterRules = { dependents: {}, keepsDependents: false };

  /** The filters that there are, with what each of them holds at rest. */
  declare(filters: FiltersMap, rules: FilterRules): void {
    this.declared = filters;
    this.rules = rules;
  }

  /** For a visit. */
  start(filters: FiltersMap): void {
    this.held.set(filters);
    this.write(
      Object.values(filters).map(({ id, values, preselectedValues }) => ({
        id,
        values: preselectedValues?.length ? preselectedValues : values,
      })),
    );
  }

  forget(): void {
    this.moved = {};
    this.held.set({});
  }

  valuesOf(id: string): FilterValue[] {
    return GenericFilter._values(id, this.held());
  }

  atRest(id: string): FilterValue[] {
    return [...(this.moved[id] ?? GenericFilter._values(id, this.declared))];
  }

  isAtRest(id: string): boolean {
    const [values, rest] = [this.valuesOf(id), this.atRest(id)];
    return isEqualDeep(values, rest) || (isEmpty(values) && isEmpty(rest));
  }

  /** All filters as they are at rest. */
  defaults(): FiltersMap {
    return withFilterValues(this.declared, this.restOf(Object.keys(this.moved)));
  }

  set(changes: readonly FilterChange[]): void {
    const { dependents, keepsDependents } = this.rules;
    const changed = keepsDependents ? [] : changes.filter((change) => this.isReplaced(change));
    const cleared = changed.flatMap(({ id }) => dependents[id] ?? []);
    this.write([...this.restOf(cleared), ...changes]);
  }

  reset(ids: readonly string[]): void {
    this.write(this.restOf(ids.flatMap((id) => [id, ...(this.rules.dependents[id] ?? [])])));
  }

  /** A filter at rest goes along. Null stands for the declared default. */
  moveDefault(id: string, values: FilterValue[] | null): void {
    const isAtRest = this.isAtRest(id);
    if (values) this.moved[id] = values;
    else delete this.moved[id];
    if (isAtRest && !this.isAtRest(id)) this.write(this.restOf([id]));
  }

  /**
   * The filters as they are searched with and stored. All years on offer are no limit: the next search
   * or visit may find older or newer vehicles.
   */
  limits(): FiltersMap {
    const resting = Object.keys(this.moved).filter((id) => this.isAtRest(id));
    const none = resting.map((id) => ({ id, values: [] }));
    return withFilterValues(this.held(), none);
  }

  private restOf(ids: readonly string[]): FilterChange[] {
    return ids.map((id) => ({ id, values: this.atRest(id) }));
  }

  /** Without a value before, nothing was chosen to go with it. */
  private isReplaced({ id, values }: FilterChange): boolean {
    const former = this.valuesOf(id);
    return former.some(Boolean) && !isEqualDeep(former, values);
  }

  /** No years are all years on offer. */
  private write(changes: readonly FilterChange[]): void {
    const written = changes.map(({ id, values }) => ({
      id,
      values: isEmpty(values) ? (this.moved[id] ?? values) : values,
    }));
    this.held.update((filters) => withFilterValues(filters, written));
  }
}

/** A range without ends holds nothing either. */
const isEmpty = (values?: readonly FilterValue[]) => !values?.some((value) => value !== null);
