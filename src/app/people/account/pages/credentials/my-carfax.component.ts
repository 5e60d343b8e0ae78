import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { CARFAX_COULD_NOT_SAVE } from '@app/people/credentials/add-ons.service';
import { CarfaxCredentialsFormComponent } from '@app/people/credentials/carfax-credentials-form.component';
import {
  type CredentialsFormValue,
  UserCredentials,
  type UserSaveResult,
} from '@app/people/users/model/credentials';
import { CredentialsPageFrameComponent } from './credentials-page-frame.component';
import { WrappedFormPage } from './wrapped-form-page';

@Component({
  selector: 'my-carfax',
  imports: [CarfaxCredentialsFormComponent, CredentialsPageFrameComponent],
  template: `
    <credentials-page-frame [isLoading]="!initialFormValue()">
      <carfax-credentials-form
        logoSrc="assets/images/logos/carfax-logo.svg"
        [formValue]="initialFormValue()"
        [errors]="submission.errors()"
        [errorMessage]="errorMessage"
        [isSubmitting]="submission.isSubmitting()"
        (onSubmit)="handleSubmit($event)"
        (hasChangesUpdated)="hasChanges.set($event)"
      />
    </credentials-page-frame>
  `,
})
export class MyCarfaxComponent extends WrappedFormPage {
  protected readonly errorMessage = CARFAX_COULD_NOT_SAVE;

  constructor() {
    super(ComponentName.MyCarfaxComponent, UserCredentials.carfaxUnitedStatesCredentialsFromUser);
  }

  protected save(value: CredentialsFormValue, userId: number): Promise<UserSaveResult> {
    return this.addOns.updateCarfaxPropsOnUser(value, userId, this.vexaService.isCanadaUser);
  }
}
