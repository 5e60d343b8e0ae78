import { Component, DestroyRef, computed, inject, output, signal } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { AuthService } from '@app/core/session/auth/auth.service';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { replyOf } from '@app/core/session/http/outcome';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { Submission } from '@app/shell/sign-in/layout/submission';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { LabelledFieldComponent } from '@app/ui/forms/inputs/labelled-field.component';
import { MatchEnforcedPasswordComponent } from '@app/ui/inputs/match-enforced-password.component';
import type { PasswordReport } from '@app/ui/inputs/password-with-tags.component';
import { StrengthEnforcedPasswordComponent } from '@app/ui/inputs/strength-enforced-password.component';
import { mediaSignal } from '@app/ui/media';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { MyAccountRouteId, MyAccountSubRoute } from '../../store/my-account-codes';
import { BackLinkComponent } from '../back-link.component';

const nothing: PasswordReport = { token: '', valid: false };

/** Changes the password of the logged-in user. */
@Component({
  selector: 'my-credentials',
  imports: [
    BackLinkComponent,
    FormFieldErrorComponent,
    LabelledFieldComponent,
    MatchEnforcedPasswordComponent,
    PillButtonComponent,
    StrengthEnforcedPasswordComponent,
    TranslatePipe,
  ],
  templateUrl: './my-credentials.component.html',
  styleUrl: './my-credentials.component.scss',
})
export class MyCredentialsComponent {
  readonly backClicked = output();

  private readonly changes = inject(ChangeSender);
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);
  private readonly navService = inject(NavService);
  private readonly notificationService = inject(NotificationService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly isWide = mediaSignal('(min-width: 768px)');
  protected readonly submission = new Submission();
  protected readonly currentPassword = signal('');
  protected readonly password = signal(nothing);
  protected readonly confirmPassword = signal(nothing);
  protected readonly passwordMismatch = signal(false);
  protected readonly isValid = computed(
    () => !!this.currentPassword() && this.password().valid && this.confirmPassword().valid,
  );
  private isSaved = false;

  constructor() {
    const isTyped = () =>
      !!(this.currentPassword() || this.password().token || this.confirmPassword().token);
    asksWhileUnsaved({
      isPending: () => isTyped() && !this.isSaved,
      isSaving: this.submission.submitting,
    });
  }

  protected async handleSubmit(event?: Event): Promise<void> {
    event?.preventDefault();
    if (!this.isValid()) return;
    const record = {
      current_password: this.currentPassword(),
      password: this.password().token,
      confirm_password: this.confirmPassword().token,
    };
    const email = this.vexaService.user?.email ?? '';
    this.passwordMismatch.set(record.password !== record.confirm_password);
    const isSaved = await this.submission.run(async () =>
      replyOf(
        await this.changes.send<unknown>({
          send: () => this.vexaService.updatePassword(record),
          // Whoever can log in with the new one has it.
          readBack: () => this.authService.knows(email, record.password),
        }),
      ),
    );
    if (!isSaved) return;
    this.isSaved = true;
    this.notificationService.showSuccess('profileUpdated');
    // Whoever has gone on stays there.
    if (this.destroyRef.destroyed || this.navService.isLeaving) return;
    await this.navService.goToMyAccountView(
      MyAccountRouteId.MyProfile,
      MyAccountSubRoute.AccountDetails,
    );
  }
}
