/*
 * Sends the bare address on to the overlays and shows their page there, with the same guard asked
 * on entering and on leaving. The guard and the store's wiring are provided on the parent route,
 * for its children.
 */
import type { Routes } from '@angular/router';
import { matchRecords, provideUnsavedRecord } from '@app/ui/records/record-browser.routes';
import { OverlayManagerGuard } from './overlay-manager.guard';
import { OverlayManagerStore } from './overlay-manager.store';
import { PhotoOverlayManagerPageComponent } from './photo-overlay-manager-page.component';

/**
 * The redirect needs the full match: an empty path is a prefix of every address and would
 * otherwise catch them all.
 */
export const overlayManagerRoutes: Routes = [
  {
    path: '',
    providers: [OverlayManagerGuard, provideUnsavedRecord(OverlayManagerStore)],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'overlays' },
      {
        matcher: matchRecords('overlays', 'overlayId'),
        component: PhotoOverlayManagerPageComponent,
        canActivate: [OverlayManagerGuard],
        canDeactivate: [OverlayManagerGuard],
      },
    ],
  },
];
