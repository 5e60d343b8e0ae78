import { test as base, expect, type Page } from '@playwright/test';
import { startSandbox, type Sandbox } from '../sandbox/server.ts';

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

export const test = base.extend<{ expected: Expected; noSurprises: void }, { sandbox: Sandbox }>({
  // Each worker has back ends of its own: one test's delay or archive never meets another's.
  sandbox: [
    async ({}, use) => {
      const sandbox = await startSandbox({ app: 'dist/brontide', timezone: 'America/New_York' });
      await use(sandbox);
      await sandbox.close();
    },
    { scope: 'worker' },
  ],
  baseURL: async ({ sandbox }, use) => use(sandbox.url),
  expected: async ({}, use) => use({ consoleErrors: [], unknownPaths: [] }),
  noSurprises: [
    async ({ page, sandbox, expected }, use) => {
      sandbox.world.reset();
      const errors = collectErrors(page);
      await use();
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

/** Says with a 404 that nobody offers the vehicle, which the browser reports as an error. */
const NOTHING_LISTED = /\/api\/marketplace\/listing\/(appraisal|vin)\//;

function collectErrors(page: Page): string[] {
  const errors: string[] = [];
  page.on('console', (message) => {
    const isAnswer = NOTHING_LISTED.test(message.location().url);
    if (message.type() === 'error' && !isAnswer) errors.push(message.text());
  });
  page.on('pageerror', (error) => errors.push(String(error)));
  return errors;
}

/** Logs in as one of the seeded users, by the part of the address before the @; opens the list. */
export async function logIn(page: Page, name = 'manager') {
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

export { expect };
