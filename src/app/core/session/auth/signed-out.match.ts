import { inject } from '@angular/core';
import { CanMatchFn } from '@angular/router';
import { AuthService } from './auth.service';

/** Matches as long as nobody is logged in; a login under way is waited for. */
export const isSignedOut: CanMatchFn = async () => {
  const auth = inject(AuthService);
  await auth.authenticating();
  return !auth.isAuthenticated();
};
