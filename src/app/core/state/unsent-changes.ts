import { Injectable, inject } from '@angular/core';
import { mapValues, pickBy } from 'lodash-es';
import { UserScope } from './user-scope';

const STORAGE_KEY = 'unsent-changes';
const SHIFT = 8 * 60 * 60 * 1000;

interface KeptChanges {
  changes: unknown;
  outlastsColleagues: boolean;
  until?: number;
}

/** By user and dealership, then by the key of whoever keeps them. */
type Kept = Record<string, Record<string, KeptChanges>>;

/**
 * Holds what a user had entered when the session ended by itself, until the same user is back in the
 * same dealership. A store hands it over while it forgets the user, and asks for it at the next login:
 *
 *     inject(UserScope).onEnd(() => this.unsent.keep('appraisals', this.unsavedChanges()));
 *     vexa.onLogin$.subscribe(() => this.save(this.unsent.take('appraisals')));
 *
 * It takes plain data, which outlives a reload: some logins happen on another site's page. A logout
 * that the user asked for drops what is his. So does the login of anybody else, who may go on with the
 * same records, unless whoever takes the changes back compares them with what stands there by then:
 * `outlastsColleagues` keeps them for a shift.
 */
@Injectable({ providedIn: 'root' })
export class UnsentChanges {
  private readonly userScope = inject(UserScope);
  private kept = readKept();

  constructor() {
    this.userScope.userScope$.subscribe((scope) => {
      if (scope) this.limitAllBut(scope.userId);
    });
  }

  /** Replaces what was kept under the key. Nothing is kept for nobody. */
  keep(key: string, changes: unknown, { outlastsColleagues = false } = {}): void {
    const owner = this.owner();
    if (!owner || changes === null || changes === undefined) return;
    this.kept[owner] = { ...this.kept[owner], [key]: { changes, outlastsColleagues } };
    this.store();
  }

  has(key: string): boolean {
    return key in (this.kept[this.owner() ?? ''] ?? {});
  }

  /** Hands the changes back, once. */
  take<T>(key: string): T | null {
    const own = this.kept[this.owner() ?? ''];
    const held = own?.[key];
    if (!held) return null;
    delete own[key];
    this.store();
    return held.changes as T;
  }

  drop(userId: number): void {
    this.kept = pickBy(this.kept, (_own, owner) => !isOf(userId, owner));
    this.store();
  }

  private owner(): string | null {
    const { current } = this.userScope;
    return current && `${current.userId}/${current.profileId}/${current.dealerId}`;
  }

  private limitAllBut(userId: number): void {
    const now = Date.now();
    this.kept = mapValues(this.kept, (own, owner) => {
      const valid = pickBy(own, ({ until = Infinity }) => until > now);
      if (isOf(userId, owner)) return valid;
      const lasting = pickBy(valid, ({ outlastsColleagues }) => outlastsColleagues);
      return mapValues(lasting, (held) => ({ until: now + SHIFT, ...held }));
    });
    this.store();
  }

  private store(): void {
    try {
      sessionStorage.setItem(STORAGE_KEY, JSON.stringify(this.kept));
    } catch {
      // Full or forbidden: it still holds for the life of the page.
    }
  }
}

const isOf = (userId: number, owner: string): boolean => owner.startsWith(`${userId}/`);

function readKept(): Kept {
  try {
    return JSON.parse(sessionStorage.getItem(STORAGE_KEY) ?? '{}') as Kept;
  } catch {
    return {};
  }
}
