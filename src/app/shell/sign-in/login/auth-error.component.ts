import { Component, inject, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { AuthService } from '@app/core/session/auth/auth.service';
import { OAuthLoginService } from '@app/core/session/auth/oauth-login.service';
import { DisplayError } from '@app/core/session/http/errors';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { AuthPageComponent } from '../layout/auth-page.component';

/** Says why a session has ended, or a login failed, and leads back to the login page. */
@Component({
  selector: 'auth-error',
  imports: [
    AuthPageComponent,
    BrontIconComponent,
    FormFieldErrorComponent,
    StatefulButtonComponent,
  ],
  templateUrl: './auth-error.component.html',
  styleUrls: ['../layout/auth-form.scss', './auth-error.component.scss'],
})
export class AuthErrorComponent extends BasePageComponent {
  private readonly authService = inject(AuthService);
  private readonly oauthLoginService = inject(OAuthLoginService);

  readonly errors = input<DisplayError[]>(this.currentErrors());

  protected readonly BrontideColor = BrontideColor;

  constructor() {
    super(ComponentName.AuthErrorComponent);
  }

  protected openLogin(): void {
    void this.oauthLoginService.loginWithAnotherAccount();
  }

  private currentErrors(): DisplayError[] {
    const { errors } = this.authService;
    return errors.length ? errors : ['somethingWentWrong'];
  }
}
