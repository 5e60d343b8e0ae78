import { cloneDeep, get, isEqual, mergeWith, set } from 'lodash-es';

export { diffObjects } from './diff-objects';
export type { DiffOptions, FieldChange, ObjectDiff } from './diff-objects';

type Nil = null | undefined;

/** Fields by name: neither a list nor nothing. */
export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

export function deepClone<T>(value: T): T {
  return cloneDeep(value);
}

export function isEqualDeep(a: unknown, b: unknown): boolean {
  return isEqual(a, b);
}

export function withoutNilValues<T extends object>(record: T | Nil): Partial<T> {
  return withEntries(record, ([, value]) => value != null);
}

export function withoutValue<T extends object>(record: T | Nil, value: unknown): Partial<T> {
  return withEntries(record, ([, held]) => held !== value);
}

export function omitKeys<T extends object, K extends keyof T>(
  record: T | Nil,
  keys: readonly K[],
): Omit<T, K> {
  // Numbers are texts once they are keys.
  const names = keys.map(String);
  return withEntries(record, ([name]) => !names.includes(name)) as Omit<T, K>;
}

/** Sets the key in the record itself: for folding a list of pairs into one record. */
export function withKey<T extends object>(key: string, value: unknown, record: T): T {
  return Object.assign(record, { [key]: value });
}

export function getByPath<T = unknown>(record: unknown, path: string): T | undefined {
  return get(record, path);
}

/** Sets a value at a dotted path in place, creating missing levels. */
export function setByPath<T extends object>(record: T, path: string, value: unknown): T {
  return set(record, path, value);
}

/** The value laid over the defaults, nested records merged key by key, written into the target. */
export function mergeDefaults<T extends object>(target: T, defaults: object, value: unknown): T {
  // Copies, or the next merge would write into the defaults themselves.
  return mergeWith(target, cloneDeep(defaults), cloneDeep(value), (_, list) =>
    Array.isArray(list) ? list : undefined,
  );
}

export function parseJson<T>(text: string | Nil, fallback: T): T;
export function parseJson<T = unknown>(text: string | Nil): T | null;
export function parseJson(text: string | Nil, fallback: unknown = null): unknown {
  if (text == null) return fallback;
  try {
    return JSON.parse(text);
  } catch {
    return fallback;
  }
}

function withEntries<T extends object>(
  record: T | Nil,
  keep: (entry: [string, unknown]) => boolean,
): Partial<T> {
  return Object.fromEntries(Object.entries(record ?? {}).filter(keep)) as Partial<T>;
}
