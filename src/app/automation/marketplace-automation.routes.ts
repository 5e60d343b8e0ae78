/*
 * Maps the addresses of the automation area to its pages. The empty path leads to the dashboard,
 * and needs `pathMatch: 'full'` because an empty path is a prefix of any address.
 */
import { Routes } from '@angular/router';
import { MarketplaceAutomationRouteParam } from '@app/trade/automated-offers/model/codes';
import { MarketplaceAutomationDashboardComponent } from './dashboard/marketplace-automation-dashboard-page.component';
import { MarketplaceAutomationListPageComponent } from './lists/marketplace-automation-list-page.component';

export const marketplaceAutomationRoutes: Routes = [
  { path: 'dashboard', component: MarketplaceAutomationDashboardComponent },
  {
    path: `lists/:${MarketplaceAutomationRouteParam.LIST_ID}`,
    component: MarketplaceAutomationListPageComponent,
  },
  {
    path: 'rules-engine',
    // The rules engine is loaded when somebody first goes there.
    loadChildren: () =>
      import('@app/automation/rules/rules.routes').then((file) => file.rulesRoutes),
  },
  { path: '', pathMatch: 'full', redirectTo: 'dashboard' },
];
