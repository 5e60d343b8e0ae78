import { DestroyRef, Signal, inject, signal } from '@angular/core';

/** Whether the window matches a media query, such as "(max-width: 767px)". */
export function mediaSignal(query: string): Signal<boolean> {
  const list = window.matchMedia(query);
  const matches = signal(list.matches);
  const follow = () => matches.set(list.matches);
  list.addEventListener('change', follow);
  inject(DestroyRef).onDestroy(() => list.removeEventListener('change', follow));
  return matches.asReadonly();
}
