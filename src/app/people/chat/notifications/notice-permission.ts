import {
  Observable,
  distinctUntilChanged,
  filter,
  fromEvent,
  from,
  map,
  startWith,
  switchMap,
} from 'rxjs';

/** Emits when the user allows notices, also when that was long ago or is done in the browser's settings. */
export function noticesAllowed$(): Observable<void> {
  return from(navigator.permissions.query({ name: 'notifications' })).pipe(
    switchMap((status) =>
      fromEvent(status, 'change').pipe(
        startWith(null),
        map(() => status.state),
      ),
    ),
    distinctUntilChanged(),
    filter((state) => state === 'granted'),
    map(() => undefined),
  );
}
