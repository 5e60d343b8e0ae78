/*
 * Writes the dashboard from the dialog's data as indented JSON into a disabled text area.
 * Confirming closes the dialog with that text as its result; putting it on the clipboard is left
 * to whoever opened the dialog.
 */
import { Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TextAreaComponent } from '@app/ui/forms/inputs/text-area.component';
import type { SisenseModalConfig } from '../sisense-modal-config';
import { DashboardDialogComponent } from './dashboard-dialog.component';

/** Shows a dashboard's definition as text, to be copied. */
@Component({
  selector: 'dashboard-show-config',
  imports: [DashboardDialogComponent, TextAreaComponent],
  template: `
    <dashboard-dialog confirmLabel="copy" cancelLabel="close" (confirmed)="dialog.close(text)">
      <text-area
        disabled
        aria-label="dashboardConfig"
        [value]="text"
        [greyOutWhenDisabled]="false"
        [inputStyle]="{ width: '300px', height: '300px' }"
      />
    </dashboard-dialog>
  `,
})
export class DashboardShowConfigComponent {
  private readonly config = inject<SisenseModalConfig>(MAT_DIALOG_DATA);
  protected readonly dialog = inject<MatDialogRef<unknown, string>>(MatDialogRef);

  /**
   * Built once, so the text handed back is exactly the one on the screen.
   */
  protected readonly text = JSON.stringify(this.config.dashboard, null, 2);
}
