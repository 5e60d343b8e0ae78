import { Injectable, inject } from '@angular/core';
import { UserScope } from './user-scope';

const STORAGE_KEY = 'unsent-changes';

/** By user and dealership, then by the key of whoever keeps them. */
type Kept = Record<string, Record<string, unknown>>;

/**
 * Holds what a user had entered when the session ended by itself, until the same user is back in the
 * same dealership. A store hands it over while it forgets the user, and asks for it at the next login:
 *
 *     inject(UserScope).onEnd(() => this.unsent.keep('appraisals', this.unsavedChanges()));
 *     vexa.onLogin$.subscribe(() => this.save(this.unsent.take('appraisals')));
 *
 * It takes plain data, which outlives a reload: some logins happen on another site's page. A logout
 * that the user asked for, and the login of anybody else, drop everything.
 */
@Injectable({ providedIn: 'root' })
export class UnsentChanges {
  private readonly userScope = inject(UserScope);
  private kept = readKept();

  constructor() {
    this.userScope.userScope$.subscribe((scope) => {
      if (scope) this.dropAllBut(scope.userId);
    });
  }

  /** Replaces what was kept under the key. Nothing is kept for nobody. */
  keep(key: string, changes: unknown): void {
    const owner = this.owner();
    if (!owner || changes === null || changes === undefined) return;
    this.kept[owner] = { ...this.kept[owner], [key]: changes };
    this.store();
  }

  has(key: string): boolean {
    return key in (this.kept[this.owner() ?? ''] ?? {});
  }

  /** Hands the changes back, once. */
  take<T>(key: string): T | null {
    const own = this.kept[this.owner() ?? ''];
    if (!own || !(key in own)) return null;
    const changes = own[key] as T;
    delete own[key];
    this.store();
    return changes;
  }

  drop(): void {
    this.kept = {};
    this.store();
  }

  private owner(): string | null {
    const { current } = this.userScope;
    return current && `${current.userId}/${current.profileId}/${current.dealerId}`;
  }

  private dropAllBut(userId: number): void {
    const owners = Object.keys(this.kept);
    const others = owners.filter((owner) => !owner.startsWith(`${userId}/`));
    if (others.length === 0) return;
    for (const owner of others) delete this.kept[owner];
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

function readKept(): Kept {
  try {
    return JSON.parse(sessionStorage.getItem(STORAGE_KEY) ?? '{}');
  } catch {
    return {};
  }
}
