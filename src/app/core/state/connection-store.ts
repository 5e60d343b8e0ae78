/*
 * Tells whether the browser is online. Once `init` has run, each window event restarts a wait of
 * 300 ms, after which `navigator.onLine` is read, and only a changed value reaches the state.
 */
import { Injectable } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { debounceTime, distinctUntilChanged, fromEvent, map, merge, startWith } from 'rxjs';

export interface ConnectionState {
  /** Null until it is known. */
  isOnline: boolean | null;
}

export const ConnectionState = {
  create: (partial: Partial<ConnectionState> = {}): ConnectionState => ({
    isOnline: null,
    ...partial,
  }),
};

/** Shorter losses go unnoticed. */
const QUIET_TIME = 300;

@Injectable({ providedIn: 'root' })
export class ConnectionStore extends BaseStore<ConnectionState> {
  constructor() {
    super(ConnectionState.create());
  }

  override init(): void {
    if (this.didInit) return;
    // `startWith` comes after the debounce, so the first reading is made at once, without the
    // wait.
    const changes$ = merge(fromEvent(window, 'online'), fromEvent(window, 'offline')).pipe(
      debounceTime(QUIET_TIME),
      startWith(null),
      map(() => navigator.onLine),
      distinctUntilChanged(),
    );
    this.takeUntilDestroyed(changes$).subscribe((isOnline) => this.setState({ isOnline }));
    super.init();
  }
}
