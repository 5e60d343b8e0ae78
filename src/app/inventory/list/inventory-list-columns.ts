/*
 * Builds the column definitions of the inventory grid. A column method names its field, label and
 * widths and hands them to one of three private helpers, text, figure or cell, which end in
 * createColDef; figure goes by way of text. Every layer spreads its overrides last, so the
 * caller's settings win over the defaults. The selectable ids and the defaults per screen size are
 * derived from all(), so a column that a feature flag leaves out there is missing from them as
 * well.
 */
import { Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { BaseColumnFactory } from '@app/ui/grid/list/base-column-factory';
import {
  CellDataType,
  ColumnDefinition,
  ColumnProps,
  ColumnsByScreen,
  GridCellClass,
} from '@app/ui/grid/model/config';
import { SortingDirection } from '@app/ui/grid/model/search';
import { InventoryFeatureFlags } from '@app/vehicle/inventory-item/inventory-feature-flags';
import { InventoryListFieldId as Field } from './inventory-list-ids';
import {
  InventoryListFormatters as Formatters,
  type InventoryListRecord,
} from './inventory-list-record';

type Overrides = Partial<ColumnDefinition>;

/** The columns of the inventory list. */
@Injectable({ providedIn: 'root' })
export class InventoryListColumns extends BaseColumnFactory {
  private readonly vexaService = inject(VexaService);

  /** In the order in which the list shows them. */
  all(): ColumnDefinition[] {
    // Read at each call. A column that is switched off spreads an empty array, so the list closes
    // up and holds no undefined entry.
    const { historyColumnEnabled, profitWaterColumnEnabled } = InventoryFeatureFlags;
    return [
      this.photo(),
      this.stockNumber(),
      this.vin(),
      this.year(),
      this.make(),
      this.model(),
      this.style(),
      this.odometer(),
      ...(historyColumnEnabled ? [this.history()] : []),
      this.disposition(),
      this.dom(),
      this.depreciation(),
      this.tags(),
      this.retailListPrice(),
      ...(profitWaterColumnEnabled ? [this.profitWater()] : []),
      this.certified(),
      this.mobileRow(),
    ];
  }

  /**
   * The component gets its url from the record's thumbnail and its count from image_count. Nothing
   * here marks the column as sortable, as cell() leaves that to its callers.
   */
  photo(overrides?: Overrides): ColumnDefinition {
    return this.cell(Field.PHOTO, 'InventoryListPhotoComponent', {
      label: 'photo',
      width: '65px',
      componentPropsFromPropertyPaths: { url: 'thumbnail', count: 'image_count' },
      ...overrides,
    });
  }

  stockNumber(overrides?: Overrides): ColumnDefinition {
    return this.text(Field.STOCK_NUMBER, 'stock', { width: '92px', ...overrides });
  }

  vin(overrides?: Overrides): ColumnDefinition {
    return this.text(Field.VIN, 'vin', { minWidth: '157px', ...overrides });
  }

  /**
   * A number by data type, but made by text() and not by figure(), so it gets neither a formatter
   * nor a descending first sort.
   */
  year(overrides?: Overrides): ColumnDefinition {
    const dataType = CellDataType.number;
    return this.text(Field.YEAR, 'year', { dataType, width: '64px', ...overrides });
  }

  make(overrides?: Overrides): ColumnDefinition {
    return this.text(Field.MAKE, 'make', { width: '117px', ...overrides });
  }

  /**
   * Width and minimum width are the same 124px. An override of width alone leaves the minimum as
   * it is.
   */
  model(overrides?: Overrides): ColumnDefinition {
    const width = '124px';
    return this.text(Field.MODEL, 'model', {
      width,
      minWidth: width,
      valueTooltipEnabled: true,
      ...overrides,
    });
  }

  /**
   * Labelled 'trim', but the value is read from 'style', because text() takes the id as the path.
   */
  style(overrides?: Overrides): ColumnDefinition {
    return this.text(Field.STYLE, 'trim', {
      minWidth: '120px',
      maxWidth: '175px',
      valueTooltipEnabled: true,
      ...overrides,
    });
  }

  odometer(overrides?: Overrides): ColumnDefinition {
    // The unit is read when a value is formatted, not when the column is built, so a later change
    // of unit needs no new column.
    const odometer = (row: InventoryListRecord) =>
      Formatters._odometer(row, this.vexaService.odometerUnits);
    return this.figure(Field.ODOMETER, 'odometer', 'odometer', odometer, {
      minWidth: '108px',
      ...overrides,
    });
  }

  /**
   * The sort key has to be named, since the id 'history' isn't among the fields that the cell
   * reads. The component receives four values of the record under names of its own.
   */
  history(overrides?: Overrides): ColumnDefinition {
    return this.cell(Field.HISTORY, 'AppraisalVhrStatusComponent', {
      label: 'history',
      isSortable: true,
      apiSortKey: 'carfax_icon',
      minWidth: '100px',
      componentPropsFromPropertyPaths: {
        carfaxIcon: 'carfax_icon',
        autocheckStatus: 'autocheck_status',
        hasBadVhr: 'badVhr',
        kestrinStatus: 'kestrin_status',
      },
      ...overrides,
    });
  }

  disposition(overrides?: Overrides): ColumnDefinition {
    return this.text(Field.DISPOSITION, 'disposition', {
      width: '100px',
      // A vehicle without a disposition shows an empty cell; the translation is asked only for a
      // key that is there.
      getValue: ({ disposition }) => (disposition ? this.translate(disposition) : ''),
      ...overrides,
    });
  }

  /**
   * The id is 'dom' but the value lies under 'days_on_lot', hence the separate path.
   */
  dom(overrides?: Overrides): ColumnDefinition {
    return this.figure(Field.DOM, 'dom', 'days_on_lot', Formatters._dom, {
      width: '60px',
      ...overrides,
    });
  }

  depreciation(overrides?: Overrides): ColumnDefinition {
    return this.figure(
      Field.DEPRECIATION,
      'depreciation',
      'depreciation',
      (row) => Formatters._monthlyDepreciation(row, this.translate('inventoryList.month')),
      { minWidth: '136px', ...overrides },
    );
  }

  tags(overrides?: Overrides): ColumnDefinition {
    return this.cell(Field.TAGS, 'InventoryTagsCellComponent', {
      label: 'tags',
      minWidth: '120px',
      ...overrides,
    });
  }

  profitWater(overrides?: Overrides): ColumnDefinition {
    return this.figure(Field.PROFIT_WATER, 'profitWater', 'profit', Formatters._profitWater, {
      minWidth: '168px',
      ...overrides,
    });
  }

  /**
   * Three names meet here: the id 'internet_price', the label 'retailListPrice' and the record's
   * 'retail_price'. Selectors go by the id, the value by the last.
   */
  retailListPrice(overrides?: Overrides): ColumnDefinition {
    return this.figure(
      Field.INTERNET_PRICE,
      'retailListPrice',
      'retail_price',
      Formatters._retailListPrice,
      { minWidth: '116px', ...overrides },
    );
  }

  certified(overrides?: Overrides): ColumnDefinition {
    return this.cell(Field.CERTIFIED, 'InventoryListCertifiedComponent', {
      label: 'certified',
      isSortable: true,
      apiSortKey: 'certified',
      width: '88px',
      dragEnabled: false,
      ...overrides,
    });
  }

  /**
   * This one cell makes up the whole row on mobile, so it drops the padding of the table cell. It
   * is kept out of the column selectors.
   */
  mobileRow(overrides?: Overrides): ColumnDefinition {
    return this.cell(Field.MOBILE_ROW, 'InventoryMobileRowComponent', {
      dragEnabled: false,
      bodyTdClass: GridCellClass.zeroPadding,
      ...overrides,
    });
  }

  /**
   * Two groups of ids: those that identify a vehicle, in a fixed order, then whatever else all()
   * defines, in its order. With both flags off the second group is odometer, disposition, dom,
   * depreciation, internet_price and certified.
   */
  override standardColumnSelectors(): string[][] {
    const defined = this.all().map(({ id }) => id);
    const identity: string[] = [
      Field.PHOTO,
      Field.STOCK_NUMBER,
      Field.VIN,
      Field.YEAR,
      Field.MAKE,
      Field.MODEL,
      Field.STYLE,
      Field.TAGS,
    ];
    // A new column in all() lands in the second group by itself, unless it is added to the
    // identity list.
    const rest = defined.filter((id) => id !== Field.MOBILE_ROW && !identity.includes(id));
    return [identity, rest];
  }

  override defaultColumnsByScreenSize(): ColumnsByScreen {
    // Tags can be selected but aren't shown at first. With both flags on that leaves 7 identity
    // columns and 8 others, 15 in all.
    const wide = this.standardColumnSelectors()
      .flat()
      .filter((id) => id !== Field.TAGS);
    // Tablet gets a copy, so that a change to one list doesn't reach the other.
    return { desktop: wide, tablet: [...wide], mobile: [Field.MOBILE_ROW] };
  }

  /**
   * The id doubles as the value path unless others brings its own, as figure() does.
   */
  private text(id: string, label: string, others: Overrides): ColumnDefinition {
    return this.createColDef({ id, label, valuePath: id, isSortable: true, ...others });
  }

  private figure(
    id: string,
    label: string,
    valuePath: string,
    getValue: ColumnProps['getValue'],
    overrides?: Overrides,
  ): ColumnDefinition {
    // Figures start with the highest first when they are sorted. The caller's overrides come after
    // these defaults and can replace even the path and the formatter.
    return this.text(id, label, {
      valuePath,
      getValue,
      dataType: CellDataType.number,
      defaultSortDirection: SortingDirection.Descending,
      ...overrides,
    });
  }

  private cell(id: string, componentName: string, others: Overrides): ColumnDefinition {
    return this.createColDef({ id, dataType: CellDataType.component, componentName, ...others });
  }
}
