/** The back ends send the same flag as 1, "1" or true. */
export const isOne = (value: unknown): boolean => Number(value) === 1;

export const isZero = (value: unknown): boolean =>
  value != null && value !== '' && Number(value) === 0;

/** Ids of vehicles come as numbers from the catalogue and as texts from trim lists. */
export const sameGid = (a: unknown, b: unknown): boolean =>
  a != null && b != null && String(a) === String(b);
