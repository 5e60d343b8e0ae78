/* eslint-disable eqeqeq -- the back ends send a flag as a number, as a text or as a boolean */

export function numericToBoolean(value: unknown): boolean | null {
  if (value == 0) return false;
  if (value == 1) return true;
  return null;
}

export function booleanToNumeric(value: unknown): 0 | 1 | null {
  if (value == 1) return 1;
  if (value == 0) return 0;
  return null;
}

export function numberTextToBoolean(value: unknown): boolean {
  return !!Number(value);
}

/** For choices of three: yes, no and not chosen. */
export function stringToBoolean(value: unknown): boolean | null {
  if (value === 'true') return true;
  if (value === 'false') return false;
  return null;
}
