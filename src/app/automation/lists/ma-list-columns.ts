/*
 * Defines the columns that the lists can show and the default selection and order for four of
 * them. Each column is a field holding a function, which ofList calls with a list's id and
 * overrides to get the final definition. The private helpers build these functions for plain text,
 * right-aligned figures and cells drawn by a component. Ids, field names and label keys are tied
 * to each other, so renaming one means renaming the others.
 */
import { Injectable } from '@angular/core';
import type { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import { BaseColumnFactory } from '@app/ui/grid/list/base-column-factory';
import { ColumnDefinition, ColumnProps, GridCellClass } from '@app/ui/grid/model/config';

/**
 * Apart from the phone row, an id is also the name of the field that builds the column: ofList
 * looks up 'offerPrice' as this.offerPrice.
 */
export const MaColumnId = {
  MOBILE_ROW: 'mobileRow',
  PHOTO: 'photo',
  OFFER_STATUS: 'offerStatus',
  STOCK: 'stock',
  VIN: 'vin',
  YEAR: 'year',
  MAKE: 'make',
  MODEL: 'model',
  STYLE: 'style',
  ODOMETER: 'odometer',
  DOI: 'doi',
  RETAIL_ASK: 'retailAsk',
  OFFER_PERCENTAGE: 'offerPercentage',
  OFFER_PRICE: 'offerPrice',
  COST: 'cost',
  PROFIT: 'profit',
  OFFER_TIME_REMAINING: 'offerTimeRemaining',
  OFFER_TIME: 'offerTime',
  RULE_TRIGGER: 'ruleTrigger',
  RETAIL_LIST_PRICE: 'retailListPrice',
  DEALERSHIP_NAME: 'dealershipName',
  RADIUS: 'radius',
} as const;

/** On phones one row stands for all columns. */
type MaColumn = Exclude<(typeof MaColumnId)[keyof typeof MaColumnId], 'mobileRow'>;
/**
 * Whatever a column sets by default can be replaced through these, one property at a time.
 */
type Overrides = Partial<ColumnProps>;
const Id = MaColumnId;
/**
 * For example, 'doi' becomes 'marketplaceAutomationList.columns.doi'.
 */
const columnLabel = (name: string) => `marketplaceAutomationList.columns.${name}`;

/** What the lists of marketplace automation can show of an offer, a vehicle or a bid. */
@Injectable({ providedIn: 'root' })
export class MaListColumns extends BaseColumnFactory {
  /**
   * The order here is the order on screen. Money the seller alone is shown, cost and profit,
   * stands in this list and not in the buyer's.
   */
  readonly DEFAULT_DESKTOP_COLUMNS_SELLER: readonly MaColumn[] = [
    Id.PHOTO,
    Id.OFFER_STATUS,
    Id.OFFER_TIME_REMAINING,
    Id.OFFER_PRICE,
    Id.OFFER_PERCENTAGE,
    Id.PROFIT,
    Id.YEAR,
    Id.MAKE,
    Id.MODEL,
    Id.STYLE,
    Id.ODOMETER,
    Id.DOI,
    Id.RETAIL_ASK,
    Id.COST,
    Id.STOCK,
    Id.VIN,
    Id.OFFER_TIME,
  ];
  /**
   * Has the rule that led to the offer, which the seller's list lacks, but no time remaining.
   */
  readonly DEFAULT_DESKTOP_COLUMNS_BUYER: readonly MaColumn[] = [
    Id.PHOTO,
    Id.OFFER_STATUS,
    Id.OFFER_PRICE,
    Id.OFFER_PERCENTAGE,
    Id.YEAR,
    Id.MAKE,
    Id.MODEL,
    Id.STYLE,
    Id.ODOMETER,
    Id.DOI,
    Id.RETAIL_ASK,
    Id.OFFER_TIME,
    Id.STOCK,
    Id.VIN,
    Id.RULE_TRIGGER,
  ];
  /**
   * Vehicles without an offer yet, so there are no offer columns; dealership and distance take
   * their place.
   */
  readonly DEFAULT_DESKTOP_COLUMNS_WHOLESALE_INV_SEARCH: readonly MaColumn[] = [
    Id.PHOTO,
    Id.VIN,
    Id.YEAR,
    Id.MAKE,
    Id.MODEL,
    Id.STYLE,
    Id.ODOMETER,
    Id.RETAIL_LIST_PRICE,
    Id.DOI,
    Id.DEALERSHIP_NAME,
    Id.RADIUS,
  ];
  readonly DEFAULT_DESKTOP_COLUMNS_WHOLESALE_MANUAL_BIDS: readonly MaColumn[] = [
    Id.PHOTO,
    Id.OFFER_STATUS,
    Id.VIN,
    Id.YEAR,
    Id.MAKE,
    Id.MODEL,
    Id.STYLE,
    Id.ODOMETER,
    Id.OFFER_PRICE,
    Id.OFFER_TIME_REMAINING,
    Id.OFFER_TIME,
    Id.RULE_TRIGGER,
  ];

  /** All columns of a list: the row for phones, then these in their order. */
  ofList(
    listId: MarketplaceAutomationListId,
    mobileRow: string,
    ids: readonly MaColumn[],
    overrides: Partial<Record<MaColumn, Overrides>> = {},
  ): ColumnDefinition[] {
    // The phone row is included for desktop lists too, because the definitions cover all screen
    // sizes; which columns appear is settled by the default columns of the config.
    return [
      this.mobileRow({ componentName: mobileRow, componentProps: { listId } }),
      ...ids.map((id) => this[id](overrides[id] ?? {}, listId)),
    ];
  }

  /**
   * Takes no overrides, unlike the other columns: the component differs by list and comes in
   * through the props, and the padding is removed so that it can fill the cell.
   */
  mobileRow = (
    props: Required<Pick<ColumnProps, 'componentName' | 'componentProps'>>,
  ): ColumnDefinition =>
    this.createColDef({
      id: Id.MOBILE_ROW,
      dataType: 'component',
      bodyTdClass: GridCellClass.zeroPadding,
      dragEnabled: false,
      ...props,
    });
  /**
   * The label stays defined although the header hides it. Sorting is turned off here because
   * text() turns it on.
   */
  photo = this.text(Id.PHOTO, 'thumbnail', '80px', {
    label: 'photo',
    headerLabelHidden: true,
    dataType: 'image',
    isSortable: false,
  });
  /**
   * The cell is drawn by a component, so the sort key has to be named: the API sorts by 'state',
   * not by the column id.
   */
  offerStatus = this.cell(Id.OFFER_STATUS, 'MaOfferStatusCellComponent', {
    apiSortKey: 'state',
    width: '152px',
  });
  /**
   * A bare label such as 'stock' replaces the key that text() would derive from the id.
   */
  stock = this.text(Id.STOCK, 'stock_number', '92px', { label: 'stock' });
  vin = this.text(Id.VIN, 'vin', '176px', { label: 'vin' });
  year = this.text(Id.YEAR, 'year', '64px', { label: 'year' });
  make = this.text(Id.MAKE, 'make', '96px', { label: 'make' });
  model = this.text(Id.MODEL, 'model', '128px', { label: 'model' });
  /**
   * No fixed width, just a minimum, so this column can take up spare room; the tooltip helps where
   * the text is cut off.
   */
  style = this.text(Id.STYLE, 'style', null, {
    label: 'trim',
    minWidth: '130px',
    valueTooltipEnabled: true,
  });
  /**
   * Shows the formatted text but sorts by the raw field, as sorting happens in the API.
   */
  odometer = this.figure(Id.ODOMETER, '_ext.odometerDisplay', 'odometer', '96px', {
    label: 'odometer',
  });
  doi = this.figure(Id.DOI, 'inventory_days', 'inventory_days', '60px');
  retailAsk = this.figure(Id.RETAIL_ASK, '_ext.retailPriceDisplay', 'retail_price', '96px');
  offerPercentage = this.figure(
    Id.OFFER_PERCENTAGE,
    '_ext.offerPercentageDisplay',
    'offer_percentage',
    '72px',
  );
  offerPrice = this.figure(Id.OFFER_PRICE, '_ext.offerPriceDisplay', 'offer_price', '96px');
  cost = this.figure(Id.COST, '_ext.costDisplay', 'cost', '96px');
  profit = this.figure(Id.PROFIT, '_ext.profitDisplay', 'profit', '88px', {
    label: 'profit',
  });
  offerTimeRemaining = this.cell(Id.OFFER_TIME_REMAINING, 'MaOfferTimeRemainingCellComponent', {
    apiSortKey: 'seconds_remaining',
    width: '92px',
  });
  offerTime = this.text(Id.OFFER_TIME, '_ext.offerDateTimeDisplay', '172px', {
    apiSortKey: 'offer_time',
  });
  /**
   * The value is read along a path with a dot, while the API expects the double underscore of
   * Django for the same field of the related rule.
   */
  ruleTrigger = this.text(Id.RULE_TRIGGER, 'rule.title', '220px', {
    apiSortKey: 'rule__title',
    valueTooltipEnabled: true,
  });
  /**
   * Sorts by the same API field as retailAsk but shows another display value and has its own
   * label.
   */
  retailListPrice = this.figure(
    Id.RETAIL_LIST_PRICE,
    '_ext.priceDisplay',
    'retail_price',
    '104px',
    {
      label: columnLabel('retailPrice'),
    },
  );
  dealershipName = this.text(Id.DEALERSHIP_NAME, 'dealer_name', '200px');
  radius = this.figure(Id.RADIUS, '_ext.distanceDisplay', 'distance', '88px', {
    label: columnLabel('distance'),
  });

  /**
   * The others come last in the spread, so they can replace the derived label, the sorting and
   * even the width.
   */
  private text(id: string, valuePath: string, width: string | null, others: Overrides = {}) {
    const label = columnLabel(id);
    return this.define({ id, label, valuePath, width, isSortable: true, ...others });
  }

  /**
   * For numbers and amounts: right-aligned, with a sort key that is required because the displayed
   * value is mostly a formatted text.
   */
  private figure(
    id: string,
    valuePath: string,
    apiSortKey: string,
    width: string,
    others: Overrides = {},
  ) {
    const atRight = {
      headerCellClass: GridCellClass.rightAligned,
      bodyCellClass: GridCellClass.rightAligned,
    };
    // The caller's options follow the alignment and the sort key, so they win over both.
    return this.text(id, valuePath, width, { apiSortKey, ...atRight, ...others });
  }

  /**
   * Returns a function rather than a definition, because the component needs the list id, which
   * isn't known until ofList runs. Overrides are spread last and not merged deeply: one with
   * componentProps replaces the whole object, list id included.
   */
  private cell(id: string, componentName: string, others: Overrides) {
    return (overrides: Overrides, listId: MarketplaceAutomationListId) =>
      this.createColDef({
        id,
        label: columnLabel(id),
        dataType: 'component',
        componentName,
        componentProps: { listId },
        isSortable: true,
        ...others,
        ...overrides,
      });
  }
}
