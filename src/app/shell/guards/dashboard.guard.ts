/*
 * Sends each user to the dashboard that fits, or to their default route when they have none. It
 * waits for the user first, since the choice rests on their settings.
 */
import { inject, Injectable } from '@angular/core';
import { CanActivate, Router, RouterStateSnapshot, UrlTree } from '@angular/router';
import { PostmessageService } from '@app/core/embedding/plugin-mode';
import { AuthService } from '@app/core/session/auth/auth.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { urlPath } from '@app/core/utils/urls';
import { filter, firstValueFrom } from 'rxjs';

/** Picks the dashboard of the user. A host page that embeds the application is asked for its vehicle. */
@Injectable({ providedIn: 'root' })
export class DashboardGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);
  private readonly postmessageService = inject(PostmessageService);

  async canActivate(_route: unknown, { url }: RouterStateSnapshot): Promise<true | UrlTree> {
    await firstValueFrom(this.authService.user$.pipe(filter((user) => user !== null)));
    // Comes before the access checks: an embedded application opens whichever dashboard was asked
    // for.
    if (this.postmessageService.isPluginApp()) {
      this.postmessageService.resendVehicle();
      return true;
    }
    const { useV2Dashboard } = this.authService;
    if (!useV2Dashboard && !this.vexaService.userHasDashboardAccess()) {
      return this.router.parseUrl(this.authService.getDefaultRoute());
    }
    const dashboard = useV2Dashboard ? '/dashboard-v2' : '/dashboard';
    // Compares without the query. Redirecting runs the guard again, and the equal path then ends
    // it: `/dashboard?a=b` becomes `/dashboard-v2`, which passes.
    return urlPath(url) === dashboard || this.router.parseUrl(dashboard);
  }
}
