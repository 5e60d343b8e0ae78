import { Country } from '@app/core/common/country';
import { isValidZipForCountry } from '@app/core/common/patterns';
import { Translatable } from '@app/core/common/translatable';
import { digitsOnly, excerpt, isValidEmail } from '@app/core/utils/texts';

/** Why a text can't count, for fields that are saved when they are left. */
export type Objection = (text: string) => Translatable | null;

/** The message repeats the text. */
export const unreadable = (kind: 'Date' | 'NoEmail' | 'NotPicked' | 'Number', text: string) =>
  new Translatable(`formErrorPattern.${kind}`, { actual: excerpt(text) });

export const unlessEmail: Objection = (text) =>
  !text || isValidEmail(text) ? null : new Translatable('formErrorPattern.Email');

/** Nobody here knows the codes of other countries: they pass. */
export const unlessPostalCode =
  (country: Country | null | undefined): Objection =>
  (text) =>
    !text || !country || isValidZipForCountry(text, country)
      ? null
      : new Translatable('invalidZipcode');

export const unlessZipcode = unlessPostalCode(Country.USA);

/** From wherever, with or without an extension. */
export const unlessPhone: Objection = (text) =>
  !text || digitsOnly(text).length >= 7 ? null : new Translatable('formErrorPattern.Phone');
