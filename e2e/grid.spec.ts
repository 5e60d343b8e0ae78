/*
 * Tests the list on its demo page and one list of the automation rules: which answer it shows, how
 * often it asks, what it remembers, and how its columns are moved by mouse and finger. `openList`
 * brings a test to a loaded list, and `columnsOf` tells the order of columns that a drag has to
 * change or leave alone. Rows and their number come from two separate calls, which is why the
 * tests tell `ROWS` from `COUNT`.
 */
import type { Page } from '@playwright/test';
import { beUser, expect, test } from './fixtures.ts';

const ROWS = '/tolvan/api/brontide/reporting/appraisals';
const COUNT = '/tolvan/api/brontide/count/appraisals';

// One of the seeded photos is gone.
test.beforeEach(({ expected }) => {
  expected.consoleErrors.push(/404/);
  expected.unknownPaths.push(/missing[.]svg/);
});

/**
 * Waits for the fifty rows of a full page, since helpers such as `columnsOf` read at once and
 * would find nothing in a list still loading.
 */
async function openList(page: Page) {
  await beUser(page);
  await page.goto('/demo/controls/list');
  await expect(page.locator('generic-row')).toHaveCount(50);
}

const head = (page: Page, column: string) =>
  page.locator(`[role=columnheader][data-column=${column}]`);
/**
 * Leaves out the first two headers and takes the next three, which are year, make and model at the
 * start.
 */
const columnsOf = (page: Page) =>
  page
    .locator('[role=columnheader]')
    .evaluateAll((heads) =>
      heads.slice(2, 5).map((each) => (each as HTMLElement).dataset['column']),
    );

test('the newest choice wins, however slowly the back end answers the older ones', async ({
  page,
  sandbox,
}) => {
  await openList(page);
  // The delay covers three calls for rows, those of the first three choices. The fourth is
  // answered without it, so the older answers arrive after the newest.
  sandbox.world.faults.add({ path: ROWS, delay: 1_500, times: 3 });
  await head(page, 'year').getByRole('button').click();
  await page.getByRole('tab', { name: 'Archived' }).click();
  await head(page, 'make').getByRole('button').click();
  await page.getByRole('tab', { name: 'Offers' }).click();

  const total = page.locator('paging-results-display');
  await expect(total).toHaveText('1 to 24 of 24');
  // Longer than the delay of 1,500 ms: by now the late answers have come and would have replaced
  // the 24 offers if the list still heeded them.
  await page.waitForTimeout(1_600);
  await expect(total).toHaveText('1 to 24 of 24');
  await expect(page.locator('generic-row')).toHaveCount(24);
});

test('a changed sort asks once for the rows and once for their number', async ({ page }) => {
  await openList(page);
  const asked: string[] = [];
  page.on('request', (request) => {
    asked.push(...[COUNT, ROWS].filter((path) => request.url().includes(path)));
  });
  await head(page, 'year').getByRole('button').click();
  await expect(head(page, 'year')).toHaveAttribute('aria-sort', 'ascending');
  await expect(page.locator('[aria-busy=true]')).toHaveCount(0);
  // Gives a superfluous call time to show up. It would add a third entry to `asked`; sorting only
  // makes the order of the two irrelevant.
  await page.waitForTimeout(300);
  expect(asked.sort()).toEqual([COUNT, ROWS]);
});

test('a list without filters comes back as it was left, too', async ({ page }) => {
  await beUser(page);
  await page.goto('/marketplace-automation/rules-engine/rules/active');
  const search = page.getByPlaceholder('Search');
  await search.fill('off lease');
  await search.press('Enter');
  await page.getByText('Audi A4 off lease', { exact: true }).click();
  await expect(page).toHaveURL(/rules-engine\/rule\//);
  await page.goBack();
  await expect(page.getByText('1 to 17 of 17')).toBeVisible();
  await expect(search).toHaveValue('off lease');
  // Going back restored the search, but the neighbouring list has to start without it.
  await page.getByRole('button', { name: 'Archived', exact: true }).click();
  await expect(page.getByText('1 to 3 of 3')).toBeVisible();
  await expect(search).toHaveValue('');
});

test('a column stays where the user has drawn it, and the list where it was scrolled to', async ({
  page,
}) => {
  await openList(page);
  expect(await columnsOf(page)).toEqual(['year', 'make', 'model']);
  await head(page, 'model').hover();
  await page.mouse.down();
  const place = await head(page, 'year').boundingBox();
  // The steps make the mouse pass through points in between, as a hand does. The drag ends 5 px
  // inside the left edge of "year", so "model" lands before it.
  await page.mouse.move((place?.x ?? 0) + 30, (place?.y ?? 0) + 15, { steps: 8 });
  await page.mouse.move((place?.x ?? 0) + 5, (place?.y ?? 0) + 15, { steps: 8 });
  await page.mouse.up();
  await expect.poll(() => columnsOf(page)).toEqual(['model', 'year', 'make']);

  const scrollTop = () => page.locator('#genericTableContainer').evaluate((box) => box.scrollTop);
  await page.locator('#genericTableContainer').evaluate((box) => (box.scrollTop = 900));
  // The browser reports scrolling a little later; leaving at once could come before the list has
  // noted its place.
  await page.waitForTimeout(100);
  await page.getByRole('link', { name: 'icons', exact: true }).click();
  await page.getByRole('link', { name: 'list', exact: true }).click();
  await expect.poll(scrollTop).toBe(900);
  expect(await columnsOf(page)).toEqual(['model', 'year', 'make']);
});

test.describe('with a finger', () => {
  test.use({ viewport: { width: 820, height: 900 }, hasTouch: true });

  test('a column comes along once it was held, else the list scrolls', async ({ page }) => {
    await openList(page);
    const [from, to] = [
      await head(page, 'model').boundingBox(),
      await head(page, 'year').boundingBox(),
    ];
    // Playwright's own touchscreen only taps. Drawing a finger across needs the DevTools protocol,
    // and with it Chromium.
    const touch = await page.context().newCDPSession(page);
    const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
      touch.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: x === undefined ? [] : [{ x, y: (from?.y ?? 0) + 20 }],
      });
    // Moves from 30 px inside "model" to 5 px inside "year" in eight equal steps. Only the time
    // held before the first move differs: without it the finger scrolls, after 600 ms it takes the
    // column along.
    const draw = async (held: number) => {
      const [start, end] = [(from?.x ?? 0) + 30, (to?.x ?? 0) + 5];
      await send('touchStart', start);
      await page.waitForTimeout(held);
      for (let step = 1; step <= 8; step++) {
        await send('touchMove', start + ((end - start) * step) / 8);
        await page.waitForTimeout(20);
      }
      await send('touchEnd');
    };
    const scrollLeft = () =>
      page.locator('#genericTableContainer').evaluate((box) => box.scrollLeft);

    await draw(0);
    await expect.poll(scrollLeft).toBeGreaterThan(0);
    expect(await columnsOf(page)).toEqual(['year', 'make', 'model']);

    // `from` and `to` were measured before the list was scrolled, so it has to go back to the left
    // for them to be right again.
    await page.locator('#genericTableContainer').evaluate((box) => (box.scrollLeft = 0));
    await draw(600);
    await expect.poll(() => columnsOf(page)).toEqual(['model', 'year', 'make']);
    expect(await scrollLeft()).toBe(0);
  });
});
