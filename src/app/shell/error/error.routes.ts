/*
 * Shows the unsupported-browser page at the empty path, after its texts have been resolved.
 */
import { Routes } from '@angular/router';
import { allTexts } from '@app/core/translation/language-files';
import { UnsupportedBrowserComponent } from './unsupported-browser.component';

export const errorRoutes: Routes = [
  { path: '', component: UnsupportedBrowserComponent, resolve: { texts: allTexts } },
];
