import { Component, computed, inject, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Draft } from '@app/core/base/draft';
import { TranslationComponent } from '@app/core/translation/translation.component';
import type { CredentialsFormValue, CredentialsService } from '@app/people/users/model/credentials';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { LabelledFieldComponent } from '@app/ui/forms/inputs/labelled-field.component';
import { flag } from '@app/ui/input-transforms';
import { NotificationComponent } from '@app/ui/notifications/notification.component';
import { AddOnsService, textAbout } from './add-ons.service';

interface Labels {
  userId: string;
  userIdPlaceholder?: string;
  password?: string;
  passwordPlaceholder?: string;
}

const LABELS: Record<CredentialsService, Labels> = {
  Autocheck: { userId: 'autocheckUserId', password: 'password' },
  Carfax: {
    userId: 'carfaxUserId',
    userIdPlaceholder: 'carfaxUserId',
    password: 'common.password',
    passwordPlaceholder: 'common.password',
  },
  CarfaxCanada: { userId: 'dealerKey', userIdPlaceholder: 'dealerKey' },
  Monroney: {
    userId: 'monroneyEmail',
    userIdPlaceholder: 'monroneyEmailPlacholder',
    password: 'monroneyPassword',
    passwordPlaceholder: 'monroneyPasswordPlaceholder',
  },
};

/** Asks for the login at an outside service and for the consent to its terms, and saves both. */
@Component({
  selector:
    'service-credentials-form, autocheck-credentials-form, carfax-credentials-form, monroney-credentials-form, carfax-internal-authenticator',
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
  readonly service = input.required<CredentialsService>();
  /** The managed account. */
  readonly userId = input.required<number>();
  /** As it is when the form opens. */
  readonly formValue = input.required<CredentialsFormValue>();
  /** An account that is connected isn't changed then, but removed. */
  readonly canRemove = input(false, { transform: flag });

  readonly saved = output<CredentialsFormValue>();

  private readonly addOns = inject(AddOnsService);
  private readonly draft = computed(() => new Draft(this.formValue()));

  protected readonly value = computed(() => this.draft().value());
  readonly hasChanges = computed(() => this.draft().hasChanges());
  readonly isSubmitting = signal(false);
  protected readonly errors = signal<unknown[] | null>(null);

  protected readonly labels = computed(() => {
    const service = this.service();
    const logo = service === 'CarfaxCanada' ? 'carfax-canada' : service.toLowerCase();
    return {
      ...LABELS[service],
      logo: `assets/images/logos/${logo}-logo.svg`,
      description: `enterYour${service}Credentials`,
      terms: textAbout(service, 'Terms'),
      couldNotSave: textAbout(service, 'CouldNotSave'),
    };
  });
  /** Who is allowed to connect an account needn't have entered one. */
  protected readonly isConnected = computed(() => {
    const { isEnabled, userId } = this.draft().entered().before;
    return this.canRemove() && !!isEnabled && !!userId;
  });
  protected readonly canSave = computed(() => {
    const { isEnabled, userId, password } = this.value();
    const hasPassword = !this.labels().password || !!password;
    return this.hasChanges() && !!isEnabled && !!userId && hasPassword;
  });

  protected change(fields: Partial<CredentialsFormValue>): void {
    this.draft().set(fields);
  }

  protected submit(event: Event): void {
    event.preventDefault();
    if (this.canSave() && !this.isConnected()) this.submitCreds();
  }

  protected submitCreds(): void {
    void this.send(this.value());
  }

  protected removeCreds(): void {
    void this.send({ ...this.value(), userId: null, password: null, isEnabled: false });
  }

  private async send(value: CredentialsFormValue): Promise<void> {
    if (this.isSubmitting()) return;
    const draft = this.draft();
    const entered = draft.value();
    this.errors.set(null);
    this.isSubmitting.set(true);
    const { isValid, errors } = await this.addOns.save(this.service(), value, this.userId());
    this.isSubmitting.set(false);
    this.errors.set(errors);
    if (!isValid) return;
    draft.saved(entered, value);
    this.saved.emit(value);
  }
}
