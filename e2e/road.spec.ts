/*
 * Takes one vehicle through its whole life at three screen widths: entered by its VIN, priced,
 * closed, found again, archived, and then the user logs out. The steps build on one another, so
 * the price and trim set at the start are what the reopened appraisal is compared with. The width
 * decides how a row is chosen and whether the menu must be opened first. The locators above the
 * test hide the other differences between the layouts by taking what is visible.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, logIn, test } from './fixtures.ts';

const VIN = '2ZZCD2EF2LB200001';

/**
 * Drags a finger from 80 to 20 percent of the target's width, at half its height: on a row 390
 * wide that starts at 0, from x 312 to 78. The touches go through the DevTools protocol, which
 * needs Chromium, and the trial tap needs a context with touch.
 */
async function swipeLeft(page: Page, target: Locator) {
  // Where a finger would find it: a list that is read again moves.
  await target.tap({ trial: true });
  const box = await target.boundingBox();
  if (!box) throw new Error('There is nothing to swipe');
  const touch = await page.context().newCDPSession(page);
  const y = box.y + box.height / 2;
  const at = (share: number) => [{ x: box.x + box.width * share, y }];
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0.8) });
  for (const share of [0.6, 0.4, 0.2]) {
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(share) });
  }
  // The end of a touch carries no points, because the finger has left the screen.
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

/**
 * A button may be in the page more than once, for different layouts, so hidden ones are passed
 * over. For a regular expression the exact flag has no effect, which is why the callers anchor
 * theirs.
 */
const seen = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).first();

const searchField = (page: Page) => page.getByPlaceholder('Search').filter({ visible: true });
const total = (page: Page) => page.locator('paging-results-display');
const trim = (page: Page) =>
  page.locator('appraisal-header').getByRole('combobox', { name: 'Trim' });
const rows = (page: Page) => page.locator('generic-row');

async function archivedCount(page: Page): Promise<number> {
  const stats = page.locator('appraisal-category-stats');
  // The text is read once below, so the number must have arrived before. "Archived 12" gives 12.
  await expect(stats).toHaveText(/Archived\s*\d+/);
  return Number(/Archived\s+(\d+)/.exec(await stats.innerText())?.[1]);
}

for (const [width, height] of [
  [390, 844],
  [820, 1180],
  [1440, 900],
] as const) {
  test.describe(`${width} pixels wide`, () => {
    // The two narrower screens get touch and the widest one does not. At 390 the row is swiped, at
    // 820 it is ticked but the menu still has to be opened, and at 1440 neither a swipe nor the
    // menu is needed.
    test.use({ viewport: { width, height }, hasTouch: width < 1000 });

    test('a vehicle goes from its VIN to the archive', async ({ page }) => {
      // Triples the time allowed, as the whole journey is one test.
      test.slow();
      await logIn(page);
      await seen(page, /^(Appraise|New appraisal)$/).click();
      await page.getByPlaceholder('Enter a VIN').fill(VIN);
      await page.getByPlaceholder('Enter a VIN').press('Enter');
      await page.getByRole('button', { name: 'LE', exact: true }).click();

      // The dealership's own value: those of the guidebooks come later.
      const prices = page.locator('price-bar .price').first();
      const readingPrice = page.locator('odometer-panel formatted-price');
      const mileage = page.locator('odometer-panel input');
      await mileage.fill('45678');
      await mileage.press('Tab');
      await expect(readingPrice).toContainText('+$');
      // Both are read after the reading has been priced, so that the changes below are measured
      // from finished figures.
      const [price, ofReading] = [await prices.innerText(), await readingPrice.innerText()];
      await trim(page).selectOption('Limited');
      // The reading is priced anew for the other trim.
      await expect(readingPrice).not.toHaveText(ofReading, { useInnerText: true });
      // The text may differ for a moment because it is being worked out. The sign shows that a new
      // amount is there.
      await expect(readingPrice).toContainText('+$');
      await expect(prices).not.toHaveText(price, { useInnerText: true });
      const last = await prices.innerText();

      await page.getByRole('button', { name: 'Close appraisal' }).click();
      await expect(page).toHaveURL(/\/report\/active/);
      await searchField(page).fill(VIN);
      await searchField(page).press('Enter');
      await expect(total(page)).toHaveText('1 to 1 of 1');
      await expect(rows(page)).toContainText('45,678');
      await rows(page).getByText('RAV4').click();
      await expect(page.locator('appraisal-header')).toContainText('45,678 mi');
      await expect(trim(page).locator('option:checked')).toHaveText('Limited');
      // The price seen before closing has to come back after reopening, so trim and mileage were
      // both kept. The rendered text is compared, since that is how it was read.
      await expect(prices).toHaveText(last, { useInnerText: true });

      await page.getByRole('button', { name: 'Close appraisal' }).click();
      await expect(searchField(page)).toHaveValue(VIN);
      await expect(total(page)).toHaveText('1 to 1 of 1');
      const found = rows(page);
      const archived = await archivedCount(page);
      if (width < 768) await swipeLeft(page, found);
      else await found.getByRole('checkbox').click();
      // Swiping and ticking both lead to a button of this name.
      await seen(page, 'Archive').click();
      await expect(page.getByText('Archived Appraisal')).toBeVisible();
      // The statistics may follow later than the message, so they are asked until they have gone
      // up by one.
      await expect.poll(() => archivedCount(page)).toBe(archived + 1);

      if (width < 1000) await seen(page, 'Open menu').click();
      await page.locator('[data-qa=user-menu]').click();
      await page.getByRole('button', { name: 'Log Out' }).click();
      await expect(page).toHaveURL(/\/auth\/login/);
    });
  });
}
