/*
 * Brings an existing group in line with a newly built one, nested groups first, so that each group
 * is checked after its controls.
 */
import { AbstractControl, FormGroup } from '@angular/forms';

type Keep = (control: AbstractControl, path: string) => boolean;

/**
 * Takes over the values, rules and locks of a newly built group, but keeps the controls: parts of
 * the form hold on to them. `keep` tells which values stay.
 */
export function moveInto(group: FormGroup, fresh: FormGroup, keep: Keep, parentPath = ''): void {
  for (const name of Object.keys(group.controls)) {
    if (!(name in fresh.controls)) group.removeControl(name, { emitEvent: false });
  }
  for (const [name, source] of Object.entries(fresh.controls)) {
    const target = group.controls[name];
    const path = parentPath + name;
    if (target instanceof FormGroup && source instanceof FormGroup) {
      // Paths are joined by dots: control `b` in group `a` is asked about as `a.b`.
      moveInto(target, source, keep, `${path}.`);
    } else if (!target || 'controls' in target || 'controls' in source) {
      // Arrays, and names whose kind has changed, take the new control whole, without asking
      // `keep`.
      group.setControl(name, source, { emitEvent: false });
    } else {
      moveControl(target, source, keep(target, path));
    }
  }
  group.setValidators(fresh.validator);
  group.setAsyncValidators(fresh.asyncValidator);
  // The controls were updated with `onlySelf`, so the group has to work out its own value and
  // status here.
  group.updateValueAndValidity({ onlySelf: true });
}

function moveControl(target: AbstractControl, source: AbstractControl, isKept: boolean): void {
  target.setValidators(source.validator);
  target.setAsyncValidators(source.asyncValidator);
  if (target.disabled !== source.disabled) {
    if (source.disabled) target.disable({ onlySelf: true });
    else target.enable({ onlySelf: true });
  }
  if (isKept) {
    // Setting validators doesn't run them; the kept value still has to meet the new rules.
    target.updateValueAndValidity({ onlySelf: true });
    return;
  }
  target.reset(source.value, { onlySelf: true });
}
