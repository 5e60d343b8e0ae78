/**
 * Small list and record helpers that accept null or undefined in place of a list and treat it as
 * empty. Most build a new array and leave their input alone; the swap and the move work in place,
 * and `asArray` hands back the very array it was given. Lookups answer null, not undefined, when
 * there is no element.
 */
type Nil = null | undefined;
type List<T> = readonly T[] | Nil;

export function count(value: { readonly length: number } | Nil): number {
  return value?.length ?? 0;
}

export function first<T>(list: List<T>): T | null {
  return list?.[0] ?? null;
}

export function last<T>(list: List<T>): T | null {
  return list?.at(-1) ?? null;
}

export function nth<T>(index: number, list: List<T>): T | null {
  return list?.[index] ?? null;
}

export function asArray<T>(value: T[] | Nil): T[] {
  return value ?? [];
}

/** Without null and absent elements; 0, false and empty texts stay. */
export function compact<T>(list: List<T>): NonNullable<T>[] {
  return (list ?? []).filter((item): item is NonNullable<T> => item != null);
}

export function unique<T>(list: List<T>): T[] {
  // A Set keeps insertion order, so the first of several equal elements holds its place.
  return [...new Set(list)];
}

export function without<T>(list: List<T>, values: List<T>): T[] {
  return (list ?? []).filter((item) => !values?.includes(item));
}

export function chunk<T>(list: List<T>, size: number): T[][] {
  const pieces: T[][] = [];
  // The negated test also catches NaN. With a size of 0 the loop below would never advance.
  if (!list || !(size >= 1)) return pieces;
  for (let start = 0; start < list.length; start += size) {
    pieces.push(list.slice(start, start + size));
  }
  return pieces;
}

/** A new list with the element replaced; the index -1 of a failed search appends it. */
export function replaceAt<T>(item: T, index: number, list: List<T>): T[] {
  if (index === -1) return [...(list ?? []), item];
  return (list ?? []).map((held, position) => (position === index ? item : held));
}

export function removeAt<T>(index: number, list: List<T>): T[] {
  return (list ?? []).filter((_, position) => position !== index);
}

/** Exchanges two elements in place. */
export function swapItems<T>(list: T[] | Nil, i: number, j: number): void {
  if (!list || !(i in list) || !(j in list)) return;
  [list[i], list[j]] = [list[j] as T, list[i] as T];
}

/** Moves one element in place. */
export function moveItem<T>(list: T[] | Nil, from: number, to: number): void {
  if (!list || !(from in list)) return;
  // The inner splice runs first, so `to` counts in the list without the element: moving 0 to 2 in
  // a, b, c leaves b, c, then puts a at the end.
  list.splice(to, 0, ...list.splice(from, 1));
}

export function rotateLeft<T>(list: List<T>): T[] {
  return list ? [...list.slice(1), ...list.slice(0, 1)] : [];
}

export function toNumbers(list: List<unknown>): number[] {
  // Null becomes 0 and unreadable text becomes NaN; nothing is dropped, so positions still match
  // the input.
  return (list ?? []).map(Number);
}

export function toStrings(list: List<unknown>): (string | null)[] {
  return (list ?? []).map((item) => (item == null ? null : String(item)));
}

export function keysOf<T extends object>(value: T | Nil): Extract<keyof T, string>[] {
  return Object.keys(value ?? {}) as Extract<keyof T, string>[];
}

export function valuesOf<T>(value: Record<string, T> | Nil): T[] {
  return Object.values(value ?? {});
}

export function checkedKeys(map: Record<string, unknown> | Nil): string[] {
  // Any truthy value counts as checked, including the text "false".
  return keysOf(map).filter((key) => map?.[key]);
}

export function arraysMatch(
  a: List<unknown>,
  b: List<unknown>,
  options = { ignoreSorting: false },
) {
  if (count(a) !== count(b)) return false;
  const [left, right] = [a ?? [], b ?? []];
  if (!options.ignoreSorting) return left.every((item, index) => item === right[index]);
  // Matches are taken out of a copy, so duplicates pair off one to one: for 1, 1, 2 against 1, 2,
  // 2 the second 1 finds no partner.
  const rest = [...right];
  return left.every((item) => {
    const index = rest.indexOf(item);
    if (index === -1) return false;
    rest.splice(index, 1);
    return true;
  });
}

/** The numbers from start to end, both included. */
export function range(start: number, end: number, step = 1): number[] {
  const size = Math.floor((end - start) / step) + 1;
  // This must precede the allocation: a step of 0 gives an infinite or NaN size, and an end before
  // the start gives less than 1.
  if (!Number.isFinite(size) || size < 1) return [];
  // Multiplying by the index, not adding repeatedly, keeps rounding errors of fractional steps
  // from piling up.
  return Array.from({ length: size }, (_, index) => start + index * step);
}
