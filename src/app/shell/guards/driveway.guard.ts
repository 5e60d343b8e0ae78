/*
 * Opens the driveway pages to users whose profile has them enabled, after authentication has
 * settled. Others go to the default route.
 */
import { inject, Injectable } from '@angular/core';
import { CanActivate, Router, UrlTree } from '@angular/router';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { AuthService } from '@app/core/session/auth/auth.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { drivewayAppraisalsEnabled } from '../sidebar/sidebar-access';

@Injectable({ providedIn: 'root' })
export class DrivewayGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);

  async canActivate(): Promise<boolean | UrlTree> {
    await this.authService.authenticating();
    // False cancels the navigation without a redirect, unlike the missing feature below.
    if (!this.authService.isAuthenticated()) {
      return false;
    }
    // Without a user the check gets undefined as the profile.
    const isEnabled = drivewayAppraisalsEnabled(this.vexaService.user?.profile);
    return isEnabled || this.router.parseUrl(DEFAULT_ROUTE);
  }
}
