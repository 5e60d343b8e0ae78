/*
 * Adds count texts to group records and defines how the members of the chosen group are held. A
 * count of null is passed on as 0, both for the plain count and for the text that includes the
 * group's title.
 */
import { countSensitiveTranslatable } from '@app/core/common/count-text';
import type { Translatable } from '@app/core/common/translatable';
import type { AddressBookContact } from './contact';

export const MAX_GROUP_NAME_LENGTH = 50;

export interface AddressBookGroupRecord {
  id: number;
  title: string;
  contact_count: number | null;
}

export interface AddressBookGroup extends AddressBookGroupRecord {
  _ext: {
    memberCountDisplay: Translatable | null;
    nameAndUserCountDisplay: Translatable | null;
  };
}

export interface SelectedGroupMembers {
  /** The group whose members these are: a reply may come after another group was chosen. */
  groupId: number | null;
  members: AddressBookContact[];
  count: number | null;
  countDisplay: Translatable | null;
}

export function memberCountDisplay(count: number | null): Translatable | null {
  return countSensitiveTranslatable(
    'addressBook.members.singular',
    'addressBook.members.plural',
    count ?? 0,
  );
}

export const AddressBookGroup = {
  // Copies the record and leaves the original untouched. The texts are fixed at this moment, so a
  // new title or member count needs another call.
  toExtended: (group: AddressBookGroupRecord): AddressBookGroup => ({
    ...group,
    _ext: {
      memberCountDisplay: memberCountDisplay(group.contact_count),
      nameAndUserCountDisplay: countSensitiveTranslatable(
        'addressBook.nameAndUserCount.singular',
        'addressBook.nameAndUserCount.plural',
        group.contact_count ?? 0,
        { name: group.title },
      ),
    },
  }),
};
