/*
 * Builds the config of the grid of recently viewed sales from the columns of its column factory.
 * The list component asks for it once and passes it to the generic grid. Some parts are named by
 * strings, which must match the components registered with that list.
 */
import { Injectable, inject } from '@angular/core';
import {
  FULL_CONTROLS,
  GridConfig,
  GridHeightCalcSelectors,
  PLAIN_TABLE,
} from '@app/ui/grid/model/config';
import { GridStore } from '@app/ui/grid/store/grid-store';
import { AuctionSalesRecentColumns } from './auction-sales-recent-columns';

/** The sales that the user opened last. */
@Injectable({ providedIn: 'root' })
export class AuctionSalesRecentGridStore extends GridStore {
  private readonly columns = inject(AuctionSalesRecentColumns);

  buildGridConfig(): GridConfig {
    // The spreads come first, so the values after them win: all the usual controls except filters,
    // and a plain table whose rows can be selected. The height calculation names the page's tag as
    // parent and the tabs and header as siblings. Its buffer is 18 by default, but 0 in the range
    // from 0 to 854.
    return GridConfig.create({
      id: 'auctionSalesRecentGrid',
      columnDefinitions: this.columns.all,
      defaultColumns: this.columns.defaultColumnsByScreenSize(),
      columnSelectors: {
        standard: { label: 'listOptions', columns: this.columns.standardColumnSelectors() },
        special: { isActive: false },
        dropdownTopArrowPositionFromRight: '12px',
      },
      defaultSearchControls: {
        pagination: { pageSize: 50 },
        sorting: [{ property: null, direction: 'asc' }],
      },
      options: {
        resultsMessages: { customNoResultsComponent: 'RecentAuctionsListNoResultsComponent' },
        controls: {
          ...FULL_CONTROLS,
          hasFilters: false,
        },
        table: {
          ...PLAIN_TABLE,
          hasSelectableRows: true,
          heightCalc: {
            parentTagName: 'auction-sales-recent-page',
            siblingComponentNames: [
              GridHeightCalcSelectors.AuctionSalesNavigationTabs,
              GridHeightCalcSelectors.AuctionSalesHeader,
            ],
            defaultBuffer: 18,
            bufferOverrides: [{ min: 0, max: 854, buffer: 0 }],
          },
        },
        pagination: { isEnabled: true },
      },
    });
  }
}
