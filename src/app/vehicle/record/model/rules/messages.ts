/*
 * Builds translatable messages about an offer: the pickup fee, and why a vehicle can't get an
 * offer without review. Each message carries the name of the offer, whose translation key depends
 * on the dealer's branding. The callers get a key with its parameters, not finished text.
 */
import type { DealerBranding } from '@app/core/common/branding';
import { Translatable } from '@app/core/common/translatable';
import { dollarDisplay } from '@app/core/utils/numbers';
import { nestedKey } from '@app/core/utils/texts';
import { getConsumerOfferTranslationKey } from '../branding';
import { PICKUP_FEE } from '../codes';

type MaybeBranding = DealerBranding | null | undefined;

const offerLabel = (branding: MaybeBranding): string =>
  nestedKey(getConsumerOfferTranslationKey(branding));

/**
 * Any truthy `hasPickup` gives the message; 0, null and undefined give null.
 */
export const buildPickupFeeMessage = (
  hasPickup: unknown,
  branding: MaybeBranding,
): Translatable | null =>
  hasPickup
    ? new Translatable('mathStack.pickupFeeExplanation', {
        feeDisplay: dollarDisplay(PICKUP_FEE),
        offerLabel: offerLabel(branding),
      })
    : null;

export const getIneligibleOfferUnderWarrantyTranslation = (branding: MaybeBranding): Translatable =>
  ineligibleOffer('underWarranty', branding);

export const getIneligibleOfferDealerEditedTranslation = (branding: MaybeBranding): Translatable =>
  ineligibleOffer('dealerEditedValue', branding);

export const getIneligibleOfferIneligibleAdjustmentMessage = (
  branding: MaybeBranding,
): Translatable => ineligibleOffer('ineligibleAdjustment', branding);

export interface ReviewReasons {
  /** Null while nobody has said. */
  hasManualDisclosureAdjustment: boolean | null;
  /**
   * Null is treated like false here, so an unanswered question gives no reason.
   */
  isUnderWarranty: boolean | null;
  hasIneligibleAdjustments: boolean;
}

/** Why a consultant has to look at the vehicle before there is an offer. */
export function getIneligibleOfferTranslation(
  reasons: ReviewReasons,
  branding: MaybeBranding,
): Translatable | null {
  // The first reason that holds wins, and the others aren't mentioned: an edited value goes before
  // the warranty, and the warranty before ineligible adjustments. With none of them the result is
  // null.
  if (reasons.hasManualDisclosureAdjustment) {
    return getIneligibleOfferDealerEditedTranslation(branding);
  }
  if (reasons.isUnderWarranty) return getIneligibleOfferUnderWarrantyTranslation(branding);
  return reasons.hasIneligibleAdjustments
    ? getIneligibleOfferIneligibleAdjustmentMessage(branding)
    : null;
}

const ineligibleOffer = (reason: string, branding: MaybeBranding): Translatable =>
  new Translatable(`ineligibleOffer.${reason}`, { consumerOfferString: offerLabel(branding) });
