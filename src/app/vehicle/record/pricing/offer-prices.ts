/*
 * Works out what the dealer is offered for a vehicle, from its base price and the adjustments of
 * all sections. calcInstantOffer gives the offer itself, and calculateTargetTradePrice puts the
 * raise and the pickup fee on top of it. getOriginalOffer is the plain offer, without photo
 * incentive or trade desk amount.
 */
import { throwIf } from '@app/core/utils/values';
import { type OfferType, PICKUP_FEE } from '../model/codes';
import { raiseOf } from '../model/rules/kind';
import type { VehicleValuation } from '../model/vehicle';
import { getVehicleBasePrice, vehicleHasPricing } from './base-prices';
import { addDollars } from './money';
import { type AppraisalAdjustments, PricingConstants } from './pricing-state';

const { MIN_OFFER_PRICE } = PricingConstants;

export const calcTotalAdjustment = (adjustments: AppraisalAdjustments): number =>
  addDollars(...Object.values(adjustments));

export function calcInstantOffer(props: {
  vehicle: VehicleValuation;
  adjustments: AppraisalAdjustments;
  uploadedPhotoIncentive?: number | null;
  hasUploadedPhotoIncentive?: unknown;
  tradeDeskVehicleBasePrice?: number | null;
  isProspect?: boolean;
}): number {
  const { vehicle, adjustments, tradeDeskVehicleBasePrice } = props;
  // Without pricing the trade desk's price is all there is, and no minimum is applied. A price of
  // 0 from the desk counts as given.
  if (!vehicleHasPricing(vehicle)) {
    return tradeDeskVehicleBasePrice != null
      ? addDollars(tradeDeskVehicleBasePrice, adjustments.tradeDesk)
      : 0;
  }

  const basePrice = getVehicleBasePrice(vehicle);
  // Has to come before the minimum, which would otherwise turn no price into an offer.
  if (basePrice === 0) return 0;
  const hasIncentive = props.hasUploadedPhotoIncentive && props.isProspect;
  // The trade desk amount is left out until the minimum has been applied. An offer 300 below
  // MIN_OFFER_PRICE with 500 from the desk ends at the minimum plus 500, not plus 200.
  const offer = addDollars(
    basePrice,
    calcTotalAdjustment(withoutTradeDesk(adjustments)),
    hasIncentive ? props.uploadedPhotoIncentive : 0,
  );
  // The trade desk's own amounts come on top of an offer that already stands.
  return atLeastMinimum(addDollars(atLeastMinimum(offer), adjustments.tradeDesk));
}

export function calculateTargetTradePrice(props: {
  instantOfferPrice: number;
  advanceBid?: number | null;
  offerType?: OfferType | null;
  hasChosenInstantOfferWithVehiclePickup?: unknown;
}): number {
  return addDollars(
    props.instantOfferPrice,
    raiseOf(props),
    props.hasChosenInstantOfferWithVehiclePickup ? -PICKUP_FEE : 0,
  );
}

export function getOriginalOffer(props: {
  vehicle: VehicleValuation;
  adjustments: AppraisalAdjustments;
}): number {
  throwIf(!props, 'props is required.');
  const basePrice = getVehicleBasePrice(props.vehicle);
  if (basePrice === 0) return 0;
  return atLeastMinimum(
    addDollars(basePrice, calcTotalAdjustment(withoutTradeDesk(props.adjustments))),
  );
}

export const atLeastMinimum = (offer: number): number => Math.max(offer, MIN_OFFER_PRICE);

const withoutTradeDesk = (adjustments: AppraisalAdjustments): AppraisalAdjustments => ({
  ...adjustments,
  tradeDesk: 0,
});
