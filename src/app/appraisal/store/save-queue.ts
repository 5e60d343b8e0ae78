const WAIT = 500;

/**
 * Runs one save for a burst of edits, `WAIT` after the last of them and with the options of that
 * one. A save that failed goes on waiting, without a timer, until the next edit or `flush`.
 */
export class SaveQueue<Options extends object> {
  private waiting: Options | null = null;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly save: (options: Options) => Promise<unknown>,
    private readonly onFailure: (error: unknown) => void,
  ) {}

  get isWaiting(): boolean {
    return this.waiting !== null;
  }

  push(options: Options): void {
    this.waiting = options;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => void this.flush(), WAIT);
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

  /** Keeps a failed save for the next occasion. */
  keep(options: Options): void {
    this.waiting ??= options;
  }

  drop(): void {
    clearTimeout(this.timer);
    this.waiting = null;
  }
}
