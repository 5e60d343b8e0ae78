/*
 * Drives the groups half of the address book: loading the list, choosing a group, loading its
 * members, and creating, renaming, archiving or re-staffing groups. Each action reads the shared
 * store, sends its call through AddressBookCalls with a loading flag, and writes the outcome back
 * to the store. A fresh list goes through takeGroups, which settles the selection, loads its
 * members and then brings the address into line. Since the members are fetched for whatever group
 * the store holds as selected, the selection has to be written before that fetch.
 */
import { Injectable, inject } from '@angular/core';
import { sameStill, whileSame } from '@app/core/utils/still';
import { ContactBrowserViewType } from '@app/ui/records/contact-browser-view-type';
import { AddressBookModalService } from '../dialogs/address-book-modal.service';
import { AddressBookViewActions } from '../model/actions';
import { AddressBookViewType } from '../model/codes';
import type { AddressBookContact } from '../model/contact';
import { AddressBookGroup } from '../model/group';
import { AddressBookAddress } from './address-book-address.service';
import { AddressBookApiService } from './address-book-api.service';
import { AddressBookCalls } from './address-book-calls.service';
import { AddressBookStore, findRecord } from './address-book.store';

/** What the user does with groups. */
@Injectable({ providedIn: 'root' })
export class AddressBookGroupsService {
  private readonly store = inject(AddressBookStore);
  private readonly calls = inject(AddressBookCalls);
  private readonly api = inject(AddressBookApiService);
  private readonly modals = inject(AddressBookModalService);
  private readonly address = inject(AddressBookAddress);
  /**
   * Taken once and read after later setState calls, so it shows the current values. Destructuring
   * it, as several methods do, freezes the values of that moment instead.
   */
  private readonly state = this.store.getState();

  /**
   * A token for the latest members request. Each fetch puts a new object here, and since two
   * object literals are never identical, a reply that was waiting under an earlier token is
   * dropped.
   */
  private membersCall = {};

  constructor() {
    this.calls.gone$.subscribe(() => this.fetchGroupsAndSelectedGroupMembers());
  }

  fetchGroupsAndSelectedGroupMembers(): void {
    // Notes how many groups there are as the request leaves. With 3 groups then and 4 when the
    // reply comes, the reply is put aside and the list is asked for again, so a group created
    // meanwhile isn't overwritten.
    const isSameList = sameStill(() => this.state.groups.length);
    this.calls.loadList(AddressBookViewType.Groups, this.api.fetchGroups(), {
      flag: 'isLoadingGroups',
      // The user may have added or deleted one since.
      next: (groups) =>
        isSameList() ? this.takeGroups(groups) : this.fetchGroupsAndSelectedGroupMembers(),
    });
  }

  private takeGroups(groups: AddressBookGroup[]): void {
    const { selectedGroup, isEditingSelectedGroup } = this.state;
    // Must come before the selection is settled: the fallback below takes the first group from the
    // store, whose order can differ from that of the reply.
    this.store.setGroups(groups);
    // While the name is being edited the selection stays as it is, even if the new list lacks that
    // group. setIsEditingSelectedGroup catches up when the editing ends.
    if (!isEditingSelectedGroup) {
      const named = this.address.findNamed(AddressBookViewType.Groups, groups);
      // The group named by the address wins, then the new record of the one selected before. If
      // neither is in the list, the detail is left and the first group is chosen, or null for an
      // empty list.
      const shown = named ?? findRecord(groups, selectedGroup?.id);
      if (selectedGroup && !shown) this.address.leaveDetail(AddressBookViewType.Groups);
      this.store.setState({ selectedGroup: shown ?? this.state.groups[0] ?? null });
    }
    this.fetchSelectedGroupMembers();
    this.address.follow(AddressBookViewType.Groups, this.state.selectedGroup);
  }

  fetchSelectedGroupMembers(): void {
    const groupId = this.state.selectedGroup?.id;
    // Replaced before the early return, so that clearing the selection also drops a members reply
    // still on its way.
    this.membersCall = {};
    if (!groupId) return;
    // A reply from before the last change would bring back who was removed.
    const reply$ = this.api
      .fetchGroupMembersListByGroupId(groupId)
      .pipe(whileSame(() => this.membersCall));
    this.store.setState({ didGroupMembersFail: false });
    this.calls.run(reply$, {
      flag: 'isLoadingGroupMembers',
      error: () => this.store.setState({ didGroupMembersFail: true }),
      next: (selectedGroupMembers) => {
        // Looked up anew when the reply arrives, because the list may have been replaced since the
        // request. The row then takes its contact_count from the members: a group with 0 and a
        // reply with count 1 ends at 1. A group no longer listed gets no row update.
        const group = findRecord(this.state.groups, groupId);
        this.store.setState({ selectedGroupMembers });
        if (group) {
          const { count: contact_count } = selectedGroupMembers;
          this.store.putGroup(AddressBookGroup.toExtended({ ...group, contact_count }));
        }
      },
    });
  }

  handleGroupRowClick(group: AddressBookGroup): void {
    this.store.setState({ currentMobileView: ContactBrowserViewType.Detail });
    this.selectGroup(group);
    this.address.open(AddressBookViewType.Groups, group);
  }

  selectGroup(selectedGroup: AddressBookGroup | null): void {
    // Has to precede the fetch, which takes the group's id from the state.
    this.store.setState({ selectedGroup });
    this.fetchSelectedGroupMembers();
  }

  createGroupViaModal(): void {
    this.modals.createGroupViaModal().subscribe((group) => {
      if (!group) return;
      this.store.setGroups([...this.state.groups, group]);
      // A new group is selected only when nothing was, so creating one doesn't pull the user away
      // from the group on screen.
      if (!this.state.selectedGroup) this.selectGroup(group);
      this.calls.notifySuccess('addressBook.alert.groupCreated.success');
    });
  }

  setIsEditingSelectedGroup(isEditingSelectedGroup: boolean): void {
    this.store.setState({
      isEditingSelectedGroup,
      // The name's form has buttons of its own.
      availableActions: isEditingSelectedGroup
        ? []
        : AddressBookViewActions[this.state.selectedBrowseView],
    });
    // A load during the editing may have dropped the group from the list. Once the editing is
    // over, the list already in the store is run through takeGroups again to choose another.
    const { groups, selectedGroup } = this.state;
    const isGone = !!selectedGroup && !findRecord(groups, selectedGroup.id);
    if (isGone && !isEditingSelectedGroup) this.takeGroups(groups);
  }

  /** Answers whether the group has the name now. */
  async updateSelectedGroupTitle(title: string | null): Promise<boolean> {
    // The group is held from before the request, so the new title goes to the one that was renamed
    // even if another is selected by the time of the reply. An empty or null title sends nothing
    // and answers false.
    const { selectedGroup } = this.state;
    if (!title || !selectedGroup) return false;
    return this.calls.change(this.api.patchGroup(selectedGroup.id, { title }), {
      flag: 'isLoadingGroups',
      next: () => {
        this.store.putGroup(AddressBookGroup.toExtended({ ...selectedGroup, title }));
        this.calls.notifySuccess('addressBook.alert.groupUpdated.success');
      },
      failed: 'addressBook.alert.groupUpdated.error',
    });
  }

  archiveCheckedGroups(): void {
    this.archiveGroups(this.store.checkedIds(AddressBookViewType.Groups));
  }

  archiveGroups(ids: number[]): void {
    if (ids.length) this.modals.confirmDeleteGroups().subscribe(() => this.removeGroups(ids));
  }

  deleteSelectedGroup(): void {
    // Kept from before the dialog opens: a change of selection while it is up doesn't change which
    // group is deleted.
    const { selectedGroup } = this.state;
    if (!selectedGroup) return;
    this.modals.confirmDeleteGroup().subscribe(() => this.removeGroups([selectedGroup.id]));
  }

  private removeGroups(ids: number[]): void {
    void this.calls.change(this.api.archiveGroups(ids), {
      flag: 'isRemovingGroups',
      next: () => this.afterGroupArchived(ids),
      failed: 'addressBook.alert.groupsRemoved.error',
    });
  }

  private afterGroupArchived(ids: number[]): void {
    const { groups, selectedGroup } = this.state;
    // Filters the list as it stands after the reply. With groups 1, 2 and 3 and ids [1], groups 2
    // and 3 remain.
    const remaining = groups.filter(({ id }) => !ids.includes(id));
    this.store.setGroups(remaining);
    this.store.clearCheckedSelections(AddressBookViewType.Groups);
    if (selectedGroup && ids.includes(selectedGroup.id)) {
      this.store.setMobileViewType(ContactBrowserViewType.Browser);
      // Reads the first group from the store after setGroups. With none left this selects null,
      // and no members are requested.
      this.selectGroup(this.state.groups[0] ?? null);
      this.address.follow(AddressBookViewType.Groups, this.state.selectedGroup);
    }
    this.calls.notifySuccess('addressBook.alert.groupsRemoved.success');
  }

  /** The dialog offers every contact: those left out of it would lose their membership. */
  editSelectedGroupMembers(): void {
    const { selectedGroup, selectedGroupMembers } = this.state;
    // The members in the store must belong to the selected group, since the dialog's ticks are
    // made from them. Until they have loaded, nothing opens.
    if (!selectedGroup || selectedGroupMembers.groupId !== selectedGroup.id) return;
    // Whoever has gone on gets no dialog there.
    const shownGroup = () =>
      this.address.isShown(AddressBookViewType.Groups) && this.state.selectedGroup?.id;
    // The watched value is false away from the groups view and the group's id on it, so leaving
    // the view or choosing another group drops the contacts that come back.
    this.calls.run(this.api.fetchContacts().pipe(whileSame(shownGroup)), {
      flag: 'isLoadingGroupMembers',
      next: (contacts) =>
        this.openMembersModal(selectedGroup.id, this.store.arrangeContacts(contacts)),
      error: () => this.calls.notifyError('addressBook.alert.editGroupMembers.error'),
    });
  }

  private openMembersModal(groupId: number, allContacts: AddressBookContact[]): void {
    // Marks each contact as member or not: with member 2 and contacts 1 and 2 the dictionary is {
    // 1: false, 2: true }.
    const memberIds = this.state.selectedGroupMembers.members.map(({ id }) => id);
    const currentGroupMembersDict = Object.fromEntries(
      allContacts.map(({ id }) => [id, memberIds.includes(id)]),
    );
    this.modals
      .editGroupMembersViaModal({ currentGroupMembersDict, allContacts, groupId })
      .subscribe((result) => {
        if (!result?.didChange) return;
        this.store.putContacts(result.membersThatChanged);
        this.calls.notifySuccess('addressBook.alert.membersUpdated.success');
        this.fetchGroupsAndSelectedGroupMembers();
      });
  }

  removeContactFromSelectedGroup(member: AddressBookContact | null): void {
    const groupId = this.state.selectedGroup?.id;
    if (!member || !groupId) return;
    // The contact's whole list of groups is sent, without this one: [1, 2] becomes [1] when group
    // 2 is selected. A contact without a list sends an empty one.
    const groups = (member.groups ?? []).filter((id) => id !== groupId);
    void this.calls.change(this.api.changeContact(member, { groups }), {
      flag: 'isLoadingContacts',
      next: (changed) => {
        this.store.putContacts([changed]);
        // The contact has changed, but the shown members and their count come from requests of
        // their own and are loaded again.
        this.fetchGroupsAndSelectedGroupMembers();
      },
      failed: 'addressBook.alert.contactUpdated.error',
    });
  }
}
