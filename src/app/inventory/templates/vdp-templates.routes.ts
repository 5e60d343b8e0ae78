/*
 * Routes the template section to its page, with one guard on the parent for entering and leaving
 * it as a whole.
 */
import type { Routes } from '@angular/router';
import { matchRecords, provideUnsavedRecord } from '@app/ui/records/record-browser.routes';
import { InventoryDetailsUnsavedWork } from '../workflow/inventory-details-leave.guard';
import { VdpTemplateBuilderPageComponent } from './vdp-template-builder-page.component';
import { VdpTemplatesGuard } from './vdp-templates.guard';
import { VdpTemplatesStore } from './vdp-templates.store';

/**
 * The guard has no provider in root, so it must be provided here. The redirect needs the full
 * match, since an empty path is otherwise a prefix of every URL.
 */
export const vdpTemplatesRoutes: Routes = [
  {
    path: '',
    providers: [
      InventoryDetailsUnsavedWork,
      VdpTemplatesGuard,
      provideUnsavedRecord(VdpTemplatesStore),
    ],
    canActivate: [VdpTemplatesGuard],
    canDeactivate: [VdpTemplatesGuard],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'templates' },
      {
        matcher: matchRecords('templates', 'templateId'),
        component: VdpTemplateBuilderPageComponent,
      },
    ],
  },
];
