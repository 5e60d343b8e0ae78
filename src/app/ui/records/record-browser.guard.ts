import { Injectable, inject } from '@angular/core';
import { CanActivate, Router, UrlTree } from '@angular/router';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { AuthService } from '@app/core/session/auth/auth.service';
import type { UserProfile } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LeaveGuard } from '@app/ui/dialogs/leave.guard';

/** Opens a page of records to those who may change them, and asks before changes are lost. */
@Injectable()
export abstract class RecordBrowserGuard extends LeaveGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);

  async canActivate(): Promise<boolean | UrlTree> {
    // At a reload the address comes before the user.
    await this.authService.authenticating();
    const profile = this.vexaService.user?.profile;
    if (profile && this.isAllowed(profile)) return true;
    // Whoever is on a page stays there; a mere address would show an empty one.
    return this.router.navigated ? false : this.router.parseUrl(DEFAULT_ROUTE);
  }

  protected abstract isAllowed(profile: UserProfile): boolean;
}
