/*
 * Browser tests for moving around the pages of a vehicle: what stays visible or reachable at
 * phone, tablet and desk size, what "Back" does, and which address an appraisal ends up at. Tests
 * that begin in the list use logIn and go on from there, while the others use beUser and then open
 * an address themselves. The viewport is set before the page loads, and the small helpers return
 * locators or measurements that are taken again whenever they are used.
 */
import type { Locator, Page } from '@playwright/test';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { beUser, expect, logIn, test } from './fixtures.ts';

const PHONE = { width: 390, height: 844 };
const TABLET = { width: 820, height: 1180 };
const DESK = { width: 1440, height: 900 };

/**
 * A locator and not a text: it is looked up again at each use, so it gives the name of whichever
 * vehicle is shown by then.
 */
const name = (page: Page) => page.locator('appraisal-header h2');

/** Whether a press anywhere on it reaches it, and not something that lies above. */
const isFree = (target: Locator) =>
  target.evaluate((element) => {
    const { left, right, top, bottom } = element.getBoundingClientRect();
    // Three points on the middle line, 3 pixels inside either edge and in the centre. A box from
    // 10 to 110 across and 20 to 40 down is tested at (13, 30), (60, 30) and (107, 30).
    const points = [left + 3, (left + right) / 2, right - 3].map((x) => [x, (top + bottom) / 2]);
    return points.every(([x = 0, y = 0]) => {
      // Outside the viewport this gives null, so a target that is scrolled away doesn't count as
      // free. A hit on a child, such as an icon in a button, or on an ancestor does count.
      const hit = document.elementFromPoint(x, y);
      return !!hit && (element.contains(hit) || hit.contains(element));
    });
  });

test('the chat button covers nothing that lies in its corner', async ({ page }) => {
  const chat = page.locator('[data-qa=chat-icon]');
  const checkFree = async (target: Locator) => {
    await expect(chat).toBeVisible();
    // isFree measures once, so the whole block is repeated until the layout has settled.
    await expect(async () => expect(await isFree(target)).toBe(true)).toPass();
  };
  await page.setViewportSize(PHONE);
  await logIn(page);
  await checkFree(page.getByRole('button', { name: 'Last page' }));
  const lowest = page.locator('appraisal-mobile-row').nth(6);
  // Aligns the row with the lower end of the view, down where the chat button could cover it.
  await lowest.evaluate((row) => row.scrollIntoView({ block: 'end' }));
  await checkFree(lowest);

  await page.setViewportSize(TABLET);
  await page.getByRole('button', { name: 'Columns' }).click();
  const update = page.getByRole('button', { name: 'Update' });
  await page.locator('column-togglers').getByRole('checkbox').last().click();
  await expect(async () => expect(await isFree(update)).toBe(true)).toPass();
});

test('while an appraisal scrolls, way back, name and price stay', async ({ page }) => {
  await page.setViewportSize(PHONE);
  await beUser(page);
  await page.goto(`/appraisal/${CASES.detailed}`);
  const bar = page.locator('appraisal-nav');
  // Read before scrolling, since the bar at the top is later compared with it, when the price bar
  // itself is out of view.
  const price = (await page.locator('price-bar .price').first().textContent())?.trim() ?? '';
  await page.locator('condition-disclosures-panel').scrollIntoViewIfNeeded();
  // The wheel scrolls what lies under the pointer, so the pointer has to be over the page first.
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, 400);
  await expect(bar).toContainText((await name(page).textContent()) ?? '');
  await expect(bar).toContainText(price);
  await expect(bar.getByRole('button', { name: 'Close appraisal' })).toBeInViewport();
  await expect(page.locator('price-bar')).not.toBeInViewport();
});

test('the pages of a vehicle never show another one', async ({ page }) => {
  await page.setViewportSize(DESK);
  await beUser(page);
  await page.goto(`/appraisal/${CASES.detailed}`);
  const first = (await name(page).textContent()) ?? '';
  await page.getByRole('button', { name: 'Tools' }).click();
  await page.getByRole('button', { name: 'Unit History' }).click();
  await expect(page).toHaveURL(/\/history/);
  await page.getByText('Appraisals', { exact: true }).click();
  // Counting starts at 0, so this is the fourth cell of the fourth row, which must belong to
  // another vehicle than the first.
  await page.locator('generic-row').nth(3).getByRole('gridcell').nth(3).click();
  await expect(name(page)).not.toHaveText(first);

  // One step leads from the other vehicle to the history, the second to the appraisal the test
  // began with.
  await page.goBack();
  await page.goBack();
  await expect(page).toHaveURL(new RegExp(`/appraisal/${CASES.detailed}$`));
  await expect(name(page)).toHaveText(first);
});

test('on a phone, "Back" first closes what covers the page of a vehicle', async ({ page }) => {
  await page.setViewportSize(PHONE);
  await logIn(page);
  await page.locator('appraisal-mobile-row').first().click();
  const heading = page.getByRole('heading', { name: 'Actions' });
  await page.locator('appraisal-actions-tab-link button').click();
  await expect(heading).toBeVisible();
  await page.goBack();
  await expect(heading).toBeHidden();
  await page.getByRole('button', { name: 'Tools', exact: true }).click();
  await page.getByText('Customer Information').click();
  const dialog = page.getByRole('dialog', { name: 'Customer Information' });
  await expect(dialog).toBeVisible();
  await page.goBack();
  await expect(dialog).toBeHidden();
  // Two steps back have closed two overlays, and the address must still end in the appraisal's
  // number.
  await expect(page).toHaveURL(/appraisal\/\d+$/);

  await page.goto('/appraisal/5031');
  await page.locator('appraisal-thumbnail button').click();
  const viewer = page.getByRole('dialog', { name: 'Photo' });
  await page.locator('photo-editor .photo').click();
  await expect(viewer).toBeVisible();
  // The first step back closes only the photo and stays in the gallery; the next one leaves the
  // gallery.
  await page.goBack();
  await expect(viewer).toBeHidden();
  await expect(page).toHaveURL(/gallery/);
  await page.goBack();
  await expect(page).toHaveURL(/5031$/);
});

test('an appraisal seen through its listing alone opens as that listing', async ({
  page,
  sandbox,
}) => {
  const { lastname } = sandbox.world.use(appraisals).get(7015) ?? {};
  await beUser(page, 'buyer');
  await page.goto('/appraisal/7015');
  await expect(page).toHaveURL(/\/appraisal\/7015\/marketplace\/\d+/);
  await expect(page.locator('marketplace-price-status')).toBeVisible();
  await page.getByRole('button', { name: 'Tools' }).click();
  // Checked with the menu open, since the entry would be missing from a closed one anyway.
  await expect(page.getByText('Customer Information')).toHaveCount(0);
  await expect(page.getByText(lastname ?? '')).toHaveCount(0);
});

test('appraisals of the own group stay as they are', async ({ page }) => {
  await beUser(page, 'trucks');
  await page.goto(`/appraisal/${CASES.detailed}`);
  await expect(page.locator('dealer-info')).toBeVisible();
  // The closing $ matters: an address that goes on with /marketplace/ and a number would fail
  // here.
  await expect(page).toHaveURL(new RegExp(`/appraisal/${CASES.detailed}$`));
});
