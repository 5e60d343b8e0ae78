import { Injectable, inject } from '@angular/core';
import { CanActivate, Router } from '@angular/router';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { AuthService } from './auth.service';

/** Takes users who are logged in past the login page. */
@Injectable({ providedIn: 'root' })
export class AlreadyAuthenticatedGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly authService = inject(AuthService);

  canActivate(): boolean {
    if (this.authService.isAuthenticated()) {
      void this.router.navigateByUrl(DEFAULT_ROUTE);
    }
    return true;
  }
}
