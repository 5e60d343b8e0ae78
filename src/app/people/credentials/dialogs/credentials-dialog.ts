import { Directive, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { deepClone } from '@app/core/utils/records';
import type { CredentialsFormValue } from '@app/people/users/model/credentials';

export interface CredentialsDialogProps {
  /** The managed account whose credentials are edited. */
  userId: number;
  formValue: CredentialsFormValue;
  isCanadaUser?: boolean;
  /** The user logs in on the provider's side instead of typing credentials here. */
  useExternalAuth?: boolean;
}

/** Base of the dialogs that connect one outside account. */
@Directive()
export abstract class CredentialsDialog {
  protected readonly props = inject<CredentialsDialogProps>(MAT_DIALOG_DATA);
  private readonly dialog = inject<MatDialogRef<unknown, CredentialsFormValue>>(MatDialogRef);

  /** What has been saved by now. The dialog closes with it, whichever way. */
  protected readonly formValue = signal(deepClone(this.props.formValue));
  protected readonly hasChanges = signal(false);

  protected closeModal(): void {
    this.dialog.close(this.formValue());
  }

  protected handleExternalAuthConnectionStatusChange(isEnabled: boolean): void {
    this.formValue.update((value) => ({ ...value, isEnabled }));
    if (isEnabled) this.closeModal();
  }
}
