/*
 * Gives the confirmation's template its two sources: the configuration passed in as dialog data,
 * and the reference to the open dialog, whose result is typed as a boolean.
 */
import { Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef, MatDialogTitle } from '@angular/material/dialog';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { ConfirmCancelButtonsComponent } from '../buttons/confirm-cancel-buttons.component';
import type { ConfirmCancelModalConfig } from './confirm-modal-config';

@Component({
  selector: 'confirm-cancel-modal',
  imports: [ConfirmCancelButtonsComponent, MatDialogTitle, TranslationComponent],
  templateUrl: './confirm-cancel-modal.component.html',
  styleUrl: './confirm-cancel-modal.component.scss',
})
export class ConfirmCancelModalComponent {
  protected readonly config = inject<ConfirmCancelModalConfig>(MAT_DIALOG_DATA);
  /**
   * Only an explicit false turns this off; a missing or null setting counts as horizontal.
   */
  protected readonly isHorizontal = this.config.isHorizontal !== false;

  protected readonly dialog =
    inject<MatDialogRef<ConfirmCancelModalComponent, boolean>>(MatDialogRef);
}
