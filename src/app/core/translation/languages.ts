export interface Language {
  readonly code: string;
  readonly name: string;
  /** The number that user profiles hold. */
  readonly profileId: number;
  /** How the vehicle back end names the language. */
  readonly vehicleCode: string;
  readonly headerCode: string;
}

export const DEFAULT_LANGUAGE = 'en';

export const LANGUAGES: readonly Language[] = [
  { code: 'en', name: 'English', profileId: 0, vehicleCode: 'en', headerCode: 'en' },
  {
    code: 'en_ca',
    name: 'English Canadian',
    profileId: 3,
    vehicleCode: 'en',
    headerCode: 'en-ca',
  },
  { code: 'fr', name: 'French', profileId: 1, vehicleCode: 'fr_fr', headerCode: 'fr' },
];
