/** Fetches what most people open next, one after the other, once the page at hand is drawn. */
export function loadAhead(...steps: (() => Promise<unknown>)[]): void {
  const { connection } = navigator as Navigator & { connection?: { saveData?: boolean } };
  if (connection?.saveData) return;
  whenIdle(async () => {
    for (const step of steps) {
      if (!navigator.onLine) return;
      await step().catch(() => undefined);
    }
  });
}

/** For what can wait until the page at hand has sent its own calls. */
export function whenIdle(action: () => unknown): void {
  if (window.requestIdleCallback) window.requestIdleCallback(action, { timeout: 2_000 });
  else setTimeout(action);
}
