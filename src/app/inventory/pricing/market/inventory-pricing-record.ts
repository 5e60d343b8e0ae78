/*
 * Turns a raw market vehicle into a grid record that keeps its fields and carries a bundle of
 * display texts under `_ext`. `fromRaw` spreads the raw vehicle and has `textsOf` format the same
 * object, so the plain numbers stay beside their texts. The texts are worked out once, for the
 * unit and label passed in, so a change of either needs a new record.
 */
import {
  type DistanceUnit,
  convertReading,
  dollarDisplay,
  milesDisplay,
  milesToKilometers,
  numberDisplay,
} from '@app/core/utils/numbers';
import { joinNonEmpty, toDisplayCase } from '@app/core/utils/texts';

/** A vehicle that competes with the one being priced. */
export interface MarketVehicle {
  year?: number | null;
  make?: string | null;
  model?: string | null;
  style?: string | null;
  /** In miles, in every country. */
  mileage?: number | null;
  /** Days on the market. */
  dom?: number | null;
  dealer?: { name?: string | null; city?: string | null; state?: string | null } | null;
  price?: number | null;
  /** In miles. */
  distance?: number | null;
  seller_type?: string | null;
  vin?: string | null;
  thumbnail?: string | null;
  exterior_color?: string | null;
  sale_type?: string | null;
}

export type InventoryPricingRecord = MarketVehicle & { _ext: ReturnType<typeof textsOf> };

export const InventoryPricingRecord = {
  /** `domLabel` stands before the days on the market. */
  fromRaw: (raw: MarketVehicle, unit: DistanceUnit, domLabel: string): InventoryPricingRecord => ({
    ...raw,
    _ext: textsOf(raw, unit, domLabel),
  }),
};

/**
 * A `dom` of 0 adds no days to `vinMileageDomDisplay`, because 0 is falsy there, while
 * `domDisplay` still hands the 0 to the formatter.
 */
function textsOf(raw: MarketVehicle, unit: DistanceUnit, domLabel: string) {
  const { year, make, model, style, vin, dom, dealer } = raw;
  // The reading is converted from 'mi' whatever `unit` is, because raw mileage comes in miles.
  const odometerDisplay = numberDisplay(convertReading(raw.mileage, 'mi', unit), 0);
  return {
    ymmt: joinNonEmpty([year, make, model, style], ' '),
    odometerDisplay,
    domDisplay: numberDisplay(dom, 0),
    dealerNameDisplay: toDisplayCase(dealer?.name),
    priceDisplay: dollarDisplay(raw.price, 0),
    distanceDisplay: numberDisplay(
      unit === 'km' ? milesToKilometers(raw.distance) : raw.distance,
      2,
    ),
    sellerTypeDisplay: toDisplayCase(raw.seller_type),
    vinMileageDomDisplay: joinNonEmpty(
      [vin, milesDisplay(raw.mileage, unit), dom ? `${domLabel} ${dom}` : null],
      ' | ',
    ),
    cityState: joinNonEmpty([dealer?.city, dealer?.state], ' '),
  };
}
