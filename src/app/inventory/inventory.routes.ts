import { Routes } from '@angular/router';
import { SECTIONS } from '@app/appraisal-page/section';
import { sections } from '@app/appraisal-page/sections';
import { UnsavedWork } from '@app/shell/guards/leave.guard';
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
        loadComponent: () =>
          import('@app/photos/page/appraisal-photo-gallery.component').then(
            (file) => file.AppraisalPhotoGalleryComponent,
          ),
      },
      {
        ...needsItem,
        path: ':vin/valuation',
        loadChildren: () =>
          import('@app/guidebooks/guidebooks.routes').then((file) => file.guidebooksRoutes),
      },
      {
        ...needsItem,
        path: ':vin/history',
        loadChildren: () =>
          import('@app/local-market/unit-history/unit-history.routes').then(
            (file) => file.unitHistoryRoutes,
          ),
      },
      {
        ...needsItem,
        path: ':vin/scorecard',
        loadComponent: () =>
          import('@app/widgets/scorecard/scorecard.component').then(
            (file) => file.ScorecardComponent,
          ),
      },
    ],
  },
];
