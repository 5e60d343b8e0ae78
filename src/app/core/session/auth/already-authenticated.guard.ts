import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, RedirectCommand, Router } from '@angular/router';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { AuthService } from './auth.service';

/**
 * Takes users who are logged in past the login page. A session that is only being taken up isn't waited
 * for: the page itself goes on with it, to the address first asked for.
 */
@Injectable({ providedIn: 'root' })
export class AlreadyAuthenticatedGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly authService = inject(AuthService);

  canActivate({ queryParams }: ActivatedRouteSnapshot): boolean | RedirectCommand {
    if (!this.authService.isAuthenticated()) return true;
    const { stateUrl, isInvitation } = queryParams;
    const url = isInvitation && stateUrl ? decodeURIComponent(stateUrl) : DEFAULT_ROUTE;
    return new RedirectCommand(this.router.parseUrl(url), { replaceUrl: true });
  }
}
