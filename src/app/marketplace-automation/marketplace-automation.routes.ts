/*
 * Maps the paths of marketplace automation to the dashboard, the lists and the rules.
 */
import { Routes } from '@angular/router';
import { MarketplaceAutomationDashboardComponent } from './dashboard/marketplace-automation-dashboard-page.component';
import { MarketplaceAutomationListPageComponent } from './lists/marketplace-automation-list-page.component';
import { MarketplaceAutomationRouteParam } from './model/codes';

export const marketplaceAutomationRoutes: Routes = [
  { path: 'dashboard', component: MarketplaceAutomationDashboardComponent },
  {
    path: `lists/:${MarketplaceAutomationRouteParam.LIST_ID}`,
    component: MarketplaceAutomationListPageComponent,
  },
  {
    path: 'rules-engine',
    // The rules' code is fetched only when this path is needed. An empty path matches as a prefix
    // of any URL, so the redirect below needs the full match.
    loadChildren: () => import('@app/rules/rules.routes').then((file) => file.rulesRoutes),
  },
  { path: '', pathMatch: 'full', redirectTo: 'dashboard' },
];
