/*
 * Lets the user pick groups for the contacts that were checked and hands both to the API service.
 * The picked ids live in one signal, which feeds the groups field, the confirm button and the test
 * for unsaved input. Submitting either closes the dialog with the reply or leaves it open with an
 * error text, so that the choice can be changed and sent again.
 */
import { Component, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import type { ChoiceId } from '@app/core/common/choices';
import { Translatable } from '@app/core/common/translatable';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { outlastsSession } from '@app/ui/forms/base/unsent-fields';
import { ErrorsListComponent } from '@app/ui/inputs/errors-list.component';
import { AbDescriptionComponent } from '@app/ui/records/ab-description.component';
import { AddressBookGroupsFieldComponent } from '../fields/address-book-groups-field.component';
import { contactsDisplay, type AddressBookContact } from '../model/contact';
import { AddressBookApiService } from '../store/address-book-api.service';
import type { AddContactsToGroupModalData } from './address-book-modal.service';

/** Closes with the changed contacts. */
@Component({
  selector: 'add-contacts-to-group-modal',
  imports: [
    AbDescriptionComponent,
    AddressBookGroupsFieldComponent,
    ErrorsListComponent,
    ModalContainerComponent,
  ],
  template: `
    <modal-container
      titleText="addressBook.addContactToGroupModal.title"
      confirmLabel="addressBook.addContactToGroupModal.buttons.submit"
      buttonWidth="130px"
      [confirmDisabled]="!groupIds().length"
      [isUnsaved]="isEntered()"
      [isBusy]="isSaving()"
      (onConfirm)="submitGroups()"
      (onClose)="dialog.close()"
    >
      <ab-description [t]="description" />
      <address-book-groups-field
        [values]="groupIds()"
        [choices]="data.groupChoices()"
        (onChange)="groupIds.set($event)"
      />
      <errors-list flavorKey="whiteBg" [errors]="errors()" />
    </modal-container>
  `,
})
export class AddContactsToGroupModalComponent {
  protected readonly data = inject<AddContactsToGroupModalData>(MAT_DIALOG_DATA);
  protected readonly dialog = inject(
    MatDialogRef<AddContactsToGroupModalComponent, AddressBookContact[]>,
  );
  private readonly api = inject(AddressBookApiService);

  protected readonly groupIds = signal<ChoiceId[]>([]);
  /**
   * Takes the signal itself rather than its value, so that later picks are followed.
   */
  protected readonly isEntered = outlastsSession({ groupIds: this.groupIds });
  /**
   * Built once, which is enough because the checked contacts are a plain array that came with the
   * dialog.
   */
  protected readonly description = new Translatable(
    'addressBook.addContactToGroupModal.description',
    {
      count: this.data.checkedContacts.length,
      contactsDisplay: contactsDisplay(this.data.checkedContacts.length),
    },
  );
  protected readonly errors = signal<string[]>([]);
  protected readonly isSaving = signal(false);

  protected async submitGroups(): Promise<void> {
    // The picked ids are turned into numbers before they are sent: '4' and '7' become [4, 7].
    const groups = this.groupIds().map(Number);
    // Holds even if the confirm event gets past the disabled button: no groups, or a save still
    // under way, ends here before any request.
    if (!groups.length || this.isSaving()) return;
    this.isSaving.set(true);
    const outcome = await this.api.addContactsToGroups(this.data.checkedContacts, groups);
    if (outcome.kind === 'taken') {
      // `isSaving` stays true on this path, so a further confirm while the dialog closes sends
      // nothing.
      this.dialog.close(outcome.reply);
      return;
    }
    // Has to be reset after a refusal, or the guard above would stop the next try.
    this.isSaving.set(false);
    // Replaces the whole list, so the texts of several failed tries don't pile up.
    this.errors.set([this.api.textOfMembers(outcome, groups)]);
  }
}
