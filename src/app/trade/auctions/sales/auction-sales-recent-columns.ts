/*
 * Defines the columns of the grid of recently viewed sales and which of them show at each screen
 * size. Three columns serve desktop and tablet, while mobile gets one column that draws the whole
 * sale with a component. The grid store reads all of this when it builds its config.
 */
import { Injectable } from '@angular/core';
import { BaseColumnFactory } from '@app/ui/grid/list/base-column-factory';
import { ColumnDefinition, GridCellClass } from '@app/ui/grid/model/config';

export const AuctionSalesRecentColumnId = {
  AUCTION_SALES_MOBILE_ROW: 'AUCTION_SALES_MOBILE_ROW',
  DATE_AND_DAY_OF_WEEK: 'DATE_AND_DAY_OF_WEEK',
  AUCTION_NAME: 'AUCTION_NAME',
  AUCTION_LOCATION: 'AUCTION_LOCATION',
} as const;

const { AUCTION_SALES_MOBILE_ROW, DATE_AND_DAY_OF_WEEK, AUCTION_NAME, AUCTION_LOCATION } =
  AuctionSalesRecentColumnId;

@Injectable({ providedIn: 'root' })
export class AuctionSalesRecentColumns extends BaseColumnFactory {
  /**
   * Value paths point into the _ext of a transformed sale, while the sort keys name fields of the
   * API. The location shows one text but sorts by two fields, city and then state, joined with a
   * comma.
   */
  readonly all: ColumnDefinition[] = [
    this.createColDef({
      id: AUCTION_SALES_MOBILE_ROW,
      label: 'Mobile Row',
      dataType: 'component',
      componentName: 'AuctionSaleMobileRowComponent',
      bodyTdClass: GridCellClass.zeroPadding,
      dragEnabled: false,
    }),
    this.createColDef({
      id: DATE_AND_DAY_OF_WEEK,
      label: 'auctions.list.columns.dateAndDay.label',
      valuePath: '_ext.dateAndDayOfWeek',
      apiSortKey: 'sale_date',
      isSortable: true,
      width: '220px',
    }),
    this.createColDef({
      id: AUCTION_NAME,
      label: 'auctions.list.columns.auctionName.label',
      valuePath: '_ext.nameDisplay',
      apiSortKey: 'location_name',
      isSortable: true,
      width: '320px',
    }),
    this.createColDef({
      id: AUCTION_LOCATION,
      label: 'auctions.list.columns.auctionLocation.label',
      valuePath: '_ext.cityState',
      apiSortKey: 'city,state_province_region',
      isSortable: true,
      minWidth: '160px',
    }),
  ];

  /**
   * One group of three columns. The mobile column is left out, so it is not offered among the
   * standard ones.
   */
  override standardColumnSelectors(): string[][] {
    return [[DATE_AND_DAY_OF_WEEK, AUCTION_NAME, AUCTION_LOCATION]];
  }

  override defaultColumnsByScreenSize() {
    // Takes the first group, or an empty list if there were none. The tablet gets a copy, so that
    // a change to one list does not reach the other.
    const [wide = []] = this.standardColumnSelectors();
    return { desktop: wide, tablet: [...wide], mobile: [AUCTION_SALES_MOBILE_ROW] };
  }
}
