/** The fields of a person's name, as the forms draw them. */
export const PERSON_NAMES = [
  { field: 'firstName', qa: 'first-name' },
  { field: 'lastName', qa: 'last-name' },
] as const;
