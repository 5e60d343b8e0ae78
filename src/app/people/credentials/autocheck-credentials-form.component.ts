/*
 * Presents the shared credentials form with Autocheck's logo, labels and terms. All state comes
 * from the inherited inputs and every event is passed on unchanged, so saving is left to whoever
 * uses it. Nothing is drawn until there is a form value.
 */
import { Component } from '@angular/core';
import { ProviderCredentialsFormBase } from './provider-credentials-form.base';
import { ServiceCredentialsFormComponent } from './service-credentials-form.component';

/**
 * Only the fixed texts belong to this provider; inputs and outputs are declared in the base class
 * and must keep matching those of the shared form.
 */
@Component({
  selector: 'autocheck-credentials-form',
  imports: [ServiceCredentialsFormComponent],
  template: `
    @if (formValue()) {
      <service-credentials-form
        logoSrc="assets/images/logos/autocheck-logo.svg"
        description="enterYourAutocheckCredentials"
        termsTranslation="autocheckTerms"
        userIdLabel="autocheckUserId"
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
export class AutocheckCredentialsFormComponent extends ProviderCredentialsFormBase {}
