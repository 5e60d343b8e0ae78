import { Country } from '@app/core/common/country';

/** `Country` under the names that the controls' templates use. */
export const Countries = { US: Country.USA, Canada: Country.CANADA } as const;
export type Countries = Country;
