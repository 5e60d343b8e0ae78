import { Component, viewChild } from '@angular/core';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { CarfaxExternalAuthenticatorComponent } from './carfax-external-authenticator.component';
import { CarfaxInternalAuthenticatorComponent } from './carfax-internal-authenticator.component';
import { CredentialsDialog } from './credentials-dialog';

@Component({
  selector: 'carfax-credentials-modal',
  imports: [
    CarfaxExternalAuthenticatorComponent,
    CarfaxInternalAuthenticatorComponent,
    ModalContainerComponent,
  ],
  template: `
    <modal-container
      confirmLabel="common.close"
      buttonWidth="130px"
      [hasConfirmButton]="false"
      [isUnsaved]="hasChanges()"
      [isBusy]="isSaving()"
      (onClose)="closeModal()"
    >
      @if (props.useExternalAuth) {
        <carfax-external-authenticator
          (onConnectionStatusChange)="handleExternalAuthConnectionStatusChange($event)"
        />
      } @else {
        <carfax-internal-authenticator
          [props]="props"
          (onFormValueChange)="formValue.set($event)"
          (hasChangesUpdated)="hasChanges.set($event)"
        />
      }
    </modal-container>
  `,
})
export class CarfaxCredentialsModalComponent extends CredentialsDialog {
  private readonly authenticator = viewChild(CarfaxInternalAuthenticatorComponent);
  protected readonly isSaving = () => !!this.authenticator()?.submission.isSubmitting();
}
