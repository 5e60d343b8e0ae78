import { inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { UnsentChanges } from '@app/core/state/unsent-changes';
import { isSameFieldValue } from '@app/core/utils/changes-since';
import { isEqualDeep } from '@app/core/utils/records';

type Values = Record<string, unknown>;

/** What the user had typed into a form, by field, with what stood there before. */
export type UnsentFields = Record<string, { before: unknown; typed: unknown }>;

/** The same form of the same page. */
export const unsentKeyOf = (tagName: string): string => `${tagName} ${location.pathname}`;

/** For pages whose form opens by a button: whether something waits for that form to come back. */
export const isFormUnsent = (tagName: string): boolean =>
  inject(UnsentChanges).has(unsentKeyOf(tagName));

/** Files and the like can't be kept over a reload, so they are left out. */
export function unsentFieldsOf(before: Values, values: Values): UnsentFields | null {
  const changed = Object.entries(values).filter(
    ([name, typed]) => !isSameFieldValue(before[name], typed) && isPlainData(typed),
  );
  if (changed.length === 0) return null;
  return Object.fromEntries(
    changed.map(([name, typed]) => [name, { before: before[name] ?? null, typed }]),
  );
}

/** Gives the text back to the fields that hold what they held then. Answers what is left over. */
export function returnFields(group: FormGroup, unsent: UnsentFields): UnsentFields {
  const held: Values = group.getRawValue();
  const leftOver = Object.entries(unsent).filter(([name, { before, typed }]) => {
    const control = group.controls[name];
    if (!control?.enabled || !isSameFieldValue(before, held[name])) return true;
    control.patchValue(typed);
    control.markAllAsDirty();
    return false;
  });
  return Object.fromEntries(leftOver);
}

function isPlainData(value: unknown): boolean {
  return isEqualDeep(JSON.parse(JSON.stringify(value ?? null)), value ?? null);
}
