/**
 * Holds the fixed values of the address book, from view types to error codes. Each set is an `as
 * const` object; apart from the URL parameters, each also has a union type of its values under the
 * same name, so one import serves both code and types.
 */
export const AddressBookViewType = {
  Contacts: 'contacts',
  Groups: 'groups',
  Requests: 'requests',
} as const;
/**
 * Comes out as 'contacts' | 'groups' | 'requests' and follows the object when a value is added.
 */
export type AddressBookViewType = (typeof AddressBookViewType)[keyof typeof AddressBookViewType];

export const AddressBookRequestState = { Pending: 1, Accepted: 10, Rejected: 20 } as const;
export type AddressBookRequestState =
  (typeof AddressBookRequestState)[keyof typeof AddressBookRequestState];

/**
 * ARCHIVED is 0 and so falsy: compare with `===`, as a truth test can't tell it from a missing
 * status.
 */
export const AddressBookContactStatus = { ARCHIVED: 0, ACTIVE: 1 } as const;
export type AddressBookContactStatus =
  (typeof AddressBookContactStatus)[keyof typeof AddressBookContactStatus];

export const AddressBookRouteParam = { viewType: 'viewType', recordId: 'recordId' } as const;

/**
 * Key and value differ: code says `requestId`, the URL says `request`.
 */
export const AddressBookQueryParam = { requestId: 'request' } as const;

export const AddressBookActionId = {
  ArchiveContacts: 'ArchiveContacts',
  AddContactsToGroup: 'AddContactsToGroup',
  DeleteGroups: 'DeleteGroups',
  SaveSelectedContactChanges: 'SaveSelectedContactChanges',
  CancelSelectedContactChanges: 'CancelSelectedContactChanges',
} as const;
export type AddressBookActionId = (typeof AddressBookActionId)[keyof typeof AddressBookActionId];

/** Refusals that the back end marks with a `code`, as the user can do something about them. */
export const AddressBookKnownError = {
  GROUP_ALREADY_EXISTS: 'addressBook.groups.alreadyExists',
  CONTACT_ALREADY_EXISTS: 'addressBook.contacts.alreadyExists',
} as const;
export type AddressBookKnownError =
  (typeof AddressBookKnownError)[keyof typeof AddressBookKnownError];
