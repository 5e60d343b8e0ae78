// Codes that the local back ends share: this file imports nothing.

export const MarketplaceAutomationRouteParam = { LIST_ID: 'listId' } as const;

/** The part of the area that is open. */
export const MarketplaceAutomationSection = {
  BUYERS_LIST: 'buyers_list',
  SELLERS_LIST: 'sellers_list',
  RULES_ENGINE: 'rules_engine',
  DASHBOARD: 'dashboard',
  MANUAL_BIDS_LIST: 'manual_bids_list',
} as const;
export type MarketplaceAutomationSection =
  (typeof MarketplaceAutomationSection)[keyof typeof MarketplaceAutomationSection];

/** The states of automated offers; manual bids know the last two as well. */
export const MaOfferStates = {
  PENDING: 'pending',
  ACCEPTED: 'accepted',
  PROCESSING: 'processing',
  COMPLETED: 'complete',
  CANCELLED: 'cancelled',
  OUTBID: 'outbid',
  WITHDRAWN: 'withdrawn',
} as const;
export type MaOfferStates = (typeof MaOfferStates)[keyof typeof MaOfferStates];

/** Groups of offers that the dashboard counts. */
export const MaShortcutList = {
  SELLER_ACCEPTED: 'seller_accepted',
  SELLER_PENDING: 'seller_pending',
  SELLER_PROCESSING: 'seller_processing',
  SELLER_COMPLETE: 'seller_complete',
  BUYER_DIRECT: 'buyer_direct',
  BUYER_PROCESSING: 'buyer_processing',
  BUYER_COMPLETE: 'buyer_complete',
} as const;
export type MaShortcutList = (typeof MaShortcutList)[keyof typeof MaShortcutList];

/** The filters of the lists. Links preset the first one; the back end takes some as `param`. */
export const MaFilterParam = {
  OFFER_STATUS: 'offerStatus',
  OFFER_PERCENTAGE: 'offerPercentage',
  DOI: 'doi',
  YEAR: 'year',
  MAKE: 'make',
  MODEL: 'model',
  TRIM: 'trim',
  MILEAGE: 'mileage',
  RETAIL_LIST_PRICE: 'retailListPrice',
  DEALERSHIP_NAME: 'dealer',
  RADIUS: 'radius',
} as const;
export type MaFilterParam = (typeof MaFilterParam)[keyof typeof MaFilterParam];
