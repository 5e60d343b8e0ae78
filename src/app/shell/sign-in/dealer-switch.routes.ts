/*
 * Maps the empty path to the page that waits for a dealership switch, imported on demand.
 */
import { Routes } from '@angular/router';

export const dealerSwitchRoutes: Routes = [
  {
    path: '',
    loadComponent: () =>
      import('./completion/dealer-profile-switch.component').then(
        (file) => file.DealerProfileSwitchComponent,
      ),
  },
];
