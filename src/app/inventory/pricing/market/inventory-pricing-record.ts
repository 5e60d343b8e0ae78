import { dollarDisplay, numberDisplay } from '@app/core/utils/numbers';
import { joinNonEmpty, toDisplayCase } from '@app/core/utils/texts';

/** A vehicle that competes with the one being priced. */
export interface MarketVehicle {
  year?: number | null;
  make?: string | null;
  model?: string | null;
  style?: string | null;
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
  fromRaw: (raw: MarketVehicle): InventoryPricingRecord => ({ ...raw, _ext: textsOf(raw) }),
};

function textsOf(raw: MarketVehicle) {
  const { year, make, model, style, vin, dom, dealer } = raw;
  const odometerDisplay = numberDisplay(raw.mileage, 0);
  return {
    ymmt: joinNonEmpty([year, make, model, style], ' '),
    odometerDisplay,
    domDisplay: numberDisplay(dom, 0),
    dealerNameDisplay: toDisplayCase(dealer?.name),
    priceDisplay: dollarDisplay(raw.price, 0),
    distanceDisplay: numberDisplay(raw.distance, 2),
    sellerTypeDisplay: toDisplayCase(raw.seller_type),
    vinMileageDomDisplay: joinNonEmpty([vin, odometerDisplay, dom ? `DOM: ${dom}` : null], ' | '),
    cityState: joinNonEmpty([dealer?.city, dealer?.state], ' '),
  };
}
