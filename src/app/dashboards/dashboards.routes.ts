/*
 * Two route lists, each with a single empty path whose component is fetched only when the route is
 * opened.
 */
import type { Routes } from '@angular/router';

export const dashboardViewRoutes: Routes = [
  {
    path: '',
    loadComponent: () =>
      import('./dashboard-view.component').then((file) => file.DashboardViewComponent),
  },
];

export const classicDashboardRoutes: Routes = [
  {
    path: '',
    loadComponent: () =>
      import('./classic/dashboard.component').then((file) => file.DashboardComponent),
  },
];
