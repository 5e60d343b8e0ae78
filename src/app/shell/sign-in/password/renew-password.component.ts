/*
 * Sends a new password with the user id and token from the route, then lets the user log in with
 * it. onSubmit works through ChangeSender, which is given a way to send and a way to find out
 * whether a lost request took effect. Success stores the username and turns the state to complete;
 * openHome then logs in with that name and the password still held in the record. Both steps run
 * through one Submission, so they share its busy state and messages.
 */
import { Component, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { AuthService } from '@app/core/session/auth/auth.service';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { processException } from '@app/core/session/http/errors';
import { replyOf } from '@app/core/session/http/outcome';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { AuthLogoHeaderComponent } from '../layout/auth-logo-header.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { NewPasswordComponent } from '../layout/new-password.component';
import { Submission } from '../layout/submission';

/** Sets a new password from the link in the reset message. */
@Component({
  selector: 'renew-password',
  imports: [
    AuthLogoHeaderComponent,
    AuthPageComponent,
    FormFieldErrorComponent,
    NewPasswordComponent,
    StatefulButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './renew-password.component.html',
  styleUrl: '../layout/auth-form.scss',
  providers: [Submission],
})
export class RenewPasswordComponent extends BasePageComponent {
  protected readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);
  private readonly changes = inject(ChangeSender);

  protected readonly state = signal<'start' | 'complete'>('start');
  /**
   * The instance from this component's own providers. The password fields in its template inject
   * the same one and so find their messages.
   */
  protected readonly submission = inject(Submission);
  /**
   * The password fields write into this object. It must keep its values after the change, since
   * findAccount and openHome still read the password.
   */
  protected readonly record = { password: '', confirm_password: '' };
  private readonly user_id: string = this.route.snapshot.params['user_id'];
  private readonly token: string = this.route.snapshot.params['token'];
  /**
   * Set once a renewal has succeeded. openHome depends on it and so belongs after onSubmit.
   */
  private username = '';
  /** An answer was lost: the link may be used up, with the new password in place. */
  private isInDoubt = false;

  constructor() {
    super(ComponentName.RenewPasswordComponent);
  }

  protected async onSubmit(event: Event): Promise<void> {
    event.preventDefault();
    // A copy, so typing on while the request is under way doesn't change what is sent.
    const body = { ...this.record, token: this.token };
    await this.submission.run(
      async () => {
        const outcome = await this.changes.send<Pick<VexaUser, 'username'>>({
          send: () => this.vexaService.renewPassword(this.user_id, body),
          readBack: () => this.findAccount(),
        });
        // Stands before replyOf so that the flag is set even if that throws. ||= never takes it
        // back: when the first answer is lost and a second try is refused, the doubt from the
        // first still holds.
        this.isInDoubt ||= outcome.kind === 'unknown';
        this.username = replyOf(outcome).username;
        this.openComplete();
      },
      (error) => {
        const errors = processException(error);
        // A message about one of the password fields is shown as it is, because the user can act
        // on it. After a lost answer, any other refusal, such as one of the token, gives way to
        // the message about the doubt.
        return this.isInDoubt && !errors['password'] && !errors['confirm_password']
          ? ['newPasswordInDoubt']
          : errors;
      },
    );
  }

  /** The link doesn't say whose it is. Most people open it where they have logged in before. */
  private async findAccount(): Promise<Pick<VexaUser, 'username'>> {
    const username = this.authService.lastLogin ?? '';
    // The last login is only a guess at the owner. It counts when the name is confirmed together
    // with the password just typed.
    if (username && (await this.authService.knows(username, this.record.password))) {
      return { username };
    }
    // An empty name returned here would pass for a reply, and openHome would then try to log in
    // with it.
    throw new Error('Nobody knows whose password it is');
  }

  protected openComplete(): void {
    this.state.set('complete');
  }

  /** Logs in with the new password. */
  protected async openHome(): Promise<void> {
    // Navigation waits for the login. If the login throws, the user stays here and sees the
    // messages.
    const login = async () => {
      await this.authService.login(this.username, this.record.password);
      await this.router.navigateByUrl(DEFAULT_ROUTE);
    };
    // Login errors are described by AuthService, in place of the default that run uses for other
    // requests.
    await this.submission.run(login, (error) => this.authService.processError(error));
  }

  protected onCancel(): void {
    void this.router.navigateByUrl('/auth/login');
  }
}
