/*
 * Collects the fields of a new contact in one draft and creates the contact through the API
 * service. The rest hangs on that draft: validity is derived from its email, the first state of
 * the groups section from its groups, and what is sent is its current value. A successful save
 * closes the dialog with the reply, while a refusal sets `error` and leaves the draft as it was
 * typed.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { isValidEmail } from '@app/core/utils/texts';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { SectionDividerComponent } from '@app/ui/display/section-divider.component';
import { FormDraft } from '@app/ui/forms/base/unsent-fields';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { ExpansionTogglerComponent } from '@app/ui/icons/expansion-toggler.component';
import { ErrorDisplayComponent } from '@app/ui/inputs/error-display.component';
import { unlessEmail } from '@app/ui/inputs/objections';
import { AbSectionLabelComponent } from '@app/ui/records/ab-section-label.component';
import { AddressBookGroupsFieldComponent } from '../fields/address-book-groups-field.component';
import { AddressBookNotesFieldComponent } from '../fields/address-book-notes-field.component';
import { AddressBookContact } from '../model/contact';
import { AddressBookApiService } from '../store/address-book-api.service';
import type { GroupChoices } from './address-book-modal.service';

/** Closes with the created contact. */
@Component({
  selector: 'create-contact-modal',
  imports: [
    AbSectionLabelComponent,
    AddressBookGroupsFieldComponent,
    AddressBookNotesFieldComponent,
    ErrorDisplayComponent,
    ExpansionTogglerComponent,
    ModalContainerComponent,
    SectionDividerComponent,
    TextButtonComponent,
    TextInputComponent,
  ],
  templateUrl: './create-contact-modal.component.html',
  styles: `
    text-input {
      display: block;
      margin: var(--space-2) 0 var(--space-1);
    }

    .groups-toggle {
      display: flex;
      align-items: center;
      justify-content: space-between;
      margin-bottom: var(--space-2);
    }
  `,
})
export class CreateContactModalComponent {
  protected readonly data = inject<{ groupChoices: GroupChoices }>(MAT_DIALOG_DATA);
  protected readonly dialog = inject(MatDialogRef<CreateContactModalComponent, AddressBookContact>);
  private readonly api = inject(AddressBookApiService);

  /**
   * Templates see only the members of their class, so the imported function is made one.
   */
  protected readonly unlessEmail = unlessEmail;
  /**
   * Starts from an empty form value rather than null, since the lines below read its `email` and
   * `groups` at once.
   */
  protected readonly contact = new FormDraft(AddressBookContact._emptyFormValue());
  /**
   * The email alone decides: a contact without a name passes, one with a name but no valid email
   * doesn't.
   */
  protected readonly isValid = computed(() => isValidEmail(this.contact.value().email));
  /**
   * Reads the draft once, at the start: open if it already holds groups, folded for an empty list.
   * It doesn't follow the draft afterwards, so clearing the last group doesn't fold the section
   * under the user's hands.
   */
  protected readonly areGroupsShown = signal(this.contact.value().groups.length > 0);
  protected readonly isSaving = signal(false);
  protected readonly error = signal<string | null>(null);

  protected toggleGroups(): void {
    this.areGroupsShown.update((isShown) => !isShown);
  }

  protected async submitNewContact(): Promise<void> {
    // Guards the request itself, whichever control led here: with an invalid email or a save under
    // way nothing is sent.
    if (!this.isValid() || this.isSaving()) return;
    this.isSaving.set(true);
    const outcome = await this.api.createContact(this.contact.value());
    if (outcome.kind === 'taken') {
      // `isSaving` is not reset here, which keeps a second contact from being created while the
      // dialog closes.
      this.dialog.close(outcome.reply);
      return;
    }
    this.isSaving.set(false);
    // An earlier error is not cleared when a new try starts; the text of the next refusal
    // overwrites it.
    this.error.set(this.api.textOf(outcome, 'addressBook.errors.contacts.defaultCreate'));
  }
}
