import { Component, OnChanges, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { WindowService } from '@app/core/state/window.service';
import { BaseListComponent } from '@app/ui/grid/list/base-list.component';
import { provideGrid } from '@app/ui/grid/list/component-dictionary';
import type { ListTab } from '@app/ui/grid/list/list-tab';
import type { GridConfig } from '@app/ui/grid/model/config';
import { QuickAccessFiltersComponent } from '@app/ui/grid/view/filters/quick-access-filters.component';
import { GenericGridComponent } from '@app/ui/grid/view/grid/generic-grid.component';
import { filter, map } from 'rxjs';
import { appraisalListComponents } from '../cells/dictionary';
import { AppraisalListDataService } from '../store/appraisal-list-data.service';
import {
  APPRAISAL_LIST_GRID_ID,
  AppraisalListGridService,
} from '../store/appraisal-list-grid.service';
import { AppraisalListYmmtStore } from '../store/appraisal-list-ymmt.store';
import { AppraisalCategoryStatsComponent } from './appraisal-category-stats.component';
import { AppraisalListHeaderRowComponent } from './appraisal-list-header-row.component';

/** One of the lists of appraisals, with all that finds, narrows and changes them. */
@Component({
  selector: 'appraisal-list',
  imports: [
    AppraisalCategoryStatsComponent,
    AppraisalListHeaderRowComponent,
    GenericGridComponent,
    QuickAccessFiltersComponent,
  ],
  templateUrl: './appraisal-list.component.html',
  styleUrl: './appraisal-list.component.scss',
  providers: [
    provideGrid({
      store: AppraisalListGridService,
      dataService: AppraisalListDataService,
      vehicles: AppraisalListYmmtStore,
      components: appraisalListComponents,
      loadFilters: async () => (await import('../filters/dictionary')).appraisalListFilters,
    }),
  ],
})
export class AppraisalListComponent
  extends BaseListComponent<AppraisalListGridService, AppraisalListDataService>
  implements OnChanges
{
  readonly listType = input.required<string>();
  readonly parentTagName = input.required<string>();

  protected config: GridConfig | null = null;

  protected readonly quickFilters = computed(
    () => this.gridStore.gridConfig?.quickAccessFilters.filtersInDesktopHeader ?? [],
  );
  /** How many of the list are shown. It stays until the next search has been counted. */
  protected readonly found = toSignal(
    this.dataService.searchResponse$.pipe(
      filter((response) => response?.pager !== null),
      map((response) => {
        const { total = 0, isUncounted = true } = response?.pager ?? {};
        // A term finds appraisals of all lists, which are no part of this one's.
        return isUncounted || this.gridStore.getState().controls.searchTerm ? null : total;
      }),
    ),
  );
  /** Where the header has no room for the quick filters they stand below it. */
  protected readonly isNarrow = inject(WindowService).isMobileLandscapeDown;

  constructor() {
    super();
    inject(AppraisalListYmmtStore).init();
    this.dataService.subscribeToGridActions(this.destroyed$, APPRAISAL_LIST_GRID_ID);
  }

  /** The grid starts with its first configuration by itself. */
  ngOnChanges(): void {
    const config = this.gridStore.buildGridConfig({
      listType: this.listType(),
      parentTagName: this.parentTagName(),
      isDealerMode: this.dataService.isDealerMode,
    });
    if (!this.config) {
      this.config = config;
      return;
    }
    this.dataService.clearRecords();
    this.gridStore.reset(config);
  }

  /** The tab of another list leads there, and that of the open one back from a search to all of it. */
  protected leaveSearch(listType: ListTab['id']): void {
    const isSearching = !!this.gridStore.getState().controls.searchTerm;
    if (isSearching && listType === this.listType()) this.gridStore.clearSearchTerm();
  }
}
