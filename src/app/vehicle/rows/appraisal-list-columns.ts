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
import { AppraisalListColumn } from './columns';
import { AppraisalListTypeId } from './list-types';
import { AppraisalListRecordDisplay, priceDisplay } from './record-display';

type Overrides = Partial<ColumnDefinition>;

const label = (name: string) => `appraisalList.column.${name}`;

/** The columns of the appraisal lists. Other lists take some of them with paths of their own. */
@Injectable({ providedIn: 'root' })
export class AppraisalListColumns extends BaseColumnFactory {
  private readonly vexaService = inject(VexaService);

  /** In the order in which the lists show them. */
  all(isDealerMode: boolean, photoWidth: string): ColumnDefinition[] {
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

  selectionCheckbox(overrides?: Overrides): ColumnDefinition {
    return this.column(overrides, {
      id: AppraisalListColumn.SELECTION_CHECKBOX,
      dataType: CellDataType.checkbox,
      getValue: AppraisalListRecordDisplay._yearMakeModelStyle,
      width: '36px',
      dragEnabled: false,
    });
  }

  mobileDetails(overrides?: Overrides): ColumnDefinition {
    return this.cell(
      AppraisalListColumn.MOBILE_DETAILS,
      'AppraisalMobileCellComponent',
      overrides,
      {
        label: label('vehicle'),
        minWidth: '200px',
        componentPropsFromPropertyPaths: vehiclePaths,
      },
    );
  }

  compactDetails(overrides?: Overrides): ColumnDefinition {
    const { COMPACT_DETAILS } = AppraisalListColumn;
    return this.cell(COMPACT_DETAILS, 'AppraisalCompactDetailsComponent', overrides, {
      label: label('age'),
      width: '72px',
    });
  }

  mobileRow(overrides?: Overrides): ColumnDefinition {
    return this.cell(AppraisalListColumn.MOBILE_ROW, 'AppraisalMobileRowComponent', overrides, {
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
    });
  }

  source(overrides?: Overrides): ColumnDefinition {
    return this.cell(AppraisalListColumn.SOURCE, 'SourceLogoComponent', overrides, {
      label: label('source'),
      width: '112px',
    });
  }

  photo(overrides?: Overrides): ColumnDefinition {
    return this.column(overrides, {
      id: AppraisalListColumn.PHOTO,
      label: label('photo'),
      headerLabelHidden: true,
      dataType: CellDataType.image,
      isSortable: false,
      valuePath: 'image',
      bodyTdClass: GridCellClass.zeroPadding,
      refreshEnabled: true,
    });
  }

  appraisalId(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.APPRAISAL_ID, 'id', '72px', overrides);
  }

  type(overrides?: Overrides): ColumnDefinition {
    return this.cell(AppraisalListColumn.TYPE, 'AppraisalTypeComponent', overrides, {
      label: label('type'),
      width: '104px',
    });
  }

  properties(overrides?: Overrides): ColumnDefinition {
    return this.cell(AppraisalListColumn.PROPERTIES, 'AppraisalPropertiesComponent', overrides, {
      label: label('properties'),
      minWidth: '150px',
      componentPropsFromPropertyPaths: { properties: 'properties' },
    });
  }

  status(overrides?: Overrides): ColumnDefinition {
    return this.cell(AppraisalListColumn.STATUS, 'AppraisalStatusCellComponent', overrides, {
      label: label('status'),
      width: '64px',
    });
  }

  tags(overrides?: Overrides): ColumnDefinition {
    return this.cell(AppraisalListColumn.TAGS, 'AppraisalTagsCellComponent', overrides, {
      label: 'tags',
      minWidth: '140px',
    });
  }

  disposition(overrides?: Overrides): ColumnDefinition {
    return this.cell(AppraisalListColumn.DISPOSITION, 'AppraisalDispositionComponent', overrides, {
      label: label('disposition'),
      width: '136px',
      componentPropsFromPropertyPaths: {
        appraisalStatus: 'appraisal_status',
        appraisalDisposition: 'appraisal_disposition',
        isConquested: 'isConquested',
      },
    });
  }

  logisticsStatus(overrides?: Overrides): ColumnDefinition {
    return this.text(
      AppraisalListColumn.LOGISTICS_STATUS,
      'logisticsStatusDisplay',
      '104px',
      overrides,
      { apiSortKey: 'logistic_status', dataType: CellDataType.translation },
    );
  }

  // The vehicle

  vin(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.VIN, 'vin', '172px', overrides);
  }

  year(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.YEAR, 'vehicle.year', '64px', overrides, {
      defaultSortDirection: SortingDirection.Descending,
    });
  }

  make(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.MAKE, 'vehicle.make', null, overrides, {
      minWidth: '96px',
      flex: '0.7',
    });
  }

  model(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.MODEL, 'vehicle.model', null, overrides, {
      minWidth: '116px',
    });
  }

  style(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.STYLE, 'vehicle.style', null, overrides, {
      minWidth: '140px',
    });
  }

  odometer(overrides?: Overrides): ColumnDefinition {
    return this.figure(AppraisalListColumn.ODOMETER, 'odometerDisplay', overrides, {
      apiSortKey: 'mileage',
      width: '112px',
    });
  }

  vehicleLocation(overrides?: Overrides): ColumnDefinition {
    const path = 'vehicleCityState';
    return this.text(AppraisalListColumn.VEHICLE_LOCATION, path, '136px', overrides, {
      apiSortKey: 'location.city',
    });
  }

  history(overrides?: Overrides): ColumnDefinition {
    return this.cell(AppraisalListColumn.HISTORY, 'AppraisalVhrStatusComponent', overrides, {
      label: 'history',
      isSortable: false,
      apiSortKey: 'carfax_icon',
      width: '116px',
      minWidth: '78px',
      componentPropsFromPropertyPaths: this.historyPaths(),
    });
  }

  // Prices

  value(overrides?: Overrides, _isDealerMode = false): ColumnDefinition {
    return this.cell(AppraisalListColumn.VALUE, 'AppraisalValueComponent', overrides, {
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
  }

  targetAuction(overrides?: Overrides, _isDealerMode = false): ColumnDefinition {
    return this.price(AppraisalListColumn.TARGET_AUCTION, 'market', overrides);
  }

  targetTrade(overrides?: Overrides, _isDealerMode = false): ColumnDefinition {
    return this.price(AppraisalListColumn.TARGET_TRADE, 'trade', overrides);
  }

  targetRetail(overrides?: Overrides, _isDealerMode = false): ColumnDefinition {
    return this.price(AppraisalListColumn.TARGET_RETAIL, 'target_retail', overrides);
  }

  pricingType(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.PRICING_TYPE, 'pricingType', '104px', overrides, {
      getValue: ({ pricingType }) =>
        PRICING_TYPES.includes(pricingType)
          ? this.translate(`appraisalList.pricingType.${pricingType}`)
          : '',
    });
  }

  // Dates

  lastUpdated(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.LAST_UPDATED, 'updated', '160px', overrides, {
      apiSortKey: 'updated',
      defaultSortDirection: SortingDirection.Descending,
      getValue: ({ updated }) => dateTimeDisplay(updated),
    });
  }

  appraisalDate(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.APPRAISAL_DATE, 'appraisalDate', '104px', overrides, {
      defaultSortDirection: SortingDirection.Descending,
      getValue: ({ appraisalDate }) => dateDisplay(appraisalDate),
    });
  }

  age(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.AGE, 'age', '84px', overrides);
  }

  // People and places

  customerName(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.CUSTOMER_NAME, 'consumer.lastName', '124px', overrides, {
      getValue: AppraisalListRecordDisplay._customerFirstLastName,
    });
  }

  customerEmail(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.CUSTOMER_EMAIL, 'consumer.email', '180px', overrides);
  }

  customerPhone(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.CUSTOMER_PHONE, 'consumer.phone', '132px', overrides, {
      getValue: AppraisalListRecordDisplay._customerPhoneDisplay,
    });
  }

  exitingCustomer(overrides?: Overrides): ColumnDefinition {
    const { EXISTING_CUSTOMER_CROSS_SHOP } = AppraisalListColumn;
    return this.cell(EXISTING_CUSTOMER_CROSS_SHOP, 'ExistingCustomerCellComponent', overrides, {
      label: label('cross_shop'),
      width: '128px',
    });
  }

  salesRepName(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.SALES_REP, 'salesPerson.name', '124px', overrides);
  }

  salesRepEmail(overrides?: Overrides): ColumnDefinition {
    const path = 'salesPerson.contactEmail';
    return this.text(AppraisalListColumn.SALES_REP_EMAIL, path, '180px', overrides);
  }

  salesRepPhone(overrides?: Overrides): ColumnDefinition {
    const path = 'salesPerson.contactPhone';
    return this.text(AppraisalListColumn.SALES_REP_PHONE, path, '132px', overrides, {
      getValue: AppraisalListRecordDisplay._salesRepPhoneDisplay,
    });
  }

  salesRepRole(overrides?: Overrides): ColumnDefinition {
    const path = 'salesPerson.role';
    return this.text(AppraisalListColumn.SALES_REP_ROLE, path, '140px', overrides, {
      getValue: AppraisalListRecordDisplay._salesRepRole,
    });
  }

  dealership(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.DEALERSHIP, 'dealership.name', '160px', overrides);
  }

  dealerLocation(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.DEALER_LOCATION, 'dealership.city', '136px', overrides, {
      getValue: AppraisalListRecordDisplay._dealershipCityState,
    });
  }

  partnerType(overrides?: Overrides): ColumnDefinition {
    const path = 'partnerTypeDisplay';
    return this.text(AppraisalListColumn.PARTNER_TYPE, path, '104px', overrides, {
      apiSortKey: 'partnerType',
      dataType: CellDataType.translation,
    });
  }

  // Visits to the service drive

  serviceDate(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.SERVICE_DATE, 'serviceDateMmDdYy', '104px', overrides, {
      apiSortKey: 'service_date',
      defaultSortDirection: SortingDirection.Descending,
    });
  }

  serviceOrderNumber(overrides?: Overrides): ColumnDefinition {
    const path = 'service_order_number';
    return this.text(AppraisalListColumn.SERVICE_ORDER_NUMBER, path, '104px', overrides);
  }

  serviceReason(overrides?: Overrides): ColumnDefinition {
    return this.text(AppraisalListColumn.SERVICE_REASON, 'service_reason', '180px', overrides);
  }

  // Which of them show

  override defaultColumnsByScreenSize(listType: string): ColumnsByScreen {
    return {
      desktop: columnsOfDesktop(listType),
      tablet: columnsOfTablet(listType),
      mobile: [AppraisalListColumn.MOBILE_ROW],
    };
  }

  override standardColumnSelectors(): string[][] {
    return columnChoices;
  }

  /** Columns without a meaning for the list, or for a user who isn't shown the dealer's prices. */
  disabledColumnSelectors(listType: string, showPricebar: boolean): string[] {
    const { TARGET_AUCTION, TARGET_TRADE, TARGET_RETAIL } = AppraisalListColumn;
    const { SERVICE_DATE, SERVICE_ORDER_NUMBER, SERVICE_REASON } = AppraisalListColumn;
    const { PROSPECTS, OFFERS } = AppraisalListTypeId;
    const hasVisits = listType !== PROSPECTS && listType !== OFFERS;
    return [
      ...(showPricebar ? [] : [TARGET_AUCTION, TARGET_TRADE, TARGET_RETAIL]),
      ...(hasVisits ? [] : [SERVICE_DATE, SERVICE_ORDER_NUMBER, SERVICE_REASON]),
    ];
  }

  // Building blocks

  private text(
    id: string,
    valuePath: string,
    width: string | null,
    overrides?: Overrides,
    others?: Overrides,
  ): ColumnDefinition {
    const base = { id, label: label(id), valuePath, width, isSortable: true };
    return this.column(overrides, { ...base, ...others });
  }

  private figure(
    id: string,
    valuePath: string,
    overrides?: Overrides,
    others?: Overrides,
  ): ColumnDefinition {
    return this.text(id, valuePath, '88px', overrides, {
      dataType: CellDataType.number,
      defaultSortDirection: SortingDirection.Descending,
      ...others,
    });
  }

  private price(id: string, valuePath: string, overrides?: Overrides): ColumnDefinition {
    return this.figure(id, valuePath, overrides, {
      getValue: (record) => priceDisplay(record[valuePath]),
    });
  }

  private cell(
    id: string,
    componentName: string,
    overrides: Overrides | undefined,
    others: Overrides,
  ): ColumnDefinition {
    const base = { id, dataType: CellDataType.component, componentName };
    return this.column(overrides, { ...base, ...others });
  }

  /** A path from outside takes the place of all that the column knows about its own value. */
  private column(overrides: Overrides = {}, base: ColumnProps): ColumnDefinition {
    if (overrides.valuePath === undefined) return this.createColDef({ ...base, ...overrides });
    const isSortable = !!base.isSortable && !!overrides.apiSortKey;
    return this.createColDef({
      ...base,
      getValue: null,
      apiSortKey: null,
      isSortable,
      ...overrides,
    });
  }

  /** Canadian reports have no badge: the list then knows where the report is. */
  private historyPaths(): Record<string, string> {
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

const vehiclePaths = {
  year: 'vehicle.year',
  make: 'vehicle.make',
  model: 'vehicle.model',
  style: 'vehicle.style',
  vin: 'vin',
  odometerDisplay: 'odometerDisplay',
};
