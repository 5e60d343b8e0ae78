import type { Browser, BrowserContext, Page, Request } from '@playwright/test';

/** Where the page waits for the next test: the application runs, and nobody is logged in. */
const REST = '/error/unsupported-browser';
const PATIENCE = 5000;

interface Options {
  hasTouch?: boolean;
  viewport: { width: number; height: number } | null;
}

interface Session {
  origin: string;
  entries: Record<string, unknown>;
}

/**
 * One page for all tests of a worker, since starting the application takes longer than most tests.
 * Each test gets it logged out, with empty storage, and `goto` opens the first address inside the
 * running application. Whatever can't be put back after a test closes the page.
 */
export class KeptPage {
  private page: Page | null = null;
  private touch: boolean | undefined;
  private readonly open = new Set<Request>();
  private undo: (() => Promise<unknown>)[] = [];
  /** Whether the next address needs no start of the application. */
  private isRunning = false;
  /** Whether this test has opened a page. */
  private isUsed = false;
  private isSpoilt = false;

  /** Of a page that stands for itself: null. */
  static of(page: Page): KeptPage | null {
    return keptPages.get(page) ?? null;
  }

  async take(browser: Browser, { hasTouch, viewport }: Options): Promise<Page> {
    if (this.page && this.touch !== hasTouch) await this.close();
    this.touch = hasTouch;
    this.page ??= await this.create(await browser.newContext());
    if (viewport) await this.page.setViewportSize(viewport);
    return this.page;
  }

  /** Logs out and puts back what a test may have changed around the application. */
  async putBack(): Promise<void> {
    const { page } = this;
    if (!page) return;
    try {
      if (this.isSpoilt) throw new Error('can’t be put back');
      const context = page.context();
      for (const other of context.pages()) if (other !== page) await other.close();
      // They would stand among the pictures of the next failure.
      for (const other of context.browser()?.contexts() ?? []) {
        if (other !== context) await other.close();
      }
      await Promise.all([
        page.unrouteAll({ behavior: 'ignoreErrors' }),
        context.unrouteAll({ behavior: 'ignoreErrors' }),
        context.setOffline(false),
        context.clearPermissions(),
        page.emulateMedia({ media: null, colorScheme: null }),
        ...this.undo.splice(0).map((undo) => undo()),
      ]);
      await this.logOut(page);
    } catch {
      await this.close();
    }
  }

  async close(): Promise<void> {
    await this.page?.context().close();
    this.page = null;
    this.isRunning = false;
    this.isSpoilt = false;
    this.undo = [];
    this.open.clear();
  }

  /** Lays a session into the browser's storage, which the next address takes up. */
  async store(entries: Record<string, unknown>): Promise<boolean> {
    if (!this.isRunning || !this.page) return false;
    // Somebody else takes over, as in a new window.
    if (this.isUsed) this.isRunning = false;
    await this.page.evaluate((all) => {
      localStorage.clear();
      for (const [key, value] of Object.entries(all)) {
        localStorage.setItem(key, JSON.stringify(value));
      }
    }, entries);
    return true;
  }

  private async create(context: BrowserContext): Promise<Page> {
    const page = await context.newPage();
    keptPages.set(page, this);
    page.on('request', (request) => this.open.add(request));
    page.on('requestfinished', (request) => this.open.delete(request));
    page.on('requestfailed', (request) => this.open.delete(request));

    const { goto, addInitScript, clock } = page;
    const start: Page['goto'] = (url, options) => {
      this.isRunning = false;
      return goto.call(page, url, options);
    };
    page.goto = async (url, options) => {
      const isNext =
        url.startsWith('/') && !url.startsWith('/cr/') && pathOf(url) !== pathOf(page.url());
      if (!this.isRunning || !isNext) return start(url, options);
      this.isUsed = true;
      // Its pages don't ask who is logged in.
      if (url.startsWith('/demo')) await takeUpSession(page);
      const isThere = await openInside(
        page,
        url,
        options?.waitUntil === 'commit' ? 0 : 2 * PATIENCE,
      );
      // Whoever may not go there stays where he is, which is nowhere yet.
      return isThere && pathOf(page.url()) !== REST ? null : start(url, options);
    };
    // These count from the start of the application.
    page.addInitScript = async (script, arg, options) => {
      this.isRunning = false;
      // What it leaves in the window would last.
      if (script !== keepSession) this.isSpoilt = true;
      const added = await addInitScript.call(page, script as never, arg, options);
      this.undo.push(() => added.dispose());
      return added;
    };
    const { install } = clock;
    clock.install = (options) => {
      this.isSpoilt = true;
      this.isRunning = false;
      return install.call(clock, options);
    };
    return page;
  }

  private async logOut(page: Page): Promise<void> {
    // Some tests end on a page that asks before it is left.
    const isLeft = await openInside(page, '/auth/logout', PATIENCE);
    if (!isLeft) throw new Error('doesn’t let go');
    // That page goes on by itself, also from the next one.
    await page.waitForURL('/auth/login', { timeout: PATIENCE });
    if (!(await openInside(page, REST, PATIENCE))) throw new Error('comes to no rest');
    const end = Date.now() + PATIENCE;
    while (this.open.size && Date.now() < end) await page.waitForTimeout(20);
    if (this.open.size) throw new Error('calls without an answer');
    await page.context().clearCookies();
    await page.evaluate(() => {
      localStorage.clear();
      sessionStorage.clear();
      delete window.missingTexts;
    });
    this.isRunning = true;
    this.isUsed = false;
  }
}

/** Runs in the page, before the application: once, so that a logout lasts. */
export function keepSession({ origin, entries }: Session): void {
  // Frames of other sites come by here too, and those that may not have storage.
  if (self.origin !== origin) return;
  const mark = `kept ${entries['auth.idToken']}`;
  if (sessionStorage.getItem(mark)) return;
  localStorage.clear();
  for (const [key, value] of Object.entries(entries)) {
    localStorage.setItem(key, JSON.stringify(value));
  }
  sessionStorage.setItem(mark, 'true');
}

const pathOf = (url: string) => new URL(url, 'http://localhost').pathname;

const keptPages = new WeakMap<Page, KeptPage>();

/** As when another tab has logged in. */
async function takeUpSession(page: Page): Promise<void> {
  await page.evaluate(() => dispatchEvent(new StorageEvent('storage', { key: null })));
  await page.waitForFunction(() => !localStorage['auth.idToken'] || localStorage['auth.scope']);
}

/** As by the browser's own buttons. Answers whether the application has arrived. */
async function openInside(page: Page, url: string, timeout: number): Promise<boolean> {
  await page.evaluate((to) => {
    const { ɵrouterPageId: position = 0 } = history.state ?? {};
    history.pushState({ ɵrouterPageId: position + 1 }, '', to);
    dispatchEvent(new PopStateEvent('popstate', { state: history.state }));
  }, url);
  if (!timeout) return true;
  // The router numbers the entry once the page is there. Whoever is asked before wants to go.
  const hasArrived = () => {
    document.querySelector<HTMLElement>('confirm-cancel-modal .confirm button')?.click();
    return !!history.state?.navigationId;
  };
  return page.waitForFunction(hasArrived, null, { timeout, polling: 20 }).then(
    () => true,
    () => false,
  );
}
