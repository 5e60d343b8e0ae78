import { Component, inject, signal } from '@angular/core';
import { FormFieldErrorComponent } from '@app/forms/base/form-field-error.component';
import { AuthService } from '@app/session/auth/auth.service';
import { DisplayErrors, processException } from '@app/session/http/errors';
import { VexaService } from '@app/session/vexa/vexa.service';
import { ComponentName } from '@app/shell/common/component-name';
import { BasePageComponent } from '@app/shell/navigation/base-page';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { AuthFieldComponent } from '../layout/auth-field.component';
import { AuthLogoHeaderComponent } from '../layout/auth-logo-header.component';
import { AuthPageComponent } from '../layout/auth-page.component';

/** Has a link for a new password sent to the user's e-mail address. */
@Component({
  selector: 'reset-password',
  imports: [
    AuthFieldComponent,
    AuthLogoHeaderComponent,
    AuthPageComponent,
    FormFieldErrorComponent,
    TranslatePipe,
  ],
  templateUrl: './reset-password.component.html',
  styleUrl: '../layout/auth-form.scss',
})
export class ResetPasswordComponent extends BasePageComponent {
  private readonly vexaService = inject(VexaService);
  private readonly authService = inject(AuthService);

  protected readonly record = { email: '' };
  protected readonly submitting = signal(false);
  protected readonly isSent = signal(false);
  protected readonly errors = signal<DisplayErrors | null>(null);

  constructor() {
    super(ComponentName.ResetPasswordComponent);
  }

  protected async onSubmit(event: Event): Promise<void> {
    event.preventDefault();
    if (this.submitting()) return;
    this.errors.set(null);
    this.submitting.set(true);
    try {
      await this.vexaService.requestPasswordReset(this.record.email);
      this.isSent.set(true);
    } catch (error) {
      this.errors.set(processException(error));
    } finally {
      this.submitting.set(false);
    }
  }

  protected openLogin(): void {
    this.authService.openLogin();
  }
}
