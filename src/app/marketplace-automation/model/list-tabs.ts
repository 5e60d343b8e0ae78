/*
 * Defines the tabs of the lists, each tied to the id of its list.
 */
import { ListTab } from '@app/grid/list/list-tab';
import { MarketplaceAutomationListId } from '@app/shell/common/list-ids';

/**
 * The labels passed in are translation keys; the manual bids reuse the title of their list.
 */
const tab = (id: MarketplaceAutomationListId, label: string) => ListTab.create({ id, label });

/** The wholesale search has no tab. */
export const MaListTabs = {
  BuyersList: tab(MarketplaceAutomationListId.BUYING, 'marketplaceAutomation.list.tabs.buyers'),
  SellersList: tab(MarketplaceAutomationListId.SELLING, 'marketplaceAutomation.list.tabs.sellers'),
  ManualBids: tab(
    MarketplaceAutomationListId.WHOLESALE_MANUAL_BIDS,
    'marketplaceAutomation.wholesaleManualBidsList.title',
  ),
};
