/*
 * Changes filter values and keeps the tags, marks and page that depend on them in step. Changes
 * from outside enter through handleGenericFilterChange, which checks them and turns them down
 * while the list is loading; resets and the removal of tags skip both. All of them end in
 * applyFilterChanges, which sets values and marks together and, unless told otherwise, triggers a
 * search. The defaults in defaultSearchControls are what resets go back to and what the marks are
 * measured against. The window and its panels are separate state in elements and do not affect the
 * values.
 */
import { Injectable } from '@angular/core';
import type { Choice } from '@app/core/common/choices';
import { first, last, unique } from '@app/core/utils/lists';
import { isEqualDeep } from '@app/core/utils/records';
import { Observable, Subject, map } from 'rxjs';
import { FilterSection, FilterTag } from '../model/config';
import { GridElements } from '../model/elements';
import { FilterValue, FiltersMap, GenericFilter, GridUtils, SearchControls } from '../model/search';
import { FilterChange, checkFilterChange, withFilterValues } from './filter-changes';
import { GridSelectionStore } from './grid-selection-store';

/** The values of the filters, and the window in which they are set. */
@Injectable()
export abstract class GridFilterStore extends GridSelectionStore {
  readonly filterReset$ = new Subject<void>();
  readonly filterPanelReset$ = new Subject<string>();

  handleGenericFilterChange(
    changes: readonly FilterChange[],
    run = true,
    evenWhileLoading = false,
  ): void {
    if (!changes.length) return;
    // A change that comes while loading is dropped, not queued, so the caller has to repeat it or
    // pass evenWhileLoading.
    if (this.isLoading && !evenWhileLoading) {
      console.log('STILL LOADING in handleGenericFilterChange.  Returning');
      return;
    }
    // All changes are checked before the first is applied, so a check that throws leaves the
    // filters untouched.
    for (const change of changes) {
      checkFilterChange(change, this.defaultSearchControls?.filters);
    }
    this.applyFilterChanges(changes, run);
  }

  /**
   * Neither checks the values nor waits for loading to end, and starts no search, though the list
   * still goes back to its first page.
   */
  setFilterValuesByIdAndSetState(id: string, values: FilterValue[]): void {
    this.applyFilterChanges([{ id, values }], false);
  }

  /** Writes into the given controls: for `buildInitialControls`. */
  setFiltersToValues(
    controls: SearchControls,
    filterIds: readonly string[],
    values: readonly FilterValue[][],
  ): void {
    // Ids and values are paired by position, and an id without a partner is emptied: a and b with
    // the single list [1] give a the value 1 and b none.
    const changes = filterIds.map((id, index) => ({ id, values: values[index] ?? [] }));
    controls.filters = withFilterValues(controls.filters, changes);
  }

  /**
   * Passes empty values even for a filter whose default is not empty; resetFiltersToDefaultsByIds
   * is the way back to the default.
   */
  clearFiltersValues(filterIds: readonly string[], run = true, evenWhileLoading = false): void {
    const changes = filterIds.map((id) => ({ id, values: [] }));
    this.handleGenericFilterChange(changes, run, evenWhileLoading);
  }

  /** The filter would hold the same values after its tag was taken away. */
  isDefaultTag({ id, values }: FilterTag): boolean {
    return isEqualDeep(values, this.getDefaultFilterValues(id));
  }

  /** Takes away one value of a filter that has a tag for each, or else all of the filter. */
  clearFilterValuesByTag({ id, values }: FilterTag): void {
    const tags = this.state.activeFilterTags.filter((tag) => tag.id === id);
    if (!tags.length) return;
    // A lone tag stands for the whole filter, such as a range from 2015 to 2020, or for its last
    // value. The filter then goes to its default, which need not be empty.
    if (tags.length === 1) return this.resetFiltersToDefaultsByIds([id]);
    // With tags for Ford and Kia, taking away Ford leaves Kia.
    const rest = this.valuesOf(id).filter((value) => !values.includes(value));
    this.applyFilterChanges([{ id, values: rest }]);
  }

  resetFiltersToDefaultsByIds(filterIds: readonly string[]): void {
    // All filters are reset in one change, so there is a single search however many there are.
    this.applyFilterChanges(
      unique(filterIds).map((id) => ({ id, values: this.getDefaultFilterValues(id) })),
    );
  }

  getDefaultFilterValues(filterId: string): FilterValue[] {
    // Returns a copy, so a caller who edits the list does not alter the defaults.
    return [...GenericFilter._values(filterId, this.defaultSearchControls?.filters)];
  }

  resetAllFiltersToDefaults(): void {
    // Told before the values change, so subscribers still find the old filters in the state.
    this.filterReset$.next();
    // Reaches only filters that have an entry among the defaults.
    this.resetFiltersToDefaultsByIds(Object.keys(this.defaultSearchControls?.filters ?? {}));
  }

  resetSectionFiltersToDefaults(sectionId: string): void {
    const sections = this.gridConfig?.filterSections;
    this.resetFiltersToDefaultsByIds(
      FilterSection.extractFilterIdsBySectionId(sectionId, sections),
    );
  }

  resetPanelFiltersToDefaults(panelId: string): void {
    const sections = this.gridConfig?.filterSections;
    // As with a full reset, subscribers hear of it before the values change.
    this.filterPanelReset$.next(panelId);
    this.resetFiltersToDefaultsByIds(FilterSection.extractFilterIdsByPanelId(panelId, sections));
  }

  /** Drops chosen values that are no longer on offer. */
  removeFilterSelectionsNotFoundInChoices(id: string, choices: readonly Choice[]): void {
    const chosen = this.valuesOf(id);
    // Compared as text, so a chosen 5 matches a choice with the id '5'.
    const offered = choices.map((choice) => String(choice.id));
    const values = chosen.filter((value) => offered.includes(String(value)));
    // When nothing was dropped, the state is left alone; otherwise each arrival of choices would
    // reset the page and start a search.
    if (values.length < chosen.length) this.applyFilterChanges([{ id, values }]);
  }

  hasActiveFilters(filters: FiltersMap, defaults: FiltersMap | undefined): boolean {
    const ignored = this.gridConfig?.options.controls.ignoredFiltersForHasActiveFilters;
    return SearchControls.hasActiveFilters(defaults, filters, ignored);
  }

  checkHasActiveFilters(): void {
    this.setState(this.filterMarks(this.state.controls));
  }

  protected valuesOf(filterId: string): FilterValue[] {
    return GenericFilter._values(filterId, this.state.controls.filters);
  }

  protected withValues(changes: readonly FilterChange[]): SearchControls {
    const { controls } = this.state;
    return { ...controls, filters: withFilterValues(controls.filters, changes) };
  }

  protected applyFilterChanges(changes: readonly FilterChange[], run = true): void {
    // Another set of filters gives another set of records, in which the former page may not exist.
    const controls = SearchControls.fromFirstPage(this.withValues(changes));
    // The marks are worked out from the new controls and set along with them, so no subscriber
    // sees new values with old tags.
    this.setControls(controls, this.filterMarks(controls));
    if (run) this.triggerExecution();
  }

  /** The tags and marks that follow from the filters' values. */
  protected filterMarks({ filters }: SearchControls) {
    const sections = this.gridConfig?.filterSections ?? [];
    const defaults = this.defaultSearchControls?.filters ?? {};
    const defaultsOf = (id: string) => this.getDefaultFilterValues(id);
    // The defaults are read through getDefaultFilterValues instead of directly, so a subclass that
    // overrides it also decides which values count as unfiltered.
    const atRest = withFilterValues(
      defaults,
      Object.keys(defaults).map((id) => ({ id, values: defaultsOf(id) })),
    );
    const values = SearchControls.extractFilterValuesDict(filters);
    return {
      hasActiveFilters: this.hasActiveFilters(filters, atRest),
      activeFilterTags: this.reducers.getActiveFilterTags(sections, values, defaultsOf),
      filterChangesTree: GridUtils.calcFiltersChangesTree(sections, filters, atRest),
    };
  }

  /**
   * Emits on each change of state, also when no filter changed, as nothing is compared here.
   */
  filterValues$(): Observable<Record<string, FilterValue[]>> {
    return this.state$.pipe(
      map(({ controls }) => SearchControls.extractFilterValuesDict(controls.filters)),
    );
  }

  activeFilterTags$(): Observable<FilterTag[]> {
    // Compared by content, because the tags are built anew with each filter change and would
    // otherwise differ every time.
    return this.select$(({ activeFilterTags }) => activeFilterTags, isEqualDeep);
  }

  activeFilterTagCount$(): Observable<number> {
    return this.select$(({ activeFilterTags }) => activeFilterTags.length);
  }

  /**
   * Relies on the order of the choices, unlike _minAndMaxId. An empty list gives null for both
   * ends.
   */
  _firstAndLastId(choices: readonly Choice[]): FilterValue[] {
    return [first(choices)?.id ?? null, last(choices)?.id ?? null];
  }

  /** The lowest and the highest id, whatever the order of the choices. */
  _minAndMaxId(choices: readonly Choice[]): [string, string] | [null, null] {
    // Compared as numbers, since as text '900' would come after '1000'. The ids 2022, 2020, 2015
    // and 2012 give '2012' and '2022'; an id that is not numeric would turn both ends into NaN.
    const ids = choices.map(({ id }) => Number(id));
    // The check for an empty list is needed because Math.min and Math.max without arguments give
    // Infinity and -Infinity.
    return ids.length ? [String(Math.min(...ids)), String(Math.max(...ids))] : [null, null];
  }

  // Filter window and panels

  toggleFilters(): void {
    this.setFilterWindow(!this.state.elements.selectWindows.filters.any);
  }

  closeFiltersDropdown(): void {
    this.setFilterWindow(false);
  }

  filtersDropdownVisible$(): Observable<boolean> {
    return this.select$(({ elements }) => elements.selectWindows.filters.dropdown);
  }

  expandFilterPanel(panelId: string, isExpanded: boolean, closeOthers = false): void {
    const { elements } = this.state;
    // The others are closed before this panel's flag is set, so the panel keeps the state asked
    // for.
    const { filters } = closeOthers ? GridElements.closeAllFilterPanels(elements) : elements;
    const panels = { ...filters.panels, [panelId]: isExpanded };
    this.setState({ elements: { ...elements, filters: { ...filters, panels } } });
  }

  private setFilterWindow(isOpen: boolean): void {
    const elements = GridElements.withFilterWindow(this.state.elements, isOpen);
    // The new elements are passed in because the state still holds the old ones at this point.
    this.setState({ elements: this.evaluateElements({ elements }) });
    const { persistFilterWindowOpenState } = this.gridConfig?.options.controls ?? {};
    // Remembered only for lists that ask for it; elsewhere the window's state is not stored here.
    if (persistFilterWindowOpenState && this.storage) this.storage.isFilterWindowOpen = isOpen;
  }
}
