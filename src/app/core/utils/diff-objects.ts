/*
 * Compares two records over the union of their keys and returns a list of changes that also
 * carries summary methods. Each name passes through the filters, then the comparison, and with
 * `nested` two objects are compared again by the same function and options. The inner list then
 * stands as the new value of the outer change, and the summary methods descend into it. Neither
 * input is modified.
 */
import { isLooselyEqual } from './values';

type Fields = Record<string, unknown>;
type FieldTest = readonly string[] | ((name: string, owner: object) => boolean);

export interface DiffOptions {
  equal?: (a: unknown, b: unknown) => boolean;
  includeUndefined?: boolean;
  ignored?: FieldTest;
  /** Fields that are reported whether they changed or not, and don't count as a change. */
  preserved?: FieldTest;
  nested?: boolean;
}

export interface FieldChange {
  name: string;
  oldValue: unknown;
  newValue: unknown;
  preserved?: boolean;
}

export interface ObjectDiff extends Array<FieldChange> {
  count(): number;
  didChange(): boolean;
  asObject(): Fields;
}

/** The differences between two records, field by field. */
export function diffObjects(
  before: object | null | undefined,
  after: object | null | undefined,
  options: DiffOptions = {},
): ObjectDiff {
  const old = (before ?? {}) as Fields;
  const current = (after ?? {}) as Fields;
  const names = new Set([...Object.keys(old), ...Object.keys(current)]);
  const changes = [...names].flatMap((name) => changeOf(name, old, current, options) ?? []);
  return withOperations(changes);
}

function changeOf(
  name: string,
  old: Fields,
  current: Fields,
  options: DiffOptions,
): FieldChange | null {
  const [oldValue, newValue] = [old[name], current[name]];
  const owner = name in current ? current : old;
  // A field that is gone from the newer record reads as undefined here, so removals show up only
  // with `includeUndefined`.
  if (newValue === undefined && !options.includeUndefined) return null;
  if (holds(options.ignored, name, owner)) return null;

  const preserved = holds(options.preserved, name, owner);
  const equal = options.equal ?? isLooselyEqual;
  if (!preserved && equal(oldValue, newValue)) return null;

  // `preserved` is set only when true, so an ordinary change has just three keys.
  const change: FieldChange = { name, oldValue, newValue, ...(preserved && { preserved }) };
  if (!options.nested || !isObject(oldValue) || !isObject(newValue)) return change;
  const inner = diffObjects(oldValue, newValue, options);
  // An inner diff without counted changes drops the whole field, even if it lists preserved ones.
  // Otherwise `oldValue` stays the full old record while `newValue` becomes the diff.
  return inner.count() === 0 ? null : { ...change, newValue: inner };
}

function withOperations(changes: FieldChange[]): ObjectDiff {
  return Object.assign(changes, {
    count: () => changes.reduce((sum, change) => sum + countOf(change), 0),
    didChange: () => changes.some((change) => countOf(change) > 0),
    asObject: () => Object.fromEntries(changes.map((change) => [change.name, plainValue(change)])),
  });
}

function countOf({ preserved, newValue }: FieldChange): number {
  if (preserved) return 0;
  // A nested change counts itself and what is inside it: one changed phone within a profile makes
  // 2.
  return 1 + (isDiff(newValue) ? newValue.count() : 0);
}

function plainValue({ newValue }: FieldChange): unknown {
  return isDiff(newValue) ? newValue.asObject() : newValue;
}

function isDiff(value: unknown): value is ObjectDiff {
  // Lists can be field values too, so being an array is not enough; the attached method tells a
  // diff from them.
  return Array.isArray(value) && 'asObject' in value;
}

function isObject(value: unknown): value is object {
  return typeof value === 'object' && value !== null;
}

function holds(test: FieldTest | undefined, name: string, owner: object): boolean {
  return typeof test === 'function' ? test(name, owner) : !!test?.includes(name);
}
