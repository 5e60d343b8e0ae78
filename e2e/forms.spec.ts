/*
 * Drives the demo pages of a form and of two tag pickers, logged in as the default user. `fresh`
 * stays false here, so a first attempt runs in the page that the worker keeps, and only a retry
 * gets a context of its own. The tests change something, wait until the back end has answered, and
 * then reload to see that the change was stored and not merely shown.
 */
import { expect, hold, logIn, test } from './fixtures.ts';

test.beforeEach(async ({ page }) => {
  await logIn(page);
});

test('a form shows its errors in time, survives a failed save and asks before it is left', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/status(:| of) 500/);
  await page.goto('/demo/controls/form');
  const name = page.getByLabel('First name');
  const log = page.locator('[data-qa=log]');
  const error = page.locator('form-error').filter({ hasText: 'This is a required field.' });
  await expect(name).toHaveValue('Dana');

  await name.press('ControlOrMeta+A');
  await name.press('Delete');
  await expect(error).toBeVisible();
  await name.pressSequentially('Dana Rose');
  await expect(error).toHaveCount(0);

  // Only one call fails: the first Save ends in "not saved", the second gets through without the
  // fault being taken away.
  sandbox.world.faults.add({ path: '/vexa/api/auth/update_profile/', status: 500, times: 1 });
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(log).toHaveText('not saved');
  // With the change still unsaved, the link raises a question, and "No" stays on the form. After
  // the successful save the same link leads on without one.
  await page.getByRole('link', { name: 'tags' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'No', exact: true }).click();
  await expect(name).toHaveValue('Dana Rose');

  await page.getByRole('button', { name: 'Save' }).click();
  await expect(log).toHaveText('saved');
  await page.getByRole('link', { name: 'tags' }).click();
  await page.waitForURL('**/tags');
  await page.goBack();
  await page.reload();
  await expect(name).toHaveValue('Dana Rose');
});

test('tags chosen by keyboard are still there after a reload', async ({ page }) => {
  await page.goto('/demo/controls/tags');
  const chips = page.locator('appraisal-tags-select + record-tags-displays tag-display');
  const bookmark = page.locator('appraisal-tags-select').getByRole('button');
  await expect(chips).toHaveText(['Purchased']);

  // Both waits start before the keys are pressed, as `waitForResponse` doesn't see answers that
  // came earlier. In the address the blank of "Needs photos" is `%20`.
  const saved = Promise.all(
    ['Favorite', 'Needs%20photos'].map((tag) =>
      page.waitForResponse(new RegExp(`${tag}/tag_item`)),
    ),
  );
  await bookmark.press('Enter');
  await expect(page.getByRole('option')).toHaveCount(5);
  // Keys go to whatever has the focus, so the options must be there first. Escape closes the list
  // and has to give the focus back to the button.
  for (const key of ['ArrowDown', 'Space', 'ArrowDown', 'Space', 'Escape']) {
    await page.keyboard.press(key);
  }
  await expect(chips).toHaveText(['Purchased', 'Favorite', 'Needs photos']);
  await expect(bookmark).toBeFocused();
  await saved;
  await page.reload();
  await expect(chips).toHaveText(['Purchased', 'Favorite', 'Needs photos']);
});

test('a tag set on a vehicle in stock is there after a reload', async ({ page }) => {
  // The route has to stand before the page is opened, or the call could slip past it.
  const answer = await hold(page, /\/tagging\/tags\/$/);
  await page.goto('/demo/controls/tags');
  const chips = page.locator('inventory-tags-select + record-tags-displays tag-display');
  const saved = page.waitForResponse(/tag_item/);
  // The tags on offer come later than the press that asks for them.
  await page.locator('inventory-tags-select').getByRole('button').click();
  answer();
  await page.getByRole('option', { name: 'Needs photos' }).click();
  await expect(chips.filter({ hasText: 'Needs photos' })).toBeVisible();
  await saved;
  await page.reload();
  await expect(chips.filter({ hasText: 'Needs photos' })).toBeVisible();
});
