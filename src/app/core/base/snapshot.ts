import { isEqualDeep } from '@app/core/utils/records';

/** Answers whether a value differs from the one asked about before, if only by a change in place. */
export function createChangeTest(): (value: unknown) => boolean {
  let latest: { snapshot: unknown } | undefined;
  return (value) => {
    const former = latest;
    latest = { snapshot: snapshotOf(value, former?.snapshot) };
    return !former || !Object.is(former.snapshot, latest.snapshot);
  };
}

/**
 * A copy of a record that may later be changed in place. Answers `previous` itself when nothing
 * differs from it, and shares its unchanged parts otherwise.
 */
export function snapshotOf(value: unknown, previous?: unknown): unknown {
  if (isUnchanged(value, previous)) return previous;
  if (Array.isArray(value)) {
    const before = Array.isArray(previous) ? previous : [];
    return value.map((item, index) => snapshotOf(item, before[index]));
  }
  if (!isRecord(value)) return value;
  const before = isRecord(previous) ? previous : {};
  return Object.fromEntries(
    Object.entries(value).map(([key, part]) => [key, snapshotOf(part, before[key])]),
  );
}

/** A copy of the outermost level; anything but lists and records is answered as it is. */
export function shallowCopy<T>(value: T): T {
  if (Array.isArray(value)) return [...value] as T;
  if (!isRecord(value)) return value;
  return Object.assign(Object.create(Object.getPrototypeOf(value)), value);
}

/** Runs after every change of a store, over records of any size: it creates nothing. */
function isUnchanged(value: unknown, snapshot: unknown): boolean {
  if (Object.is(value, snapshot)) return true;
  if (typeof value !== 'object' || typeof snapshot !== 'object' || !value || !snapshot)
    return false;
  if (Array.isArray(value)) {
    if (!Array.isArray(snapshot) || value.length !== snapshot.length) return false;
    return value.every((item, index) => isUnchanged(item, snapshot[index]));
  }
  if (!isRecord(value) || !isRecord(snapshot)) return isEqualDeep(value, snapshot);
  const keys = Object.keys(value);
  return (
    keys.length === Object.keys(snapshot).length &&
    keys.every((key) => Object.hasOwn(snapshot, key) && isUnchanged(value[key], snapshot[key]))
  );
}

type Fields = Record<string, unknown>;

/** Plain data, also of a class without operations. Dates, services and elements are not. */
function isRecord(value: unknown): value is Fields {
  if (typeof value !== 'object' || value === null) return false;
  let prototype = Object.getPrototypeOf(value);
  while (prototype && prototype !== Object.prototype) {
    if (hasOperations(prototype)) return false;
    prototype = Object.getPrototypeOf(prototype);
  }
  return true;
}

/** Getters are no operations: they only read the fields. */
function hasOperations(prototype: object): boolean {
  const names = Object.getOwnPropertyNames(prototype);
  return (
    names.length > 1 &&
    names.some((name) => {
      const member = Object.getOwnPropertyDescriptor(prototype, name);
      return name !== 'constructor' && typeof member?.value === 'function';
    })
  );
}
