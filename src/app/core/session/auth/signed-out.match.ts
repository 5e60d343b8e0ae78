import { inject } from '@angular/core';
import { CanMatchFn } from '@angular/router';
import { AuthService } from './auth.service';

/** Matches as long as nobody is logged in. */
export const isSignedOut: CanMatchFn = async () => {
  const authService = inject(AuthService);
  await authService.ready();
  return !authService.isAuthenticated();
};
