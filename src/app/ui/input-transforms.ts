/** Transforms for inputs. A bound null or undefined means "not given": the default holds. */
export function or<T>(fallback: T) {
  return (value: T | null | undefined): T => value ?? fallback;
}

/** A flag also takes a bare attribute and the 0 and 1 of the back ends. */
export type Flag = boolean | number | '' | 'true' | 'false' | null | undefined;

export function flag(value: Flag): boolean {
  return value === '' || (value !== 'false' && !!value);
}

export function flagOr(fallback: boolean) {
  return (value: Flag): boolean => (value == null ? fallback : flag(value));
}

/** A CSS length; a number counts as pixels. */
export function lengthOr(fallback: string) {
  return (value: string | number | null | undefined): string =>
    typeof value === 'number' ? `${value}px` : value || fallback;
}
