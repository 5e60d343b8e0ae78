import {
  afterNextRender,
  computed,
  effect,
  inject,
  Injector,
  signal,
  type Signal,
} from '@angular/core';

/** Time enough to paint what is there already. */
const FRAME = 16;

/** False until the page has been painted as it is without what waits for this. */
export function isPainted(): Signal<boolean> {
  const pictures = picturesPainted(1);
  return computed(() => pictures() > 0);
}

/** Counts them up to the given number, for what is drawn piece by piece. */
export function picturesPainted(most: number): Signal<number> {
  const injector = inject(Injector);
  const pictures = signal(0);
  const count = () => pictures.update((former) => former + 1);
  effect(() => {
    if (pictures() < most) afterNextRender(() => setTimeout(count, FRAME), { injector });
  });
  return pictures.asReadonly();
}

/**
 * Until the press has been answered by a picture, for what keeps the page busy for a while. A page that
 * isn't in sight gets none.
 */
export const nextPicture = (): Promise<void> =>
  new Promise((resolve) => {
    requestAnimationFrame(() => setTimeout(resolve));
    setTimeout(resolve, 10 * FRAME);
  });
