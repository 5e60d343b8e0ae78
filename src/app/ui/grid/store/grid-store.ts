import { Injectable, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { deepClone } from '@app/core/utils/records';
import { urlQueryParams } from '@app/core/utils/urls';
import { assertRequired } from '@app/core/utils/values';
import { Subject } from 'rxjs';
import { GridConfig, GridDisplayType } from '../model/config';
import { FilterValue, FiltersMap, GenericFilter, SearchControls } from '../model/search';
import {
  ColumnChange,
  columnsForScreen,
  orderedColumns,
  storedPreferences,
  withActiveFlags,
} from './columns';
import { FilterChange, withFilterValues } from './filter-changes';
import { GridActionService } from './grid-action.service';
import { GridReducers } from './grid-reducers';
import { GridSearchStore } from './grid-search-store';
import { type GridColumn, GridState } from './grid-state';
import { GridStorage } from './grid-storage';

export { GridActionService, GridReducers, GridState };
export type { ColumnChange, FilterChange, GridColumn };

/**
 * What a list shows and searches for. Each list derives one store and describes itself in
 * `buildGridConfig`; all parts of its grid read this state and change it through operations.
 *
 * To lists it is one store. Its operations stand in the classes that it builds on:
 * - `grid-state-store.ts`: the state, what is stored of it, loading, table or tiles
 * - `grid-selection-store.ts`: rows that are ticked, the actions on them, what cells are told
 * - `grid-filter-store.ts`: values, tags and panels of the filters
 * - `grid-column-store.ts`: which columns are shown, and in which order
 * - `grid-search-store.ts`: search term, sorting, pages, and what a search found
 * - here: opening and leaving a list
 */
@Injectable()
export abstract class GridStore extends GridSearchStore {
  /** A list raises it to discard, once, what its users have stored. */
  readonly clearControlsCounter: string = '1';
  readonly defaultPhotoCellWidth = '51px';

  readonly refetchTriggered$ = new Subject<void>();
  readonly exportConfirmed$ = new Subject<SearchControls>();

  protected readonly vexaService = inject(VexaService);
  protected readonly gridActionService = inject(GridActionService);
  protected readonly navService = inject(NavService);

  private hasStarted = false;

  constructor() {
    super();
    inject(UserScope).onEnd(() => this.endVisit());
  }

  /** Describes the list. Pages hand the result to the grid, or to `reset`. */
  abstract buildGridConfig(props?: unknown): GridConfig;

  /** Called each time the list opens. */
  initialize(config: GridConfig): void {
    const userId = this.vexaService.user?.id;
    assertRequired(userId, 'Vexa User is not set at time of grid initialization.');
    const { controlsPersistenceKeySuffix, columnsPersistenceKeySuffix } = config.options.controls;
    this.gridConfig = config;
    this.defaultSearchControls = deepClone(config.defaultSearchControls);
    this.storage = new GridStorage({
      gridId: config.id,
      userId,
      controlsSuffix: controlsPersistenceKeySuffix,
      columnsSuffix: columnsPersistenceKeySuffix,
    });
    this.storage.discardOutdatedControls(this.clearControlsCounter);
    this.setState(this.buildInitialState(config));
    this.storeControls();
    if (!this.hasStarted) {
      this.hasStarted = true;
      this.doCustomInitializationLogic();
    }
    this.emitInitializationComplete();
  }

  /** Turns the open grid into another list and searches. */
  reset(config: GridConfig): void {
    this.initialize(config);
    this.heightCalcTrigger$.next();
    this.triggerExecution();
  }

  setGridConfig(config: GridConfig): void {
    this.gridConfig = config;
  }

  /** Once, at the list's first opening: the place for subscriptions of its own. */
  protected doCustomInitializationLogic(): void {}

  private buildInitialState(config: GridConfig): GridState {
    const stored = this.storage?.columns ?? {};
    const preferences = storedPreferences(stored);
    const columns = orderedColumns(config, stored);
    this.windowState = { ...this.windowService.getState() };
    const displayedColumns = columnsForScreen(this.windowState.screenType, {
      config,
      columns,
      preferences,
      isSelectionColumnOn: false,
    });
    const controls = this.buildInitialControls(config);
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
    state.hasActiveFilters ||= filters.some(({ preselectedValues }) => preselectedValues?.length);
    state.elements = this.reducers.evaluateElementVisibility(state, config);
    return state;
  }

  private initialDisplayType({ options }: GridConfig): GridDisplayType {
    const { doPersist, initialType } = options.displayType;
    return (doPersist && this.storage?.displayType) || initialType;
  }

  /** What the list starts with. Lists that take filters from the address add them to the result. */
  buildInitialControls(config: GridConfig): SearchControls {
    const defaults = deepClone(config.defaultSearchControls);
    const { persistState, hasFilters, ignoredFiltersForRestoringState } = config.options.controls;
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
    return false;
  }

  /** The defaults, but for the filters that always keep what the user stored. */
  protected useModifiedDefaultControls(
    stored: SearchControls,
    defaults: SearchControls,
  ): SearchControls {
    const kept = this.gridConfig?.options.controls.ignoredFiltersWhenRestoringDefaults ?? [];
    const changes = kept
      .filter((id) => stored.filters[id])
      .map((id) => ({ id, values: GenericFilter._values(id, stored.filters) }));
    return { ...defaults, filters: withFilterValues(defaults.filters, changes) };
  }

  /** A link that opens the list with exactly the filters it names. Not every page records its query. */
  protected hasExactListFilters(): boolean {
    return !!urlQueryParams(this.navService.url)['exactListFilters'];
  }

  /** Takes filter values from the address, and then the parameters out of it. */
  protected resetFilterToNewValue(
    controls: SearchControls,
    filterIds: readonly string[],
    values: readonly FilterValue[][],
  ): void {
    this.setFiltersToValues(controls, filterIds, values);
    void this.navService.navigateToCurrentRouteWithModifiedQueryParams({}, true);
  }

  /** Former users' choices are neither shown nor saved under another name. */
  private endVisit(): void {
    const ids = this.gridConfig?.options.controls.filtersToClearOnLogout ?? [];
    if (ids.length) {
      const cleared = ids.map((id) => ({ id, values: [] }));
      this.storeControls(this.withValues(cleared));
    }
    this.storage = null;
    this.scrollTop = 0;
    this.didInit = false;
    this.initialized$.next(false);
    this.resetForNewUser();
  }

  // Export and the rest

  async startExport(): Promise<void> {
    if (!this.gridConfig) return;
    const options = this.gridConfig.options.export;
    const isConfirmed = await this.gridActionService.confirmExportViaModal({ options });
    if (isConfirmed) this.exportConfirmed$.next(this.state.controls);
  }

  /** Runs before the page hears of a click on the header's back button. */
  onHeaderBackButtonClick(): void {}

  logControls(): void {
    const { controls } = this.state;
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
