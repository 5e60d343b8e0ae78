import { Injectable } from '@angular/core';
import { toDisplayCase } from '@app/core/utils/texts';
import { BaseColumnFactory } from '@app/ui/grid/list/base-column-factory';
import {
  CellDataType,
  type ColumnDefinition,
  type ColumnsByScreen,
  GridCellClass,
} from '@app/ui/grid/model/config';
import { InventoryPricingColumnId as Id } from './inventory-pricing-ids';

const rightAligned = {
  headerCellClass: GridCellClass.rightAligned,
  bodyCellClass: GridCellClass.rightAligned,
} satisfies Partial<ColumnDefinition>;

/** The columns of the competing vehicles. */
@Injectable({ providedIn: 'root' })
export class InventoryPricingColumns extends BaseColumnFactory {
  override readonly DEFAULT_DESKTOP_COLUMNS = [
    Id.PHOTO,
    Id.YMMT,
    Id.EXTERIOR_COLOR,
    Id.ODOMETER,
    Id.VIN,
    Id.DOM,
    Id.DEALERSHIP,
    Id.PRICE,
    Id.DISTANCE,
    Id.SELLER_TYPE,
  ];

  all(): ColumnDefinition[] {
    return [
      this.createColDef({
        id: Id.MOBILE_ROW,
        headerLabelHidden: true,
        dataType: CellDataType.component,
        componentName: 'InventoryPricingMobileCellComponent',
        bodyTdClass: GridCellClass.zeroPadding,
      }),
      this.createColDef({
        id: Id.PHOTO,
        label: this.translate('photo'),
        valuePath: 'thumbnail',
        dataType: CellDataType.image,
        isSortable: false,
        width: '60px',
        refreshEnabled: true,
      }),
      this.sortable(Id.YMMT, 'yearMakeModelTrim', '_ext.ymmt', 'year,make,model,style', {
        minWidth: '200px',
      }),
      this.sortable(Id.EXTERIOR_COLOR, 'color', 'exterior_color', 'exterior_color', {
        getValue: ({ exterior_color }) =>
          this.translate(toDisplayCase(String(exterior_color ?? ''))),
        width: '84px',
      }),
      this.sortable(Id.ODOMETER, 'odometer', '_ext.odometerDisplay', 'mileage', {
        width: '92px',
        ...rightAligned,
      }),
      this.sortable(Id.VIN, 'vin', 'vin', 'vin', { width: '162px' }),
      this.sortable(Id.DOM, 'dom', '_ext.domDisplay', 'dom', { width: '60px', ...rightAligned }),
      this.sortable(Id.DEALERSHIP, 'dealership', '_ext.dealerNameDisplay', 'dealer__name', {
        minWidth: '110px',
      }),
      this.sortable(Id.PRICE, 'price', '_ext.priceDisplay', 'price', {
        width: '92px',
        ...rightAligned,
      }),
      this.sortable(Id.DISTANCE, 'distance', '_ext.distanceDisplay', 'distance', {
        width: '80px',
        ...rightAligned,
      }),
      this.sortable(Id.SELLER_TYPE, 'sellerType', '_ext.sellerTypeDisplay', 'seller_type', {
        getValue: ({ seller_type }) => this.translate(toDisplayCase(String(seller_type ?? ''))),
        width: '76px',
      }),
    ];
  }

  override defaultColumnsByScreenSize(): ColumnsByScreen {
    const { DEFAULT_DESKTOP_COLUMNS: desktop } = this;
    return { desktop: [...desktop], tablet: [...desktop], mobile: [Id.MOBILE_ROW] };
  }

  override standardColumnSelectors(): string[][] {
    return [[...this.DEFAULT_DESKTOP_COLUMNS]];
  }

  private sortable(
    id: Id,
    label: string,
    valuePath: string,
    apiSortKey: string,
    overrides: Partial<ColumnDefinition>,
  ): ColumnDefinition {
    return this.createColDef({
      id,
      label: this.translate(label),
      valuePath,
      apiSortKey,
      isSortable: true,
      ...overrides,
    });
  }
}
