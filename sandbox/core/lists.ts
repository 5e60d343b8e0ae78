type Row = object;
type Value = string | number | boolean | null | undefined;

export interface Page<T> {
  count: number;
  next: string | null;
  previous: string | null;
  results: T[];
}

/** The value under a dotted name: `customer.last_name`. */
export function valueAt(row: Row, name: string): Value {
  let value: unknown = row;
  for (const part of name.split('.'))
    value = (value as Record<string, unknown> | null | undefined)?.[part];
  return value as Value;
}

/** Rows in which one of the named fields contains the text, whatever its case. */
export function search<T extends Row>(rows: T[], text: string | null, fields: string[]): T[] {
  const wanted = text?.trim().toLowerCase();
  if (!wanted) return rows;
  return rows.filter((row) =>
    fields.some((field) =>
      String(valueAt(row, field) ?? '')
        .toLowerCase()
        .includes(wanted),
    ),
  );
}

/** Rows whose field is one of the values of a comma-separated text. Without a text all pass. */
export function among<T extends Row>(rows: T[], field: string, list: string | null): T[] {
  if (!list) return rows;
  const wanted = new Set(list.split(',').map((part) => part.trim()));
  return rows.filter((row) => wanted.has(String(valueAt(row, field))));
}

/** Rows whose number or date lies between two bounds; a missing bound is open. */
export function between<T extends Row>(
  rows: T[],
  field: string,
  from: string | null,
  to: string | null,
): T[] {
  return rows.filter((row) => {
    const value = valueAt(row, field);
    if (!from && !to) return true;
    if (value === null || value === undefined) return false;
    return (!from || compare(value, from) >= 0) && (!to || compare(value, to) <= 0);
  });
}

/** Sorts by "name", "-name" or several of them with commas. Missing values stand last either way. */
export function sort<T extends Row>(rows: T[], ordering: string | null): T[] {
  if (!ordering) return rows;
  const keys = ordering.split(',').map((key) => ({
    name: key.replace(/^-/, ''),
    direction: key.startsWith('-') ? -1 : 1,
  }));
  return [...rows].sort((left, right) => {
    for (const { name, direction } of keys) {
      const [a, b] = [valueAt(left, name), valueAt(right, name)];
      const [noA, noB] = [a === null || a === undefined, b === null || b === undefined];
      if (noA || noB) {
        if (noA !== noB) return noA ? 1 : -1;
        continue;
      }
      const order = compare(a, b);
      if (order) return order * direction;
    }
    return 0;
  });
}

/** The page that `limit` and `offset` ask for, in the Brontide API's form. */
export function paginate<T>(rows: T[], address: URL, size = 50): Page<T> {
  const number = (name: string, fallback: number) => {
    const value = Number(address.searchParams.get(name) || fallback);
    return Number.isInteger(value) && value >= 0 ? value : fallback;
  };
  const limit = number('limit', size) || size;
  const offset = number('offset', 0);
  const link = (start: number) => {
    const target = new URL(address);
    target.searchParams.set('limit', String(limit));
    target.searchParams.set('offset', String(start));
    return target.href;
  };
  return {
    count: rows.length,
    next: offset + limit < rows.length ? link(offset + limit) : null,
    previous: offset > 0 ? link(Math.max(0, offset - limit)) : null,
    results: rows.slice(offset, offset + limit),
  };
}

function compare(left: Value, right: Value): number {
  const [a, b] = [Number(left), Number(right)];
  if (left !== '' && right !== '' && !Number.isNaN(a) && !Number.isNaN(b)) return a - b;
  return String(left).localeCompare(String(right), 'en', { sensitivity: 'base' });
}
