/*
 * Drives the app through a real browser with key presses and checks where the focus lands
 * afterwards: after a refused login, in a list, on a scrolled page, when a control disappears and
 * when the chat closes. Each test logs in or takes on a user itself, so none relies on another.
 * The steps within a test build on each other, because a key goes to whatever element the previous
 * step left focused.
 */
import type { Page } from '@playwright/test';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { beUser, expect, logIn, test } from './fixtures.ts';

/**
 * Sends the keys one after the other to the focused element, waiting for each press, so a key may
 * act on the focus that the one before it has moved.
 */
const press = async (page: Page, ...keys: string[]) => {
  for (const key of keys) await page.keyboard.press(key);
};

test('who logs in by keyboard goes on in the password after a mistake, then in the page', async ({
  page,
  expected,
}) => {
  // The first, refused login leaves a 403 in the console, which is announced here as expected.
  expected.consoleErrors.push(/403/);
  await page.goto('/');
  const password = page.getByLabel('Password');
  await page.getByLabel('Email').fill('manager@quorvane.test');
  await password.fill('wrong');
  await press(page, 'Enter');
  await expect(page.getByText('Wrong email or password.')).toBeVisible();
  await expect(password).toBeFocused();
  await password.fill('test-drive');
  await press(page, 'Enter');
  await expect(page.locator('main')).toBeFocused();
});

test('Tab leaves a list after one row, and who closes a record is at its row again', async ({
  page,
}) => {
  await logIn(page);
  const rows = page.locator('generic-row');
  const nextPage = page.getByRole('button', { name: 'Next page' });
  // The rows come before their number.
  await expect(nextPage).toBeEnabled();
  await rows.first().focus();
  // From row 0 ArrowDown goes to row 1, Tab enters that row at its checkbox, and ArrowDown then
  // keeps to the checkboxes and reaches the one in row 2.
  await press(page, 'ArrowDown', 'Tab', 'ArrowDown');
  await expect(rows.nth(2).getByRole('checkbox')).toBeFocused();
  await press(page, 'Tab');
  await expect(nextPage).toBeFocused();
  await press(page, 'Shift+Tab');
  await expect(rows.nth(2)).toBeFocused();

  // The id is read before the record opens, so that the same row can be recognised afterwards by
  // its record and not by its position.
  const vehicle = await rows.nth(2).getAttribute('data-id');
  await press(page, 'Enter');
  const close = page.getByRole('button', { name: 'Close appraisal' });
  await expect(close).toBeVisible();
  await press(page, 'Tab');
  await expect(close).toBeFocused();
  await press(page, 'Enter');
  await expect(page.locator(`[data-id="${vehicle}"]`)).toBeFocused();
});

test('the page stays where it was scrolled to when its header gets the focus back', async ({
  page,
}) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.detailed}`);
  await expect(page.locator('condition-disclosures-menu')).toBeVisible();
  const tools = page.getByRole('button', { name: 'Tools', exact: true });
  const place = await tools.evaluate((button) => {
    // Scrolling, focusing and reading happen in one call inside the page, so the 200 that comes
    // back already includes any jump the focus caused.
    const scroller = button.closest('.route-container')!;
    scroller.scrollTop = 200;
    button.focus();
    return scroller.scrollTop;
  });
  expect(place).toBe(200);
});

test('the next control takes the focus of one that goes away', async ({ page }) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.detailed}`);
  await page.locator('condition-disclosures-menu [data-qa=Mechanical]').click();
  await page.getByRole('checkbox', { name: 'STEERING' }).click();
  await page.getByRole('checkbox', { name: 'BRAKES' }).click();
  await page.getByRole('button', { name: 'Remove Steering' }).focus();
  await press(page, 'Enter');
  await expect(page.getByRole('button', { name: 'Brakes', exact: true })).toBeFocused();
});

test('Escape closes the chat, and a reply that was begun is still there afterwards', async ({
  page,
}) => {
  await logIn(page);
  const icon = page.locator('[data-qa=chat-icon]');
  const reply = page.getByPlaceholder('Write a reply');
  await icon.click();
  await page.getByRole('button', { name: /Good, then I leave it as it is/ }).click();
  await reply.fill('I will ask');
  await press(page, 'Escape');
  // The field is gone from the page, not just hidden, so the text that reappears below must have
  // been kept outside it.
  await expect(reply).toHaveCount(0);
  await expect(icon).toBeFocused();
  await press(page, 'Enter');
  await expect(reply).toHaveValue('I will ask');
});
