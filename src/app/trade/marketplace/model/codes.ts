// Codes of the marketplace. This file imports nothing: the local back ends read it too.

/** Who sees a listing. */
export const ListingVisibility = { GROUP: 1, PUBLIC: 10, PRIVATE: 20 } as const;
export type ListingVisibility = (typeof ListingVisibility)[keyof typeof ListingVisibility];

export const MarketplaceListingDisposition = { OPEN: 1, WON: 10 } as const;
export type MarketplaceListingDisposition =
  (typeof MarketplaceListingDisposition)[keyof typeof MarketplaceListingDisposition];

/** Text keys and style classes at once. */
export const ListingStatusDisplay = {
  ACTIVE: 'active',
  EXPIRED: 'expired',
  REMOVED: 'removed',
  SOLD: 'sold',
  ALMOST_EXPIRED: 'almost-expired',
} as const;
export type ListingStatusDisplay = (typeof ListingStatusDisplay)[keyof typeof ListingStatusDisplay];

export const SoldTimerClass = {
  SOLD_TIMER: 'sold-timer',
  SOLD_TIMER_STANDARD: 'sold-timer-standard',
  SOLD_TIMER_HOT_ITEM: 'sold-timer-hot-item',
} as const;
export type SoldTimerClass = (typeof SoldTimerClass)[keyof typeof SoldTimerClass];

/** Every contact, or those not yet invited to the open listing. */
export const ContactChoiceScope = { ALL: 'all', LISTING: 'listing' } as const;
export type ContactChoiceScope = (typeof ContactChoiceScope)[keyof typeof ContactChoiceScope];

/** All of them are still allowed. */
export const MarketplaceLimits = {
  priceMax: 999_999,
  priceExplanationMaxLength: 500,
  invitesMax: 50,
} as const;

export const MarketplaceErrorCode = {
  ListingAlreadySold: 'marketplace.listing_already_sold',
  ListingRemoved: 'marketplace.listing_already_removed',
  ObdDisabled: 'obd_disabled',
  InactiveObdDevice: 'inactive_obd_scan',
  ListingExistsForVin: 'marketplace.listing_exists_for_vin',
} as const;
export type MarketplaceErrorCode = (typeof MarketplaceErrorCode)[keyof typeof MarketplaceErrorCode];

export const MARKETPLACE_GRID_ID = 'marketplaceGrid';

export const MarketplaceFilterId = {
  LIST_TYPE: 'listType',
  YEAR: 'year',
  MAKE: 'make',
  MODEL: 'model',
  PRICE: 'price',
  MILEAGE: 'mileage',
  OPTIONS: 'options',
  VHR: 'vhr',
} as const;
export type MarketplaceFilterId = (typeof MarketplaceFilterId)[keyof typeof MarketplaceFilterId];

export const MarketplaceFilterPanelId = {
  YEAR: 'year',
  MAKE: 'make',
  MODEL: 'model',
  PRICE: 'price',
  MILEAGE: 'mileage',
  OPTIONS: 'options',
  VHR: 'vhr',
} as const;
export type MarketplaceFilterPanelId =
  (typeof MarketplaceFilterPanelId)[keyof typeof MarketplaceFilterPanelId];

export const MarketplaceFilterSectionId = { MAIN: 'main' } as const;

/** Query keys that carry the way a user took to a listing. */
export const MarketplaceQueryParam = {
  fromMarketplaceList: 'fromMarketplaceList',
  fromAppraisalDetail: 'fromAppraisalDetail',
  fromMarketplaceListing: 'fromMarketplaceListing',
  isMarketplace: 'isMarketplace',
  fromInvite: 'fromInvite',
  postAcceptRequestUrl: 'postAcceptRequestUrl',
} as const;
export type MarketplaceQueryParam =
  (typeof MarketplaceQueryParam)[keyof typeof MarketplaceQueryParam];

export const MarketplaceRouteParam = {
  listingId: 'marketplaceListingId',
  listType: 'type',
} as const;

/** Query keys of an invitation to look at a listing. */
export const MarketplaceInviteParam = {
  appraisalId: 'appraisal',
  listingId: 'listing',
  invite: 'invite',
  requestId: 'request',
} as const;
export type MarketplaceInviteParam =
  (typeof MarketplaceInviteParam)[keyof typeof MarketplaceInviteParam];
