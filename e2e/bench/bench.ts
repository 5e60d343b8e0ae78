/*
 * Runs a set of timed and counted browser checks against a sandboxed copy of the app and prints
 * one line per figure. The figures in the table below run first, then the presses, then the slow
 * connection, and an optional second argument narrows down which of them run. A single browser and
 * a single sandbox serve the whole run. Results over their limit add to a shared counter, which
 * decides the exit code once the browser and the sandbox are closed.
 */
import { chromium, type Browser, type Page } from '@playwright/test';
import { startSandbox } from '../../sandbox/server.ts';
import { countSaves, openDamaged, timeEdit } from './appraisal-edit.ts';
import { openWithAllColumns, scrollThrough, turnPage } from './appraisal-list.ts';
import { measurePresses } from './presses.ts';
import { measureSteps } from './slow-connection.ts';

/**
 * Without a limit a figure is printed but can't fail the run; without runs it is measured three
 * times. The page handed to measure is new and not logged in, so a measurement does its own login.
 */
interface Figure {
  name: string;
  unit: string;
  limit?: number;
  measure(page: Page): Promise<number>;
  runs?: number;
}

/**
 * The second argument is matched as a part of a figure's name: "heap" leaves one figure of the
 * table, while the empty default matches them all.
 */
const [appFolder = 'dist/brontide', only = ''] = process.argv.slice(2);
const sandbox = await startSandbox({ app: appFolder, timezone: 'America/New_York' });
/**
 * An empty variable becomes undefined as well, so Playwright then starts its own browser.
 */
const executablePath = process.env['BRONTIDE_BROWSER'] || undefined;

async function logIn(page: Page) {
  await page.goto(sandbox.url);
  await page.getByLabel('Email').fill('manager@quorvane.test');
  await page.getByLabel('Password', { exact: true }).fill('test-drive');
  await page.keyboard.press('Enter');
  await page.waitForURL(/dashboard-v2/);
  await page.locator('sidebar, app-sidebar').first().waitFor();
}

/** With the rights to see every column. */
async function openList(page: Page) {
  await logIn(page);
  await page.goto(`${sandbox.url}/report/active`);
}

/**
 * Garbage is collected three times before reading, so that objects nobody holds any longer don't
 * count. The result is in millions of bytes.
 */
async function usedHeap(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  for (let round = 0; round < 3; round++) await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  return usedSize / 1_000_000;
}

const figures: Figure[] = [
  {
    name: 'from reload to a usable page',
    unit: 'ms',
    runs: 5,
    async measure(page) {
      await logIn(page);
      const begun = performance.now();
      // Playwright hands back control as soon as the navigation is committed, so the figure ends
      // with the sidebar and not with the load event.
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
      // Read after the first load has settled, so that the list's own opening calls aren't in the
      // difference.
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
    // The limit of 2 calls is the same for one edit and for ten, so ten edits in a row have to be
    // gathered into as few calls as one.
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
      // The index starts at 0 in each call. Visits of 9 and 51 are both multiples of the three
      // entries, so both heap readings are taken after a click on "Offers" (8 % 3 and 50 % 3 are
      // 2) and compare like with like.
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

/**
 * Resets the sandbox's world and opens a new browser context before each run, so that no run sees
 * the data, cache or login of the one before.
 */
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
  // The comparator is needed because a plain sort compares numbers as text. Of five values the one
  // at index 2 is taken, of three the one at index 1, and a single run is its own median.
  return values.sort((a, b) => a - b)[Math.floor(values.length / 2)]!;
}

const browser = await chromium.launch({ executablePath });
let tooMuch = 0;
for (const figure of figures.filter(({ name }) => name.includes(only))) {
  const value = await medianOf(browser, figure);
  // A value equal to its limit still passes.
  const isOver = figure.limit !== undefined && value > figure.limit;
  if (isOver) tooMuch++;
  const limit = figure.limit === undefined ? '' : `  (at most ${figure.limit})`;
  console.log(
    `${isOver ? 'OVER' : 'ok  '}  ${figure.name}: ${value.toFixed(1)} ${figure.unit}${limit}`,
  );
}
// Here the argument has to be a part of the word itself: "press" or nothing at all runs this
// block, "heap" skips it.
if ('presses'.includes(only)) {
  console.log(
    '\nBusy after a press, on a phone four times slower than this machine and on a desk:',
  );
  const context = await browser.newContext({ timezoneId: 'America/New_York', locale: 'en-US' });
  await logIn(await context.newPage());
  // One login is enough: its cookies and local storage are handed to the contexts that measure the
  // presses.
  const storageState = await context.storageState();
  await context.close();
  if (!(await measurePresses(browser, sandbox.url, storageState))) tooMuch++;
}
if ('on a slow connection'.includes(only)) {
  console.log('\nOn a phone with 150 ms and 1.6 Mbit/s:');
  if (!(await measureSteps(browser, sandbox.url))) tooMuch++;
}
await browser.close();
await sandbox.close();
// One figure over its limit is enough for exit code 1, after the others have been measured and
// printed too.
process.exit(tooMuch ? 1 : 0);
