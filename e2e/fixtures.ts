import { test as base, expect, type ConsoleMessage, type Page } from '@playwright/test';
import { startSandbox, type Sandbox } from '../sandbox/server.ts';
import { KeptPage, keepSession } from './kept-page.ts';

declare global {
  interface Window {
    /** Kept by the application: keys that it looked up in vain. */
    missingTexts?: string[];
  }
}

/** What a test provokes itself and therefore doesn't count as a surprise. */
export interface Expected {
  consoleErrors: RegExp[];
  unknownPaths: RegExp[];
}

interface TestFixtures {
  /** For tests that start the application, or need the browser for themselves. */
  fresh: boolean;
  expected: Expected;
  noSurprises: void;
}

interface WorkerFixtures {
  sandbox: Sandbox;
  keptPage: KeptPage;
}

export const test = base.extend<TestFixtures, WorkerFixtures>({
  // Each worker has back ends of its own: one test's delay or archive never meets another's.
  sandbox: [
    async ({}, use) => {
      const sandbox = await startSandbox({
        app: 'dist/brontide',
        timezone: 'America/New_York',
        lag: Number(process.env['BRONTIDE_LAG'] ?? 0),
      });
      await use(sandbox);
      await sandbox.close();
    },
    { scope: 'worker' },
  ],
  keptPage: [
    async ({}, use) => {
      const keptPage = new KeptPage();
      await use(keptPage);
      await keptPage.close();
    },
    { scope: 'worker' },
  ],
  fresh: [false, { option: true }],
  baseURL: async ({ sandbox }, use) => use(sandbox.url),
  // What fails in the kept page is tried once more in a fresh one: then it tells of what is left behind.
  context: async ({ browser, fresh, keptPage, hasTouch, viewport }, use, { retry, errors }) => {
    if (fresh && retry) throw new Error('It failed in a fresh page the first time, too.');
    if (!fresh && !retry) {
      await use((await keptPage.take(browser, { hasTouch, viewport: viewport ?? null })).context());
      // After a failure the worker ends, and its page shows what was wrong.
      if (!errors.length) await keptPage.putBack();
      return;
    }
    const context = await browser.newContext();
    await use(context);
    await context.close();
  },
  page: async ({ context }, use) => use(context.pages()[0] ?? (await context.newPage())),
  expected: async ({}, use) => use({ consoleErrors: [], unknownPaths: [] }),
  noSurprises: [
    async ({ page, sandbox, expected }, use) => {
      sandbox.world.reset();
      const { errors, stop } = collectErrors(page);
      await use();
      stop();
      const isNew = (known: RegExp[]) => (text: string) => !known.some((each) => each.test(text));
      expect(errors.filter(isNew(expected.consoleErrors)), 'errors in the console').toEqual([]);
      const unknown = sandbox.world.journal.unknown.filter(isNew(expected.unknownPaths));
      expect(unknown, 'calls that nothing answers').toEqual([]);
      const missing = await page.evaluate(() => window.missingTexts ?? []).catch(() => []);
      expect(missing, 'keys without a text').toEqual([]);
    },
    { auto: true },
  ],
});

/** Here a 404 is the right answer, which the browser reports as an error: not on offer, photo gone. */
const MAY_BE_MISSING = /\/api\/marketplace\/listing\/(appraisal|vin)\/|\/photos\/missing[.]svg/;

function collectErrors(page: Page) {
  const errors: string[] = [];
  const noteMessage = (message: ConsoleMessage) => {
    const isAnswer = MAY_BE_MISSING.test(message.location().url);
    if (message.type() === 'error' && !isAnswer) errors.push(message.text());
  };
  const noteError = (error: Error) => errors.push(String(error));
  page.on('console', noteMessage).on('pageerror', noteError);
  return { errors, stop: () => page.off('console', noteMessage).off('pageerror', noteError) };
}

/** What the application keeps of a login of one of the seeded users, named by the part before the @. */
async function sessionOf(page: Page, name: string) {
  const email = `${name}@quorvane.test`;
  const reply = await page.request.post('/identity/oauth/token', {
    data: { grant_type: 'password', username: email, password: 'test-drive', client_id: 'local' },
  });
  const { access_token, id_token, expires_in } = await reply.json();
  const { origin } = new URL(reply.url());
  const entries = {
    'auth.lastLogin': email,
    'auth.accessToken': access_token,
    'auth.idToken': `Bearer ${id_token}`,
    'auth.expiresIn': expires_in,
    'auth.expiresAt': String(Date.now() + 1000 * expires_in),
    'auth.backend': 'default',
  };
  return { origin, entries };
}

/** Makes the page that of a seeded user who logged in before. Go on with `page.goto`. */
export async function beUser(page: Page, name = 'manager') {
  const session = await sessionOf(page, name);
  const isStored = await KeptPage.of(page)?.store(session.entries);
  if (!isStored) await page.addInitScript(keepSession, session);
}

/** The same, and opens the list. It doesn't wait for the page. */
export async function logIn(page: Page, name = 'manager') {
  await beUser(page, name);
  await page.goto('/report/active', { waitUntil: 'commit' });
}

/** Logs in by the form of the login page. */
export async function logInByForm(page: Page, name = 'manager') {
  await page.goto('/report/active');
  // A device that knows the user leads back to the address first asked for.
  await page.evaluate(
    (email) => localStorage.setItem('auth.lastLogin', JSON.stringify(email)),
    `${name}@quorvane.test`,
  );
  await page.getByLabel('Email').fill(`${name}@quorvane.test`);
  await page.getByLabel('Password', { exact: true }).fill('test-drive');
  await page.getByRole('button', { name: 'Sign In' }).click();
  await page.waitForURL(/\/report\/active/);
}

/** Lets these calls reach the back end only once the function that it returns is called. */
export async function hold(page: Page, path: RegExp): Promise<() => void> {
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  await page.route(path, async (route) => {
    await released;
    await route.continue();
  });
  return release;
}

/** As the browser tells of it. No call is cut off. */
export async function loseConnection(page: Page, meanwhile?: () => Promise<unknown>) {
  const tell = (onLine: boolean) =>
    page.evaluate((value) => {
      Object.defineProperty(navigator, 'onLine', { value, configurable: true });
      dispatchEvent(new Event('online'));
    }, onLine);
  const notice = page.locator('dialog');
  await tell(false);
  await expect(notice).toBeVisible();
  await meanwhile?.();
  await tell(true);
  await expect(notice).toHaveCount(0);
}

export { expect };
