import { Component } from '@angular/core';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { CredentialsDialog } from './credentials-dialog';
import { MonroneyExternalAuthenticatorComponent } from './monroney-external-authenticator.component';

@Component({
  selector: 'monroney-credentials-modal',
  imports: [ModalContainerComponent, MonroneyExternalAuthenticatorComponent],
  template: `
    <modal-container
      confirmLabel="common.close"
      buttonWidth="130px"
      [hasConfirmButton]="false"
      [isUnsaved]="false"
      (onClose)="closeModal()"
    >
      @if (props.useExternalAuth) {
        <monroney-external-authenticator
          (onConnectionStatusChange)="handleExternalAuthConnectionStatusChange($event)"
        />
      }
    </modal-container>
  `,
})
export class MonroneyCredentialsModalComponent extends CredentialsDialog {}
