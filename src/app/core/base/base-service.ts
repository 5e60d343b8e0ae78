import { BehaviorSubject, Observable, Subject, filter, map, take } from 'rxjs';
import { endAndClose, firstOf, untilDestroyed, withoutFirst } from './lifetime';

/**
 * Base of services. A subclass's `init()` returns at once when `didInit` is set, does its set-up
 * and then calls `super.init()`.
 */
export abstract class BaseService {
  isDebugMode = false;
  didInit?: boolean;
  readonly initialized$ = new BehaviorSubject(false);
  readonly destroyed$ = new Subject<boolean>();

  /** Emits once, as soon as the service is ready. */
  readonly initializationCompleted$: Observable<boolean> = this.initialized$.pipe(
    filter(Boolean),
    map(() => true),
    take(1),
  );

  get initializationCompleted(): boolean {
    return !!this.didInit;
  }

  init(): void {
    this.emitInitializationComplete();
  }

  emitInitializationComplete(): void {
    this.didInit = true;
    this.initialized$.next(true);
  }

  takeUntilDestroyed<T = null>(stream?: Observable<T> | null): Observable<T> {
    return untilDestroyed(stream, this.destroyed$);
  }

  takeOne<T = null>(stream?: Observable<T> | null): Observable<T> {
    return firstOf(stream);
  }

  skipOne<T = null>(stream?: Observable<T> | null): Observable<T> {
    return withoutFirst(stream);
  }

  /** Ends what runs now; a service that starts again at the next login uses this one. */
  endSubscriptions(): void {
    if (!this.destroyed$.closed) this.destroyed$.next(true);
  }

  /** Ends the service for good: later subscriptions end at once. */
  closeSubscriptions(): void {
    endAndClose(this.destroyed$);
  }

  debugLog(...values: unknown[]): void {
    if (this.isDebugMode) console.log(...values);
  }
}

/** Base of state services whose record is held by another store. */
export abstract class BaseStateService extends BaseService {}
