import type { AbstractControl, ValidatorFn } from '@angular/forms';
import type { Country } from '@app/core/common/country';
import { isValidPhone, isValidZipForCountry } from '@app/core/common/patterns';
import { isValidEmail, safeTrim } from '@app/core/utils/texts';

/** Errors of the forms library, and of the validators here that are named like them. */
export const ControlErrorKey = {
  REQUIRED: 'required',
  MAX_LENGTH: 'maxlength',
  MAX: 'max',
  MIN: 'min',
  PHONE: 'phone',
  PATTERN: 'pattern',
  EMAIL: 'email',
} as const;
export type ControlErrorKey = (typeof ControlErrorKey)[keyof typeof ControlErrorKey];

/** Errors of the application's own. The value of one that concerns several fields is its message. */
export const CustomValidatorKey = {
  START_DATE_EXCEEDS_END_DATE: 'startDateExceedsEndDate',
  MIN_EXCEEDS_MAX_MILEAGE: 'minExceedsMaxMileage',
  MIN_EXCEEDS_MAX_DOM: 'minExceedsMaxDom',
  NO_PHOTO_IN_MEMORY_OR_SAVED: 'noPhotoInMemoryOrSaved',
  MAX_FILE_SIZE_EXCEEDED: 'maxFileSizeExceeded',
  INVALID_FILE_TYPE: 'invalidFileType',
  SOME_CONTACT_METHOD_REQUIRED: 'someContactMethodRequired',
  INVALID_ZIP_FOR_COUNTRY: 'invalidZipForCountry',
} as const;
export type CustomValidatorKey = (typeof CustomValidatorKey)[keyof typeof CustomValidatorKey];

export const CustomValidators = {
  requiredAfterValueTrimmed(): ValidatorFn {
    return ({ value }) => (safeTrim(textOf(value)) ? null : { [ControlErrorKey.REQUIRED]: true });
  },

  phone(): ValidatorFn {
    return refuse(ControlErrorKey.PHONE, isValidPhone);
  },

  email(): ValidatorFn {
    return refuse(ControlErrorKey.EMAIL, isValidEmail);
  },

  countryBasedZip(country: Country | number | null | undefined): ValidatorFn {
    return refuse(CustomValidatorKey.INVALID_ZIP_FOR_COUNTRY, (text) =>
      isValidZipForCountry(text, country),
    );
  },

  /** For a group with two dates, as the texts that the date input gives. */
  logicalStartAndEndDates(
    startKey: string,
    endKey: string,
    message = 'formError.startDateExceedsEndDate',
  ): ValidatorFn {
    return (group) => {
      const [start, end] = [group.get(startKey)?.value, group.get(endKey)?.value];
      const isReversed = !!start && !!end && start > end;
      return isReversed ? { [CustomValidatorKey.START_DATE_EXCEEDS_END_DATE]: message } : null;
    };
  },
};

/** An empty field passes: whether it may be empty is for `required` to say. */
function refuse(key: string, isAllowed: (text: string) => boolean): ValidatorFn {
  return ({ value }: AbstractControl) => {
    const text = textOf(value);
    return !text || isAllowed(text) ? null : { [key]: { value } };
  };
}

function textOf(value: unknown): string {
  return value == null ? '' : String(value);
}
