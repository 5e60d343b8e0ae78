import { isEqualWith } from 'lodash-es';

/** Back ends keep switches as 0 and 1, or not at all; a switch flipped twice is unchanged then too. */
export function isSameSetting(a: unknown, b: unknown): boolean {
  return isEqualWith(a, b, (left, right) =>
    typeof left === 'boolean' || typeof right === 'boolean' ? !!left === !!right : undefined,
  );
}
