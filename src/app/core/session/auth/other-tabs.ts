import { Observable, debounceTime, filter, fromEvent, merge } from 'rxjs';

/** A login in another tab writes its fields one by one. */
const STORAGE_PAUSE = 100;

/** Emits when another tab may have logged in or out, or changed the dealership. */
export function storedSessionChanges(): Observable<Event> {
  const changes$ = fromEvent<StorageEvent>(window, 'storage').pipe(
    filter(({ key }) => !key || key.startsWith('auth.')),
  );
  // A page that the browser had put aside has heard of nothing.
  const returns$ = fromEvent<PageTransitionEvent>(window, 'pageshow').pipe(
    filter(({ persisted }) => persisted),
  );
  return merge(changes$, returns$).pipe(debounceTime(STORAGE_PAUSE));
}
