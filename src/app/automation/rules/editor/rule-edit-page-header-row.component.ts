/*
 * Shows the row above the rule editor, with the way back, both histories, the archive button and
 * the notifications below. Each action first settles what happens to unsaved edits: the histories
 * ask the leaving service, and archiving asks a question of its own. Just after a yes does the
 * modal open or the store change the status.
 */
import { Component, computed, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { LeavingService } from '@app/ui/dialogs/leaving.service';
import { firstValueFrom } from 'rxjs';
import { RuleStatus } from '../model/codes';
import { RulesStore } from '../store/rules.store';
import { BackToRulesListButtonComponent } from './back-to-rules-list-button.component';
import { RuleEditPageNotificationsComponent } from './rule-edit-page-notifications.component';
import { RulesModalService } from './rules-modal.service';

@Component({
  selector: 'rule-edit-page-header-row',
  imports: [
    BackToRulesListButtonComponent,
    RuleEditPageNotificationsComponent,
    TextButtonComponent,
  ],
  template: `
    <div class="row">
      <back-to-rules-list-button />
      <div class="buttons">
        <text-button
          fontSize="13px"
          label="rulesEngine.buttons.purchaseHistory"
          (onClick)="openPurchaseHistory()"
        />
        <span class="separator">|</span>
        <text-button
          fontSize="13px"
          label="rulesEngine.editor.tabs.auditLog.label"
          (onClick)="openAuditLog()"
        />
        @if (state().status) {
          <span class="separator">|</span>
          <text-button
            fontSize="13px"
            [color]="BrontideColor.Red"
            [label]="
              isActive() ? 'rulesEngine.buttons.archive' : 'rulesEngine.buttons.unarchive.label'
            "
            [disabled]="state().isLoadingRule"
            (onClick)="handleArchive()"
          />
        }
      </div>
    </div>
    <rule-edit-page-notifications />
  `,
  styles: `
    :host {
      display: block;
    }

    .row,
    .buttons {
      display: flex;
      gap: var(--space-3);
      align-items: center;
    }

    .row {
      justify-content: space-between;
      min-height: 48px;
    }

    .separator {
      color: var(--color-iron);
    }
  `,
})
export class RuleEditPageHeaderRowComponent {
  private readonly rulesStore = inject(RulesStore);
  private readonly rulesModalService = inject(RulesModalService);
  private readonly confirmService = inject(ConfirmService);
  private readonly leaving = inject(LeavingService);

  protected readonly BrontideColor = BrontideColor;
  /**
   * Without a selected rule the status is undefined, and the template leaves out the archive
   * button along with its separator.
   */
  protected readonly state = this.rulesStore.selectSignal(({ selectedRule, isLoadingRule }) => ({
    status: selectedRule?.status,
    isLoadingRule,
  }));
  protected readonly isActive = computed(() => this.state().status === RuleStatus.ACTIVE);

  protected async openPurchaseHistory(): Promise<void> {
    // Waits for the answer before opening: a no leaves both the page and the edits as they are.
    if (await this.mayDropChanges()) this.rulesModalService.openPurchaseHistoryModal();
  }

  protected async openAuditLog(): Promise<void> {
    if (await this.mayDropChanges()) this.rulesModalService.openAuditLogModal();
  }

  protected async handleArchive(): Promise<void> {
    // Remembered before the question is asked, so that the answer applies to the action the button
    // named at the click, even if the store changes meanwhile.
    const isActive = this.isActive();
    // It leads away from the page, and takes no edits along.
    const answer$ = this.rulesStore.unsavedWork.isPending()
      ? this.confirmService.confirmDeactivateRoute()
      : this.confirmService.doBasicYesNoConfirm();
    // Takes the first answer and ends the subscription. A no stops here, before the store is
    // touched.
    if (!(await firstValueFrom(answer$))) return;
    // ACTIVE becomes INACTIVE, and any other status becomes ACTIVE. The promise isn't waited for;
    // the button is disabled through isLoadingRule instead.
    void this.rulesStore.setRuleArchivedStatus(isActive ? RuleStatus.INACTIVE : RuleStatus.ACTIVE);
  }

  /** Both histories take the rule back to what was saved. */
  private mayDropChanges(): Promise<boolean> {
    // Goes by the same unsavedWork that handleArchive checks, so the three buttons agree on what
    // counts as unsaved.
    return this.leaving.mayLeave(this.rulesStore.unsavedWork);
  }
}
