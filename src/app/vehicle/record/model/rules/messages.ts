import type { DealerBranding } from '@app/core/common/branding';
import { Translatable } from '@app/core/common/translatable';
import { dollarDisplay } from '@app/core/utils/numbers';
import { nestedKey } from '@app/core/utils/texts';
import { getConsumerOfferTranslationKey } from '../branding';
import { PICKUP_FEE } from '../codes';

type MaybeBranding = DealerBranding | null | undefined;

const offerLabel = (branding: MaybeBranding): string =>
  nestedKey(getConsumerOfferTranslationKey(branding));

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

const ineligibleOffer = (reason: string, branding: MaybeBranding): Translatable =>
  new Translatable(`ineligibleOffer.${reason}`, { consumerOfferString: offerLabel(branding) });
