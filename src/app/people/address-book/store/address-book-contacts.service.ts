/*
 * Carries out what the user does with contacts: searching, selecting, editing, creating, archiving
 * and adding to groups. Requests go from the API service through `AddressBookCalls`, and results
 * land in the shared store, from which selection and address are then brought in line. An edit
 * starts and ends in `setIsEditingSelectedContact`; `contactFormStart` is both the base for the
 * differences and the mark of that one edit. While it lasts, new lists leave the selected contact
 * alone.
 */
import { Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { sameStill, whileSame } from '@app/core/utils/still';
import type { FormState } from '@app/ui/forms/base/form-state';
import { ContactBrowserViewType } from '@app/ui/records/contact-browser-view-type';
import { AddressBookModalService } from '../dialogs/address-book-modal.service';
import { AddressBookActions, AddressBookViewActions } from '../model/actions';
import { AddressBookViewType } from '../model/codes';
import type { AddressBookContact, AddressBookContactRecord } from '../model/contact';
import type { AbContactFormValue } from '../model/contact-form';
import { countryCodeFromId } from '../model/country';
import { AddressBookAddress } from './address-book-address.service';
import { AddressBookApiService } from './address-book-api.service';
import { AddressBookCalls } from './address-book-calls.service';
import { AddressBookStore, findRecord } from './address-book.store';
import { partialContactOf } from './partial-contact';

/** What the user does with contacts. */
@Injectable({ providedIn: 'root' })
export class AddressBookContactsService {
  private readonly store = inject(AddressBookStore);
  private readonly calls = inject(AddressBookCalls);
  private readonly api = inject(AddressBookApiService);
  private readonly modals = inject(AddressBookModalService);
  private readonly address = inject(AddressBookAddress);
  private readonly vexaService = inject(VexaService);
  /**
   * Taken once and read again after `setState` calls, so this class relies on the store handing
   * out an object that stays current. Values destructured from it are snapshots.
   */
  private readonly state = this.store.getState();

  /**
   * Handed to the dialogs as a signal, so they can read the choices as they are at that moment,
   * not as they were on opening.
   */
  private readonly groupChoices = this.store.selectSignal((state) => state.groupChoices);
  /**
   * The last query, kept to repeat it when `gone$` fires and to recognise replies to an older one.
   */
  private contactsQuery = {};

  constructor() {
    this.calls.gone$.subscribe(() => this.fetchContacts(this.contactsQuery));
  }

  fetchContacts(query: { search?: string } = {}): void {
    this.contactsQuery = query;
    this.store.setState({ contactsSearchTerm: query.search ?? null });
    // What was typed last holds, in whatever order the replies come.
    const reply$ = this.api.fetchContacts(query).pipe(whileSame(() => this.contactsQuery));
    // Has to be set up before the request starts, as it compares the list of now with the one in
    // the store when the reply comes. If a save has replaced the list meanwhile, the same query is
    // sent again.
    const isSameList = sameStill(() => this.state.contacts);
    this.calls.loadList(AddressBookViewType.Contacts, reply$, {
      flag: 'isLoadingContacts',
      // One from before the user's last change would undo it on the screen.
      next: (contacts) => (isSameList() ? this.takeContacts(contacts) : this.fetchContacts(query)),
    });
  }

  private takeContacts(contacts: AddressBookContact[]): void {
    // Read before the new list is stored, so `selectedContact` is the one that was shown until
    // now.
    const { selectedContact, isEditingSelectedContact, contactsSearchTerm } = this.state;
    this.store.setContacts(contacts);
    // During an edit the selection stays, even if the new list lacks the contact, so the form
    // doesn't lose its subject. `setIsEditingSelectedContact` makes up for it at the end.
    if (!isEditingSelectedContact) {
      const named = this.address.findNamed(AddressBookViewType.Contacts, contacts);
      // A search may leave out the one shown; otherwise he has been deleted.
      const leftOut = contactsSearchTerm ? selectedContact : null;
      // The contact in the address goes first, then the fresh copy of the one shown. With 7 shown
      // and a list of 2 and 5, a search keeps 7, while a full list leaves the detail and selects
      // the first contact.
      const shown = named ?? findRecord(contacts, selectedContact?.id) ?? leftOut;
      if (selectedContact && !shown) this.address.leaveDetail(AddressBookViewType.Contacts);
      this.store.setState({ selectedContact: shown ?? this.state.contacts[0] ?? null });
    }
    // Reads the selection from the state again, because the block above may have replaced it.
    this.address.follow(AddressBookViewType.Contacts, this.state.selectedContact);
  }

  handleContactRowClick(selectedContact: AddressBookContact): void {
    this.store.setState({ selectedContact, currentMobileView: ContactBrowserViewType.Detail });
    this.address.open(AddressBookViewType.Contacts, selectedContact);
  }

  openCreateContactModal(): void {
    this.modals.createContactViaModal(this.groupChoices).subscribe((contact) => {
      if (!contact) return;
      this.store.setContacts([...this.state.contacts, contact]);
      this.calls.notifySuccess('addressBook.alert.contactCreated.success');
    });
  }

  setIsEditingSelectedContact(isEditing: boolean): void {
    const { CancelSelectedContactChanges, SaveSelectedContactChanges } = AddressBookActions;
    // Starting an edit stores a fresh form start and drops the old form state. Ending it clears
    // both and gives back the actions of the view that is selected.
    this.store.setState({
      isEditingSelectedContact: isEditing,
      contactFormStart: isEditing ? this.formStartOf(this.state.selectedContact) : null,
      contactFormState: null,
      availableActions: isEditing
        ? [CancelSelectedContactChanges, SaveSelectedContactChanges]
        : AddressBookViewActions[this.state.selectedBrowseView],
    });
    const { contacts, selectedContact } = this.state;
    // True when a list that came during the edit no longer has the contact. That list is then
    // applied once more, now that the selection may change.
    const isGone = !!selectedContact && !findRecord(contacts, selectedContact.id);
    if (isGone && !isEditing) this.takeContacts(contacts);
  }

  /** The form offers the user's own country where none is known, which by itself changes nothing. */
  private formStartOf(contact: AddressBookContact | null): AbContactFormValue | null {
    const value = contact?._ext.abContactFormValue;
    if (!value) return null;
    const ownCountry = countryCodeFromId(this.vexaService.userDealerCountry);
    const countryCode = value.dealer.countryCode ?? ownCountry;
    // Builds a new object each time, even for the same contact. Saving relies on this to tell one
    // edit from the next by identity.
    return { ...value, dealer: { ...value.dealer, countryCode } };
  }

  setContactFormState(contactFormState: FormState<AbContactFormValue>): void {
    // A form state that arrives after the edit has ended would otherwise remain in the store.
    if (this.state.isEditingSelectedContact) this.store.setState({ contactFormState });
  }

  saveSelectedContactChanges(): void {
    const { contactFormStart: before, contactFormState, isLoadingContact } = this.state;
    // A save under way blocks a second one. Like an invalid form, it leaves the edit open.
    if (!before || !contactFormState?.formValue || isLoadingContact) return;
    if (!contactFormState.isValid) return;

    // Compared with the start that already holds the offered country, so that country alone yields
    // no difference. An empty result closes the form without a request.
    const partial = partialContactOf(before, contactFormState.formValue);
    if (Object.keys(partial).length) void this.updateSelectedContactAsync(partial);
    else this.setIsEditingSelectedContact(false);
  }

  async updateSelectedContactAsync(partial: Partial<AddressBookContactRecord>): Promise<void> {
    // Both are taken before the wait, because the user may cancel, select or edit something else
    // before the answer comes. The contact also serves as the base against which `changeContact`
    // joins the groups.
    const { selectedContact, contactFormStart } = this.state;
    if (!selectedContact) return;
    await this.calls.change(this.api.changeContact(selectedContact, partial), {
      flag: 'isLoadingContact',
      next: (changed) => {
        // The list gets the changed contact before the edit is closed, as closing looks the
        // selected contact up in that list.
        this.store.putContacts([changed]);
        // False if the user has cancelled, which sets the start to null, or has begun another
        // edit, which sets a new object. A late answer then doesn't close the newer form.
        const isStillEdited = this.state.contactFormStart === contactFormStart;
        if (isStillEdited) this.setIsEditingSelectedContact(false);
        this.calls.notifySuccess('addressBook.alert.contactUpdated.success');
      },
      failed: 'addressBook.alert.contactUpdated.error',
    });
  }

  resendInviteToSelectedContact(): void {
    const { selectedContact } = this.state;
    if (!selectedContact) return;
    void this.calls.change(this.api.resendInvite(selectedContact.id), {
      flag: 'isResendingInvite',
      next: () => this.calls.notifySuccess('addressBook.alert.resendInvite.success'),
      failed: 'addressBook.alert.resendInvite.error',
    });
  }

  archiveSelectedContact(): void {
    const { selectedContact } = this.state;
    if (selectedContact) this.archiveContacts([selectedContact.id]);
  }

  archiveCheckedContacts(): void {
    this.archiveContacts(this.store.checkedIds(AddressBookViewType.Contacts));
  }

  archiveContacts(ids: number[]): void {
    // Without ids there is nothing to confirm, so no dialog opens.
    if (!ids.length) return;
    this.modals.confirmDeleteContacts(ids.length).subscribe(() =>
      this.calls.change(this.api.archiveContacts(ids), {
        flag: 'isLoadingContact',
        next: () => this.removeContacts(ids),
        failed: 'addressBook.alert.contactsRemoved.error',
      }),
    );
  }

  private removeContacts(ids: number[]): void {
    const { contacts, selectedContact } = this.state;
    const remaining = contacts.filter(({ id }) => !ids.includes(id));
    // Only if the selected contact was archived does the selection move, to the first one left or
    // to null, and the mobile view return to the list. Otherwise the spread of false adds nothing
    // and both stay.
    const isSelectedGone = !!selectedContact && ids.includes(selectedContact.id);
    this.store.setState({
      contacts: remaining,
      ...(isSelectedGone && {
        selectedContact: remaining[0] ?? null,
        currentMobileView: ContactBrowserViewType.Browser,
      }),
    });
    this.store.clearCheckedSelections(AddressBookViewType.Contacts);
    // Has to follow `setState`, since it reads the selection just made.
    this.address.follow(AddressBookViewType.Contacts, this.state.selectedContact);
    this.calls.notifySuccess('addressBook.alert.contactsRemoved.success');
  }

  addCheckedContactsToGroup(): void {
    const ids = this.store.checkedIds(AddressBookViewType.Contacts);
    // Checked ids that the present list doesn't have fall out here. If none remain, the dialog
    // doesn't open.
    const checkedContacts = this.state.contacts.filter(({ id }) => ids.includes(id));
    if (!checkedContacts.length) return;
    this.modals
      .addContactsToGruopsViaModal({ checkedContacts, groupChoices: this.groupChoices })
      .subscribe((changed) => {
        // Without changed contacts the checks stay, so the user can go on with the same choice.
        if (!changed?.length) return;
        this.store.putContacts(changed);
        this.store.clearCheckedSelections(AddressBookViewType.Contacts);
        this.calls.notifySuccess('addressBook.alert.contactsUpdated.success');
      });
  }
}
