/*
 * Turns the errors of a control into messages that can be translated. The kind of an error picks a
 * function from `displays`, which makes the message from the error's value; a pattern error takes
 * a second lookup, by the pattern that failed. Errors that carry their own message go through
 * `toErrorText`.
 */
import type { ValidationErrors } from '@angular/forms';
import { ValidationPatterns } from '@app/core/common/patterns';
import { Translatable, TranslatableParams } from '@app/core/common/translatable';
import { numberDisplay } from '@app/core/utils/numbers';
import { ControlErrorKey, CustomValidatorKey } from './custom-validators';

type ErrorText = string | { key: string; params?: TranslatableParams };

/**
 * The forms library reports a failed pattern as text, so regular expressions are listed by their
 * `String` form. The text must match exactly: `/^y$/` isn't listed and gets the default message. A
 * pattern given as a string is reported with `^` and `$` added where they lack.
 */
const keysByPattern: Record<string, string> = {
  [ValidationPatterns.IntegerOneThroughTen]: 'formErrorPattern.IntegerOneToTen',
  [ValidationPatterns.AnyCharacterExceptPipeRepeating]: 'formErrorPattern.NoPipe',
  [ValidationPatterns.LetterDigitDashOrUnderscoreFromOneToTwentyTimes]:
    'formErrorPattern.NoSpecialCharactersAllowed',
  [String(ValidationPatterns.Phone)]: 'formErrorPattern.Phone',
  [String(ValidationPatterns.ZipCodeUnitedStates)]: 'formErrorPattern.PostalCode',
  [String(ValidationPatterns.ZipCodeCanada)]: 'formErrorPattern.PostalCode',
  [String(ValidationPatterns.NoNumbers)]: 'formErrorPattern.NoNumbers',
};

/**
 * Each function expects another shape of error, hence `never` here and the cast at the call.
 */
const displays: Record<string, (error: never) => Translatable> = {
  [ControlErrorKey.REQUIRED]: () => new Translatable('requiredField'),
  [ControlErrorKey.MAX_LENGTH]: ({ requiredLength }: { requiredLength: number }) =>
    new Translatable('formErrorMaxLength', { maxLength: requiredLength }),
  [ControlErrorKey.MAX]: ({ max }: { max: number }) =>
    new Translatable('formErrorMaxValue', { max: numberDisplay(max) }),
  [ControlErrorKey.MIN]: ({ min }: { min: number }) =>
    new Translatable('formErrorMinValue', { min: numberDisplay(min) }),
  [ControlErrorKey.PHONE]: () => new Translatable('formErrorPattern.Phone'),
  [ControlErrorKey.EMAIL]: () => new Translatable('formErrorPattern.Email'),
  [ControlErrorKey.PATTERN]: (error: { requiredPattern: string; actualValue: string }) =>
    new Translatable(keysByPattern[error.requiredPattern] ?? 'formErrorPattern.Default', {
      actual: error.actualValue,
    }),
  [CustomValidatorKey.MAX_FILE_SIZE_EXCEEDED]: toErrorText,
  [CustomValidatorKey.INVALID_FILE_TYPE]: toErrorText,
  [CustomValidatorKey.SOME_CONTACT_METHOD_REQUIRED]: toErrorText,
  // This error holds the refused value, not a message, so its text is fixed here.
  [CustomValidatorKey.INVALID_ZIP_FOR_COUNTRY]: () =>
    new Translatable('formErrorPattern.PostalCode'),
};

/** The message of an error that carries its own. */
function toErrorText(error: ErrorText): Translatable {
  return typeof error === 'string'
    ? new Translatable(error)
    : new Translatable(error.key, error.params);
}

/** One message for each kind of error that has one, in the order in which they were reported. */
export function getErrorDisplaysByControlErrors(errors?: ValidationErrors | null): Translatable[] {
  // A kind without a function gives an empty list, which `flatMap` drops.
  return Object.entries(errors ?? {}).flatMap(
    ([kind, error]) => displays[kind]?.(error as never) ?? [],
  );
}
