/*
 * Sets a vehicle's list price in the browser and follows it to the stock of the sandbox, also when
 * the save is slow, refused or cut off. A test takes its VIN from the seeds, opens the pricing tab
 * directly or through the list, and lays a fault on the save before it enters a price. Slider,
 * field and header have to agree on the price, and what counts in the end is the value in the
 * stock or the message the user reads.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server.ts';
import { ITEMS } from '../sandbox/seeds/inventory.ts';
import { stock } from '../sandbox/seeds/stock.ts';
import { expect, logIn, test } from './fixtures.ts';

/**
 * A fault for a single save of any vehicle. Tests spread it and add a delay or a status.
 */
const ONE_SAVE = { path: '/brontide/api/inventory/items/*', method: 'PATCH', times: 1 };

/**
 * An id that isn't in the stock gives an empty string, not an error, so a wrong id shows only when
 * the page or the search finds no vehicle.
 */
const vinOf = (sandbox: Sandbox, id: number) => sandbox.world.use(stock).get(id)?.vin ?? '';
/**
 * The slider carries the price as text with its currency sign, "$24,100", while the field below
 * holds "24,100". Comparing the two means taking the sign off.
 */
const slider = (page: Page) => page.getByRole('slider', { name: 'Retail List Price' });
const entry = (page: Page) =>
  page.locator('vehicle-pricing-retail-list-price').getByLabel('Retail List Price');

/**
 * Goes through the list so that the vehicle has the list behind it in the history, which the tests
 * of leaving need.
 */
async function openFromList(page: Page, vin: string) {
  await page.goto('/inventory-list');
  await page.getByPlaceholder('Search').fill(vin);
  await page.getByPlaceholder('Search').press('Enter');
  // Without this wait the click could hit a row of the list as it was before the search.
  await expect(page.locator('generic-row')).toHaveCount(1);
  await page.locator('generic-row').getByRole('gridcell').nth(2).click();
  await page.getByRole('tab', { name: 'Pricing' }).click();
}

/**
 * Opens the vehicle by its address and returns only when the market is plotted and the price can
 * be typed. It therefore doesn't suit a vehicle whose price is locked: the last wait would fail.
 */
async function openPricing(page: Page, vin: string) {
  await page.goto(`/inventory/${vin}`);
  await page.getByRole('tab', { name: 'Pricing' }).click();
  await expect(page.locator('vehicle-pricing-points path').first()).toBeVisible();
  await expect(entry(page)).toBeEnabled();
}

test('a list price set by slider, figure or rank is saved, listed and there after a reload', async ({
  page,
  sandbox,
}) => {
  const vin = vinOf(sandbox, ITEMS.complete);
  await logIn(page);
  await openPricing(page, vin);
  const price = page.locator('inventory-header');

  const before = await entry(page).inputValue();
  await slider(page).hover();
  // Playwright gives null for an element that isn't visible. The check also narrows the type for
  // the coordinates below.
  const tab = await slider(page).boundingBox();
  if (!tab) throw new Error('The slider has no place.');
  await page.mouse.move(tab.x + 2, tab.y + 4);
  await page.mouse.down();
  // A press that slips is no new price.
  await page.mouse.move(tab.x + 4, tab.y + 4);
  await expect(slider(page)).toContainText(before);
  // Four steps send several mouse moves, as a real drag does, and 200 pixels to the left are far
  // beyond a slip.
  await page.mouse.move(tab.x - 200, tab.y + 4, { steps: 4 });
  await page.mouse.up();
  await expect(entry(page)).not.toHaveValue(before);
  const wanted = (await slider(page).textContent())?.trim() ?? '';
  await expect(price).toContainText(wanted);
  await expect(entry(page)).toHaveValue(wanted.replace('$', ''));

  await entry(page).fill('24100');
  await entry(page).blur();
  await expect(price).toContainText('$24,100');
  await expect(slider(page)).toHaveText('$24,100');

  const rank = page.getByLabel('Price rank');
  await expect(rank).toBeEnabled();
  // Only the first place is always there: two vehicles may cost the same.
  await rank.fill('1');
  await rank.blur();
  // The old price has to leave the header first, otherwise the text read below could still be
  // $24,100.
  await expect(price).not.toContainText('$24,100');
  await expect(rank).toBeEnabled();
  await expect(rank).toHaveValue('1');
  const last = (await slider(page).textContent())?.trim() ?? '';

  // The page shows a price before the stock has it, so the stock is polled. Stripping all but
  // digits turns "$23,450" into 23450, the form in which it is kept.
  await expect
    .poll(() => sandbox.world.use(stock).get(ITEMS.complete)?.retail_price)
    .toBe(Number(last.replace(/\D/g, '')));
  await page.reload();
  await expect(price).toContainText(last);
});

test('the list has the price that was set right before the vehicle was left', async ({
  page,
  sandbox,
}) => {
  await logIn(page);
  await openFromList(page, vinOf(sandbox, ITEMS.complete));
  const point = page.locator('vehicle-pricing-points path').first();
  await expect(point).toBeVisible();
  // Reads the start of the path: "M120.5 88" gives 120.5 and 88, which then serve as the place to
  // hover, counted from the corner of the chart. The leading comma skips the whole match.
  const [, x, y] = /^M(\S+) ([\d.]+)/.exec((await point.getAttribute('d')) ?? '') ?? [];
  await page.locator('vehicle-pricing-points').hover({ position: { x: Number(x), y: Number(y) } });
  await expect(page.locator('vehicle-popup')).toContainText('Subaru');

  // Holds the save for a second, so that the list opens while it is still under way and yet has to
  // show the new price.
  sandbox.world.faults.add({ ...ONE_SAVE, delay: 1_000 });
  await entry(page).fill('23987');
  await page.getByRole('button', { name: 'Back' }).first().click();
  await expect(page.locator('generic-row')).toContainText('$23,987');

  await page.locator('generic-row').getByRole('gridcell').nth(2).click();
  await page.getByRole('tab', { name: 'Pricing' }).click();
  await entry(page).fill('23650');
  // dispatchEvent answers false when a listener has prevented a cancelable event. Turned round,
  // true means that the page would ask before it closes, as it must while a price is unsaved.
  const asksToClose = () => !dispatchEvent(new Event('beforeunload', { cancelable: true }));
  expect(await page.evaluate(asksToClose)).toBe(true);
  await page.goBack();
  await expect(page.locator('generic-row')).toHaveCount(1);
  await expect(page.locator('generic-row')).toContainText('$23,650');
  // One request for each of the two prices: leaving may neither drop a save nor send it twice.
  expect(sandbox.world.journal.requests('/inventory/items/', 'PATCH')).toHaveLength(2);
});

test('whoever leaves with a price that is refused reads so on the next page', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/);
  await logIn(page);
  await openFromList(page, vinOf(sandbox, ITEMS.complete));
  sandbox.world.faults.add({ ...ONE_SAVE, status: 500 });
  await entry(page).fill('23987');
  await page.getByRole('button', { name: 'Back' }).first().click();
  await expect(page).toHaveURL('/inventory-list');
  // The vehicle's page is gone by now, so the message names the vehicle it speaks of.
  await expect(page.getByText('Outback: The list price couldn’t be saved.')).toBeVisible();
});

test('a list price arrives before its user is in another dealership', async ({ page, sandbox }) => {
  await logIn(page);
  await openPricing(page, vinOf(sandbox, ITEMS.complete));
  sandbox.world.faults.add({ ...ONE_SAVE, delay: 2_500 });
  await entry(page).fill('24100');
  await page.locator('[data-qa=user-menu]').click();
  const dealership = page.getByLabel('Dealership', { exact: true });
  await dealership.selectOption({ label: 'Lakeshore Auto Toronto (Quorvane)' });
  await expect(page.getByText('You now work for Lakeshore')).toBeVisible();
  // Read once and without polling: when the new dealership is announced, the price must already be
  // there.
  expect(sandbox.world.use(stock).get(ITEMS.complete)?.retail_price).toBe(24_100);
});

test('another dealership, opened in a second tab, cuts off no list price without a word', async ({
  page,
  context,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/404/);
  await logIn(page);
  await openPricing(page, vinOf(sandbox, ITEMS.complete));
  const other = await context.newPage();
  await other.goto('/report/active');
  // The menu is opened before the price is typed, so that the change of dealership falls well
  // within the ten seconds of the held save.
  await other.locator('[data-qa=user-menu]').click();
  sandbox.world.faults.add({ ...ONE_SAVE, delay: 10_000 });
  await entry(page).fill('24100');
  await entry(page).press('Enter');
  const dealership = other.locator('user-account-menu').getByLabel('Dealership');
  await dealership.selectOption({ label: 'Lakeshore Auto Toronto (Quorvane)' });
  await expect(page.getByText('No answer came.')).toBeVisible();
});

test('a market that can’t be reached is told, and a vehicle being sold keeps its price', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/502|Error fetching pricing data/);
  await logIn(page);
  await openPricing(page, vinOf(sandbox, ITEMS.complete));
  const sold = page.locator('inventory-pricing-sold-filter');
  const path = '/brontide/api/vehicles/local-market/pricing/';
  // Added after the chart has loaded, so it meets the request that the checkbox sets off. Being
  // limited to one time, it lets "Try again" succeed.
  sandbox.world.faults.add({ path, status: 502, times: 1 });
  await sold.getByRole('checkbox', { name: 'Sold' }).click();
  await expect(page.locator('vehicle-pricing-error')).toBeVisible();
  await expect(sold).toContainText('(0)');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.locator('vehicle-pricing-plot')).toBeVisible();
  await expect(sold).not.toContainText('(0)');

  await page.goto(`/inventory/${vinOf(sandbox, ITEMS.saleUnderWay)}`);
  await page.getByRole('tab', { name: 'Pricing' }).click();
  await expect(slider(page)).toHaveAttribute('aria-disabled', 'true');
  // Once the spinner is gone, a disabled field means a locked price and not one that is still
  // loading.
  await expect(page.locator('vehicle-pricing-view simple-spinner')).toHaveCount(0);
  await expect(entry(page)).toBeDisabled();
});

test('a list price that the session no longer let through is saved after the login', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/401/);
  const vin = vinOf(sandbox, ITEMS.complete);
  await logIn(page);
  await openPricing(page, vin);
  const path = `/brontide/api/inventory/items/${vin}/`;
  const body = { code: 'token_expired' };
  // Only the first save is turned away, so the same price can go through once the user has signed
  // in again.
  sandbox.world.faults.add({ path, method: 'PATCH', status: 401, body, times: 1 });
  await entry(page).fill('24100');
  await entry(page).press('Tab');
  await page.getByLabel('Email').fill('manager@quorvane.test');
  await page.getByLabel('Password', { exact: true }).fill('test-drive');
  await page.getByRole('button', { name: 'Sign In' }).click();
  await expect(page.getByText('What you changed before')).toBeVisible();
  expect(sandbox.world.use(stock).get(ITEMS.complete)?.retail_price).toBe(24_100);
});
