import { Route, Routes } from '@angular/router';
import { AuthGuard } from '@app/session/auth/auth.guard';
import { InventoryContexts } from '@app/shell/common/list-ids';
import { ConditionalRoutesGuard } from '@app/shell/guards/conditional-routes.guard';
import { DashboardGuard } from '@app/shell/guards/dashboard.guard';
import { DrivewayGuard } from '@app/shell/guards/driveway.guard';
import { MarketplaceAutomationGuard } from '@app/shell/guards/marketplace-automation.guard';
import { DEFAULT_ROUTE } from '@app/shell/platform/default-route';

/** An address that the application already links to, of an area that isn't there yet. */
function notBuilt(path: string, route: Route = {}): Route {
  const loadComponent = () =>
    import('@app/shell/frame/not-built-page.component').then((file) => file.NotBuiltPageComponent);
  return { ...route, path, children: [{ path: '**', loadComponent }] };
}

/** Users see the page only with its feature on; asked again for each address of the area. */
const conditional: Route = {
  canActivate: [ConditionalRoutesGuard],
  runGuardsAndResolvers: 'always',
};

/**
 * Each area stands behind its own `<area>.routes.ts`. A longer path goes before the one it begins
 * with.
 */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: DEFAULT_ROUTE },
  {
    path: 'auth',
    loadChildren: () => import('@app/session/pages/auth.routes').then((file) => file.authRoutes),
  },
  {
    path: 'error/unsupported-browser',
    loadChildren: () => import('@app/error/error.routes').then((file) => file.errorRoutes),
  },
  notBuilt('cr', { data: { sidebar: false, isExternalReport: true, isConditionReport: true } }),
  {
    path: '',
    canActivate: [AuthGuard],
    // Every navigation asks for the session again, also one that only changes the query.
    runGuardsAndResolvers: 'always',
    children: [
      {
        path: 'plugin',
        loadChildren: () =>
          import('@app/shell/embedding/plugin.routes').then((file) => file.pluginRoutes),
      },
      notBuilt('dashboard', { canActivate: [DashboardGuard] }),
      notBuilt('dashboard-v2', { canActivate: [DashboardGuard] }),
      notBuilt('report/guidebooks'),
      notBuilt('report', conditional),
      notBuilt('reports'),
      notBuilt('appraisal/new'),
      notBuilt('appraisal/:id/report', { data: { isConditionReport: true } }),
      notBuilt('appraisal', conditional),
      notBuilt('inventory-list'),
      notBuilt('inventory', { data: { context: InventoryContexts.MAIN } }),
      notBuilt('marketplace-automation/selling/inventory', {
        data: { context: InventoryContexts.MARKETPLACE_AUTOMATION_SELLING },
      }),
      notBuilt('marketplace-automation/buying/inventory', {
        data: { context: InventoryContexts.MARKETPLACE_AUTOMATION_BUYING },
      }),
      notBuilt('marketplace-automation', { canActivate: [MarketplaceAutomationGuard] }),
      notBuilt('marketplace'),
      notBuilt('auctions'),
      notBuilt('driveway', { canActivate: [DrivewayGuard] }),
      notBuilt('address-book'),
      notBuilt('my-account'),
      notBuilt('account'),
      notBuilt('user-management'),
      notBuilt('template-builder'),
    ],
  },
  { path: '**', redirectTo: DEFAULT_ROUTE },
];
