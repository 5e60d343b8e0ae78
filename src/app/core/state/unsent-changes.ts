import { Injectable, inject } from '@angular/core';
import { pickBy } from 'lodash-es';
import { UserScope } from './user-scope';

const STORAGE_KEY = 'unsent-changes';
/** As long as a shift lasts: by then colleagues may have gone on with the same records. */
const LONGEST = 8 * 60 * 60 * 1000;

interface KeptChanges {
  /** Set once somebody else has logged in. */
  until?: number;
  /** By the key of whoever keeps them. */
  changes: Record<string, unknown>;
}

/** By user and dealership. */
type Kept = Record<string, KeptChanges>;

/**
 * Holds what a user had entered when the session ended by itself, until the same user is back in the
 * same dealership; for a shift, when a colleague uses the device in between. A store hands it over
 * while it forgets the user, and asks for it at the next login:
 *
 *     inject(UserScope).onEnd(() => this.unsent.keep('appraisals', this.unsavedChanges()));
 *     vexa.onLogin$.subscribe(() => this.save(this.unsent.take('appraisals')));
 *
 * It takes plain data, which outlives a reload: some logins happen on another site's page. A logout
 * that the user asked for drops what is his.
 */
@Injectable({ providedIn: 'root' })
export class UnsentChanges {
  private readonly userScope = inject(UserScope);
  private kept = readKept();

  constructor() {
    this.userScope.userScope$.subscribe((scope) => {
      for (const [owner, kept] of Object.entries(this.kept)) {
        if (scope && !isOf(scope.userId, owner)) kept.until ??= Date.now() + LONGEST;
      }
      this.store();
    });
  }

  /** Replaces what was kept under the key. Nothing is kept for nobody. */
  keep(key: string, changes: unknown): void {
    const owner = this.owner();
    if (!owner || changes === null || changes === undefined) return;
    this.kept[owner] = { changes: { ...this.own(), [key]: changes } };
    this.store();
  }

  has(key: string): boolean {
    return key in this.own();
  }

  /** Hands the changes back, once. */
  take<T>(key: string): T | null {
    const own = this.own();
    if (!(key in own)) return null;
    const changes = own[key] as T;
    delete own[key];
    this.store();
    return changes;
  }

  drop(userId: number): void {
    this.kept = pickBy(this.kept, (_own, owner) => !isOf(userId, owner));
    this.store();
  }

  private own(): KeptChanges['changes'] {
    return this.kept[this.owner() ?? '']?.changes ?? {};
  }

  private owner(): string | null {
    const { current } = this.userScope;
    return current && `${current.userId}/${current.profileId}/${current.dealerId}`;
  }

  private store(): void {
    this.kept = pickBy(this.kept, ({ until = Infinity }) => until > Date.now());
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
