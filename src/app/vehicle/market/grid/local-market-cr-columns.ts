/*
 * Puts the shared columns in the order for condition reports and adds none of its own. It keeps
 * the base's isSortable(), so the text columns here do not sort.
 */
import { Injectable } from '@angular/core';
import type { ColumnDefinition } from '@app/ui/grid/model/config';
import { BaseLocalMarketColumns } from './base-local-market-columns';
import { LocalMarketColumnId as Id } from './local-market-ids';

/** The columns of the list in condition reports. */
@Injectable({ providedIn: 'root' })
export class LocalMarketCrColumns extends BaseLocalMarketColumns {
  all(photoWidth: string): ColumnDefinition[] {
    return [
      this.plot(),
      this.photo({ width: photoWidth }),
      this.mobileRow(),
      this.yearMakeModelStyle(),
      this.exteriorColor(),
      this.odometer(),
      this.vin(),
      this.dom(),
      this.dealership(),
      this.price(),
      this.distance(),
      this.sellerType(),
      this.stockNumber(),
    ];
  }

  override standardColumnSelectors(): string[][] {
    return [
      [Id.PLOT, Id.PHOTO, Id.YEAR, Id.MAKE, Id.MODEL],
      [Id.STYLE, Id.EXTERIOR_COLOR, Id.ODOMETER, Id.PRICE, Id.VIN],
      [Id.DOM, Id.DEALERSHIP, Id.DISTANCE, Id.SELLER_TYPE, Id.STOCK_NUMBER, Id.VHR],
    ];
  }

  override specialColumnSelectors(): string[][] {
    return [[Id.YEAR_MAKE_MODEL_STYLE]];
  }

  /**
   * The wide default is derived from all(), in its order: 13 columns less the card leave 12. A
   * column added there thus also shows by default on desktop and tablet. The photo width passed
   * does not matter, as just the ids are kept.
   */
  override defaultColumnsByScreenSize() {
    const wide = this.all('')
      .map(({ id }) => id)
      .filter((id) => id !== Id.MOBILE_ROW);
    return { desktop: wide, tablet: wide, mobile: [Id.MOBILE_ROW] };
  }
}
