/** 1 good, 0 neutral, -1 bad, null not rated. */
export type Fit = 1 | 0 | -1 | null;

/** Days on the market, and days until it is empty: the fewer, the better. */
export function fitOfDays(days: number | null): Fit {
  if (days === null || Number.isNaN(days)) return null;
  if (days <= 30) return 1;
  return days <= 60 ? 0 : -1;
}

/** By the last ratio that belongs to each band, and the first one. Between two bands lies no text. */
const bands: [from: number, to: number, text: string][] = [
  [-Infinity, 0.5, 'veryLow'],
  [0.5, 0.74, 'low'],
  [0.75, 0.99, 'belowAverage'],
  [1, 1, 'average'],
  [1.01, 1.25, 'aboveAverage'],
  [1.26, 1.99, 'high'],
];

/** How sought after the vehicle is: 1 is an average demand for the supply. */
export function getConsumerInterestString(ratio: number | null | undefined): string | null {
  if (ratio == null) return 'na';
  if (ratio > 1.99) return 'veryHigh';
  return bands.find(([from, to]) => from <= ratio && ratio <= to)?.[2] ?? null;
}

export function getConsumerInterestFit(ratio: number | null | undefined): Fit {
  if (ratio == null) return null;
  if (ratio <= 0.74) return -1;
  return ratio >= 0.75 && ratio <= 0.99 ? 0 : 1;
}
