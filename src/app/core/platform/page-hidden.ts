import { Observable, debounceTime, defer, filter, fromEvent, map, merge, of, take } from 'rxjs';

const isHidden = () => document.visibilityState === 'hidden';

/** Emits once, as soon as the page is hidden: it may be closing, so what still waits has to go now. */
export const pageHidden$: Observable<void> = defer(() =>
  isHidden()
    ? of(undefined)
    : fromEvent(document, 'visibilitychange').pipe(
        filter(isHidden),
        take(1),
        map(() => undefined),
      ),
);

/** Emits when the user comes back to the page: he may have changed things in another window since. */
export const pageReturned$: Observable<unknown> = defer(() =>
  merge(fromEvent(document, 'visibilitychange'), fromEvent(window, 'focus')),
).pipe(
  debounceTime(100),
  filter(() => !isHidden()),
);
