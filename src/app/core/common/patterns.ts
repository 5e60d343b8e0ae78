/*
 * Holds the patterns and masks of form fields, and checks postal codes and phone numbers with
 * them. Some patterns are texts and others are regular expressions. None has the g flag, so
 * repeated tests keep no position between calls.
 */
import { Country } from './country';

// The form error display looks a message up by the pattern's own text.
export const ValidationPatterns = {
  IntegerOneThroughTen: '^(?:[1-9]|0[1-9]|10)$',
  AnyCharacterExceptPipeRepeating: '^[^|]+$',
  LetterDigitDashOrUnderscoreFromOneToTwentyTimes: '^[a-zA-Z0-9_-]{1,20}$',
  EmailAddress:
    /^(?:[^<>()[\]\\.,;:\s@"]+(?:\.[^<>()[\]\\.,;:\s@"]+)*|".+")@(?:\[\d{1,3}(?:\.\d{1,3}){3}\]|(?:[a-zA-Z\d-]+\.)+[a-zA-Z]{2,})$/,
  Phone:
    /^\(*\+*[1-9]{0,3}\)*-*[1-9]{0,3}[-. /]*\(*[2-9]\d{2}\)*[-. /]*\d{3}[-. /]*\d{4} *e*x*t*\.* *\d{0,4}$/,
  ZipCodeUnitedStates: /^\d{5}(?:[-\s]\d{4})?$/,
  ZipCodeCanada: /^[A-Za-z]\d[A-Za-z][ -]?\d[A-Za-z]\d$/,
  NoNumbers: /^([^0-9]*)$/,
  OnlyNumbers: /^[0-9]*$/,
  VIN: /\b[0-9A-HJ-NPR-Z]{17}\b/,
} as const;

/** Masks of the text inputs: "0" stands for one digit. */
export const InputMaskPattern = {
  StockNumber: 'C'.repeat(20),
  PhoneNumber: '(000) 000-0000',
} as const;

/** The mask characters that the text inputs know besides their own. */
export const maskCustomPatterns: Record<string, { pattern: RegExp; optional: boolean }> = {
  N: { pattern: /[a-zA-Z0-9]/, optional: true },
  B: { pattern: /./, optional: true },
};

export function isValidZipForCountry(
  postalCode?: string | null,
  country?: Country | number | null,
): boolean {
  // A missing country fails even a well-formed code.
  if (!postalCode || !country) return false;
  const isUsa = ValidationPatterns.ZipCodeUnitedStates.test(postalCode);
  const isCanada = ValidationPatterns.ZipCodeCanada.test(postalCode);
  if (country === Country.USA) return isUsa;
  if (country === Country.CANADA) return isCanada;
  // A country number other than these two accepts either format.
  return isUsa || isCanada;
}

export function isValidPhone(text?: string | null): boolean {
  if (!text || !ValidationPatterns.Phone.test(text)) return false;
  // The pattern alone allows a prefix and an extension, so the digits are counted over the whole
  // text. "555-234-5678 x12" has 12 and passes; "555-234-5678 x123" has 13 and fails.
  const digits = text.replace(/\D/g, '').length;
  return digits >= 10 && digits <= 12;
}
