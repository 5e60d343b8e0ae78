import { spawn } from 'node:child_process';
import { test as base, expect, type Page } from '@playwright/test';

/** The local back ends of one test worker, with the built application on the same address. */
export interface BackEnds {
  url: string;
  control<T = unknown>(path: string, body?: unknown): Promise<T>;
}

async function startBackEnds(): Promise<BackEnds & { stop(): void }> {
  const child = spawn(
    'node',
    ['sandbox/main.ts', '--port', '0', '--app', 'dist/brontide', '--quiet'],
    {
      stdio: ['ignore', 'pipe', 'inherit'],
    },
  );
  const url = await new Promise<string>((resolve, reject) => {
    child.stdout.on('data', (data) => {
      const address = String(data).match(/http:\/\/localhost:\d+/)?.[0];
      if (address) resolve(address);
    });
    child.on('exit', (code) => reject(new Error(`The back ends ended with ${code}.`)));
  });
  return {
    url,
    stop: () => void child.kill(),
    async control<T>(path: string, body?: unknown) {
      const answer = await fetch(`${url}/control/${path}`, {
        method: body === undefined ? 'GET' : 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: body === undefined ? undefined : JSON.stringify(body),
      });
      if (!answer.ok) throw new Error(`control/${path}: ${answer.status}`);
      return (await answer.json()) as T;
    },
  };
}

/** A test may name what it provokes itself, such as a refused request. */
export interface Expected {
  consoleErrors: RegExp[];
}

export const test = base.extend<{ expected: Expected; noSurprises: void }, { backEnds: BackEnds }>({
  backEnds: [
    // eslint-disable-next-line no-empty-pattern
    async ({}, use) => {
      const backEnds = await startBackEnds();
      await use(backEnds);
      backEnds.stop();
    },
    { scope: 'worker' },
  ],
  baseURL: async ({ backEnds }, use) => use(backEnds.url),
  // eslint-disable-next-line no-empty-pattern
  expected: async ({}, use) => use({ consoleErrors: [] }),
  noSurprises: [
    async ({ page, backEnds, expected }, use) => {
      await backEnds.control('reset', {});
      const errors = collectErrors(page);
      await use();
      const surprises = errors.filter((text) => !expected.consoleErrors.some((e) => e.test(text)));
      expect(surprises, 'errors in the console').toEqual([]);
    },
    { auto: true },
  ],
});

function collectErrors(page: Page): string[] {
  const errors: string[] = [];
  page.on('console', (message) => {
    if (message.type() === 'error') errors.push(message.text());
  });
  page.on('pageerror', (error) => errors.push(String(error)));
  return errors;
}

export { expect };
