/*
 * Sends a registration through ChangeSender and returns its outcome. Failure may be contained in
 * that outcome, so callers pass it to replyOf before they go on.
 */
import { Injectable, inject } from '@angular/core';
import { AuthService } from '@app/core/session/auth/auth.service';
import { SignupService } from '@app/core/session/auth/signup.service';
import { ChangeSender } from '@app/core/session/http/change-sender';
import type { Outcome } from '@app/core/session/http/outcome';
import type { Registration } from '@app/core/session/vexa/vexa-records';
import { VexaService } from '@app/core/session/vexa/vexa.service';

/** Makes the account that somebody has filled in a form for. */
@Injectable({ providedIn: 'root' })
export class RegistrationService {
  private readonly changes = inject(ChangeSender);
  private readonly authService = inject(AuthService);
  private readonly signupService = inject(SignupService);
  private readonly vexaService = inject(VexaService);

  async register(registration: Registration): Promise<Outcome<unknown>> {
    const { email, password } = registration.user;
    // The key contains the e-mail address, so registrations for different addresses count as
    // different changes.
    const outcome = await this.changes.send<unknown>({
      once: `account ${email}`,
      send: () => this.vexaService.signup(registration),
      // Whoever can log in has the account.
      readBack: () => this.authService.knows(email ?? '', password ?? ''),
    });
    // The referral is used up by a registration that was taken. After any other outcome it stays
    // for the next attempt.
    if (outcome.kind === 'taken') this.signupService.referral = '';
    return outcome;
  }
}
