/*
 * Frames a dialog's projected body with a translated heading and a confirm and a cancel button.
 * The heading and the buttons' sizes come from the same injected data that the surrounding dialog
 * reads, while labels and state come in as inputs. Cancelling closes the dialog here, but
 * confirming is merely reported, so the surrounding component decides what to do and when to
 * close.
 */
import { Component, inject, input, output } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef, MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { flag } from '@app/ui/input-transforms';
import type { SisenseModalConfig } from '../sisense-modal-config';

/** What the configurator's dialogs share: heading, body and buttons. Cancelling closes it. */
@Component({
  selector: 'dashboard-dialog',
  imports: [ConfirmCancelButtonsComponent, MatDialogTitle, TranslatePipe],
  template: `
    <h2 mat-dialog-title>{{ config.dialogTitle | translate }}</h2>
    <ng-content />
    <confirm-cancel-buttons
      [confirmLabel]="confirmLabel()"
      [cancelLabel]="cancelLabel()"
      [disabled]="disabled()"
      [isBusy]="isBusy()"
      [hasConfirmButton]="config.hasConfirmButton"
      [hasCancelButton]="config.hasCancelButton"
      [isHorizontal]="isHorizontal"
      [buttonMinWidth]="config.buttonMinWidth || (isHorizontal ? '50%' : null)"
      [buttonWidth]="config.buttonWidth"
      [buttonHeight]="config.buttonHeight"
      (onConfirm)="confirmed.emit()"
      (onCancel)="dialog.close()"
    />
  `,
  styleUrl: './dashboard-dialog.component.scss',
})
export class DashboardDialogComponent {
  readonly confirmLabel = input('save');
  readonly cancelLabel = input('cancel');
  readonly disabled = input(false, { transform: flag });
  readonly isBusy = input(false, { transform: flag });
  /**
   * Carries no value, since the surrounding dialog holds the input itself.
   */
  readonly confirmed = output();

  protected readonly config = inject<SisenseModalConfig>(MAT_DIALOG_DATA);
  /**
   * Horizontal unless the data says `false`, so a missing setting counts as horizontal. That also
   * gives each button a minimum width of 50% if the data sets none.
   */
  protected readonly isHorizontal = this.config.isHorizontal !== false;
  protected readonly dialog = inject<MatDialogRef<unknown>>(MatDialogRef);
}
