/*
 * Builds the routes of the demo area in two branches: the gallery of controls, and the landing
 * page with the individual demos. Both turn a map from path to import function into lazily loaded
 * child routes, and both send an unknown address to a default page. Gallery pages are asked before
 * they are left, and one without a canLeave method can be left freely.
 */
import { CanDeactivateFn, Route, Routes } from '@angular/router';
import { AuthGuard } from '@app/core/session/auth/auth.guard';
import { DemoId } from './demo-id';
import { DemoLandingPageComponent } from './demo-landing-page.component';
import { GALLERY_PAGES } from './gallery-pages';
import { GalleryComponent } from './gallery.component';

/** A page with unsaved work has a say in being left. */
const asksPage: CanDeactivateFn<{ canLeave?(): Promise<boolean> }> = (page) =>
  page.canLeave?.() ?? true;

/**
 * The keys become the paths. The imports are passed on without picking a class, so each of these
 * files has to export its component as the default.
 */
const demos = {
  [DemoId.SendToInventory]: () => import('./showcase/send-to-inventory-form-demo.component'),
  [DemoId.InventorySyncingIndicator]: () =>
    import('./showcase/inventory-syncing-indicator-demo.component'),
  [DemoId.DealerForm]: () => import('./showcase/dealer-form-demo.component'),
  [DemoId.SendToHvmsForm]: () => import('./showcase/send-to-hvms-form-demo.component'),
  [DemoId.Selectors]: () => import('./showcase/selectors-demo.component'),
  [DemoId.Autocomplete]: () => import('./showcase/autocomplete-demo.component'),
  [DemoId.UserManagement]: () => import('./showcase/user-management-demo.component'),
  [DemoId.InventoryList]: () => import('./showcase/inventory-list-demo.component'),
  [DemoId.Grid]: () => import('./showcase/grid-demo.component'),
  [DemoId.GridTiles]: () => import('./showcase/grid-tiles-demo.component'),
  [DemoId.TradeList]: () => import('./showcase/trade-list-demo.component'),
  [DemoId.AuctionsSearch]: () => import('./showcase/auctions-search-demo.component'),
  [DemoId.CustomerEquity]: () => import('./showcase/customer-equity-demo.component'),
  [DemoId.ExpireAppraisal]: () => import('./services/expire-appraisal-demo.component'),
  [DemoId.AppraisalCsvUploader]: () => import('./services/appraisal-importer-demo.component'),
  [DemoId.Obd]: () => import('./services/obd-demo.component'),
  'corvask-messaging': () => import('./services/corvask-messaging-demo.component'),
  plugin: () => import('./services/plugin-demo.component'),
};

/**
 * Turns { grid: load } into [{ path: 'grid', loadComponent: load }], keeping the order of the map.
 */
const routesOf = (pages: Record<string, NonNullable<Route['loadComponent']>>): Routes =>
  Object.entries(pages).map(([path, loadComponent]) => ({ path, loadComponent }));

/**
 * The order matters, as the router takes the first match. The empty path fits any address, so
 * placed first it would send 'controls' to its own wildcard; for the same reason each wildcard
 * comes last among its siblings.
 */
export const demoRoutes: Routes = [
  {
    path: 'controls',
    component: GalleryComponent,
    children: [
      ...routesOf(GALLERY_PAGES).map((page) => ({ ...page, canDeactivate: [asksPage] })),
      { path: '**', redirectTo: 'icons' },
    ],
  },
  {
    path: '',
    component: DemoLandingPageComponent,
    // Some of the demos act on the user's own data.
    canActivate: [AuthGuard],
    children: [...routesOf(demos), { path: '**', redirectTo: DemoId.Selectors }],
  },
];
