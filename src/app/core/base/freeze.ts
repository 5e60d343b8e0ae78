/** Whoever writes into a record that a store has published fails at that line, not on a screen far away. */
export function freezeDeep(value: unknown): void {
  if (typeof value !== 'object' || value === null || Object.isFrozen(value)) return;
  if (!Array.isArray(value) && !isData(value)) return;
  Object.freeze(value);
  for (const part of Object.values(value)) freezeDeep(part);
}

/** Plain data, also of a class without operations. Dates, services and elements are not. */
function isData(value: object): boolean {
  const prototype: object | null = Object.getPrototypeOf(value);
  if (!prototype || prototype === Object.prototype) return true;
  const { constructor: _, ...members } = Object.getOwnPropertyDescriptors(prototype);
  const hasOperation = Object.values(members).some((member) => typeof member.value === 'function');
  return !hasOperation && isData(prototype);
}
