/** What each section adds to the prices or takes from them. */
export interface AppraisalAdjustments {
  colors: number;
  disclosures: number;
  odometer: number;
  options: number;
  serviceStatus: number;
  tradeDesk: number;
  keys: number;
  vehicleHistory: number;
  originalOwner: number;
}

export const createAdjustments = (
  partial?: Partial<AppraisalAdjustments> | null,
): AppraisalAdjustments => ({
  colors: 0,
  disclosures: 0,
  odometer: 0,
  options: 0,
  serviceStatus: 0,
  tradeDesk: 0,
  keys: 0,
  vehicleHistory: 0,
  originalOwner: 0,
  ...partial,
});

/** The computed prices of the open appraisal. Display texts may be the key "na". */
export interface AppraisalPricingState {
  basePrice: number | null;
  basePriceDisplay: string | null;
  instantOffer: number | null;
  /** As if the dealer had typed no condition amount. */
  instantOfferWithoutManualDisclosureAdjustments: number | null;
  instantOfferDisplay: string | null;
  targetTrade: number;
  /** The target trade, never below the lowest offer. */
  tradePrice: number;
  targetTradeDisplay: string | null;
  targetTradeOrDealerOffer: number;
  manualDealerValue: number | null;
  isTargetTrade: boolean | null;
  targetTradeTranslationString: string | null;
  pricebarTargetTradeTranslationString: string | null;
  originalOffer: number | null;
  targetAuction: number;
  targetAuctionNoVhr: number | null;
  targetAuctionTranslationsString: string;
  /** Null while the vehicle has no auction price to start from. */
  targetRetail: number | null;
}

export const createPricingState = (
  partial?: Partial<AppraisalPricingState> | null,
): AppraisalPricingState => ({
  basePrice: 0,
  basePriceDisplay: null,
  instantOffer: null,
  instantOfferWithoutManualDisclosureAdjustments: null,
  instantOfferDisplay: null,
  targetTrade: 0,
  tradePrice: 0,
  targetTradeDisplay: null,
  targetTradeOrDealerOffer: 0,
  manualDealerValue: null,
  isTargetTrade: null,
  targetTradeTranslationString: '',
  pricebarTargetTradeTranslationString: '',
  originalOffer: null,
  targetAuction: 0,
  targetAuctionNoVhr: null,
  targetAuctionTranslationsString: '',
  targetRetail: 0,
  ...partial,
});

export const PricingConstants = {
  MIN_OFFER_PRICE: 100,
  MIN_MARKET_PRICE: 250,
  TARGET_TRADE: 'targetTrade',
  DEALER_OFFER: 'dealerOffer',
  PROJECTED_TARGET_TRADE: 'projectedTargetTrade',
  TAVREN_TRADE_IN: 'tavrenTradeIn',
  TARGET_AUCTION: 'targetAuction',
  PROJECTED_TARGET_AUCTION: 'projectedTargetAuction',
  TAVREN_MARKET_READY: 'tavrenMarketReady',
} as const;
