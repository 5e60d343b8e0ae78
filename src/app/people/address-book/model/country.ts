/*
 * Translates between country codes, country ids and name labels, with one table serving both
 * directions.
 */
import { Country } from '@app/core/common/country';
import { CountryChoice } from '@app/ui/forms/inputs/selects/country-choice';

const CODES: Record<string, Country> = { US: Country.USA, CA: Country.CANADA };

export function countryIdFromCode(code: string | null | undefined): Country | null {
  return CODES[code ?? ''] ?? null;
}

/**
 * Ids are compared as text, so 2 and "2" both give "CA"; an id outside the table gives null.
 */
export function countryCodeFromId(id: number | string | null | undefined): string | null {
  return Object.keys(CODES).find((code) => String(CODES[code]) === String(id)) ?? null;
}

/** The translation key of the country's name. */
export function countryLabel(id: number | string | null | undefined): string | null {
  return CountryChoice.ALL.find((choice) => String(choice.id) === String(id))?.label as
    string | null;
}
