/** The back ends send the same flag as 1, "1" or true. */
export const isOne = (value: unknown): boolean => Number(value) === 1;

export const isZero = (value: unknown): boolean =>
  value != null && value !== '' && Number(value) === 0;

/** The same id comes as a number from one back end and as a text from another. */
export const sameId = (a: unknown, b: unknown): boolean =>
  a != null && b != null && String(a) === String(b);

export const sameGid = sameId;
