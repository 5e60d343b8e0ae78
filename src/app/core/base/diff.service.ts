/*
 * Turns a nested record into a flat list of leaf paths, and reads, compares or writes single
 * values by such paths. `keysInRecursively` handles the keys of an object and `addPathsOf` one
 * value; they call each other and push into the same `found` array, so the paths come out depth
 * first.
 */
import { Injectable } from '@angular/core';
import { getByPath, isEqualDeep, setByPath } from '@app/core/utils/records';

type Fields = Record<string, unknown>;

/** Walks nested records by path, such as `profile.phones[0].number`. */
@Injectable({ providedIn: 'root' })
export class DiffService {
  /** The leaf paths of a record in the order of its keys; empty lists have none. */
  keysInRecursively(record: unknown, prefix = '', found: string[] = []): string[] {
    // Null and undefined give no iterations here, so an absent record has no paths.
    for (const key in record as Fields) {
      this.addPathsOf((record as Fields)[key], this.extendPath(prefix, key), found);
    }
    return found;
  }

  isPrimitive(value: unknown): boolean {
    return value === null || (typeof value !== 'object' && typeof value !== 'function');
  }

  isObjectAndNotArray(value: unknown): boolean {
    return !this.isPrimitive(value) && !Array.isArray(value);
  }

  hasNonPrimitives(list?: unknown[] | null): boolean {
    return !!list?.some((item) => !this.isPrimitive(item));
  }

  isEqualAtPath(path: string, a: unknown, b: unknown): boolean {
    return isEqualDeep(getByPath(a, path), getByPath(b, path));
  }

  extendPath(prefix: string, key: string): string {
    return prefix ? `${prefix}.${key}` : key;
  }

  extendArrayPath(path: string, index: number): string {
    return `${path}[${index}]`;
  }

  /** Lays the leaves of the change over the target, in place. */
  updateOriginalFromChangeRecord<T extends object>(target: T, change: unknown): T {
    // An empty list or object in the change has no leaf path, so it leaves the target's value
    // alone. List items are addressed by index: a change with one item writes to `[0]` and doesn't
    // shorten a longer list.
    for (const path of this.keysInRecursively(change)) {
      setByPath(target, path, getByPath(change, path));
    }
    return target;
  }

  private addPathsOf(value: unknown, path: string, found: string[]): void {
    if (this.isPrimitive(value)) {
      found.push(path);
      return;
    }
    if (!Array.isArray(value)) {
      this.keysInRecursively(value, path, found);
      return;
    }
    value.forEach((item, index) => this.addPathsOf(item, this.extendArrayPath(path, index), found));
  }
}
