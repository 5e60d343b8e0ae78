/*
 * Builds the column definitions that the grid uses for the appraisal lists. Nearly all members are
 * factories: they take overrides and return a `ColumnDefinition`, and all of them end in `define`,
 * which merges the overrides into the column's base settings. `all` calls the factories in display
 * order, while the default sets and the chooser refer to the same columns by id only. The one
 * outside state is the current user, whose country decides a path of the history report; it is
 * read when a column is made, so definitions made earlier keep the path they got.
 */
import { Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { dateDisplay, dateTimeDisplay } from '@app/core/utils/dates';
import { BaseColumnFactory } from '@app/ui/grid/list/base-column-factory';
import {
  CellDataType,
  ColumnDefinition,
  ColumnProps,
  ColumnsByScreen,
  GridCellClass,
} from '@app/ui/grid/model/config';
import { SortingDirection } from '@app/ui/grid/model/search';
import { columnChoices, columnsOfDesktop, columnsOfTablet } from './column-sets';
import { AppraisalListColumn as Id } from './columns';
import { AppraisalListTypeId } from './list-types';
import { AppraisalListRecordDisplay, priceDisplay } from './record-display';

type Overrides = Partial<ColumnProps>;
/** Lists also say whether they are the dealer's. */
type PriceColumn = (overrides?: Overrides, isDealerMode?: boolean) => ColumnDefinition;

/**
 * Makes a translation key: 'vehicle' becomes 'appraisalList.column.vehicle'. A few columns pass a
 * key of their own without this prefix.
 */
const label = (name: string) => `appraisalList.column.${name}`;

/** The columns of the appraisal lists. Other lists take some of them with paths of their own. */
@Injectable({ providedIn: 'root' })
export class AppraisalListColumns extends BaseColumnFactory {
  private readonly vexaService = inject(VexaService);

  /** In the order in which the lists show them. */
  all(isDealerMode: boolean, photoWidth: string): ColumnDefinition[] {
    // The order of this array is the order on screen. A new column needs its call here as well as
    // its id in the enum, or the spec's comparison of the two fails.
    return [
      this.selectionCheckbox(),
      this.mobileDetails(),
      this.compactDetails(),
      this.mobileRow(),
      this.source(),
      this.photo({ width: photoWidth }),
      this.vin(),
      this.year(),
      this.make(),
      this.model(),
      this.style(),
      this.odometer(),
      this.status(),
      this.tags(),
      this.value({}, isDealerMode),
      this.pricingType(),
      this.history(),
      this.dealership(),
      this.partnerType(),
      this.dealerLocation(),
      this.lastUpdated(),
      this.appraisalDate(),
      this.customerName(),
      this.customerEmail(),
      this.customerPhone(),
      this.exitingCustomer(),
      this.salesRepName(),
      this.salesRepEmail(),
      this.salesRepPhone(),
      this.salesRepRole(),
      this.vehicleLocation(),
      this.appraisalId(),
      this.type(),
      this.properties(),
      this.age(),
      this.disposition(),
      this.logisticsStatus(),
      this.targetAuction({}, isDealerMode),
      this.targetTrade({}, isDealerMode),
      this.targetRetail({}, isDealerMode),
      this.serviceDate(),
      this.serviceOrderNumber(),
      this.serviceReason(),
    ];
  }

  // The record itself

  selectionCheckbox = this.define({
    id: Id.SELECTION_CHECKBOX,
    dataType: CellDataType.checkbox,
    getValue: AppraisalListRecordDisplay._yearMakeModelStyle,
    width: '36px',
    dragEnabled: false,
  });
  /**
   * These paths are the same for everyone, so the factory can be built once with the instance.
   * `mobileRow` can't do that, because its history paths depend on the user.
   */
  mobileDetails = this.cell(Id.MOBILE_DETAILS, 'AppraisalMobileCellComponent', {
    label: label('vehicle'),
    minWidth: '200px',
    componentPropsFromPropertyPaths: vehiclePaths,
  });
  compactDetails = this.cell(Id.COMPACT_DETAILS, 'AppraisalCompactDetailsComponent', {
    label: label('age'),
    width: '72px',
  });
  /**
   * An arrow function rather than a finished factory, so that `historyPaths` runs on each call and
   * sees the user of that moment. The overrides go to the factory that `cell` returns, and thus
   * through the same merge as elsewhere.
   */
  mobileRow = (overrides?: Overrides): ColumnDefinition =>
    this.cell(Id.MOBILE_ROW, 'AppraisalMobileRowComponent', {
      bodyTdClass: GridCellClass.zeroPadding,
      dragEnabled: false,
      componentPropsFromPropertyPaths: {
        ...vehiclePaths,
        ...this.historyPaths(),
        image: 'image',
        fourthRowMutedText: 'vehicleCityState',
        salesRepFirstLastName: 'salesPerson.name',
        dealershipName: 'dealership.name',
      },
    })(overrides);
  source = this.cell(Id.SOURCE, 'SourceLogoComponent', { label: label('source'), width: '112px' });
  /**
   * The base names no width; `all` passes in the caller's, such as '51px'. As that override has no
   * `valuePath`, the image path stays in force.
   */
  photo = this.define({
    id: Id.PHOTO,
    label: label('photo'),
    headerLabelHidden: true,
    dataType: CellDataType.image,
    isSortable: false,
    valuePath: 'image',
    bodyTdClass: GridCellClass.zeroPadding,
    refreshEnabled: true,
  });
  appraisalId = this.text(Id.APPRAISAL_ID, 'id', { width: '72px' });
  type = this.cell(Id.TYPE, 'AppraisalTypeComponent', { label: label('type'), width: '104px' });
  properties = this.cell(Id.PROPERTIES, 'AppraisalPropertiesComponent', {
    label: label('properties'),
    minWidth: '150px',
    componentPropsFromPropertyPaths: { properties: 'properties' },
  });
  status = this.cell(Id.STATUS, 'AppraisalStatusCellComponent', {
    label: label('status'),
    width: '64px',
  });
  tags = this.cell(Id.TAGS, 'AppraisalTagsCellComponent', { label: 'tags', minWidth: '140px' });
  /**
   * On the left are the names under which the component receives the values, on the right the
   * paths in the row. A renamed input changes the left side, a renamed field of the row the right.
   */
  disposition = this.cell(Id.DISPOSITION, 'AppraisalDispositionComponent', {
    label: label('disposition'),
    width: '136px',
    componentPropsFromPropertyPaths: {
      appraisalStatus: 'appraisal_status',
      appraisalDisposition: 'appraisal_disposition',
      isConquested: 'isConquested',
    },
  });
  /**
   * The cell shows one field and sorting names another. The two belong together: a list that
   * passes its own path must also pass its own sort key, or the column can't be sorted there.
   */
  logisticsStatus = this.text(Id.LOGISTICS_STATUS, 'logisticsStatusDisplay', {
    apiSortKey: 'logistic_status',
    dataType: CellDataType.translation,
    width: '104px',
  });

  // The vehicle

  vin = this.text(Id.VIN, 'vin', { width: '172px' });
  year = this.text(Id.YEAR, 'vehicle.year', {
    defaultSortDirection: SortingDirection.Descending,
    width: '64px',
  });
  make = this.text(Id.MAKE, 'vehicle.make', { minWidth: '96px', flex: '0.7' });
  model = this.text(Id.MODEL, 'vehicle.model', { minWidth: '116px' });
  style = this.text(Id.STYLE, 'vehicle.style', { minWidth: '140px' });
  /**
   * Sorting goes by 'mileage', since `odometerDisplay` is text for the eye. The 112px replace the
   * 88px that `figure` sets for numbers.
   */
  odometer = this.figure(Id.ODOMETER, 'odometerDisplay', {
    apiSortKey: 'mileage',
    width: '112px',
  });
  vehicleLocation = this.text(Id.VEHICLE_LOCATION, 'vehicleCityState', {
    apiSortKey: 'location.city',
    width: '136px',
  });
  /**
   * Made anew on each call for the same reason as `mobileRow`. The base isn't sortable, so a
   * caller's `apiSortKey` doesn't make it so; only an explicit `isSortable` among the overrides
   * would.
   */
  history = (overrides?: Overrides): ColumnDefinition =>
    this.cell(Id.HISTORY, 'AppraisalVhrStatusComponent', {
      label: 'history',
      isSortable: false,
      apiSortKey: 'carfax_icon',
      width: '116px',
      minWidth: '78px',
      componentPropsFromPropertyPaths: this.historyPaths(),
    })(overrides);

  // Prices

  value: PriceColumn = this.cell(Id.VALUE, 'AppraisalValueComponent', {
    label: label('value'),
    width: '96px',
    headerCellClass: 'right-aligned',
    isSortable: true,
    apiSortKey: 'trade_offer_price',
    defaultSortDirection: SortingDirection.Descending,
    componentPropsFromPropertyPaths: {
      valueDisplay: 'valueDisplay',
      hasBeenIncreased: 'valueHasBeenIncreased',
    },
  });
  /**
   * The second argument serves twice, as the column's path and as the key under which `price`
   * looks up the amount in the record.
   */
  targetAuction = this.price(Id.TARGET_AUCTION, 'market');
  targetTrade = this.price(Id.TARGET_TRADE, 'trade');
  targetRetail = this.price(Id.TARGET_RETAIL, 'target_retail');
  /**
   * Only the types in PRICING_TYPES have a translation key. Without the check, another value or a
   * missing one would be sent to the translator as part of a key that doesn't exist.
   */
  pricingType = this.text(Id.PRICING_TYPE, 'pricingType', {
    getValue: ({ pricingType }) =>
      PRICING_TYPES.includes(pricingType)
        ? this.translate(`appraisalList.pricingType.${pricingType}`)
        : '',
    width: '104px',
  });

  // Dates

  lastUpdated = this.text(Id.LAST_UPDATED, 'updated', {
    apiSortKey: 'updated',
    defaultSortDirection: SortingDirection.Descending,
    // The column keeps the raw field as its path and sort key; only the displayed text is
    // formatted, here with the time and in `appraisalDate` without it.
    getValue: ({ updated }) => dateTimeDisplay(updated),
    width: '160px',
  });
  appraisalDate = this.text(Id.APPRAISAL_DATE, 'appraisalDate', {
    defaultSortDirection: SortingDirection.Descending,
    getValue: ({ appraisalDate }) => dateDisplay(appraisalDate),
    width: '104px',
  });
  age = this.text(Id.AGE, 'age', { width: '84px' });

  // People and places

  customerName = this.text(Id.CUSTOMER_NAME, 'consumer.lastName', {
    getValue: AppraisalListRecordDisplay._customerFirstLastName,
    width: '124px',
  });
  customerEmail = this.text(Id.CUSTOMER_EMAIL, 'consumer.email', { width: '180px' });
  customerPhone = this.text(Id.CUSTOMER_PHONE, 'consumer.phone', {
    getValue: AppraisalListRecordDisplay._customerPhoneDisplay,
    width: '132px',
  });
  exitingCustomer = this.cell(Id.EXISTING_CUSTOMER_CROSS_SHOP, 'ExistingCustomerCellComponent', {
    label: label('cross_shop'),
    width: '128px',
  });
  salesRepName = this.text(Id.SALES_REP, 'salesPerson.name', { width: '124px' });
  salesRepEmail = this.text(Id.SALES_REP_EMAIL, 'salesPerson.contactEmail', { width: '180px' });
  salesRepPhone = this.text(Id.SALES_REP_PHONE, 'salesPerson.contactPhone', {
    getValue: AppraisalListRecordDisplay._salesRepPhoneDisplay,
    width: '132px',
  });
  salesRepRole = this.text(Id.SALES_REP_ROLE, 'salesPerson.role', {
    getValue: AppraisalListRecordDisplay._salesRepRole,
    width: '140px',
  });
  dealership = this.text(Id.DEALERSHIP, 'dealership.name', { width: '160px' });
  /**
   * Shows city and state, as in 'Dayton, OH', and the city alone where the state is missing,
   * although the path names only the city.
   */
  dealerLocation = this.text(Id.DEALER_LOCATION, 'dealership.city', {
    getValue: AppraisalListRecordDisplay._dealershipCityState,
    width: '136px',
  });
  partnerType = this.text(Id.PARTNER_TYPE, 'partnerTypeDisplay', {
    apiSortKey: 'partnerType',
    dataType: CellDataType.translation,
    width: '104px',
  });

  // Visits to the service drive

  serviceDate = this.text(Id.SERVICE_DATE, 'serviceDateMmDdYy', {
    apiSortKey: 'service_date',
    defaultSortDirection: SortingDirection.Descending,
    width: '104px',
  });
  serviceOrderNumber = this.text(Id.SERVICE_ORDER_NUMBER, 'service_order_number', {
    width: '104px',
  });
  serviceReason = this.text(Id.SERVICE_REASON, 'service_reason', { width: '180px' });

  // Which of them show

  override defaultColumnsByScreenSize(listType: string): ColumnsByScreen {
    // Desktop and tablet depend on the list. A phone gets the single combined row in every list,
    // since that one cell already holds the vehicle, its history, the sales rep and the
    // dealership.
    return {
      desktop: columnsOfDesktop(listType),
      tablet: columnsOfTablet(listType),
      mobile: [Id.MOBILE_ROW],
    };
  }

  override standardColumnSelectors(): string[][] {
    return columnChoices;
  }

  /** Columns without a meaning for the list, or for a user who isn't shown the dealer's prices. */
  disabledColumnSelectors(listType: string, showPricebar: boolean): string[] {
    const { TARGET_AUCTION, TARGET_TRADE, TARGET_RETAIL } = Id;
    const { SERVICE_DATE, SERVICE_ORDER_NUMBER, SERVICE_REASON } = Id;
    const { PROSPECTS, OFFERS } = AppraisalListTypeId;
    // Every list but prospects and offers keeps the service columns, also one with an unknown id.
    // Prospects without the price bar lose six columns, offers with it just the three of the
    // service visit.
    const hasVisits = listType !== PROSPECTS && listType !== OFFERS;
    return [
      ...(showPricebar ? [] : [TARGET_AUCTION, TARGET_TRADE, TARGET_RETAIL]),
      ...(hasVisits ? [] : [SERVICE_DATE, SERVICE_ORDER_NUMBER, SERVICE_REASON]),
    ];
  }

  // Building blocks

  private text(id: string, valuePath: string, others: Overrides) {
    // The id doubles as the last part of the label's key, so changing an id also changes which
    // translation is looked up. `others` comes last and may replace any of these defaults,
    // `isSortable` included.
    return this.define({ id, label: label(id), valuePath, isSortable: true, ...others });
  }

  /**
   * A text column with defaults for numbers: highest first and 88px wide. Settings in `others` win
   * over them.
   */
  private figure(id: string, valuePath: string, others: Overrides) {
    return this.text(id, valuePath, {
      dataType: CellDataType.number,
      defaultSortDirection: SortingDirection.Descending,
      width: '88px',
      ...others,
    });
  }

  /**
   * `record[valuePath]` reads a plain key and doesn't follow dots, so the path must be a top-level
   * field such as 'market'. Amounts up to 100 appear as 'N/A'.
   */
  private price(id: string, valuePath: string): PriceColumn {
    return this.figure(id, valuePath, { getValue: (record) => priceDisplay(record[valuePath]) });
  }

  /**
   * Sets neither a label nor `isSortable`. A cell column that should sort has to say so itself, as
   * `value` does.
   */
  private cell(id: string, componentName: string, others: Overrides) {
    return this.define({ id, dataType: CellDataType.component, componentName, ...others });
  }

  /** A path from outside takes the place of all that the column knows about its own value. */
  protected override define(base: ColumnProps) {
    // For example, `salesRepPhone({ valuePath: 'seller.phone' })` drops the phone formatting and
    // the sorting, as both were made for the old path. `year({ valuePath: 'listing.year',
    // apiSortKey: 'year' })` stays sortable, because its base is and a key came along.
    return (overrides: Overrides = {}): ColumnDefinition => {
      const isSortable = !!base.isSortable && !!overrides.apiSortKey;
      const ofOtherValue = { getValue: null, apiSortKey: null, isSortable };
      const isOwnValue = overrides.valuePath === undefined;
      // The order of the spreads matters: the reset must follow the base to clear it and precede
      // the overrides, or it would wipe out the caller's own `apiSortKey` and `getValue`.
      return this.createColDef({ ...base, ...(isOwnValue ? {} : ofOtherValue), ...overrides });
    };
  }

  /** Canadian reports have no badge: the list then knows where the report is. */
  private historyPaths(): Record<string, string> {
    // The icon's input keeps its name for both countries; only the field behind it changes.
    return {
      carfaxIcon: this.vexaService.isCanadaUser ? 'carproofUrl' : 'carfax_icon',
      autocheckStatus: 'autocheck_status',
      hasBadVhr: 'badVhr',
      kestrinStatus: 'kestrin_status',
    };
  }
}

/** Those that have a name. */
const PRICING_TYPES: unknown[] = ['gp', 'ranged'];

/**
 * Declared below the class, yet read by its field initialisers. That works because they run when
 * the service is created, after the module has loaded; a static field would read it too early.
 */
const vehiclePaths = {
  year: 'vehicle.year',
  make: 'vehicle.make',
  model: 'vehicle.model',
  style: 'vehicle.style',
  vin: 'vin',
  odometerDisplay: 'odometerDisplay',
};
