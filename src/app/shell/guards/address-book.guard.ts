/*
 * Admits users whose permissions include the address book and sends others to the default route.
 * Asking before leaving is inherited from the base class.
 */
import { inject, Injectable } from '@angular/core';
import { CanActivate, Router, UrlTree } from '@angular/router';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { AuthService } from '@app/core/session/auth/auth.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LeaveGuard } from '@app/ui/dialogs/leave.guard';

/**
 * Has no `providedIn`, so an injector has to list it.
 */
@Injectable()
export class AddressBookGuard extends LeaveGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);

  async canActivate(): Promise<true | UrlTree> {
    // The permission is asked only once authentication has settled.
    await this.authService.authenticating();
    return this.vexaService.userCanActivateAddressBook() || this.router.parseUrl(DEFAULT_ROUTE);
  }
}
