import { Signal, computed, signal } from '@angular/core';
import { BehaviorSubject, Observable, distinctUntilChanged, map } from 'rxjs';
import { deepClone, isEqualDeep } from '../utils/records';
import { BaseService } from './base-service';
import { shallowCopy, snapshotOf } from './snapshot';

type Comparator<T> = (a: T, b: T) => boolean;

/**
 * A store of one record, changed in place and emitted again after each change. Put new nested
 * objects into it rather than changing nested ones: `selectObject$` compares the held objects.
 */
export abstract class BaseStore<State extends object> extends BaseService {
  /** When set, a change that alters nothing emits nothing. */
  onlySetStateIfWouldResultInChange = false;

  readonly state$: Observable<State>;

  private readonly initialState: State;
  private readonly emissions = signal(0);
  private readonly stateSubject: BehaviorSubject<State>;

  constructor(readonly state: State) {
    super();
    this.initialState = deepClone(state);
    this.stateSubject = new BehaviorSubject(state);
    this.state$ = this.stateSubject.asObservable();
  }

  getState(): State {
    return this.state;
  }

  setState(partial: Partial<State>): State | undefined {
    if (
      this.onlySetStateIfWouldResultInChange &&
      !this.wouldResultInStateChange(partial, this.state)
    ) {
      return undefined;
    }
    Object.assign(this.state, partial);
    return this.emitState();
  }

  setPartialState(partial: Partial<State>): State | undefined {
    return this.setState(partial);
  }

  emitState(): State {
    this.emissions.update((count) => count + 1);
    this.stateSubject.next(this.state);
    return this.state;
  }

  /** Forgets what belongs to the former user or dealership. */
  resetForNewUser(): void {
    for (const key of Object.keys(this.state)) {
      if (!(key in this.initialState)) delete (this.state as Record<string, unknown>)[key];
    }
    Object.assign(this.state, deepClone(this.initialState));
    this.emitState();
  }

  compileStateChange(partial: Partial<State>): State {
    return { ...this.state, ...partial };
  }

  wouldResultInStateChange(partial: Partial<State>, current: State): boolean {
    const keys = Object.keys(partial) as (keyof State)[];
    return keys.some((key) => !(key in current) || !isEqualDeep(partial[key], current[key]));
  }

  select$<T>(
    selector: (state: State) => T,
    comparator: Comparator<T> = (a, b) => a === b,
  ): Observable<T> {
    return this.state$.pipe(map(selector), distinctUntilChanged(comparator));
  }

  selectBoolean$<T = boolean>(selector: (state: State) => T): Observable<T> {
    return this.select$(selector, isLooselyEqual);
  }

  selectNumber$<T = number>(selector: (state: State) => T): Observable<T> {
    return this.select$(selector, isLooselyEqual);
  }

  selectString$<T = string>(selector: (state: State) => T): Observable<T> {
    return this.select$(selector, isLooselyEqual);
  }

  selectNumericBoolean$<T = number>(selector: (state: State) => T): Observable<T> {
    return this.select$(selector, isLooselyEqual);
  }

  selectObject$<T>(selector: (state: State) => T): Observable<T> {
    return this.select$(selector, isEqualDeep);
  }

  /**
   * The way from store to template: a fresh shallow copy whenever the selected value differs from
   * what it was, changes inside nested records included. Does no work until somebody reads it.
   */
  selectSignal<T>(selector: (state: State) => T): Signal<T> {
    let latest: { snapshot: unknown; copy: T } | undefined;
    return computed(() => {
      this.emissions();
      const value = selector(this.state);
      const snapshot = snapshotOf(value, latest?.snapshot);
      if (!latest || !Object.is(snapshot, latest.snapshot)) {
        latest = { snapshot, copy: shallowCopy(value) };
      }
      return latest.copy;
    });
  }

  logState(label = 'state'): void {
    console.log(label, this.state);
  }
}

function isLooselyEqual(a: unknown, b: unknown): boolean {
  // eslint-disable-next-line eqeqeq -- back ends send 1 and "1", 0 and false for the same thing
  return a == b;
}
