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
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  override setState(partial: Partial<AddressBookState>): AddressBookState | undefined {
    const { contacts, groups } = partial;
    return super.setState({
      ...(groups && choicesOf(groups)),
      ...partial,
      ...(groups && { groups: sortByTitle(groups) }),
      ...(contacts && { contacts: this.arrangeContacts(contacts) }),
    });
  }

  override emitState(): AddressBookState {
    const { contacts, groups } = this.state.checkedSelections;
    this.state.checkedCounts = {
      contacts: checkedKeys(contacts).length,
      groups: checkedKeys(groups).length,
      requests: 0,
    };
    this.state.mobileHeaderLeftButtonType = getMobileButtonType(
      false,
      this.state.currentMobileView,
    );
    return super.emitState();
  }

  /** Something that leaving the page would lose. */
  hasPendingWork(): boolean {
    const { checkedCounts, selectedBrowseView } = this.state;
    return this.isEditing() || checkedCounts[selectedBrowseView] > 0;
  }

  isEditing(): boolean {
    return this.state.isEditingSelectedContact || this.state.isEditingSelectedGroup;
  }

  setMobileViewType(currentMobileView: ContactBrowserViewType): void {
    this.setState({ currentMobileView });
  }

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
    this.setState({
      contacts: contacts.map((contact) => findRecord(changed, contact.id) ?? contact),
      selectedContact: findRecord(changed, selectedContact?.id) ?? selectedContact,
    });
  }

  putGroup(group: AddressBookGroup): void {
    const { groups, selectedGroup } = this.state;
    this.setState({
      groups: groups.map((one) => (one.id === group.id ? group : one)),
      selectedGroup: group.id === selectedGroup?.id ? group : selectedGroup,
    });
  }
}

function choicesOf(groups: readonly AddressBookGroup[]): Partial<AddressBookState> {
  return {
    groupChoices: sortByTitle(groups).map(({ id, title }) => ({ id: String(id), label: title })),
    groupsLookup: Object.fromEntries(groups.map(({ id, title }) => [id, title])),
  };
}

function sortByTitle(groups: readonly AddressBookGroup[]): AddressBookGroup[] {
  return [...groups].sort((a, b) => compareTexts(a.title, b.title));
}

function compareTexts(a: string, b: string): number {
  return a.toLowerCase().localeCompare(b.toLowerCase());
}

export function findRecord<T extends { id: number }>(
  list: readonly T[],
  id: number | null | undefined,
): T | undefined {
  return list.find((record) => record.id === id);
}
