/*
 * Holds the state of the address book with its start values: the loaded lists, the selected
 * records, the progress flags, the contact form and the checked records. Contacts, groups and
 * requests share one pattern, in which maps keyed by view type hold what exists once per view. The
 * components of the feature read parts of it through the store's selectors.
 */
import type { Choice } from '@app/core/common/choices';
import { HeaderButtonType } from '@app/ui/display/header-button-type';
import type { GridAction } from '@app/ui/forms/base/actions';
import type { FormState } from '@app/ui/forms/base/form-state';
import { ContactBrowserViewType } from '@app/ui/records/contact-browser-view-type';
import { AddressBookSelectedLabels, AddressBookViewActions, type SelectedLabels } from './actions';
import { AddressBookViewType } from './codes';
import type { AddressBookContact } from './contact';
import type { AbContactFormValue } from './contact-form';
import type { AddressBookGroup, SelectedGroupMembers } from './group';
import { AddressBookRequests, type AddressBookRequest } from './request';

/**
 * Outer key is the view, so checks in one view are kept apart from those in another. An entry can
 * be false, so the presence of a key doesn't mean that it is checked.
 */
export type CheckedSelections = Record<AddressBookViewType, Record<string, boolean>>;

/**
 * Builds new inner objects on each call, so that two states never share their checks.
 */
export function emptyCheckedSelections(): CheckedSelections {
  return { contacts: {}, groups: {}, requests: {} };
}

export class AddressBookState {
  /** What a phone shows: the list or the detail. */
  currentMobileView: ContactBrowserViewType = ContactBrowserViewType.Browser;
  mobileHeaderLeftButtonType: HeaderButtonType = HeaderButtonType.MENU;
  /**
   * The start view. `availableActions` and `selectedRecordsDisplay` below begin with the values
   * for contacts to match it, so the three have to change together.
   */
  selectedBrowseView: AddressBookViewType = AddressBookViewType.Contacts;

  contacts: AddressBookContact[] = [];
  groups: AddressBookGroup[] = [];
  groupChoices: Choice<string, string>[] = [];
  groupsLookup: Record<string, string> = {};
  requests = new AddressBookRequests();

  selectedContact: AddressBookContact | null = null;
  selectedGroup: AddressBookGroup | null = null;
  /**
   * A `groupId` of null means that the members belong to no group yet, and a null count differs
   * from a group with 0 members.
   */
  selectedGroupMembers: SelectedGroupMembers = {
    groupId: null,
    members: [],
    count: null,
    countDisplay: null,
  };
  selectedRequest: AddressBookRequest | null = null;

  isLoadingContacts = false;
  isLoadingGroups = false;
  isLoadingRequests = false;
  /** The lists whose last load has failed. */
  failedLists: Partial<Record<AddressBookViewType, boolean>> = {};
  isLoadingContact = false;
  isLoadingGroupMembers = false;
  isRemovingGroups = false;
  didGroupMembersFail = false;
  isResendingInvite = false;

  isEditingSelectedContact = false;
  isEditingSelectedGroup = false;
  /** What the form of the contact being edited began with. */
  contactFormStart: AbContactFormValue | null = null;
  /**
   * Null while no form has reported; the page then keeps "Save" disabled.
   */
  contactFormState: FormState<AbContactFormValue> | null = null;

  checkedSelections = emptyCheckedSelections();
  /**
   * One number per view, next to the checks themselves, so that readers needn't count the entries
   * that are true.
   */
  checkedCounts: Record<AddressBookViewType, number> = { contacts: 0, groups: 0, requests: 0 };
  availableActions: readonly GridAction[] = AddressBookViewActions.contacts;
  selectedRecordsDisplay: SelectedLabels = AddressBookSelectedLabels.contacts;
  contactsSearchTerm: string | null = null;
}
