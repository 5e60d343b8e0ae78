/*
 * Takes the user id, password and account number of an existing account and has
 * TavrenAccountService register it here. The reply decides the way on: an active account gets a
 * short pause and then the login page, another one goes to the registration route with the id and
 * token from the reply. The redirecting flag spans that pause and blocks a second submit.
 */
import { Component, inject, signal } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { digitsOnly } from '@app/core/utils/texts';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { timer } from 'rxjs';
import { AuthFieldComponent } from '../layout/auth-field.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { Submission } from '../layout/submission';
import { TavrenAccountService } from './tavren-account.service';

/**
 * In milliseconds, so the page stays for two seconds before the login opens.
 */
const LOGIN_DELAY = 2000;

/** Moves an account of the partner edition's former service over to the application. */
@Component({
  selector: 'tavren-account-upgrade',
  imports: [
    AuthFieldComponent,
    AuthPageComponent,
    FormFieldErrorComponent,
    RouterLink,
    StatefulButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './tavren-account-upgrade.component.html',
  styleUrls: ['../layout/auth-form.scss', './tavren-account-upgrade.component.scss'],
  providers: [Submission],
})
export class TavrenAccountUpgradeComponent extends BaseComponent {
  private readonly accounts = inject(TavrenAccountService);
  private readonly router = inject(Router);

  protected userId = '';
  protected password = '';
  protected account = '';

  protected readonly submission = inject(Submission);
  /** The account is active already, and the login page is about to open. */
  protected readonly redirecting = signal(false);

  protected isValid(): boolean {
    // An account of '000' counts as 0 and is refused, and so is an empty one, since Number('') is
    // 0 too.
    return !!this.userId && !!this.password && Number(digitsOnly(this.account)) > 0;
  }

  protected async onSubmit(event: Event): Promise<void> {
    event.preventDefault();
    // The second test matters during the pause, when the submission itself is over but the timer
    // still waits.
    if (!this.isValid() || this.redirecting()) return;
    // A refusal thrown by moveOver rejects this task, so neither way on is taken and the reasons
    // go to run.
    await this.submission.run(async () => {
      const reply = await this.accounts.moveOver(
        this.userId,
        this.password,
        digitsOnly(this.account),
      );
      if (reply.active) this.openLoginSoon();
      else await this.router.navigate(['/auth/signup/tavren', reply.user_id, reply.token]);
    });
  }

  private openLoginSoon(): void {
    this.redirecting.set(true);
    // Tied to the component's life: whoever leaves the page during the pause isn't pulled to the
    // login afterwards.
    this.takeUntilDestroyed(timer(LOGIN_DELAY)).subscribe(
      () => void this.router.navigateByUrl('/auth/login'),
    );
  }
}
