/** Which entry belongs to the page now shown. */
export interface SidebarHighlight {
  isDashboardRoute: boolean;
  isInventoryRoute: boolean;
  isMarketplaceRoute: boolean;
  isMarketplaceAutomationRoute: boolean;
  isAuctionRoute: boolean;
  isReportsRoute: boolean;
  /** The list shown, or the one that the open appraisal was opened from. */
  appraisalListType: string | null;
}

export function highlightOf(url: string, appraisalListId: string): SidebarHighlight {
  const [path = '', query = ''] = url.split('?');
  // Searches the whole address, so an encoded backUrl counts too. Automation addresses match as
  // well and are taken out again below.
  const isTradeRoute = url.includes('marketplace');
  const isMarketplaceAutomationRoute = url.includes('marketplace-automation');
  // The presence of the parameter is enough: '/appraisal/12?auction=' counts even without a value.
  const isAuctionRoute = url.includes('auctions') || new URLSearchParams(query).has('auction');
  // The closing slash matters: '/report/offers' matches, while '/reports/valuations/history' does
  // not and so leaves the list type null.
  const isOnAppraisals = /^\/(report|appraisal)\//.test(path);
  return {
    isDashboardRoute: path.startsWith('/dashboard'),
    isInventoryRoute: path.startsWith('/inventory'),
    isMarketplaceRoute: isTradeRoute && !isMarketplaceAutomationRoute,
    isMarketplaceAutomationRoute,
    isAuctionRoute,
    isReportsRoute: path.startsWith('/reports/'),
    appraisalListType: isOnAppraisals && !isTradeRoute && !isAuctionRoute ? appraisalListId : null,
  };
}
