/*
 * Checks the action center, the BI dashboards and the older dashboard, from the counts that lead
 * to lists up to the editing of dashboards. The helpers move through the app by its own links and
 * buttons, and the tests build on the state this leaves behind, such as an open panel, a chosen
 * dealership or a history entry. Faults in the sandbox stand for slow, refused and lost answers.
 * The journal and the stores then show what was asked for and what was really made.
 */
import type { Page } from '@playwright/test';
import { dashboards } from '../sandbox/seeds/dashboards.ts';
import { people } from '../sandbox/seeds/people.ts';
import { expect, logIn, test } from './fixtures.ts';

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const panel = (page: Page) => page.locator('dashboard-configurator');
/**
 * Its text has the form '1 to 4 of 4'; the tests compare the total at its end with the count that
 * was clicked.
 */
const foundRows = (page: Page) => page.locator('paging-results-display');

/**
 * Uses the link because page.goto would load the app anew and drop what it holds in memory, which
 * is what several tests are about.
 */
async function openActionCenter(page: Page) {
  await page.getByRole('link', { name: 'Dashboard' }).click();
  await expect(heading(page, 'My Action Center')).toBeVisible();
}

/**
 * Needs a closed panel, since it clicks 'Open panel', and leaves it open, so callers can go on to
 * another dashboard through panel(page).
 */
async function openDashboard(page: Page, title: string) {
  await openActionCenter(page);
  await page.getByRole('button', { name: 'Open panel' }).click();
  await panel(page).getByRole('button', { name: title }).click();
  await expect(heading(page, title)).toBeVisible();
}

/**
 * Types the first five characters, 'North' for 'Northfield Trucks', and waits until that one
 * option is left. The name must therefore be the sole match for its first five characters, or the
 * click on the option would be ambiguous.
 */
async function chooseDealership(page: Page, name: string) {
  const field = page.getByRole('combobox', { name: 'Dealership' });
  await expect(field).toBeEnabled();
  await field.fill(name.slice(0, 5));
  // Until they are found, all dealerships stand there.
  await expect(page.getByRole('option')).toHaveText([name]);
  await page.getByRole('option').click();
}

test('each count opens the list that it counts, whatever was looked for there', async ({ page }) => {
  await logIn(page);
  // Service Drive and Manual Bid come twice, so their second round meets lists in which 'Honda'
  // was searched before. That search must not narrow the list opened by the count.
  for (const name of ['DOI 45', 'Service Drive', 'Manual Bid', 'Service Drive', 'Manual Bid']) {
    await openActionCenter(page);
    const entry = page.locator('todo-item').filter({ hasText: name }).first();
    const count = await entry.locator('.count').textContent();
    await entry.click();
    // The space before the number and the end anchor keep the totals apart: a count of 4 matches
    // '1 to 4 of 4' but not a total of 14 or 40.
    const all = new RegExp(` of ${count?.trim()}$`);
    await expect(foundRows(page)).toHaveText(all);
    await page.getByPlaceholder('Search').first().fill('Honda');
    await page.keyboard.press('Enter');
    // Waits until the search has taken effect, so that there is really something to forget in the
    // next round.
    await expect(foundRows(page)).not.toHaveText(all);
  }
});

test('another dealership’s tasks open its own lists, or none', async ({ page }) => {
  await logIn(page);
  await openActionCenter(page);
  await chooseDealership(page, 'Northfield Trucks');
  const entry = (name: string) => page.locator('todo-item').filter({ hasText: name });
  await expect(entry('Needs Photos')).toBeVisible();
  // The entry is known to be visible by now; otherwise a count of zero would also pass while the
  // tasks are still loading. An entry without a button has no list to open.
  await expect(entry('Needs Photos').getByRole('button')).toHaveCount(0);
  const count = await entry('Open Status').locator('.count').textContent();
  await entry('Open Status').click();
  await expect(foundRows(page)).toHaveText(new RegExp(` of ${count?.trim()}$`));
  // A locator is resolved anew at each use, so this one serves the list and the action center
  // alike.
  const dealership = page.getByRole('combobox', { name: 'Dealership' });
  await expect(dealership).toHaveValue('Northfield Trucks');
  await page.goBack();
  await expect(entry('Open Status').locator('.count')).toHaveText(count ?? '');
  await expect(dealership).toHaveValue('Northfield Trucks');

  // Neither the page nor the list may hold on to it.
  await page.goForward();
  await expect(foundRows(page)).toBeVisible();
  await openActionCenter(page);
  // Going back restored the dealership, but a fresh visit through the link has to start without
  // one.
  await expect(dealership).toHaveValue('');
  // Read with no dealership chosen, so the list must show the total for all of them.
  const all = await entry('Pending New Offer').locator('.count').textContent();
  await entry('Pending New Offer').click();
  await expect(foundRows(page)).toHaveText(new RegExp(` of ${all?.trim()}$`));
});

test('nothing of the former dashboard or dealership stays while the next one loads', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/);
  const { faults } = sandbox.world;
  const inventory = '/vexa/api/dashboard/dashboards/2/';
  await logIn(page);
  await openDashboard(page, 'Acquisition overview');
  await expect(page.getByText('Appraisals by week')).toBeVisible();
  // A minute outlasts the checks below, so they look at the page while the dashboard is still
  // loading and can't be met by its arrival.
  const slow = faults.add({ path: inventory, delay: 60_000 });
  await panel(page).getByRole('button', { name: 'Inventory health' }).click();
  await expect(heading(page, 'Inventory health')).toBeVisible();
  await expect(page.getByText('Appraisals by week')).toBeHidden();
  await expect(page.getByRole('button', { name: 'Unpublish' })).toBeHidden();

  faults.remove(slow);
  // Choosing the same dashboard again asks for it anew; the delayed request may still be waiting
  // although its fault is gone.
  await panel(page).getByRole('button', { name: 'Inventory health' }).click();
  await expect(page.getByText('Stock by make')).toBeVisible();
  const broken = faults.add({ path: inventory, status: 500 });
  // The new dealership makes the open dashboard load again, and that request runs into the fault.
  // The old figures must go, as they belong to another dealership.
  await chooseDealership(page, 'Northfield Trucks');
  await expect(heading(page, 'The dashboard could not be loaded')).toBeVisible();
  await expect(page.getByText('Stock by make')).toBeHidden();
  faults.remove(broken);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Stock by make')).toBeVisible();
});

test('the dealership chosen in the action center holds for the BI dashboards too', async ({
  page,
  sandbox,
}) => {
  const { journal } = sandbox.world;
  await logIn(page);
  await openActionCenter(page);
  await chooseDealership(page, 'Northfield Trucks');
  // The request goes out some time after the choice, so the latest one is polled until it carries
  // the dealership's id.
  await expect
    .poll(() => journal.requests('todolist', 'GET').at(-1)?.query)
    .toMatchObject({ dealerIds: '103' });

  await page.getByRole('button', { name: 'Open panel' }).click();
  await panel(page).getByRole('button', { name: 'Inventory health' }).click();
  await expect(page.getByText('Stock by make')).toBeVisible();
  await expect(page.getByRole('combobox', { name: 'Dealership' })).toHaveValue('Northfield Trucks');
  // The BI side names the parameter dealers, not dealerIds. toEqual also rules out any further
  // parameter, where toMatchObject would let it pass.
  await expect
    .poll(() => journal.requests('/widgets/w6/figures', 'GET').at(-1)?.query)
    .toEqual({ dealers: '103' });
});

test('the panel comes back with the dashboard until the user closes it', async ({ page }) => {
  await logIn(page);
  await openActionCenter(page);
  await page.getByRole('button', { name: 'Open panel' }).click();
  await page.getByRole('button', { name: 'Offers', exact: true }).click();
  await expect(panel(page)).toBeHidden();
  // Nobody opens the panel here: it has to return by itself, because leaving the dashboard is not
  // the same as closing it.
  await openActionCenter(page);
  await expect(panel(page)).toBeVisible();
  await page.getByRole('button', { name: 'Close panel' }).click();
  await page.getByRole('button', { name: 'Offers', exact: true }).click();
  // The panel is hidden already, so its absence can't prove that the page was left; the URL does.
  await expect(page).toHaveURL(/offers/);
  await openActionCenter(page);
  await expect(panel(page)).toBeHidden();
});

test('a moved widget keeps its place, and one that can’t be drawn says so', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500|The BI host answered/);
  await logIn(page);
  await openDashboard(page, 'Acquisition overview');
  const titles = page.locator('sisense-dashboard h3');
  await expect(titles.first()).toHaveText('Appraisals by week');
  // The handle is measured while the pointer is over the tile, because boundingBox gives null for
  // an element that isn't visible.
  await page.locator('.tile').first().hover();
  const handle = await page.locator('.tile .handle').first().boundingBox();
  const target = await page.locator('.tile').nth(3).boundingBox();
  if (!handle || !target) throw new Error('There is nothing to drag.');
  await page.mouse.move(handle.x + 8, handle.y + 8);
  await page.mouse.down();
  // A short move first starts the drag, then a longer one goes to the fourth tile. The steps send
  // mouse moves in between, so the page sees a drag and not a single jump.
  await page.mouse.move(handle.x + 40, handle.y + 60, { steps: 3 });
  await page.mouse.move(target.x + 20, target.y + 40, { steps: 5 });
  await page.mouse.up();
  // The message marks the end of the save; the order is checked here and again after another
  // dashboard was open.
  await expect(page.getByText('Dashboard updated')).toBeVisible();
  await expect(titles.first()).toHaveText('Appraisals by source');

  // Hits one source on the BI host and has no times, so it lasts. 'Our lot' must still appear, as
  // one failing widget may not take the others with it.
  sandbox.world.faults.add({ path: '/outside/bi/api/dashboards/lot-overview', status: 500 });
  await panel(page).getByRole('button', { name: 'Inventory health' }).click();
  await expect(page.getByText('This widget can’t be shown right now').first()).toBeVisible();
  await expect(page.getByRole('img', { name: 'Our lot' })).toBeVisible();
  await panel(page).getByRole('button', { name: 'Acquisition overview' }).click();
  await expect(titles.first()).toHaveText('Appraisals by source');
});

test('dashboards and their connection are asked for again after a failure', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500|connect failed/);
  const { faults } = sandbox.world;
  // This one lasts until it is removed, while the fault for the list of dashboards is spent after
  // one request. 'Try again' thus brings the list back although the BI host still refuses to
  // connect.
  const refusal = faults.add({ path: '/outside/bi/api/connect', status: 500 });
  faults.add({ path: '/vexa/api/dashboard/dashboards/', status: 500, times: 1 });
  await logIn(page);
  await openActionCenter(page);
  await page.getByRole('button', { name: 'Open panel' }).click();
  await panel(page).getByRole('button', { name: 'Try again' }).click();
  await panel(page).getByRole('button', { name: 'Acquisition overview' }).click();
  const failures = page.getByText('This widget can’t be shown right now');
  await expect(failures.first()).toBeVisible();
  faults.remove(refusal);
  // Opening another dashboard has to try the connection again instead of holding on to the one
  // that failed.
  await panel(page).getByRole('button', { name: 'Inventory health' }).click();
  await expect(page.locator('sisense-widget').first()).toContainText('Honda');
  await expect(failures).toHaveCount(0);
});

test('the browser’s way back leads out of a widget in full screen, then off the page', async ({
  page,
}) => {
  await logIn(page);
  await openDashboard(page, 'Acquisition overview');
  await page.locator('.tile').first().hover();
  await page.getByRole('button', { name: 'Full screen' }).first().click();
  await expect(page.locator('sidebar')).toBeHidden();
  // Full screen counts as a step in the browser's history, so the first way back ends it and stays
  // on the dashboard.
  await page.goBack();
  await expect(page.locator('sidebar')).toBeVisible();
  await expect(page).toHaveURL(/dashboard/);
  // One further step must leave the dashboards altogether, not stop at the action center that
  // openDashboard passed through.
  await page.goBack();
  await expect(page).toHaveURL(/report/);
});

test('a widget and a dashboard whose answers get lost are there once', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/ERR_/, /status: (0|201)|500/);
  // A lost answer means that the request is carried out but the page never hears of it. Limiting
  // the fault to POST lets a GET on the same path through, so the page can look up what became of
  // its request.
  const lose = (path: string) =>
    sandbox.world.faults.add({ path, answer: 'lost', times: 1, method: 'POST' });
  await logIn(page);
  await openDashboard(page, 'Acquisition overview');
  const tiles = page.locator('sisense-widget');
  // count() doesn't wait, so the first widget has to be there before the number is taken.
  await expect(tiles.first()).toBeAttached();
  const before = await tiles.count();
  await page.getByRole('button', { name: 'Add Widget' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('combobox').first().selectOption({ index: 1 });
  lose('/vexa/api/dashboard/configs/');
  await dialog.getByRole('button', { name: 'Save' }).click();
  // A widget saved twice after the lost answer would give before + 2.
  await expect(tiles).toHaveCount(before + 1);
  await expect(page.getByText('could not be changed')).toBeHidden();

  await page.getByRole('button', { name: 'Add Dashboard' }).click();
  await dialog.getByLabel('Title').fill('Lost and found');
  const path = '/vexa/api/dashboard/dashboards/';
  // First a plain refusal, after which nothing was made and the dialog keeps the title for another
  // try. The second Save does create the dashboard, but its answer is lost.
  sandbox.world.faults.add({ path, method: 'POST', status: 500, times: 1 });
  await dialog.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('could not be changed')).toBeVisible();
  lose(path);
  await dialog.getByRole('button', { name: 'Save' }).click();
  await expect(dialog).toBeHidden();
  // Counts in the store, where a second dashboard of the same title would show even if the page
  // hid it.
  const made = sandbox.world.use(dashboards).all.filter(({ title }) => title === 'Lost and found');
  expect(made).toHaveLength(1);
});

test('a manager renames dashboards, removes one and brings it back', async ({ page }) => {
  await logIn(page);
  await openDashboard(page, 'Acquisition overview');
  await page.getByRole('button', { name: 'Edit Dashboards' }).click();
  // As by the keyboard of a phone.
  await page.setViewportSize({ width: 1440, height: 600 });
  // The first field belongs to the open dashboard, so its new title can be seen in the heading;
  // the second is checked by its button in the panel.
  const fields = panel(page).getByRole('textbox', { name: 'Title' });
  // The second title must not take the place of the first one's save.
  await fields.nth(0).fill('Buying');
  await fields.nth(1).fill('Lot');
  await expect(heading(page, 'Buying')).toBeVisible();
  await page.getByRole('button', { name: 'Done Editing' }).click();
  await expect(panel(page).getByRole('button', { name: 'Lot', exact: true })).toBeVisible();

  await page.getByRole('button', { name: 'Edit Dashboards' }).click();
  await panel(page).getByRole('button', { name: 'Remove Dashboard' }).first().click();
  await page.getByRole('dialog').getByRole('button', { name: 'Remove' }).click();
  await page.getByRole('button', { name: 'Restore Dashboard' }).click();
  await expect(page.getByText('Appraisals by week')).toBeVisible();
});

test('others copy a published dashboard but can’t change it', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/403/);
  // Taken away before the login, so the app starts without the right. Should the person not be
  // found, the right stays and the check for 'Unpublish' fails.
  const manager = sandbox.world.use(people).get(1);
  if (manager) manager.profile.dashboard_manager = false;
  await logIn(page);
  await openDashboard(page, 'Acquisition overview');
  await expect(page.getByRole('button', { name: 'Unpublish' })).toBeHidden();
  await page.getByRole('button', { name: 'Add Widget' }).click();
  await page.getByRole('combobox', { name: 'Widget' }).selectOption('Stock by make');
  await page.getByRole('button', { name: 'Save' }).click();
  // Adding a widget is still offered here; it is the 403 on saving that tells the user.
  await expect(page.getByText(/aren’t allowed to change/)).toBeVisible();

  await page.getByRole('button', { name: 'Edit Dashboards' }).click();
  await panel(page).getByRole('button', { name: 'Clone Dashboard' }).first().click();
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('textbox', { name: 'Title' }).fill('My copy');
  await dialog.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Dashboard cloned')).toBeVisible();
  await page.getByRole('button', { name: 'Done Editing' }).click();
  await panel(page).getByRole('button', { name: 'My copy' }).click();
  await expect(page.getByText('Appraisals by source')).toBeVisible();
});

test('a cell of the older dashboard opens the vehicles that it counts', async ({ page }) => {
  await logIn(page, 'classic');
  await page.getByRole('link', { name: 'Dashboard' }).click();
  await expect(page.locator('[data-qa=dashboard-stats-block-inventory]')).toContainText('130');
  const cells = page.locator('dashboard-heatmap text');
  // The anchors pick a cell that reads exactly 4, not 14 or 40, so the list must hold exactly four
  // vehicles.
  await cells.filter({ hasText: /^4$/ }).first().click();
  await expect(foundRows(page)).toHaveText('1 to 4 of 4');
});

test('figures of the older dashboard that failed can be asked for again', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/);
  const { faults } = sandbox.world;
  faults.add({ path: '/brontide/api/nimbrel-dealer/*', status: 500 });
  faults.add({ path: '/tolvan/frontdashboard', status: 500 });
  await logIn(page, 'classic');
  await page.getByRole('link', { name: 'Dashboard' }).click();
  const retries = page.getByRole('button', { name: 'Try again' });
  // Each failed block has its own retry button, eight in all, and none of them may succeed before
  // the faults are cleared.
  await expect(retries).toHaveCount(8);
  faults.clear();
  // Counts down from 7 to 0. Waiting for the number after each click keeps first() from hitting a
  // button that is about to vanish.
  for (let left = 7; left >= 0; left--) {
    await retries.first().click();
    await expect(retries).toHaveCount(left);
  }
  await expect(page.locator('[data-qa=dashboard-stats-block-offers]')).toContainText('Sold');
  const recommended = page.locator('dashboard-recommended-to-sell');
  await expect(recommended).toContainText('Stock #');
  await recommended.getByRole('button').first().click();
  await expect(page).toHaveURL(/\/inventory\//);
});
