/*
 * Works out what to tell a visitor whose session has ended or couldn't be taken up. The messages
 * come from the errors input or else from AuthService, and the computed values derive from them
 * and from the session whether to wait, to offer a retry or to show a general text. The watch for
 * a login starts with the page, and openLogin leads to a login with another account.
 */
import { Component, computed, inject, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { AuthService } from '@app/core/session/auth/auth.service';
import { OAuthLoginService } from '@app/core/session/auth/oauth-login.service';
import { DisplayError } from '@app/core/session/http/errors';
import { SessionState } from '@app/core/state/session-state';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { AuthPageComponent } from '../layout/auth-page.component';

/** Says why a session has ended or can't go on, and leads back to it or to the login page. */
@Component({
  selector: 'auth-error',
  imports: [
    AuthPageComponent,
    BrontIconComponent,
    FormFieldErrorComponent,
    LoaderComponent,
    StatefulButtonComponent,
  ],
  templateUrl: './auth-error.component.html',
  styleUrls: ['../layout/auth-form.scss', './auth-error.component.scss'],
})
export class AuthErrorComponent extends BasePageComponent {
  protected readonly authService = inject(AuthService);
  private readonly oauthLoginService = inject(OAuthLoginService);
  private readonly session = inject(SessionState);

  /**
   * When this is undefined, the errors of AuthService are shown. An empty list given here is kept
   * and doesn't bring them in.
   */
  readonly errors = input<DisplayError[]>();

  protected readonly BrontideColor = BrontideColor;
  /**
   * True in the phase 'unreachable' alone.
   */
  protected readonly canRetry = computed(() => this.session.phase() === 'unreachable');
  /**
   * An empty list is fine while the page waits, but afterwards it would leave the visitor without
   * any reason. With no errors, no authentication under way and nobody logged in, the result is
   * ['somethingWentWrong'].
   */
  protected readonly shownErrors = computed(() => {
    const errors = this.errors() ?? this.authService.errors;
    return errors.length || this.isWaiting() ? errors : ['somethingWentWrong'];
  });
  /** Until the session is taken up and the page first asked for is there. */
  protected readonly isWaiting = computed(
    () =>
      this.authService.isAuthenticating() ||
      (this.session.isLoggedIn() && !this.authService.errors.length),
  );

  constructor() {
    super(ComponentName.AuthErrorComponent);
    // Started in the constructor, so a login under way when the page opens is watched from the
    // beginning. destroyed$ ties the watch to the life of this page.
    this.authService.watchForLogin(this.destroyed$);
  }

  protected openLogin(): void {
    void this.oauthLoginService.loginWithAnotherAccount();
  }
}
