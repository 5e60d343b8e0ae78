/*
 * Defines the actions of the address book, which of them apply to the checked records of a view,
 * and the label keys for a selection. Both tables are a `Record` over the view types, so a new
 * view type doesn't compile until it has an entry in each.
 */
import { GridAction, GridActionList } from '@app/ui/forms/base/actions';
import { AddressBookActionId, AddressBookViewType } from './codes';

export class AddressBookActions extends GridActionList {
  static readonly ArchiveContacts = {
    id: AddressBookActionId.ArchiveContacts,
    label: 'common.delete',
  };
  static readonly AddContactsToGroup = {
    id: AddressBookActionId.AddContactsToGroup,
    label: 'addressBook.actions.contacts.addToGroup',
  };
  static readonly DeleteGroups = { id: AddressBookActionId.DeleteGroups, label: 'common.delete' };
  /**
   * Saving and cancelling concern the selected contact, not checked records, so neither is in the
   * table below.
   */
  static readonly SaveSelectedContactChanges = {
    id: AddressBookActionId.SaveSelectedContactChanges,
    label: 'common.save',
  };
  static readonly CancelSelectedContactChanges = {
    id: AddressBookActionId.CancelSelectedContactChanges,
    label: 'common.cancel',
  };
}

/** What can be done to the checked records of a view. */
export const AddressBookViewActions: Record<AddressBookViewType, readonly GridAction[]> = {
  contacts: [AddressBookActions.ArchiveContacts, AddressBookActions.AddContactsToGroup],
  groups: [AddressBookActions.DeleteGroups],
  requests: [],
};

export interface SelectedLabels {
  singular: string;
  plural: string;
}

export const AddressBookSelectedLabels: Record<AddressBookViewType, SelectedLabels> = {
  contacts: labelsOf('contacts'),
  groups: labelsOf('groups'),
  requests: labelsOf('requests'),
};

/**
 * Has to stay a function declaration: those are hoisted, so the table above can call it while the
 * module loads, where a `const` would throw. For 'groups' the singular is
 * 'addressBook.actions.groups.selectedSingular'.
 */
function labelsOf(view: AddressBookViewType): SelectedLabels {
  return {
    singular: `addressBook.actions.${view}.selectedSingular`,
    plural: `addressBook.actions.${view}.selectedPlural`,
  };
}
