import { afterNextRender, signal, type Signal } from '@angular/core';

/** Time enough to paint what is there already. */
const FRAME = 16;

/** False until the page has been painted as it is without what waits for this. */
export function isPainted(): Signal<boolean> {
  const isPainted = signal(false);
  afterNextRender(() => setTimeout(() => isPainted.set(true), FRAME));
  return isPainted.asReadonly();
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
