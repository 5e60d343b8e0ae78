import type { ValidationErrors } from '@angular/forms';
import type { Translatable } from '@app/core/common/translatable';

/** One entry for each control; a nested group has a map of its own. */
export interface ControlMap<T> {
  [controlName: string]: T | ControlMap<T>;
}

/** What a form publishes after every change. Stores keep the last one, also when the form is gone. */
export interface FormState<Value extends object = Record<string, unknown>> {
  formValue: Value | null;
  isValid: boolean;
  hasChanges: boolean;
  controlsValidityMap: ControlMap<boolean> | null;
  errorsByControl: ControlMap<ValidationErrors | null> | null;
  errorDisplaysByControl: ControlMap<Translatable[]> | null;
  lastFieldChanged: string | null;
  lastFieldChangedValid: boolean | null;
  status: string | null;
  /** The errors that concern several fields at once. */
  groupErrors: ValidationErrors | null;
}

/** For records that are edited outside a form. */
export function emptyFormState<Value extends object = Record<string, unknown>>(
  partial: Partial<FormState<Value>> = {},
): FormState<Value> {
  return {
    formValue: null,
    isValid: true,
    hasChanges: false,
    controlsValidityMap: null,
    errorsByControl: null,
    errorDisplaysByControl: null,
    lastFieldChanged: null,
    lastFieldChangedValid: null,
    status: null,
    groupErrors: null,
    ...partial,
  };
}
