import { filter, map, Observable, take, takeUntil, timer } from 'rxjs';

const LOOK_EVERY_MS = 100;
const GIVE_UP_AFTER_MS = 3_000;

/** The element as soon as it is drawn; nothing when that takes too long. */
export function elementOnceDrawn(id: string): Observable<HTMLElement> {
  return timer(0, LOOK_EVERY_MS).pipe(
    map(() => document.getElementById(id)),
    filter((element) => element !== null),
    take(1),
    takeUntil(timer(GIVE_UP_AFTER_MS)),
  );
}
