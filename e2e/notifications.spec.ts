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
  if (manager) notify(world, manager, 'Sold', 'Your vehicle has been sold.', '/report/archived');
  await expect(bell).toContainText('4');
  await bell.click();
  await page.getByRole('button', { name: /^Sold/ }).click();
  await expect(page).toHaveURL(/report\/archived/);
  await expect(bell).toContainText('3');

  // The rest on another device.
  for (const one of world.use(notifications).filter(({ user_id }) => user_id === 1))
    one.read = true;
  await page.evaluate(() => window.dispatchEvent(new Event('focus')));
  await expect(bell).not.toContainText(/\d/);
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
