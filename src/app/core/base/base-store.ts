import { Signal, computed, signal } from '@angular/core';
import { deepClone, isEqualDeep } from '@app/core/utils/records';
import { isLooselyEqual } from '@app/core/utils/values';
import { BehaviorSubject, Observable, distinctUntilChanged, map } from 'rxjs';
import { BaseService } from './base-service';
import { freezeDeep } from './freeze';

type Comparator<T> = (a: T, b: T) => boolean;

/**
 * A store of one record, which gets new values and is emitted again after each change. What stands in
 * it is replaced, never changed inside: development builds and tests freeze it.
 */
export abstract class BaseStore<State extends object> extends BaseService {
  /** When set, a change that alters nothing emits nothing. */
  onlySetStateIfWouldResultInChange = false;

  readonly state$: Observable<State>;

  private readonly initialState: State;
  private readonly count = signal(0);
  /** For a `computed` that asks the store by its methods. */
  readonly emissions = this.count.asReadonly();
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
    if (ngDevMode) Object.values(this.state).forEach(freezeDeep);
    this.count.update((count) => count + 1);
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

  /** For records and lists: one that says the same as before isn't emitted. */
  selectObject$<T>(selector: (state: State) => T): Observable<T> {
    return this.select$((state) => this.lasting(selector(state)), isEqualDeep);
  }

  /** The way from store to template. Does no work until somebody reads it. */
  selectSignal<T>(selector: (state: State) => T): Signal<T> {
    const select = () => {
      this.emissions();
      return this.lasting(selector(this.state));
    };
    return computed(select, { equal: isEqualDeep });
  }

  /** The state itself is the one record that changes inside. */
  private lasting<T>(value: T): T {
    if (!Object.is(value, this.state)) return value;
    return Object.assign(Object.create(Object.getPrototypeOf(value)), value);
  }

  logState(label = 'state'): void {
    console.log(label, this.state);
  }
}
