/**
 * Country numbers, compared strictly with a dealer's or address's country.
 */
export const Country = { USA: 1, CANADA: 2 } as const;
export type Country = (typeof Country)[keyof typeof Country];
