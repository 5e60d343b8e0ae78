import { Injectable, InjectionToken, inject } from '@angular/core';
import { UserScope } from '@app/core/state/user-scope';
import { isEqualDeep } from '@app/core/utils/records';
import { type ObservableInput, Subject, defer, firstValueFrom, from, retry, timeout } from 'rxjs';
import { isUnanswered, logError } from './errors';
import type { Outcome, Refused, Taken, Unknown } from './outcome';

/** Asks whether something goes out again although the first one may have arrived. */
export const AskToRepeat = new InjectionToken<() => Promise<boolean>>('AskToRepeat', {
  providedIn: 'root',
  factory: () => () => Promise.resolve(false),
});

export interface Change<T> {
  /** A refusal that comes as an ordinary reply is to be thrown here. */
  send(): ObservableInput<T>;
  /**
   * Finds on the back end what became of it, null when nothing did. Leave it out where nobody can
   * tell.
   */
  readBack?(): ObservableInput<T | null | undefined>;
  /**
   * What the user takes for the same thing when he tries again, such as "rule Trucks". For what must
   * not be there twice: a next try first looks what became of the last one, or asks.
   */
  once?: string;
  /** What was entered for it. An earlier try that has arrived with something else doesn't do. */
  entered?: unknown;
}

type Finding<T> = Taken<T> | Unknown | { readonly kind: 'absent' };

/** The connection that lost the reply may need a moment; the user waits for the outcome. */
const READING = { retries: { count: 2, delay: 1_000 }, time: 10_000 };

/** The way of everything that changes something on a back end: it ends with one known outcome. */
@Injectable({ providedIn: 'root' })
export class ChangeSender {
  private readonly askToRepeat = inject(AskToRepeat);
  /** What went out without an answer. */
  private readonly inDoubt = new Map<string, Change<unknown>>();
  private readonly underWay = new Set<Change<unknown>>();

  private readonly userScope = inject(UserScope);
  private readonly failures = new Subject<void>();
  /** Something was refused, or nobody knows. Told before whoever sent it hears of it. */
  readonly failed$ = this.failures.asObservable();

  constructor() {
    this.userScope.onEnd(() => {
      this.inDoubt.clear();
      this.underWay.clear();
    });
  }

  isBusy(): boolean {
    return this.underWay.size > 0;
  }

  /** Like any answer, the outcome comes to whoever asked: a next user or dealership hears nothing. */
  async send<T>(change: Change<T>): Promise<Outcome<T>> {
    const caller = this.userScope.current;
    this.underWay.add(change);
    const outcome = await this.carryOut(change).finally(() => this.underWay.delete(change));
    const isGone = !!caller && caller !== this.userScope.current;
    if (outcome.kind !== 'taken') this.failures.next();
    return isGone ? new Promise(() => undefined) : outcome;
  }

  private async carryOut<T>(change: Change<T>): Promise<Outcome<T>> {
    const { send, readBack, once = '', entered } = change;
    const before = this.inDoubt.get(once) as Change<T> | undefined;
    if (before) {
      const earlier = await this.lookFor(before.readBack);
      if (earlier.kind === 'taken' && isEqualDeep(entered, before.entered)) {
        this.inDoubt.delete(once);
        return { ...earlier, isEarlier: true };
      }
      const maySend = earlier.kind !== 'unknown' || (!readBack && (await this.askToRepeat()));
      if (!maySend) return { kind: 'unknown' };
    }
    const wasOffline = !navigator.onLine;
    try {
      const reply = await firstValueFrom(defer(send));
      this.inDoubt.delete(once);
      return { kind: 'taken', reply };
    } catch (error) {
      logError(error);
      const isAnswered = !isUnanswered(error);
      if (isAnswered) this.inDoubt.delete(once);
      // Without a connection it has never left, so an earlier try is as doubtful as before.
      if (isAnswered || (wasOffline && !navigator.onLine)) return { kind: 'refused', error };
      const found = await this.lookFor(readBack);
      if (found.kind === 'taken') {
        this.inDoubt.delete(once);
        return found;
      }
      // What isn't there yet may still be on its way.
      if (once) this.inDoubt.set(once, change);
      return { kind: 'unknown' };
    }
  }

  private async lookFor<T>(readBack: Change<T>['readBack']): Promise<Finding<T>> {
    if (!readBack) return { kind: 'unknown' };
    try {
      const reading = defer(readBack).pipe(retry(READING.retries), timeout(READING.time));
      const reply = await firstValueFrom(reading);
      return reply == null ? { kind: 'absent' } : { kind: 'taken', reply };
    } catch (readError) {
      logError(readError);
      return { kind: 'unknown' };
    }
  }
}

/**
 * For records that nothing tells apart: call it before sending, and what it answers finds the one
 * that has come since. It fails when the list can't be read.
 */
export async function newcomer<T extends { id: number }>(
  list: () => Promise<readonly T[]>,
): Promise<() => Promise<T | null>> {
  const before = await list().catch(logError);
  const known = new Set(before?.map(({ id }) => id));
  return async () => {
    if (!before) throw new Error('Nobody knows what was there before');
    return (await list()).find(({ id }) => !known.has(id)) ?? null;
  };
}

/** For a change that depends on how things stand: where nobody can tell, nothing goes out. */
export async function afterReading<T, Result extends Outcome<unknown> | null>(
  latest: ObservableInput<T>,
  change: (latest: T) => Promise<Result>,
): Promise<Result | Refused> {
  try {
    return await change(await firstValueFrom(from(latest)));
  } catch (error) {
    logError(error);
    return { kind: 'refused', error };
  }
}
