import { Injectable, inject } from '@angular/core';
import { UserScope } from '@app/core/state/user-scope';
import { type ObservableInput, defer, firstValueFrom, retry } from 'rxjs';
import { isUnanswered, logError } from './errors';

type Find<T> = () => ObservableInput<T | null | undefined>;

/** The connection that lost the reply may need a moment. */
const AGAIN = { count: 2, delay: 1_000 };

/** Makes what must not be there twice, and sends what must not arrive twice. */
@Injectable({ providedIn: 'root' })
export class OnceService {
  /** How to find what was sent without a reply, by what it was. */
  private readonly lost = new Map<string, Find<unknown>>();

  constructor() {
    inject(UserScope).onEnd(() => this.lost.clear());
  }

  /**
   * Answers the reply or, if that is lost, what `find` finds on the back end. Fails when nothing is
   * there or nobody can tell; the next try of the same `what` then looks again before it sends.
   */
  async make<T>(what: string, send: () => ObservableInput<T>, find: Find<T>): Promise<T> {
    const findLost = this.lost.get(what) as Find<T> | undefined;
    const made = findLost && (await firstValueFrom(defer(findLost)));
    this.lost.delete(what);
    if (made) return made;
    try {
      return await firstValueFrom(defer(send));
    } catch (error) {
      if (!isUnanswered(error)) throw error;
      this.lost.set(what, find);
      const found = await firstValueFrom(defer(find).pipe(retry(AGAIN))).catch(logError);
      if (!found) throw error;
      this.lost.delete(what);
      return found;
    }
  }
}

/**
 * For records that nothing tells apart: finds the one that has come since this call. Finds none when
 * the list can't be read now.
 */
export async function newcomer<T extends { id: number }>(
  list: () => Promise<readonly T[]>,
): Promise<() => Promise<T | undefined>> {
  const before = await list().catch(logError);
  const known = new Set(before?.map(({ id }) => id));
  return async () => (before ? (await list()).find(({ id }) => !known.has(id)) : undefined);
}
