/*
 * Serves the print page at a path whose one segment is the cache key, behind CacheGuard.
 */
import { Routes } from '@angular/router';
import { CacheGuard } from '@app/core/session/cache/cache.guard';
import { PrintLayoutComponent } from './print-layout.component';

export const guidebookPrintRoutes: Routes = [
  { path: ':key', canActivate: [CacheGuard], component: PrintLayoutComponent },
];
