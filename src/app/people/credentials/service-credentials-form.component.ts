import { Component, computed, effect, input, linkedSignal, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslationComponent } from '@app/core/translation/translation.component';
import type {
  CredentialsFieldErrors,
  CredentialsFormValue,
} from '@app/people/users/model/credentials';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { changesSince, isSameFieldValue } from '@app/core/utils/changes-since';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { LabelledFieldComponent } from '@app/ui/forms/inputs/labelled-field.component';
import { flag, flagOr, or } from '@app/ui/input-transforms';
import { NotificationComponent } from '@app/ui/notifications/notification.component';
import type { UiText } from '@app/ui/ui-text';

type Value = CredentialsFormValue | null | undefined;

/** Asks for a provider's login and for the consent to its terms. The host saves what it emits. */
@Component({
  selector: 'service-credentials-form',
  imports: [
    CheckboxComponent,
    FormFieldErrorComponent,
    FormsModule,
    LabelledFieldComponent,
    NotificationComponent,
    PillButtonComponent,
    TranslationComponent,
  ],
  templateUrl: './service-credentials-form.component.html',
  styleUrl: './service-credentials-form.component.scss',
})
export class ServiceCredentialsFormComponent {
  readonly logoSrc = input<string | null>();
  readonly description = input<UiText>();
  readonly termsTranslation = input<UiText>();
  readonly userIdLabel = input<UiText>();
  readonly userIdPlaceholder = input('', { transform: or<UiText>('') });
  readonly passwordLabel = input('password', { transform: or<UiText>('password') });
  readonly passwordPlaceholder = input('', { transform: or<UiText>('') });
  readonly hasPasswordField = input(true, { transform: flagOr(true) });
  readonly formValue = input<CredentialsFormValue | null>();
  readonly errors = input<unknown[] | CredentialsFieldErrors | null>();
  readonly errorMessage = input<string | null>();
  readonly isSubmitting = input(false, { transform: flag });
  readonly isConnected = input(false, { transform: flag });

  readonly onSubmit = output<CredentialsFormValue>();
  /** Whether a save would send anything new. */
  readonly hasChangesUpdated = output<boolean>();

  /** What stood in the fields when it was sent. */
  private sent: CredentialsFormValue | null = null;
  /** A copy: what was typed and never saved must not reach the caller's record. */
  protected readonly value = linkedSignal<Value, Value>({
    source: this.formValue,
    computation: (saved, before) => {
      if (!saved) return null;
      const typedSince = this.sent && before?.value && changesSince(this.sent, before.value);
      return { ...saved, ...typedSince };
    },
  });
  private readonly isEdited = computed(() => !isSameFieldValue(this.value(), this.formValue()));

  protected readonly footerVisible = computed(() => {
    if (this.isConnected()) return true;
    const value = this.value();
    const hasPassword = !this.hasPasswordField() || !!value?.password;
    return this.isEdited() && !!value?.isEnabled && !!value.userId && hasPassword;
  });

  constructor() {
    effect(() => this.hasChangesUpdated.emit(this.isEdited()));
  }

  protected errorsOf(field: keyof CredentialsFieldErrors): unknown {
    const errors = this.errors();
    return errors && !Array.isArray(errors) ? errors[field] : null;
  }

  protected change(fields: Partial<CredentialsFormValue>): void {
    this.value.update((value) => value && { ...value, ...fields });
  }

  protected submit(event: Event): void {
    event.preventDefault();
    if (this.footerVisible() && !this.isConnected()) this.submitCreds();
  }

  protected submitCreds(): void {
    const value = this.value();
    if (value) this.send(value);
  }

  protected removeCreds(): void {
    const value = this.value();
    if (value) this.send({ ...value, userId: null, password: null, isEnabled: false });
  }

  private send(value: CredentialsFormValue): void {
    if (this.isSubmitting()) return;
    this.sent = this.value() ?? null;
    this.onSubmit.emit(value);
  }
}
