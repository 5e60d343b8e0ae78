/*
 * Maps the account area to its pages, which are shown inside one parent component. The parent is
 * imported directly, while the pages are loaded on first visit.
 */
import { Routes } from '@angular/router';
import { AccountComponent } from './pages/account.component';

/**
 * The empty child path sends the bare account address to the profile. It needs the full match,
 * because an empty path otherwise matches as a prefix of every address and would redirect the
 * other pages too.
 */
export const accountRoutes: Routes = [
  {
    path: '',
    component: AccountComponent,
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'profile' },
      {
        path: 'profile',
        loadComponent: () =>
          import('./pages/profile/my-profile.component').then((file) => file.MyProfileComponent),
      },
      {
        path: 'password',
        loadComponent: () =>
          import('./pages/password/my-credentials-page.component').then(
            (file) => file.MyCredentialsPageComponent,
          ),
      },
      {
        path: 'dealer-console',
        loadComponent: () =>
          import('./pages/console/dealer-console.component').then(
            (file) => file.DealerConsoleComponent,
          ),
      },
      {
        path: 'import',
        loadComponent: () =>
          import('./pages/import/importer-page.component').then(
            (file) => file.ImporterPageComponent,
          ),
      },
      {
        path: 'credentials',
        // Loads a set of routes, not a single component, so this page can have child paths of its
        // own.
        loadChildren: () =>
          import('./pages/credentials/credentials.routes').then((file) => file.credentialsRoutes),
      },
    ],
  },
];
