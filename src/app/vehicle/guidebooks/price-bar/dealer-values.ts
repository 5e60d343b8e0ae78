import type { AppraisalPricingState } from '@app/vehicle/record/pricing/pricing-state';

export interface DealerValue {
  /** The key of its caption. */
  label: string | null;
  /** Undefined for a vehicle without such a price. */
  price: number | undefined;
  dataQa?: string;
}

/** The dealership's own values in the price bar, by the name of their item. */
const DEALER_VALUES: Partial<Record<string, (pricing: AppraisalPricingState) => DealerValue>> = {
  'target-trade': (pricing) => ({
    label: pricing.pricebarTargetTradeTranslationString || pricing.targetTradeTranslationString,
    price: pricing.manualDealerValue || undefined,
    dataQa: 'Quorvane Instant Offer',
  }),
  'target-auction': (pricing) => ({
    label: pricing.targetAuctionTranslationsString,
    price: pricing.targetAuction || undefined,
  }),
  retail: (pricing) => ({ label: 'targetRetail', price: pricing.targetRetail || undefined }),
};

export const dealerValueOf = (
  name: string,
  pricing: AppraisalPricingState,
): DealerValue | undefined => DEALER_VALUES[name]?.(pricing);
