/*
 * Puts a plain question and closes with `true` when the user confirms. Cancelling is handled by
 * the shared frame, which closes without a result, so whoever opened the dialog gets `undefined`
 * then.
 */
import { Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import type { SisenseModalConfig } from '../sisense-modal-config';
import { DashboardDialogComponent } from './dashboard-dialog.component';

/** Asks whether the user is sure. */
@Component({
  selector: 'dashboard-configurator-basic-confirm',
  imports: [DashboardDialogComponent, TranslatePipe],
  template: `
    <dashboard-dialog
      [confirmLabel]="config.submitText || 'remove'"
      (confirmed)="dialog.close(true)"
    >
      <p>{{ 'areYouSure' | translate }}</p>
    </dashboard-dialog>
  `,
  styles: `
    p {
      text-align: center;
    }
  `,
})
export class DashboardConfiguratorBasicConfirmComponent {
  /**
   * A missing or empty `submitText` leaves the confirm button labelled `remove`.
   */
  protected readonly config = inject<SisenseModalConfig>(MAT_DIALOG_DATA);
  protected readonly dialog = inject<MatDialogRef<unknown, true>>(MatDialogRef);
}
