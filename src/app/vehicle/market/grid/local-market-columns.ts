/*
 * Adds to the shared columns those for type, history and the separate parts of the vehicle's name,
 * and makes the text columns sortable. all() turns the column functions into definitions; the
 * other methods deal in ids, grouping the columns for selection and naming the defaults for each
 * screen size.
 */
import { Injectable } from '@angular/core';
import type { ColumnDefinition } from '@app/ui/grid/model/config';
import { BaseLocalMarketColumns } from './base-local-market-columns';
import { LocalMarketColumnId as Id } from './local-market-ids';

/** The columns of the page's list. */
@Injectable({ providedIn: 'root' })
export class LocalMarketColumns extends BaseLocalMarketColumns {
  /**
   * A method on the prototype already answers while the base class sets its fields, so the shared
   * text columns become sortable too.
   */
  protected override isSortable(): boolean {
    return true;
  }

  vehicleType = this.cell(Id.VEHICLE_TYPE, 'vehicleType', 'LocalMarketVehicleTypeComponent', {
    width: '82px',
  });
  vhr = this.cell(Id.VHR, 'localMarket.column.history', 'LocalMarketCarfaxStatusComponent', {
    width: '84px',
  });
  /**
   * These four paths lead into build, but the sort keys are flat: 'build.year' is sorted as
   * 'year', and the style, read from 'build.trim', as 'trim'.
   */
  year = this.text(Id.YEAR, 'year', 'build.year', { apiSortKey: 'year', width: '56px' });
  make = this.text(Id.MAKE, 'make', 'build.make', { apiSortKey: 'make', width: '90px' });
  model = this.text(Id.MODEL, 'model', 'build.model', { apiSortKey: 'model', width: '100px' });
  style = this.text(Id.STYLE, 'style', 'build.trim', { apiSortKey: 'trim', minWidth: '110px' });

  /**
   * The caller chooses the photo's width; the dealership's minimum of 130px replaces the 110px of
   * the shared definition.
   */
  all(photoWidth: string): ColumnDefinition[] {
    return [
      this.plot(),
      this.photo({ width: photoWidth }),
      this.vehicleType(),
      this.mobileRow(),
      this.yearMakeModelStyle(),
      this.year(),
      this.make(),
      this.model(),
      this.style(),
      this.dom(),
      this.price(),
      this.odometer(),
      this.vin(),
      this.dealership({ minWidth: '130px' }),
      this.distance(),
      this.sellerType(),
      this.stockNumber(),
      this.vhr(),
      this.exteriorColor(),
    ];
  }

  override standardColumnSelectors(): string[][] {
    return [
      [Id.PLOT, Id.PHOTO, Id.VEHICLE_TYPE, Id.YEAR, Id.MAKE, Id.MODEL, Id.STYLE],
      [Id.EXTERIOR_COLOR, Id.ODOMETER, Id.PRICE, Id.DOM, Id.VIN],
      [Id.DEALERSHIP, Id.DISTANCE, Id.SELLER_TYPE, Id.STOCK_NUMBER],
    ];
  }

  override specialColumnSelectors(): string[][] {
    return [[Id.YEAR_MAKE_MODEL_STYLE]];
  }

  /**
   * Desktop gets 3 + 1 + 5 + 1 = 10 columns and tablet 3 + 5 = 8, without the type and the VIN. On
   * mobile the single card column takes the place of them all.
   */
  override defaultColumnsByScreenSize() {
    const vehicle = [Id.PLOT, Id.PHOTO, Id.YEAR_MAKE_MODEL_STYLE];
    const offer = [Id.DOM, Id.PRICE, Id.ODOMETER, Id.DEALERSHIP, Id.DISTANCE];
    return {
      desktop: [...vehicle, Id.VEHICLE_TYPE, ...offer, Id.VIN],
      tablet: [...vehicle, ...offer],
      mobile: [Id.MOBILE_ROW],
    };
  }
}
