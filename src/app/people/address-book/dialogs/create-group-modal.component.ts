/*
 * Asks for the name of a new group and creates the group through the API service. The typed text
 * goes into `title` on each key, and both the confirm button and Enter lead to `createGroup`. A
 * successful save closes the dialog with the new group; a refusal shows its text at the name
 * field, with the name still there to be changed.
 */
import { Component, inject, signal } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { outlastsSession } from '@app/ui/forms/base/unsent-fields';
import { AbDescriptionComponent } from '@app/ui/records/ab-description.component';
import { AbSectionLabelComponent } from '@app/ui/records/ab-section-label.component';
import { AddressBookGroupNameFieldComponent } from '../fields/address-book-group-name-field.component';
import type { AddressBookGroup } from '../model/group';
import { AddressBookApiService } from '../store/address-book-api.service';

/** Closes with the created group. */
@Component({
  selector: 'create-group-modal',
  imports: [
    AbDescriptionComponent,
    AbSectionLabelComponent,
    AddressBookGroupNameFieldComponent,
    ModalContainerComponent,
  ],
  template: `
    <modal-container
      titleText="addressBook.createGroupModal.title"
      confirmLabel="addressBook.createGroupModal.buttons.confirm"
      buttonWidth="130px"
      [confirmDisabled]="!title()"
      [isUnsaved]="isEntered()"
      [isBusy]="isSaving()"
      (onConfirm)="createGroup()"
      (onClose)="dialog.close()"
    >
      <ab-section-label text="addressBook.createGroupModal.name.label" />
      <ab-description text="addressBook.createGroupModal.name.description" margin="4px 0 8px" />
      <address-book-group-name-field
        cdkFocusInitial
        [value]="title()"
        [error]="error()"
        (onKeyup)="title.set($event)"
        (onEnterKeyup)="createGroup()"
      />
    </modal-container>
  `,
})
export class CreateGroupModalComponent {
  protected readonly dialog = inject(MatDialogRef<CreateGroupModalComponent, AddressBookGroup>);
  private readonly api = inject(AddressBookApiService);

  /**
   * Null until something is typed. An empty string counts the same: the button is disabled and
   * `createGroup` returns early.
   */
  protected readonly title = signal<string | null>(null);
  protected readonly isEntered = outlastsSession({ title: this.title });
  protected readonly error = signal<string | null>(null);
  protected readonly isSaving = signal(false);

  protected async createGroup(): Promise<void> {
    const title = this.title();
    // Needed besides the disabled button, because Enter in the field calls this method directly
    // and would otherwise send an empty name, or a second request during the first. It also
    // narrows `title` to a string for the call below.
    if (!title || this.isSaving()) return;
    this.isSaving.set(true);
    const outcome = await this.api.createGroup({ title });
    if (outcome.kind === 'taken') {
      this.dialog.close(outcome.reply);
      return;
    }
    // Without this the dialog would stay busy after a refusal, and the guard above would block
    // each further try.
    this.isSaving.set(false);
    this.error.set(this.api.textOf(outcome, 'addressBook.errors.groups.defaultCreate'));
  }
}
