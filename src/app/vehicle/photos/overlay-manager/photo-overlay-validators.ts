/*
 * Checks the picture of the overlay form. Two factories make validators for the file itself and
 * treat a missing file as valid; the group validator is the one that demands a picture. Errors
 * carry translation keys, some with parameters for the text.
 */
import type { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';
import { CustomValidatorKey } from '@app/ui/forms/base/custom-validators';
import { PhotoOverlayFormField } from './photo-overlay';

const BYTES_PER_MEGABYTE = 1_000_000;

/** For fields that hold a form with one file in it. */
export function maxFileSize(megabytes: number): ValidatorFn {
  return ({ value }) =>
    (fileIn(value)?.size ?? 0) > megabytes * BYTES_PER_MEGABYTE
      ? {
          [CustomValidatorKey.MAX_FILE_SIZE_EXCEEDED]: {
            key: 'formError.maxFileSizeExceeded',
            params: { fileSize: `${megabytes}mb` },
          },
        }
      : null;
}

/**
 * A file whose type the browser doesn't know has an empty `type` and passes, as does no file at
 * all.
 */
export function fileType(allowed: readonly string[]): ValidatorFn {
  return ({ value }) => {
    const type = fileIn(value)?.type;
    return !type || allowed.includes(type)
      ? null
      : {
          [CustomValidatorKey.INVALID_FILE_TYPE]: {
            key: 'formError.invalidFileType',
            params: { fileType: type },
          },
        };
  };
}

/**
 * Either control is enough, so an overlay with a saved picture needs no new file.
 */
export function imageFormDataOrSavedUrl(group: AbstractControl): ValidationErrors | null {
  const { IMAGE_FORM_DATA, SAVED_PHOTO_URL } = PhotoOverlayFormField;
  return group.get(IMAGE_FORM_DATA)?.value || group.get(SAVED_PHOTO_URL)?.value
    ? null
    : { [CustomValidatorKey.NO_PHOTO_IN_MEMORY_OR_SAVED]: 'overlayManager.form.error.photo' };
}

/**
 * `get` returns a string for a text entry and null for a missing one; both count as no file.
 */
function fileIn(value: FormData | null): Blob | null {
  const file = value?.get('file');
  return file instanceof Blob ? file : null;
}
