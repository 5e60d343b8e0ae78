/** The ways to find something at an auction, in the order of the tabs. */
export const AuctionSearchTab = {
  SalesRecent: { id: 'salesRecent', label: 'auctions.searchTabs.salesRecent.label' },
  SalesSearch: { id: 'salesSearch', label: 'auctions.searchTabs.salesSearch.label' },
  VehicleSearch: { id: 'vehicleSearch', label: 'auctions.searchTabs.vehicleSearch.label' },
} as const;
export type AuctionSearchTabId = (typeof AuctionSearchTab)[keyof typeof AuctionSearchTab]['id'];

export const AuctionSearchTabRoute: Record<AuctionSearchTabId, string> = {
  salesRecent: 'sales/recent',
  salesSearch: 'sales/search',
  vehicleSearch: 'vehicles/search',
};
