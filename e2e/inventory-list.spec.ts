/*
 * Drives the inventory list in a browser: narrowing and sorting it, opening a vehicle and coming
 * back, arriving by a link with filters, a search that fails, and a way from an appraisal to the
 * stock and back. The paging text, such as "1 to 50 of 130", stands for the current result, so the
 * tests compare it before and after a step. Each test logs in first, by logIn or beUser.
 */
import type { Page } from '@playwright/test';
import { beUser, expect, logIn, test } from './fixtures.ts';

const rows = (page: Page) => page.locator('generic-row');
const range = (page: Page) => page.locator('paging-results-display');

test('a manager finds the vehicles that have stood longest, opens one and comes back', async ({
  page,
}) => {
  await logIn(page);
  await page.getByRole('link', { name: 'Inventory' }).click();
  await expect(range(page)).toHaveText('1 to 50 of 130');

  await page.getByRole('button', { name: 'Filters' }).click();
  await page.getByRole('combobox', { name: 'Inventory analytics' }).selectOption('DOM');
  await page.getByRole('checkbox', { name: '121+' }).click();
  // Waits until the total of 130 is gone, so that the sorting below starts from the narrowed list.
  await expect(range(page)).not.toHaveText(/of 130/);
  const dom = page.locator('[role=columnheader][data-column=dom]');
  await dom.getByRole('button').click();
  await expect(dom).toHaveAttribute('aria-sort', 'descending');
  await dom.getByRole('button').click();
  await expect(dom).toHaveAttribute('aria-sort', 'ascending');
  // With 121+ ticked, ascending order brings the shortest stay of that group to the top, hence a
  // pattern for 121 to 129.
  await expect(rows(page).first()).toContainText(/12[1-9]/);

  // Kept to show that the filters outlast the visit to a vehicle, and that "Sold" then gives
  // another result.
  const found = await range(page).textContent();
  await rows(page).first().getByRole('gridcell').nth(1).click();
  await expect(page).toHaveURL(/\/inventory\/[A-Z0-9]{17}$/);
  await page.goBack();
  await expect(range(page)).toHaveText(found ?? '');

  await page.getByRole('button', { name: 'Sold', exact: true }).click();
  await expect(range(page)).not.toHaveText(found ?? '');
  await page.getByRole('checkbox', { name: '121+' }).click();
  await rows(page).first().getByRole('gridcell').nth(1).click();
  await expect(page.locator('inventory-nav')).toContainText('Sold');
  await expect(page.getByText('Start chat with an Inventory Consultant')).toBeVisible();
  await expect(page.getByText('Share on Marketplace')).toBeHidden();
});

test('a link shows the vehicles without photos; a failed search shows no former ones', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/502|Failed to load the list/);
  await page.setViewportSize({ width: 390, height: 844 });
  await beUser(page);
  // The address loses its query on arrival while the filter stays in force: the total is no longer
  // 130.
  await page.goto('/inventory-list?exactListFilters=true&photosStatus=1');
  await expect(page).toHaveURL('/inventory-list');
  await expect(rows(page).first()).toContainText('Retail List');
  await expect(range(page)).not.toHaveText(/of 130/);

  sandbox.world.faults.add({ path: '/brontide/api/inventory/items/', status: 502 });
  const search = page.getByPlaceholder('Search');
  await search.fill('Ford');
  await search.press('Enter');
  // The rows found before the search have to go, or they would pass for its result.
  await expect(rows(page)).toHaveCount(0);
});

test('who has the customer’s view alone keeps it after a look at the stock', async ({ page }) => {
  await beUser(page, 'greeter');
  await page.goto('/appraisal/5044');
  const customer = page.getByRole('heading', { name: 'Customer Information' });
  await expect(customer).toBeVisible();
  await page.locator('sidebar').getByText('Inventory').click();
  await page.locator('generic-row').first().click();
  await expect(page.getByText('Share on Marketplace')).toBeVisible();
  // Goes back over the vehicle and the list in one jump, so the appraisal has to restore its own
  // view without the list in between.
  await page.evaluate(() => history.go(-2));
  await expect(page).toHaveURL('/appraisal/5044');
  await expect(customer).toBeVisible();
  await expect(page.getByText('Share on Marketplace')).toBeHidden();
});
