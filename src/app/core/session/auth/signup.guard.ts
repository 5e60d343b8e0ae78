import { Injectable, inject } from '@angular/core';
import { CanActivate, RedirectCommand, Router } from '@angular/router';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { VexaService } from '../vexa/vexa.service';
import { AuthService } from './auth.service';

/** Keeps people who have an account off the pages on which one asks for it. */
@Injectable({ providedIn: 'root' })
export class SignupGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);

  canActivate(): boolean | RedirectCommand {
    const hasSession = !!this.authService.idToken && !!this.authService.accessToken;
    if (!hasSession && !this.vexaService.isSignupComplete) {
      return true;
    }
    return new RedirectCommand(this.router.parseUrl(DEFAULT_ROUTE), { replaceUrl: true });
  }
}
