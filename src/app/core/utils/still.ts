import {
  EMPTY,
  MonoTypeOperatorFunction,
  Observable,
  ReplaySubject,
  catchError,
  defer,
  takeWhile,
  throwError,
} from 'rxjs';
import { urlPath } from './urls';

/**
 * For replies that may come late: ends the stream, without its value or error, once `read` no
 * longer answers what it did at subscription, such as the id of the open appraisal.
 */
export function whileSame<T>(read: () => unknown): MonoTypeOperatorFunction<T> {
  return (source) =>
    defer(() => {
      const isSame = sameStill(read);
      return source.pipe(
        takeWhile(isSame),
        catchError((error) => (isSame() ? throwError(() => error) : EMPTY)),
      );
    });
}

/** The same for promises: take it before the wait and ask it afterwards. */
export function sameStill(read: () => unknown): () => boolean {
  const before = read();
  return () => Object.is(read(), before);
}

/**
 * The same for pages, with the `NavService`: an answer leads nobody on who has gone elsewhere since
 * the press, or is on the way there.
 */
export function samePage(pages: { url: string; isLeaving: boolean }): () => boolean {
  const isSamePath = sameStill(() => urlPath(pages.url));
  return () => isSamePath() && !pages.isLeaving;
}

/** Starts a call that goes on to its end, also when whoever waits for the answer has gone. */
export function carryOut<T>(call$: Observable<T>): Observable<T> {
  const answer$ = new ReplaySubject<T>();
  call$.subscribe(answer$);
  return answer$.asObservable();
}
