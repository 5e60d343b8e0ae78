import { ErrorHandler, Injectable, inject } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';

export interface UserScopeIds {
  userId: number;
  profileId: number;
  dealerId: number;
}

/** For the fields: what is being typed counts from here on. */
export const HAND_OVER = 'handoverfields';

/**
 * Says whose data the application holds. Whatever keeps data of a user or a dealership registers
 * with `onEnd` when it is constructed, so that it also works for areas loaded later:
 *
 *     inject(UserScope).onEnd(() => this.resetForNewUser());
 */
@Injectable({ providedIn: 'root' })
export class UserScope {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly scope = new BehaviorSubject<UserScopeIds | null>(null);
  private readonly keeps = new Set<() => void>();
  private readonly resets = new Set<() => void>();
  private readonly lastSends = new Set<() => void>();

  /**
   * At a logout, when some stores already look for what comes next: nobody is left to ask it for. At a
   * change of the dealership they still send what waits.
   */
  isForgetting = false;

  /** The user and dealership logged in, null for none. Emits when one of them changes. */
  readonly userScope$: Observable<UserScopeIds | null> = this.scope.asObservable();

  /** Stays the same object as long as user and dealership do: for `whileSame` and `sameStill`. */
  get current(): UserScopeIds | null {
    return this.scope.value;
  }

  /** Called by the authentication service before it publishes the user. */
  begin(next: UserScopeIds): void {
    const former = this.scope.value;
    if (former && isSameScope(former, next)) return;
    if (former) this.resetAll();
    this.scope.next({ ...next });
  }

  /** Forgets the user: at each logout. */
  end(): void {
    this.isForgetting = true;
    this.resetAll();
    this.isForgetting = false;
    if (this.scope.value) this.scope.next(null);
  }

  /** Answers a function that takes the registration back. */
  onEnd(reset: () => void): () => void {
    this.resets.add(reset);
    return () => this.resets.delete(reset);
  }

  /** For what is to be kept: called while all stores still hold it. Answers like `onEnd`. */
  beforeEnd(keep: () => void): () => void {
    this.keeps.add(keep);
    return () => this.keeps.delete(keep);
  }

  /** For whatever has something to send before a logout or a change of the dealership. */
  onLeave(send: () => void): void {
    this.lastSends.add(send);
  }

  /** Called while the back ends still know the user, and at this dealership. */
  leave(): void {
    this.callAll(this.lastSends);
  }

  private resetAll(): void {
    window.dispatchEvent(new Event(HAND_OVER));
    this.callAll(this.keeps);
    this.callAll(this.resets);
  }

  private callAll(registered: ReadonlySet<() => void>): void {
    for (const call of [...registered]) {
      try {
        call();
      } catch (error) {
        // One that fails must not keep the others from it: no store may stay filled.
        this.errorHandler.handleError(error);
      }
    }
  }
}

function isSameScope(a: UserScopeIds, b: UserScopeIds): boolean {
  return a.userId === b.userId && a.profileId === b.profileId && a.dealerId === b.dealerId;
}
