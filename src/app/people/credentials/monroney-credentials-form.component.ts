import { Component } from '@angular/core';
import { ProviderCredentialsFormBase } from './provider-credentials-form.base';
import { ServiceCredentialsFormComponent } from './service-credentials-form.component';

@Component({
  selector: 'monroney-credentials-form',
  imports: [ServiceCredentialsFormComponent],
  template: `
    @if (formValue()) {
      <service-credentials-form
        logoSrc="assets/images/logos/monroney-logo.svg"
        description="enterYourMonroneyCredentials"
        termsTranslation="monroneyTerms"
        userIdLabel="monroneyEmail"
        userIdPlaceholder="monroneyEmailPlacholder"
        passwordLabel="monroneyPassword"
        passwordPlaceholder="monroneyPasswordPlaceholder"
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
export class MonroneyCredentialsFormComponent extends ProviderCredentialsFormBase {}
