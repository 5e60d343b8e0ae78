/*
 * Shows the unsupported-browser component at the empty path, in a one-entry table.
 */
import { Routes } from '@angular/router';
import { UnsupportedBrowserComponent } from './unsupported-browser.component';

export const errorRoutes: Routes = [{ path: '', component: UnsupportedBrowserComponent }];
