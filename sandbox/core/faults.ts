/** What shall go wrong, and how often. */
export interface Fault {
  /** The path with its back end, without query; `*` stands for anything: `/tolvan/vehicle/*`. */
  path: string;
  /** Any method when left out. */
  method?: string;
  /** Milliseconds before the answer. Alone it only slows the true answer down. */
  delay?: number;
  /** Answers with this status in place of the true answer, with `body` as JSON. */
  status?: number;
  body?: unknown;
  /**
   * "never" keeps the request waiting for good, "cut" drops the connection, "lost" does so once the
   * request has been carried out.
   */
  answer?: 'never' | 'cut' | 'lost';
  /** How many requests it meets; every one until taken back when left out. */
  times?: number;
}

export class Faults {
  private active: { id: number; fault: Fault; pattern: RegExp; left: number }[] = [];
  private last = 0;

  get all(): (Fault & { id: number })[] {
    return this.active.map(({ id, fault }) => ({ ...fault, id }));
  }

  /** Returns the number by which the fault is taken back. */
  add(fault: Fault): number {
    const source = fault.path.replace(/[.+?()[\]{}|^$\\]/g, '\\$&').replaceAll('*', '.*');
    const pattern = new RegExp(`^${source.replace(/\/$/, '')}/?$`);
    this.active.push({ id: ++this.last, fault, pattern, left: fault.times ?? Infinity });
    return this.last;
  }

  remove(id: number): void {
    this.active = this.active.filter((one) => one.id !== id);
  }

  clear(): void {
    this.active = [];
  }

  /** The newest fault that meets the request; one that has run out is forgotten. */
  take(method: string, path: string): Fault | undefined {
    const met = this.active.findLast(
      ({ fault, pattern }) => (fault.method ?? method) === method && pattern.test(path),
    );
    if (met && --met.left <= 0) this.remove(met.id);
    return met?.fault;
  }
}
