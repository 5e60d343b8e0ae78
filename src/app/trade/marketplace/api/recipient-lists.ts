/*
 * Derives what the address book service shows and sends, as pure functions over its state.
 * choicesFrom turns contacts and groups into picker entries, and recipientsFrom turns a selection
 * into a list of people without duplicates. Both leave out contacts without an email first, and
 * addresses are compared without regard to case throughout.
 */
import type { AddressBookContact } from '@app/people/address-book/model/contact';
import {
  memberCountDisplay,
  type SelectedGroupMembers,
} from '@app/people/address-book/model/group';
import { AddressBookChoiceType } from '@app/ui/forms/inputs/address-book-choice-type';
import { uniqBy } from 'lodash-es';
import { MarketplaceLimits } from '../model/codes';
import type {
  ContactChoice,
  MarketplaceAddressBookState,
  Recipient,
  RecipientChoice,
} from '../model/recipients';

/** What the user chose; everything else about recipients follows from it and the address book. */
export type RecipientSelection = Pick<
  MarketplaceAddressBookState,
  'selectedContactEmails' | 'selectedGroupIds' | 'recipientsFromNewEmails'
>;

type AddressBook = Pick<MarketplaceAddressBookState, 'contacts' | 'groups' | 'listingEmails'>;
type ReachableContact = AddressBookContact & { email: string };

export const isSameEmail = (a: string, b: string): boolean => a.toLowerCase() === b.toLowerCase();

export const hasEmail = (email: string, list: readonly string[]): boolean =>
  list.some((one) => isSameEmail(one, email));

/**
 * The email serves as the id of a contact choice, and the numeric group id as that of a group. The
 * service relies on this when it turns picked ids back into a selection.
 */
export function choicesFrom({ contacts, groups, listingEmails }: AddressBook) {
  const reachable = contacts.filter(isReachable);
  const allContactChoices = reachable.map(contactChoice);
  const listingGroupChoices = groups.map(({ id, title }): RecipientChoice => ({
    id,
    label: title,
    data: { choiceType: AddressBookChoiceType.GROUP, tagDisplay: title, recordId: id },
  }));
  // The combined picker mixes contacts with groups, so these entries carry a choiceType to tell
  // them apart. The plain contact choices do without it.
  const contactChoices = reachable.map((contact): RecipientChoice => ({
    ...contactChoice(contact),
    data: {
      choiceType: AddressBookChoiceType.CONTACT,
      tagDisplay: nameOf(contact),
      recordId: contact.id,
    },
  }));
  return {
    allContactChoices,
    listingContactChoices: allContactChoices.filter(({ id }) => !hasEmail(id, listingEmails)),
    listingGroupChoices,
    combinedContactGroupChoices: [...contactChoices, ...listingGroupChoices],
  };
}

/**
 * A selected email without a matching contact yields no recipient. It stays in the selection, so
 * the person appears as soon as contacts holding that address are passed in.
 */
export function recipientsFrom(
  contacts: readonly AddressBookContact[],
  { selectedContactEmails, selectedGroupIds, recipientsFromNewEmails }: RecipientSelection,
) {
  const reachable = contacts.filter(isReachable);
  // Members are taken from the reachable contacts, so the displayed count matches the people who
  // can be invited, not the full size of the group.
  const selectedGroupMembersLists = selectedGroupIds.map((id) => membersOf(id, reachable));
  // The filter drops nobody here; it gives members back the type with a definite email that
  // recipientOf needs.
  const recipientsFromGroups = selectedGroupMembersLists.flatMap(({ groupId, members }) =>
    members.filter(isReachable).map((contact) => recipientOf(contact, groupId)),
  );
  const recipientsFromContacts = reachable
    .filter(({ email }) => hasEmail(email, selectedContactEmails))
    .map((contact) => recipientOf(contact, null));
  // uniqBy keeps the first of equal addresses, so the order matters: someone in group 7 who is
  // also chosen by name keeps groupId 7, and a contact wins over the same address typed in.
  const combinedRecipients = uniqBy(
    [...recipientsFromGroups, ...recipientsFromContacts, ...recipientsFromNewEmails],
    ({ email }) => email.toLowerCase(),
  );
  // The limit is checked after duplicates are gone, so a person reached in two ways uses up one
  // place.
  return {
    selectedGroupMembersLists,
    recipientsFromGroups,
    recipientsFromContacts,
    combinedRecipients,
    isAtMaxRecipients: combinedRecipients.length >= MarketplaceLimits.invitesMax,
  };
}

function membersOf(groupId: number, contacts: readonly AddressBookContact[]): SelectedGroupMembers {
  // A contact without a groups list belongs to no group.
  const members = contacts.filter(({ groups }) => groups?.includes(groupId));
  const count = members.length;
  return { groupId, members, count, countDisplay: memberCountDisplay(count) };
}

const recipientOf = (contact: ReachableContact, groupId: number | null): Recipient => ({
  email: contact.email,
  fullNameOrEmail: nameOf(contact),
  groupId,
});

const contactChoice = (contact: ReachableContact): ContactChoice => ({
  id: contact.email,
  label: nameOf(contact),
});

const nameOf = ({ _ext, email }: ReachableContact): string => _ext.fullNameOrEmailDisplay ?? email;

/**
 * An empty email counts as missing, just like null or undefined.
 */
const isReachable = (contact: AddressBookContact): contact is ReachableContact => !!contact.email;
