/*
 * Puts the landing page at the parent's own path, marked `sidebar: false`.
 */
import { Routes } from '@angular/router';
import { PluginComponent } from './plugin.component';

export const pluginRoutes: Routes = [
  { path: '', component: PluginComponent, data: { sidebar: false } },
];
