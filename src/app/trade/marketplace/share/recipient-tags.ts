import { AddressBookChoiceType } from '@app/ui/forms/inputs/address-book-choice-type';
import type { MarketplaceAddressBookState, Recipient, RecipientChoice } from '../model/recipients';

/**
 * A chip for each person who gets the invitation. Whoever comes through a group shows as its
 * member, also when chosen by name besides.
 */
export function recipientTags(state: MarketplaceAddressBookState): RecipientChoice[] {
  const { GROUP_MEMBER, CONTACT, NEW_EMAIL } = AddressBookChoiceType;
  const contacts = state.combinedContactGroupChoices.filter(
    ({ id, data }) =>
      data.choiceType === CONTACT && state.selectedContactEmails.includes(String(id)),
  );
  const tags = [
    ...state.recipientsFromGroups.map((member) => toTag(member, GROUP_MEMBER)),
    ...contacts,
    ...state.recipientsFromNewEmails.map((recipient) => toTag(recipient, NEW_EMAIL)),
  ];
  return tags.filter(({ id }, index) => tags.findIndex((tag) => tag.id === id) === index);
}

function toTag(
  { email, fullNameOrEmail, groupId }: Recipient,
  choiceType: AddressBookChoiceType,
): RecipientChoice {
  return {
    id: email,
    label: fullNameOrEmail,
    data: { tagDisplay: fullNameOrEmail, choiceType, recordId: groupId },
  };
}
