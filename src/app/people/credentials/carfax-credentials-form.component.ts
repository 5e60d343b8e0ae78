/*
 * Presents the shared credentials form for Carfax, with wording and fields that depend on the
 * country. The values, errors and events pass between the parent and the form unchanged, and
 * nothing is drawn without a form value.
 */
import { Component, computed, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { ProviderCredentialsFormBase } from './provider-credentials-form.base';
import { ServiceCredentialsFormComponent } from './service-credentials-form.component';

/**
 * Translation keys, not texts. Both objects need the same properties, since the template reads
 * whichever is chosen.
 */
const usa = {
  description: 'enterYourCarfaxCredentials',
  terms: 'carfaxTerms',
  userId: 'carfaxUserId',
};
/**
 * The user id field carries the dealer key here, so its label differs and the form hides the
 * password field.
 */
const canada = {
  description: 'enterYourCarfaxCanadaCredentials',
  terms: 'carfaxCanadaTerms',
  userId: 'dealerKey',
};

/** In Canada the dealership's key stands for login and password. */
@Component({
  selector: 'carfax-credentials-form',
  imports: [ServiceCredentialsFormComponent],
  template: `
    @if (formValue()) {
      <service-credentials-form
        passwordLabel="common.password"
        passwordPlaceholder="common.password"
        [logoSrc]="logoSrc()"
        [description]="texts().description"
        [termsTranslation]="texts().terms"
        [userIdLabel]="texts().userId"
        [userIdPlaceholder]="texts().userId"
        [hasPasswordField]="!isCanadaUser()"
        [formValue]="formValue()"
        [errors]="errors()"
        [errorMessage]="errorMessage()"
        [isSubmitting]="isSubmitting()"
        [isConnected]="isConnected()"
        (onSubmit)="onSubmit.emit($event)"
        (hasChangesUpdated)="hasChangesUpdated.emit($event)"
      />
    }
  `,
})
export class CarfaxCredentialsFormComponent extends ProviderCredentialsFormBase {
  /**
   * Drives both the choice of texts and the password field, so the two can't disagree.
   */
  readonly isCanadaUser = input(false, { transform: flag });
  readonly logoSrc = input<string | null>();

  /**
   * Computed, so the wording follows if the flag changes after the form is drawn.
   */
  protected readonly texts = computed(() => (this.isCanadaUser() ? canada : usa));
}
