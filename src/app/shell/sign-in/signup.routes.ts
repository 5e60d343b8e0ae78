/*
 * Maps the sign-up addresses to pages that are loaded lazily when they are visited. The
 * invitation, registration and marketplace addresses have no guard, as their visitors may come
 * without a session. The pages that complete a user's data wait behind AuthGuard, and the
 * self-service pages behind SignupGuard.
 */
import { Routes } from '@angular/router';
import { AuthGuard } from '@app/core/session/auth/auth.guard';
import { SignupGuard } from '@app/core/session/auth/signup.guard';

/** How visitors get an account, and how users complete theirs. */
export const signupRoutes: Routes = [
  {
    path: 'invitation/:user_id/:invitation',
    loadComponent: () =>
      import('./signup/signup-invitation.component').then((file) => file.SignupInvitationComponent),
  },
  {
    path: 'tavren/:user_id/:invitation',
    // Same component as for the plain invitation address. It reads user_id and invitation by name
    // from the route, so both paths must keep these parameter names.
    loadComponent: () =>
      import('./signup/signup-invitation.component').then((file) => file.SignupInvitationComponent),
  },
  {
    path: 'tavren',
    loadComponent: () =>
      import('./signup/tavren-registration.component').then(
        (file) => file.TavrenRegistrationComponent,
      ),
  },
  {
    path: 'marketplace',
    loadComponent: () =>
      import('./signup/marketplace-registration.component').then(
        (file) => file.MarketplaceRegistrationComponent,
      ),
  },
  {
    path: 'profile',
    canActivate: [AuthGuard],
    loadComponent: () =>
      import('./completion/signup-profile.component').then((file) => file.SignupProfileComponent),
  },
  {
    path: 'complete-information',
    canActivate: [AuthGuard],
    loadComponent: () =>
      import('./completion/signup-complete-information.component').then(
        (file) => file.SignupCompleteInformationComponent,
      ),
  },
  {
    path: 'verify-cellphone',
    canActivate: [AuthGuard],
    loadComponent: () =>
      import('./completion/signup-verify-cellphone.component').then(
        (file) => file.SignupVerifyCellphoneComponent,
      ),
  },
  {
    path: 'existing-dealership',
    canActivate: [SignupGuard],
    loadComponent: () =>
      import('./signup/signup-existing-dealership.component').then(
        (file) => file.SignupExistingDealershipComponent,
      ),
  },
  {
    path: 'new-dealership',
    canActivate: [SignupGuard],
    // The page itself is just an outlet. Its empty child address redirects, so new-dealership ends
    // at new-dealership/multiple with the request form inside.
    loadComponent: () =>
      import('./signup/signup-new-dealership.component').then(
        (file) => file.SignupNewDealershipComponent,
      ),
    children: [
      {
        path: 'multiple',
        loadComponent: () =>
          import('./signup/signup-request.component').then((file) => file.SignupRequestComponent),
      },
      { path: '', pathMatch: 'full', redirectTo: 'multiple' },
    ],
  },
  {
    path: '',
    pathMatch: 'full',
    canActivate: [SignupGuard],
    // An empty path is a prefix of any address; the full match limits this page to the bare
    // sign-up address.
    loadComponent: () => import('./signup/signup.component').then((file) => file.SignupComponent),
  },
];
