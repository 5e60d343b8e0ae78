import { Injectable, InjectionToken, inject } from '@angular/core';
import { UserScope } from '@app/core/state/user-scope';
import { type ObservableInput, defer, firstValueFrom, retry, timeout } from 'rxjs';
import { isUnanswered, logError } from './errors';
import type { Outcome } from './outcome';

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
}

type ReadBack = () => ObservableInput<unknown>;

/** The connection that lost the reply may need a moment; the user waits for the outcome. */
const READING = { retries: { count: 2, delay: 1_000 }, time: 10_000 };

/** The way of everything that changes something on a back end: it ends with one known outcome. */
@Injectable({ providedIn: 'root' })
export class ChangeSender {
  private readonly askToRepeat = inject(AskToRepeat);
  /** What went out without an answer, with the way to find it. */
  private readonly inDoubt = new Map<string, ReadBack | undefined>();

  private readonly userScope = inject(UserScope);

  constructor() {
    this.userScope.onEnd(() => this.inDoubt.clear());
  }

  /** Like any answer, the outcome comes to whoever asked: a next user or dealership hears nothing. */
  async send<T>(change: Change<T>): Promise<Outcome<T>> {
    const caller = this.userScope.current;
    const outcome = await this.carryOut(change);
    const isGone = !!caller && caller !== this.userScope.current;
    return isGone ? new Promise(() => undefined) : outcome;
  }

  private async carryOut<T>({ send, readBack, once = '' }: Change<T>): Promise<Outcome<T>> {
    if (this.inDoubt.has(once)) {
      const earlier = await this.lookFor<T>(this.inDoubt.get(once) as Change<T>['readBack']);
      if (earlier.kind === 'taken') {
        this.inDoubt.delete(once);
        return { ...earlier, isEarlier: true };
      }
      const maySend = earlier.kind === 'refused' || (!readBack && (await this.askToRepeat()));
      if (!maySend) return earlier;
      this.inDoubt.delete(once);
    }
    try {
      return { kind: 'taken', reply: await firstValueFrom(defer(send)) };
    } catch (error) {
      logError(error);
      if (!isUnanswered(error)) return { kind: 'refused', error };
      const found = await this.lookFor(readBack, error);
      // It may still be on its way, also when nothing is there yet.
      if (once && found.kind !== 'taken') this.inDoubt.set(once, readBack);
      return found;
    }
  }

  private async lookFor<T>(readBack: Change<T>['readBack'], error?: unknown): Promise<Outcome<T>> {
    if (!readBack) return { kind: 'unknown' };
    try {
      const reading = defer(readBack).pipe(retry(READING.retries), timeout(READING.time));
      const reply = await firstValueFrom(reading);
      return reply == null ? { kind: 'refused', error } : { kind: 'taken', reply };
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
