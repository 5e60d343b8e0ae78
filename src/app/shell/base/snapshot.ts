import { isEqualDeep } from '../utils/records';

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
  if (Array.isArray(value)) return snapshotOfList(value, previous);
  if (isRecord(value)) return snapshotOfRecord(value, previous);
  return isEqualDeep(value, previous) ? previous : value;
}

/** A copy of the outermost level; anything but lists and records is answered as it is. */
export function shallowCopy<T>(value: T): T {
  if (Array.isArray(value)) return [...value] as T;
  if (!isRecord(value)) return value;
  return Object.assign(Object.create(Object.getPrototypeOf(value)), value);
}

function snapshotOfList(list: unknown[], previous: unknown): unknown[] {
  const before = Array.isArray(previous) ? previous : null;
  const copy = list.map((item, index) => snapshotOf(item, before?.[index]));
  const isSame =
    before?.length === copy.length && copy.every((item, index) => Object.is(item, before[index]));
  return isSame ? before : copy;
}

function snapshotOfRecord(record: Fields, previous: unknown): Fields {
  const before = isRecord(previous) ? previous : null;
  const keys = Object.keys(record);
  const copy: Fields = {};
  let isSame = !!before && Object.keys(before).length === keys.length;
  for (const key of keys) {
    copy[key] = snapshotOf(record[key], before?.[key]);
    isSame &&= Object.hasOwn(before ?? {}, key) && Object.is(copy[key], before?.[key]);
  }
  return isSame && before ? before : copy;
}

type Fields = Record<string, unknown>;

/** Plain data, also of a class without operations. Dates, services and elements are not. */
function isRecord(value: unknown): value is Fields {
  if (typeof value !== 'object' || value === null) return false;
  let prototype = Object.getPrototypeOf(value);
  while (prototype && prototype !== Object.prototype) {
    if (Object.getOwnPropertyNames(prototype).length > 1) return false;
    prototype = Object.getPrototypeOf(prototype);
  }
  return true;
}
