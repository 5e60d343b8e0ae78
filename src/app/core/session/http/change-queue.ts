import { inject } from '@angular/core';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill } from '@app/core/utils/still';
import {
  AsyncSubject,
  BehaviorSubject,
  EMPTY,
  NEVER,
  type Observable,
  type ObservableInput,
  Subject,
  catchError,
  concat,
  defer,
  finalize,
  merge,
  takeUntil,
  throwError,
  timeout,
} from 'rxjs';
import { PATIENCE } from './in-time';

/**
 * Sends the changes of one thing one after another: an older one that arrived later would undo the
 * newer. Those of other things go beside them. What still waits goes at once when the user leaves
 * the application or the dealership, or when `lastCall$` emits. To be made where `inject` works.
 */
export class ChangeQueue {
  /** Whether any change is still to be answered. */
  readonly isBusy$ = new BehaviorSubject(false);

  private readonly userScope = inject(UserScope);
  private readonly leaving$ = new Subject<void>();
  /** By thing: completes when everything sent of it so far has been answered. */
  private readonly answers = new Map<string, AsyncSubject<never>>();

  constructor(private readonly lastCall$: Observable<unknown> = NEVER) {
    this.userScope.onLeave(() => this.leaving$.next());
    this.userScope.onEnd(() => {
      this.answers.clear();
      this.isBusy$.next(false);
    });
  }

  /**
   * Fails when no answer comes in time, so that a change that hangs doesn't hold back the next ones.
   * Ends without one when its user has gone before its turn.
   */
  send<T>(change: () => ObservableInput<T>, thing: unknown = ''): Observable<T> {
    return defer(() => {
      const key = String(thing);
      const isSameUser = sameStill(() => this.userScope.current);
      const before$ = this.answered(key).pipe(takeUntil(merge(this.leaving$, this.lastCall$)));
      const answered$ = new AsyncSubject<never>();
      this.answers.set(key, answered$);
      this.isBusy$.next(true);
      const answer$ = defer(() => (isSameUser() ? change() : EMPTY));
      const inTime$ = answer$.pipe(
        timeout(PATIENCE),
        // Answers to a former user are kept back, which is no failure that a next one should read of.
        catchError((error: unknown) => (isSameUser() ? throwError(() => error) : NEVER)),
      );
      return concat(before$, inTime$).pipe(
        finalize(() => {
          if (this.answers.get(key) === answered$) this.answers.delete(key);
          this.isBusy$.next(this.answers.size > 0);
          answered$.complete();
        }),
      );
    });
  }

  /** Completes when all changes of a thing so far have been answered. */
  answered(thing: unknown): Observable<never> {
    return this.answers.get(String(thing)) ?? EMPTY;
  }
}
