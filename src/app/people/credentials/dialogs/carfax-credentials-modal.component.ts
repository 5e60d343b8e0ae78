import { Component } from '@angular/core';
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
      [isUnsaved]="isTyped()"
      (onClose)="closeModal()"
      (input)="isTyped.set(true)"
    >
      @if (props.useExternalAuth) {
        <carfax-external-authenticator
          (onConnectionStatusChange)="handleExternalAuthConnectionStatusChange($event)"
        />
      } @else {
        <carfax-internal-authenticator [props]="props" (onFormValueChange)="handleSaved($event)" />
      }
    </modal-container>
  `,
})
export class CarfaxCredentialsModalComponent extends CredentialsDialog {}
