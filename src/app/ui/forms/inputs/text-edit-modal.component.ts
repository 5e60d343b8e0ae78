/*
 * A dialog that edits a single text and closes with a result. The field writes each typed text
 * into a signal; confirming, by button or Enter, closes with it, while cancelling, closing or
 * Escape hands back the text from the start. Escape's keydown is stopped at the field, so that the
 * dialog doesn't close by itself without a result.
 */
import { Component, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import type { TextEditModalData } from '@app/ui/dialogs/confirm-modal-config';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { TextInputComponent } from './text-input.component';

/** One text field: confirming answers with the edited text, cancelling with the one it began with. */
@Component({
  selector: 'text-edit-modal',
  imports: [ModalContainerComponent, TextInputComponent],
  template: `
    <modal-container
      class="text-edit-modal"
      confirmLabel="common.confirm"
      cancelLabel="common.cancel"
      buttonWidth="130px"
      hasCancelButton
      horizontalButtons
      [titleText]="data.title"
      [description]="data.description"
      (onConfirm)="confirm()"
      (onCancel)="cancel()"
      (onClose)="cancel()"
    >
      <text-input
        cdkFocusInitial
        data-qa="text-edit-modal-input"
        [type]="data.type"
        [placeholder]="data.placeholder"
        [aria-label]="data.title"
        [maxLength]="data.maxLength"
        [value]="value()"
        (onKeyup)="value.set($event)"
        (onEnterKeyup)="confirm()"
        (onEscapeKeyup)="cancel()"
        (keydown.escape)="$event.stopPropagation()"
      />
    </modal-container>
  `,
  styles: `
    text-input {
      margin-bottom: 15px;
    }
  `,
})
export class TextEditModalComponent {
  protected readonly data = inject<TextEditModalData>(MAT_DIALOG_DATA);
  /**
   * Needs data to be set first, so the order of these fields matters. A missing text becomes null.
   */
  protected readonly value = signal(this.data.value ?? null);

  private readonly dialog =
    inject<MatDialogRef<TextEditModalComponent, string | null>>(MatDialogRef);

  protected confirm(): void {
    this.dialog.close(this.value());
  }

  /**
   * The caller gets the same answer as for confirming an unchanged text.
   */
  protected cancel(): void {
    this.dialog.close(this.data.value ?? null);
  }
}
