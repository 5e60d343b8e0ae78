/*
 * Shows the purchases of a rule in a dialog frame with a fixed title. It takes no data from its
 * opener, and the list component is given no inputs.
 */
import { Component, inject } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { RulePurchasesViewComponent } from './history/rule-purchases-view.component';

@Component({
  selector: 'rule-purchase-history-modal',
  imports: [ModalContainerComponent, RulePurchasesViewComponent],
  template: `
    <modal-container
      titleText="rulesEngine.buttons.purchaseHistory"
      titleFontSize="16px"
      scrollableMainContent
      [containerStyle]="{ width: '100%', maxHeight: 'none' }"
      [hasConfirmButton]="false"
      (onClose)="dialog.close()"
    >
      <rule-purchases-view />
    </modal-container>
  `,
  styleUrl: './rule-history-modal.scss',
})
export class RulePurchaseHistoryModalComponent {
  /**
   * Needed just to close the dialog from the frame's close event. No value is passed, so whoever
   * opened it gets undefined as the result.
   */
  protected readonly dialog = inject(MatDialogRef<RulePurchaseHistoryModalComponent>);
}
