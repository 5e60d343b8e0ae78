/*
 * Puts columns and filters together into the grid configuration for one list, and as the grid's
 * store holds the state that results from it. The list component builds a configuration whenever
 * the list type changes and hands it over; the data service then searches by the store's controls.
 * The service is shared by the whole app, so going to another list resets this same store.
 */
import { Injectable, inject } from '@angular/core';
import {
  FULL_CONTROLS,
  GridConfig,
  GridDisplayType,
  GridHeightCalcSelectors,
  PLAIN_TABLE,
} from '@app/ui/grid/model/config';
import { SortingDirection } from '@app/ui/grid/model/search';
import { YmmtGridStore } from '@app/ui/grid/store/ymmt-grid-store';
import { MARKETPLACE_GRID_ID, MarketplaceFilterId } from '../model/codes';
import { MarketplaceListColumns } from './marketplace-list-columns';
import { MarketplaceListFilters } from './marketplace-list-filters';

/**
 * Holds what differs between one list and the next; everything else in the configuration is fixed.
 */
interface MarketplaceListProps {
  /** As it stands in the address: usually a MarketplaceListType. */
  listType: string;
  /**
   * Left out, it becomes null, meaning no search.
   */
  searchTerm?: string | null;
}

/** What the lists of listings show and search for. */
@Injectable({ providedIn: 'root' })
export class MarketplaceListGridService extends YmmtGridStore {
  private readonly columns = inject(MarketplaceListColumns);
  private readonly filters = inject(MarketplaceListFilters);

  /**
   * The list type enters twice: as the value of a filter, which the data service sends as `state`,
   * and in the key for saved columns, where 'purchased' gives '|purchased'. A configuration thus
   * fits one list only and has to be built anew for another. The first sort takes its key from the
   * column itself, so the two can't drift apart; `-expired` taken ascending is sent unchanged.
   * With a page size of 50 the first query asks for limit 50 and offset 0.
   */
  buildGridConfig({ listType, searchTerm = null }: MarketplaceListProps): GridConfig {
    const { columns, filters } = this;
    return GridConfig.create({
      id: MARKETPLACE_GRID_ID,
      columnDefinitions: columns.all(),
      defaultColumns: columns.defaultColumnsByScreenSize(),
      columnSelectors: {
        standard: { label: 'listOptions', columns: columns.standardColumnSelectors() },
        special: { isActive: false },
        dropdownTopArrowPositionFromRight: '12px',
      },
      filterSections: [filters.mainSection()],
      defaultSearchControls: {
        filters: filters.getDefaultSearchControlsFilters(listType),
        sorting: [
          {
            property: columns.timeRemaining().apiSortKey,
            direction: SortingDirection.Ascending,
          },
        ],
        pagination: { pageSize: 50 },
        searchTerm,
      },
      options: {
        resultsMessages: {
          none: 'noMatchingRecordsFound',
          fullSingular: 'grid.searchResultsDisplay.marketplaceList.singular',
          fullPlural: 'grid.searchResultsDisplay.marketplaceList.plural',
        },
        controls: {
          ...FULL_CONTROLS,
          hideFiltersWhenSearchTerm: true,
          showActiveFilterCountNotificationBadge: true,
          persistFilterWindowOpenState: true,
          // Each list has columns of its own; what is searched for stays from list to list.
          columnsPersistenceKeySuffix: `|${listType}`,
          ignoredFiltersForHasActiveFilters: [MarketplaceFilterId.YEAR],
          ignoredFiltersForRestoringState: [MarketplaceFilterId.LIST_TYPE],
        },
        table: {
          ...PLAIN_TABLE,
          hasSelectableRows: true,
          // The phone row reports its own taps.
          mobileRowClickHandledByChildComponent: true,
          heightCalc: {
            parentTagName: GridHeightCalcSelectors.MarketplaceListLanding,
            siblingComponentNames: [GridHeightCalcSelectors.ListTabs],
            siblingClassNames: [
              GridHeightCalcSelectors.GridHeaderRow,
              GridHeightCalcSelectors.QuickAccessFiltersMobile,
            ],
            defaultBuffer: 23,
            bufferOverrides: [
              { min: 0, max: 480, buffer: 0 },
              { min: 481, max: 854, buffer: 14 },
            ],
          },
        },
        pagination: { isEnabled: true },
        tileView: { isEnabled: true, componentName: 'MarketplaceGridTileComponent' },
        displayType: { initialType: GridDisplayType.TILE, doPersist: true },
      },
    });
  }
}
