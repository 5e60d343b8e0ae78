/*
 * Creates the tabs of the marketplace automation lists once, when the module loads, so all
 * importers share the same objects.
 */
import { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import { ListTab } from '@app/ui/grid/list/list-tab';

/**
 * `label` takes a translation key, not the text to show.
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
