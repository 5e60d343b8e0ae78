/*
 * Answers small questions about values of unknown type, several of them as type guards. Nil means
 * null or undefined alone, whereas the truth checks also turn away 0, NaN and an empty text. A
 * missing list is treated like an empty one: nothing is found in it, and nothing in it is wrong.
 */
import { SimpleChange } from '@angular/core';

type Nil = null | undefined;

export function isNil(value: unknown): value is Nil {
  return value === null || value === undefined;
}

export function isPresent<T>(value: T): value is NonNullable<T> {
  return !isNil(value);
}

/** Back ends send 1 and "1", 0 and false for the same thing, and forms turn numbers into texts. */
export function isLooselyEqual(a: unknown, b: unknown): boolean {
  // eslint-disable-next-line eqeqeq
  return a == b;
}

export function anyMissing(list?: readonly unknown[] | null): boolean {
  return !!list?.some(isNil);
}

export function anyPresent(list?: readonly unknown[] | null): boolean {
  return !!list?.some(isPresent);
}

/**
 * True for an empty or missing list, so it doesn't prove that there is a value.
 */
export function allPresent(list?: readonly unknown[] | null): boolean {
  return !anyMissing(list);
}

export function isString(value: unknown): value is string {
  return typeof value === 'string';
}

/**
 * NaN is turned away though its type is number; Infinity passes.
 */
export function isNumber(value: unknown): value is number {
  return typeof value === 'number' && !Number.isNaN(value);
}

export function isBoolean(value: unknown): value is boolean {
  return typeof value === 'boolean';
}

export function isFunction(value: unknown): value is (...args: unknown[]) => unknown {
  return typeof value === 'function';
}

export function isArray(value: unknown): value is unknown[] {
  return Array.isArray(value);
}

export function isNonEmptyArray(value: unknown): value is [unknown, ...unknown[]] {
  return isArray(value) && value.length > 0;
}

/**
 * A list with items passes too, its indexes being keys.
 */
export function hasKeys(value: unknown): boolean {
  return typeof value === 'object' && value !== null && Object.keys(value).length > 0;
}

/** A finite number or its text, 0 included. */
export function hasValue(value: unknown): boolean {
  // Blank text is ruled out first because `Number` makes 0 of it. "1e3" passes, "12px" doesn't.
  if (isString(value)) return value.trim() !== '' && Number.isFinite(Number(value));
  return isNumber(value) && Number.isFinite(value);
}

export function inputChanged(change?: SimpleChange | null): boolean {
  // Compares by identity: a new object with the same content is a change, NaN after NaN isn't.
  return !!change && !Object.is(change.previousValue, change.currentValue);
}

export function valueOrDefault<T>(value: T | Nil, fallback: T): T {
  return value ?? fallback;
}

export function toBoolean(value: unknown): boolean {
  return !!value;
}

export function allTrue(list?: readonly unknown[] | null): boolean {
  return (list ?? []).every(Boolean);
}

export function anyTrue(list?: readonly unknown[] | null): boolean {
  return !!list?.some(Boolean);
}

export function countTrue(values?: readonly unknown[] | Record<string, unknown> | null): number {
  // Lists and records count alike: [1, 0, 'a'] and { x: 1, y: 0, z: 'a' } both give 2.
  return Object.values(values ?? {}).filter(Boolean).length;
}

export function assertRequired<T>(value: T, message: string): asserts value is NonNullable<T> {
  if (isNil(value)) throw new Error(message);
}

export function throwIf(condition: unknown, message: string): void {
  if (condition) throw new Error(message);
}
