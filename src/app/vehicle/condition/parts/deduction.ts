/** Whatever sign was typed, a condition only takes from the price. Never -0, which shows as such. */
export function toDeduction(text: string): number {
  return 0 - Math.abs(parseInt(text, 10) || 0);
}
