/*
 * Loads the demo list from the server and configures the grid that shows it. The data service
 * turns the search controls into one query and uses it for two requests, one for the rows of a
 * page and one for the number of matches. The store combines the columns and filters into a grid
 * configuration for a given list type. All services here are provided in root, so the vehicles
 * store works on the same DemoListStore instance as its other users.
 */
import { Injectable, inject } from '@angular/core';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { BaseListDataService } from '@app/ui/grid/list/base-list-data-service';
import { FULL_CONTROLS, GridActions, GridConfig, PLAIN_TABLE } from '@app/ui/grid/model/config';
import { GenericFilter, SearchControls, SearchResponse } from '@app/ui/grid/model/search';
import { BaseGridConnectedYmmtStore } from '@app/ui/grid/store/grid-connected-ymmt-store';
import { YmmtGridStore } from '@app/ui/grid/store/ymmt-grid-store';
import { Observable, combineLatest, map, startWith } from 'rxjs';
import { DemoListColumns } from './demo-list.columns';
import { DemoListFilters } from './demo-list.filters';

/** The same appraisals as the real list, asked for in the same way. */
@Injectable({ providedIn: 'root' })
export class DemoListDataService extends BaseListDataService {
  override readonly defaultSortKey = 'id';

  private readonly tolvanService = inject(TolvanService);

  protected override fetchRecords(controls: SearchControls): Observable<SearchResponse> {
    const { pagination } = controls;
    // Shared by both requests, so that the count applies to the same filters as the rows. Only the
    // rows request adds the page: a recordIndex of 50 and a pageSize of 25 are sent as start 50
    // and length 25.
    const query = this.toQuery(controls);
    const rows$ = this.tolvanService.getRequest<{ data: object[] }>(
      'api/brontide/reporting/appraisals',
      { ...query, start: pagination.recordIndex, length: pagination.pageSize },
    );
    const count$ = this.tolvanService.getRequest<{ recordsFiltered: number }>(
      'api/brontide/count/appraisals',
      query,
    );
    // The leading null lets the rows through before the count has arrived. They then come with a
    // null pager, followed by a second response with the same rows and the real pager. If the
    // count arrives first, there is just one response. An error in either request ends the whole
    // stream.
    return combineLatest([rows$, count$.pipe(startWith(null))]).pipe(
      map(([{ data }, count]) => ({
        records: data,
        pager: count && this.updatePagination(pagination, count.recordsFiltered),
      })),
    );
  }

  private toQuery({ filters, sorting, searchTerm }: SearchControls) {
    const year = GenericFilter._stringRange('year', filters);
    const mileage = GenericFilter._numberRange('mileage', filters);
    // Several makes or models travel as one text, Ford and Honda as "Ford,Honda". The mileage
    // range goes out under the odometer names, and the direction as 1 for descending or 0 for
    // anything else.
    return {
      listType: GenericFilter._stringValue('listType', filters),
      archived: GenericFilter._booleanValue('archived', filters),
      make: GenericFilter._stringValues('make', filters).join(),
      model: GenericFilter._stringValues('model', filters).join(),
      yearMin: year.min,
      yearMax: year.max,
      odometerMin: mileage.min,
      odometerMax: mileage.max,
      search: searchTerm,
      sort_col: this.getSortCol(sorting),
      sort_dir: this.getSortingDirection(sorting) === 'desc' ? 1 : 0,
    };
  }
}

@Injectable({ providedIn: 'root' })
export class DemoListStore extends YmmtGridStore {
  private readonly columns = inject(DemoListColumns);
  private readonly filters = inject(DemoListFilters);

  buildGridConfig({ listType }: { listType: string }): GridConfig {
    // The caller's list type is wrapped in an array, like the default values of the filters, and
    // it is named in both ignore lists because the caller sets it, not a filter panel. The names
    // under heightCalc are tag names and have to follow any change to the page's markup.
    return GridConfig.create({
      id: 'demoListGrid',
      columnDefinitions: this.columns.all,
      defaultColumns: this.columns.defaultColumnsByScreenSize(),
      columnSelectors: {
        standard: { label: 'listOptions', columns: this.columns.standardColumnSelectors() },
      },
      filterSections: [this.filters.section()],
      defaultSearchControls: {
        filters: this.filters.allFilters({ listType: [listType] }),
        sorting: [{ property: 'updated', direction: 'desc' }],
      },
      rowActions: [GridActions.Archive, GridActions.Unarchive],
      gridActions: { hasCloseButton: true },
      options: {
        controls: {
          ...FULL_CONTROLS,
          hasSelectionColumnMobile: true,
          persistFilterWindowOpenState: true,
          ignoredFiltersForRestoringState: ['listType'],
          ignoredFiltersForHasActiveFilters: ['listType'],
        },
        table: {
          ...PLAIN_TABLE,
          hasSelectableRows: true,
          swipeLeftEnabled: true,
          mobileRowClickHandledByChildComponent: true,
          heightCalc: {
            parentTagName: 'demo-list-page',
            siblingComponentNames: ['grid-header-row', 'list-tabs'],
          },
        },
        pagination: { isEnabled: true },
        tileView: { isEnabled: true, componentName: 'DemoTileComponent' },
        displayType: { doPersist: true },
        export: { isEnabled: true },
      },
    });
  }
}

@Injectable({ providedIn: 'root' })
export class DemoListVehicles extends BaseGridConnectedYmmtStore {
  protected readonly gridStore = inject(DemoListStore);
}
