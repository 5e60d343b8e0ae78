/*
 * Computes the prices of an appraisal in one pass from its vehicle, the section amounts and the
 * dealer's profile. The order matters: the instant offer comes first, the dealer's raise is judged
 * against it, and the target trade builds on both. Auction and retail prices start from the
 * vehicle's auction base price instead and don't depend on the offer. Nothing is stored here; the
 * caller gets a new state object.
 */
import { DealerBranding } from '@app/core/common/branding';
import type { UserProfile } from '@app/core/session/model/user';
import { dollarDisplay } from '@app/core/utils/numbers';
import type { Appraisal } from '../model/appraisal';
import { isOne } from '../model/loose';
import type { VehicleValuation } from '../model/vehicle';
import { isProspect, raiseOf } from '../model/rules/kind';
import { getVehicleAuctionBasePrice, getVehicleBasePrice } from './base-prices';
import { raiseNow } from './dealer-value';
import {
  calcTargetAuctionAdjustmentFromFullVhrAdjustment,
  calculateTargetAuctionPrice,
  calculateTargetRetailPrice,
} from './market-prices';
import {
  atLeastMinimum,
  calcInstantOffer,
  calculateTargetTradePrice,
  getOriginalOffer,
} from './offer-prices';
import {
  getPricebarTargetTradeTranslationString,
  getTargetAuctionTranslationString,
  getTargetTradeTranslationString,
  isTargetTradeLabel,
} from './price-labels';
import type { AppraisalAdjustments, AppraisalPricingState } from './pricing-state';

/** All prices of the appraisal, or nothing while it or its vehicle is missing. */
export function rerunPricingCalculations(
  appraisal: Appraisal | null | undefined,
  vehicle: VehicleValuation | null | undefined,
  adjustments: AppraisalAdjustments,
  profile: UserProfile | null | undefined,
  fullVhrAdjustment: number | null | undefined,
  disclosuresTotalBeforeManualAdjustments: number | null | undefined,
): AppraisalPricingState | undefined {
  if (!appraisal || !vehicle) return undefined;

  const basePrice = getVehicleBasePrice(vehicle);
  // Run twice, with and without the typed condition amounts. The appraisal is spread first so that
  // the vehicle, the sections and the prospect flag given here win over fields of the same name.
  const offerFor = (sections: AppraisalAdjustments): number =>
    calcInstantOffer({
      ...appraisal,
      vehicle,
      adjustments: sections,
      isProspect: isProspect(appraisal),
    });
  const instantOffer = offerFor(adjustments);
  // The raise needs the finished instant offer, and its fields replace those of the appraisal. The
  // target trade and the price bar label read this merged copy, the trade label below the
  // appraisal as it came.
  const offered = { ...appraisal, ...raiseNow(appraisal, instantOffer) };
  const targetTrade = calculateTargetTradePrice({
    instantOfferPrice: instantOffer,
    ...offered,
    hasChosenInstantOfferWithVehiclePickup: appraisal.transportation_pickup,
  });
  const targetTradeLabel = getTargetTradeTranslationString(vehicle, appraisal, profile);

  // The offer's text depends on the target trade, not on the offer: an offer of 0 with a pickup
  // fee of 350 gives -350 and shows "$0", while a target trade of 0 shows "na".
  return {
    ...marketPrices(appraisal, vehicle, adjustments, fullVhrAdjustment),
    basePrice,
    basePriceDisplay: basePrice ? dollarDisplay(basePrice, 0) : 'na',
    instantOffer,
    instantOfferDisplay: targetTrade ? dollarDisplay(instantOffer, 0) : 'na',
    instantOfferWithoutManualDisclosureAdjustments: offerFor({
      ...adjustments,
      disclosures: disclosuresTotalBeforeManualAdjustments ?? 0,
    }),
    targetTrade,
    tradePrice: atLeastMinimum(targetTrade),
    targetTradeDisplay: dollarDisplay(targetTrade, 0),
    targetTradeOrDealerOffer: targetTrade,
    manualDealerValue: targetTrade,
    isTargetTrade: isTargetTradeLabel(targetTradeLabel),
    targetTradeTranslationString: targetTradeLabel,
    pricebarTargetTradeTranslationString: getPricebarTargetTradeTranslationString(raiseOf(offered)),
    originalOffer: getOriginalOffer({ vehicle, adjustments }),
    targetAuctionTranslationsString: getTargetAuctionTranslationString(
      vehicle,
      profile?.dealer.branding === DealerBranding.Tavren,
    ),
  };
}

function marketPrices(
  appraisal: Appraisal,
  vehicle: VehicleValuation,
  adjustments: AppraisalAdjustments,
  fullVhrAdjustment: number | null | undefined,
): Pick<AppraisalPricingState, 'targetAuction' | 'targetAuctionNoVhr' | 'targetRetail'> {
  const history = {
    vehicleBaseTargetAuctionPrice: getVehicleAuctionBasePrice(vehicle),
    hasBadVhr: isOne(appraisal.hasBadVhr),
    vehicleHistoryVhrAdjustment: fullVhrAdjustment,
  };
  // Both auction prices share their inputs except for the flag. With a base of 12,000, sections of
  // -1300 and a history of -1000, the price is 11,700 without the auction's own history amount and
  // 11,250 with it.
  const auctionPrice = (includeTargetAuctionVhrAdjustment: boolean): number =>
    calculateTargetAuctionPrice({
      ...history,
      adjustments,
      includeTargetAuctionVhrAdjustment,
      targetAuctionVhrAdjustment:
        calcTargetAuctionAdjustmentFromFullVhrAdjustment(fullVhrAdjustment),
    });
  const service = appraisal.service_status;

  // Of the sections, retail takes just odometer, colours and options; history and service status
  // come in separately, and disclosures, keys or the trade desk don't reach it. Without a service
  // status its flags are undefined.
  return {
    targetAuction: auctionPrice(true),
    targetAuctionNoVhr: auctionPrice(false),
    targetRetail: calculateTargetRetailPrice({
      ...history,
      odometerAdjustment: adjustments.odometer,
      colorsAdjustment: adjustments.colors,
      optionsAdjustment: adjustments.options,
      isPrecertified: service?.isPrecertified,
      isServiced: service?.isServiced,
      hasFlunkedShopDeduction: service?.flunkedShopDeduction,
      flunkedShopDeductionAdjustment: vehicle.conditionadj?.flunkedShopDeduction,
    }),
  };
}
