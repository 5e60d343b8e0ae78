/*
 * Builds the column definitions of the marketplace table, together with the sets a user can pick
 * from and the ones shown at first. Each column is a field holding a function, so `all()` calls
 * them one by one, and a caller can ask for a single column, as the grid service does to read a
 * sort key. Vehicle and seller columns start from the appraisal lists' columns and replace some
 * properties; the rest, apart from the time remaining, are defined here. Ids tie the parts
 * together, since selectors and defaults name columns only by id.
 */
import { Injectable, inject } from '@angular/core';
import { BaseColumnFactory } from '@app/ui/grid/list/base-column-factory';
import {
  CellDataType,
  ColumnDefinition,
  ColumnProps,
  ColumnsByScreen,
  GridCellClass,
} from '@app/ui/grid/model/config';
import { AppraisalListColumns } from '@app/vehicle/rows/appraisal-list-columns';
import { AppraisalListColumn } from '@app/vehicle/rows/columns';

/**
 * Holds the ids that are the marketplace's own; the vehicle columns go by those of
 * `AppraisalListColumn`. With `as const` each value keeps its literal type, which the type below
 * is made from.
 */
export const MarketplaceListColumnId = {
  LISTING_ID: 'listing_id',
  TARGET_AUCTION_PRICE: 'target_auction_price',
  VIEW_COUNT: 'view_count',
  SELLER_DEALERSHIP: 'seller_dealership',
  SELLER_DEALERSHIP_LOCATION: 'seller_dealership_location',
  SELLER_SALESPERSON_NAME: 'seller_salesperson_name',
  SELLER_SALESPERSON_PHONE: 'seller_salesperson_phone',
  SELLER_SALESPERSON_EMAIL: 'seller_salesperson_email',
  BUY_NOW_PRICE: 'buy_now_price',
  CREATED_DATE: 'created_date',
  TIME_REMAINING: 'time_remaining',
  STATUS: 'status',
  VISIBILITY: 'visibility',
  MARKETPLACE_MOBILE_ROW: 'MARKETPLACE_MOBILE_ROW',
} as const;
/**
 * The union of the values above, such as 'listing_id' or 'status', so a new entry in the object
 * widens it without further work.
 */
export type MarketplaceListColumnId =
  (typeof MarketplaceListColumnId)[keyof typeof MarketplaceListColumnId];

const Id = MarketplaceListColumnId;
const { PHOTO, YEAR, MAKE, MODEL, STYLE, VIN, ODOMETER, HISTORY } = AppraisalListColumn;

type Overrides = Partial<ColumnDefinition>;
/**
 * Names the members of `AppraisalListColumns` that `ofAppraisal` may call. The last entry expands
 * to 'salesRepName', 'salesRepPhone' and 'salesRepEmail'; a member renamed there stops this code
 * from compiling.
 */
type AppraisalColumn =
  | 'photo'
  | 'year'
  | 'make'
  | 'model'
  | 'style'
  | 'vin'
  | 'odometer'
  | 'history'
  | 'age'
  | 'dealership'
  | 'dealerLocation'
  | `salesRep${'Name' | 'Phone' | 'Email'}`;

/**
 * `label('status')` gives 'marketplace.list.columns.status.label', and a dotted name works too:
 * 'timeRemaining.asc' ends up as 'marketplace.list.columns.timeRemaining.asc.label'.
 */
const label = (name: string) => `marketplace.list.columns.${name}.label`;

/** The columns of the listings; those of the vehicle are the ones of the appraisal lists. */
@Injectable({ providedIn: 'root' })
export class MarketplaceListColumns extends BaseColumnFactory {
  private readonly base = inject(AppraisalListColumns);

  /** In the order in which the table shows them. */
  all(): ColumnDefinition[] {
    // A place here makes a column available; whether it shows at first is up to
    // `defaultColumnsByScreenSize`.
    return [
      this.mobileRow(),
      this.visibility(),
      this.photo(),
      this.sellerDealership(),
      this.sellerSalespersonName(),
      this.sellerSalespersonPhone(),
      this.sellerSalespersonEmail(),
      this.sellerDealershipLocation(),
      this.year(),
      this.make(),
      this.model(),
      this.style(),
      this.odometer(),
      this.vin(),
      this.history(),
      this.listingId(),
      this.buyNowPrice(),
      this.targetAuctionPrice(),
      this.createdDate(),
      this.timeRemaining(),
      this.status(),
    ];
  }

  /**
   * Packs a listing into one cell for the mobile set, where it is the only column. Each entry maps
   * an input of the component to a path in the record, so `image` gets what lies at
   * `vehicle.photo`.
   */
  mobileRow = this.define({
    id: Id.MARKETPLACE_MOBILE_ROW,
    label: 'Mobile Row',
    headerLabelHidden: true,
    dataType: CellDataType.component,
    componentName: 'MarketplaceMobileRowComponent',
    bodyTdClass: GridCellClass.zeroPadding,
    dragEnabled: false,
    componentPropsFromPropertyPaths: {
      year: 'vehicle.year',
      make: 'vehicle.make',
      model: 'vehicle.model',
      style: 'vehicle.style',
      vin: 'vehicle.vin',
      odometerDisplay: 'ext.odometerDisplay',
      image: 'vehicle.photo',
      buyNowPriceDisplay: 'ext.buyNowPriceDisplay',
      timeRemainingDisplay: 'ext.timeRemainingStatusDisplay',
    },
  });
  /**
   * The component gets the raw `visibility` code, while `valuePath` points to the text made for
   * display and sorting goes by the server's field.
   */
  visibility = this.sortable({
    id: Id.VISIBILITY,
    label: label('visibility'),
    dataType: CellDataType.component,
    componentName: 'MarketplaceVisibilityCellComponent',
    componentPropsFromPropertyPaths: { visibility: 'visibility' },
    valuePath: 'ext.visibilityDisplay',
    apiSortKey: 'visibility',
    width: '95px',
  });
  photo = this.ofAppraisal('photo', { valuePath: 'vehicle.photo', width: '51px' });

  // The seller

  sellerDealership = this.ofAppraisal('dealership', {
    id: Id.SELLER_DEALERSHIP,
    label: label('sellerDealership'),
    valuePath: 'seller_dealer_name',
    apiSortKey: 'seller_dealer_name',
  });
  /**
   * The text shown comes from `ext`, but the server sorts by the first name alone.
   */
  sellerSalespersonName = this.ofAppraisal('salesRepName', {
    id: Id.SELLER_SALESPERSON_NAME,
    label: label('sellerSalespersonName'),
    valuePath: 'ext.sellerSalespersonNameDisplay',
    apiSortKey: 'seller__user__first_name',
  });
  sellerSalespersonPhone = this.ofAppraisal('salesRepPhone', {
    id: Id.SELLER_SALESPERSON_PHONE,
    label: label('sellerSalespersonPhone'),
    valuePath: 'ext.sellerSalespersonPhoneDisplay',
    apiSortKey: 'seller__contact_phone',
    width: '141px',
  });
  sellerSalespersonEmail = this.ofAppraisal('salesRepEmail', {
    id: Id.SELLER_SALESPERSON_EMAIL,
    label: label('sellerSalespersonEmail'),
    valuePath: 'seller.email',
    apiSortKey: 'seller__user__email',
  });
  sellerDealershipLocation = this.ofAppraisal('dealerLocation', {
    id: Id.SELLER_DEALERSHIP_LOCATION,
    label: label('sellerDealershipLocation'),
    valuePath: 'ext.sellerDealerLocationDisplay',
  });

  // The vehicle

  year = this.ofAppraisal('year', vehicleField('year'));
  make = this.ofAppraisal('make', vehicleField('make'));
  model = this.ofAppraisal('model', vehicleField('model'));
  /**
   * Labelled as the trim, though both the record and the sort key call it `style`.
   */
  style = this.ofAppraisal('style', { ...vehicleField('style'), label: 'trim' });
  vin = this.ofAppraisal('vin', vehicleField('vin'));
  /**
   * The sort key lies directly on the appraisal, not under `appraisal__info__`, and the value is a
   * prepared text, so `vehicleField` would give the wrong paths here.
   */
  odometer = this.ofAppraisal('odometer', {
    valuePath: 'ext.odometerDisplay',
    apiSortKey: 'appraisal__odometer',
    width: '100px',
    // Six digits with their unit just fit.
    bodyTdStyle: { 'padding-left': '0' },
  });

  /** Unlike an appraisal, a listing has the badge in every country. */
  history = this.ofAppraisal('history', {
    label: 'history',
    componentPropsFromPropertyPaths: {
      carfaxIcon: 'history.carfax_icon',
      autocheckStatus: 'history.autocheck_status',
      hasBadVhr: 'history.has_bad_vhr',
      kestrinStatus: 'history.kestrin_status',
    },
  });

  // The listing

  listingId = this.sortable({
    id: Id.LISTING_ID,
    label: 'id',
    valuePath: 'id',
    apiSortKey: 'id',
  });
  buyNowPrice = this.sortable({
    id: Id.BUY_NOW_PRICE,
    label: label('buyNowPrice'),
    dataType: CellDataType.number,
    valuePath: 'ext.buyNowPriceDisplay',
    apiSortKey: 'offer_price',
  });
  targetAuctionPrice = this.sortable({
    id: Id.TARGET_AUCTION_PRICE,
    label: label('targetAuctionPrice'),
    dataType: CellDataType.number,
    valuePath: 'ext.targetAuctionPriceDisplay',
    apiSortKey: 'appraisal__market',
  });
  createdDate = this.sortable({
    id: Id.CREATED_DATE,
    label: label('createdDate'),
    valuePath: 'ext.createdDateDisplay',
    apiSortKey: 'created',
    minWidth: '123px',
  });
  /**
   * The sort key already carries a minus: ascending sends `-expired` and descending `expired`, and
   * `directionLabels` names the two directions to suit. The null for `bodyTdClass` is handed on as
   * a value, which differs from leaving the key out.
   */
  timeRemaining = this.ofAppraisal('age', {
    id: Id.TIME_REMAINING,
    label: label('timeRemaining'),
    valuePath: 'ext.timeRemainingDisplay',
    translateValue: true,
    apiSortKey: '-expired',
    directionLabels: { asc: label('timeRemaining.asc'), desc: label('timeRemaining.desc') },
    width: '112px',
    bodyTdClass: null,
  });
  /**
   * Sorts by two keys at once. Ascending sends `status,-expired`, so listings of equal status
   * follow by expiry; descending flips both, to `-status,expired`.
   */
  status = this.sortable({
    id: Id.STATUS,
    label: label('status'),
    dataType: CellDataType.component,
    componentName: 'MarketplaceListingStatusCellComponent',
    valuePath: 'ext.statusDisplay',
    translateValue: true,
    apiSortKey: 'status,-expired',
    width: '200px',
  });

  private ofAppraisal(name: AppraisalColumn, defaults: Overrides) {
    // What the caller passes wins over the defaults, key by key: `timeRemaining({ width: '90px'
    // })` replaces '112px' and keeps the other defaults. The merge is shallow, so a nested object
    // such as `directionLabels` is replaced whole.
    return (overrides?: Overrides): ColumnDefinition =>
      this.base[name]({ ...defaults, ...overrides });
  }

  /**
   * The flag comes after the spread, so a column passed in with `isSortable: false` would still be
   * sortable.
   */
  private sortable(column: ColumnProps) {
    return this.define({ ...column, isSortable: true });
  }

  // Which of them show

  override standardColumnSelectors(): string[][] {
    // Each inner array is one group of choices. The mobile row is in none of them, so it can't be
    // picked; a new column has to be added here as well as to `all()` to be offered.
    return [
      [VIN, YEAR, MAKE, MODEL, STYLE, ODOMETER, HISTORY],
      [
        Id.VISIBILITY,
        PHOTO,
        Id.LISTING_ID,
        Id.TIME_REMAINING,
        Id.STATUS,
        Id.BUY_NOW_PRICE,
        Id.TARGET_AUCTION_PRICE,
      ],
      [
        Id.SELLER_SALESPERSON_NAME,
        Id.SELLER_SALESPERSON_PHONE,
        Id.SELLER_SALESPERSON_EMAIL,
        Id.SELLER_DEALERSHIP,
        Id.SELLER_DEALERSHIP_LOCATION,
        Id.CREATED_DATE,
      ],
    ];
  }

  override defaultColumnsByScreenSize(): ColumnsByScreen {
    // Visibility, listing id, target auction price and the seller's email are left out until a
    // user picks them. Desktop and tablet share this one array, so changing it in place for one
    // would change the other.
    const shown = [
      PHOTO,
      VIN,
      YEAR,
      MAKE,
      MODEL,
      STYLE,
      ODOMETER,
      HISTORY,
      Id.SELLER_DEALERSHIP,
      Id.SELLER_DEALERSHIP_LOCATION,
      Id.SELLER_SALESPERSON_NAME,
      Id.SELLER_SALESPERSON_PHONE,
      Id.CREATED_DATE,
      Id.TIME_REMAINING,
      Id.STATUS,
      Id.BUY_NOW_PRICE,
    ];
    return { desktop: shown, tablet: shown, mobile: [Id.MARKETPLACE_MOBILE_ROW] };
  }
}

/**
 * `vehicleField('make')` gives the value path `vehicle.make` and the sort key
 * `appraisal__info__make`. Standing below the class is fine because the fields call it when an
 * instance is made, after the module has loaded; a static field or a call at load time would fail.
 */
const vehicleField = (name: string): Overrides => ({
  valuePath: `vehicle.${name}`,
  apiSortKey: `appraisal__info__${name}`,
});
