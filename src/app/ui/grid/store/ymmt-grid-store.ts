import { Injectable } from '@angular/core';
import { isEqualDeep } from '@app/core/utils/records';
import type { GridConfig } from '../model/config';
import { FilterValue, FiltersMap, GenericFilter, SearchControls } from '../model/search';
import { VehicleFilterId, YmmtChoice, widestYearRange } from '../model/vehicle-filters';
import { withFilterValues } from './filter-changes';
import { GridStore } from './grid-store';

const { YEAR, MAKE, MODEL, TRIM } = VehicleFilterId;

/** Filters that mean nothing any more once the one before them has changed. */
const dependents: Record<string, string[]> = {
  [YEAR]: [MAKE, MODEL, TRIM],
  [MAKE]: [MODEL, TRIM],
  [MODEL]: [TRIM],
};

/** The store of a list whose filters go from year to make, model and trim. */
@Injectable()
export abstract class YmmtGridStore extends GridStore {
  protected readonly cascadingFiltersConfig = { hasTrimFilter: false };

  private yearChoices: readonly YmmtChoice[] = [];

  /** All years stay all years, also when the next visit finds older or newer vehicles. */
  protected override toStoredControls(controls: SearchControls): SearchControls {
    const years = GenericFilter._values(YEAR, controls.filters);
    if (!this.hasYearRange || !isEqualDeep(years, this.getDefaultFilterValues(YEAR))) {
      return controls;
    }
    return { ...controls, filters: withFilterValues(controls.filters, [{ id: YEAR, values: [] }]) };
  }

  override buildInitialControls(config: GridConfig): SearchControls {
    const controls = super.buildInitialControls(config);
    const isAllYears = !GenericFilter._values(YEAR, controls.filters).length;
    if (isAllYears && this.hasYearRange) {
      this.setFiltersToValues(controls, [YEAR], [this.getDefaultFilterValues(YEAR)]);
    }
    return controls;
  }

  private get hasYearRange(): boolean {
    return this.yearChoices.length > 0;
  }

  setYearChoices(choices: readonly YmmtChoice[]): void {
    this.yearChoices = choices;
    this.checkHasActiveFilters();
  }

  /** Narrower years than before need a search; without any before, nothing was left out. */
  setYearToWidestPossibleRangeOrDefault(choices: readonly YmmtChoice[]): void {
    const { min, max } = widestYearRange(choices);
    if (!min || !max) return this.resetFiltersToDefaultsByIds([YEAR]);
    const former = GenericFilter._values(YEAR, this.state.controls.filters);
    if (isEqualDeep(former, [min, max])) return;
    const changes = [{ id: YEAR, values: [min, max] }];
    if (former.some((year) => year !== null)) return this.applyFilterChanges(changes);
    // The records stay, and with them the page.
    const controls = this.withValues(changes);
    this.setControls(controls, this.filterMarks(controls));
  }

  clearDependentFilters(filterIds: readonly string[]): void {
    const offered = this.withoutMissingTrim(filterIds).filter(
      (id) => this.defaultSearchControls?.filters[id],
    );
    this.clearFiltersValues(offered, true, true);
  }

  override resetFiltersToDefaultsByIds(filterIds: readonly string[]): void {
    const all = filterIds.flatMap((id) => [id, ...(dependents[id] ?? [])]);
    super.resetFiltersToDefaultsByIds(this.withoutMissingTrim(all));
  }

  private withoutMissingTrim(filterIds: readonly string[]): string[] {
    return filterIds.filter((id) => id !== TRIM || this.cascadingFiltersConfig.hasTrimFilter);
  }

  override getDefaultFilterValues(filterId: string): FilterValue[] {
    if (filterId !== YEAR || !this.hasYearRange) {
      return super.getDefaultFilterValues(filterId);
    }
    const { min, max } = widestYearRange(this.yearChoices);
    return [min, max];
  }

  override hasActiveFilters(filters: FiltersMap, defaults: FiltersMap | undefined): boolean {
    if (!this.hasYearRange || !defaults?.[YEAR]) {
      return super.hasActiveFilters(filters, defaults);
    }
    const year = { ...defaults[YEAR], values: this.getDefaultFilterValues(YEAR) };
    return super.hasActiveFilters(filters, { ...defaults, [YEAR]: year });
  }
}
