import { Injectable, inject } from '@angular/core';
import { isEqualDeep } from '@app/core/utils/records';
import { urlQueryParams } from '@app/core/utils/urls';
import type { GridAction } from '@app/ui/forms/base/actions';
import {
  DynamicFilter,
  GridConfig,
  GridFiltersDisplayPosition,
  GridHeightCalcSelectors,
  PLAIN_TABLE,
} from '@app/ui/grid/model/config';
import { recordId } from '@app/ui/grid/model/record';
import { FilterValue, SearchControls, SortingDirection } from '@app/ui/grid/model/search';
import type { GridState } from '@app/ui/grid/store/grid-store';
import { YmmtGridStore } from '@app/ui/grid/store/ymmt-grid-store';
import { AppraisalListColumns } from '@app/vehicle/rows/appraisal-list-columns';
import { AppraisalListType } from '@app/vehicle/rows/list-types';
import { distinctUntilChanged, filter, map } from 'rxjs';
import { AppraisalListFilters } from '../filters/appraisal-list-filters';
import { AppraisalListAction, AppraisalListRowAction } from '../model/actions';
import { AppraisalListFilter } from '../model/filters';
import { listTypeDiffersFromDefaults } from './list-type-change';
import { reduceRow } from './reduce-row';

export const APPRAISAL_LIST_GRID_ID = 'appraisalListGrid';

export interface AppraisalListProps {
  listType: string;
  isDealerMode?: boolean;
  /** The element whose height the list fills. */
  parentTagName: string;
  searchTerm?: string | null;
}

/** What the appraisal lists show and search for. */
@Injectable({ providedIn: 'root' })
export class AppraisalListGridService extends YmmtGridStore {
  private readonly columns = inject(AppraisalListColumns);
  private readonly filters = inject(AppraisalListFilters);

  buildGridConfig(props: AppraisalListProps): GridConfig {
    const { listType, isDealerMode = false, searchTerm = null } = props;
    const isArchived = AppraisalListType._isArchived(listType);
    const { ARCHIVE, UNARCHIVE } = AppraisalListAction;
    const profile = this.vexaService.user?.profile;
    const lastUpdated = this.columns.lastUpdated();
    return GridConfig.create({
      id: APPRAISAL_LIST_GRID_ID,
      rowActions: [isArchived ? UNARCHIVE : ARCHIVE],
      gridActions: {
        singularLabel: 'Selected Vehicle',
        pluralLabel: 'Selected Vehicles',
        hasCloseButton: false,
        actions: [isArchived ? UNARCHIVE : ARCHIVE],
      },
      columnSelectors: {
        standard: { label: 'listOptions', columns: this.columns.standardColumnSelectors() },
        special: { isActive: false, label: 'SPECIAL TEMP LABEL' },
        disabled: this.columns.disabledColumnSelectors(listType, !!profile?.show_pricebar),
        dropdownTopArrowPositionFromRight: '12px',
        triggerExecutionOnChange: true,
      },
      defaultColumns: this.columns.defaultColumnsByScreenSize(listType),
      columnDefinitions: this.columns.all(isDealerMode, this.defaultPhotoCellWidth),
      filterSections: [this.filters.appraisalFilterSection(listType)],
      quickAccessFilters: {
        filtersInDesktopHeader: [this.getDealershipGroupFilter(), this.getDealershipFilter()],
      },
      defaultSearchControls: {
        pagination: { pageSize: 50 },
        filters: this.filters.getDefaultSearchControlsFilters(
          listType,
          this.state.controls.filters,
        ),
        sorting: [{ property: lastUpdated.valuePath, direction: SortingDirection.Descending }],
        searchTerm,
      },
      eventReducer: reduceRow,
      options: {
        hideSpinner: document.getElementsByTagName('appraisal').length === 1,
        controls: {
          hasSearch: true,
          hasColumnSelectors: true,
          hasRefresh: true,
          hasFilters: true,
          mobileEnabled: true,
          persistState: true,
          desktopFiltersPosition: GridFiltersDisplayPosition.SIDEBAR_ATTACHED,
          columnsPersistenceKeySuffix: `|${listType}`,
          ignoredFiltersForHasActiveFilters: [
            AppraisalListFilter.LIST_TYPE,
            AppraisalListFilter.DEALERSHIP,
            AppraisalListFilter.DEALERSHIP_GROUP,
          ],
          ignoredFiltersForRestoringState: [
            AppraisalListFilter.LIST_TYPE,
            AppraisalListFilter.DEALERSHIP,
            AppraisalListFilter.DEALERSHIP_GROUP,
            AppraisalListFilter.SHOW_CRM_ONLY,
          ],
          ignoredFiltersWhenRestoringDefaults: [AppraisalListFilter.LUMBRA],
          filtersToClearOnLogout: [
            AppraisalListFilter.DEALERSHIP,
            AppraisalListFilter.DEALERSHIP_GROUP,
            AppraisalListFilter.SALES_ASSOCIATE,
          ],
        },
        table: {
          ...PLAIN_TABLE,
          hasSelectableRows: true,
          heightCalc: {
            parentTagName: props.parentTagName,
            siblingComponentNames: [
              GridHeightCalcSelectors.AppraisalCategoryStats,
              GridHeightCalcSelectors.GridHeaderRow,
            ],
            siblingClassNames: [GridHeightCalcSelectors.QuickAccessFiltersMobile],
            defaultBuffer: 15,
          },
          mobileRowClickHandledByChildComponent: true,
          swipeLeftEnabled: true,
        },
        pagination: { isEnabled: true, pageSizeOptions: [10, 25, 50] },
        export: { isEnabled: !!profile?.allow_appraisal_import_export },
      },
    });
  }

  protected override doCustomInitializationLogic(): void {
    this.subscribeToExportEnabledSetting();
  }

  /** The button comes and goes with the user's right, while the list stays as it is. */
  subscribeToExportEnabledSetting(): void {
    this.takeUntilDestroyed(this.vexaService.user$)
      .pipe(
        map((user) => user?.profile?.allow_appraisal_import_export),
        filter((isAllowed) => isAllowed != null),
        map(Boolean),
        distinctUntilChanged(),
      )
      .subscribe((isEnabled) => this.setExportEnabled(isEnabled));
  }

  private setExportEnabled(isEnabled: boolean): void {
    const config = this.gridConfig;
    if (!config || config.options.export.isEnabled === isEnabled) return;
    const options = { ...config.options, export: { ...config.options.export, isEnabled } };
    const changed = { ...config, options };
    this.setGridConfig(changed);
    this.setState({
      options,
      elements: this.reducers.evaluateElementVisibility({ ...this.state, options }, changed),
    });
  }

  // What the list starts with

  override buildInitialControls(config: GridConfig): SearchControls {
    const controls = super.buildInitialControls(config);
    const { disposition, salesAssociate, dealership, noop } = urlQueryParams(this.navService.url);
    const presets: Record<string, FilterValue[]> = {
      ...(disposition && { [AppraisalListFilter.DISPOSITION]: disposition.split(',') }),
      ...(salesAssociate && { [AppraisalListFilter.SALES_ASSOCIATE]: [Number(salesAssociate)] }),
      ...(dealership && {
        [AppraisalListFilter.DEALERSHIP]: [Number(dealership)],
        [AppraisalListFilter.DEALERSHIP_GROUP]: [null],
      }),
    };
    const ids = Object.keys(presets);
    if (ids.length || noop) this.resetFilterToNewValue(controls, ids, Object.values(presets));
    return controls;
  }

  /** The marks of the filters depend on the term, which came with the new controls. */
  override initialize(config: GridConfig): void {
    super.initialize(config);
    this.checkHasActiveFilters();
  }

  /** Who looks for a vehicle by a term wants its older appraisals too. */
  override getDefaultFilterValues(filterId: string): FilterValue[] {
    const isAnyDate = filterId === AppraisalListFilter.AGE && !!this.state.controls.searchTerm;
    return isAnyDate ? [] : super.getDefaultFilterValues(filterId);
  }

  /** A period that nobody chose follows the term, and the filter shows it. */
  override executeSearch(searchTerm: string | null | undefined, run = true): void {
    const { AGE } = AppraisalListFilter;
    const isAtRest = isEqualDeep(this.valuesOf(AGE), this.getDefaultFilterValues(AGE));
    super.executeSearch(searchTerm, false);
    const values = isAtRest ? this.getDefaultFilterValues(AGE) : this.valuesOf(AGE);
    this.applyFilterChanges([{ id: AGE, values }], run);
  }

  override defaultControlsShouldBeUsed(stored: SearchControls, defaults: SearchControls): boolean {
    return listTypeDiffersFromDefaults(stored, defaults) || this.hasExactListFilters();
  }

  getDealershipFilter(): DynamicFilter | null {
    return this.filters.hasDealershipSearch() ? this.filters.dealershipTypeaheadFilter() : null;
  }

  getDealershipGroupFilter(): DynamicFilter | null {
    const isAllowed = this.vexaService.isBasicAdminOrSuperAdminRole;
    return isAllowed ? this.filters.dealershipGroupTypeaheadFilter() : null;
  }

  // Actions

  override recalculateAvailableRowActions(state: GridState | null): GridAction[] {
    const { ARCHIVE, UNARCHIVE } = AppraisalListRowAction;
    return [
      ...(this.getCheckedRecordsFilteredByArchivedState(false, state).length ? [ARCHIVE] : []),
      ...(this.getCheckedRecordsFilteredByArchivedState(true, state).length ? [UNARCHIVE] : []),
    ];
  }

  /** Of a mixed selection, each action takes the records that it changes. */
  override getSelectedRecordIdsForAction(
    _gridId: string,
    actionId: string,
    state: GridState,
  ): string[] {
    const { ARCHIVE, UNARCHIVE } = AppraisalListRowAction;
    if (actionId !== ARCHIVE.id && actionId !== UNARCHIVE.id) return [];
    return this.getCheckedRecordsFilteredByArchivedState(actionId === UNARCHIVE.id, state);
  }

  getCheckedRecordsFilteredByArchivedState(archived: boolean, state: GridState | null): string[] {
    const { records = [], selectedRecords = {} } = state ?? {};
    return records
      .filter((record) => !!record['archived'] === archived)
      .map(recordId)
      .filter((id) => id !== null)
      .filter((id) => selectedRecords[id]);
  }
}
