/*
 * Turns a raw wholesale item into a record that keeps the raw fields and adds display texts under
 * _ext. One flag derived from the country picks the units for both the odometer and the distance.
 */
import { Country } from '@app/core/common/country';
import { Translatable } from '@app/core/common/translatable';
import { dollarDisplay, numberWithUnits } from '@app/core/utils/numbers';
import type { RawWholesaleItem } from '../api/replies';
import { vehicleDisplay } from './vehicle-display';

/** A vehicle of another dealership. */
export type MaWholesaleInventoryRecord = ReturnType<typeof MaWholesaleInventoryRecord.fromRaw>;

export const MaWholesaleInventoryRecord = {
  fromRaw(raw: RawWholesaleItem, country: Country | undefined) {
    // An undefined country counts as not Canada and so gets miles.
    const isCanada = country === Country.CANADA;
    const price = dollarDisplay(raw.retail_price);
    return {
      ...raw,
      _ext: {
        ...vehicleDisplay(raw, isCanada),
        priceDisplay: price,
        retailPriceDisplay: new Translatable('marketplaceAutomationList.retailValue', {
          value: price,
        }),
        distanceDisplay: numberWithUnits(raw.distance, isCanada ? ' km' : ' mi'),
      },
    };
  },
};
