import { EMPTY, Observable, Subject, defer, of, skip, take, takeUntil } from 'rxjs';

/** The stream until `destroyed$` emits; a stream that has ended already once the owner is gone. */
export function untilDestroyed<T>(
  stream: Observable<T> | null | undefined,
  destroyed$: Subject<boolean>,
): Observable<T> {
  return defer(() => (destroyed$.closed ? EMPTY : orNull(stream).pipe(takeUntil(destroyed$))));
}

export function firstOf<T>(stream?: Observable<T> | null): Observable<T> {
  return orNull(stream).pipe(take(1));
}

export function withoutFirst<T>(stream?: Observable<T> | null): Observable<T> {
  return stream ? stream.pipe(skip(1)) : orNull(stream);
}

function orNull<T>(stream?: Observable<T> | null): Observable<T> {
  return stream ?? of(null as T);
}

export function endAndClose(destroyed$: Subject<boolean>): void {
  if (destroyed$.closed) return;
  destroyed$.next(true);
  destroyed$.unsubscribe();
}
