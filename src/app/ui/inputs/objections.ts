import { ValidationPatterns } from '@app/core/common/patterns';
import { Translatable } from '@app/core/common/translatable';
import { digitsOnly, isValidEmail } from '@app/core/utils/texts';

/** Why a text can't count, for fields that are saved when they are left. */
export type Objection = (text: string) => Translatable | null;

export const unlessEmail: Objection = (text) =>
  !text || isValidEmail(text) ? null : new Translatable('formErrorPattern.Email');

export const unlessZipcode: Objection = (text) =>
  !text || ValidationPatterns.ZipCodeUnitedStates.test(text)
    ? null
    : new Translatable('invalidZipcode');

/** From wherever, with or without an extension. */
export const unlessPhone: Objection = (text) =>
  !text || digitsOnly(text).length >= 7 ? null : new Translatable('formErrorPattern.Phone');
