/*
 * Holds the controls, records, columns and ticks of a list and turns what the user does into
 * state, stored choices and search requests; it fetches no records itself. A change goes first to
 * the part that owns it, then the state is emitted with the fields derived from the parts, then
 * the choice is stored, and a search is sent out through `onExecutableChange$` where one is due.
 * The answer comes back through `receiveSearchResponse`. `initialize` has to run before any of
 * this: without a config nothing is derived, and without a storage nothing is kept. The end of the
 * user's scope takes both away again.
 */
import { Injectable, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BaseStore } from '@app/core/base/base-store';
import type { Choice } from '@app/core/common/choices';
import { NavService } from '@app/core/navigation/nav.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import type { WindowState } from '@app/core/state/window-state';
import { WindowService } from '@app/core/state/window.service';
import { first, last, unique } from '@app/core/utils/lists';
import { deepClone, isEqualDeep, omitKeys } from '@app/core/utils/records';
import { urlQueryParams } from '@app/core/utils/urls';
import { assertRequired } from '@app/core/utils/values';
import type { GridAction, GridActionEvent } from '@app/ui/forms/base/actions';
import { BehaviorSubject, Observable, Subject, map, takeUntil } from 'rxjs';
import { FilterSection, FilterTag, GridConfig, GridDisplayType } from '../model/config';
import { GridElements } from '../model/elements';
import { isSameList, keepSame, recordId } from '../model/record';
import {
  FilterValue,
  FiltersMap,
  GenericFilter,
  Pager,
  SearchControls,
  SearchResponse,
  SortInstruction,
  SortingDirection,
} from '../model/search';
import { SwipeDirection, nextSwipeDirection } from '../model/swipe-direction';
import { FilterChange, checkFilterChange, withFilterValues } from './filter-changes';
import { GridActionService } from './grid-action.service';
import { type ColumnChange, GridColumns } from './grid-columns';
import { ActionEventFilter, CellRefresh, GridEvents, refreshRecords } from './grid-events';
import { GridFilters } from './grid-filters';
import { GridReducers } from './grid-reducers';
import { GridSelection, selectedOf } from './grid-selection';
import { type GridColumn, GridState } from './grid-state';
import { GridStorage } from './grid-storage';
import { logGrid } from './log-grid';

export { GridActionService, GridReducers, GridState };
export type { ColumnChange, FilterChange, GridColumn };

/**
 * What a list shows and searches for. Each list derives one store, which describes the list in
 * `buildGridConfig` and changes nothing else of this class.
 *
 * A filter's value lives in `filterValues` (`grid-filters.ts`). Whoever wants another one calls
 * `handleGenericFilterChange`; whoever wants to know reads `state.controls.filters`. Likewise
 * `columnChoice` holds the columns and `selection` the ticks. These parts know nothing of each
 * other: `fieldsThatFollow` puts together what the list shows of them.
 */
@Injectable()
export abstract class GridStore extends BaseStore<GridState> {
  /** A list raises it to discard, once, what its users have stored. */
  readonly clearControlsCounter: string = '1';
  readonly defaultPhotoCellWidth = '51px';

  /**
   * A copy of the config's defaults, null before the first opening. It declares the filters, gives
   * the types that changes are checked against and lists what a full reset covers.
   */
  defaultSearchControls: SearchControls | null = null;
  /**
   * Reopening leaves it as it is, so a list can return to its former position; the end of the
   * visit sets it to 0.
   */
  scrollTop = 0;
  /** The record that led away from the list. */
  openedId: string | null = null;

  /**
   * Changing one of these three parts publishes nothing. The state must be emitted afterwards, or
   * the list goes on showing the former values.
   */
  readonly filterValues = new GridFilters();
  readonly columnChoice = new GridColumns();
  readonly selection = new GridSelection();

  /** The state for templates. */
  readonly view = toSignal(this.state$.pipe(map((state) => ({ ...state }))), { requireSync: true });

  readonly loading$ = new BehaviorSubject(false);
  /**
   * Nothing is replayed to late subscribers, so whoever runs the searches must subscribe before
   * the first `triggerExecution`.
   */
  readonly onExecutableChange$ = new Subject<SearchControls>();
  readonly refetchTriggered$ = new Subject<void>();
  readonly exportConfirmed$ = new Subject<SearchControls>();
  readonly heightCalcTrigger$ = new Subject<void>();
  readonly sortingChanged$ = new Subject<SortInstruction[]>();
  readonly filterReset$ = new Subject<void>();
  readonly filterPanelReset$ = new Subject<string>();
  readonly selectedRecordCount$ = new Subject<number>();
  readonly cellRefreshEvent$ = new Subject<CellRefresh>();

  protected readonly vexaService = inject(VexaService);
  protected readonly navService = inject(NavService);
  private readonly gridActionService = inject(GridActionService);
  private readonly reducers = inject(GridReducers);
  private readonly windowService = inject(WindowService);

  /**
   * Null stands for no open list: `fieldsThatFollow` then adds nothing and `storeControls` returns
   * at once.
   */
  private readonly config = signal<GridConfig | null>(null);
  private readonly events = new GridEvents();
  /**
   * `requireSync` needs a value at the moment of subscribing, which the BehaviorSubject gives.
   * `loading$` must stay declared above, as fields are initialised in order.
   */
  private readonly loadingFlag = toSignal(this.loading$, { requireSync: true });
  private storage: GridStorage | null = null;
  private screen: WindowState | null = null;
  /**
   * Not reset when a visit ends, so the list's own subscriptions aren't made twice in one store.
   */
  private hasStarted = false;

  constructor() {
    super(GridState.create());
    inject(UserScope).onEnd(() => this.endVisit());
  }

  get gridConfig(): GridConfig | null {
    return this.config();
  }

  /** Describes the list. Pages hand the result to the grid, or to `reset`. */
  abstract buildGridConfig(props?: unknown): GridConfig;

  /**
   * Derives what the parts determine. The filters in `controls` are replaced by those of
   * `filterValues` whatever the given state says, so writing filters with `setState` has no
   * lasting effect; they must be changed in the part.
   */
  protected override fieldsThatFollow(state: GridState): Partial<GridState> {
    const config = this.gridConfig;
    if (!config) return {};
    const filters = this.filterValues.all();
    const isSame = filters === state.controls.filters;
    // With the same filter map the controls object keeps its identity, so comparing by reference
    // shows no change.
    const controls = isSame ? state.controls : { ...state.controls, filters };
    // The reducers must see the new filters and options, which the given state doesn't have yet.
    const shown = { ...state, controls, options: config.options };
    const selection = this.selection.among(state.records);
    // The row actions below depend on the ticks, so the fresh selection is laid over `shown` for
    // them; the state still carries the former one.
    const others: Partial<GridState> = {
      ...this.columnChoice.shown(),
      ...selection,
      ...this.reducers.marksOf(filters, this.filterValues.defaults(), config),
      gridConfigId: config.id,
      options: config.options,
      recordCount: state.records.length,
      availableRowActions: this.recalculateAvailableRowActions({ ...shown, ...selection }),
      elements: this.reducers.evaluateElementVisibility(shown, config),
    };
    // `controls` skips the deep comparison, since it was settled above whether it is a new object.
    return { ...unchangedKept(others, state), controls };
  }

  // Opening and leaving a list

  /** Called each time the list opens. */
  initialize(config: GridConfig): void {
    // The empty fallback lets a missing user reach the check below, which throws its own message
    // before anything of the former list is replaced.
    const { id: userId, profile } = this.vexaService.user ?? {};
    assertRequired(userId, 'Vexa User is not set at time of grid initialization.');
    this.config.set(config);
    this.defaultSearchControls = deepClone(config.defaultSearchControls);
    this.storage = new GridStorage(config, userId, profile?.dealer?.id);
    // Must come before `start`, which reads the stored controls and columns.
    this.storage.discardOutdatedControls(this.clearControlsCounter);
    this.start(config, this.storage);
    if (!this.hasStarted) {
      // Set before the hook is called, so that a hook which opens the list again doesn't run a
      // second time.
      this.hasStarted = true;
      this.doCustomInitializationLogic();
    }
    this.emitInitializationComplete();
  }

  /**
   * The order matters: filters are declared before they get values, and the stored term moves
   * their defaults before `filterValues.start` takes the restored values. Only at the end is
   * everything published in one state, and stored.
   */
  private start(config: GridConfig, storage: GridStorage): void {
    const { displayType, controls: options } = config.options;
    this.filterValues.declare(this.defaultSearchControls?.filters ?? {}, {
      dependents: config.dependentFilters,
      keepsDependents: options.keepsDependentFilters,
    });
    const controls = this.buildInitialControls(config);
    // Not `executeSearch`, which would also go to the first page and search while the list is
    // still opening.
    this.followTerm(controls.searchTerm);
    this.filterValues.start(controls.filters);
    this.selection.clear();
    // Kept as a copy, to be compared with the next window state in `handleScreenTypeChange`.
    this.screen = { ...this.windowService.getState() };
    this.columnChoice.start(config, storage.columns);
    this.columnChoice.showOn(this.screen.screenType, false);
    const isWide = !this.screen.isMobileLandscapeDown;
    // A remembered state wins even when it says closed. Only without one does the option decide,
    // and then just on screens wider than landscape phones.
    const storedFilterWindowOpenState = storage.isFilterWindowKnown
      ? storage.isFilterWindowOpen
      : options.filtersOpenAtFirst && isWide;
    // A fresh `GridState` clears records and open rows of the former list. A stored display type
    // counts if the list persists it; otherwise, or if none is stored, the initial type is used.
    this.changeControls(controls, {
      ...GridState.create({
        elements: this.reducers.getInitialElements(config, { storedFilterWindowOpenState }),
      }),
      displayType: (displayType.doPersist && storage.displayType) || displayType.initialType,
    });
  }

  /** Turns the open grid into another list and searches. */
  reset(config: GridConfig): void {
    this.initialize(config);
    this.heightCalcTrigger$.next();
    this.triggerExecution();
  }

  /**
   * Exchanges the description alone. Controls, storage and `defaultSearchControls` stay those of
   * the last `initialize`, and the derived fields are worked out anew.
   */
  setGridConfig(config: GridConfig): void {
    this.config.set(config);
    this.emitState();
  }

  /** Once, at the list's first opening: the place for subscriptions of its own. */
  protected doCustomInitializationLogic(): void {}

  /** What the list starts with: what the user left, or the defaults, and what a link asks for. */
  buildInitialControls(config: GridConfig): SearchControls {
    // Later steps win: stored or default controls first, then `initialFilters`, then
    // `linkedFilters`. A filter named in both of the latter ends with the link's value.
    const controls = this.restoredControls(config);
    const { initialFilters: initial, linkedFilters: linked } = config;
    this.setFiltersToValues(controls, Object.keys(initial), Object.values(initial));
    if (linked) this.resetFilterToNewValue(controls, Object.keys(linked), Object.values(linked));
    return controls;
  }

  private restoredControls(config: GridConfig): SearchControls {
    const defaults = deepClone(config.defaultSearchControls);
    const { persistState, ignoredFiltersForRestoringState } = config.options.controls;
    // A list that doesn't persist its state isn't asked for stored controls, even if some exist.
    const stored = persistState ? this.storage?.controls : null;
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

  /** Whether what the user stored is set aside: a link says exactly what to show, or it was another list. */
  defaultControlsShouldBeUsed(stored: SearchControls, defaults: SearchControls): boolean {
    // One differing filter is enough. With `restoredOnlyForSame: ['kind']`, a stored 'a' against a
    // default 'b' sets aside the stored term, sorting and page too.
    const ids = this.gridConfig?.options.controls.restoredOnlyForSame ?? [];
    const isOther = (id: string) =>
      !GenericFilter._valuesMatchForId(id, stored.filters, defaults.filters);
    // Not every page records its query.
    return !!urlQueryParams(this.navService.url)['exactListFilters'] || ids.some(isOther);
  }

  /** The defaults, but for the filters that always keep what the user stored. */
  protected useModifiedDefaultControls(
    stored: SearchControls,
    defaults: SearchControls,
  ): SearchControls {
    const kept = this.gridConfig?.options.controls.ignoredFiltersWhenRestoringDefaults ?? [];
    // A filter that wasn't stored is left out, so that its default stays instead of being
    // overwritten with nothing. Term, sorting and page come from the defaults.
    const changes = kept
      .filter((id) => stored.filters[id])
      .map((id) => ({ id, values: GenericFilter._values(id, stored.filters) }));
    return { ...defaults, filters: withFilterValues(defaults.filters, changes) };
  }

  /** Takes filter values from the address, and then the parameters out of it. */
  protected resetFilterToNewValue(
    controls: SearchControls,
    filterIds: readonly string[],
    values: readonly FilterValue[][],
  ): void {
    // The values are in the controls before the navigation starts. It isn't awaited, so opening
    // the list goes on without it.
    this.setFiltersToValues(controls, filterIds, values);
    void this.navService.navigateToCurrentRouteWithModifiedQueryParams({}, true);
  }

  /** Writes into the given controls, before they are the list's. */
  setFiltersToValues(
    controls: SearchControls,
    filterIds: readonly string[],
    values: readonly FilterValue[][],
  ): void {
    // An id without a list of values is emptied: ids ['make', 'year'] with values [['Ford']] give
    // `make` 'Ford' and `year` nothing.
    const changes = filterIds.map((id, index) => ({ id, values: values[index] ?? [] }));
    // Replaces the map in the caller's object, so the caller must pass controls it owns, such as
    // the copy made from the defaults.
    controls.filters = withFilterValues(controls.filters, changes);
  }

  /** Former users' choices are neither shown nor saved under another name. */
  private endVisit(): void {
    const ids = this.gridConfig?.options.controls.filtersToClearOnLogout ?? [];
    this.filterValues.set(ids.map((id) => ({ id, values: [] })));
    // Has to happen while `storage` and the config are still there. Without ids there is nothing
    // new to store.
    if (ids.length) this.storeControls();
    this.storage = null;
    // From here on `fieldsThatFollow` has nothing to add, so the state that `resetForNewUser`
    // leaves isn't filled with the former user's filters.
    this.config.set(null);
    this.filterValues.forget();
    this.selection.clear();
    this.scrollTop = 0;
    // Both are taken back so that the next opening is announced as a first one, and nobody takes
    // the list for ready until then.
    this.didInit = false;
    this.initialized$.next(false);
    this.resetForNewUser();
  }

  // Searching

  /** What the list searches for by now, and finds again at the next visit. */
  get question(): SearchControls {
    // Uses `limits()` where the state shows `all()`. The same object goes to the search, the
    // export and the storage, so a change here affects all three.
    return { ...this.state.controls, filters: this.filterValues.limits() };
  }

  triggerExecution(): void {
    this.onExecutableChange$.next(this.question);
  }

  get isLoading(): boolean {
    return this.loadingFlag();
  }

  /**
   * While this is true, `handleGenericFilterChange` turns changes away unless told otherwise.
   * Sorting, paging and resets aren't held back.
   */
  setLoading(isLoading: boolean): void {
    this.loading$.next(isLoading);
  }

  /** Whether a search with these controls finds what one with the present controls does. */
  isSameSearch(controls: SearchControls): boolean {
    const { questionOf } = SearchControls;
    return isEqualDeep(questionOf(controls), questionOf(this.question));
  }

  /** Answers whether other records came than were there. */
  receiveSearchResponse({ records: found, pager }: SearchResponse): boolean {
    const records = keepSame(this.state.records, found);
    // The page belongs to the user, who may have turned it since this answer was asked for.
    const { pagination: present } = this.state.controls;
    // An answer without a pager leaves the total as it was.
    const { total, isUncounted } = pager ?? present;
    const pagination = { ...present, total, isUncounted };
    const isOtherPage = !isSameList(records, this.state.records);
    // The ticks of rows that are gone must be dropped before the state is emitted, as the
    // selection fields are derived then.
    this.selection.keepAmong(records);
    // Open rows are closed only when other records came, so a repeated search with the same result
    // doesn't disturb them.
    this.changeControls({ pagination }, { records, ...(isOtherPage && { swipeDirections: {} }) });
    // `selectedCount` is read from the state just emitted, hence after `changeControls`.
    if (isOtherPage) this.selectedRecordCount$.next(this.state.selectedCount);
    // Fewer records match than when the page was turned.
    const lastPage = Pager._setToLastPage(pagination);
    // On page index 2 with 50 a page, a new total of 70 makes index 1 the last, so the page lies
    // beyond the end. With a total of 0 there is no page to go to and no further search.
    const isBeyondEnd = pagination.total > 0 && pagination.pageIndex > lastPage.pageIndex;
    // The search this causes asks for an existing page, so its answer doesn't come back here
    // unless the total has shrunk again.
    if (!records.length && isBeyondEnd) this.handlePaginationEvent(lastPage);
    return isOtherPage;
  }

  clearRecords(): void {
    this.setState({ records: [], swipeDirections: {} });
    // Ticks live apart from the records and would otherwise outlast them. This also reports the
    // count to `selectedRecordCount$`.
    this.clearSelectedRecords();
  }

  handlePaginationEvent(pagination: Pager): void {
    // Goes past `askAnew`, which would put the list back to its first page.
    this.changeControls({ pagination });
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
    // Turns the leading instruction alone and keeps the rest in order. Without a sorting the list
    // stays unsorted.
    const [current, ...others] = this.state.controls.sorting;
    this.setSorting(current ? [{ ...current, direction }, ...others] : []);
  }

  private setSorting(sorting: SortInstruction[]): void {
    // Listeners to `sortingChanged$` find the new sorting in the state, and hear of it before the
    // search goes out.
    this.askAnew({ sorting });
    this.sortingChanged$.next(sorting);
    this.triggerExecution();
  }

  executeSearch(searchTerm: string | null | undefined, run = true): void {
    // Comes first because the next line emits the state, whose filters depend on the moved
    // defaults. An empty term is stored as null.
    this.followTerm(searchTerm);
    this.askAnew({ searchTerm: searchTerm || null });
    if (run) this.triggerExecution();
  }

  /** A page that is being left searches for nothing more. */
  clearSearchTerm(isLeaving = false): void {
    // The term is cleared and stored in either case; leaving suppresses only the search.
    this.executeSearch(null, !isLeaving);
  }

  private followTerm(term: string | null | undefined): void {
    // A term puts the listed values in place of the usual defaults, and null takes them back once
    // the term is gone.
    for (const [id, values] of Object.entries(this.gridConfig?.defaultsWhileSearching ?? {})) {
      this.filterValues.moveDefault(id, term ? values : null);
    }
  }

  /** A changed question starts at its first answers. */
  protected askAnew(controls: Partial<SearchControls> = {}): void {
    // Called without arguments after a filter change: the new filters needn't be passed, since
    // they are derived when the state is emitted.
    this.changeControls(SearchControls.fromFirstPage({ ...this.state.controls, ...controls }));
  }

  /** Changed controls are stored before anybody searches with them. */
  protected changeControls(
    controls: Partial<SearchControls> = {},
    others: Partial<GridState> = {},
  ): void {
    // Merges one level deep, so a given `pagination` or `sorting` must be complete. `controls`
    // stands last and overrides any in `others`.
    this.setState({ ...others, controls: { ...this.state.controls, ...controls } });
    this.storeControls();
  }

  private storeControls(): void {
    // Covers the time before the first opening and after the visit has ended, as well as lists
    // that don't persist.
    if (!this.storage || !this.gridConfig?.options.controls.persistState) return;
    this.storage.controls = this.question;
  }

  // Filters

  handleGenericFilterChange(
    changes: readonly FilterChange[],
    run = true,
    evenWhileLoading = !!this.gridConfig?.options.controls.takesFiltersWhileLoading,
  ): void {
    // An empty list of changes neither returns to the first page nor searches.
    if (!changes.length) return;
    // A refused change is dropped, not queued; the caller has to repeat it.
    if (this.isLoading && !evenWhileLoading) {
      console.log('STILL LOADING in handleGenericFilterChange.  Returning');
      return;
    }
    // The whole batch is checked before any of it is set, so an error leaves the filters as they
    // were.
    for (const change of changes) checkFilterChange(change, this.defaultSearchControls?.filters);
    this.changeFilters(() => this.filterValues.set(changes), run);
  }

  /**
   * The common way for filter changes: alter the part, publish and store from the first page, then
   * search. It checks neither values nor loading, which `handleGenericFilterChange` does
   * beforehand.
   */
  private changeFilters(change: () => void, run = true): void {
    change();
    this.askAnew();
    if (run) this.triggerExecution();
  }

  /**
   * Stores and shows the values without a search; the caller triggers one when it is ready.
   */
  setFilterValuesByIdAndSetState(id: string, values: FilterValue[]): void {
    this.changeFilters(() => this.filterValues.set([{ id, values }]), false);
  }

  /**
   * Passes its own false for loading, so `takesFiltersWhileLoading` has no say here.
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
    // Counts the tags in the present state, so a tag whose filter has none left does nothing.
    const tags = this.state.activeFilterTags.filter((tag) => tag.id === id);
    if (!tags.length) return;
    if (tags.length === 1) return this.resetFiltersToDefaultsByIds([id]);
    // Of ['a', 'b', 'c'], the tag for ['b'] leaves ['a', 'c']. Values are compared strictly, so a
    // number doesn't remove its text form.
    const rest = this.filterValues.valuesOf(id).filter((value) => !values.includes(value));
    this.changeFilters(() => this.filterValues.set([{ id, values: rest }]));
  }

  resetFiltersToDefaultsByIds(filterIds: readonly string[]): void {
    this.changeFilters(() => this.filterValues.reset(unique(filterIds)));
  }

  getDefaultFilterValues(filterId: string): FilterValue[] {
    return this.filterValues.atRest(filterId);
  }

  resetAllFiltersToDefaults(): void {
    // Sent before the values change, so a listener that reads the state still finds the former
    // ones.
    this.filterReset$.next();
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
    // Announced before the reset as well, with the panel's id for listeners that serve one panel.
    this.filterPanelReset$.next(panelId);
    this.resetFiltersToDefaultsByIds(FilterSection.extractFilterIdsByPanelId(panelId, sections));
  }

  /** Drops chosen values that are no longer on offer. */
  removeFilterSelectionsNotFoundInChoices(id: string, choices: readonly Choice[]): void {
    const chosen = this.filterValues.valuesOf(id);
    // Compared as text, because a chosen '5' and a choice with the id 5 mean the same. Chosen
    // ['5', '7'] with that single choice become ['5'].
    const offered = choices.map((choice) => String(choice.id));
    const values = chosen.filter((value) => offered.includes(String(value)));
    // Without this, every reload of the choices would return to the first page and search again.
    if (values.length === chosen.length) return;
    this.changeFilters(() => this.filterValues.set([{ id, values }]));
  }

  hasActiveFilters(filters: FiltersMap, defaults: FiltersMap | undefined): boolean {
    const ignored = this.gridConfig?.options.controls.ignoredFiltersForHasActiveFilters;
    return SearchControls.hasActiveFilters(defaults, filters, ignored);
  }

  checkHasActiveFilters(): void {
    // Emitting is enough, since the marks for active filters are worked out in `fieldsThatFollow`.
    this.emitState();
  }

  filterValues$(): Observable<Record<string, FilterValue[]>> {
    return this.state$.pipe(
      map(({ controls }) => SearchControls.extractFilterValuesDict(controls.filters)),
    );
  }

  activeFilterTags$(): Observable<FilterTag[]> {
    return this.select$(({ activeFilterTags }) => activeFilterTags);
  }

  activeFilterTagCount$(): Observable<number> {
    return this.select$(({ activeFilterTags }) => activeFilterTags.length);
  }

  _firstAndLastId(choices: readonly Choice[]): FilterValue[] {
    // Goes by position, not by size: ids 9, 3, 5 give [9, 5]. Without choices both ends are null.
    return [first(choices)?.id ?? null, last(choices)?.id ?? null];
  }

  /** The lowest and the highest id, whatever the order of the choices. */
  _minAndMaxId(choices: readonly Choice[]): [string, string] | [null, null] {
    // Compared as numbers, since '10' sorts before '9' as text; ids 10 and 9 give ['9', '10']. The
    // check for an empty list keeps infinite bounds from being returned.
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

  private setFilterWindow(isOpen: boolean): void {
    this.setState({ elements: GridElements.withFilterWindow(this.state.elements, isOpen) });
    const { persistFilterWindowOpenState } = this.gridConfig?.options.controls ?? {};
    // Stored only if the list asks for it; the next `start` then prefers this to
    // `filtersOpenAtFirst`.
    if (persistFilterWindowOpenState && this.storage) this.storage.isFilterWindowOpen = isOpen;
  }

  filtersDropdownVisible$(): Observable<boolean> {
    return this.select$(({ elements }) => elements.selectWindows.filters.dropdown);
  }

  expandFilterPanel(panelId: string, isExpanded: boolean, closeOthers = false): void {
    const { elements } = this.state;
    // Closes this panel with the others, so the state asked for has to be applied afterwards.
    const others = closeOthers ? GridElements.closeAllFilterPanels(elements) : elements;
    this.setState({ elements: GridElements.withFilterPanel(others, panelId, isExpanded) });
  }

  // Columns, table or tiles

  handleScreenTypeChange(screen: WindowState): void {
    // Width and height are left out, so resizing within one kind of screen doesn't lay out the
    // columns again.
    const kindOf = (state: WindowState | null) => omitKeys(state, ['width', 'height']);
    const isSameKind = isEqualDeep(kindOf(this.screen), kindOf(screen));
    this.screen = { ...screen };
    if (!isSameKind) this.layOut();
  }

  private layOut(): void {
    // Hands on whether the checkbox column is open, which would otherwise be lost when the screen
    // turns.
    const isSelectionColumnOn = this.state.elements.selectWindows.columns;
    this.columnChoice.showOn(this.screen?.screenType ?? null, isSelectionColumnOn);
    this.emitState();
  }

  handleColumnChangeEvents(changes: readonly ColumnChange[], closeWindow = false): void {
    if (!changes.length) return;
    // An unknown column throws in here, before anything is published, stored or searched for.
    this.chooseColumns(() => this.columnChoice.change(changes));
    if (closeWindow) this.setColumnsWindow(false);
    if (this.gridConfig?.columnSelectors.triggerExecutionOnChange) this.triggerExecution();
  }

  /**
   * Indexes count all columns in their order, hidden ones included, not just those displayed.
   */
  moveColumn(fromIndex: number, toIndex: number): void {
    this.chooseColumns(() => this.columnChoice.move(fromIndex, toIndex));
  }

  restoreDefaultColumnOrder(): void {
    this.chooseColumns(() => this.columnChoice.restoreOrder());
  }

  private chooseColumns(choose: () => void): void {
    choose();
    this.emitState();
    // Stored after the choice has succeeded, and regardless of `persistState`, which concerns the
    // controls.
    if (this.storage) this.storage.columns = this.columnChoice.toStored();
  }

  toggleColumnSelectors(): void {
    this.setColumnsWindow(!this.state.elements.selectWindows.columns);
  }

  closeColumnSelectorsDropdown(): void {
    this.setColumnsWindow(false);
  }

  /** On phones. */
  toggleSelectionColumn(): void {
    // Must come first: `layOut` reads the window's new state to decide about the checkbox column.
    this.toggleColumnSelectors();
    this.layOut();
  }

  private setColumnsWindow(isOpen: boolean): void {
    this.setState({ elements: GridElements.withColumnsWindow(this.state.elements, isOpen) });
  }

  setDisplayType(displayType: GridDisplayType): void {
    this.setState({ displayType });
    if (this.storage && this.gridConfig?.options.displayType.doPersist) {
      this.storage.displayType = displayType;
    }
    // Sent after the state has changed, so the height is measured for the new display.
    this.heightCalcTrigger$.next();
  }

  isTileView(): boolean {
    return this.state.displayType === GridDisplayType.TILE;
  }

  // Rows that are ticked or drawn open

  onRowChecked({ id, isSelected }: { id: string | number | null; isSelected: boolean }): void {
    // Compares with null rather than testing for truth, so a record with the id 0 can be ticked.
    if (id != null) this.select(() => this.selection.tick(id, isSelected));
  }

  selectAllRecords(isSelected: boolean): void {
    // Reaches the records at hand, not the whole result: with 3 rows loaded of 120, 3 are ticked.
    this.select(() => this.selection.tickAll(this.state.records, isSelected));
  }

  clearSelectedRecords(): void {
    this.select(() => this.selection.clear());
  }

  private select(change: () => void): void {
    change();
    this.emitState();
    // The count belongs to the emitted state, so reading it before `emitState` would report the
    // former number.
    this.selectedRecordCount$.next(this.state.selectedCount);
  }

  /** One row at most stays open. */
  onSwipe(direction: SwipeDirection | null, id: string | number): void {
    const table = this.gridConfig?.options.table;
    if (!table) return;
    if (table.multipleSwipeRowsAllowed) throw new Error('Multiple swipe rows not implemented.');
    const next = nextSwipeDirection(this.state.swipeDirections[id], direction, table);
    // The new map replaces the old one, which is what closes a row opened before.
    this.setState({ swipeDirections: { [id]: next } });
  }

  // Actions

  /** The actions offered for the selection of the given state. */
  recalculateAvailableRowActions(state: GridState | null): GridAction[] {
    const { rowActions = [], isActionFor } = this.gridConfig ?? {};
    // Works on the given state, as `fieldsThatFollow` calls this before the new selection has
    // reached `this.state`.
    const records = selectedOf(state?.records ?? [], state?.selectedRecords ?? {});
    // One fitting record is enough. If 'patch' suits one of two ticked rows it is offered, and
    // `getSelectedRecordIdsForAction` then passes on that row alone. Without ticks all actions are
    // returned.
    const isOffered = ({ id }: GridAction) => records.some((record) => isActionFor?.(record, id));
    return records.length ? rowActions.filter(isOffered) : rowActions;
  }

  /** The records that an action takes of the selection. */
  getSelectedRecordIdsForAction(_gridId: string, actionId: string, state: GridState): string[] {
    return selectedOf(state.records, state.selectedRecords)
      .filter((record) => this.gridConfig?.isActionFor(record, actionId))
      .map(recordId)
      .filter((id) => id !== null);
  }

  hasAvailableRowActions$(): Observable<boolean> {
    return this.select$(
      ({ selectedCount, availableRowActions }) =>
        selectedCount > 0 && availableRowActions.length > 0,
    );
  }

  triggerActionWithSelectedRecords(gridId: string, actionId: string): void {
    // Ids are taken at the moment of the click, so later ticks don't change the event.
    const recordIds = this.getSelectedRecordIdsForAction(gridId, actionId, this.state);
    this.triggerGridAction({ gridId, actionId, recordIds });
  }

  triggerGridAction(event: GridActionEvent): void {
    this.events.trigger(event);
  }

  actionEvents$(wanted: ActionEventFilter): Observable<GridActionEvent> {
    return this.events.matching(wanted);
  }

  subscribeToCellRefreshEvents(
    end$: Observable<unknown>,
    gridId: string,
    reducer: GridConfig['eventReducer'],
  ): void {
    // Other grids' events and those without `cellRefresh` are filtered out before the reducer sees
    // them. The subscription lasts until `end$` emits, so the caller must pass a stream that ends
    // with its own life.
    this.actionEvents$({ gridId, cellRefresh: true })
      .pipe(takeUntil(end$))
      .subscribe((event) => this.refreshRecords(event, reducer));
  }

  private refreshRecords(event: GridActionEvent, reducer: GridConfig['eventReducer']): void {
    const { records, changed } = refreshRecords(this.state.records, event, reducer);
    // An event that hits no row of this page leaves the state untouched.
    if (!changed.length) return;
    // Listeners get the changed record in the event itself; `state.records` still holds the former
    // one until the next line.
    for (const record of changed) this.cellRefreshEvent$.next({ record, event });
    this.setState({ records });
  }

  async startExport(): Promise<void> {
    if (!this.gridConfig) return;
    const options = this.gridConfig.options.export;
    const isConfirmed = await this.gridActionService.confirmExportViaModal({ options });
    // Read after the dialog has closed, so the export follows the controls as they are at
    // confirmation.
    if (isConfirmed) this.exportConfirmed$.next(this.question);
  }

  /** Runs before the page hears of a click on the header's back button. */
  onHeaderBackButtonClick(): void {}

  logControls(): void {
    logGrid(this);
  }
}

/** What is the same as before stays the same record: templates then leave it alone. */
function unchangedKept<T extends object>(next: Partial<T>, former: T): Partial<T> {
  const keys = Object.keys(next) as (keyof T)[];
  // Compared in depth, so a list rebuilt with equal content counts as unchanged. Its key is left
  // out, and the state keeps the former object when the result is merged.
  const changed = keys.filter((key) => !isEqualDeep(next[key], former[key]));
  return Object.fromEntries(changed.map((key) => [key, next[key]])) as Partial<T>;
}
