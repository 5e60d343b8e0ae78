/*
 * Edits a copy of the text from the dialog data and closes the dialog with a result. Typing writes
 * each change to `value`; the confirm button and Enter answer with it, while cancel, close and
 * Escape answer with the initial text. The field stops the keydown of Escape, so that the dialog
 * around it doesn't close first without that answer, and cancels on keyup.
 */
import { Component, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import type { TextEditModalData } from './confirm-modal-config';
import { ModalContainerComponent } from './modal-container.component';

/** One text field: confirming answers with the edited text, cancelling with the one it began with. */
@Component({
  selector: 'text-edit-modal',
  imports: [ModalContainerComponent, TranslatePipe],
  template: `
    <modal-container
      class="text-edit-modal"
      confirmLabel="common.confirm"
      cancelLabel="common.cancel"
      buttonWidth="130px"
      hasConfirmButton
      hasCancelButton
      horizontalButtons
      [titleText]="data.title"
      [description]="data.description"
      (onConfirm)="confirm()"
      (onCancel)="cancel()"
      (onClose)="cancel()"
    >
      <input
        #field
        cdkFocusInitial
        class="text-field"
        data-qa="text-edit-modal-input"
        [type]="data.type || 'text'"
        [placeholder]="data.placeholder | translate"
        [attr.aria-label]="data.title | translate"
        [maxLength]="data.maxLength ?? 100"
        [value]="value() ?? ''"
        (input)="value.set(field.value)"
        (keyup.enter)="confirm()"
        (keydown.escape)="$event.stopPropagation()"
        (keyup.escape)="cancel()"
      />
    </modal-container>
  `,
  styles: `
    .text-field {
      width: 100%;
      height: 32px;
      margin-bottom: 15px;
      padding: 0 8px;
      border: 1px solid var(--color-iron);
      border-radius: 4px;
    }
  `,
})
export class TextEditModalComponent {
  protected readonly data = inject<TextEditModalData>(MAT_DIALOG_DATA);
  /**
   * Has to follow `data`, which it reads as it is initialised. A missing text becomes null, so
   * confirming an untouched field answers null, but one typed in and emptied again answers an
   * empty string.
   */
  protected readonly value = signal(this.data.value ?? null);

  private readonly dialog =
    inject<MatDialogRef<TextEditModalComponent, string | null>>(MatDialogRef);

  protected confirm(): void {
    this.dialog.close(this.value());
  }

  /**
   * The caller gets the same answer as for confirming unchanged text, and can't tell the two
   * apart.
   */
  protected cancel(): void {
    this.dialog.close(this.data.value ?? null);
  }
}
