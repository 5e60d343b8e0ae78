/*
 * Gathers helpers that read a set of controls into maps, and the provider that ties a component to
 * a form control. The three maps differ only in what they read from a control; `mapControls` does
 * the walk through nested groups for them.
 */
import { Provider, Type, forwardRef } from '@angular/core';
import {
  AbstractControl,
  FormGroup,
  NG_VALUE_ACCESSOR,
  type ValidationErrors,
} from '@angular/forms';
import type { Translatable } from '@app/core/common/translatable';
import { errorBorderStyle } from '@app/ui/inputs/error-border-style';
import { getErrorDisplaysByControlErrors } from './form-errors';
import type { ControlMap } from './form-state';

type Controls = Record<string, AbstractControl>;

export const FormUtils = {
  errorBorderStyle,
  getErrorDisplaysByControlErrors,

  createValidityMap(controls?: Controls | null): ControlMap<boolean> {
    // Pending and disabled controls have a status of their own and come out as false.
    return mapControls(controls, ({ status }) => status === 'VALID');
  },

  createErrorsMap(controls?: Controls | null): ControlMap<ValidationErrors | null> {
    return mapControls(controls, ({ errors }) => errors);
  },

  createControlsErrorDisplaysDict(controls?: Controls | null): ControlMap<Translatable[]> {
    return mapControls(controls, ({ errors }) => getErrorDisplaysByControlErrors(errors));
  },
};

/** Registers a component as the field of a form control. The class comes late: it isn't there yet. */
export function valueAccessorProvider(component: () => Type<unknown>, multi = true): Provider {
  // `useExisting` hands the form the component's own instance instead of creating a second one.
  return { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(component), multi };
}

function mapControls<T>(
  controls: Controls | null | undefined,
  read: (control: AbstractControl) => T,
): ControlMap<T> {
  const entries = Object.entries(controls ?? {}).map(([name, control]) => {
    // An empty group is read like a single control, and so is a form array: each gives one value,
    // not a map.
    const isGroup = control instanceof FormGroup && Object.keys(control.controls).length > 0;
    return [name, isGroup ? mapControls(control.controls, read) : read(control)];
  });
  return Object.fromEntries(entries);
}
