/*
 * Runs the address book page by passing work between the store, the address and the services for
 * contacts, groups and requests. Entering the page goes through open and later changes of the
 * address through followAddress; both use setSelectedView, which writes the fields of a view in
 * one go and starts its loading. Another record within the same view changes the selection and the
 * mobile view, and leaves the ticks alone. Actions from the bar come in as ids and are handed on
 * to the contacts or groups service.
 */
import { Injectable, inject } from '@angular/core';
import { ContactBrowserViewType } from '@app/ui/records/contact-browser-view-type';
import { AddressBookSelectedLabels, AddressBookViewActions } from '../model/actions';
import { AddressBookActionId, AddressBookViewType } from '../model/codes';
import { emptyCheckedSelections } from '../model/state';
import { AddressBookAddress } from './address-book-address.service';
import { AddressBookContactsService } from './address-book-contacts.service';
import { AddressBookGroupsService } from './address-book-groups.service';
import { AddressBookRequestsService } from './address-book-requests.service';
import { AddressBookStore } from './address-book.store';

const { Contacts, Groups, Requests } = AddressBookViewType;

/** What the page of the address book does as a whole: its views, its bar of actions, leaving it. */
@Injectable({ providedIn: 'root' })
export class AddressBookService {
  private readonly store = inject(AddressBookStore);
  private readonly address = inject(AddressBookAddress);
  private readonly contacts = inject(AddressBookContactsService);
  private readonly groups = inject(AddressBookGroupsService);
  private readonly requests = inject(AddressBookRequestsService);
  /**
   * Taken once and read in later calls, so the methods below depend on this object showing the
   * store's current values.
   */
  private readonly state = this.store.getState();

  open(): void {
    const { view } = this.address;
    this.setSelectedView(view);
    // Fetched here whatever the view is, since setSelectedView loads nothing for Contacts. With
    // Groups shown, the groups come from setSelectedView, then contacts and requests from here, so
    // each list is asked for once.
    this.contacts.fetchContacts();
    // The view shown loads its own.
    if (view !== Groups) this.groups.fetchGroupsAndSelectedGroupMembers();
    if (view !== Requests) this.requests.fetchRequests();
  }

  followAddress(): void {
    if (this.address.view === this.state.selectedBrowseView) this.selectRecordOfRoute();
    else this.setSelectedView(this.address.view);
  }

  setSelectedView(view: AddressBookViewType): void {
    // Runs before mobileViewOfAddress below, which reads the record id that the address holds
    // after the reset.
    this.address.reset();
    this.store.setState({
      checkedSelections: emptyCheckedSelections(),
      selectedBrowseView: view,
      availableActions: AddressBookViewActions[view],
      selectedRecordsDisplay: AddressBookSelectedLabels[view],
      currentMobileView: this.mobileViewOfAddress(),
    });
    if (view === Groups) this.groups.fetchGroupsAndSelectedGroupMembers();
    if (view === Requests) this.requests.fetchRequests();
  }

  /** For an address that names another record of the view already shown. */
  private selectRecordOfRoute(): void {
    this.store.setMobileViewType(this.mobileViewOfAddress());
    // A record that isn't found in the loaded list leaves the earlier selection as it was.
    const contact = this.address.findNamed(Contacts, this.state.contacts);
    if (contact) this.store.setState({ selectedContact: contact });
    const group = this.address.findNamed(Groups, this.state.groups);
    if (group) this.groups.selectGroup(group);
  }

  private mobileViewOfAddress(): ContactBrowserViewType {
    return this.address.recordId ? ContactBrowserViewType.Detail : ContactBrowserViewType.Browser;
  }

  /** On phones, from the detail. */
  backToList(): void {
    this.store.setMobileViewType(ContactBrowserViewType.Browser);
    this.address.follow(this.state.selectedBrowseView, null);
  }

  handleAction(actionId: string): void {
    if (actionId === AddressBookActionId.ArchiveContacts) this.contacts.archiveCheckedContacts();
    if (actionId === AddressBookActionId.AddContactsToGroup) {
      this.contacts.addCheckedContactsToGroup();
    }
    if (actionId === AddressBookActionId.DeleteGroups) this.groups.archiveCheckedGroups();
    if (actionId === AddressBookActionId.SaveSelectedContactChanges) {
      this.contacts.saveSelectedContactChanges();
    }
    if (actionId === AddressBookActionId.CancelSelectedContactChanges) {
      this.contacts.setIsEditingSelectedContact(false);
    }
  }

  onNavigateAwayFromAddressBook(): void {
    // Open edits and ticks are what the store's hasPendingWork looks at, so both are dealt with on
    // leaving.
    this.endEditing();
    this.store.clearAllCheckedSelections();
  }

  endEditing(): void {
    if (this.state.isEditingSelectedContact) this.contacts.setIsEditingSelectedContact(false);
    if (this.state.isEditingSelectedGroup) this.groups.setIsEditingSelectedGroup(false);
  }
}
