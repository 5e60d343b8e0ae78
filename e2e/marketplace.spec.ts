/*
 * Covers the marketplace lists (tabs, filters, failed loads, listings that run out) and, on a demo
 * page, the two steps for sharing a vehicle: its audience and its terms. The list tests find their
 * elements through the small locator helpers below, which are evaluated anew at each use and so
 * survive a change of list. The demo page writes the validity of its forms to a log element, and
 * the sharing tests read it there instead of submitting anything.
 */
import type { Page } from '@playwright/test';
import { beUser, expect, logIn, test } from './fixtures.ts';

const LISTINGS = '/brontide/api/marketplace/listing/';

const tiles = (page: Page) => page.locator('marketplace-grid-tile');
const tab = (page: Page, name: string) => page.locator('list-tabs').getByRole('tab', { name });
const total = (page: Page) => page.locator('paging-results-display');

/** One answer where all tiles are alike. */
async function areBmws(page: Page) {
  // Reads the names once, without waiting for tiles to arrive, which is why callers wrap this
  // function in expect.poll.
  const names = await tiles(page).locator('.name:first-child').allTextContents();
  // The set folds equal answers: only matching tiles give [true], a mixed list gives both values,
  // and an empty one gives []. A grid that is still empty therefore can't pass for a filtered one.
  return [...new Set(names.map((name) => name.includes('BMW')))];
}

test('keeps what is searched for from list to list, and opens a listing', async ({ page }) => {
  await logIn(page);
  await page.locator('[data-qa=marketplace-link]').click();
  await expect(tab(page, 'Active')).toHaveAttribute('aria-selected', 'true');
  await expect(tiles(page)).toHaveCount(50);
  const active = tab(page, 'Active').locator('.body');
  // The next line reads the count with textContent, which doesn't wait for a number, so one has to
  // be there first.
  await expect(active).toHaveText(/\d/);
  await expect(total(page)).toHaveText(`1 to 50 of ${await active.textContent()}`);

  await page.locator('grid-filters-toggle-button').filter({ visible: true }).click();
  await page.locator('make-filter').getByText('BMW', { exact: true }).click();
  await expect.poll(() => areBmws(page)).toEqual([true]);
  await tab(page, 'Ended').click();
  await expect(page).toHaveURL(/listings\/ended$/);
  await expect(tiles(page).filter({ hasText: 'Sold' }).first()).toBeVisible();
  await expect.poll(() => areBmws(page)).toEqual([true]);

  // The make filter follows from tab to tab, as the ended list has just shown. Left in place, it
  // would also narrow the purchased list counted next.
  await page.locator('grid-controls-filters-sidebar').getByText('Clear All').click();
  await tab(page, 'Purchased').click();
  await expect(tiles(page)).toHaveCount(1);
  await tiles(page).click();
  await expect(page).toHaveURL(
    /appraisal\/\d+\/marketplace\/818\?fromMarketplaceList=purchased&ctaView=marketplacePurchaseDetails/,
  );
});

test('says that a list could not be loaded, and loads it on request', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/, /Failed to load the list/);
  await logIn(page);
  // Planted after the login, so that nothing requested on the way in can use it up.
  sandbox.world.faults.add({ path: LISTINGS, status: 500, times: 1 });
  await page.goto('/marketplace/listings/listed');
  const failure = page.getByRole('alert').filter({ hasText: 'Try' });
  await expect(failure).toBeVisible();
  // The tab still tells its count while the list itself has failed.
  await expect(tab(page, 'Listed')).toContainText('4');
  await failure.getByRole('button').click();
  await expect(tiles(page)).toHaveCount(4);
});

test('a listing that runs out says so while it is looked at', async ({ page }) => {
  // Has to come before the page loads, so that the page's own dates and timers run on the
  // controlled clock.
  await page.clock.install();
  await beUser(page);
  await page.goto('/marketplace/listings/active');
  // Waiting starts before the choice is made, or a quick response could be missed. [^&]* keeps the
  // match inside the ordering parameter: ordering=price&state=expired would not count.
  const sorted = page.waitForResponse(/ordering=[^&]*expired/);
  await page.locator('grid-sorting select').last().selectOption({ label: 'Ending first' });
  await sorted;
  const first = tiles(page).first();
  await expect(first).toHaveClass(/active|almost-expired/);
  // As after a sleep: no call on its way runs out of time.
  await page.clock.setSystemTime(Date.now() + 150_000);
  await expect(first).toContainText('Expired');
});

test('invites the members of a group and whoever is typed in, each of them once', async ({
  page,
}) => {
  await beUser(page);
  await page.goto('/demo/controls/marketplace-share');
  const step = page.locator('share-on-marketplace-audience');
  await step.getByText('Only the people you invite').click();
  const field = step.getByPlaceholder('Contacts, groups');
  const chips = step.locator('filter-tag');

  await field.fill('Trucks');
  await page.getByRole('option', { name: 'Trucks and vans' }).click();
  // count() doesn't wait, so the group's chips have to be there before they are counted.
  await expect(chips).not.toHaveCount(0);
  const members = await chips.count();
  await field.fill('new@lot-twelve.test');
  await field.press('Tab');
  await expect(chips).toHaveCount(members + 1);
  await field.fill('no address');
  await field.press('Enter');
  await expect(chips).toHaveCount(members + 1);

  const log = page.locator('[data-qa=log]');
  // People alone don't make the audience valid; a message has to be written too.
  await expect(log).toContainText('audience invalid');
  await step.getByPlaceholder('Write a message').pressSequentially('Hi');
  await expect(log).toContainText('audience valid');
  await step.getByText('(Clear)').click();
  await expect(chips).toHaveCount(0);
  await expect(log).toContainText('audience invalid');
});

test('wants a reason for a price above the target auction value', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/, /fetching facilitators/);
  await logIn(page);
  sandbox.world.faults.add({ path: '*/marketplace/facilitator/', status: 500, times: 1 });
  await page.goto('/demo/controls/marketplace-share');
  await expect(page.locator('vehicle-terms-and-conditions')).toBeVisible();
  const step = page.locator('share-on-marketplace-form');
  const price = step.getByLabel('Instant Purchase Price');
  const reason = step.locator('textarea');
  const log = page.locator('[data-qa=log]');

  await step.getByLabel('Title status').selectOption({ label: 'Payoff' });
  await price.fill('1');
  await expect(log).toContainText('form valid');
  await price.fill('999999');
  await expect(log).toContainText('form invalid');
  // One character over the limit of 500.
  await reason.fill('x'.repeat(501));
  await expect(step).toContainText('at most 500');
  await reason.fill('New tires');
  await expect(log).toContainText('form valid');
  await price.fill('1000000');
  await expect(step).toContainText('above $999,999');
  await price.fill('2');
  await expect(reason).toHaveCount(0);
  // The low price took the reason's field away, yet its text has to be back once the price calls
  // for a reason again.
  await price.fill('999998');
  await expect(reason).toHaveValue('New tires');
  await price.fill('2');
  await step.getByRole('button', { name: 'Try again' }).click();
  await step.getByLabel('Facilitator').selectOption({ label: 'Diredad Auto' });
  await expect(step).toContainText('Seller fee: $195 | Buyer fee: $275');
});
