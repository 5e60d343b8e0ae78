/*
 * Hosts one provider's connection in a dialog, either as a form that saves by itself or as a login
 * on the provider's side. Both ways update a local form value, and that value is what the dialog
 * returns on closing. The container learns from the form whether there are unsaved changes or a
 * running save.
 */
import { Component, inject, viewChild } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import type { CredentialsFormValue, CredentialsService } from '@app/people/users/model/credentials';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { ExternalAuthenticatorComponent } from './external-authenticator.component';
import { ServiceCredentialsFormComponent } from './service-credentials-form.component';

export interface CredentialsDialogProps {
  /** The managed account whose credentials are edited. */
  userId: number;
  /**
   * The state at opening, and also the dialog's result if nothing gets saved.
   */
  formValue: CredentialsFormValue;
  isCanadaUser?: boolean;
  /** The user logs in on the service's side instead of typing credentials here. */
  useExternalAuth?: boolean;
}

/** Connects one outside account. It closes with what has been saved by then, whichever way. */
@Component({
  selector:
    'credentials-modal, autocheck-credentials-modal, carfax-credentials-modal, monroney-credentials-modal',
  imports: [
    ExternalAuthenticatorComponent,
    ModalContainerComponent,
    ServiceCredentialsFormComponent,
  ],
  template: `
    <modal-container
      confirmLabel="common.close"
      buttonWidth="130px"
      [hasConfirmButton]="false"
      [isUnsaved]="!!form()?.hasChanges()"
      [isBusy]="!!form()?.isSubmitting()"
      (onClose)="dialog.close(formValue)"
    >
      @if (props.useExternalAuth) {
        <external-authenticator
          [service]="props.service === 'Carfax' ? 'carfax' : 'monroney'"
          (onConnectionStatusChange)="handleExternalAuthConnectionStatusChange($event)"
        />
      } @else {
        <service-credentials-form
          canRemove
          [service]="props.service"
          [userId]="props.userId"
          [formValue]="props.formValue"
          (saved)="formValue = $event"
        />
      }
    </modal-container>
  `,
})
export class CredentialsModalComponent {
  protected readonly dialog = inject<MatDialogRef<unknown, CredentialsFormValue>>(MatDialogRef);
  /**
   * The service is added by whoever opens the dialog. Under external login anything other than
   * 'Carfax' is treated as Monroney.
   */
  protected readonly props = inject<CredentialsDialogProps & { service: CredentialsService }>(
    MAT_DIALOG_DATA,
  );
  /**
   * Undefined under external login, where no form is drawn; the template then reports neither
   * unsaved changes nor a running save.
   */
  protected readonly form = viewChild(ServiceCredentialsFormComponent);
  /**
   * Replaced as a whole on each save and never edited in place, so the object passed in stays as
   * it was.
   */
  protected formValue = this.props.formValue;

  protected handleExternalAuthConnectionStatusChange(isEnabled: boolean): void {
    // Only the flag changes; user id and password stay as they were at opening.
    this.formValue = { ...this.formValue, isEnabled };
    // Connecting finishes the dialog at once. After disconnecting it stays open, so the user can
    // log in again, and closing it then returns isEnabled false.
    if (isEnabled) this.dialog.close(this.formValue);
  }
}
