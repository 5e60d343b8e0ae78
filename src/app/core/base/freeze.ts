import { isPlainObject } from 'lodash-es';

/** Whoever writes into a record that a store has published fails at that line, not on a screen far away. */
export function freezeDeep(value: unknown): void {
  if (typeof value !== 'object' || value === null || Object.isFrozen(value)) return;
  if (!Array.isArray(value) && !isPlainObject(value)) return;
  Object.freeze(value);
  for (const part of Object.values(value)) freezeDeep(part);
}
