/** Time enough to paint what is there already. */
export const FRAME = 16;

/**
 * Until the press has been answered by a picture, for what keeps the page busy for a while. A page that
 * isn't in sight gets none.
 */
export const nextPicture = (): Promise<void> =>
  new Promise((resolve) => {
    requestAnimationFrame(() => setTimeout(resolve));
    setTimeout(resolve, 10 * FRAME);
  });
