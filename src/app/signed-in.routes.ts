/*
 * Maps the addresses behind the login to areas whose scripts load on demand. signedInRoutes is the
 * outer shell, with the guards and tooltip settings that its pages share. Inside it, pageRoutes
 * holds a few light pages and some redirects; other addresses fall to its last entry, which waits
 * for all texts before one of areaRoutes opens. The order within both lists is part of the
 * behaviour, as the router takes the first match.
 */
import { inject } from '@angular/core';
import {
  MAT_TOOLTIP_DEFAULT_OPTIONS,
  type MatTooltipDefaultOptions,
} from '@angular/material/tooltip';
import { type CanActivateFn, type CanMatchFn, Route, Router, Routes } from '@angular/router';
import { InventoryContexts } from '@app/core/common/list-ids';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { ConditionalRoutesGuard } from '@app/core/session/auth/conditional-routes.guard';
import { LanguageFiles, allTexts } from '@app/core/translation/language-files';
import { urlPath } from '@app/core/utils/urls';
import { DashboardGuard } from '@app/shell/guards/dashboard.guard';
import { asksAboutForms } from '@app/ui/dialogs/leave.guard';
import { nextPicture } from '@app/ui/next-picture';

/** A vehicle has the same pages wherever it is opened from. */
const inventoryPages = (path: string, context: InventoryContexts): Route => ({
  path,
  data: { context },
  // Three entries share these routes; the context in the route data tells the pages which of them
  // was used.
  loadChildren: () =>
    import('@app/inventory/inventory.routes').then((file) => file.inventoryRoutes),
});

/**
 * Everything behind the login. Each area stands behind its own `<area>.routes.ts`. A longer path
 * goes before the one it begins with.
 */
const areaRoutes: Routes = [
  {
    path: 'plugin',
    loadChildren: () =>
      import('@app/core/embedding/plugin.routes').then((file) => file.pluginRoutes),
  },
  {
    path: 'dealer-switch',
    loadChildren: () =>
      import('@app/shell/sign-in/dealer-switch.routes').then((file) => file.dealerSwitchRoutes),
  },
  {
    path: 'reports',
    loadChildren: () =>
      import('@app/appraisal/reports/reports.routes').then((file) => file.reportsRoutes),
  },
  {
    path: 'appraisal/new',
    loadChildren: () =>
      import('@app/appraisal/new/new-appraisal.routes').then((file) => file.newAppraisalRoutes),
  },
  {
    path: 'appraisal/:id/report',
    data: { isConditionReport: true },
    // 'appraisal/12/report' ends here with 12 as its id. Behind the shorter 'appraisal' it would
    // be offered to the appraisal pages first.
    loadChildren: () =>
      import('@app/appraisal/condition-report/condition-report.routes').then(
        (file) => file.conditionReportRoutes,
      ),
  },
  {
    path: 'appraisal',
    // Takes what is left, such as 'appraisal/12'; the bare 'appraisal' is redirected in pageRoutes
    // before it gets here.
    loadChildren: () =>
      import('@app/appraisal/page/appraisal-page.routes').then((file) => file.appraisalPageRoutes),
  },
  {
    path: 'inventory-list',
    loadChildren: () =>
      import('@app/inventory/list/inventory-list.routes').then((file) => file.inventoryListRoutes),
  },
  inventoryPages('inventory', InventoryContexts.MAIN),
  inventoryPages(
    'marketplace-automation/selling/inventory',
    InventoryContexts.MARKETPLACE_AUTOMATION_SELLING,
  ),
  inventoryPages(
    'marketplace-automation/buying/inventory',
    InventoryContexts.MARKETPLACE_AUTOMATION_BUYING,
  ),
  {
    path: 'marketplace-automation',
    // Also receives a redirect from pageRoutes: 'marketplace-automation/selling/inventory' becomes
    // 'marketplace-automation/lists/selling', which neither inventory entry above matches.
    loadChildren: () =>
      import('@app/automation/marketplace-automation.routes').then(
        (file) => file.marketplaceAutomationRoutes,
      ),
  },
  {
    path: 'marketplace',
    loadChildren: () =>
      import('@app/trade/marketplace/marketplace.routes').then((file) => file.marketplaceRoutes),
  },
  {
    path: 'auctions',
    loadChildren: () =>
      import('@app/trade/auctions/auctions.routes').then((file) => file.auctionRoutes),
  },
  {
    path: 'driveway',
    loadChildren: () =>
      import('@app/people/customers/driveway.routes').then((file) => file.drivewayRoutes),
  },
  {
    path: 'address-book',
    loadChildren: () =>
      import('@app/people/address-book/address-book.routes').then((file) => file.addressBookRoutes),
  },
  {
    path: 'my-account',
    loadChildren: () =>
      import('@app/people/account/my-account.routes').then((file) => file.myAccountRoutes),
  },
  {
    path: 'account',
    loadChildren: () =>
      import('@app/people/account/account.routes').then((file) => file.accountRoutes),
  },
  {
    path: 'user-management',
    loadChildren: () =>
      import('@app/people/user-management/users.routes').then((file) => file.usersRoutes),
  },
  {
    path: 'template-builder/overlay-manager',
    loadChildren: () =>
      import('@app/vehicle/photos/overlay-manager/overlay-manager.routes').then(
        (file) => file.overlayManagerRoutes,
      ),
  },
  {
    path: 'template-builder/vdp',
    loadChildren: () =>
      import('@app/inventory/templates/vdp-templates.routes').then(
        (file) => file.vdpTemplatesRoutes,
      ),
  },
];

/** The texts of an area come beside its scripts, not after them. */
const beginTexts: CanMatchFn = () => {
  // Started but not awaited, so that matching goes on and the area's scripts load meanwhile. The
  // allTexts resolver later waits for the same promise, so the texts aren't loaded a second time.
  void inject(LanguageFiles).loadAll();
  return true;
};

/** A phone takes a while to change the page: the press that leads there is answered first. */
const answersPress: CanActivateFn = async (_route, { url }) => {
  const { navigated, url: former } = inject(Router);
  // While a guard runs, the router still holds the address being left. The first page of a visit
  // doesn't wait, nor does a change after which the path is the same.
  if (navigated && urlPath(url) !== urlPath(former)) await nextPicture();
  return true;
};

/**
 * The entry with the empty path stays last. In front, its canMatch would start loading all texts
 * even for a dashboard, and a bare 'appraisal' would reach areaRoutes instead of its redirect. The
 * redirects match only a full address: 'inventory' goes to the list, 'inventory/12' on to
 * areaRoutes.
 */
const pageRoutes: Routes = [
  // The pages that a login leads to make do with few texts.
  {
    path: 'dashboard',
    canActivate: [DashboardGuard],
    loadChildren: () =>
      import('@app/dashboards/dashboards.routes').then((file) => file.classicDashboardRoutes),
  },
  {
    path: 'dashboard-v2',
    canActivate: [DashboardGuard],
    // The same file as for 'dashboard', with another of its exports, so a change between the two
    // doesn't import it again.
    loadChildren: () =>
      import('@app/dashboards/dashboards.routes').then((file) => file.dashboardViewRoutes),
  },
  {
    path: 'report',
    // The router compares whole segments, so 'reports' isn't caught here and goes on to
    // areaRoutes.
    loadChildren: () =>
      import('@app/appraisal/list/appraisal-list.routes').then((file) => file.appraisalListRoutes),
  },
  // Vehicles have pages only one by one.
  { path: 'appraisal', pathMatch: 'full', redirectTo: DEFAULT_ROUTE },
  { path: 'inventory', pathMatch: 'full', redirectTo: '/inventory-list' },
  {
    path: 'marketplace-automation/:side/inventory',
    pathMatch: 'full',
    redirectTo: '/marketplace-automation/lists/:side',
  },
  { path: '', canMatch: [beginTexts], resolve: { texts: allTexts }, children: areaRoutes },
];

/** A tap only presses: where nothing hovers, a tooltip comes when the finger stays. */
const tooltips: Partial<MatTooltipDefaultOptions> = { detectHoverCapability: true };

/**
 * The empty path adds nothing to the address, yet the guards and tooltip options hold for the
 * pages beneath. With 'always', answersPress runs at each navigation among them as well; by
 * default the router would skip these guards when only the child page changes.
 */
export const signedInRoutes: Routes = [
  {
    path: '',
    providers: [{ provide: MAT_TOOLTIP_DEFAULT_OPTIONS, useValue: tooltips }],
    canActivate: [ConditionalRoutesGuard, answersPress],
    // Asked again for each address: the rights differ from page to page.
    runGuardsAndResolvers: 'always',
    canDeactivate: [asksAboutForms],
    children: pageRoutes,
  },
];
