/*
 * Supplies the grid store with everything that sets the appraisal lists apart: columns, filters,
 * row actions, defaults and what is remembered between visits. buildGridConfig() takes a snapshot
 * of the user, the URL and the filters in the state, so it is called anew for each list that is
 * opened. After initialization two subscriptions keep the running grid up to date: one follows the
 * user's right to export, the other fetches the name of a chosen salesperson.
 */
import { Injectable, inject } from '@angular/core';
import { ArchiveService } from '@app/appraisal/reports/archive.service';
import { urlQueryParams } from '@app/core/utils/urls';
import {
  DynamicFilter,
  FULL_CONTROLS,
  GridConfig,
  GridHeightCalcSelectors,
  PLAIN_TABLE,
} from '@app/ui/grid/model/config';
import { GenericFilter, SortingDirection } from '@app/ui/grid/model/search';
import type { GridState } from '@app/ui/grid/store/grid-store';
import { YmmtGridStore } from '@app/ui/grid/store/ymmt-grid-store';
import { AppraisalListColumns } from '@app/vehicle/rows/appraisal-list-columns';
import { AppraisalListType } from '@app/vehicle/rows/list-types';
import type { AppraisalRow } from '@app/vehicle/rows/row';
import { EMPTY, catchError, distinctUntilChanged, filter, map, switchMap } from 'rxjs';
import { AppraisalListFilters } from '../filters/appraisal-list-filters';
import { SalespeopleService } from '../filters/salespeople.service';
import { AppraisalListAction, AppraisalListRowAction } from '../model/actions';
import { AppraisalListFilter } from '../model/filters';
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
  private readonly salespeople = inject(SalespeopleService);
  private readonly archiveService = inject(ArchiveService);

  buildGridConfig(props: AppraisalListProps): GridConfig {
    const { listType, isDealerMode = false, searchTerm = null } = props;
    // Decides only which action the bar for selected rows offers. The actions of a single row go
    // by that row's own archived field.
    const isArchived = AppraisalListType._isArchived(listType);
    const { ARCHIVE, UNARCHIVE } = AppraisalListAction;
    // Without a user the profile is undefined, and the export starts out disabled.
    const profile = this.vexaService.user?.profile;
    const lastUpdated = this.columns.lastUpdated();
    return GridConfig.create({
      id: APPRAISAL_LIST_GRID_ID,
      rowActions: [ARCHIVE, UNARCHIVE],
      // A row gets one of the two actions at most: archived 1 allows UNARCHIVE, while 0 or a
      // missing field allows ARCHIVE. The archive service can still refuse it, as it does to a
      // basic user for a colleague's appraisal. Any other action id gives false.
      isActionFor: (row: AppraisalRow, id) =>
        id === (row.archived ? UNARCHIVE : ARCHIVE).id && this.archiveService.isOffered(row),
      gridActions: {
        singularLabel: 'Selected Vehicle',
        pluralLabel: 'Selected Vehicles',
        hasCloseButton: false,
        actions: [isArchived ? UNARCHIVE : ARCHIVE],
        emptyText: 'appraisalList.ofColleagues',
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
      linkedFilters: this.linkedFilters(),
      // Who looks for a vehicle by a term wants its older appraisals too.
      defaultsWhileSearching: { [AppraisalListFilter.AGE]: [] },
      options: {
        hideSpinner: document.getElementsByTagName('appraisal').length === 1,
        controls: {
          ...FULL_CONTROLS,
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
          restoredOnlyForSame: [AppraisalListFilter.LIST_TYPE],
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
    this.nameSalesperson();
  }

  /** A link or an earlier visit may have chosen somebody whose name nobody has asked for yet. */
  private nameSalesperson(): void {
    // Fetches only if an id is chosen and its name isn't known yet; switchMap drops a request that
    // a newer choice has overtaken. The error is caught inside, because outside it would end the
    // whole stream and later choices would stay without a name. The chosen id doesn't change when
    // the name arrives, so emitState() is needed for the label to be read again.
    this.select$(({ controls }) =>
      GenericFilter._numberValue(AppraisalListFilter.SALES_ASSOCIATE, controls.filters),
    )
      .pipe(
        filter((id) => id !== null && !this.salespeople.nameOf(id)),
        switchMap(() => this.salespeople.fetch(this.state.controls).pipe(catchError(() => EMPTY))),
      )
      .subscribe(() => this.emitState());
  }

  /** The button comes and goes with the user's right, while the list stays as it is. */
  subscribeToExportEnabledSetting(): void {
    // A missing user or setting is skipped and leaves the button as it is, so only an explicit
    // value changes it. Converting before distinctUntilChanged() makes 1 and true count as the
    // same.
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
    // Before the first configuration there is nothing to change, as buildGridConfig() reads the
    // right itself. An equal value stops here too, which spares the grid a new configuration
    // without a difference.
    if (!config || config.options.export.isEnabled === isEnabled) return;
    // Copies the levels that change instead of writing into them, so the configuration handed out
    // before stays as it was.
    const options = { ...config.options, export: { ...config.options.export, isEnabled } };
    this.setGridConfig({ ...config, options });
  }

  /** Reports and dashboards link to some of the appraisals. */
  private linkedFilters(): GridConfig['linkedFilters'] {
    const { disposition, salesAssociate, dealership, noop } = urlQueryParams(this.navService.url);
    // Null means that the URL chooses nothing. A noop parameter alone gets past this check and
    // gives an empty object, which is not the same as null.
    if (!disposition && !salesAssociate && !dealership && !noop) return null;
    // For example, disposition=prospect,0&salesAssociate=12 gives ['prospect', '0'] and [12]. A
    // linked dealership also sets the group to [null], so that a group chosen earlier doesn't
    // remain beside it.
    return {
      ...(disposition && { [AppraisalListFilter.DISPOSITION]: disposition.split(',') }),
      ...(salesAssociate && { [AppraisalListFilter.SALES_ASSOCIATE]: [Number(salesAssociate)] }),
      ...(dealership && {
        [AppraisalListFilter.DEALERSHIP]: [Number(dealership)],
        [AppraisalListFilter.DEALERSHIP_GROUP]: [null],
      }),
    };
  }

  /**
   * Null stands for a filter the user isn't offered. Both this and the group's filter go into the
   * header's list as they come, so that list can hold nulls before GridConfig.create() receives
   * it.
   */
  getDealershipFilter(): DynamicFilter | null {
    return this.filters.hasDealershipSearch() ? this.filters.dealershipTypeaheadFilter() : null;
  }

  getDealershipGroupFilter(): DynamicFilter | null {
    const isAllowed = this.vexaService.isBasicAdminOrSuperAdminRole;
    return isAllowed ? this.filters.dealershipGroupTypeaheadFilter() : null;
  }

  /**
   * The flag describes the records as they are now, not what is to become of them: true gives the
   * checked ones that can be unarchived. Without a state the result is empty.
   */
  getCheckedRecordsFilteredByArchivedState(archived: boolean, state: GridState | null): string[] {
    const { ARCHIVE, UNARCHIVE } = AppraisalListRowAction;
    const action = archived ? UNARCHIVE : ARCHIVE;
    return state
      ? this.getSelectedRecordIdsForAction(APPRAISAL_LIST_GRID_ID, action.id, state)
      : [];
  }
}
