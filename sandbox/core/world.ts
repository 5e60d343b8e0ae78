import { ChatLine } from './chat-line.ts';
import { Faults } from './faults.ts';
import { Journal } from './journal.ts';
import { Outbox } from './outbox.ts';
import { Realtime } from './realtime.ts';

export type Id = number | string;

/** Names a set of records and says how it looks at first. It is seeded when it is first used. */
export interface Collection<T extends { id: Id }> {
  readonly name: string;
  readonly seed: (world: World) => T[];
  /** Slow to make, and holds no other collection's records: a reset copies what was made before. */
  readonly isCopied?: boolean;
}

/** Names a single value that belongs to the data: a setting, a counter. */
export interface Cell<T> {
  readonly name: string;
  readonly seed: (world: World) => T;
}

export function collection<T extends { id: Id }>(
  name: string,
  seed: (world: World) => T[],
  { isCopied = false } = {},
): Collection<T> {
  return { name, seed, isCopied };
}

export function cell<T>(name: string, seed: (world: World) => T): Cell<T> {
  return { name, seed };
}

/** The live records of a collection. They are shared objects: whoever holds one sees each change. */
export class Records<T extends { id: Id }> {
  private readonly rows = new Map<string, T>();

  constructor(rows: T[]) {
    for (const row of rows) this.put(row);
  }

  get all(): T[] {
    return [...this.rows.values()];
  }

  get(id: Id | null | undefined): T | undefined {
    return this.rows.get(String(id));
  }

  find(test: (row: T) => boolean): T | undefined {
    return this.all.find(test);
  }

  filter(test: (row: T) => boolean): T[] {
    return this.all.filter(test);
  }

  put(row: T): T {
    this.rows.set(String(row.id), row);
    return row;
  }

  /** Adds a record under the next free number. */
  add(fields: Omit<T, 'id'>): T {
    const highest = this.all.reduce((top, row) => Math.max(top, Number(row.id) || 0), 0);
    return this.put({ ...fields, id: highest + 1 } as unknown as T);
  }

  /** Lays fields over the record, so that everything that holds it sees them. */
  change(id: Id, fields: Partial<T>): T | undefined {
    const row = this.get(id);
    return row && Object.assign(row, fields);
  }

  remove(id: Id): boolean {
    return this.rows.delete(String(id));
  }
}

/** Dates count from now, so that older copies would tell of the past. */
const COPIED_FOR = 10 * 60_000;

/** All that one running sandbox knows. */
export class World {
  readonly realtime = new Realtime();
  readonly chatLine = new ChatLine();
  readonly outbox = new Outbox();
  readonly faults = new Faults();
  readonly journal = new Journal();
  /** Where this sandbox answers, for addresses inside of records. */
  origin = '';
  /** The page that plays somebody else's website. */
  foreignOrigin = '';
  /** The users' time zone. Where it differs from the browser's, the application asks about it after each login. */
  timezone = Intl.DateTimeFormat().resolvedOptions().timeZone;

  private readonly collections = new Map<string, Records<{ id: Id }>>();
  private readonly cells = new Map<string, { value: unknown }>();
  private readonly ready = new Map<string, { rows: unknown[]; madeAt: number }>();

  use<T extends { id: Id }>(definition: Collection<T>): Records<T> {
    const known = this.collections.get(definition.name);
    if (known) return known as unknown as Records<T>;
    const records = new Records(
      definition.isCopied ? this.copy(definition) : definition.seed(this),
    );
    this.collections.set(definition.name, records as unknown as Records<{ id: Id }>);
    return records;
  }

  private copy<T extends { id: Id }>({ name, seed }: Collection<T>): T[] {
    const ready = this.ready.get(name);
    if (ready && Date.now() - ready.madeAt < COPIED_FOR) return structuredClone(ready.rows as T[]);
    // What has changed here by now would come back after the reset.
    const { origin, foreignOrigin, timezone } = this;
    const rows = seed(Object.assign(new World(), { origin, foreignOrigin, timezone }));
    this.ready.set(name, { rows: structuredClone(rows), madeAt: Date.now() });
    return rows;
  }

  read<T>(definition: Cell<T>): T {
    const known = this.cells.get(definition.name);
    if (known) return known.value as T;
    const value = definition.seed(this);
    this.cells.set(definition.name, { value });
    return value;
  }

  write<T>(definition: Cell<T>, value: T): void {
    this.cells.set(definition.name, { value });
  }

  /** The records of a collection that was used already, by name: for the control calls. */
  named(name: string): Records<{ id: Id }> | undefined {
    return this.collections.get(name);
  }

  get names(): string[] {
    return [...this.collections.keys()];
  }

  reset(): void {
    this.collections.clear();
    this.cells.clear();
    this.outbox.clear();
    this.faults.clear();
    this.journal.clear();
    this.realtime.reset();
  }
}
