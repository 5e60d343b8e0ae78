/*
 * Carries out the user's work on contacts, groups and requests, all kept in the one state
 * inherited from AddressBookStore. Requests to the server go through run, which switches a loading
 * flag and drops replies meant for a former user; whileSame is added where a newer search or
 * another selected group would make a reply stale. Replies are written into the state, often with
 * a toast. Contact and group lists that arrive also settle the selection, with the record named by
 * the address first, and may then bring the address in line with it.
 */
import { Injectable, inject } from '@angular/core';
import type { FormState } from '@app/forms/base/form-state';
import { ComponentName } from '@app/shell/common/component-name';
import { NavService } from '@app/shell/navigation/nav.service';
import { NotificationClassName } from '@app/shell/notifications/notification-types';
import { NotificationService } from '@app/shell/notifications/notification.service';
import { whileSame } from '@app/shell/utils/still';
import { assertRequired } from '@app/shell/utils/values';
import { Observable, Subject, take } from 'rxjs';
import { ContactBrowserViewType } from '../contact-browser/contact-browser-view-type';
import { AddressBookModalService } from '../dialogs/address-book-modal.service';
import {
  AddressBookActions,
  AddressBookSelectedLabels,
  AddressBookViewActions,
} from '../model/actions';
import {
  AddressBookActionId,
  AddressBookRequestState,
  AddressBookRouteParam,
  AddressBookViewType,
} from '../model/codes';
import { AddressBookContact, type AddressBookContactRecord } from '../model/contact';
import { AbContactFormUtils, type AbContactFormValue } from '../model/contact-form';
import { AddressBookGroup } from '../model/group';
import {
  AddressBookRequests,
  hasInviteRequestParams,
  type AddressBookRequest,
} from '../model/request';
import { emptyCheckedSelections, type AddressBookState } from '../model/state';
import { AddressBookApiService } from './address-book-api.service';
import { AddressBookStore, findRecord } from './address-book.store';
import { partialContactOf } from './partial-contact';

/**
 * A flag says which part of the page is busy, not which call is running: isLoadingContacts serves
 * loading, archiving, following back and removing a member from a group.
 */
type LoadingFlag =
  | 'isLoadingContacts'
  | 'isLoadingContact'
  | 'isLoadingGroups'
  | 'isLoadingGroupMembers'
  | 'isLoadingRequests'
  | 'isResendingInvite';

/**
 * Without an error handler a failed call only lowers its flag, and no toast is shown.
 */
interface Reaction<T> {
  flag: LoadingFlag;
  next: (reply: T) => void;
  error?: (failure: unknown) => void;
}

const toastOptions = { className: NotificationClassName.StandardAlert };

/** All that the user does in the address book. */
@Injectable({ providedIn: 'root' })
export class AddressBookService extends AddressBookStore {
  private readonly api = inject(AddressBookApiService);
  private readonly modals = inject(AddressBookModalService);
  private readonly navService = inject(NavService);
  private readonly notifications = inject(NotificationService);

  /** After each load, a failed one included. */
  readonly requestsFinishedLoading$ = new Subject<void>();

  /** The record that the address named last. A click on another one holds until the address changes. */
  private followedRoute: string | null = null;
  /**
   * The query of the latest fetchContacts, by which a reply is recognised as still wanted.
   */
  private contactsQuery = {};

  // Views

  setSelectedView(view: AddressBookViewType): void {
    // Lets the address choose the record again in the view that is entered now.
    this.followedRoute = null;
    this.setState({
      checkedSelections: emptyCheckedSelections(),
      selectedBrowseView: view,
      availableActions: AddressBookViewActions[view],
      selectedRecordsDisplay: AddressBookSelectedLabels[view],
      contactsSearchTerm: null,
    });
    // Contacts aren't fetched here; a caller that needs them fresh calls fetchContacts.
    if (view === AddressBookViewType.Groups) this.fetchGroupsAndSelectedGroupMembers();
    if (view === AddressBookViewType.Requests) this.fetchRequests();
  }

  setMobileViewType(currentMobileView: ContactBrowserViewType): void {
    this.setState({ currentMobileView });
  }

  /** For an address that names another record of the view already shown. */
  selectRecordOfRoute(): void {
    const { contacts, groups } = this.state;
    // At most one of the two lookups finds a record, as the address names one view. A group goes
    // through selectGroup because its members have to be fetched, too.
    const contact = this.findNamedByRoute(AddressBookViewType.Contacts, contacts);
    if (contact) this.setState({ selectedContact: contact });
    const group = this.findNamedByRoute(AddressBookViewType.Groups, groups);
    if (group) this.selectGroup(group);
  }

  handleAction(actionId: string): void {
    if (actionId === AddressBookActionId.ArchiveContacts) this.archiveCheckedContacts();
    if (actionId === AddressBookActionId.AddContactsToGroup) this.addCheckedContactsToGroup();
    if (actionId === AddressBookActionId.DeleteGroups) this.archiveCheckedGroups();
    if (actionId === AddressBookActionId.SaveSelectedContactChanges) {
      this.saveSelectedContactChanges();
    }
    if (actionId === AddressBookActionId.CancelSelectedContactChanges) {
      this.setIsEditingSelectedContact(false);
    }
  }

  /** Something that leaving the page would lose. */
  hasPendingWork(): boolean {
    // Editing counts in whichever view it happens, ticks only in the view shown. Two ticked
    // contacts in the Contacts view are enough. bringRouteInLine relies on this as well, to leave
    // the address alone during such work.
    const { checkedCounts, selectedBrowseView } = this.state;
    return this.isEditing() || checkedCounts[selectedBrowseView] > 0;
  }

  onNavigateAwayFromAddressBook(): void {
    this.endEditing();
    this.clearAllCheckedSelections();
  }

  /**
   * Each setter also resets availableActions, so it is called only for what is really being
   * edited.
   */
  endEditing(): void {
    if (this.state.isEditingSelectedContact) this.setIsEditingSelectedContact(false);
    if (this.state.isEditingSelectedGroup) this.setIsEditingSelectedGroup(false);
  }

  private isEditing(): boolean {
    return this.state.isEditingSelectedContact || this.state.isEditingSelectedGroup;
  }

  // Contacts

  fetchContacts(query: { search?: string } = {}): void {
    this.contactsQuery = query;
    this.setState({ contactsSearchTerm: query.search ?? null });
    // What was typed last holds, in whatever order the replies come.
    const reply$ = this.api.fetchContacts(query).pipe(whileSame(() => this.contactsQuery));
    this.run(reply$, {
      flag: 'isLoadingContacts',
      next: (contacts) => this.takeContacts(contacts),
    });
  }

  /**
   * An open edit keeps its record, whatever the new list holds. Otherwise the record named by the
   * address comes first, then the fresh version of the selection, then the old one if the list
   * lacks it, then the first row. With contact 7 selected and a reply of 3 and 9, 7 stays; with
   * nothing selected, 3 is taken.
   */
  private takeContacts(contacts: AddressBookContact[]): void {
    const { selectedContact, isEditingSelectedContact } = this.state;
    this.setState({ contacts });
    if (!isEditingSelectedContact) {
      const named = this.findNamedByRoute(AddressBookViewType.Contacts, contacts);
      const refreshed = findRecord(contacts, selectedContact?.id) ?? selectedContact;
      // Read back from the state and not from the reply, so that it is the first in the store's
      // order.
      const first = this.state.contacts[0] ?? null;
      this.setState({ selectedContact: named ?? refreshed ?? first });
    }
    // During an edit this changes nothing, since pending work holds the address.
    this.bringRouteInLine(AddressBookViewType.Contacts, this.state.selectedContact);
  }

  /**
   * The address may go on naming another record. Once that one has been followed, a reload of the
   * list keeps the choice made here.
   */
  handleContactRowClick(selectedContact: AddressBookContact): void {
    this.setState({ selectedContact, currentMobileView: ContactBrowserViewType.Detail });
  }

  openCreateContactModal(): void {
    this.modals.createContactViaModal(this.state.groupChoices).subscribe((contact) => {
      if (!contact) return;
      this.setState({ contacts: [...this.state.contacts, contact] });
      this.notifySuccess('addressBook.alert.contactCreated.success');
    });
  }

  /**
   * Beginning an edit stores the selected contact as savedContact, which serves as the base of the
   * later diff and as the version that a cancel brings back. Only the cancel action is offered at
   * first; saving is added by setContactFormState.
   */
  setIsEditingSelectedContact(isEditing: boolean): void {
    const { savedContact } = this.state;
    // Takes back what a failed save has left in the list.
    if (!isEditing && savedContact) this.putContacts([savedContact]);
    this.setState({
      isEditingSelectedContact: isEditing,
      savedContact: isEditing ? this.state.selectedContact : null,
      contactFormState: null,
      availableActions: isEditing
        ? [AddressBookActions.CancelSelectedContactChanges]
        : AddressBookViewActions[this.state.selectedBrowseView],
    });
  }

  setContactFormState(contactFormState: FormState<AbContactFormValue>): void {
    // A report from the form after the edit has ended would otherwise bring the edit actions back.
    if (!this.state.isEditingSelectedContact) return;
    const { CancelSelectedContactChanges, SaveSelectedContactChanges } = AddressBookActions;
    // A changed but invalid form can only be cancelled.
    const canSave = contactFormState.hasChanges && contactFormState.isValid;
    this.setState({
      contactFormState,
      availableActions: canSave
        ? [CancelSelectedContactChanges, SaveSelectedContactChanges]
        : [CancelSelectedContactChanges],
    });
  }

  saveSelectedContactChanges(): void {
    const { savedContact, contactFormState, isLoadingContact } = this.state;
    const before = savedContact?._ext.abContactFormValue;
    // The loading check keeps a second click from sending the same change again while the first
    // call runs.
    if (!before || !contactFormState?.formValue || isLoadingContact) return;
    if (!contactFormState.isValid) return;

    // The base is the contact as it was when the edit began, because the list may already carry
    // the values of a failed save.
    const diff = AbContactFormUtils.getDiff(before, contactFormState.formValue);
    const partial = partialContactOf(diff);
    // A form can report changes that leave no field to send; the edit then closes without a
    // request.
    const isChanged = contactFormState.hasChanges && Object.keys(partial).length > 0;
    if (isChanged) this.updateSelectedContactAsync(partial);
    else this.setIsEditingSelectedContact(false);
  }

  /**
   * Shows the change at once and sends only the changed fields. After a failure the edit stays
   * open with the new values, so the user can save again or cancel.
   */
  updateSelectedContactAsync(partial: Partial<AddressBookContactRecord>): void {
    const { selectedContact, savedContact } = this.state;
    if (!selectedContact) return;
    const updated = AddressBookContact.toExtended({ ...selectedContact, ...partial });
    this.putContacts([updated]);
    this.run(this.api.patchContact(updated.id, partial), {
      flag: 'isLoadingContact',
      next: () => {
        // The user may have cancelled and begun another edit before the reply came. savedContact
        // then differs, and this reply must not close that edit.
        const isStillEdited = this.state.savedContact === savedContact;
        // Has to be emptied before the edit is closed, as closing would put the old contact back
        // over the saved one.
        if (isStillEdited) this.setState({ savedContact: null });
        // Needed a second time because a cancel during the call has put the old version back.
        this.putContacts([updated]);
        if (isStillEdited) this.setIsEditingSelectedContact(false);
        this.notifySuccess('addressBook.alert.contactUpdated.success');
      },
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
    if (!ids.length) return;
    // Any emission counts as a yes, since no value is checked: a declined dialog has to complete
    // without emitting.
    this.modals.confirmDeleteContacts(ids.length).subscribe(() =>
      this.run(this.api.archiveContacts(ids), {
        flag: 'isLoadingContacts',
        next: () => this.removeContacts(ids),
        error: () => this.notifyError('addressBook.alert.contactsRemoved.error'),
      }),
    );
  }

  /**
   * Works on the list as it is when the reply comes. With 4, 5 and 6 listed and 5 archived, a
   * selected 5 gives way to 4, while a selected 6 stays. An emptied list leaves null.
   */
  private removeContacts(ids: number[]): void {
    const { contacts, selectedContact } = this.state;
    const remaining = contacts.filter(({ id }) => !ids.includes(id));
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
    // A ticked id that the list no longer holds drops out, and if none is left no dialog opens.
    const checkedContacts = this.state.contacts.filter(({ id }) => ids.includes(id));
    if (!checkedContacts.length) return;
    const { groupChoices } = this.state;
    this.modals
      .addContactsToGruopsViaModal({ checkedContacts, groupChoices })
      .subscribe((changed) => {
        if (!changed?.length) return;
        this.putContacts(changed);
        this.clearCheckedSelections(AddressBookViewType.Contacts);
        this.notifySuccess('addressBook.alert.contactsUpdated.success');
      });
  }

  // Groups

  fetchGroupsAndSelectedGroupMembers(): void {
    this.run(this.api.fetchGroups(), {
      flag: 'isLoadingGroups',
      next: (groups) => this.takeGroups(groups),
    });
  }

  /**
   * Chooses the selection in the same order as takeContacts, and likewise leaves it alone during
   * an edit.
   */
  private takeGroups(groups: AddressBookGroup[]): void {
    const { selectedGroup, isEditingSelectedGroup } = this.state;
    this.setState({ groups });
    if (!isEditingSelectedGroup) {
      const named = this.findNamedByRoute(AddressBookViewType.Groups, groups);
      const refreshed = findRecord(groups, selectedGroup?.id) ?? selectedGroup;
      this.setState({ selectedGroup: named ?? refreshed ?? this.state.groups[0] ?? null });
    }
    // Comes after the selection is settled, because the group's id is read from the state.
    this.fetchSelectedGroupMembers();
    this.bringRouteInLine(AddressBookViewType.Groups, this.state.selectedGroup);
  }

  fetchSelectedGroupMembers(): void {
    const groupId = this.state.selectedGroup?.id;
    if (!groupId) return;
    // If group 3 was asked for and 8 is selected when the reply comes, the members of 3 are
    // dropped and don't appear under 8.
    const reply$ = this.api
      .fetchGroupMembersListByGroupId(groupId)
      .pipe(whileSame(() => this.state.selectedGroup?.id));
    this.run(reply$, {
      flag: 'isLoadingGroupMembers',
      next: (selectedGroupMembers) => {
        // Looked up at the time of the reply, as the group may have been renamed or removed since
        // the call.
        const group = findRecord(this.state.groups, groupId);
        this.setState({ selectedGroupMembers });
        if (group) {
          // The count that came with the members replaces the group's own, so that the list and
          // the detail agree.
          const { count: contact_count } = selectedGroupMembers;
          this.putGroup(AddressBookGroup.toExtended({ ...group, contact_count }));
        }
      },
    });
  }

  handleGroupRowClick(group: AddressBookGroup): void {
    this.setState({ currentMobileView: ContactBrowserViewType.Detail });
    this.selectGroup(group);
  }

  /**
   * With null the selection is emptied and no members are requested.
   */
  private selectGroup(selectedGroup: AddressBookGroup | null): void {
    this.setState({ selectedGroup });
    this.fetchSelectedGroupMembers();
  }

  createGroupViaModal(): void {
    this.modals.createGroupViaModal().subscribe((group) => {
      if (!group) return;
      this.setState({ groups: [...this.state.groups, group] });
      // A group already selected stays so; the new one is selected only if there is none.
      if (!this.state.selectedGroup) this.selectGroup(group);
      this.notifySuccess('addressBook.alert.groupCreated.success');
    });
  }

  setIsEditingSelectedGroup(isEditingSelectedGroup: boolean): void {
    this.setState({
      isEditingSelectedGroup,
      // The name's form has buttons of its own.
      availableActions: isEditingSelectedGroup
        ? []
        : AddressBookViewActions[this.state.selectedBrowseView],
    });
  }

  updateSelectedGroupTitle(title: string | null): void {
    const { selectedGroup } = this.state;
    if (!title || !selectedGroup) return;
    this.run(this.api.patchGroup(selectedGroup.id, { title }), {
      flag: 'isLoadingGroups',
      next: () => {
        // The new title appears only after the server has taken it, unlike a contact's changes,
        // which show at once.
        this.putGroup(AddressBookGroup.toExtended({ ...selectedGroup, title }));
        this.notifySuccess('addressBook.alert.groupUpdated.success');
      },
      error: (failure) => {
        const defaultKey = 'addressBook.alert.groupUpdated.error';
        // A reason that the API service knows takes the place of the general message.
        this.notifyError(this.api.getKnownErrorOrDefault(failure, defaultKey));
      },
    });
  }

  archiveCheckedGroups(): void {
    this.archiveGroups(this.checkedIds(AddressBookViewType.Groups));
  }

  archiveGroups(ids: number[]): void {
    if (ids.length) this.modals.confirmDeleteGroups().subscribe(() => this.removeGroups(ids));
  }

  deleteSelectedGroup(): void {
    const { selectedGroup } = this.state;
    if (!selectedGroup) return;
    // The id comes from the group selected when the dialog opened, so the group asked about is the
    // one removed even if the selection changes meanwhile.
    this.modals.confirmDeleteGroup().subscribe(() => this.removeGroups([selectedGroup.id]));
  }

  private removeGroups(ids: number[]): void {
    this.run(this.api.archiveGroups(ids), {
      flag: 'isLoadingGroups',
      next: () => this.afterGroupArchived(ids),
      error: () => this.notifyError('addressBook.alert.groupsRemoved.error'),
    });
  }

  private afterGroupArchived(ids: number[]): void {
    const { groups, selectedGroup } = this.state;
    const remaining = groups.filter(({ id }) => !ids.includes(id));
    this.setState({ groups: remaining });
    this.clearCheckedSelections(AddressBookViewType.Groups);
    // Selecting through selectGroup loads the members of the next group as well. If no group is
    // left, null is selected.
    if (selectedGroup && ids.includes(selectedGroup.id)) this.selectGroup(remaining[0] ?? null);
    this.notifySuccess('addressBook.alert.groupsRemoved.success');
  }

  /** The dialog offers every contact: those left out of it would lose their membership. */
  editSelectedGroupMembers(): void {
    const { selectedGroup, selectedGroupMembers } = this.state;
    // While members load, the state may still hold those of the former group, and the dialog would
    // start with the wrong ticks.
    if (!selectedGroup || selectedGroupMembers.groupId !== selectedGroup.id) return;
    // Asks the API directly, so the contact list and the search term on the page stay as they are.
    const reply$ = this.api.fetchContacts().pipe(whileSame(() => this.state.selectedGroup?.id));
    this.run(reply$, {
      flag: 'isLoadingGroupMembers',
      next: (contacts) => this.openMembersModal(selectedGroup.id, this.arrangeContacts(contacts)),
      error: () => this.notifyError('addressBook.alert.editGroupMembers.error'),
    });
  }

  private openMembersModal(groupId: number, allContacts: AddressBookContact[]): void {
    const memberIds = this.state.selectedGroupMembers.members.map(({ id }) => id);
    // Every contact gets an entry: members 2 and 5 among contacts 2, 3 and 5 give { 2: true, 3:
    // false, 5: true }.
    const currentGroupMembersDict = Object.fromEntries(
      allContacts.map(({ id }) => [id, memberIds.includes(id)]),
    );
    this.modals
      .editGroupMembersViaModal({ currentGroupMembersDict, allContacts, groupId })
      .subscribe((result) => {
        if (!result?.didChange) return;
        this.putContacts(result.membersThatChanged);
        this.notifySuccess('addressBook.alert.membersUpdated.success');
        // Members and counts are read from the server again, not worked out from the dialog's
        // result.
        this.fetchGroupsAndSelectedGroupMembers();
      });
  }

  removeContactFromSelectedGroup(member: AddressBookContact | null): void {
    const groupId = this.state.selectedGroup?.id;
    if (!member || !groupId) return;
    // The patch carries the whole list that remains, not the removal. A member of groups 1, 4 and
    // 6 who is taken out of 4 is sent with [1, 6].
    const groups = (member.groups ?? []).filter((id) => id !== groupId);
    this.run(this.api.patchContact(member.id, { groups }), {
      flag: 'isLoadingContacts',
      next: () => {
        this.putContacts([AddressBookContact.toExtended({ ...member, groups })]);
        this.fetchGroupsAndSelectedGroupMembers();
      },
      error: () => this.notifyError('addressBook.alert.contactUpdated.error'),
    });
  }

  // Requests

  fetchRequests(): void {
    this.run(this.api.fetchContactRequests(), {
      flag: 'isLoadingRequests',
      next: (requests) => {
        this.setState({ requests: AddressBookRequests.buildState(requests) });
        // Comes after the state is set, since a subscriber reads pendingCount from it at once.
        this.requestsFinishedLoading$.next();
      },
      error: () => this.requestsFinishedLoading$.next(),
    });
  }

  handleRequestRowClick(selectedRequest: AddressBookRequest): void {
    this.setState({ selectedRequest, currentMobileView: ContactBrowserViewType.Detail });
  }

  updateRequestStatus(state: AddressBookRequestState, id: number): void {
    this.run(this.api.updateRequestStatus(id, state), {
      flag: 'isLoadingRequests',
      next: (request) => {
        // Accepting also empties the selection and follows the owner back. For other states the
        // spread of false adds nothing, and the selection stays.
        const isAccepted = state === AddressBookRequestState.Accepted;
        this.setState({
          requests: AddressBookRequests.replaceRequest(request, this.state.requests),
          ...(isAccepted && { selectedRequest: null }),
        });
        if (isAccepted) this.followBack(request.owner.email);
      },
    });
  }

  /** Whoever was accepted becomes a contact. */
  followBack(email: string | null): void {
    assertRequired(email, 'Failed to follow back.  email is required.');
    // The email comes after the spread, so it replaces the empty value of the form.
    const body = { ...AddressBookContact._emptyFormValue(), email };
    this.run(this.api.createContact(body), {
      flag: 'isLoadingContacts',
      next: (contact) => {
        this.setState({ contacts: [...this.state.contacts, contact] });
        // The new contact shows at once; this load, made without a search, then replaces the list
        // and clears the search term.
        this.fetchContacts();
      },
    });
  }

  /** Asked once after each login. */
  askToNavigateToRequestsPageIfHasPending(): void {
    // The subscription has to stand before fetchRequests, because a Subject doesn't repeat what it
    // sent earlier. Taking one signal keeps later loads from asking again.
    this.requestsFinishedLoading$
      .pipe(
        take(1),
        whileSame(() => this.userScope.current),
      )
      .subscribe(() => this.askAboutPendingRequests());
    this.fetchRequests();
  }

  private askAboutPendingRequests(): void {
    const { pendingCount } = this.state.requests;
    if (!pendingCount || !this.isPlaceToAskAboutRequests()) return;
    this.modals
      .confirmNavigateToPendingRequests(pendingCount)
      .subscribe(() => void this.navService.goToAddressBookView(AddressBookViewType.Requests));
  }

  private isPlaceToAskAboutRequests(): boolean {
    const page = this.navService.componentName();
    // On the requests page the question would lead to where the user already is.
    const isShowingRequests =
      page === ComponentName.AddressBookPageComponent &&
      this.routeViewType() === AddressBookViewType.Requests;
    return (
      page !== ComponentName.SignupVerifyCellphoneComponent &&
      !isShowingRequests &&
      !hasInviteRequestParams(this.navService.queryParams)
    );
  }

  // Route

  private routeViewType(): string | undefined {
    return this.navService.routeParams[AddressBookRouteParam.viewType];
  }

  /**
   * Answers the record that the address names, once for each address. The route is remembered only
   * when its record was found, so a list that lacks it leaves the next list another try. A missing
   * id becomes NaN, which equals no id.
   */
  private findNamedByRoute<T extends { id: number }>(
    view: AddressBookViewType,
    list: readonly T[],
  ): T | undefined {
    const id = Number(this.navService.routeParams[AddressBookRouteParam.recordId]);
    const route = `${view}/${id}`;
    if (this.routeViewType() !== view || route === this.followedRoute) return undefined;
    const record = findRecord(list, id);
    if (record) this.followedRoute = route;
    return record;
  }

  /**
   * Puts the selection into the address, but only while its view is on the page and no work is
   * pending. With 12 in the address and 7 selected it navigates to 7; equal ids, or none on either
   * side, change nothing.
   */
  private bringRouteInLine(view: AddressBookViewType, selected: { id: number } | null): void {
    const isShown =
      this.navService.componentName() === ComponentName.AddressBookPageComponent &&
      this.routeViewType() === view;
    const routeId = this.navService.routeParams[AddressBookRouteParam.recordId] ?? '';
    if (!isShown || routeId === String(selected?.id ?? '') || this.hasPendingWork()) return;
    // Marked beforehand, so that the address set here isn't followed as if it were a new choice.
    this.followedRoute = `${view}/${selected?.id}`;
    void this.navService.goToAddressBookContact(selected?.id);
  }

  // Calls

  /** A reply that comes after the user has changed is dropped. */
  private run<T>(reply$: Observable<T>, { flag, next, error }: Reaction<T>): void {
    this.setFlag(flag, true);
    reply$.pipe(whileSame(() => this.userScope.current)).subscribe({
      next: (reply) => {
        // Lowered before the handler runs, so that a handler starting another call under the same
        // flag leaves it raised, as followBack does with fetchContacts.
        this.setFlag(flag, false);
        next(reply);
      },
      error: (failure: unknown) => {
        this.setFlag(flag, false);
        error?.(failure);
      },
    });
  }

  private setFlag(flag: LoadingFlag, isOn: boolean): void {
    // TypeScript widens a computed key of a union type to any string, hence the cast; LoadingFlag
    // keeps the name valid.
    this.setState({ [flag]: isOn } as Partial<AddressBookState>);
  }

  private notifySuccess(key: string): void {
    this.notifications.showSuccess(key, toastOptions);
  }

  private notifyError(key: string): void {
    this.notifications.showError(key, toastOptions);
  }
}
