/*
 * Frames the audit log view in a dialog that is just for reading, so it has no confirm button and
 * leaves the fetching to the view inside.
 */
import { Component, inject } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { RuleAuditLogViewComponent } from './history/rule-audit-log-view.component';

@Component({
  selector: 'rule-audit-log-modal',
  imports: [ModalContainerComponent, RuleAuditLogViewComponent],
  template: `
    <modal-container
      titleText="rulesEngine.editor.tabs.auditLog.label"
      titleFontSize="16px"
      scrollableMainContent
      [containerStyle]="{ width: '100%', maxHeight: 'none' }"
      [hasConfirmButton]="false"
      (onClose)="dialog.close()"
    >
      <rule-audit-log-view />
    </modal-container>
  `,
  styleUrl: './rule-history-modal.scss',
})
export class RuleAuditLogModalComponent {
  /**
   * Closed without a result, so whoever waits for afterClosed receives undefined.
   */
  protected readonly dialog = inject(MatDialogRef<RuleAuditLogModalComponent>);
}
