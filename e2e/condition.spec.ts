/*
 * Drives an appraisal's condition in a browser and checks that deductions reach the prices, are
 * saved and survive a reload, that a read-only user changes nothing, and that the provincial form
 * is created once and updated afterwards. Each test enters through open, which signs in and waits
 * until the panel's total shows a dollar sign, so that prices read afterwards exist. The locators
 * are looked up anew at each use and therefore still work after a reload. A wait made by savedWith
 * has to start before the input that causes the save and be awaited after it.
 */
import type { Locator, Page } from '@playwright/test';
import { beUser, expect, test } from './fixtures.ts';

const category = (page: Page, name: string) =>
  page.locator(`condition-disclosures-menu [data-qa="${name}"]`);
const panel = (page: Page) => page.locator('condition-disclosures-panel');
const total = (page: Page) => panel(page).locator('> panel-header');
const tradePrice = (page: Page) => amountIn(page.locator('pricebar-item .price').first());

/**
 * Drops all but digits and minus signs, so -$1,250 becomes -1250. It suits places with one whole
 * amount: a text without digits gives 0, and cents or a second number would run into the first. It
 * reads once, so callers poll where the amount may still change.
 */
async function amountIn(place: Locator): Promise<number> {
  return Number((await place.innerText()).replace(/[^\d-]/g, ''));
}

/** Changes are saved together, half a second after the last one. */
const savedWith = (page: Page, text: string) =>
  page.waitForResponse(
    (reply) => reply.request().method() === 'PUT' && !!reply.request().postData()?.includes(text),
  );

async function open(page: Page, id: number, name?: string) {
  await beUser(page, name);
  await page.goto(`/appraisal/${id}`);
  await expect(total(page)).toContainText('$');
}

test('a tick changes the prices at once and outlasts a reload', async ({ page }) => {
  await open(page, 5001);
  const before = await tradePrice(page);
  await category(page, 'Mechanical').click();
  const brakes = panel(page).getByRole('checkbox', { name: 'Brakes' });
  await brakes.click();
  // The checkbox carries its own amount as text, and the tick may take a moment to show it.
  // Reading the cost before it is negative could store the value from before the tick.
  await expect.poll(() => amountIn(brakes)).toBeLessThan(0);
  const cost = await amountIn(brakes);
  // The cost is negative, so it is added: 20000 with -350 must give 19650. There is no polling
  // here, as the price has to follow together with the tick.
  expect(await tradePrice(page)).toBe(before + cost);
  await expect(category(page, 'Mechanical')).toContainText('2');

  const details = page.locator('[data-qa="details-brakesDeduction"]');
  await details.getByRole('button', { name: 'Brakes', exact: true }).click();
  // Listening starts before the text is typed, otherwise a quick save could pass unnoticed and the
  // wait would never end.
  const save = savedWith(page, 'Pulls to the left');
  await details.getByPlaceholder('Enter defect description').fill('Pulls to the left');
  await page.keyboard.press('Tab');
  await save;

  await page.reload();
  // After the reload both numbers come from the first visit, so a match shows that the deduction
  // was stored and not just kept in the page.
  await expect.poll(() => tradePrice(page)).toBe(before + cost);
  await category(page, 'Mechanical').click();
  await details.getByRole('button', { name: 'Brakes', exact: true }).click();
  await expect(details.getByRole('textbox').last()).toHaveValue('Pulls to the left');
});

test('the first amount of one’s own asks, and a damage can have a photo', async ({ page }) => {
  await open(page, 5016);
  await page
    .getByRole('button', { name: 'Detailed' })
    .or(page.getByText('Detailed'))
    .first()
    .click();
  await category(page, 'Body').click();
  // By keyboard, as some people do everything.
  await page.locator('#ext_hood').press('Enter');
  const dent = page.getByRole('button', { name: 'dent' });
  await expect(dent).toBeVisible();
  // One Tab from the hood has to land on the first kind of damage, so the choices must follow the
  // drawing in focus order.
  await page.keyboard.press('Tab');
  await expect(dent).toBeFocused();
  await page.getByRole('button', { name: 'rust' }).press('Enter');

  const damage = page.locator('damage-list-item');
  await expect(damage).toContainText('Hood Rust');
  const amount = damage.locator('[data-qa="manual-amount"]');
  // Kept before anything is typed, because answering No has to bring exactly this amount back.
  const tableAmount = await amount.inputValue();
  // Typed as people do, the whole amount each time: after an answer the field has the focus again.
  const typeAmount = async (text: string, key: string, answer?: string) => {
    await page.keyboard.type(text, { delay: 50 });
    await page.keyboard.press(key);
    if (answer) await page.getByRole('dialog').getByRole('button', { name: answer }).click();
  };
  // The only click on the field. The later calls type into whatever has the focus, so they depend
  // on the dialog giving it back.
  await amount.click();
  await typeAmount('500', 'Enter', 'No');
  await expect(amount).toHaveValue(tableAmount);
  await expect(amount).toBeFocused();
  // The amount is typed without a sign and comes back as a deduction: 350 turns into -$350.
  await typeAmount('350', 'Enter', 'Yes');
  await expect(amount).toHaveValue('-$350');
  await expect(total(page)).toContainText('-$350');
  await expect(amount).toBeFocused();
  // No answer is passed, as the question comes only with the first amount of one's own. The new
  // text also has to replace the old amount: 50 must give -$50, not something appended to 350.
  await typeAmount('50', 'Tab');
  await expect(amount).toHaveValue('-$50');
  // The total of the previous step can't satisfy this, since -$350 doesn't contain -$50.
  await expect(total(page)).toContainText('-$50');

  await damage.getByRole('button', { name: 'Hood Rust', exact: true }).click();
  const save = savedWith(page, 'car-placeholder');
  await damage.locator('input[type=file]').setInputFiles('src/assets/images/car-placeholder.png');
  await expect(damage.getByRole('img', { name: 'Photo of the damage' })).toBeVisible();
  await save;

  await page.reload();
  await category(page, 'Body').click();
  await damage.getByRole('button', { name: 'Hood Rust', exact: true }).click();
  await expect(damage.getByRole('img', { name: 'Photo of the damage' })).toBeVisible();
  await expect(amount).toHaveValue('-$50');
});

test('who may only read sees the condition and changes nothing', async ({ page }) => {
  await open(page, 5001, 'sales');
  await category(page, 'Mechanical').click();
  const airConditioning = panel(page).getByRole('checkbox', { name: 'AC' });
  await expect(airConditioning).toBeDisabled();
  // Without force Playwright would wait for the checkbox to become enabled until the test times
  // out. A click that had an effect would remove the tick, which the next check would notice.
  await airConditioning.click({ force: true });
  await expect(airConditioning).toBeChecked();
  await category(page, 'Glass').click();
  // Seeing the damage first matters: the two counts of zero below would also pass on a panel that
  // is still empty.
  await expect(page.locator('damage-list-item')).toContainText('Windshield Chip');
  await expect(page.locator('condition-disclosures svg')).toHaveCount(0);
  await expect(page.locator('[data-qa="remove"]')).toHaveCount(0);
});

test('a Canadian dealer stores the provincial disclosures, and changes them later', async ({
  page,
  sandbox,
}) => {
  await open(page, 5042, 'canada');
  const dialog = page.locator('mvda-disclosures-modal');
  const answer = (question: number, text: string) =>
    dialog.locator(`[data-qa="question-${question}"]`).getByRole('button', { name: text }).first();

  const openForm = async () => {
    await page.locator('.tools-menu-toggle').click();
    await page.getByRole('button', { name: 'MVDA Form' }).click();
  };

  await openForm();
  await answer(0, 'Yes').click();
  await answer(3, 'Yes').click();
  await dialog.getByRole('button', { name: 'Replaced' }).click();
  await answer(19, 'Yes').click();
  const fact = dialog.getByLabel('What a buyer should know');
  // The string is spread into single keys, so the field handles each one: Tow bar x loses its last
  // letter to Backspace and ends as Tow bar y.
  for (const key of [...'Tow bar x', 'Backspace', 'y']) await fact.press(key);
  await expect(fact).toHaveValue('Tow bar y');
  await dialog.getByRole('button', { name: 'Save' }).click();
  await expect(dialog).toHaveCount(0);

  await openForm();
  // One click too many takes only that answer back.
  for (const _ of ['back', 'again']) await answer(0, 'Yes').click();
  await expect(dialog.getByRole('button', { name: 'Replaced' })).toHaveAttribute(
    'aria-pressed',
    'true',
  );
  await answer(3, 'No').click();
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  // Filtered by its text, as the form itself may count as a dialog too. No keeps the form open
  // with its change, which the following Save then stores.
  const question = page.getByRole('dialog').filter({ hasText: 'Are you sure?' });
  await question.getByRole('button', { name: 'No', exact: true }).click();
  await dialog.getByRole('button', { name: 'Save' }).click();
  await expect(dialog).toHaveCount(0);
  const calls = sandbox.world.journal.requests('/mvda/5042').map(({ method }) => method);
  // Reads don't count here. The first save creates and the second updates; a Cancel that sent
  // something would add a third entry.
  expect(calls.filter((method) => method !== 'GET')).toEqual(['POST', 'PUT']);
});
