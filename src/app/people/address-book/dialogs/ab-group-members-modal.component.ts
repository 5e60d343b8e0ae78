/*
 * Lets the user tick who belongs to a group and sends the changes. Ticks are gathered in a draft
 * that starts from the current members, and the draft also decides whether saving is possible and
 * whether closing would lose work. A save that is taken closes the dialog with the reply; with
 * another outcome it stays open and a message is shown.
 */
import { Component, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { chunk } from '@app/core/utils/lists';
import { assertRequired } from '@app/core/utils/values';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { FormDraft } from '@app/ui/forms/base/unsent-fields';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AbContactRowComponent } from '../contacts/ab-contact-row.component';
import { AddressBookApiService } from '../store/address-book-api.service';
import type { GroupMembersModalData, GroupMembersModalResult } from './address-book-modal.service';

/**
 * With 130 contacts there are parts of 50, 50 and 30. An undrawn part takes 50 pixels per row, so
 * the last one holds 1500 pixels of the scroll area.
 */
const ROWS_AT_ONCE = 50;

/** Closes with the contacts that came into the group or left it, or null. */
@Component({
  selector: 'ab-group-members-modal',
  imports: [AbContactRowComponent, ModalContainerComponent],
  template: `
    <modal-container
      titleText="addressBook.groupMembersModal.title"
      confirmLabel="common.save"
      buttonWidth="130px"
      [confirmDisabled]="!members.hasChanges()"
      [isUnsaved]="members.hasChanges()"
      [isBusy]="isSaving()"
      (onConfirm)="save()"
      (onClose)="dialog.close()"
    >
      @if (parts.length) {
        <div class="contacts">
          @for (part of parts; track $index) {
            @defer (when $first; on viewport) {
              @for (contact of part; track contact.id) {
                <ab-contact-row
                  [contact]="contact"
                  [isChecked]="members.value()[contact.id]"
                  (isCheckedChanged)="setMember(contact.id, $event)"
                  (onRowClick)="setMember(contact.id, !members.value()[contact.id])"
                />
              }
            } @placeholder {
              <div [style.height.px]="part.length * 50"></div>
            }
          }
        </div>
      }
    </modal-container>
  `,
  styles: `
    .contacts {
      overflow: hidden auto;
      max-height: 400px;
      border-top: 1px solid var(--color-iron);
    }
  `,
})
export class AbGroupMembersModalComponent {
  protected readonly data = inject<GroupMembersModalData>(MAT_DIALOG_DATA);
  protected readonly dialog = inject(
    MatDialogRef<AbGroupMembersModalComponent, GroupMembersModalResult | null>,
  );
  private readonly api = inject(AddressBookApiService);
  private readonly notificationService = inject(NotificationService);

  /** Each is drawn when it comes into view. */
  protected readonly parts = chunk(this.data.allContacts, ROWS_AT_ONCE);
  /**
   * Keyed by contact id, with true for a member.
   */
  protected readonly members = new FormDraft(this.data.currentGroupMembersDict);
  protected readonly isSaving = signal(false);

  constructor() {
    // Checked at opening, since save needs the id for both the request and the message.
    assertRequired(this.data.groupId, 'groupId is required.');
  }

  protected setMember(id: number, isMember: boolean): void {
    // Hands over one entry and leaves the other ticks to the draft. The checkbox passes its new
    // state, while a click on the row passes the opposite of the current one.
    this.members.set({ [id]: isMember });
  }

  protected async save(): Promise<void> {
    // Stops a second request while the first is still waiting for its answer.
    if (this.isSaving()) return;
    // Without changes no request is made, and null tells the opener that nothing came of it.
    if (!this.members.hasChanges()) return this.dialog.close(null);
    // Set before the await, so that another call made meanwhile meets the check above.
    this.isSaving.set(true);
    // Object keys are strings even though the ids are numbers: unticking contact 12 gives the key
    // 12 as text, with the value false.
    const changes = this.members.changes() as Record<string, boolean>;
    const outcome = await this.api.changeGroupMembers(changes, this.data.groupId);
    // The flag isn't reset on this path, because the dialog closes.
    if (outcome.kind === 'taken') {
      this.dialog.close({ didChange: true, membersThatChanged: outcome.reply });
      return;
    }
    // What was ticked stays for another try.
    this.isSaving.set(false);
    // The text depends on the kind of outcome and on the group concerned, so the API service words
    // it.
    const text = this.api.textOfMembers(outcome, [this.data.groupId]);
    this.notificationService.showError(text);
  }
}
