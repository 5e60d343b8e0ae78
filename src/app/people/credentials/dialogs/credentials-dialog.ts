import { Directive, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { BaseComponent } from '@app/core/base/base-component';
import { deepClone } from '@app/core/utils/records';
import type { CredentialsFormValue } from '@app/people/users/model/credentials';
import { filter, merge } from 'rxjs';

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
export abstract class CredentialsDialog extends BaseComponent {
  protected readonly props = inject<CredentialsDialogProps>(MAT_DIALOG_DATA);
  private readonly dialog = inject<MatDialogRef<unknown, CredentialsFormValue>>(MatDialogRef);

  /** What holds by now. The dialog closes with it, whatever was typed and not saved since. */
  protected readonly formValue = signal(deepClone(this.props.formValue));

  constructor() {
    super();
    // A click outside or Escape would close it without the value.
    this.dialog.disableClose = true;
    const escapes$ = this.dialog.keydownEvents().pipe(filter(({ key }) => key === 'Escape'));
    this.takeUntilDestroyed(merge(this.dialog.backdropClick(), escapes$)).subscribe(() =>
      this.closeModal(),
    );
  }

  protected closeModal(): void {
    this.dialog.close(this.formValue());
  }

  protected handleExternalAuthConnectionStatusChange(isEnabled: boolean): void {
    this.formValue.update((value) => ({ ...value, isEnabled }));
    if (isEnabled) this.closeModal();
  }
}
