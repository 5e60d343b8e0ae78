/*
 * Walks through the demo pages in a browser: one test follows the links between samples of
 * controls, the other has a host page frame the application. Steps go on in the same tab, so each
 * starts from the page the one before has left open.
 */
import { beUser, expect, test } from './fixtures.ts';

test('the pages of the demo show their controls with their samples', async ({ page }) => {
  await beUser(page);
  await page.goto('/demo/selectors');
  await expect(page.getByText('This is my really long text.').first()).toBeVisible();
  await page.getByRole('link', { name: 'Tiles' }).click();
  await expect(page.locator('marketplace-grid-tile')).toContainText('2021 Subaru');
  await page.getByRole('link', { name: 'Auction search' }).click();
  await expect(page.locator('auction-vehicles-year-filter select').first()).toHaveValue('2019');
  await page.getByRole('link', { name: 'Autocomplete' }).click();
  await expect(page.getByText('buying@lakeside.example')).toBeVisible();
});

test('a host page has the framed application appraise its vehicle', async ({ page }) => {
  await beUser(page);
  await page.goto('/demo/plugin');
  // The class on the body and the missing `content-frame` tell a demo page from the application
  // itself; after the link back, both are expected the other way round.
  await expect(page.locator('body')).toHaveClass(/\bdemo\b/);
  await expect(page.locator('content-frame')).toHaveCount(0);

  await page.getByLabel('VIN').fill('1ZZAB1CD2KA100001');
  // Can be pressed once the framed application has reported that it is ready.
  await page.getByRole('button', { name: 'Create appraisal' }).click();
  // Looks inside the iframe, whereas the VIN and the button above belong to the host page.
  const application = page.frameLocator('#pluginIframe');
  await expect(application.getByText('2019 Honda Accord').first()).toBeVisible();

  await page.getByRole('link', { name: 'back to App' }).click();
  await expect(page.locator('content-frame')).toBeVisible();
  await expect(page.locator('body')).not.toHaveClass(/\bdemo\b/);
});
