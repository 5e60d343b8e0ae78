import { CanDeactivateFn, Routes } from '@angular/router';
import { AuthGuard } from '@app/core/session/auth/auth.guard';
import { DemoId } from './demo-id';
import { DemoLandingPageComponent } from './demo-landing-page.component';
import { GALLERY_PAGES } from './gallery-pages';
import { GalleryComponent } from './gallery.component';

/** A page with unsaved work has a say in being left. */
const asksPage: CanDeactivateFn<{ canLeave?(): Promise<boolean> }> = (page) =>
  page.canLeave?.() ?? true;

const demos: Routes = [
  {
    path: DemoId.SendToInventory,
    loadComponent: async () =>
      (await import('./showcase/send-to-inventory-form-demo.component'))
        .SendToInventoryFormDemoComponent,
  },
  {
    path: DemoId.InventorySyncingIndicator,
    loadComponent: async () =>
      (await import('./showcase/inventory-syncing-indicator-demo.component'))
        .InventorySyncingIndicatorDemoComponent,
  },
  {
    path: DemoId.DealerForm,
    loadComponent: async () =>
      (await import('./showcase/dealer-form-demo.component')).DealerFormDemoComponent,
  },
  {
    path: DemoId.SendToHvmsForm,
    loadComponent: async () =>
      (await import('./showcase/send-to-hvms-form-demo.component')).SendToHvmsFormDemoComponent,
  },
  {
    path: DemoId.Selectors,
    loadComponent: async () =>
      (await import('./showcase/selectors-demo.component')).SelectorsDemoComponent,
  },
  {
    path: DemoId.Autocomplete,
    loadComponent: async () =>
      (await import('./showcase/autocomplete-demo.component')).AutocompleteDemoComponent,
  },
  {
    path: DemoId.UserManagement,
    loadComponent: async () =>
      (await import('./showcase/user-management-demo.component')).UserManagementDemoComponent,
  },
  {
    path: DemoId.InventoryList,
    loadComponent: async () =>
      (await import('./showcase/inventory-list-demo.component')).InventoryListDemoComponent,
  },
  {
    path: DemoId.Grid,
    loadComponent: async () => (await import('./showcase/grid-demo.component')).GridDemoComponent,
  },
  {
    path: DemoId.GridTiles,
    loadComponent: async () =>
      (await import('./showcase/grid-tiles-demo.component')).GridTilesDemoComponent,
  },
  {
    path: DemoId.TradeList,
    loadComponent: async () =>
      (await import('./showcase/trade-list-demo.component')).TradeListDemoComponent,
  },
  {
    path: DemoId.AuctionsSearch,
    loadComponent: async () =>
      (await import('./showcase/auctions-search-demo.component')).AuctionsSearchDemoComponent,
  },
  {
    path: DemoId.CustomerEquity,
    loadComponent: async () =>
      (await import('./showcase/customer-equity-demo.component')).CustomerEquityDemoComponent,
  },
  {
    path: DemoId.ExpireAppraisal,
    loadComponent: async () =>
      (await import('./services/expire-appraisal-demo.component')).ExpireAppraisalDemoComponent,
  },
  {
    path: DemoId.AppraisalCsvUploader,
    loadComponent: async () =>
      (await import('./services/appraisal-importer-demo.component')).AppraisalImporterDemoComponent,
  },
  {
    path: DemoId.Obd,
    loadComponent: async () => (await import('./services/obd-demo.component')).ObdDemoComponent,
  },
  {
    path: 'corvask-messaging',
    loadComponent: async () =>
      (await import('./services/corvask-messaging-demo.component')).CorvaskMessagingDemoComponent,
  },
  {
    path: 'plugin',
    loadComponent: async () =>
      (await import('./services/plugin-demo.component')).PluginDemoComponent,
  },
];

export const demoRoutes: Routes = [
  {
    path: 'controls',
    component: GalleryComponent,
    children: [
      ...GALLERY_PAGES.map(({ path, load }) => ({
        path,
        loadComponent: load,
        canDeactivate: [asksPage],
      })),
      { path: '**', redirectTo: GALLERY_PAGES[0]?.path ?? '' },
    ],
  },
  {
    path: '',
    component: DemoLandingPageComponent,
    // Some of the demos act on the user's own data.
    canActivate: [AuthGuard],
    children: [...demos, { path: '**', redirectTo: DemoId.Selectors }],
  },
];
