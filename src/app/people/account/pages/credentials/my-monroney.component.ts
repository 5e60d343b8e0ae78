import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { MONRONEY_COULD_NOT_SAVE } from '@app/people/credentials/add-ons.service';
import { MonroneyCredentialsFormComponent } from '@app/people/credentials/monroney-credentials-form.component';
import {
  type CredentialsFormValue,
  UserCredentials,
  type UserSaveResult,
} from '@app/people/users/model/credentials';
import { CredentialsPageFrameComponent } from './credentials-page-frame.component';
import { WrappedFormPage } from './wrapped-form-page';

@Component({
  selector: 'my-monroney',
  imports: [MonroneyCredentialsFormComponent, CredentialsPageFrameComponent],
  template: `
    <credentials-page-frame heading="monroneyTitle" [isLoading]="!initialFormValue()">
      <monroney-credentials-form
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
export class MyMonroneyComponent extends WrappedFormPage {
  protected readonly errorMessage = MONRONEY_COULD_NOT_SAVE;

  constructor() {
    super(ComponentName.MyMonroneyComponent, UserCredentials.monroneyCredentialsFromUser);
  }

  protected save(value: CredentialsFormValue, userId: number): Promise<UserSaveResult> {
    return this.addOns.updateMonroneyPropsOnUser(value, userId);
  }
}
