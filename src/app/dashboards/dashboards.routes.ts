import { inject } from '@angular/core';
import type { Routes } from '@angular/router';
import { UserScope } from '@app/core/state/user-scope';
import type { DashboardViewComponent } from './dashboard-view.component';

/** The way back leads first out of a widget that covers the window. Who is logged out leaves. */
const leavesFullscreenFirst = (page: DashboardViewComponent) =>
  !inject(UserScope).current || !page.leaveFullscreen();

export const dashboardViewRoutes: Routes = [
  {
    path: '',
    canDeactivate: [leavesFullscreenFirst],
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
