/*
 * Adds the group actions to the address book's chain of abstract classes, working on the state,
 * API, dialogs and request helpers that it inherits. A loaded list goes through takeGroups, which
 * settles the selection, loads the members and then aligns the route. Changes are sent through
 * run, whose next and error callbacks update the state or notify the user. Members replies are
 * tied to the id of the selected group, so the selection is set before they are requested.
 */
import { whileSame } from '@app/core/utils/still';
import { ContactBrowserViewType } from '@app/ui/records/contact-browser-view-type';
import { AddressBookViewActions } from '../model/actions';
import { AddressBookViewType } from '../model/codes';
import { AddressBookContact } from '../model/contact';
import { AddressBookGroup } from '../model/group';
import { AddressBookContacts } from './address-book-contacts';
import { findRecord } from './address-book.store';

/** What the user does with groups. */
export abstract class AddressBookGroups extends AddressBookContacts {
  fetchGroupsAndSelectedGroupMembers(): void {
    this.loadList(AddressBookViewType.Groups, this.api.fetchGroups(), {
      flag: 'isLoadingGroups',
      next: (groups) => this.takeGroups(groups),
    });
  }

  private takeGroups(groups: AddressBookGroup[]): void {
    const { selectedGroup, isEditingSelectedGroup } = this.state;
    // Written before the selection is settled, because the last fallback reads the first group
    // from the state.
    this.setState({ groups });
    // A load during the editing of the name leaves the selection alone, so the form keeps the
    // group it was opened for.
    if (!isEditingSelectedGroup) {
      const named = this.findNamedByRoute(AddressBookViewType.Groups, groups);
      // Prefers the new record with the same id, so that changed titles and counts show. If the
      // list has no such id, the record held before stays selected.
      const refreshed = findRecord(groups, selectedGroup?.id) ?? selectedGroup;
      // The group named by the route comes first, then the one selected before, then the first of
      // the list. An empty list with no earlier selection gives null.
      this.setState({ selectedGroup: named ?? refreshed ?? this.state.groups[0] ?? null });
    }
    this.fetchSelectedGroupMembers();
    this.bringRouteInLine(AddressBookViewType.Groups, this.state.selectedGroup);
  }

  fetchSelectedGroupMembers(): void {
    const groupId = this.state.selectedGroup?.id;
    // Without a selected group nothing is requested, and the members in the state stay as they
    // were.
    if (!groupId) return;
    // The watched value is the selected id: a reply for group 1 that arrives after group 2 was
    // chosen is dropped, so it can't appear under group 2.
    const reply$ = this.api
      .fetchGroupMembersListByGroupId(groupId)
      .pipe(whileSame(() => this.state.selectedGroup?.id));
    this.run(reply$, {
      flag: 'isLoadingGroupMembers',
      next: (selectedGroupMembers) => {
        // Found again at the time of the reply, as the list may have changed since. The length of
        // the members list isn't counted here; the reply's own count becomes the contact_count of
        // the row.
        const group = findRecord(this.state.groups, groupId);
        this.setState({ selectedGroupMembers });
        if (group) {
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

  protected selectGroup(selectedGroup: AddressBookGroup | null): void {
    // The fetch below reads the id from the state, so this can't come second.
    this.setState({ selectedGroup });
    this.fetchSelectedGroupMembers();
  }

  createGroupViaModal(): void {
    this.modals.createGroupViaModal().subscribe((group) => {
      if (!group) return;
      this.setState({ groups: [...this.state.groups, group] });
      // Only a user without a selection is taken to the new group; otherwise it just joins the end
      // of the list.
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
    // Holds the group as it was when the request left. The reply isn't used: the new record is
    // this one with the new title, put in place by putGroup. An empty or null title sends nothing.
    const { selectedGroup } = this.state;
    if (!title || !selectedGroup) return;
    this.run(this.api.patchGroup(selectedGroup.id, { title }), {
      flag: 'isLoadingGroups',
      next: () => {
        this.putGroup(AddressBookGroup.toExtended({ ...selectedGroup, title }));
        this.notifySuccess('addressBook.alert.groupUpdated.success');
      },
      error: (failure) => {
        // The fallback text, used when the API service doesn't recognise the failure.
        const defaultKey = 'addressBook.alert.groupUpdated.error';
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
    // The id asked about in the dialog is the one removed, whatever is selected when the user
    // confirms.
    const { selectedGroup } = this.state;
    if (!selectedGroup) return;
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
    // Works on the list at the time of the reply: ids [2] out of groups 1, 2 and 3 leave 1 and 3.
    const remaining = groups.filter(({ id }) => !ids.includes(id));
    this.setState({ groups: remaining });
    this.clearCheckedSelections(AddressBookViewType.Groups);
    // The selection moves only if the selected group was among those archived. With none remaining
    // it becomes null, for which selectGroup sends no request.
    if (selectedGroup && ids.includes(selectedGroup.id)) this.selectGroup(remaining[0] ?? null);
    this.notifySuccess('addressBook.alert.groupsRemoved.success');
  }

  /** The dialog offers every contact: those left out of it would lose their membership. */
  editSelectedGroupMembers(): void {
    const { selectedGroup, selectedGroupMembers } = this.state;
    // Waits until the loaded members are those of the selected group; with another group's members
    // the dialog would start from wrong ticks.
    if (!selectedGroup || selectedGroupMembers.groupId !== selectedGroup.id) return;
    // Choosing another group while the contacts load drops the reply, so no dialog opens for the
    // group left behind.
    const reply$ = this.api.fetchContacts().pipe(whileSame(() => this.state.selectedGroup?.id));
    this.run(reply$, {
      flag: 'isLoadingGroupMembers',
      next: (contacts) => this.openMembersModal(selectedGroup.id, this.arrangeContacts(contacts)),
      error: () => this.notifyError('addressBook.alert.editGroupMembers.error'),
    });
  }

  private openMembersModal(groupId: number, allContacts: AddressBookContact[]): void {
    // Turns the members into a yes or no for each contact offered. Members [2] among contacts 1
    // and 2 give { 1: false, 2: true }.
    const memberIds = this.state.selectedGroupMembers.members.map(({ id }) => id);
    const currentGroupMembersDict = Object.fromEntries(
      allContacts.map(({ id }) => [id, memberIds.includes(id)]),
    );
    this.modals
      .editGroupMembersViaModal({ currentGroupMembersDict, allContacts, groupId })
      .subscribe((result) => {
        // A dialog closed without a result, or with nothing changed, causes neither a message nor
        // a reload.
        if (!result?.didChange) return;
        this.putContacts(result.membersThatChanged);
        this.notifySuccess('addressBook.alert.membersUpdated.success');
        this.fetchGroupsAndSelectedGroupMembers();
      });
  }

  removeContactFromSelectedGroup(member: AddressBookContact | null): void {
    const groupId = this.state.selectedGroup?.id;
    if (!member || !groupId) return;
    // The patch carries the full list of remaining groups, not the one to remove: [1, 2] minus
    // group 1 is sent as [2], and a missing list as [].
    const groups = (member.groups ?? []).filter((id) => id !== groupId);
    this.run(this.api.patchContact(member.id, { groups }), {
      flag: 'isLoadingContacts',
      next: () => {
        // Builds the changed contact from the one passed in, since the reply isn't read. The
        // reload after it refreshes the members and the counts.
        this.putContacts([AddressBookContact.toExtended({ ...member, groups })]);
        this.fetchGroupsAndSelectedGroupMembers();
      },
      error: () => this.notifyError('addressBook.alert.contactUpdated.error'),
    });
  }
}
