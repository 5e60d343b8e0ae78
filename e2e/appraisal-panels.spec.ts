/*
 * Changes panels, photos and notes on the page of one appraisal and checks what comes of it in two
 * places: on the screen and in the record the sandbox keeps. Each test logs in first and then
 * opens the page by its id. breakdown reads the price and its parts through amountsIn, so that a
 * test can compare the displayed sum with the displayed price before and after entries. Faults are
 * set shortly before the request they are to spoil and cleared before the second try.
 */
import type { Locator, Page } from '@playwright/test';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { expect, logIn, test } from './fixtures.ts';

/**
 * Keeps digits and minus signs only: '-$1,250' becomes -1250, and an empty text becomes 0.
 * Decimals would run into the whole number. It doesn't wait, so the place has to be filled
 * already.
 */
async function amountsIn(place: Locator): Promise<number[]> {
  const texts = await place.allInnerTexts();
  return texts.map((text) => Number(text.replace(/[^\d-]/g, '')));
}

/** What the breakdown begins with, its sections and what it ends in. */
async function breakdown(page: Page) {
  const dock = page.locator('dock-adjustments');
  await expect(dock).toBeVisible();
  const [base = NaN] = await amountsIn(dock.locator('.base-price translation'));
  // The child combinators take the headings of the outer sections and leave out amounts nested
  // deeper.
  const sections = await amountsIn(
    dock.locator('math-stack-main-adjustments > * > dock-list > .header formatted-price'),
  );
  const [price = NaN] = await amountsIn(dock.locator('.instant-offer-price-display .price'));
  // A base of 20,000 with sections of -500 and 300 gives 19,800. A missing base is NaN and makes
  // the whole sum NaN.
  return { sum: sections.reduce((sum, amount) => sum + amount, base), price };
}

async function open(page: Page, id: number) {
  await page.goto(`/appraisal/${id}`);
  await expect(page.locator('odometer-panel')).toBeVisible();
}

test('each panel moves the price by what the breakdown says, and is kept', async ({
  page,
  sandbox,
}) => {
  const id = CASES.detailed;
  await logIn(page);
  await open(page, id);
  const before = await breakdown(page);
  expect(before.sum).toBe(before.price);

  await page.getByRole('checkbox', { name: 'Towing Package' }).click();
  await page.getByRole('group', { name: 'Exterior' }).getByText('Black').click();
  await page.getByRole('checkbox', { name: '0', exact: true }).click();
  await page.getByLabel('Owners').selectOption('2+');
  await page.getByRole('checkbox', { name: 'Frame Damage' }).click();
  await page.getByRole('checkbox', { name: 'Bad VHR' }).click();
  await page.getByLabel('Damage amount').fill('12,000');
  await page.getByLabel('Damage amount').press('Tab');

  const record = () => sandbox.world.use(appraisals).get(id);
  // Saving takes a moment, so the record is polled until the entries have arrived; breakdown then
  // reads its amounts once.
  await expect
    .poll(record)
    .toMatchObject({ keyfobb: 0, hasBadVhr: 1, vhrClaimDamage: 12_000, color: { color: 'Black' } });
  expect(record()?.option_list).toContain('Towing Package__1');
  const after = await breakdown(page);
  expect(after.sum).toBe(after.price);
  expect(after.price).toBeLessThan(before.price);

  await page.reload();
  await expect(page.getByLabel('Damage amount')).toHaveValue('12,000');
  // The option was chosen by its label, '2+'; its value, which is compared here, is '0'.
  await expect(page.getByLabel('Owners')).toHaveValue('0');
  expect(await breakdown(page)).toEqual(after);
});

test('a photo that could not be stored can be sent again', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/Failed to load resource|status: 500/);
  const id = CASES.estimated;
  await logIn(page);
  await open(page, id);
  await page.getByRole('button', { name: 'Detailed' }).click();
  await page.getByRole('checkbox', { name: 'Serviced' }).click();
  const photos = page.locator('photo-set');
  const send = async () => {
    // Waiting starts before the click and without `await`; a listener added afterwards could miss
    // the chooser.
    const chooser = page.waitForEvent('filechooser');
    await photos.getByRole('button', { name: 'Add Service Record' }).click();
    await (await chooser).setFiles('src/assets/images/car-placeholder.png');
  };

  sandbox.world.faults.add({ path: '/tolvan/postimage', status: 500 });
  await send();
  await expect(page.locator('notification')).toContainText('could not be saved');
  await expect(photos.locator('photo-upload-placeholder')).toHaveCount(0);

  sandbox.world.faults.clear();
  await send();
  await expect(photos.locator('figure')).toHaveCount(1);
  await page.reload();
  await expect(photos.locator('figure')).toHaveCount(1);
});

test('the tools keep a note that is being typed, and own up to a refused remark', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/refused/);
  const id = CASES.detailed;
  await logIn(page);
  await open(page, id);
  const openTool = async (name: string) => {
    await page.getByRole('button', { name: 'Tools', exact: true }).click();
    await page.getByRole('button', { name, exact: true }).click();
  };

  // What a colleague has written meanwhile must not be written over unseen.
  sandbox.world.use(appraisals).change(id, { comments: 'Two keys' });
  await openTool('Appraisal Notes');
  await expect(page.getByLabel('Comment')).toHaveValue('Two keys');
  // One that is too long to be saved isn't lost by closing.
  await page.getByLabel('Comment').focus();
  // Adds 200 times seven characters, 1,400 in all, to what the field already holds, which is why
  // the check below looks for the text anywhere in the value.
  await page.keyboard.insertText('wheels '.repeat(200));
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'No', exact: true }).click();
  await expect(page.getByLabel('Comment')).toBeFocused();
  await expect(page.getByLabel('Comment')).toHaveValue(/(wheels ){200}/);
  await page.getByLabel('Comment').fill('Second set of wheels');
  await page.keyboard.press('Escape');
  await expect(page.locator('appraisal-notes-modal')).toHaveCount(0);
  await expect
    .poll(() => sandbox.world.use(appraisals).get(id)?.comments)
    .toBe('Second set of wheels');

  const dialog = page.locator('appraisal-feedback-modal');
  await openTool('Feedback');
  await dialog.getByRole('textbox').fill('Too low');
  // The refusal is in the body: the answer itself is a 200, so a page that looked at the HTTP
  // status alone would take the remark for sent.
  sandbox.world.faults.add({
    path: '/tolvan/sendfeedback/value',
    status: 200,
    body: { status: 1 },
  });
  await dialog.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText('could not be sent')).toBeVisible();
  await expect(dialog.getByRole('textbox')).toHaveValue('Too low');
  sandbox.world.faults.clear();
  await dialog.getByRole('button', { name: 'Send' }).click();
  await expect(dialog).toContainText('Thank You');
});
