/*
 * Asks the back end to send a reset message to the typed address and records whether that was
 * accepted. onSubmit sends through ChangeSender inside Submission.run, which turns the result into
 * a boolean and any failure into messages. The boolean ends in isSent, and openLogin leads back to
 * the login.
 */
import { Component, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { AuthService } from '@app/core/session/auth/auth.service';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { replyOf } from '@app/core/session/http/outcome';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { AuthFieldComponent } from '../layout/auth-field.component';
import { AuthLogoHeaderComponent } from '../layout/auth-logo-header.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { Submission } from '../layout/submission';

/** Has a link for a new password sent to the user's e-mail address. */
@Component({
  selector: 'reset-password',
  imports: [
    AuthFieldComponent,
    AuthLogoHeaderComponent,
    AuthPageComponent,
    FormFieldErrorComponent,
    StatefulButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './reset-password.component.html',
  styleUrl: '../layout/auth-form.scss',
  providers: [Submission],
})
export class ResetPasswordComponent extends BasePageComponent {
  private readonly vexaService = inject(VexaService);
  private readonly authService = inject(AuthService);
  private readonly changes = inject(ChangeSender);

  /**
   * An object and not a bare string, so that the form can write the address into it. onSubmit
   * reads it at the moment of sending.
   */
  protected readonly record = { email: '' };
  protected readonly submission = inject(Submission);
  protected readonly isSent = signal(false);

  constructor() {
    super(ComponentName.ResetPasswordComponent);
  }

  protected async onSubmit(event: Event): Promise<void> {
    event.preventDefault();
    // Taken out once, so the request keeps this address even if the field changes before send is
    // called.
    const { email } = this.record;
    const send = () => this.vexaService.requestPasswordReset(email);
    // replyOf stays inside the callback, because run catches only what is thrown there. Outside
    // it, a refusal would escape as a rejected promise and show no message. No readBack is given,
    // unlike in the renewal of a password: nothing on this page can tell whether a message went
    // out.
    const isAccepted = await this.submission.run(async () =>
      replyOf(await this.changes.send({ send })),
    );
    // Follows the latest run: accepted gives true, and a refusal after that sets it back to false.
    this.isSent.set(isAccepted);
  }

  protected openLogin(): void {
    this.authService.openLogin();
  }
}
