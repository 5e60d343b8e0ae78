import { Observable, defer, filter, fromEvent, map, of, take } from 'rxjs';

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
