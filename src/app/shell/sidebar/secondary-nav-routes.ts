/*
 * Maps route paths to functions that import a sidebar panel on demand, so the map itself pulls in
 * no panel code. Paths that share a panel hold the same function, which lets a consumer tell by
 * identity that the panel stays the same.
 */
import { MarketplaceAutomationListId, RulesNavTabId } from '@app/core/common/list-ids';
import { SecondaryNavLoader } from './sidebar-state';

const marketplaceAutomation: SecondaryNavLoader = () =>
  import('./secondary-nav/sidebar-secondary-nav-marketplace-automation.component').then(
    (file) => file.SidebarSecondaryNavMarketplaceAutomationComponent,
  );

const dashboard: SecondaryNavLoader = () =>
  import('@app/dashboards/configurator/sidebar-secondary-nav-dashboard.component').then(
    (file) => file.SidebarSecondaryNavDashboardComponent,
  );

/** The panel of each path that has one; paths below these have none. */
export const SECONDARY_NAV_ROUTES = new Map<string, SecondaryNavLoader>([
  ['dashboard-v2', dashboard],
  ['marketplace-automation/dashboard', marketplaceAutomation],
  [`marketplace-automation/rules-engine/rules/${RulesNavTabId.ACTIVE}`, marketplaceAutomation],
  ...Object.values(MarketplaceAutomationListId).map(
    (listId) => [`marketplace-automation/lists/${listId}`, marketplaceAutomation] as const,
  ),
]);
