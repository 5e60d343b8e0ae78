import { isPlainObject } from 'lodash-es';
import { unique } from './lists';
import { isEqualDeep, mergeDefaults } from './records';

type Fields = Record<string, unknown>;

/**
 * What a save sends: the fields in which a record differs from what its form was opened with, so that
 * it undoes nothing that somebody else changed meanwhile. Records inside it are compared field by
 * field, lists are one value each. `units` names fields that say something only together.
 */
export function changesSince<T extends object>(
  opened: Partial<T> | null | undefined,
  now: T,
  units: readonly (readonly string[])[] = [],
): Partial<T> {
  const [before, after] = [(opened ?? {}) as Fields, now as Fields];
  const unitOf = (key: string) => units.find((unit) => unit.includes(key));
  const changed = Object.keys(after).filter((key) => !isSameFieldValue(before[key], after[key]));
  const sent = unique(changed.flatMap((key) => unitOf(key) ?? [key]));
  return Object.fromEntries(
    sent.map((key) => {
      const [was, is] = [before[key], after[key]];
      const isInner = !unitOf(key) && isPlainObject(was) && isPlainObject(is);
      return [key, isInner ? changesSince(was as Fields, is as Fields) : is];
    }),
  ) as Partial<T>;
}

/** The fields in which a save would undo what has become of the record since it was opened. */
export function undoneFields<T extends object>(sent: Partial<T>, opened: T, now: T): string[] {
  return (Object.keys(sent) as (keyof T & string)[]).filter(
    (key) => ![opened, sent].some((one) => isSameFieldValue(one[key], now[key])),
  );
}

/** Whether a record has these changes by now: tells what became of a save whose answer got lost. */
export function hasTaken(record: object, changes: object): boolean {
  return isSameFieldValue(mergeDefaults({}, record, changes), record);
}

/**
 * Equal for the user: an empty field is an empty field however it is stored, a number is its text, and
 * a switch is its 0 or 1. Files count as the same only when they are.
 */
export function isSameFieldValue(a: unknown, b: unknown): boolean {
  if (isBlank(a) || isBlank(b)) return isBlank(a) && isBlank(b);
  if (typeof a !== 'object' && typeof b !== 'object') return textOf(a) === textOf(b);
  if (!isPlainRecord(a) || !isPlainRecord(b)) return isEqualDeep(a, b);
  const keys = unique([...Object.keys(a), ...Object.keys(b)]);
  return keys.every((key) => isSameFieldValue(a[key], b[key]));
}

/** What goes out beside a file comes back with the line breaks of such requests. */
const textOf = (value: unknown) =>
  String(typeof value === 'boolean' ? Number(value) : value).replaceAll('\r\n', '\n');

function isBlank(value: unknown): boolean {
  return value == null || value === '' || (Array.isArray(value) && value.length === 0);
}

function isPlainRecord(value: unknown): value is Fields {
  return Array.isArray(value) || isPlainObject(value);
}
