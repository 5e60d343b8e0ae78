import { Component, inject } from '@angular/core';
import type { CredentialsFormValue } from '@app/people/users/model/credentials';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { AUTOCHECK_COULD_NOT_SAVE, AddOnsService } from '../add-ons.service';
import { AutocheckCredentialsFormComponent } from '../autocheck-credentials-form.component';
import { CredentialsDialog } from './credentials-dialog';
import { CredentialsSubmission } from './credentials-submission';

@Component({
  selector: 'autocheck-credentials-modal',
  imports: [AutocheckCredentialsFormComponent, ModalContainerComponent],
  template: `
    <modal-container
      confirmLabel="common.close"
      buttonWidth="130px"
      [hasConfirmButton]="false"
      [isUnsaved]="hasChanges()"
      [isBusy]="submission.isSubmitting()"
      (onClose)="closeModal()"
    >
      <autocheck-credentials-form
        [formValue]="formValue()"
        [errors]="submission.errors()"
        [errorMessage]="errorMessage"
        [isSubmitting]="submission.isSubmitting()"
        [isConnected]="submission.isConnected()"
        (onSubmit)="handleSubmit($event)"
        (hasChangesUpdated)="hasChanges.set($event)"
      />
    </modal-container>
  `,
})
export class AutocheckCredentialsModalComponent extends CredentialsDialog {
  private readonly addOns = inject(AddOnsService);

  protected readonly errorMessage = AUTOCHECK_COULD_NOT_SAVE;
  protected readonly submission = new CredentialsSubmission();

  constructor() {
    super();
    const { isEnabled, userId } = this.props.formValue;
    // Who is allowed to connect an account needn't have entered one.
    this.submission.isConnected.set(!!isEnabled && !!userId);
  }

  protected async handleSubmit(value: CredentialsFormValue): Promise<void> {
    const { userId } = this.props;
    const user = await this.submission.run(value, () =>
      this.addOns.updateAutocheckPropsOnUser(value, userId),
    );
    if (user) this.formValue.set(value);
  }
}
