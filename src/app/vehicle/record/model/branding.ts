import { DealerBranding } from '@app/core/common/branding';

export { getPartnerDisplayName } from '@app/core/common/branding';

const consumerOfferKeys: Partial<Record<DealerBranding, string>> = {
  [DealerBranding.Palvero]: 'palveroCashOffer',
  [DealerBranding.Ombrin]: 'consumerOffer.instantCashOffer',
  [DealerBranding.Tavren]: 'consumerOffer.tavren',
};

/** The text key that labels the instant offer for customers of a dealer with this branding. */
export function getConsumerOfferTranslationKey(
  branding: DealerBranding | null | undefined,
): string {
  return (branding && consumerOfferKeys[branding]) || 'consumerOffer.instantOffer';
}
