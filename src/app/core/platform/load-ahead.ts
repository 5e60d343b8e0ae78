/** Fetches what most people open next, one after the other, once the page at hand is drawn. */
export function loadAhead(...steps: (() => Promise<unknown>)[]): void {
  const { connection } = navigator as Navigator & { connection?: { saveData?: boolean } };
  if (connection?.saveData) return;
  const whenIdle = window.requestIdleCallback ?? setTimeout;
  whenIdle(async () => {
    for (const step of steps) {
      if (!navigator.onLine) return;
      await step().catch(() => undefined);
    }
  });
}
