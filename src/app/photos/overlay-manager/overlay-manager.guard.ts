/*
 * Lets only users with the permission for photo overlays open the pages, and sends others to the
 * default route. What happens on leaving is inherited from `LeaveGuard`.
 */
import { Injectable, inject } from '@angular/core';
import { CanActivate, Router, UrlTree } from '@angular/router';
import { AuthService } from '@app/session/auth/auth.service';
import { VexaService } from '@app/session/vexa/vexa.service';
import { UserPermissions } from '@app/shell/common/user-permissions';
import { LeaveGuard } from '@app/shell/guards/leave.guard';
import { DEFAULT_ROUTE } from '@app/shell/platform/default-route';

@Injectable()
export class OverlayManagerGuard extends LeaveGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly auth = inject(AuthService);
  private readonly vexa = inject(VexaService);

  async canActivate(): Promise<true | UrlTree> {
    // The profile is read only after this wait, since the permission depends on it.
    await this.auth.authenticating();
    const isAllowed = UserPermissions.photoOverlayManagerAllowed(this.vexa.user?.profile);
    // A `UrlTree` makes the router redirect, where false would only stop the navigation.
    return isAllowed || this.router.parseUrl(DEFAULT_ROUTE);
  }
}
