import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { AUTOCHECK_COULD_NOT_SAVE } from '@app/people/credentials/add-ons.service';
import { AutocheckCredentialsFormComponent } from '@app/people/credentials/autocheck-credentials-form.component';
import {
  type CredentialsFormValue,
  UserCredentials,
  type UserSaveResult,
} from '@app/people/users/model/credentials';
import { CredentialsPageFrameComponent } from './credentials-page-frame.component';
import { WrappedFormPage } from './wrapped-form-page';

@Component({
  selector: 'my-autocheck',
  imports: [AutocheckCredentialsFormComponent, CredentialsPageFrameComponent],
  template: `
    <credentials-page-frame [isLoading]="!initialFormValue()">
      <autocheck-credentials-form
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
export class MyAutocheckComponent extends WrappedFormPage {
  protected readonly errorMessage = AUTOCHECK_COULD_NOT_SAVE;

  constructor() {
    super(ComponentName.MyAutocheckComponent, UserCredentials.autocheckCredentialsFromUser);
  }

  protected save(value: CredentialsFormValue, userId: number): Promise<UserSaveResult> {
    return this.addOns.updateAutocheckPropsOnUser(value, userId);
  }
}
