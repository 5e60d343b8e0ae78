import { EMPTY, Observable, Subject, defer, of, skip, take, takeUntil } from 'rxjs';

/** What ends the subscriptions of a component or service with it. */
export abstract class Lifetime {
  readonly destroyed$ = new Subject<boolean>();

  takeUntilDestroyed<T = null>(stream?: Observable<T> | null): Observable<T> {
    return defer(() =>
      this.destroyed$.closed ? EMPTY : orNull(stream).pipe(takeUntil(this.destroyed$)),
    );
  }

  takeOne<T = null>(stream?: Observable<T> | null): Observable<T> {
    return orNull(stream).pipe(take(1));
  }

  skipOne<T = null>(stream?: Observable<T> | null): Observable<T> {
    return stream ? stream.pipe(skip(1)) : orNull(stream);
  }

  /** Ends what runs now; later subscriptions run normally. */
  endSubscriptions(): void {
    if (!this.destroyed$.closed) this.destroyed$.next(true);
  }

  /** Ends it for good: later subscriptions end at once. */
  closeSubscriptions(): void {
    this.endSubscriptions();
    this.destroyed$.unsubscribe();
  }
}

function orNull<T>(stream?: Observable<T> | null): Observable<T> {
  return stream ?? of(null as T);
}
