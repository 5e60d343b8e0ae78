import { Injectable } from '@angular/core';

type Entries = Record<string, unknown>;

/** Hands large records from one page to another under a key; the phone shell can fill it. */
@Injectable({ providedIn: 'root' })
export class GeneralCacheService {
  loaded = false;
  private entries = new Map<string, unknown>();

  /** Answers the key: the given one, or a new one. */
  setCache(value: unknown, key = newKey()): string {
    this.entries.set(key, value);
    return key;
  }

  getCache<T = unknown>(key: string): T | undefined {
    return this.entries.get(key) as T | undefined;
  }

  import(entries?: Entries | null): void {
    this.entries = new Map(Object.entries(entries ?? {}));
    this.loaded = true;
  }
}

function newKey(): string {
  return `${randomPart()}${Date.now()}${randomPart()}`;
}

function randomPart(): number {
  return Math.floor(Math.random() * 1001);
}
