// Codes of the feature areas that addresses and the sidebar are built from.

export const AppraisalListTypeId = {
  ALL: 'all',
  PROSPECTS: 'prospects',
  ACTIVE: 'active',
  OFFERS: 'offers',
  ARCHIVED: 'archived',
  SERVICE_DRIVE: 'serviceDrive',
} as const;
/**
 * The union of the values, not of the keys: 'serviceDrive' fits and 'SERVICE_DRIVE' doesn't.
 */
export type AppraisalListTypeId = (typeof AppraisalListTypeId)[keyof typeof AppraisalListTypeId];

/**
 * The text 'active' also occurs among the appraisal lists and the rules tabs, so it doesn't tell
 * the area by itself.
 */
export const MarketplaceListType = {
  ACTIVE: 'active',
  ENDED: 'ended',
  LISTED: 'listed',
  PURCHASED: 'purchased',
  SOLD: 'sold',
  GROUP: 'group',
} as const;
export type MarketplaceListType = (typeof MarketplaceListType)[keyof typeof MarketplaceListType];

export const MarketplaceAutomationListId = {
  BUYING: 'buying',
  SELLING: 'selling',
  WHOLESALE_INVENTORY_SEARCH: 'wholesaleInventorySearch',
  WHOLESALE_MANUAL_BIDS: 'wholesaleManualBids',
} as const;
export type MarketplaceAutomationListId =
  (typeof MarketplaceAutomationListId)[keyof typeof MarketplaceAutomationListId];

export const RulesNavTabId = {
  ACTIVE: 'active',
  ARCHIVED: 'archived',
  GLOBAL_RULES: 'globalRules',
} as const;
export type RulesNavTabId = (typeof RulesNavTabId)[keyof typeof RulesNavTabId];

/**
 * Numbers, unlike the other sets here: a value read from an address is a text and must be
 * converted before a strict comparison.
 */
export const InventoryContexts = {
  MAIN: 1,
  MARKETPLACE_AUTOMATION_SELLING: 2,
  MARKETPLACE_AUTOMATION_BUYING: 3,
} as const;
export type InventoryContexts = (typeof InventoryContexts)[keyof typeof InventoryContexts];
