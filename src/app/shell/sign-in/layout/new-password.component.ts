/*
 * Takes a new password and its repetition from two child inputs and writes both into a record that
 * the parent owns. Each report is kept for the validity check, and its token is copied into the
 * record. The messages about both fields come from a Submission that must be provided here or
 * further up, or inject throws.
 */
import { Component, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { MatchEnforcedPasswordComponent } from '@app/ui/inputs/match-enforced-password.component';
import type { PasswordReport } from '@app/ui/inputs/password-with-tags.component';
import { StrengthEnforcedPasswordComponent } from '@app/ui/inputs/strength-enforced-password.component';
import { Submission } from './submission';

interface PasswordRecord {
  password: string | null;
  confirm_password: string | null;
}

/**
 * Both fields start with this one object. That works because the handlers replace the report and
 * don't change it.
 */
const NOTHING_TYPED: PasswordReport = { token: '', valid: false };

/** A new password and its repetition; both go into the record as they are typed. */
@Component({
  selector: 'new-password',
  imports: [
    FormFieldErrorComponent,
    MatchEnforcedPasswordComponent,
    StrengthEnforcedPasswordComponent,
    TranslatePipe,
  ],
  templateUrl: './new-password.component.html',
  styleUrl: './new-password.component.scss',
})
export class NewPasswordComponent {
  /**
   * Changed in place: the parent reads the typed values from its own object, and no event tells it
   * of them.
   */
  readonly record = input.required<PasswordRecord>();

  private readonly submission = inject(Submission);
  /**
   * messagesOf wants a signal, so the fixed name is wrapped in one. The name must be the one under
   * which the back end refuses the field.
   */
  protected readonly passwordErrors = this.submission.messagesOf(signal('password'));
  protected readonly confirmErrors = this.submission.messagesOf(signal('confirm_password'));

  protected password = NOTHING_TYPED;
  private confirmPassword = NOTHING_TYPED;

  /**
   * False until both inputs have sent a valid report, since NOTHING_TYPED isn't valid.
   */
  get isValid(): boolean {
    return this.password.valid && this.confirmPassword.valid;
  }

  protected handlePasswordChange(report: PasswordReport): void {
    this.password = report;
    this.record().password = report.token;
  }

  protected handleConfirm(report: PasswordReport): void {
    this.confirmPassword = report;
    this.record().confirm_password = report.token;
  }
}
