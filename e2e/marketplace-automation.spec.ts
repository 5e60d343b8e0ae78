/*
 * Walks a signed-in browser from the automation dashboard to its lists and on to single vehicles,
 * and checks that a phone shows one section at a time and that an account without automation is
 * led away. Where a server failure is needed, it is planted in sandbox.world.faults before the
 * request it should hit, and the console errors it causes are announced in expected.consoleErrors.
 * The row counts depend on what the sandbox serves.
 */
import type { Page } from '@playwright/test';
import { beUser, expect, test } from './fixtures.ts';

const rows = (page: Page) => page.locator('generic-row');
const openFilters = (page: Page) =>
  page.locator('grid-filters-toggle-button').filter({ visible: true }).click();

test('leads from the dashboard to the sales of a dealership and to one of them', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/);
  const path = '/brontide/api/marketplace/automation/offer_kpi/';
  // Used up by the first request, so that Try again gets a real answer. It has to be in place
  // before goto, as loading the dashboard already asks for this path.
  sandbox.world.faults.add({ path, status: 500, times: 1 });
  await beUser(page);
  await page.goto('/marketplace-automation/dashboard');
  const selling = page.locator('market-section').first();
  await selling.getByRole('button', { name: 'Try again' }).click();
  await expect(selling.locator('marketplace-automation-dashboard-kpi-tile')).toHaveCount(4);
  const attractive = selling.locator('offer-shortcut-list').first();
  await expect(attractive.locator('tbody tr')).toHaveCount(5);
  await attractive.getByRole('button', { name: 'View more' }).click();
  await expect(attractive.locator('tbody tr')).toHaveCount(8);

  // Picks the button by the count its name ends in; the space keeps a name ending in 127 from
  // matching.
  await selling.getByRole('button', { name: / 27$/ }).click();
  await expect(page).toHaveURL('/marketplace-automation/lists/selling');
  await expect(rows(page)).toHaveCount(50);
  await openFilters(page);
  const states = page.locator('fixed-choices-filter');
  await states.getByText('Processing').click();
  await expect(rows(page)).toHaveCount(7);
  // That filter belongs to the last visit.
  await page.goto('/marketplace-automation/dashboard');
  await attractive.getByRole('button', { name: 'Outgoing sales' }).click();
  await expect(rows(page)).toHaveCount(50);
  await rows(page).first().click();
  await expect(page).toHaveURL(/\/selling\/inventory\/\w{17}$/);
});

test('shows one section of the dashboard at a time on phones', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await beUser(page);
  await page.goto('/marketplace-automation/dashboard');
  const selling = page.locator('market-section').first();
  // First and last rest on the order in the document alone: a section added after this one would
  // be taken for the buying side.
  const buying = page.locator('market-section').last();
  await expect(selling).toBeVisible();
  await expect(buying).toBeHidden();
  await page.getByText('Incoming purchases').filter({ visible: true }).click();
  await expect(buying).toBeVisible();
  await expect(selling).toBeHidden();
});

test('finds a vehicle of another dealer and opens it to bid', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/status(:| of) 500/);
  await beUser(page);
  await page.goto('/marketplace-automation/lists/wholesaleInventorySearch');
  await expect(rows(page)).toHaveCount(50);
  await openFilters(page);
  const dealership = page.locator('[data-qa=dealership-filter-input]');
  await dealership.pressSequentially('cedar');
  await page.locator('mat-option').getByText('Cedar Hill Honda').click();
  await expect(rows(page)).toHaveCount(12);
  await expect(dealership).toHaveValue('Cedar Hill Honda');

  // Dayton lies some seventy miles away.
  const radius = page.locator('ma-wholesale-radius-filter input');
  await radius.pressSequentially('50');
  await expect(page.getByText('No matching records found')).toBeVisible();
  // Emptying the radius must bring back the same 12 rows, so the dealership filter has to outlast
  // the search that found nothing.
  await radius.fill('');
  await expect(rows(page)).toHaveCount(12);

  const path = 'automation/inventory/*/appraisal_id';
  // The asterisk stands for the vehicle's part of the path, so the fault hits whichever row comes
  // first. The first click uses it up and the second one gets through.
  sandbox.world.faults.add({ path: `/brontide/api/marketplace/${path}/`, status: 500, times: 1 });
  await rows(page).first().click();
  await expect(page.getByText('The vehicle could not be opened')).toBeVisible();
  await rows(page).first().click();
  await expect(page).toHaveURL(/\/appraisal\/\d+\?.*ctaView=marketplaceAutomationBidDetails/);
});

test('sends a dealership without automation away', async ({ page }) => {
  await beUser(page, 'tavren');
  await page.goto('/marketplace-automation/lists/selling');
  // Retried until the address no longer matches, which gives the redirect time to happen.
  await expect(page).not.toHaveURL(/marketplace-automation/);
});
