/*
 * Builds the column definitions that the page's list and the list in condition reports have in
 * common. The fields hold functions made by define, directly or through text and cell; a subclass
 * calls them in all(), with overrides where it needs them. A text column takes its value from a
 * path or from getValue, while a component column names the component that draws it, which must be
 * a key of the cell dictionary.
 */
import { Directive, inject } from '@angular/core';
import { EMPTY_VALUE_DASHES } from '@app/core/common/constants';
import { toDisplayCase } from '@app/core/utils/texts';
import { BaseColumnFactory } from '@app/ui/grid/list/base-column-factory';
import { CellDataType, type ColumnProps, GridCellClass } from '@app/ui/grid/model/config';
import { MarketCheckService } from '../store/market-check.service';
import { asListing } from '../store/market-listing';
import { MarketListingDisplay } from '../store/market-listing-display';
import { LocalMarketColumnId as Id } from './local-market-ids';

const rightAligned = {
  headerCellClass: GridCellClass.rightAligned,
  bodyCellClass: GridCellClass.rightAligned,
} satisfies Partial<ColumnProps>;

const unpadded = {
  headerCellClass: GridCellClass.zeroPadding,
  bodyCellClass: GridCellClass.zeroPadding,
  bodyTdClass: GridCellClass.zeroPadding,
} satisfies Partial<ColumnProps>;

/** The columns that the lists of the local market share. */
@Directive()
export abstract class BaseLocalMarketColumns extends BaseColumnFactory {
  /** Whether a click on a header sorts. */
  protected isSortable(): boolean {
    // text() asks this while the fields of this class are being set, before a subclass has any of
    // its own. An override must therefore be a method that reads no subclass field.
    return false;
  }

  /** Rows stay drawn when the next search, in another country, finds them again. */
  private readonly country = inject(MarketCheckService).selectSignal(
    ({ controls }) => controls?.country,
  );

  plot = this.cell(Id.PLOT, 'plot', 'LocalMarketColorRatingComponent', {
    headerLabelHidden: true,
    width: '9px',
    dragEnabled: false,
    ...unpadded,
  });
  photo = this.define({
    id: Id.PHOTO,
    label: 'photo',
    dataType: CellDataType.image,
    isSortable: false,
    valuePath: 'media.photo_links[0]',
    getValue: (record) => MarketListingDisplay._firstPhoto(asListing(record)),
    bodyTdClass: GridCellClass.zeroPadding,
    refreshEnabled: true,
  });
  /**
   * The card already draws the price, VIN, odometer and days that columns in this exclusion list
   * would repeat. The names must match in both directions for the year, make and model column,
   * which excludes the card in turn.
   */
  mobileRow = this.define({
    id: Id.MOBILE_ROW,
    label: 'Mobile',
    headerLabelHidden: true,
    dataType: CellDataType.component,
    componentName: 'LocalMarketMobileRowComponent',
    bodyTdClass: GridCellClass.zeroPadding,
    mutuallyExclusiveColumns: [
      ...[Id.YEAR, Id.MAKE, Id.MODEL, Id.STYLE, Id.VIN, Id.ODOMETER, Id.DOM, Id.PRICE],
      Id.YEAR_MAKE_MODEL_STYLE,
    ],
  });
  yearMakeModelStyle = this.cell(
    Id.YEAR_MAKE_MODEL_STYLE,
    'yearMakeModelTrim',
    'LocalMarketYearMakeModelStyleComponent',
    {
      mutuallyExclusiveColumns: [Id.YEAR, Id.MAKE, Id.MODEL, Id.STYLE, Id.MOBILE_ROW],
      minWidth: '180px',
    },
  );
  exteriorColor = this.text(Id.EXTERIOR_COLOR, 'color', 'exterior_color', {
    // The color is itself the translation key; a missing one becomes an empty string first.
    getValue: (record) => this.translate(asListing(record).exterior_color ?? ''),
    width: '110px',
  });
  odometer = this.text(Id.ODOMETER, 'odometer', 'miles', {
    // The country is read when the value is asked for, not when the column is defined, so a later
    // search's country is used. Dashes stand in for a null or undefined odometer.
    getValue: (record) =>
      MarketListingDisplay._odometerDisplay(asListing(record), this.country()) ??
      EMPTY_VALUE_DASHES,
    width: '110px',
    ...rightAligned,
  });
  vin = this.text(Id.VIN, 'vin', 'vin', { width: '165px' });
  /**
   * The cell shows what _domDisplay makes of the record, while sorting uses the key 'dom_active'
   * rather than the path.
   */
  dom = this.text(Id.DOM, 'dom', 'dom', {
    getValue: (record) => MarketListingDisplay._domDisplay(asListing(record)),
    apiSortKey: 'dom_active',
    width: '72px',
    ...rightAligned,
  });
  dealership = this.text(Id.DEALERSHIP, 'dealership', 'dealer.name', {
    getValue: (record) => toDisplayCase(MarketListingDisplay._dealerName(asListing(record))),
    apiSortKey: 'seller_name',
    minWidth: '110px',
  });
  price = this.text(Id.PRICE, 'price', 'price', {
    getValue: (record) => MarketListingDisplay._priceDisplay(asListing(record)),
    width: '92px',
    ...rightAligned,
  });
  distance = this.text(Id.DISTANCE, 'distance', 'dist', {
    getValue: (record) => MarketListingDisplay._distanceDisplay(asListing(record), this.country()),
    width: '92px',
    ...rightAligned,
  });
  sellerType = this.text(Id.SELLER_TYPE, 'sellerType', 'seller_type', {
    // The display case comes before the translation, so the translation keys must be written in
    // that case.
    getValue: (record) => this.translate(toDisplayCase(asListing(record).seller_type ?? '')),
    minWidth: '66px',
  });
  stockNumber = this.text(Id.STOCK_NUMBER, 'stockNumber', 'stock_no', {
    minWidth: '95px',
    ...rightAligned,
  });

  protected text(id: string, label: string, valuePath: string, props: Partial<ColumnProps>) {
    // The props come last and win, so a column can replace even isSortable.
    return this.define({ id, label, valuePath, isSortable: this.isSortable(), ...props });
  }

  protected cell(id: string, label: string, componentName: string, props: Partial<ColumnProps>) {
    // isSortable is not set here, so what isSortable() returns has no effect on component columns.
    return this.define({ id, label, dataType: CellDataType.component, componentName, ...props });
  }
}
