/*
 * Derives the auction and retail prices of a vehicle from its base auction price. The auction
 * price adds all adjustments and corrects the share of a bad history; the retail price first puts
 * a markup on the base, then adds a chosen few adjustments. In both, a base price of 0 means no
 * price and gives 0 before any minimum applies.
 */
import { addDollars } from './money';
import { calcTotalAdjustment } from './offer-prices';
import { type AppraisalAdjustments, PricingConstants } from './pricing-state';

const { MIN_MARKET_PRICE } = PricingConstants;

const PRECERTIFIED_BONUS = 1500;
const SERVICED_BONUS = 700;

type Amount = number | null | undefined;

/** Auction buyers take 45 percent of a bad history into account. */
export const calcTargetAuctionAdjustmentFromFullVhrAdjustment = (
  fullVhrAdjustment: Amount,
): number => Math.round(((fullVhrAdjustment ?? 0) * 45) / 100) + 0;

export function calculateTargetAuctionPrice(props: {
  vehicleBaseTargetAuctionPrice: Amount;
  hasBadVhr?: boolean;
  adjustments: AppraisalAdjustments;
  vehicleHistoryVhrAdjustment?: Amount;
  includeTargetAuctionVhrAdjustment?: boolean;
  targetAuctionVhrAdjustment?: Amount;
}): number {
  if (props.vehicleBaseTargetAuctionPrice === 0) return 0;
  // A bad history's full amount is taken back out and the smaller auction share put in: with
  // -1,000 and -450 these two lines add 1,000 and then -450.
  const price = addDollars(
    props.vehicleBaseTargetAuctionPrice,
    calcTotalAdjustment(props.adjustments),
    props.hasBadVhr ? -(props.vehicleHistoryVhrAdjustment ?? 0) : 0,
    props.hasBadVhr && props.includeTargetAuctionVhrAdjustment
      ? props.targetAuctionVhrAdjustment
      : 0,
  );
  return Math.max(price, MIN_MARKET_PRICE);
}

/** Nothing for a vehicle without an auction price to start from. */
export function calculateTargetRetailPrice(props: {
  vehicleBaseTargetAuctionPrice: Amount;
  hasBadVhr?: boolean;
  vehicleHistoryVhrAdjustment?: Amount;
  odometerAdjustment?: Amount;
  colorsAdjustment?: Amount;
  optionsAdjustment?: Amount;
  isPrecertified?: unknown;
  isServiced?: unknown;
  hasFlunkedShopDeduction?: unknown;
  flunkedShopDeductionAdjustment?: Amount;
}): number | null {
  const basePrice = props.vehicleBaseTargetAuctionPrice;
  if (basePrice === 0) return 0;
  const initialPrice = getInitialRetailPriceFromBaseTargetAuctionPrice(basePrice);
  // A missing or negative base price has no markup, so the result is null rather than 0.
  if (initialPrice === undefined) return null;

  // A base of 10,000 starts at 12,200; -300 for the odometer and 700 for service make 12,600.
  const price = Math.round(
    addDollars(
      initialPrice,
      props.odometerAdjustment,
      props.colorsAdjustment,
      props.optionsAdjustment,
      props.hasBadVhr ? props.vehicleHistoryVhrAdjustment : 0,
      serviceAmount(props),
    ),
  );
  return price < 0 ? MIN_MARKET_PRICE : price;
}

/**
 * Limits belong to the lower step: 5,000 gives 7,000 and 20,000 gives 22,200. Above that the
 * markup is 1,200 plus 6 percent, so 30,000 gives 33,000.
 */
export function getInitialRetailPriceFromBaseTargetAuctionPrice(
  basePrice: Amount,
): number | undefined {
  if (!basePrice || basePrice < 0) return undefined;
  if (basePrice <= 5000) return basePrice + 2000;
  if (basePrice <= 20_000) return basePrice + 2200;
  return basePrice + 1200 + (basePrice * 6) / 100;
}

/**
 * At most one amount applies, and the first match wins: a precertified vehicle gets no service
 * bonus on top.
 */
function serviceAmount(props: {
  isPrecertified?: unknown;
  isServiced?: unknown;
  hasFlunkedShopDeduction?: unknown;
  flunkedShopDeductionAdjustment?: Amount;
}): Amount {
  if (props.isPrecertified) return PRECERTIFIED_BONUS;
  if (props.isServiced) return SERVICED_BONUS;
  return props.hasFlunkedShopDeduction ? props.flunkedShopDeductionAdjustment : 0;
}
