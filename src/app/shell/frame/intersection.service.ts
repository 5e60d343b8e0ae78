/*
 * Wraps the browser's IntersectionObserver in an observable that tells whether one element is in
 * view. It can also write that state on the element, where style sheets and other code can read it
 * without subscribing.
 */
import { Injectable } from '@angular/core';
import { Observable, distinctUntilKeyChanged } from 'rxjs';

/** Written on the watched items. */
export const IntersectionMarker = {
  INTERSECTING: 'data-intersecting',
  NOT_INTERSECTING: 'not-intersecting',
} as const;

export interface IntersectionReport {
  element: HTMLElement;
  index: number;
  isIntersecting: boolean;
}

@Injectable({ providedIn: 'root' })
export class IntersectionService {
  /** Reports whether the element is wholly in view, at once and at each change. */
  init(
    element: HTMLElement,
    index: number,
    root?: Element | null,
    rootMargin?: string | null,
    threshold?: number | null,
    mark = false,
  ): Observable<IntersectionReport> {
    // Null counts as left out, too. A threshold of 1 asks for the whole element.
    const options: IntersectionObserverInit = {
      root: root ?? document,
      rootMargin: rootMargin ?? '0px',
      threshold: threshold ?? 1,
    };
    // Nothing is observed before someone subscribes; each subscriber gets an observer of its own,
    // which goes with the subscription.
    return new Observable<IntersectionReport>((subscriber) => {
      const watch = new IntersectionObserver((entries) => {
        for (const entry of entries) {
          const isIntersecting = entry.isIntersecting || entry.intersectionRatio === 1;
          // Marked before it is reported, so that subscribers already find the new classes.
          if (mark) markElement(element, isIntersecting);
          subscriber.next({ element, index, isIntersecting });
        }
      }, options);
      watch.observe(element);
      return () => watch.disconnect();
    }).pipe(distinctUntilKeyChanged('isIntersecting'));
  }
}

/**
 * The first marker serves both as an attribute, "true" or "false", and as a class that is there
 * only while in view.
 */
function markElement(element: HTMLElement, isIntersecting: boolean): void {
  element.setAttribute(IntersectionMarker.INTERSECTING, String(isIntersecting));
  element.classList.toggle(IntersectionMarker.INTERSECTING, isIntersecting);
  element.classList.toggle(IntersectionMarker.NOT_INTERSECTING, !isIntersecting);
}
