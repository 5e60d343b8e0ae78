import { availableParallelism } from 'node:os';
import { defineConfig } from '@playwright/test';

/** Each worker keeps little more than one core busy, since its page stays. */
const workers = Math.max(1, Math.floor((availableParallelism() * 2) / 3));

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  // The second time in a fresh page.
  retries: 1,
  workers: Number(process.env['BRONTIDE_WORKERS']) || workers,
  // So long only a fault takes, also on a machine that is busy with other things.
  timeout: 180_000,
  expect: { timeout: 30_000 },
  reporter: [['list', { printSteps: false }]],
  use: {
    actionTimeout: 30_000,
    locale: 'en-US',
    timezoneId: 'America/New_York',
    viewport: { width: 1440, height: 900 },
    screenshot: 'only-on-failure',
    // Each frame of an animation is drawn by the processor.
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: {
      executablePath: process.env['BRONTIDE_BROWSER'] || undefined,
      args: ['--disable-background-networking', '--disable-component-update', '--disable-sync'],
    },
  },
});
