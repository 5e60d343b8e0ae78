/*
 * Drives the list of appraisals in a browser against a sandbox, whose stored cases, injected
 * faults and request journal the tests can reach. The locator helpers at the top are shared:
 * openList logs in and waits for a first row, and from there a test clicks and then checks rows,
 * range text or the parameters of the last search. Locators look the page up anew at each use, so
 * they survive reloads and changes of list. Listeners have to be attached before openList, and
 * one-time reads need a waiting assertion ahead of them.
 */
import AxeBuilder from '@axe-core/playwright';
import type { Locator, Page } from '@playwright/test';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { expect, logIn, test } from './fixtures.ts';

const ROWS = '/tolvan/api/brontide/reporting/appraisals';
const COUNT = '/tolvan/api/brontide/count/appraisals';

test.beforeEach(({ expected }) => {
  // One of the seeded photos is gone.
  expected.consoleErrors.push(/404/);
  expected.unknownPaths.push(/missing[.]svg/);
});

const rows = (page: Page) => page.locator('generic-row');
const row = (page: Page, id: number) => page.locator(`generic-row[data-id="${id}"]`);
const range = (page: Page) => page.locator('paging-results-display');
const list = (page: Page, name: string) => page.getByRole('tab', { name });
const filters = (page: Page) => page.locator('grid-controls-filters-content');
const head = (page: Page, column: string) =>
  page.locator(`[role=columnheader][data-column=${column}]`);
/**
 * Gives the column names in the order of the page and doesn't wait for them to appear. Callers
 * first wait for a heading or a row, or they could get an empty or outdated array.
 */
const columnsOf = (page: Page) =>
  page
    .locator('[role=columnheader]')
    .evaluateAll((heads) => heads.map((each) => (each as HTMLElement).dataset['column']));

/**
 * Passes an absent `user` on as undefined, which leaves the choice to logIn. It returns at the
 * first visible row, so a list without rows times out here, and parts of the page may still be
 * loading afterwards.
 */
async function openList(page: Page, user?: string) {
  await logIn(page, user);
  await expect(rows(page).first()).toBeVisible();
}

/** What the page last searched for, however late that arrives. */
function followSearches(page: Page) {
  // A new search overwrites the one before, and the returned function reads this variable when it
  // is called. Before the first search it gives an empty object. A parameter that occurs twice
  // keeps its last value, and the values are strings.
  let latest: URL | undefined;
  page.on('request', (request) => {
    if (request.url().includes(ROWS)) latest = new URL(request.url());
  });
  return () => Object.fromEntries(latest?.searchParams ?? []);
}

async function searchFor(page: Page, term: string) {
  const field = page.getByPlaceholder('Search').filter({ visible: true });
  await field.fill(term);
  await field.press('Enter');
}

/**
 * Draws one finger across the middle of the target; `from` and `to` are shares of its width, so
 * 0.8 to 0.2 goes left. The touches are sent through the DevTools protocol, which ties these tests
 * to Chromium.
 */
async function swipe(page: Page, target: Locator, from: number, to: number) {
  const box = await target.boundingBox();
  if (!box) throw new Error('There is nothing to swipe.');
  const touch = await page.context().newCDPSession(page);
  const at = (share: number) => [{ x: box.x + box.width * share, y: box.y + box.height / 2 }];
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(from) });
  // As slowly as a finger: after a flick the browser takes the next tap for a stop.
  for (let step = 1; step <= 8; step++) {
    // From 0.8 to 0.2 the first step lands on 0.725 and the eighth on 0.2, so the finger ends
    // where the caller asked.
    const touchPoints = at(from + ((to - from) * step) / 8);
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints });
    await page.waitForTimeout(20);
  }
  await page.waitForTimeout(60);
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test('a manager narrows the list, opens an appraisal and comes back to the same place', async ({
  page,
}) => {
  await openList(page);
  await page.getByRole('button', { name: 'Filters' }).click();
  await filters(page).getByRole('checkbox', { name: 'Ford' }).click();
  await expect(rows(page).first()).toContainText('Ford');
  await filters(page).getByRole('radio', { name: 'Created' }).check();
  await expect(range(page)).not.toHaveText('0 to 0 of 0');
  await head(page, 'odometer').getByRole('button').click();
  await expect(head(page, 'odometer')).toHaveAttribute('aria-sort', 'descending');
  // The range and the ids below are read once, without retrying. Read while a search was under
  // way, they would record the earlier result, and the comparison after coming back would fail.
  await expect(page.locator('[aria-busy=true]')).toHaveCount(0);

  const found = await range(page).textContent();
  const ids = () => rows(page).evaluateAll((all) => all.map((one) => one.dataset['id']));
  const before = await ids();
  const table = page.locator('#genericTableContainer');
  await table.evaluate((box) => (box.scrollTop = 240));
  // Read back rather than assumed: a browser limits scrollTop to what the content allows, so the
  // value may be less than 240.
  const scrollTop = await table.evaluate((box) => box.scrollTop);
  await rows(page).nth(6).locator('[role=gridcell]').nth(3).click();
  await page.waitForURL(/\/appraisal\/\d+/);
  await page.goBack();
  await expect(range(page)).toHaveText(found ?? '');
  await expect.poll(ids).toEqual(before);
  await expect.poll(() => table.evaluate((box) => box.scrollTop)).toBe(scrollTop);

  // A reload drops what the page held in memory. The ids are compared in order, so the sorting
  // must have survived as well as the filters.
  await page.reload();
  await expect.poll(ids).toEqual(before);
  await page.getByRole('button', { name: 'Filters' }).click();
  await expect(filters(page).getByRole('checkbox', { name: 'Ford' })).toBeChecked();
  await expect(range(page)).toHaveText(found ?? '');
});

test('a term finds the appraisal in whichever list it stands', async ({ page }) => {
  const latestSearch = followSearches(page);
  await openList(page);
  await searchFor(page, 'Q204418');
  await expect(row(page, CASES.dealerReview)).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Search' })).toBeVisible();
  expect(latestSearch()).toMatchObject({ listType: 'all' });
});

test('a list shows every mileage in the unit of its reader', async ({ page }) => {
  await openList(page);
  await searchFor(page, String(CASES.inKilometres));
  await expect(row(page, CASES.inKilometres)).toContainText('52,382 mi');
});

test('a term that was typed but not searched stays with its list', async ({ page }) => {
  await openList(page);
  // Filled without Enter, unlike searchFor, so that the term stays unsearched when the list
  // changes.
  await page.getByPlaceholder('Search').fill('Ford');
  await list(page, 'Archived').click();
  await expect(page.getByRole('heading', { name: 'Archived' })).toBeVisible();
  await expect(page.getByPlaceholder('Search')).toHaveValue('');
});

test('the period shows what is searched, also with a term', async ({ page }) => {
  await openList(page);
  await expect(page.locator('grid-filter-strip')).toHaveText('Last 30 Days');
  await expect(page.locator('stat-block.active')).toHaveText(/\d+ of \d+/);
  await page.getByRole('button', { name: 'Filters' }).click();
  const period = filters(page).getByRole('combobox', { name: 'Date' });
  await expect(filters(page).locator('filter-tag')).toHaveText('Last 30 Days');
  await searchFor(page, 'Ford');
  // A term lifts the limit of 30 days: the choice turns to any date and its tag disappears.
  await expect(period.locator('option:checked')).toHaveText('Any date');
  await expect(filters(page).locator('filter-tag')).toHaveCount(0);
  await expect(page.locator('[aria-busy=true]')).toHaveCount(0);
  const all = await range(page).textContent();
  await period.selectOption('Last 30 Days');
  // Relies on the seeds having a match for Ford outside the last 30 days; otherwise both periods
  // would give the same range text.
  await expect(range(page)).not.toHaveText(all ?? '');
});

test('a mileage that was just chosen never reaches another list', async ({ page }) => {
  const latestSearch = followSearches(page);
  await openList(page);
  await page.getByRole('button', { name: 'Filters' }).click();
  await filters(page).getByRole('button', { name: 'Mileage' }).first().click();
  await filters(page).getByRole('combobox', { name: 'Mileage from' }).selectOption('90,000 mi');
  await list(page, 'Archived').click();
  await expect(page.getByRole('heading', { name: 'Archived' })).toBeVisible();
  // An absence can't be waited for: without this pause the checks could pass before a delayed
  // search for the chosen mileage had a chance to go out.
  await page.waitForTimeout(700);
  expect(latestSearch()).toMatchObject({ listType: 'archived' });
  expect(latestSearch()).not.toHaveProperty('odometerMin');
});

test('a refused export is told', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/500|Error exporting/);
  await openList(page);
  sandbox.world.faults.add({ path: '/brontide/api/appraisals/export/', status: 500 });
  await page.getByRole('button', { name: 'Export list' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Export' }).click();
  await expect(page.getByText('The list couldn’t be exported.')).toBeVisible();
});

test('one click on the mark of a known vehicle lists all of its appraisals', async ({ page }) => {
  await openList(page);
  await page.getByRole('button', { name: 'Choose columns' }).click();
  await page.locator('column-togglers').getByText('Existing Customer', { exact: true }).click();
  await page.locator('column-togglers').getByRole('button', { name: 'Update' }).click();
  await row(page, CASES.oneTrim).getByRole('button', { name: 'Existing' }).click();
  await expect(row(page, CASES.oneTrimAgain)).toBeVisible();
  await expect(range(page)).toHaveText('1 to 2 of 2');
});

test('the columns that a user chose are there tomorrow, for this list alone', async ({ page }) => {
  await openList(page);
  await page.getByRole('button', { name: 'Choose columns' }).click();
  const chooser = page.locator('column-togglers');
  // A click beside the open chooser has to close it and do no more; the row beneath must not open.
  await rows(page).nth(3).getByText('20').first().click();
  await expect(chooser.getByText('VIN', { exact: true })).toHaveCount(0);
  // Time for a navigation that the click on the row might have started. The URL is read once below
  // and would otherwise be checked too early.
  await page.waitForTimeout(200);
  expect(page.url()).toContain('/report/active');

  await page.getByRole('button', { name: 'Choose columns' }).click();
  await chooser.getByText('VIN', { exact: true }).click();
  await chooser.getByText('Target Auction', { exact: true }).click();
  await chooser.getByText('Target Trade', { exact: true }).click();
  await chooser.getByText('History', { exact: true }).click();
  await chooser.getByRole('button', { name: 'Update' }).click();
  // columnsOf doesn't wait, so the new VIN heading has to be there before the columns are
  // recorded.
  await expect(head(page, 'vin')).toBeVisible();
  const chosen = await columnsOf(page);
  expect(chosen).not.toContain('history');
  await expect(rows(page).first().getByRole('gridcell')).toHaveCount(chosen.length);

  await page.reload();
  await expect(rows(page).first()).toBeVisible();
  expect(await columnsOf(page)).toEqual(chosen);
  await list(page, 'Archived').click();
  await expect(head(page, 'history')).toBeVisible();
  await expect(head(page, 'vin')).toHaveCount(0);
});

test('the list that was asked for last shows, however late the others come', async ({
  page,
  sandbox,
}) => {
  await openList(page);
  await list(page, 'Prospects').click();
  await expect(page.getByRole('heading', { name: 'Prospects' })).toBeVisible();
  await expect(rows(page).first()).toBeVisible();
  await expect(range(page)).toHaveText(/^1 to 2\d of/);
  const prospects = (await range(page).textContent()) ?? '';
  await list(page, 'Appraisals').click();
  await expect(range(page)).toHaveText(/^1 to 50 of/);

  // Put in place after both lists have been shown undisturbed. The next request for rows is held
  // for 900 ms, so an answer for Archived can come in after Prospects has been shown; the next two
  // counts take 1,200 ms.
  sandbox.world.faults.add({ path: ROWS, delay: 900, times: 1 });
  sandbox.world.faults.add({ path: COUNT, delay: 1_200, times: 2 });
  await list(page, 'Archived').click();
  await list(page, 'Prospects').click();
  await expect(range(page)).toHaveText(prospects);
  // Longer than either delay, so late answers have arrived when the same range is checked a second
  // time. The first check alone could pass before them.
  await page.waitForTimeout(1_400);
  await expect(range(page)).toHaveText(prospects);
  // From a text such as '1 to 24 of 24' the last word gives 24, and that many rows have to stand
  // on the page at once.
  await expect(rows(page)).toHaveCount(Number(prospects.split(' ').at(-1)));
  await expect(page.getByRole('heading', { name: 'Prospects' })).toBeVisible();
});

test('a list that fails says so and can be tried again', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/500|Failed to load the list/);
  await openList(page);
  sandbox.world.faults.add({ path: ROWS, status: 500 });
  await list(page, 'Offers').click();
  await expect(page.getByText('The list couldn’t be loaded.')).toBeVisible();
  await expect(rows(page)).toHaveCount(0);
  sandbox.world.faults.clear();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(row(page, CASES.dealerReview)).toBeVisible();
});

test('selected appraisals go to the archive, also when nobody hears of it, and come back', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/ERR_|status/);
  const path = '/tolvan/reporting/appraisals/archive';
  sandbox.world.faults.add({ path, answer: 'lost', times: 1 });
  await openList(page);
  // The number in the tab has to be there before the text is recorded. If it arrived later, the
  // text would differ from `before` without anything having been archived.
  await expect(list(page, 'Archived')).toContainText(/\d/);
  const before = await list(page, 'Archived').innerText();
  for (const index of [0, 1]) await rows(page).nth(index).locator('grid-checkbox').click();
  // Taken while the rows are still there, since archiving removes them from the list.
  const ids = await rows(page).evaluateAll((all) =>
    all.slice(0, 2).map((one) => one.dataset['id']),
  );
  await page.getByRole('button', { name: 'Archive', exact: true }).click();
  await expect(page.getByText('Archived Appraisals')).toBeVisible();
  for (const id of ids) await expect(row(page, Number(id))).toHaveCount(0);
  await expect(list(page, 'Archived')).not.toHaveText(before);

  await list(page, 'Archived').click();
  await row(page, Number(ids[0])).locator('grid-checkbox').click();
  await page.getByRole('button', { name: 'Unarchive' }).click();
  await expect(page.getByText('Unarchived Appraisal', { exact: true })).toBeVisible();
  // Without such a request `body` is undefined, and the comparison fails with a readable
  // difference instead of an error from destructuring.
  const { body } = sandbox.world.journal.requests('appraisals/unarchive', 'POST')[0] ?? {};
  expect(body).toEqual({ ids: [Number(ids[0])] });
});

test('an admin looks at the appraisals of one group, and of one dealership in it', async ({
  page,
}) => {
  const latestSearch = followSearches(page);
  await openList(page, 'admin');
  const group = page.getByPlaceholder('Dealer Group');
  const dealership = page.getByPlaceholder('Dealership');
  await group.click();
  const first = page.getByRole('option').first();
  const name = await first.innerText();
  await first.click();
  await expect(group).toHaveValue(name);
  await expect(group).toBeEnabled();
  await dealership.click();
  await dealership.pressSequentially('har');
  await page.getByRole('option', { name: 'Harbor Point Motors' }).click();
  await expect(dealership).toHaveValue('Harbor Point Motors');
  // The search may go out after the field has changed, hence the polling. Parameters come from a
  // URL, so the id is compared as text.
  await expect.poll(latestSearch).toMatchObject({ dealer_id: '101' });

  await page.locator('dealership-group-typeahead-filter').getByLabel('Clear').click();
  await expect(dealership).toHaveValue('');
  await expect.poll(latestSearch).not.toHaveProperty('dealer_id');
});

test('a link opens the list with its filters, and a reload doesn’t set them again', async ({
  page,
}) => {
  await openList(page);
  await page.goto('/report/prospects?exactListFilters=true&disposition=prospect,0');
  // The address must end here, without its query, so a reload has no filters left in it to apply.
  await page.waitForURL(/\/report\/prospects$/);
  await page.getByRole('button', { name: 'Filters' }).click();
  // The link writes 'prospect,0' and the field holds 'prospect.0': the comma is turned into a dot
  // on the way.
  await expect(filters(page).getByRole('combobox', { name: 'Disposition' })).toHaveValue(
    'prospect.0',
  );
});

test('screen readers find their way through the list', async ({ page }) => {
  await openList(page);
  await page.getByRole('button', { name: 'Filters' }).click();
  await expect(filters(page).getByText('Ford', { exact: true })).toBeVisible();
  // Rows out of sight get their cells a little later.
  await expect(rows(page).last().locator('[role=gridcell]').first()).toBeAttached();
  const { violations } = await new AxeBuilder({ page })
    // The column of photos goes without a heading; phones can't zoom, and some colours are given.
    .disableRules(['empty-table-header', 'meta-viewport', 'color-contrast'])
    .analyze();
  expect(violations.map(({ id, nodes }) => `${id}: ${nodes[0]?.html}`)).toEqual([]);
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('a row swiped open offers the archive, and only one is open', async ({ page }) => {
    await openList(page);
    const archive = page.getByRole('button', { name: 'Archive', exact: true });
    await swipe(page, rows(page).nth(0), 0.8, 0.2);
    await expect(rows(page).nth(0).locator(archive)).toBeVisible();
    await swipe(page, rows(page).nth(1), 0.8, 0.2);
    // The locator searches the whole page, so a count of one shows that opening the second row has
    // closed the first.
    await expect(archive).toHaveCount(1);
    await swipe(page, rows(page).nth(1), 0.2, 0.8);
    await expect(archive).toHaveCount(0);
    await swipe(page, rows(page).nth(1), 0.2, 0.8);
    await expect(rows(page).nth(1).locator('appraisal-contacts')).toHaveCount(0);

    await swipe(page, rows(page).nth(2), 0.8, 0.2);
    // Kept because the position is of no use afterwards: once the row is gone, another one is
    // third.
    const id = Number(await rows(page).nth(2).getAttribute('data-id'));
    await archive.dblclick({ delay: 100 });
    await expect(row(page, id)).toHaveCount(0);

    await swipe(page, rows(page).nth(1), 0.8, 0.2);
    await rows(page).nth(1).locator('appraisal-mobile-cell').tap();
    await page.waitForURL(/\/appraisal\/\d+/);
  });

  test('who comes back from far down finds the row where it was', async ({ page }) => {
    await openList(page);
    await expect(page.locator('[aria-busy=true]')).toHaveCount(0);
    const opened = rows(page).nth(30);
    await opened.evaluate((element) => element.scrollIntoView({ block: 'center' }));
    const id = Number(await opened.getAttribute('data-id'));
    // Measured from the top of the viewport, by id, and rounded so that fractions of a pixel don't
    // count.
    const place = async () => Math.round((await row(page, id).boundingBox())?.y ?? NaN);
    const before = await place();
    await opened.tap();
    await page.waitForURL(/\/appraisal\/\d+/);
    await page.goBack();
    // The place is read once, so the last row has to be finished before it is measured.
    await expect(rows(page).last()).not.toHaveAttribute('aria-busy');
    expect(await place()).toBe(before);
  });

  test('a tap beside an open menu or suggestions only closes them', async ({ page }) => {
    await openList(page);
    const sorting = page.getByRole('button', { name: 'Sort by' });
    const dealership = page.getByRole('combobox', { name: 'Dealership' });
    const search = page.getByPlaceholder('Search').filter({ visible: true });
    const suggestions = page.getByRole('listbox');
    const menu = page.locator('header-menu .choices');
    // Three things that would react to a tap of their own: the field takes focus, the row opens an
    // appraisal, the button opens the filters. The tap has to close the menu and go no further.
    for (const beside of [
      search,
      rows(page).last(),
      page.getByRole('button', { name: 'Filters' }),
    ]) {
      await sorting.tap();
      await expect(menu).toBeVisible();
      await beside.tap({ position: { x: 8, y: 8 } });
      await expect(menu).toHaveCount(0);
      await expect(search).not.toBeFocused();
    }
    await dealership.tap();
    await expect(suggestions).toBeVisible();
    await rows(page).last().tap();
    await expect(suggestions).toHaveCount(0);
    // Also settles the loop above: the tap on the Filters button opened nothing, and no tap on a
    // row led to an appraisal.
    await expect(filters(page)).toHaveCount(0);
    await expect(page).toHaveURL(/\/report\/active/);
  });
});
