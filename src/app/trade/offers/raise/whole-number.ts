/** The number that the text begins with; null when there is none. */
export function toWholeNumber(value: string | number | null | undefined): number | null {
  const number = Number.parseInt(String(value ?? ''), 10);
  return Number.isNaN(number) ? null : number;
}
