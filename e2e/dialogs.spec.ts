/*
 * Checks in a browser that dialogs open once, keep the keyboard focus, close one layer at a time
 * and don't lose what was typed. A test brings a page into the state in question, then sends
 * Escape, Tab or a way of leaving, and looks at which dialog, focus or text remains. `hold` and
 * `loseConnection` delay or cut the traffic in between, while `hasFocus` and `tabThrough` follow
 * the keyboard.
 */
import type { Page } from '@playwright/test';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { ITEMS } from '../sandbox/seeds/inventory.ts';
import { stock } from '../sandbox/seeds/stock.ts';
import { beUser, expect, hold, logIn, loseConnection, test } from './fixtures.ts';

test.beforeEach(({ expected }) => {
  // That a vehicle is listed nowhere is told by this status.
  expected.consoleErrors.push(/404/);
});

/**
 * `closest` begins at the focused element itself, so the container counts as well as what is in
 * it. Once focus has dropped to the body, nothing matches and the answer is false.
 */
const hasFocus = (page: Page, selector: string) =>
  page.evaluate((name) => !!document.activeElement?.closest(name), selector);

async function tabThrough(page: Page, selector: string) {
  // Looks after every press, because focus that slips out and comes back some presses later would
  // go unnoticed at the end.
  for (let press = 0; press < 25; press++) {
    await page.keyboard.press('Tab');
    expect(await hasFocus(page, selector), `after ${press + 1} times Tab`).toBe(true);
  }
}

test('a dialog opens once, also while something is read before it', async ({ page }) => {
  await beUser(page);
  await page.goto('/user-management');
  // A double click is two clicks in quick succession; the second must not bring a second dialog.
  await page.locator('[data-qa=add-users-button]').first().dblclick();
  const dialogs = page.getByRole('dialog');
  await expect(dialogs).toHaveCount(1);
  await expect(dialogs).toHaveAccessibleName(/Add Users|Invite/);
  await page.keyboard.press('Escape');
  await expect(dialogs).toHaveCount(0);

  await page.locator('[data-qa="tessa@quorvane.test"]').click();
  const archive = page.getByRole('button', { name: 'Archive', exact: true });
  await expect(archive).toBeVisible();
  // Set up before the click, so that the request the click causes is caught. Until `answer` is
  // called the button stays busy, which gives the second click its chance.
  const answer = await hold(page, /\/user-management\//);
  await archive.click();
  await expect(archive).toHaveAttribute('aria-busy', 'true');
  // `force` skips Playwright's wait for a button that can be pressed; the click has to arrive
  // while the first is still being worked on.
  await archive.click({ force: true });
  answer();
  await expect(dialogs).toHaveCount(1);
  // `toHaveCount(1)` is content as soon as there is one dialog. A second that comes a little later
  // shows only if the count is taken again after a pause.
  await page.waitForTimeout(1500);
  await expect(dialogs).toHaveCount(1);
  // Else the page would be left by saying yes.
  await page.keyboard.press('Escape');
  await expect(dialogs).toHaveCount(0);
});

test('a dialog stays as it is beneath the notice of a lost connection', async ({ page }) => {
  await beUser(page);
  await page.goto('/user-management');
  await page.locator('[data-qa="tessa@quorvane.test"]').click();
  await page.locator('[data-qa=add-users-button]').first().click();
  const field = page.getByRole('dialog').locator('input').first();
  await field.fill('An');
  // Escape and going back would each close the dialog at other times. Both are sent while the
  // connection is lost, and neither may reach the dialog beneath the notice.
  await loseConnection(page, async () => {
    await page.keyboard.press('Escape');
    await page.evaluate(() => history.back());
  });
  await expect(field).toBeFocused();
  await expect(field).toHaveValue('An');
});

for (const [path, row] of [
  ['/address-book/contacts', 'contact-browser-row'],
  ['/user-management/users', 'contact-browser-row'],
  ['/template-builder/vdp/templates', 'vdp-template-browser-row'],
  ['/template-builder/overlay-manager', 'photo-overlay-browser-row'],
] as const) {
  // Playwright refuses two tests of the same title in a file, so the path is part of it.
  test(`the browser asks before it closes a record being edited: ${path}`, async ({ page }) => {
    await beUser(page);
    await page.goto(path);
    await page.locator(row).nth(1).click();
    await page.getByRole('button', { name: 'Edit', exact: true }).first().click();
    // The change matters: the question is expected for a record that has been edited, not for one
    // that is merely open.
    await page
      .getByRole('textbox', { name: /name|title/i })
      .first()
      .fill('Changed');
    // Waits from before the closing, without `await`, as the question could otherwise come before
    // anyone listens. If the page asks nothing, this wait runs out and the test fails.
    const question = page.waitForEvent('dialog');
    // By default `close` skips the handlers for leaving a page. With this option they run, and the
    // call doesn't wait for the page to be gone, so the question can be answered next.
    await page.close({ runBeforeUnload: true });
    await (await question).dismiss();
  });
}

test('the card for a new appraisal and a photo in full screen keep the focus', async ({ page }) => {
  await logIn(page);
  await page.getByRole('button', { name: 'Appraise', exact: true }).click();
  const card = page.getByRole('dialog');
  await expect(card).toHaveAccessibleName(/Appraisal/);
  await tabThrough(page, 'new-appraisal');
  await page.getByRole('tab', { name: 'YMMT' }).click();
  // Choosing the year leads on to the makes. The focus must then be on something visible in the
  // card, not lost along with the button that was pressed.
  await page.getByRole('button', { name: '2021' }).press('Enter');
  await expect(card).toContainText('Select a make');
  await expect(card.locator(':focus')).toBeVisible();

  await page.goto('/appraisal/5031');
  await page.locator('appraisal-thumbnail button').click();
  const photo = page.getByRole('button', { name: 'Show the photo full screen' });
  // Opened by keyboard from a known button, so that it can be told at the end whether focus
  // returns to that same button after Escape.
  await photo.focus();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog', { name: 'Photo' })).toBeVisible();
  await tabThrough(page, 'photo-editor');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(photo).toBeFocused();
});

test('Escape closes a calendar before the dialog around it', async ({ page }) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.consumerEstimate}`);
  await page.getByRole('button', { name: 'Tools' }).click();
  await page.getByText('Customer Information').click();
  await page.getByRole('tab', { name: 'Q&A' }).click();
  await page
    .getByRole('button', { name: /calendar/i })
    .first()
    .click();
  const calendar = page.locator('mat-calendar');
  await expect(calendar).toBeVisible();
  // It takes no key while it unfolds.
  await page
    .locator('mat-datepicker-content')
    .evaluate((popup) => Promise.all(popup.getAnimations().map(({ finished }) => finished)));
  // The first Escape may take only the calendar. The dialog is looked at before the second one is
  // sent, since a single key that closed both would otherwise pass.
  await page.keyboard.press('Escape');
  await expect(calendar).toHaveCount(0);
  const dialog = page.getByRole('dialog', { name: 'Customer Information' });
  await expect(dialog).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(dialog).toHaveCount(0);
});

test('text being written for the website is not lost without a question', async ({
  page,
  sandbox,
}) => {
  await beUser(page);
  // The address needs the vehicle's VIN, which is read from the sandbox's own stock by the item's
  // key.
  await page.goto(`/inventory/${sandbox.world.use(stock).get(ITEMS.complete)?.vin}`);
  await page.getByRole('tab', { name: 'VDP' }).click();
  await page.locator('vdp-display-view').getByRole('button', { name: 'Edit' }).click();
  const text = page.locator('vdp-inventory-form textarea');
  await text.fill('Not saved yet.');
  // Leaving is tried twice: No has to keep both the page and the text, and Yes then has to let the
  // same link through.
  await page.getByRole('link', { name: 'Inventory' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'No' }).click();
  await expect(text).toHaveValue('Not saved yet.');
  await page.getByRole('link', { name: 'Inventory' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Yes' }).click();
  await expect(page).toHaveURL(/inventory-list|\/inventory$/);

  // At the width of a phone the template is left by a Back button instead of a link, and that way
  // out has to ask as well.
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/template-builder/vdp/templates');
  await page.getByRole('button', { name: /^Colors/ }).click();
  await page.getByRole('button', { name: 'Edit', exact: true }).click();
  const template = page.getByPlaceholder('Enter the text');
  await template.fill('Half a sentence');
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'No' }).click();
  await expect(template).toHaveValue('Half a sentence');
});
