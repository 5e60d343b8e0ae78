/*
 * Adds the handling of contacts to the store class itself, on top of the loading, messages and
 * address handling of `AddressBookBase`. An edit keeps the contact as it was in `savedContact`,
 * which serves as the base for the differences, as the copy to put back on cancelling and as the
 * mark of that edit. A save puts the new values into the list before the request goes out. The
 * order in which `savedContact` is cleared and the edit is closed therefore matters.
 */
import { whileSame } from '@app/core/utils/still';
import type { FormState } from '@app/ui/forms/base/form-state';
import { ContactBrowserViewType } from '@app/ui/records/contact-browser-view-type';
import { AddressBookActions, AddressBookViewActions } from '../model/actions';
import { AddressBookViewType } from '../model/codes';
import { AddressBookContact, type AddressBookContactRecord } from '../model/contact';
import { AbContactFormUtils, type AbContactFormValue } from '../model/contact-form';
import { AddressBookBase } from './address-book-base';
import { findRecord } from './address-book.store';
import { partialContactOf } from './partial-contact';

/** What the user does with contacts. */
export abstract class AddressBookContacts extends AddressBookBase {
  /**
   * Replaced by each fetch; a reply that belongs to an earlier query is recognised by it.
   */
  private contactsQuery = {};

  fetchContacts(query: { search?: string } = {}): void {
    this.contactsQuery = query;
    this.setState({ contactsSearchTerm: query.search ?? null });
    // What was typed last holds, in whatever order the replies come.
    const reply$ = this.api.fetchContacts(query).pipe(whileSame(() => this.contactsQuery));
    this.loadList(AddressBookViewType.Contacts, reply$, {
      flag: 'isLoadingContacts',
      next: (contacts) => this.takeContacts(contacts),
    });
  }

  private takeContacts(contacts: AddressBookContact[]): void {
    const { selectedContact, isEditingSelectedContact } = this.state;
    this.setState({ contacts });
    // A list that arrives during an edit is stored, but the contact being edited stays selected.
    if (!isEditingSelectedContact) {
      const named = this.findNamedByRoute(AddressBookViewType.Contacts, contacts);
      // Falls back to the old object when the list lacks it, as in a search: with 7 selected and a
      // list of 2 and 5, 7 stays. The first contact is therefore chosen only when nothing was
      // selected and the address names none.
      const refreshed = findRecord(contacts, selectedContact?.id) ?? selectedContact;
      const first = this.state.contacts[0] ?? null;
      this.setState({ selectedContact: named ?? refreshed ?? first });
    }
    // Called during an edit too, but `bringRouteInLine` then leaves the address alone because work
    // is pending.
    this.bringRouteInLine(AddressBookViewType.Contacts, this.state.selectedContact);
  }

  handleContactRowClick(selectedContact: AddressBookContact): void {
    this.setState({ selectedContact, currentMobileView: ContactBrowserViewType.Detail });
  }

  openCreateContactModal(): void {
    this.modals.createContactViaModal(this.state.groupChoices).subscribe((contact) => {
      if (!contact) return;
      // Builds a new array with the contact at the end instead of changing the one in the state.
      this.setState({ contacts: [...this.state.contacts, contact] });
      this.notifySuccess('addressBook.alert.contactCreated.success');
    });
  }

  setIsEditingSelectedContact(isEditing: boolean): void {
    const { savedContact } = this.state;
    // Takes back what a failed save has left in the list.
    if (!isEditing && savedContact) this.putContacts([savedContact]);
    const { CancelSelectedContactChanges, SaveSelectedContactChanges } = AddressBookActions;
    // The contact is remembered on starting, before a save can alter it, and forgotten on ending.
    // The form state is dropped both times, so an edit never starts with the input of the last
    // one.
    this.setState({
      isEditingSelectedContact: isEditing,
      savedContact: isEditing ? this.state.selectedContact : null,
      contactFormState: null,
      availableActions: isEditing
        ? [CancelSelectedContactChanges, SaveSelectedContactChanges]
        : AddressBookViewActions[this.state.selectedBrowseView],
    });
  }

  setContactFormState(contactFormState: FormState<AbContactFormValue>): void {
    // Form states that come in after the edit has ended are ignored.
    if (this.state.isEditingSelectedContact) this.setState({ contactFormState });
  }

  saveSelectedContactChanges(): void {
    const { savedContact, contactFormState, isLoadingContact } = this.state;
    // Taken from `savedContact`, not from the list, which may already hold the values of a save
    // that failed. Compared with those, a second attempt would find no difference.
    const before = savedContact?._ext.abContactFormValue;
    if (!before || !contactFormState?.formValue || isLoadingContact) return;
    if (!contactFormState.isValid) return;

    const diff = AbContactFormUtils.getDiff(before, contactFormState.formValue);
    const partial = partialContactOf(diff);
    // Both must hold: the form reports changes, and they yield at least one field to send.
    // Otherwise the edit just closes.
    const isChanged = contactFormState.hasChanges && Object.keys(partial).length > 0;
    if (isChanged) this.updateSelectedContactAsync(partial);
    else this.setIsEditingSelectedContact(false);
  }

  updateSelectedContactAsync(partial: Partial<AddressBookContactRecord>): void {
    const { selectedContact, savedContact } = this.state;
    if (!selectedContact) return;
    // Extends the merged record anew, so the display fields fit the new values and not the old
    // ones.
    const updated = AddressBookContact.toExtended({ ...selectedContact, ...partial });
    // Shows the new values before there is an answer. Until then `savedContact` is the way back.
    this.putContacts([updated]);
    this.run(this.api.patchContact(updated.id, partial), {
      flag: 'isLoadingContact',
      next: () => {
        // Worked out before the next line clears `savedContact`, which would change the result. It
        // is false once the user has cancelled or begun another edit.
        const isStillEdited = this.state.savedContact === savedContact;
        // Cleared first, because `setIsEditingSelectedContact(false)` would otherwise put the old
        // contact back over the saved one.
        if (isStillEdited) this.setState({ savedContact: null });
        // Put in again, as a list fetched or an edit cancelled in the meantime may have brought
        // back the old values.
        this.putContacts([updated]);
        if (isStillEdited) this.setIsEditingSelectedContact(false);
        this.notifySuccess('addressBook.alert.contactUpdated.success');
      },
      // Neither ends the edit nor restores the list: the input stays for another attempt, and
      // cancelling takes the values back.
      error: () => this.notifyError('addressBook.alert.contactUpdated.error'),
    });
  }

  resendInviteToSelectedContact(): void {
    const { selectedContact } = this.state;
    if (!selectedContact) return;
    this.run(this.api.resendInvite(selectedContact.id), {
      flag: 'isResendingInvite',
      next: () => this.notifySuccess('addressBook.alert.resendInvite.success'),
      error: () => this.notifyError('addressBook.alert.resendInvite.error'),
    });
  }

  archiveSelectedContact(): void {
    const { selectedContact } = this.state;
    if (selectedContact) this.archiveContacts([selectedContact.id]);
  }

  archiveCheckedContacts(): void {
    this.archiveContacts(this.checkedIds(AddressBookViewType.Contacts));
  }

  archiveContacts(ids: number[]): void {
    // An empty choice ends here, before a dialog could ask about no contacts.
    if (!ids.length) return;
    this.modals.confirmDeleteContacts(ids.length).subscribe(() =>
      this.run(this.api.archiveContacts(ids), {
        flag: 'isLoadingContacts',
        next: () => this.removeContacts(ids),
        error: () => this.notifyError('addressBook.alert.contactsRemoved.error'),
      }),
    );
  }

  private removeContacts(ids: number[]): void {
    const { contacts, selectedContact } = this.state;
    const remaining = contacts.filter(({ id }) => !ids.includes(id));
    // The selection moves only if the selected contact is among those removed. With 2, 5 and 7
    // listed and 2 selected, removing 2 selects 5; removing 7 leaves 2 selected. An empty rest
    // gives null.
    const isSelectedGone = !!selectedContact && ids.includes(selectedContact.id);
    this.setState({
      contacts: remaining,
      selectedContact: isSelectedGone ? (remaining[0] ?? null) : selectedContact,
    });
    this.clearCheckedSelections(AddressBookViewType.Contacts);
    this.notifySuccess('addressBook.alert.contactsRemoved.success');
  }

  addCheckedContactsToGroup(): void {
    const ids = this.checkedIds(AddressBookViewType.Contacts);
    // Takes the contacts from the present list, so checked ids that it lacks are left out.
    const checkedContacts = this.state.contacts.filter(({ id }) => ids.includes(id));
    if (!checkedContacts.length) return;
    // The dialog gets the choices as they are on opening, a value and not a signal.
    const { groupChoices } = this.state;
    this.modals
      .addContactsToGruopsViaModal({ checkedContacts, groupChoices })
      .subscribe((changed) => {
        // When the dialog ends without changed contacts, list and checks stay as they were.
        if (!changed?.length) return;
        this.putContacts(changed);
        this.clearCheckedSelections(AddressBookViewType.Contacts);
        this.notifySuccess('addressBook.alert.contactsUpdated.success');
      });
  }
}
