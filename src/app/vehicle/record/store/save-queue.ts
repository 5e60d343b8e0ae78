const WAIT = 500;

/**
 * Runs one save for a burst of edits, `WAIT` after the last of them and with the options of that
 * one. A save may also be kept without a time: it runs with the next one, or when it is flushed.
 */
export class SaveQueue<Options extends object> {
  private waiting: Options | null = null;
  private timer: ReturnType<typeof setTimeout> | null = null;

  constructor(
    private readonly save: (options: Options) => Promise<unknown>,
    private readonly onFailure: (error: unknown) => void,
  ) {}

  get next(): Options | null {
    return this.waiting;
  }

  push(options: Options): void {
    this.drop();
    this.waiting = options;
    this.timer = setTimeout(() => void this.flush(), WAIT);
  }

  keep(options: Options): void {
    this.waiting ??= options;
  }

  /** For a save that brings the kept one's changes home too. */
  takeKept(): Options | null {
    if (this.timer !== null) return null;
    const kept = this.waiting;
    this.waiting = null;
    return kept;
  }

  async flush(): Promise<void> {
    const options = this.waiting;
    if (!options) return;
    this.drop();
    try {
      await this.save(options);
    } catch (error) {
      this.onFailure(error);
    }
  }

  drop(): void {
    if (this.timer !== null) clearTimeout(this.timer);
    this.timer = null;
    this.waiting = null;
  }
}
