/*
 * Sets up one group, three contacts chosen or not, and one typed address, then compares the tags
 * that come out with the expected ones, order included.
 */
import { AddressBookChoiceType } from '@app/ui/forms/inputs/address-book-choice-type';
import { MarketplaceAddressBookState } from '../model/recipients';
import { recipientTags } from './recipient-tags';

it('shows each recipient once: through a group, by name, or typed', () => {
  const { CONTACT, GROUP, GROUP_MEMBER, NEW_EMAIL } = AddressBookChoiceType;
  const choice = (id: string | number, choiceType: AddressBookChoiceType) => ({
    id,
    label: String(id),
    data: { choiceType, tagDisplay: String(id), recordId: 1 },
  });
  const recipient = (email: string, groupId: number | null) => ({
    email,
    fullNameOrEmail: email,
    groupId,
  });
  const tags = recipientTags({
    ...MarketplaceAddressBookState.create(),
    combinedContactGroupChoices: [
      choice(4, GROUP),
      choice('ann', CONTACT),
      choice('bob', CONTACT),
      choice('cid', CONTACT),
    ],
    selectedGroupIds: [4],
    selectedContactEmails: ['ann', 'bob'],
    recipientsFromGroups: [recipient('ann', 4)],
    recipientsFromNewEmails: [recipient('dee', null)],
  });
  // 'ann' belongs to group 4 and is also chosen by name; the group's tag comes first and wins, so
  // her record id is 4. 'cid' is offered but not selected and gets no tag.
  expect(tags.map(({ id, data }) => [id, data.choiceType, data.recordId])).toEqual([
    ['ann', GROUP_MEMBER, 4],
    ['bob', CONTACT, 1],
    ['dee', NEW_EMAIL, null],
  ]);
});
