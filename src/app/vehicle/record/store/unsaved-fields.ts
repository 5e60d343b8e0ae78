import { pick } from 'lodash-es';
import type { Appraisal } from '../model/appraisal';
import { fillInPlace } from './fill-in-place';

type Field = keyof Appraisal;

/** The fields that differ between two snapshots of one appraisal. */
export function changedFields(snapshot: Appraisal | null, saved: Appraisal | null): Field[] {
  const fields = new Set([...Object.keys(snapshot ?? {}), ...Object.keys(saved ?? {})] as Field[]);
  return [...fields].filter((field) => !Object.is(snapshot?.[field], saved?.[field]));
}

/** The record as the back end has it now, but for what the user changed and nobody saved yet. */
export function mergeRefreshed(held: Appraisal, fresh: Appraisal, unsaved: Field[]): Appraisal {
  const filled = Object.fromEntries(
    Object.entries(fresh).map(([field, value]) => [
      field,
      unsaved.includes(field as Field) ? value : fillInPlace(held[field as Field], value),
    ]),
  );
  return { ...filled, ...pick(held, unsaved) };
}
