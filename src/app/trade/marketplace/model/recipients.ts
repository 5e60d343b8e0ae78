import type { Choice } from '@app/core/common/choices';
import type { AddressBookContact } from '@app/people/address-book/model/contact';
import type { AddressBookGroup, SelectedGroupMembers } from '@app/people/address-book/model/group';
import type { AddressBookChoiceType } from '@app/ui/forms/inputs/address-book-choice-type';

/** A contact, with the e-mail address as its id. */
export type ContactChoice = Choice<string, string>;

export interface RecipientChoiceData {
  choiceType: AddressBookChoiceType;
  /** The text of the chip. */
  tagDisplay: string;
  /** The contact's or the group's. */
  recordId: number | null;
}

/** An entry or a chip of the recipient picker: groups go by their id, people by their address. */
export interface RecipientChoice extends Choice<string | number, string> {
  data: RecipientChoiceData;
}

export interface Recipient {
  email: string;
  fullNameOrEmail: string;
  groupId: number | null;
}

export interface MarketplaceAddressBookState {
  contacts: AddressBookContact[];
  /** Who is invited to the held listing already. */
  listingEmails: string[];
  listingContactChoices: ContactChoice[];
  allContactChoices: ContactChoice[];
  isLoadingContacts: boolean;
  selectedContactEmails: string[];
  groups: AddressBookGroup[];
  listingGroupChoices: RecipientChoice[];
  isLoadingGroups: boolean;
  selectedGroupIds: number[];
  selectedGroupMembersLists: SelectedGroupMembers[];
  combinedContactGroupChoices: RecipientChoice[];
  recipientsFromContacts: Recipient[];
  recipientsFromGroups: Recipient[];
  recipientsFromNewEmails: Recipient[];
  /** Each person once. */
  combinedRecipients: Recipient[];
  isAtMaxRecipients: boolean;
  /** Contacts or groups could not be loaded. */
  hasFailed: boolean;
}

export const MarketplaceAddressBookState = {
  create: (): MarketplaceAddressBookState => ({
    contacts: [],
    listingEmails: [],
    listingContactChoices: [],
    allContactChoices: [],
    isLoadingContacts: false,
    selectedContactEmails: [],
    groups: [],
    listingGroupChoices: [],
    isLoadingGroups: false,
    selectedGroupIds: [],
    selectedGroupMembersLists: [],
    combinedContactGroupChoices: [],
    recipientsFromContacts: [],
    recipientsFromGroups: [],
    recipientsFromNewEmails: [],
    combinedRecipients: [],
    isAtMaxRecipients: true,
    hasFailed: false,
  }),
};
