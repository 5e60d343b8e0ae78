/*
 * Shows one of two lists in a dialog frame: the purchases of a rule or its audit log. The data
 * given at opening decides both the title and the list, and it does not change while the dialog is
 * open. Closing the frame closes the dialog without a result.
 */
import { Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { RuleAuditLogViewComponent } from './history/rule-audit-log-view.component';
import { RulePurchasesViewComponent } from './history/rule-purchases-view.component';

/** What has been changed in the open rule, or what it has bought. */
@Component({
  selector: 'rule-audit-log-modal, rule-purchase-history-modal',
  imports: [ModalContainerComponent, RuleAuditLogViewComponent, RulePurchasesViewComponent],
  template: `
    <modal-container
      titleFontSize="16px"
      scrollableMainContent
      [titleText]="
        data.arePurchases
          ? 'rulesEngine.buttons.purchaseHistory'
          : 'rulesEngine.editor.tabs.auditLog.label'
      "
      [containerStyle]="{ width: '100%', maxHeight: 'none' }"
      [hasConfirmButton]="false"
      (onClose)="dialog.close()"
    >
      @if (data.arePurchases) {
        <rule-purchases-view />
      } @else {
        <rule-audit-log-view />
      }
    </modal-container>
  `,
  styles: `
    /* The list fills the dialog and scrolls in itself. */
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class RuleHistoryModalComponent {
  /**
   * The template reads a property of this without a check, so it must not be null, which is what
   * Angular Material injects when a dialog is opened without data. RulesModalService passes an
   * empty object by default, and that selects the audit log.
   */
  protected readonly data = inject<{ arePurchases?: boolean }>(MAT_DIALOG_DATA);
  protected readonly dialog = inject(MatDialogRef<RuleHistoryModalComponent>);
}
