/*
 * Maps the addresses around a session to their pages, each fetched by its own import when it is
 * first visited. Routes are tried in order, so the catch-all has to stay last; further up it would
 * send the addresses below it to the login.
 */
import { Routes } from '@angular/router';

/** The pages that people see before a session, and while one is set up or ended. */
export const authRoutes: Routes = [
  {
    path: 'login',
    // The class is a named export, so it has to be picked from the loaded module.
    loadComponent: () => import('./login/login.component').then((file) => file.LoginComponent),
  },
  {
    path: 'logout',
    loadComponent: () => import('./login/logout.component').then((file) => file.LogoutComponent),
  },
  {
    path: 'oauth',
    loadComponent: () => import('./login/oauth.component').then((file) => file.OAuthComponent),
  },
  {
    path: 'error',
    loadComponent: () =>
      import('./login/auth-error.component').then((file) => file.AuthErrorComponent),
  },
  {
    path: 'get-started',
    loadComponent: () =>
      import('./login/get-started.component').then((file) => file.GetStartedComponent),
  },
  {
    path: 'reset-password',
    loadComponent: () =>
      import('./password/reset-password.component').then((file) => file.ResetPasswordComponent),
  },
  { path: '**', redirectTo: 'login' },
];
