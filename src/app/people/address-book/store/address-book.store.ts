/*
 * Keeps the address book's state and the rules for its lists. Whole lists come in through
 * setContacts and setGroups, which sort a copy; putContacts and putGroup swap single records by id
 * and pass through the same sorting, so a changed name moves to its new place. Ticks are kept for
 * each view as a map from id to boolean, and fieldsThatFollow works out the counts, group choices
 * and titles by id from the state it is given.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { checkedKeys, toNumbers } from '@app/core/utils/lists';
import {
  getMobileButtonType,
  type ContactBrowserViewType,
} from '@app/ui/records/contact-browser-view-type';
import type { AddressBookViewType } from '../model/codes';
import type { AddressBookContact } from '../model/contact';
import type { AddressBookGroup } from '../model/group';
import { AddressBookState, emptyCheckedSelections } from '../model/state';

/** All that the address book holds, its lists in order and everything derived up to date. */
@Injectable({ providedIn: 'root' })
export class AddressBookStore extends BaseStore<AddressBookState> {
  private readonly vexaService = inject(VexaService);

  readonly groupsLookup = this.selectSignal((state) => state.groupsLookup);

  constructor() {
    super(new AddressBookState());
    // The store is provided in root and outlives a user's session, so without this the next user
    // would find the records of the last.
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  /**
   * Fields returned here are derived, so they should be changed through their sources. A group
   * with id 7 and title "North" gives the choice { id: '7', label: 'North' } and the lookup entry
   * 7: 'North'.
   */
  protected override fieldsThatFollow(state: AddressBookState): Partial<AddressBookState> {
    const { contacts, groups } = state.checkedSelections;
    return {
      checkedCounts: {
        contacts: checkedKeys(contacts).length,
        groups: checkedKeys(groups).length,
        requests: 0,
      },
      groupChoices: state.groups.map(({ id, title }) => ({ id: String(id), label: title })),
      groupsLookup: Object.fromEntries(state.groups.map(({ id, title }) => [id, title])),
      mobileHeaderLeftButtonType: getMobileButtonType(false, state.currentMobileView),
    };
  }

  setContacts(contacts: readonly AddressBookContact[]): void {
    this.setState({ contacts: this.arrangeContacts(contacts) });
  }

  setGroups(groups: readonly AddressBookGroup[]): void {
    this.setState({ groups: [...groups].sort((a, b) => compareTexts(a.title, b.title)) });
  }

  /** Something that leaving the page would lose. */
  hasPendingWork(): boolean {
    // Only ticks in the view shown count. For requests the count is fixed at 0, so there only an
    // open edit is pending.
    const { checkedCounts, selectedBrowseView } = this.state;
    return this.isEditing() || checkedCounts[selectedBrowseView] > 0;
  }

  isEditing(): boolean {
    return this.state.isEditingSelectedContact || this.state.isEditingSelectedGroup;
  }

  setMobileViewType(currentMobileView: ContactBrowserViewType): void {
    this.setState({ currentMobileView });
  }

  /**
   * Copies both levels, so other views and other ids keep their ticks. Unticking id 5 stores 5:
   * false and leaves the key in place, so the number of keys is not the number of ticks.
   */
  setChecked(view: AddressBookViewType, id: number, isChecked: boolean): void {
    const { checkedSelections } = this.state;
    this.setState({
      checkedSelections: {
        ...checkedSelections,
        [view]: { ...checkedSelections[view], [id]: isChecked },
      },
    });
  }

  clearCheckedSelections(view: AddressBookViewType): void {
    this.setState({ checkedSelections: { ...this.state.checkedSelections, [view]: {} } });
  }

  clearAllCheckedSelections(): void {
    this.setState({ checkedSelections: emptyCheckedSelections() });
  }

  checkedIds(view: AddressBookViewType): number[] {
    return toNumbers(checkedKeys(this.state.checkedSelections[view]));
  }

  /** Without the user's own address, which the back end may list too. */
  arrangeContacts(contacts: readonly AddressBookContact[]): AddressBookContact[] {
    const nameOf = ({ _ext }: AddressBookContact) => _ext.fullNameOrEmailDisplay ?? '';
    // The filter makes a new array, so sorting leaves the argument untouched. Invited contacts
    // come first: for an invited a and a b that isn't, 0 - 1 = -1. Equal flags give 0, and the
    // names decide.
    return contacts
      .filter(({ email }) => !this.vexaService.matchesUserEmail(email))
      .sort(
        (a, b) =>
          Number(b._ext.showInvited) - Number(a._ext.showInvited) ||
          compareTexts(nameOf(a), nameOf(b)),
      );
  }

  /** A list that is filtered takes in no further contacts. */
  putContacts(changed: readonly AddressBookContact[]): void {
    const { contacts, selectedContact } = this.state;
    this.setContacts(contacts.map((contact) => findRecord(changed, contact.id) ?? contact));
    // The open contact is replaced even when the list doesn't hold it. With nothing selected no id
    // matches, and the selection stays empty.
    this.setState({
      selectedContact: findRecord(changed, selectedContact?.id) ?? selectedContact,
    });
  }

  putGroup(group: AddressBookGroup): void {
    const { groups, selectedGroup } = this.state;
    this.setGroups(groups.map((one) => (one.id === group.id ? group : one)));
    if (group.id === selectedGroup?.id) this.setState({ selectedGroup: group });
  }
}

function compareTexts(a: string, b: string): number {
  // Texts that differ only in case compare as equal, and the stable sort then keeps their earlier
  // order.
  return a.toLowerCase().localeCompare(b.toLowerCase());
}

export function findRecord<T extends { id: number }>(
  list: readonly T[],
  id: number | null | undefined,
): T | undefined {
  return list.find((record) => record.id === id);
}
