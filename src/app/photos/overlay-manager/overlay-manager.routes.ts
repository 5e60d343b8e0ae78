/*
 * Sets up the overlay pages under one guard for entering and leaving, and links the guard's
 * question about unsaved work to the store.
 */
import { inject } from '@angular/core';
import { Routes, UrlMatchResult, UrlSegment } from '@angular/router';
import { UnsavedWork } from '@app/shell/guards/leave.guard';
import { OverlayManagerGuard } from './overlay-manager.guard';
import { OverlayManagerStore } from './overlay-manager.store';
import { PhotoOverlayManagerPageComponent } from './photo-overlay-manager-page.component';

/**
 * The store is asked at the moment of leaving, not when this object is made, so the answer is
 * current.
 */
function unsavedWork(): UnsavedWork {
  const store = inject(OverlayManagerStore);
  return { isPending: () => store.hasUnsavedChanges(), forget: () => store.endEditing() };
}

/** One route for both forms of the address: the page stays when an overlay is chosen. */
function matchOverlays(segments: UrlSegment[]): UrlMatchResult | null {
  // 'overlays' alone matches without `overlayId`, 'overlays/12' with '12'; a third segment makes
  // it no match.
  const [list, overlayId] = segments;
  if (list?.path !== 'overlays' || segments.length > 2) return null;
  return { consumed: segments, posParams: { ...(overlayId && { overlayId }) } };
}

export const overlayManagerRoutes: Routes = [
  {
    path: '',
    providers: [OverlayManagerGuard, { provide: UnsavedWork, useFactory: unsavedWork }],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'overlays' },
      {
        matcher: matchOverlays,
        component: PhotoOverlayManagerPageComponent,
        canActivate: [OverlayManagerGuard],
        canDeactivate: [OverlayManagerGuard],
      },
    ],
  },
];
