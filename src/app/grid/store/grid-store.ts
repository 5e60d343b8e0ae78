/*
 * Holds the state of one list and turns user operations into new state, stored preferences and
 * search requests. It fetches nothing itself: triggerExecution emits the search controls, and the
 * answer comes back through receiveSearchResponse. Filter, sorting, paging and search-term
 * operations build new controls, store and publish them through setControls, and only then ask for
 * a search. initialize has to run first, because config, defaults and storage are null until then
 * and many operations quietly skip their work without them. At the end of the user's visit the
 * storage is dropped, so later changes are no longer saved.
 */
import { Injectable, inject, signal } from '@angular/core';
import { VexaService } from '@app/session/vexa/vexa.service';
import { BaseStore } from '@app/shell/base/base-store';
import type { Choice } from '@app/shell/common/choices';
import { NavService } from '@app/shell/navigation/nav.service';
import { UserScope } from '@app/shell/state/user-scope';
import { ScreenType, WindowState } from '@app/shell/state/window-state';
import { WindowService } from '@app/shell/state/window.service';
import { first, last, unique } from '@app/shell/utils/lists';
import { deepClone, isEqualDeep, omitKeys } from '@app/shell/utils/records';
import { urlQueryParams } from '@app/shell/utils/urls';
import { assertRequired } from '@app/shell/utils/values';
import { BehaviorSubject, Observable, Subject, filter, map, takeUntil } from 'rxjs';
import type { GridAction, GridActionEvent } from '../model/actions';
import { FilterSection, FilterTag, GridConfig, GridDisplayType } from '../model/config';
import { GridElements } from '../model/elements';
import { GridRecord, markRecordChanged, recordId } from '../model/record';
import {
  FilterValue,
  FiltersMap,
  GenericFilter,
  GridUtils,
  Pager,
  SearchControls,
  SearchResponse,
  SortInstruction,
  SortingDirection,
} from '../model/search';
import { SwipeDirection, nextSwipeDirection } from '../model/swipe-direction';
import {
  ColumnChange,
  activeColumns,
  applyColumnChanges,
  columnsForScreen,
  inDefaultOrder,
  orderedColumns,
  storedPreferences,
  withActiveFlags,
  withChosenColumns,
  withMovedColumn,
} from './columns';
import { FilterChange, checkFilterChange, withFilterValues } from './filter-changes';
import { GridActionService } from './grid-action.service';
import { GridReducers } from './grid-reducers';
import { type GridColumn, GridState } from './grid-state';
import { GridStorage } from './grid-storage';

export { GridActionService, GridReducers, GridState };
export type { ColumnChange, FilterChange, GridColumn };

/**
 * Carries the record as the list's reducer returned it, together with the action event that caused
 * the refresh.
 */
export interface CellRefresh {
  record: GridRecord;
  event: GridActionEvent;
}

/** Which action events a subscriber wants; the parts left out take any. */
export interface ActionEventFilter {
  gridId: string;
  actionId?: string | null;
  /**
   * Compared as text, so 7 finds an event whose recordIds hold '7'; one matching id among several
   * is enough.
   */
  recordId?: string | number | null;
  /**
   * With false, events that leave the flag out match as well as those that set it to false.
   */
  cellRefresh?: boolean | null;
}

/**
 * What a list shows and searches for. Each list derives one store and describes itself in
 * `buildGridConfig`; all parts of its grid read this state and change it through operations.
 */
@Injectable()
export abstract class GridStore extends BaseStore<GridState> {
  /**
   * Null until initialize; endVisit leaves it in place.
   */
  gridConfig: GridConfig | null = null;
  /**
   * A deep copy made by initialize, so later edits to the config object do not move the values
   * that filters are reset to.
   */
  defaultSearchControls: SearchControls | null = null;

  /** A list raises it to discard, once, what its users have stored. */
  readonly clearControlsCounter: string = '1';
  readonly defaultPhotoCellWidth = '51px';
  /**
   * Kept outside the state, so scrolling publishes nothing.
   */
  scrollTop = 0;

  readonly loading$ = new BehaviorSubject(false);
  readonly onExecutableChange$ = new Subject<SearchControls>();
  readonly selectedRecordCount$ = new Subject<number>();
  readonly sortingChanged$ = new Subject<SortInstruction[]>();
  readonly refetchTriggered$ = new Subject<void>();
  readonly exportConfirmed$ = new Subject<SearchControls>();
  readonly heightCalcTrigger$ = new Subject<void>();
  readonly cellRefreshEvent$ = new Subject<CellRefresh>();
  readonly filterReset$ = new Subject<void>();
  readonly filterPanelReset$ = new Subject<string>();

  protected readonly reducers = inject(GridReducers);
  protected readonly vexaService = inject(VexaService);
  protected readonly gridActionService = inject(GridActionService);
  protected readonly navService = inject(NavService);
  private readonly windowService = inject(WindowService);

  /**
   * Events enter through triggerGridAction and leave through actionEvents$. Nothing is replayed,
   * so a late subscriber misses earlier events.
   */
  private readonly actions = new Subject<GridActionEvent>();
  private readonly loadingFlag = signal(false);
  /**
   * Field initializers run after super() has returned, so the base constructor has finished when
   * this.state is read here.
   */
  private readonly shownState = signal<GridState>(this.state);
  /**
   * Null before the first initialize and after endVisit. Later writes check for it, which is what
   * stops saving between visits.
   */
  private storage: GridStorage | null = null;
  private windowState: WindowState | null = null;
  /**
   * Belongs to the store instance and not to the visit: endVisit leaves it true, so the next
   * user's opening does not repeat the list's own subscriptions.
   */
  private hasStarted = false;

  /** The state for templates: a new record at each change, whose unchanged parts stay the same. */
  readonly view = this.shownState.asReadonly();

  constructor() {
    super(GridState.create());
    inject(UserScope).onEnd(() => this.endVisit());
  }

  /** Describes the list. Pages hand the result to the grid, or to `reset`. */
  abstract buildGridConfig(props?: unknown): GridConfig;

  // Set-up

  /** Called each time the list opens. */
  initialize(config: GridConfig): void {
    const userId = this.vexaService.user?.id;
    // Stands before the first assignment, so a failed assertion leaves the former config and
    // storage untouched.
    assertRequired(userId, 'Vexa User is not set at time of grid initialization.');
    const { controlsPersistenceKeySuffix, columnsPersistenceKeySuffix } = config.options.controls;
    // Config and defaults are set before the state is built, because filterMarks and
    // useModifiedDefaultControls read them from the store and not from the parameter.
    this.gridConfig = config;
    this.defaultSearchControls = deepClone(config.defaultSearchControls);
    this.storage = new GridStorage({
      gridId: config.id,
      userId,
      controlsSuffix: controlsPersistenceKeySuffix,
      columnsSuffix: columnsPersistenceKeySuffix,
    });
    // Has to precede buildInitialState, which reads the stored controls and would otherwise still
    // pick up the ones to be discarded.
    this.storage.discardOutdatedControls(this.clearControlsCounter);
    this.setState(this.buildInitialState(config));
    // Writes the merged result of defaults and stored values back, so storage agrees with what the
    // list opened with.
    this.storeControls();
    if (!this.hasStarted) {
      this.hasStarted = true;
      this.doCustomInitializationLogic();
    }
    // Comes last, so subscriptions made in doCustomInitializationLogic already exist when
    // completion is announced.
    this.emitInitializationComplete();
  }

  /** Turns the open grid into another list and searches. */
  reset(config: GridConfig): void {
    this.initialize(config);
    this.heightCalcTrigger$.next();
    // initialize asks for no search by itself, so the new list's first one is requested here, with
    // the controls just built.
    this.triggerExecution();
  }

  setGridConfig(config: GridConfig): void {
    // Swaps the config alone: defaults, storage and the published state still come from the last
    // initialize.
    this.gridConfig = config;
  }

  /** Once, at the list's first opening: the place for subscriptions of its own. */
  protected doCustomInitializationLogic(): void {}

  private buildInitialState(config: GridConfig): GridState {
    const stored = this.storage?.columns ?? {};
    const preferences = storedPreferences(stored);
    const columns = orderedColumns(config, stored);
    // Copied before the columns are worked out; handleScreenTypeChange later compares new window
    // states with this one.
    this.windowState = { ...this.windowService.getState() };
    const displayedColumns = columnsForScreen(this.windowState.screenType, {
      config,
      columns,
      preferences,
      isSelectionColumnOn: false,
    });
    const controls = this.buildInitialControls(config);
    // GridState.create supplies every part not named here. The filter marks are spread after it so
    // that they replace its defaults.
    const state: GridState = {
      ...GridState.create({
        gridConfigId: config.id,
        displayedColumns,
        allColumns: withActiveFlags(columns, displayedColumns),
        controls,
        options: config.options,
        userPreferences: preferences,
        elements: this.reducers.getInitialElements(config, {
          storedFilterWindowOpenState: !!this.storage?.isFilterWindowOpen,
        }),
      }),
      ...this.filterMarks(controls),
      displayType: this.initialDisplayType(config),
      availableRowActions: [...config.rowActions],
    };
    const filters = Object.values(controls.filters);
    // Preselected values count as active filters already at opening, although usePreselectedValues
    // puts them in force only later. A true result from filterMarks is kept.
    state.hasActiveFilters ||= filters.some(({ preselectedValues }) => preselectedValues?.length);
    // Evaluated last because the reducer is given the whole state, including the active-filter
    // mark set just above.
    state.elements = this.reducers.evaluateElementVisibility(state, config);
    return state;
  }

  private initialDisplayType({ options }: GridConfig): GridDisplayType {
    // The stored type counts only if the config persists it; with nothing stored, the configured
    // initial type is used.
    const { doPersist, initialType } = options.displayType;
    return (doPersist && this.storage?.displayType) || initialType;
  }

  /** What the list starts with. Lists that take filters from the address add them to the result. */
  buildInitialControls(config: GridConfig): SearchControls {
    // Cloned because setFiltersToValues writes into the controls it is given, which would
    // otherwise alter the config's own defaults.
    const defaults = deepClone(config.defaultSearchControls);
    const { persistState, hasFilters, ignoredFiltersForRestoringState } = config.options.controls;
    // Restoring needs both switches, whereas storeControls looks at persistState alone. A list
    // without filters therefore starts from its defaults even when controls are stored.
    const stored = persistState && hasFilters ? this.storage?.controls : null;
    if (!stored) return defaults;
    if (this.defaultControlsShouldBeUsed(stored, defaults)) {
      return this.useModifiedDefaultControls(stored, defaults);
    }
    return SearchControls.extendDefaultsFromPersistedState({
      defaults,
      persisted: stored,
      ignoredFilters: ignoredFiltersForRestoringState,
      validSortKeys: GridConfig._validSortKeys(config),
    });
  }

  /** Whether what the user stored is set aside at this opening. */
  defaultControlsShouldBeUsed(_stored: SearchControls, _defaults: SearchControls): boolean {
    // Stored controls win unless a list overrides this.
    return false;
  }

  /** The defaults, but for the filters that always keep what the user stored. */
  protected useModifiedDefaultControls(
    stored: SearchControls,
    defaults: SearchControls,
  ): SearchControls {
    const kept = this.gridConfig?.options.controls.ignoredFiltersWhenRestoringDefaults ?? [];
    // Ids with nothing stored are skipped, so those filters keep their defaults instead of being
    // emptied. With kept ids 'a' and 'b' and only 'a' stored, just 'a' changes.
    const changes = kept
      .filter((id) => stored.filters[id])
      .map((id) => ({ id, values: GenericFilter._values(id, stored.filters) }));
    // Only filters are carried over; sorting, search term and pagination come from the defaults.
    return { ...defaults, filters: withFilterValues(defaults.filters, changes) };
  }

  /** A link that opens the list with exactly the filters it names. Not every page records its query. */
  protected hasExactListFilters(): boolean {
    // Only the presence of a truthy value counts, not what it says.
    return !!urlQueryParams(this.navService.url)['exactListFilters'];
  }

  /** Takes filter values from the address, and then the parameters out of it. */
  protected resetFilterToNewValue(
    controls: SearchControls,
    filterIds: readonly string[],
    values: readonly FilterValue[][],
  ): void {
    // Changes the passed controls in place before the address is rewritten. The navigation is not
    // awaited, so callers can use the controls at once.
    this.setFiltersToValues(controls, filterIds, values);
    void this.navService.navigateToCurrentRouteWithModifiedQueryParams({}, true);
  }

  /** Former users' choices are neither shown nor saved under another name. */
  private endVisit(): void {
    const ids = this.gridConfig?.options.controls.filtersToClearOnLogout ?? [];
    if (ids.length) {
      const cleared = ids.map((id) => ({ id, values: [] }));
      // Only the stored copy is cleared here, and it must be written while the storage is still
      // set. The cleared controls are built from the current ones and are not published.
      this.storeControls(this.withValues(cleared));
    }
    // Dropped before resetForNewUser, so a change of state during the reset cannot overwrite what
    // was just saved for the leaving user.
    this.storage = null;
    this.scrollTop = 0;
    this.didInit = false;
    this.initialized$.next(false);
    this.resetForNewUser();
  }

  // Publishing

  override emitState(): GridState {
    // Operations assign to parts of this.state in place, so the signal needs a new outer object to
    // notice a change. It is set before the base class emits, so whoever reacts to that emission
    // finds view up to date.
    this.shownState.set({ ...this.state });
    return super.emitState();
  }

  /** Publishes and stores changed controls before anybody searches with them. */
  private setControls(controls: SearchControls, others: Partial<GridState> = {}): void {
    // Assigned directly because storeControls reads the controls from the state. Publishing waits
    // for setState, so the controls and the marks that depend on them go out in one call.
    this.state.controls = controls;
    this.storeControls();
    this.setState(others);
  }

  private storeControls(controls = this.state.controls): void {
    // The guard for both an ended visit and lists that do not persist their controls; callers need
    // no check of their own.
    if (!this.storage || !this.gridConfig?.options.controls.persistState) return;
    this.storage.controls = this.toStoredControls(controls);
  }

  /** For values that would mean something else at the next visit. */
  protected toStoredControls(controls: SearchControls): SearchControls {
    // An override has to return a copy, since the argument may be the live controls of the state.
    return controls;
  }

  /**
   * Takes elements that are not yet published and judges them together with the rest of the
   * current state. Without a config they come back unchanged.
   */
  private evaluateElements(elements = this.state.elements): GridElements {
    if (!this.gridConfig) return elements;
    return this.reducers.evaluateElementVisibility({ ...this.state, elements }, this.gridConfig);
  }

  // Searching

  triggerExecution(): void {
    // Emits even if nothing has changed since the last search; isSameSearch is there for those who
    // want to compare.
    this.onExecutableChange$.next(this.state.controls);
  }

  /** Whether a search with these controls finds what one with the present controls does. */
  isSameSearch(controls: SearchControls): boolean {
    return isEqualDeep(this.questionOf(controls), this.questionOf(this.state.controls));
  }

  /** Filters at rest ask for nothing, and the total is part of the answer. */
  private questionOf({ sorting, searchTerm, pagination, filters }: SearchControls) {
    const { pageIndex, pageSize } = pagination;
    // A filter asks for something only if it has a non-null value and differs from its default.
    // With default ['1'], the values ['1'] and [null, null] are both left out, while ['1', '2'] is
    // kept.
    const asking = Object.values(filters).filter(
      ({ id, values }) =>
        values.some((value) => value !== null) &&
        !isEqualDeep(values, this.getDefaultFilterValues(id)),
    );
    const values = Object.fromEntries(asking.map((filter) => [filter.id, filter.values]));
    return { sorting, searchTerm, pageIndex, pageSize, values };
  }

  get isLoading(): boolean {
    return this.loadingFlag();
  }

  setLoading(isLoading: boolean): void {
    // The signal changes first, so subscribers of loading$ who read isLoading see the same value.
    this.loadingFlag.set(isLoading);
    this.loading$.next(isLoading);
  }

  /** For the first search of a visit: preselected values take the place of the filters' own. */
  usePreselectedValues(): SearchControls {
    // Filters without preselected values are left alone. If none has them, nothing is stored or
    // published.
    const changes = Object.values(this.state.controls.filters)
      .filter(({ preselectedValues }) => preselectedValues?.length)
      .map(({ id, preselectedValues }) => ({ id, values: preselectedValues ?? [] }));
    if (changes.length) {
      const controls = this.withValues(changes);
      this.setControls(controls, this.filterMarks(controls));
    }
    // No search is triggered here; the caller gets the controls now in the state and can search
    // with them.
    return this.state.controls;
  }

  /** Answers whether other records came than were there. */
  receiveSearchResponse({ records, pager }: SearchResponse): boolean {
    const { controls } = this.state;
    // The page belongs to the user, who may have turned it since this answer was asked for.
    const pagination = pager ? { ...controls.pagination, total: pager.total } : controls.pagination;
    // Compared before setControls replaces the old records, after which the difference could no
    // longer be seen.
    const isOtherPage = !isSameList(records, this.state.records);
    // An open swiped row survives a repeated answer with the same rows and is closed only when
    // other records arrive.
    this.setControls(
      { ...controls, pagination },
      { records, recordCount: records.length, ...(isOtherPage && { swipeDirections: {} }) },
    );
    // Runs after the new records are in the state, because setSelection derives allRecordsSelected
    // from them. With the same rows the selection stays.
    if (isOtherPage) this.clearSelectedRecords();
    if (isBeyondEnd(pagination, records)) {
      // Stores the last page and searches again. The result returned below still describes the
      // present, empty answer.
      this.handlePaginationEvent(Pager._setToLastPage(pagination));
    }
    return isOtherPage;
  }

  clearRecords(): void {
    this.setState({ records: [], recordCount: 0, swipeDirections: {} });
    this.clearSelectedRecords();
  }

  handlePaginationEvent(pagination: Pager): void {
    // Unlike sorting, filter and search-term changes, this keeps the page it is given instead of
    // going back to the first.
    this.setControls({ ...this.state.controls, pagination });
    this.triggerExecution();
  }

  setScrollTop(scrollTop: number): void {
    this.scrollTop = scrollTop;
  }

  sortByApiSortKey(key: string, defaultDirection?: SortingDirection | null): void {
    const controls = this.reducers.sortByProperty(key, this.state.controls, defaultDirection);
    this.setSorting(controls.sorting);
  }

  setSortDirection(direction: SortingDirection): void {
    // Only the leading instruction gets the new direction; further ones keep theirs. With no
    // sorting at all the list stays empty, yet a search is still asked for.
    const [current, ...others] = this.state.controls.sorting;
    this.setSorting(current ? [{ ...current, direction }, ...others] : []);
  }

  private setSorting(sorting: SortInstruction[]): void {
    this.setControls(fromFirstPage({ ...this.state.controls, sorting }));
    // Listeners hear of the sorting after it is in the state and before the search is requested.
    this.sortingChanged$.next(sorting);
    this.triggerExecution();
  }

  executeSearch(searchTerm: string | null | undefined, run = true): void {
    // An empty string and undefined both become null, so there is one form for no term.
    const controls = { ...this.state.controls, searchTerm: searchTerm || null };
    // Assigned before the next line because evaluateElements reads this.state; otherwise
    // visibility would be judged with the former term.
    this.state.controls = fromFirstPage(controls);
    this.setControls(this.state.controls, { elements: this.evaluateElements() });
    if (run) this.triggerExecution();
  }

  /** A page that is being left searches for nothing more. */
  clearSearchTerm(isLeaving = false): void {
    // When leaving, the term is still cleared and stored; only the search is left out.
    this.executeSearch(null, !isLeaving);
  }

  // Filters

  handleGenericFilterChange(
    changes: readonly FilterChange[],
    run = true,
    evenWhileLoading = false,
  ): void {
    if (!changes.length) return;
    // Changes that arrive during a search are dropped, not queued. Callers that must get through
    // pass evenWhileLoading.
    if (this.isLoading && !evenWhileLoading) {
      console.log('STILL LOADING in handleGenericFilterChange.  Returning');
      return;
    }
    // The whole batch is checked before any of it is applied.
    for (const change of changes) {
      checkFilterChange(change, this.defaultSearchControls?.filters);
    }
    this.applyFilterChanges(changes, run);
  }

  setFilterValuesByIdAndSetState(id: string, values: FilterValue[]): void {
    // Skips the loading guard and the check of handleGenericFilterChange and asks for no search,
    // but still goes back to the first page.
    this.applyFilterChanges([{ id, values }], false);
  }

  /** Writes into the given controls: for `buildInitialControls`. */
  setFiltersToValues(
    controls: SearchControls,
    filterIds: readonly string[],
    values: readonly FilterValue[][],
  ): void {
    // Values are matched to ids by position, and a missing entry empties its filter: ids ['x',
    // 'y'] with values [['1']] give 'x' the value '1' and 'y' none.
    const changes = filterIds.map((id, index) => ({ id, values: values[index] ?? [] }));
    controls.filters = withFilterValues(controls.filters, changes);
  }

  clearFiltersValues(filterIds: readonly string[], run = true, evenWhileLoading = false): void {
    // Sets filters to empty, which differs from resetFiltersToDefaultsByIds when a default has
    // values.
    const changes = filterIds.map((id) => ({ id, values: [] }));
    this.handleGenericFilterChange(changes, run, evenWhileLoading);
  }

  /** Takes away one value of a filter that has a tag for each, or else all of the filter. */
  clearFilterValuesByTag({ id, values }: FilterTag): void {
    const tags = this.state.activeFilterTags.filter((tag) => tag.id === id);
    if (!tags.length) return;
    // The last tag of a filter takes it back to its defaults, which need not be empty.
    if (tags.length === 1) return this.resetFiltersToDefaultsByIds([id]);
    // With values ['1', '2', '3'] and a tag holding ['2'], ['1', '3'] remain. The comparison is
    // strict, so '2' would not match the number 2.
    const rest = this.valuesOf(id).filter((value) => !values.includes(value));
    this.applyFilterChanges([{ id, values: rest }]);
  }

  resetFiltersToDefaultsByIds(filterIds: readonly string[]): void {
    this.applyFilterChanges(
      unique(filterIds).map((id) => ({ id, values: this.getDefaultFilterValues(id) })),
    );
  }

  getDefaultFilterValues(filterId: string): FilterValue[] {
    // A new array for each call, so callers cannot change the defaults through it.
    return [...GenericFilter._values(filterId, this.defaultSearchControls?.filters)];
  }

  resetAllFiltersToDefaults(): void {
    // Announced before the values change, so listeners can clear state of their own ahead of the
    // new search.
    this.filterReset$.next();
    // The ids come from the defaults; a filter found only in the current controls is not touched.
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
    this.filterPanelReset$.next(panelId);
    this.resetFiltersToDefaultsByIds(FilterSection.extractFilterIdsByPanelId(panelId, sections));
  }

  /** Drops chosen values that are no longer on offer. */
  removeFilterSelectionsNotFoundInChoices(id: string, choices: readonly Choice[]): void {
    const chosen = this.valuesOf(id);
    // Compared as text, since ids may be numbers on one side and strings on the other. Chosen
    // ['1', '2'] with choices 2 and 3 leaves ['2']; an empty choice list drops everything, so call
    // this only once the choices are there.
    const offered = choices.map((choice) => String(choice.id));
    const values = chosen.filter((value) => offered.includes(String(value)));
    // Applied only if something was dropped; otherwise each arrival of choices would return to the
    // first page and search again.
    if (values.length < chosen.length) this.applyFilterChanges([{ id, values }]);
  }

  hasActiveFilters(filters: FiltersMap, defaults: FiltersMap | undefined): boolean {
    const ignored = this.gridConfig?.options.controls.ignoredFiltersForHasActiveFilters;
    return SearchControls.hasActiveFilters(defaults, filters, ignored);
  }

  checkHasActiveFilters(): void {
    // Recalculates the tags and the changes tree as well as the active mark, without storing or
    // searching.
    this.setState(this.filterMarks(this.state.controls));
  }

  private valuesOf(filterId: string): FilterValue[] {
    return GenericFilter._values(filterId, this.state.controls.filters);
  }

  private withValues(changes: readonly FilterChange[]): SearchControls {
    const { controls } = this.state;
    return { ...controls, filters: withFilterValues(controls.filters, changes) };
  }

  private applyFilterChanges(changes: readonly FilterChange[], run = true): void {
    // The common path of filter changes: new controls on the first page, then marks, storage and
    // state, then the search. It has no loading guard of its own.
    const controls = fromFirstPage(this.withValues(changes));
    this.setControls(controls, this.filterMarks(controls));
    if (run) this.triggerExecution();
  }

  /** The tags and marks that follow from the filters' values. */
  private filterMarks({ filters }: SearchControls) {
    const sections = this.gridConfig?.filterSections ?? [];
    const defaults = this.defaultSearchControls?.filters ?? {};
    const defaultsOf = (id: string) => this.getDefaultFilterValues(id);
    // Built through getDefaultFilterValues, which a list can override, so the changes tree
    // measures against the same values that a reset restores.
    const atRest = withFilterValues(
      defaults,
      Object.keys(defaults).map((id) => ({ id, values: defaultsOf(id) })),
    );
    const values = SearchControls.extractFilterValuesDict(filters);
    return {
      hasActiveFilters: this.hasActiveFilters(filters, defaults),
      activeFilterTags: this.reducers.getActiveFilterTags(sections, values, defaultsOf),
      filterChangesTree: GridUtils.calcFiltersChangesTree(sections, filters, atRest),
    };
  }

  filterValues$(): Observable<Record<string, FilterValue[]>> {
    // Has no comparison, so it emits with each emission of state$, even when no filter changed.
    return this.state$.pipe(
      map(({ controls }) => SearchControls.extractFilterValuesDict(controls.filters)),
    );
  }

  activeFilterTags$(): Observable<FilterTag[]> {
    // Compared deeply because the marks are rebuilt with each filter change; equal tags in a new
    // array are no news.
    return this.select$(({ activeFilterTags }) => activeFilterTags, isEqualDeep);
  }

  activeFilterTagCount$(): Observable<number> {
    return this.select$(({ activeFilterTags }) => activeFilterTags.length);
  }

  _firstAndLastId(choices: readonly Choice[]): FilterValue[] {
    // Goes by position, not size. One choice gives its id twice, and no choices give two nulls.
    return [first(choices)?.id ?? null, last(choices)?.id ?? null];
  }

  /** The lowest and the highest id, whatever the order of the choices. */
  _minAndMaxId(choices: readonly Choice[]): [string, string] | [null, null] {
    // Converted to numbers because text order would put '10' before '9'; here they give ['9',
    // '10']. One id that is not numeric turns both ends into 'NaN'. The empty case is split off
    // because Math.min of nothing is Infinity.
    const ids = choices.map(({ id }) => Number(id));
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
    // The others are closed before the named panel is set, so that panel can end up open.
    const { filters } = closeOthers ? GridElements.closeAllFilterPanels(elements) : elements;
    const panels = { ...filters.panels, [panelId]: isExpanded };
    this.setState({ elements: { ...elements, filters: { ...filters, panels } } });
  }

  private setFilterWindow(isOpen: boolean): void {
    const elements = GridElements.withFilterWindow(this.state.elements, isOpen);
    // Visibility is evaluated with the new window state before it is published, so both change
    // together.
    this.setState({ elements: this.evaluateElements(elements) });
    const { persistFilterWindowOpenState } = this.gridConfig?.options.controls ?? {};
    if (persistFilterWindowOpenState && this.storage) this.storage.isFilterWindowOpen = isOpen;
  }

  // Columns

  handleScreenTypeChange(state: WindowState): void {
    const dimensions = ['width', 'height'] as const;
    const former = this.windowState;
    this.windowState = { ...state };
    // Width and height are left out, so resizing within one screen type does not rebuild the
    // columns. The new state is remembered before this return, and screenType reads it for the
    // rebuild below.
    if (former && isEqualDeep(omitKeys(former, dimensions), omitKeys(state, dimensions))) return;
    this.setState({ ...this.columnsOnScreen(), elements: this.evaluateElements() });
  }

  handleColumnChangeEvents(changes: readonly ColumnChange[], closeWindow = false): void {
    if (!changes.length || !this.gridConfig) return;
    const columns = applyColumnChanges(this.state.allColumns, changes);
    if (closeWindow) this.setColumnsWindow(false);
    this.chooseColumns(columns);
    // Searches only for lists whose config asks for it; otherwise a column change affects just the
    // display.
    if (this.gridConfig.columnSelectors.triggerExecutionOnChange) this.triggerExecution();
  }

  moveColumn(fromIndex: number, toIndex: number): void {
    this.chooseColumns(withMovedColumn(this.state.allColumns, fromIndex, toIndex));
  }

  restoreDefaultColumnOrder(): void {
    if (!this.gridConfig) return;
    // Goes through chooseColumns, so the restored order is saved like any other choice.
    this.chooseColumns(inDefaultOrder(this.state.allColumns, this.gridConfig));
  }

  toggleColumnSelectors(): void {
    this.setColumnsWindow(!this.state.elements.selectWindows.columns);
  }

  closeColumnSelectorsDropdown(): void {
    this.setColumnsWindow(false);
  }

  /** On phones. */
  toggleSelectionColumn(): void {
    // The window flag has to change first, because columnsOnScreen reads it from the state to
    // decide on the selection column.
    this.toggleColumnSelectors();
    this.setState(this.columnsOnScreen());
  }

  private setColumnsWindow(isOpen: boolean): void {
    this.setState({ elements: GridElements.withColumnsWindow(this.state.elements, isOpen) });
  }

  private get screenType(): ScreenType | null {
    return this.windowState?.screenType ?? null;
  }

  private columnsOnScreen(): Partial<GridState> {
    // Works out a patch from the existing preferences and writes nothing; chooseColumns is the one
    // that changes and stores preferences.
    const { allColumns, userPreferences, elements } = this.state;
    if (!this.gridConfig) return {};
    const displayedColumns = columnsForScreen(this.screenType, {
      config: this.gridConfig,
      columns: allColumns,
      preferences: userPreferences,
      isSelectionColumnOn: elements.selectWindows.columns,
    });
    return { displayedColumns, allColumns: withActiveFlags(allColumns, displayedColumns) };
  }

  private chooseColumns(columns: GridState['allColumns']): void {
    if (!this.gridConfig) return;
    const displayedColumns = activeColumns(columns, this.gridConfig);
    // The choice is recorded together with the current screen type, which columnsForScreen takes
    // into account when it reads the preferences later.
    const userPreferences = withChosenColumns(
      this.state.userPreferences,
      this.screenType,
      displayedColumns,
    );
    // The active flags are renewed from the displayed columns, so the two lists in the state
    // cannot disagree.
    const allColumns = withActiveFlags(columns, displayedColumns);
    this.setState({ allColumns, displayedColumns, userPreferences });
    if (!this.storage) return;
    // Ordinals are saved for hidden columns too: 'a' at 2 and 'b' at 1 become { a: 2, b: 1 }.
    this.storage.columns = {
      columns: userPreferences.columns,
      columnOrdinals: Object.fromEntries(
        columns.map(({ id, currentOrdinal }) => [id, currentOrdinal]),
      ),
    };
  }

  // Table or tiles

  setDisplayType(displayType: GridDisplayType): void {
    // Assigned before evaluateElements, which reads this.state and would otherwise judge by the
    // former type.
    this.state.displayType = displayType;
    this.setState({ elements: this.evaluateElements() });
    if (this.storage && this.gridConfig?.options.displayType.doPersist) {
      this.storage.displayType = displayType;
    }
    // Asked for after the new type is published, so listeners measure for the right view.
    this.heightCalcTrigger$.next();
  }

  isTileView(): boolean {
    return this.state.displayType === GridDisplayType.TILE;
  }

  // Selection and actions

  onRowChecked({ id, isSelected }: { id: string | number | null; isSelected: boolean }): void {
    // The loose comparison catches null and undefined but lets the id 0 through.
    if (id == null) return;
    // An unchecked row stays in the record as false, so code that counts or lists the selection
    // has to look at the values and not only the keys.
    this.setSelection({ ...this.state.selectedRecords, [id]: isSelected });
  }

  selectAllRecords(isSelected: boolean): void {
    const ids = this.state.records.map(recordId).filter((id) => id !== null);
    // Replaces the selection with the loaded records alone; records without an id are passed over.
    this.setSelection(Object.fromEntries(ids.map((id) => [id, isSelected])));
  }

  clearSelectedRecords(): void {
    this.setSelection({});
  }

  private setSelection(selectedRecords: Record<string, boolean>): void {
    const { records } = this.state;
    // Counts only true entries: { a: true, b: false } gives 1.
    const selectedCount = Object.values(selectedRecords).filter(Boolean).length;
    const isSelected = (record: GridRecord) => !!selectedRecords[recordId(record) ?? ''];
    // every is true for an empty array, so the length test keeps an empty list from appearing
    // fully selected.
    const allRecordsSelected = records.length > 0 && records.every(isSelected);
    const selection = { selectedRecords, selectedCount, allRecordsSelected };
    // Given the new selection explicitly, because this.state still holds the former one until
    // setState below.
    const availableRowActions = this.recalculateAvailableRowActions({
      ...this.state,
      ...selection,
    });
    this.setState({ ...selection, availableRowActions });
    // Emitted after publishing, even if the count is unchanged.
    this.selectedRecordCount$.next(selectedCount);
  }

  /** The actions offered for the selection of the given state. */
  recalculateAvailableRowActions(_state: GridState | null): GridAction[] {
    // A copy, so that changes to the offered actions do not reach the config. Overrides can narrow
    // it by the selection in the given state.
    return [...(this.gridConfig?.rowActions ?? [])];
  }

  /** The records that an action takes of the selection. */
  getSelectedRecordIdsForAction(_gridId: string, _actionId: string, state: GridState): string[] {
    // Keys of an object are strings, so numeric ids come back as text.
    return Object.keys(state.selectedRecords).filter((id) => state.selectedRecords[id]);
  }

  hasAvailableRowActions$(): Observable<boolean> {
    return this.select$(
      ({ selectedCount, availableRowActions }) =>
        selectedCount > 0 && availableRowActions.length > 0,
    );
  }

  triggerActionWithSelectedRecords(gridId: string, actionId: string): void {
    const recordIds = this.getSelectedRecordIdsForAction(gridId, actionId, this.state);
    // Sent even with nothing selected; recordIds is then empty.
    this.triggerGridAction({ gridId, actionId, recordIds });
  }

  triggerGridAction(event: GridActionEvent): void {
    this.actions.next(event);
  }

  actionEvents$(wanted: ActionEventFilter): Observable<GridActionEvent> {
    assertRequired(wanted, 'props is required.');
    assertRequired(wanted.gridId, 'props.gridId is required.');
    const { gridId, actionId, recordId: id, cellRefresh } = wanted;
    return this.actions.pipe(
      filter((event) => event.gridId === gridId),
      filter((event) => actionId == null || event.actionId === actionId),
      filter((event) => id == null || event.recordIds.map(String).includes(String(id))),
      filter((event) => cellRefresh == null || !!event.cellRefresh === cellRefresh),
    );
  }

  subscribeToCellRefreshEvents(
    end$: Observable<unknown>,
    gridId: string,
    reducer: GridConfig['eventReducer'],
  ): void {
    // Lives until end$ emits. A further call adds a second subscription, and each event would then
    // be reduced twice.
    this.actionEvents$({ gridId, cellRefresh: true })
      .pipe(takeUntil(end$))
      .subscribe((event) => this.refreshRecords(event, reducer));
  }

  private refreshRecords(event: GridActionEvent, reducer: GridConfig['eventReducer']): void {
    const ids = event.recordIds.map(String);
    const records = this.state.records.map((record) => {
      if (!ids.includes(recordId(record) ?? '')) return record;
      const refreshed = reducer(record, event);
      // A reducer may change a record in place and return it. The reference then shows no
      // difference, so the record is marked as changed explicitly.
      if (refreshed === record) markRecordChanged(record);
      return refreshed;
    });
    const changed = records.filter((record) => ids.includes(recordId(record) ?? ''));
    // Without a matching record nothing is emitted or published.
    if (!changed.length) return;
    // Cell events go out before the state does, so listeners should take the record from the
    // event, as state.records still holds the former array.
    for (const record of changed) this.cellRefreshEvent$.next({ record, event });
    this.setState({ records });
  }

  /** One row at most stays open. */
  onSwipe(direction: SwipeDirection | null, id: string | number): void {
    const table = this.gridConfig?.options.table;
    if (!table) return;
    if (table.multipleSwipeRowsAllowed) throw new Error('Multiple swipe rows not implemented.');
    const next = nextSwipeDirection(this.state.swipeDirections[id], direction, table);
    // The new object has a single key, which closes any other row: with row 7 open, a swipe on row
    // 9 leaves only an entry for 9.
    this.setState({ swipeDirections: { [id]: next } });
  }

  // Export and the rest

  async startExport(): Promise<void> {
    if (!this.gridConfig) return;
    const options = this.gridConfig.options.export;
    const isConfirmed = await this.gridActionService.confirmExportViaModal({ options });
    // The controls are read after the dialog is answered, so the export uses those in force at
    // that moment.
    if (isConfirmed) this.exportConfirmed$.next(this.state.controls);
  }

  /** Runs before the page hears of a click on the header's back button. */
  onHeaderBackButtonClick(): void {}

  logControls(): void {
    const { controls } = this.state;
    // Written as text because a console may show a logged object as it is when expanded, not as it
    // was when logged.
    const valuesOf = (filters?: FiltersMap) =>
      JSON.stringify(SearchControls.extractFilterValuesDict(filters));
    console.log('--------LOG CONTROLS--------------');
    console.log('controls', controls);
    console.log('filter values', valuesOf(controls.filters));
    console.log('default filter values', valuesOf(this.defaultSearchControls?.filters));
    console.log('state', this.state);
    console.log('config', this.gridConfig);
    console.log('--------LOG CONTROLS--------------');
  }
}

/** A changed question starts at its first answers. */
function fromFirstPage(controls: SearchControls): SearchControls {
  // If the pager helper returns nothing, the former pagination is kept. The given controls are not
  // changed.
  const pagination = Pager._setToFirstPage(controls.pagination) ?? controls.pagination;
  return { ...controls, pagination };
}

function isSameList(records: readonly GridRecord[], others: readonly GridRecord[]): boolean {
  // Order counts: ids 1, 2 against 2, 1 are different lists. Records with the same id match even
  // if their contents differ, and records without an id match only if they are the same object.
  return (
    records.length === others.length &&
    records.every((record, index) => {
      const other = others[index];
      return (
        record === other || (recordId(record) !== null && recordId(record) === recordId(other))
      );
    })
  );
}

/** Fewer records match than when the page was turned. */
function isBeyondEnd(pagination: Pager, records: readonly GridRecord[]): boolean {
  const lastPage = Pager._setToLastPage(pagination).pageIndex;
  // With pageIndex 5, last page 3, a positive total and no records, this is true and the user is
  // moved to page 3. A total of 0 is a plain empty result and causes no second search.
  return !records.length && pagination.total > 0 && pagination.pageIndex > lastPage;
}
