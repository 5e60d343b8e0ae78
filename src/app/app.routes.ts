import { Route, Routes } from '@angular/router';
import { InventoryContexts } from '@app/shell/common/list-ids';
import { DEFAULT_ROUTE } from '@app/shell/platform/default-route';

/** An address that the application already links to, of an area that isn't there yet. */
function notBuilt(path: string, route: Route = {}): Route {
  const loadComponent = () =>
    import('@app/shell/frame/not-built-page.component').then((file) => file.NotBuiltPageComponent);
  return { ...route, path, children: [{ path: '**', loadComponent }] };
}

/**
 * Each area stands behind its own `<area>.routes.ts`. A longer path goes before the one it begins
 * with.
 */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: DEFAULT_ROUTE },
  notBuilt('cr', { data: { sidebar: false, isExternalReport: true, isConditionReport: true } }),
  {
    path: '',
    // Every navigation asks for the session again, also one that only changes the query.
    runGuardsAndResolvers: 'always',
    children: [
      notBuilt('dashboard'),
      notBuilt('dashboard-v2'),
      notBuilt('report/guidebooks'),
      notBuilt('report'),
      notBuilt('reports'),
      notBuilt('appraisal/new'),
      notBuilt('appraisal/:id/report', { data: { isConditionReport: true } }),
      notBuilt('appraisal'),
      notBuilt('inventory-list'),
      notBuilt('inventory', { data: { context: InventoryContexts.MAIN } }),
      notBuilt('marketplace-automation/selling/inventory', {
        data: { context: InventoryContexts.MARKETPLACE_AUTOMATION_SELLING },
      }),
      notBuilt('marketplace-automation/buying/inventory', {
        data: { context: InventoryContexts.MARKETPLACE_AUTOMATION_BUYING },
      }),
      notBuilt('marketplace-automation'),
      notBuilt('marketplace'),
      notBuilt('auctions'),
      notBuilt('driveway'),
      notBuilt('address-book'),
      notBuilt('my-account'),
      notBuilt('account'),
      notBuilt('user-management'),
      notBuilt('template-builder'),
    ],
  },
  { path: '**', redirectTo: DEFAULT_ROUTE },
];
