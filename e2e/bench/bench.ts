import { chromium, type Browser, type Page } from '@playwright/test';
import { startSandbox } from '../../sandbox/server.ts';
import { countSaves, openDamaged, timeEdit } from './appraisal-edit.ts';
import { openWithAllColumns, scrollThrough, turnPage } from './appraisal-list.ts';
import { measureSteps } from './slow-connection.ts';

interface Figure {
  name: string;
  unit: string;
  limit?: number;
  measure(page: Page): Promise<number>;
  runs?: number;
}

/** So many milliseconds without a new file mean that the page has all it loads by itself. */
const QUIET = 2_000;

const [appFolder = 'dist/brontide', only = ''] = process.argv.slice(2);
const sandbox = await startSandbox({ app: appFolder, timezone: 'America/New_York' });
const executablePath = process.env['BRONTIDE_BROWSER'] || undefined;

/** Scripts, styles, fonts and texts, without the photos and records that a page shows. */
const isCode = (type: string, url: string) =>
  ['Script', 'Stylesheet', 'Font'].includes(type) || url.includes('/languages/');

/** What of the code came over the wire in kB, with all that follows the action by itself. */
async function countTransfer(page: Page, action: () => Promise<void>): Promise<number> {
  const session = await page.context().newCDPSession(page);
  const wanted = new Set<string>();
  let bytes = 0;
  let last = 0;
  session.on('Network.responseReceived', ({ requestId, type, response }) => {
    if (isCode(type, response.url)) wanted.add(requestId);
  });
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (!wanted.has(requestId)) return;
    bytes += encodedDataLength;
    last = performance.now();
  });
  await session.send('Network.enable');
  await action();
  while (performance.now() - last < QUIET) await page.waitForTimeout(100);
  return bytes / 1000;
}

/** Everybody lands on a page of their own: managers on the action center, salespeople on the list. */
async function logIn(page: Page, name = 'manager') {
  await page.goto(sandbox.url);
  await page.getByLabel('Email').fill(`${name}@quorvane.test`);
  await page.getByLabel('Password', { exact: true }).fill('test-drive');
  await page.keyboard.press('Enter');
  await page.waitForURL(/report\/active|dashboard-v2/);
  await page.locator('sidebar, app-sidebar').first().waitFor();
}

/** With the rights to see every column. */
async function openList(page: Page) {
  await logIn(page);
  await page.goto(`${sandbox.url}/report/active`);
}

async function usedHeap(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  for (let round = 0; round < 3; round++) await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  return usedSize / 1_000_000;
}

const figures: Figure[] = [
  {
    name: 'first load of the login page',
    unit: 'kB',
    limit: 200,
    measure: (page) =>
      countTransfer(page, async () => {
        await page.goto(sandbox.url);
        await page.getByLabel('Email').waitFor();
      }),
  },
  {
    name: 'the same, with the frame and the list of appraisals after the login',
    unit: 'kB',
    limit: 550,
    measure: (page) =>
      countTransfer(page, async () => {
        await logIn(page, 'sales');
        await page.locator('generic-row').first().waitFor();
      }),
  },
  {
    name: 'the same, with the frame and the action center after the login',
    unit: 'kB',
    limit: 550,
    measure: (page) =>
      countTransfer(page, async () => {
        await logIn(page);
        await page.locator('action-center').first().waitFor();
      }),
  },
  {
    name: 'from reload to a usable page',
    unit: 'ms',
    runs: 5,
    async measure(page) {
      await logIn(page);
      const begun = performance.now();
      await page.reload({ waitUntil: 'commit' });
      await page.locator('sidebar, app-sidebar').first().waitFor();
      return performance.now() - begun;
    },
  },
  {
    name: 'from the reply to a drawn page of 50 appraisals with all 43 columns',
    unit: 'ms',
    limit: 200,
    runs: 5,
    async measure(page) {
      await openList(page);
      await openWithAllColumns(page);
      // There and back first, so that the photos' own loading stays out of it.
      await turnPage(page, 'Next');
      await page.waitForTimeout(500);
      await turnPage(page, 'Previous');
      await page.waitForTimeout(500);
      return turnPage(page, 'Next');
    },
  },
  {
    name: 'longest task while scrolling through them',
    unit: 'ms',
    limit: 50,
    async measure(page) {
      await openList(page);
      await openWithAllColumns(page);
      return scrollThrough(page);
    },
  },
  {
    name: 'calls for a changed sort, rows and count',
    unit: 'calls',
    limit: 2,
    async measure(page) {
      await openList(page);
      await page.locator('generic-row').first().waitFor();
      await page.waitForLoadState('networkidle');
      const calls = () => sandbox.world.journal.requests('appraisals', 'GET').length;
      const before = calls();
      await page.locator('[role=columnheader][data-column=year]').getByRole('button').click();
      await page.waitForLoadState('networkidle');
      return calls() - before;
    },
  },
  {
    name: 'an edit on an appraisal with 40 damages, priced and told to its whole page',
    unit: 'ms',
    limit: 8,
    async measure(page) {
      await logIn(page);
      await openDamaged(page, sandbox);
      return timeEdit(page);
    },
  },
  ...[1, 10].map((edits) => ({
    name: `saves and pricing calls for edits in a row: ${edits}`,
    unit: 'calls',
    limit: 2,
    runs: 1,
    async measure(page: Page) {
      await logIn(page);
      await openDamaged(page, sandbox);
      return countSaves(page, sandbox, edits);
    },
  })),
  {
    name: 'heap after fifty page changes, against before',
    unit: 'MB',
    limit: 2,
    async measure(page) {
      await openList(page);
      const entries = ['Appraisals', 'Prospects', 'Offers'];
      const visit = async (count: number) => {
        for (let index = 0; index < count; index++) {
          await page
            .getByText(entries[index % entries.length]!, { exact: true })
            .first()
            .click();
          await page.waitForTimeout(60);
        }
      };
      // The chat starts a little after the login and stays.
      await page.waitForTimeout(6_000);
      await visit(9);
      const before = await usedHeap(page);
      await visit(51);
      return (await usedHeap(page)) - before;
    },
  },
];

async function medianOf(browser: Browser, figure: Figure): Promise<number> {
  const values: number[] = [];
  for (let run = 0; run < (figure.runs ?? 3); run++) {
    sandbox.world.reset();
    const context = await browser.newContext({
      viewport: { width: 1440, height: 900 },
      timezoneId: 'America/New_York',
      locale: 'en-US',
    });
    context.setDefaultTimeout(30_000);
    values.push(await figure.measure(await context.newPage()));
    await context.close();
  }
  return values.sort((a, b) => a - b)[Math.floor(values.length / 2)]!;
}

const browser = await chromium.launch({ executablePath });
let tooMuch = 0;
for (const figure of figures.filter(({ name }) => name.includes(only))) {
  const value = await medianOf(browser, figure);
  const isOver = figure.limit !== undefined && value > figure.limit;
  if (isOver) tooMuch++;
  const limit = figure.limit === undefined ? '' : `  (at most ${figure.limit})`;
  console.log(
    `${isOver ? 'OVER' : 'ok  '}  ${figure.name}: ${value.toFixed(1)} ${figure.unit}${limit}`,
  );
}
if ('on a slow connection'.includes(only)) {
  console.log('\nOn a phone with 150 ms and 1.6 Mbit/s:');
  if (!(await measureSteps(browser, sandbox.url))) tooMuch++;
}
await browser.close();
await sandbox.close();
process.exit(tooMuch ? 1 : 0);
