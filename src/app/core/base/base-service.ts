import { BehaviorSubject, Observable, filter, map, take } from 'rxjs';
import { Lifetime } from './lifetime';

/**
 * Base of services. A subclass's `init()` returns at once when `didInit` is set, does its set-up
 * and then calls `super.init()`.
 */
export abstract class BaseService extends Lifetime {
  isDebugMode = false;
  didInit?: boolean;
  readonly initialized$ = new BehaviorSubject(false);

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

  debugLog(...values: unknown[]): void {
    if (this.isDebugMode) console.log(...values);
  }
}

/** Base of state services whose record is held by another store. */
export abstract class BaseStateService extends BaseService {}
