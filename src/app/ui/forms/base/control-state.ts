/*
 * Turns the mutable state of a control into a signal. An effect copies the present state first,
 * since `events` tells only of later changes, and then copies it again on each event.
 */
import { Signal, effect, signal } from '@angular/core';
import type { AbstractControl, ValidationErrors } from '@angular/forms';

export interface ControlState {
  readonly value: unknown;
  readonly isTouched: boolean;
  readonly isDisabled: boolean;
  readonly errors: ValidationErrors | null;
}

/** A control stays the same object when its value or state changes; this signal tells of both. */
export function followControl(
  getControl: () => AbstractControl | null | undefined,
): Signal<ControlState> {
  const state = signal(stateOf(null));
  effect((onCleanup) => {
    const control = getControl();
    state.set(stateOf(control));
    const following = control?.events.subscribe(() => state.set(stateOf(control)));
    // Runs before the effect follows another control and when it is destroyed, so the former
    // control can't overwrite the state.
    onCleanup(() => following?.unsubscribe());
  });
  return state.asReadonly();
}

function stateOf(control: AbstractControl | null | undefined): ControlState {
  return {
    value: control?.value,
    isTouched: !!control?.touched,
    isDisabled: !!control?.disabled,
    errors: control?.errors ?? null,
  };
}
