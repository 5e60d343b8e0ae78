/** At an even pace, which the browser's own smooth scrolling doesn't keep. */
export function scrollSideways(element: Element, distance: number, duration: number): void {
  const from = element.scrollLeft;
  const start = performance.now();
  const move = (now: number) => {
    const part = Math.min(1, Math.max(0, now - start) / duration);
    element.scrollLeft = from + distance * part;
    if (part < 1) requestAnimationFrame(move);
  };
  requestAnimationFrame(move);
}
