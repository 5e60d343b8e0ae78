/*
 * A small alert with a title, a text and a single button, all taken from the data given when it is
 * opened. The button closes it with null, so the opener learns nothing from the result. The device
 * service loads it on demand when a scanner is already registered.
 */
import { Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import type { AlertTexts } from './kestrin-device-api.service';

/** Says why a scanner was not registered. */
@Component({
  selector: 'kestrin-alert-modal',
  imports: [ModalContainerComponent],
  template: `
    <modal-container
      buttonWidth="101px"
      titleFontSize="16px"
      [containerStyle]="{ width: '335px', 'max-width': '100%' }"
      [confirmLabel]="data.buttonText"
      [description]="data.description"
      [hasCloseButton]="false"
      [titleStyle]="{ 'text-align': 'center' }"
      [titleText]="data.title"
      (onConfirm)="dialog.close(null)"
    />
  `,
})
export class KestrinAlertModalComponent {
  protected readonly data = inject<AlertTexts>(MAT_DIALOG_DATA);
  protected readonly dialog = inject<MatDialogRef<KestrinAlertModalComponent, null>>(MatDialogRef);
}
