/*
 * Lists the tabs of the marketplace list in the order of the array, each pairing a list type with
 * a text key.
 */
import { MarketplaceListType } from '@app/core/common/list-ids';
import { ListTab } from '@app/ui/grid/list/list-tab';

/**
 * Purchased alone has a separate label for mobile; the other tabs give just the one.
 */
export const MarketplaceListTabs: readonly ListTab[] = ListTab.createMany([
  { id: MarketplaceListType.ACTIVE, label: 'marketplace.list.tabs.active.label' },
  { id: MarketplaceListType.ENDED, label: 'marketplace.list.tabs.ended.label' },
  { id: MarketplaceListType.LISTED, label: 'marketplace.list.tabs.listed.label' },
  { id: MarketplaceListType.SOLD, label: 'marketplace.list.tabs.sold.label' },
  {
    id: MarketplaceListType.PURCHASED,
    label: 'marketplace.list.tabs.purchased.label',
    mobileLabel: 'marketplace.list.tabs.purchased.mobileLabel',
  },
  { id: MarketplaceListType.GROUP, label: 'marketplace.list.tabs.group.label' },
]);
