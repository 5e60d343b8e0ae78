/*
 * Lays out the pages of one vehicle: its own page at `:vin` and four further screens below that
 * address. They are children of one workflow route, whose providers give them the same guards,
 * sections and check for unsaved work. Only the vehicle's own page has the leave guard, while the
 * other screens, loaded on demand, must first pass the item guard.
 */
import { Routes } from '@angular/router';
import { sections } from '@app/appraisal/page/sections';
import { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { SECTIONS } from '@app/vehicle/frame/section';
import { InventoryDetailsPageComponent } from './details/inventory.component';
import {
  InventoryDetailsLeaveGuard,
  InventoryDetailsUnsavedWork,
} from './workflow/inventory-details-leave.guard';
import { InventoryItemRouteGuard } from './workflow/inventory-item-route.guard';
import { InventoryWorkflowComponent } from './workflow/inventory-workflow.component';

/** The pages below a vehicle open only with it at hand: the vehicle's own page loads it. */
const needsItem = { canActivate: [InventoryItemRouteGuard] };

/** Mounted once for each context of a vehicle, which `data.context` names. */
export const inventoryRoutes: Routes = [
  {
    path: '',
    component: InventoryWorkflowComponent,
    providers: [
      InventoryDetailsLeaveGuard,
      InventoryItemRouteGuard,
      { provide: SECTIONS, useValue: sections },
      { provide: UnsavedWork, useClass: InventoryDetailsUnsavedWork },
    ],
    children: [
      {
        path: ':vin',
        component: InventoryDetailsPageComponent,
        canDeactivate: [InventoryDetailsLeaveGuard],
        data: { isMainInventoryPage: true },
      },
      {
        ...needsItem,
        path: ':vin/gallery',
        // The `:vin` route above does not catch this address: it has no children to match
        // `gallery`, so the router tries the next sibling. Being siblings, the gallery replaces
        // the vehicle's page, and the leave guard is asked first.
        loadComponent: () =>
          import('@app/appraisal/page/gallery/appraisal-photo-gallery.component').then(
            (file) => file.AppraisalPhotoGalleryComponent,
          ),
      },
      {
        ...needsItem,
        path: ':vin/valuation',
        // This area brings routes of its own, hence `loadChildren`; the gallery and the scorecard
        // are single components.
        loadChildren: () =>
          import('@app/vehicle/guidebooks/guidebooks.routes').then((file) => file.guidebooksRoutes),
      },
      {
        ...needsItem,
        path: ':vin/history',
        loadChildren: () =>
          import('@app/vehicle/market/unit-history/unit-history.routes').then(
            (file) => file.unitHistoryRoutes,
          ),
      },
      {
        ...needsItem,
        path: ':vin/scorecard',
        loadComponent: () =>
          import('@app/appraisal/widgets/scorecard/scorecard.component').then(
            (file) => file.ScorecardComponent,
          ),
      },
    ],
  },
];
