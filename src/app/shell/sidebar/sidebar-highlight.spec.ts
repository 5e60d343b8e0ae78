/*
 * Feeds highlightOf one address at a time, with 'offers' as the list id, and compares the names of
 * all truthy fields. A case therefore fails when the right entry stays dark and also when a second
 * one lights up.
 */
import { highlightOf } from './sidebar-highlight';

it.each([
  ['/report/offers', ['appraisalListType']],
  ['/appraisal/12', ['appraisalListType']],
  ['/appraisal/12/marketplace/5', ['isMarketplaceRoute']],
  ['/appraisal/12?auction=%2Fauctions%2Fsales', ['isAuctionRoute']],
  ['/auctions/sales/search', ['isAuctionRoute']],
  ['/marketplace-automation/lists/buying', ['isMarketplaceAutomationRoute']],
  ['/appraisal/12?backUrl=%2Fmarketplace-automation%2Flists', ['isMarketplaceAutomationRoute']],
  ['/dashboard-v2?a=b', ['isDashboardRoute']],
  ['/inventory-list', ['isInventoryRoute']],
  ['/reports/valuations/history', ['isReportsRoute']],
])('%s marks %s', (url, expected) => {
  const marked = Object.entries(highlightOf(url, 'offers')).filter(([, isOn]) => isOn);
  expect(marked.map(([name]) => name)).toEqual(expected);
});
