export interface Entry {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string | string[] | undefined>;
  body: unknown;
  status: number | null;
  at: string;
}

const KEPT = 2000;

/** The requests that arrived, for tests to read. */
export class Journal {
  private entries: Entry[] = [];
  /** Requests that no route answers: each is a mistake, here or in the application. */
  private missing = new Set<string>();

  get unknown(): string[] {
    return [...this.missing];
  }

  note(entry: Entry): void {
    this.entries.push(entry);
    if (this.entries.length > KEPT) this.entries.shift();
  }

  noteUnknown(method: string, path: string): void {
    this.missing.add(`${method} ${path}`);
  }

  /** The requests whose path contains the text, oldest first. */
  requests(text = '', method?: string): Entry[] {
    return this.entries.filter(
      (entry) => entry.path.includes(text) && (method ?? entry.method) === entry.method,
    );
  }

  clear(): void {
    this.entries = [];
    this.missing.clear();
  }
}
