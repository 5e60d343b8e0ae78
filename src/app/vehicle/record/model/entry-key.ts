/**
 * Damages and panels are replaced at each change. What tells them apart meanwhile is the record as which
 * they came in: lists, editors and photos on their way know them by that. It is kept beside them, so
 * that neither the back end nor a comparison sees it.
 */
const firstRecords = new WeakMap<object, object>();

export const keyOf = (entry: object): object => firstRecords.get(entry) ?? entry;

export function changed<T extends object>(entry: T, fields: Partial<T>): T {
  const next = { ...entry, ...fields };
  firstRecords.set(next, keyOf(entry));
  return next;
}

export const withChange = <T extends object>(
  list: readonly T[],
  entry: T,
  change: (entry: T) => Partial<T>,
): T[] => list.map((one) => (keyOf(one) === keyOf(entry) ? changed(one, change(one)) : one));

export const withoutEntry = <T extends object>(list: readonly T[], entry: T): T[] =>
  list.filter((one) => keyOf(one) !== keyOf(entry));

/** Says that a record read anew is the same damage or panel as one that is being edited. */
export function takeKey(entry: object, former: object): void {
  firstRecords.set(entry, keyOf(former));
}
