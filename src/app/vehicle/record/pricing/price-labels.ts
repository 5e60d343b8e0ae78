/*
 * Chooses the translation keys under which prices are shown. The choice depends on the dealer's
 * branding and product, on how the appraisal was priced and on whether the vehicle's price is a
 * projected one. The first matching case wins, so the order of the checks matters.
 */
import { DealerBranding } from '@app/core/common/branding';
import { Country } from '@app/core/common/country';
import { isValidVin } from '@app/core/platform/vin';
import type { UserProfile } from '@app/core/session/model/user';
import type { Appraisal } from '../model/appraisal';
import { getConsumerOfferTranslationKey } from '../model/branding';
import type { VehicleValuation } from '../model/vehicle';
import { vehicleHasPricing, vehicleHasProjectedPrice } from './base-prices';
import { PricingConstants } from './pricing-state';

export function getTargetTradeTranslationString(
  vehicle: VehicleValuation | null | undefined,
  appraisal: Appraisal | null | undefined,
  profile: UserProfile | null | undefined,
): string | null {
  // Null as long as any of the three is missing, as no label can be chosen yet.
  if (!vehicle || !appraisal || !profile) return null;
  const { branding, country, product } = profile.dealer;
  if (branding === DealerBranding.Tavren) return PricingConstants.TAVREN_TRADE_IN;

  // One of these is enough to rule out the consumer offer label, and the projected one with it.
  const isPlainPrice =
    !product?.guaranteed ||
    appraisal.pricingType === 'ranged' ||
    appraisal.hasManualDisclosureAdjustment;
  if (isPlainPrice) return PricingConstants.TARGET_TRADE;
  if (vehicleHasProjectedPrice(vehicle)) return PricingConstants.PROJECTED_TARGET_TRADE;
  return hasValidOffer(country === Country.CANADA, appraisal, vehicle)
    ? getConsumerOfferTranslationKey(branding)
    : PricingConstants.TARGET_TRADE;
}

export function getTargetAuctionTranslationString(
  vehicle: VehicleValuation | null | undefined,
  isTavrenUser: boolean,
): string {
  if (isTavrenUser) return PricingConstants.TAVREN_MARKET_READY;
  return vehicleHasProjectedPrice(vehicle)
    ? PricingConstants.PROJECTED_TARGET_AUCTION
    : PricingConstants.TARGET_AUCTION;
}

/**
 * A raise of 0 counts as none and gives null.
 */
export const getPricebarTargetTradeTranslationString = (
  advanceBid: number | null | undefined,
): string | null => (advanceBid ? PricingConstants.DEALER_OFFER : null);

/**
 * Covers the two plain labels; branded and consumer offer keys give false.
 */
export const isTargetTradeLabel = (label: string | null | undefined): boolean =>
  label === PricingConstants.TARGET_TRADE || label === PricingConstants.PROJECTED_TARGET_TRADE;

export function hasValidOffer(
  isCanadaUser: boolean,
  appraisal: Appraisal,
  vehicle: VehicleValuation,
): boolean {
  // In Canada an offer also needs a consumer report; the remaining conditions apply to everyone.
  if (isCanadaUser && !appraisal.consumerReportUrl) return false;
  return (
    !vehicleHasProjectedPrice(vehicle) && isValidVin(appraisal.vin) && vehicleHasPricing(vehicle)
  );
}
