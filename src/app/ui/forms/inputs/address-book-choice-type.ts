/** What a recipient of an invitation is. */
export const AddressBookChoiceType = {
  CONTACT: 'CONTACT',
  GROUP: 'GROUP',
  GROUP_MEMBER: 'GROUP_MEMBER',
  NEW_EMAIL: 'NEW_EMAIL',
} as const;
export type AddressBookChoiceType =
  (typeof AddressBookChoiceType)[keyof typeof AddressBookChoiceType];
