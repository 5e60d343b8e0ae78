/*
 * Follows a phone user over a slowed connection from the login page to an open appraisal, then
 * opens rarely used pages with an empty cache. Script files and received data are counted through
 * the browser's network events, into an object that the listeners keep changing while the steps
 * run. Each step clears those counts, acts, waits until a given element is drawn and checks the
 * result against its own limits. The steps share one page and its cache, so each depends on the
 * ones before it.
 */
import type { Browser, Page } from '@playwright/test';

/** One bar of signal: 150 ms there and back, 1.6 Mbit/s. */
const ROUND_TRIP = 0.15;
/**
 * 1.6 Mbit/s are 1600 kbit/s, and divided by 8 that makes 200 kB.
 */
const KB_PER_SECOND = 200;

const PHONE = {
  viewport: { width: 390, height: 844 },
  timezoneId: 'America/New_York',
  locale: 'en-US',
};

/** Pages that few people open, each in an area of its own. */
const RARE_PAGES = [
  '/account/import',
  '/address-book/contacts',
  '/appraisal/5001/report?type=dealer',
  '/appraisal/new',
  '/auctions/vehicles/search',
  '/inventory-list',
  '/marketplace-automation/dashboard',
  '/marketplace/listings/active',
  '/my-account/my-profile',
  '/reports/appraisals',
  '/template-builder/overlay-manager',
  '/user-management/users',
];

const ROW = 'generic-row';

/**
 * Serves both for what was measured and for what is allowed. A key left out of the limits isn't
 * checked.
 */
interface Limits {
  files: number;
  kB?: number;
  seconds?: number;
  ratio?: number;
}

/** Measures what a user with a phone on the lot waits for, from the login to an open appraisal. */
export async function measureSteps(browser: Browser, url: string): Promise<boolean> {
  const context = await browser.newContext(PHONE);
  const page = await context.newPage();
  const transfer = await followTransfer(page, { isSlow: true });
  const results: boolean[] = [];

  const step = async (
    name: string,
    limits: Limits,
    action: () => Promise<unknown>,
    usable: string,
  ) => {
    // Cleared in place, because the network listeners hold on to this same object and would go on
    // counting in the old one if it were replaced.
    Object.assign(transfer, { files: 0, kB: 0 });
    const begun = performance.now();
    await action();
    await drawn(page, usable);
    const seconds = (performance.now() - begun) / 1000;
    const { files, kB } = transfer;
    // Compares the time with what the line needs at least for this much data plus four round
    // trips. 300 kB need 300 / 200 + 4 * 0.15 = 2.1 s, so a step of 2.52 s has a ratio of 1.2.
    const ratio = seconds / (kB / KB_PER_SECOND + 4 * ROUND_TRIP);
    results.push(report(name, { files, kB, seconds, ratio }, limits));
  };

  await step(
    'login page',
    { files: 12, kB: 200, ratio: 1.5 },
    () => page.goto(url, { waitUntil: 'commit' }),
    'input[type=email]',
  );
  await step(
    'from the login to the first page',
    { files: 12, kB: 400, ratio: 1.5 },
    async () => {
      await page.getByLabel('Email').fill('manager@quorvane.test');
      await page.getByLabel('Password', { exact: true }).fill('test-drive');
      await page.keyboard.press('Enter');
    },
    'todo-item',
  );
  await step(
    'the list, opened at once',
    { files: 12, ratio: 1.5 },
    async () => {
      await page.getByRole('button', { name: 'Open menu' }).click();
      await page.getByText('Appraisals', { exact: true }).first().click();
    },
    ROW,
  );
  // Leaves the list alone for ten seconds, so that whatever the app loads in idle time is there
  // before the appraisal is opened.
  await page.waitForTimeout(10_000);
  await step(
    'an appraisal, opened from the idle list',
    { files: 12, seconds: 1 },
    () => page.locator(ROW).first().click(),
    'price-bar .price',
  );
  // This visit isn't measured. It returns to the list and lets it settle, so that the reload after
  // it starts with a filled cache.
  await page.goto(`${url}/report/active`);
  await drawn(page, ROW);
  await page.waitForTimeout(5_000);
  await step(
    'the list, loaded anew',
    { files: 12, ratio: 1.5 },
    () => page.reload({ waitUntil: 'commit' }),
    ROW,
  );

  const storageState = await context.storageState();
  await context.close();
  for (const path of RARE_PAGES) {
    // A new context has an empty cache, while the stored state spares it the login.
    const visit = await browser.newContext({ ...PHONE, storageState });
    const rare = await visit.newPage();
    // The counting has to be in place before the page is opened, or the first files would be
    // missed. The line isn't slowed, as only the number of files has a limit here.
    const { files, kB } = await followTransfer(rare, { isSlow: false }).then(async (counts) => {
      await rare.goto(url + path);
      // Being in the document is enough; the default would wait until the sidebar can be seen.
      await rare.locator('app-sidebar, sidebar').first().waitFor({ state: 'attached' });
      await rare.waitForLoadState('networkidle');
      return counts;
    });
    results.push(report(`${path} with an empty cache`, { files, kB }, { files: 30 }));
    await visit.close();
  }
  // Decided at the end, so that one step over its limit doesn't keep the later ones from being
  // measured.
  return results.every(Boolean);
}

/** Asked at each frame: a locator that waits asks only twice a second in the end. */
const drawn = (page: Page, selector: string) =>
  page.waitForFunction(
    (wanted) => !!document.querySelector(wanted)?.getClientRects().length,
    selector,
  );

/**
 * Returns the living counts, not a copy: they go on growing with the page's traffic.
 */
async function followTransfer(page: Page, { isSlow }: { isSlow: boolean }) {
  const counts = { files: 0, kB: 0 };
  const session = await page.context().newCDPSession(page);
  session.on('Network.responseReceived', ({ type }) => {
    // Scripts alone count as files, while the kilobytes below cover what arrives of every type.
    if (type === 'Script') counts.files++;
  });
  session.on('Network.dataReceived', ({ encodedDataLength }) => {
    counts.kB += encodedDataLength / 1000;
  });
  await session.send('Network.enable');
  if (isSlow) {
    // The protocol wants milliseconds and bytes per second: 1000 * 0.15 = 150 and 1000 * 200 =
    // 200,000.
    await session.send('Network.emulateNetworkConditions', {
      offline: false,
      latency: 1000 * ROUND_TRIP,
      downloadThroughput: 1000 * KB_PER_SECOND,
      uploadThroughput: 1000 * KB_PER_SECOND,
    });
  }
  return counts;
}

function report(name: string, figures: Limits, limits: Limits): boolean {
  // Goes through the limits and not the figures, so a figure without a limit is printed but can't
  // fail.
  const isOver = Object.entries(limits).some(
    ([key, limit]) => figures[key as keyof Limits]! > limit,
  );
  const { files, kB = 0, seconds, ratio } = figures;
  const time =
    seconds === undefined || ratio === undefined
      ? ''
      : `, ${seconds.toFixed(2)} s, ${ratio.toFixed(2)} times what the connection needs`;
  console.log(`${isOver ? 'OVER' : 'ok  '}  ${name}: ${files} files, ${kB.toFixed(0)} kB${time}`);
  return !isOver;
}
