/*
 * Sends the typed address to the back end and remembers whether the request was accepted. A submit
 * passes through the shared submission object, which runs the request and reports the outcome as a
 * boolean. That outcome drives the flag for the sent state, so the flag describes the latest
 * attempt.
 */
import { Component, inject, signal } from '@angular/core';
import { FormFieldErrorComponent } from '@app/forms/base/form-field-error.component';
import { AuthService } from '@app/session/auth/auth.service';
import { VexaService } from '@app/session/vexa/vexa.service';
import { ComponentName } from '@app/shell/common/component-name';
import { BasePageComponent } from '@app/shell/navigation/base-page';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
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
})
export class ResetPasswordComponent extends BasePageComponent {
  private readonly vexaService = inject(VexaService);
  private readonly authService = inject(AuthService);

  /**
   * A plain object, read at the moment of submitting.
   */
  protected readonly record = { email: '' };
  protected readonly submission = new Submission();
  protected readonly isSent = signal(false);

  constructor() {
    super(ComponentName.ResetPasswordComponent);
  }

  protected async onSubmit(event: Event): Promise<void> {
    // Otherwise the browser would submit the form itself and leave the page.
    event.preventDefault();
    const { email } = this.record;
    // The request is handed over as a function, so the submission object decides when it starts.
    // The address was taken out beforehand, and typing in the meantime doesn't change it.
    const isAccepted = await this.submission.run(() =>
      this.vexaService.requestPasswordReset(email),
    );
    // A refused attempt after an accepted one sets this back to false.
    this.isSent.set(isAccepted);
  }

  protected openLogin(): void {
    this.authService.openLogin();
  }
}
