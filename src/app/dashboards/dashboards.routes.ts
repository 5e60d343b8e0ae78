import type { Routes } from '@angular/router';

export const dashboardViewRoutes: Routes = [
  {
    path: '',
    loadComponent: () =>
      import('./dashboard-view.component').then((file) => file.DashboardViewComponent),
  },
];
