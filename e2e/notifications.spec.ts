/*
 * Drives the notification bell in a browser: its count, the page an item leads to, and how it
 * behaves on a phone, over a half-edited form and in the customer's view. News are written
 * straight into the sandbox's world, not through the page, and the tests then wait for the bell to
 * follow without a reload.
 */
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { notifications, notify } from '../sandbox/seeds/notifications.ts';
import { people } from '../sandbox/seeds/people.ts';
import { beUser, expect, logIn, test } from './fixtures.ts';

test('news arrive by themselves and lead to their page', async ({ page, sandbox }) => {
  const { world } = sandbox;
  await logIn(page);
  const bell = page.locator('[data-qa=notifications-button]');
  await expect(bell).toContainText('3');

  const manager = world.use(people).get(1);
  // Without a user 1 nothing is sent, and the wait for 4 below fails.
  if (manager) notify(world, manager, 'Sold', 'Your vehicle has been sold.', '/report/archived');
  await expect(bell).toContainText('4');
  await bell.click();
  await page.getByRole('button', { name: /^Sold/ }).click();
  await expect(page).toHaveURL(/report\/archived/);
  // Opening an item takes it off the count: 3 at first, 4 with the new one, 3 again after the
  // click.
  await expect(bell).toContainText('3');

  // The rest on another device.
  for (const one of world.use(notifications).filter(({ user_id }) => user_id === 1))
    one.read = true;
  // The records were changed outside the page, so a focus event plays the user's return to the
  // window.
  await page.evaluate(() => window.dispatchEvent(new Event('focus')));
  await expect(bell).not.toContainText(/\d/);
});

test('on a phone the menu gives way to the page that news lead to', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await logIn(page);
  await page.getByRole('button', { name: 'Open menu' }).click();
  const bell = page.locator('[data-qa=notifications-button]');
  await bell.click();
  await page.getByRole('button', { name: /^New offer/ }).click();
  await expect(page).toHaveURL(/marketplace/);
  await expect(bell).not.toBeInViewport();
  await page.getByRole('button', { name: 'Open menu' }).click();
  await bell.click();
  const news = page.getByRole('button', { name: /^Photos have/ });
  await expect(news).toBeVisible();
  // The list and the menu are steps of the history: going back closes the list first, then the
  // menu, and the marketplace stays beneath.
  await page.goBack();
  await expect(news).toBeHidden();
  await expect(bell).toBeInViewport();
  await page.goBack();
  await expect(bell).not.toBeInViewport();
  await expect(page).toHaveURL(/marketplace/);
});

test('news wait for whoever stays with what he is editing', async ({ page }) => {
  await beUser(page);
  await page.goto('/address-book/contacts/90');
  await page.getByRole('button', { name: 'Edit' }).first().click();
  await page.locator('ab-contact-form').getByLabel('First Name').fill('Wilhelmina');
  const bell = page.locator('[data-qa=notifications-button]');
  // The same item is clicked twice: No stays with the form, so the item must still be there for
  // the second round, where Yes lets the page go.
  for (const answer of ['No', 'Yes']) {
    await bell.click();
    await page.getByRole('button', { name: /^New offer/ }).click();
    await page.getByRole('button', { name: answer, exact: true }).click();
  }
  await expect(page).toHaveURL(/marketplace/);
  await expect(bell).toContainText('2');
});

test('a customer who looks on reads no news of the dealership', async ({ page }) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.detailed}`);
  const bell = page.locator('[data-qa=notifications-button]');
  const turn = page.locator('[data-qa=consumer-mode-toggle]').first();
  await expect(bell).toBeVisible();
  await turn.click();
  await expect(bell).toBeHidden();
  await turn.click();
  await expect(bell).toBeVisible();
});
