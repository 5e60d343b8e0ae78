/*
 * Splits the pages into those that need the data of the site and the two that do without it.
 * Logout and oauth stand beside the group that resolves `site`, so they open without waiting for
 * that resolver. The router takes the first match, so the wildcard has to stay last; it sends
 * unknown paths to the login. Pages are imported when their route is visited, which keeps them out
 * of the initial code.
 */
import { Routes } from '@angular/router';
import { AlreadyAuthenticatedGuard } from '@app/core/session/auth/already-authenticated.guard';
import { firstTexts } from '@app/core/translation/language-files';
import { ProspectProfileResolver } from '../guards/prospect-profile.resolver';
import { SignupResolver } from '../guards/signup.resolver';

/** Pages that people open before they have a session; their look depends on the site. */
const signedOutRoutes: Routes = [
  {
    path: 'login',
    canActivate: [AlreadyAuthenticatedGuard],
    loadComponent: () => import('./login/login.component').then((file) => file.LoginComponent),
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
  {
    path: 'renew-password/:user_id/:token',
    // Both segments are required: 'renew-password/12/abc' gives user_id '12' and token 'abc',
    // while 'renew-password/12' matches nothing here and ends at the login through the wildcard.
    loadComponent: () =>
      import('./password/renew-password.component').then((file) => file.RenewPasswordComponent),
  },
  {
    path: 'account-upgrade',
    loadComponent: () =>
      import('./signup/tavren-account-upgrade.component').then(
        (file) => file.TavrenAccountUpgradeComponent,
      ),
  },
  {
    path: 'signup',
    // Job titles stand with the texts of forms.
    resolve: { referral: SignupResolver, texts: firstTexts },
    // The rest of the path is matched in the imported table; its pages appear once both resolvers
    // above have finished.
    loadChildren: () => import('./signup.routes').then((file) => file.signupRoutes),
  },
];

/** The pages that people see before a session, and while one is set up or ended. */
export const authRoutes: Routes = [
  {
    path: 'logout',
    loadComponent: () => import('./login/logout.component').then((file) => file.LogoutComponent),
  },
  {
    path: 'oauth',
    loadComponent: () => import('./login/oauth.component').then((file) => file.OAuthComponent),
  },
  { path: '', resolve: { site: ProspectProfileResolver }, children: signedOutRoutes },
  { path: '**', redirectTo: 'login' },
];
