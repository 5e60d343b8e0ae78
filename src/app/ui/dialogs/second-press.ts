/** Within this time a second press still belongs to the first. */
const DOUBLE_CLICK = 400;

/**
 * Whoever opens a dialog by a double click means its button twice: the second press would fall beside
 * the new dialog and close it, or answer a question that nobody has read.
 */
export function dropSecondPress(): void {
  const drop = (event: MouseEvent) => {
    const isBeside = !!(event.target as Element).closest('.cdk-overlay-backdrop');
    if (!isBeside && event.detail < 2) return;
    // Also as it goes down, or it would take the focus along.
    event.preventDefault();
    event.stopPropagation();
  };
  const life = new AbortController();
  const options = { capture: true, signal: life.signal };
  addEventListener('mousedown', drop, options);
  addEventListener('click', drop, options);
  setTimeout(() => life.abort(), DOUBLE_CLICK);
}
