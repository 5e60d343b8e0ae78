import { Signal, computed, signal } from '@angular/core';
import { deepClone, isEqualDeep } from '@app/core/utils/records';
import { isLooselyEqual } from '@app/core/utils/values';
import { BehaviorSubject, Observable, defer, distinctUntilChanged, filter, map } from 'rxjs';
import { BaseService } from './base-service';
import { freezeDeep } from './freeze';
import { createChangeTest, shallowCopy } from './snapshot';

type Comparator<T> = (a: T, b: T) => boolean;

/** A store of one record, which gets new values and is emitted again after each change. */
export abstract class BaseStore<State extends object> extends BaseService {
  /** When set, a change that alters nothing emits nothing. */
  onlySetStateIfWouldResultInChange = false;

  /**
   * Records in it are replaced, never changed inside: development builds and tests freeze them. Those of
   * a class are left out, and stores whose records are still written into.
   */
  protected readonly replacesRecords: boolean = true;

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

  /** Fields that follow from others: worked out before each emission, never set by hand. */
  protected fieldsThatFollow?(state: State): Partial<State>;

  emitState(): State {
    if (this.fieldsThatFollow) Object.assign(this.state, this.fieldsThatFollow(this.state));
    if (ngDevMode && this.replacesRecords) Object.values(this.state).forEach(freezeDeep);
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

  /** Compares with what was emitted before, so that changes inside a held record count too. */
  selectObject$<T>(selector: (state: State) => T): Observable<T> {
    return defer(() => this.state$.pipe(map(selector), filter<T>(createChangeTest())));
  }

  /**
   * The way from store to template: a fresh shallow copy whenever the selected value differs from
   * what it was, changes inside nested records included. Does no work until somebody reads it.
   */
  selectSignal<T>(selector: (state: State) => T): Signal<T> {
    const didChange = createChangeTest();
    let copy: T;
    return computed(() => {
      this.emissions();
      const value = selector(this.state);
      if (didChange(value)) copy = shallowCopy(value);
      return copy;
    });
  }

  logState(label = 'state'): void {
    console.log(label, this.state);
  }
}
