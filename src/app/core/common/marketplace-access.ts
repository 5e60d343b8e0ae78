export const MarketplaceAccess = { None: 10, BuyOnly: 20, SellOnly: 25, BuyAndSell: 30 } as const;
export type MarketplaceAccess = (typeof MarketplaceAccess)[keyof typeof MarketplaceAccess];

/** From whom a dealership may buy automatically and to whom it may sell. */
export const MarketplaceAutomationAccess = {
  None: 10,
  ConsumerBuyOnly: 12,
  ConsumerBuyDealerBuy: 14,
  ConsumerBuyDealerSell: 16,
  ConsumerBuyDealerBuyAndSell: 18,
  DealerBuyOnly: 20,
  DealerSellOnly: 25,
  DealerBuyAndSell: 30,
} as const;
export type MarketplaceAutomationAccess =
  (typeof MarketplaceAutomationAccess)[keyof typeof MarketplaceAutomationAccess];
