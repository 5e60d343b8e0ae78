/*
 * Tests the guidebooks of an appraisal: their values on the appraisal page, the options and
 * conditions chosen in them, the market reports, the price bar and the printout. Most steps
 * compare a price shown on the page before and after a change, and where the page can't tell, the
 * sandbox's journal shows what was sent to the back end. Prices come from seeded data, so the
 * tests look for a dollar sign with a digit, or for a difference, and not for fixed sums. Prices
 * are read at once, without waiting, so each reading follows a check that a price is there.
 */
import type { Page } from '@playwright/test';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { beUser, expect, test } from './fixtures.ts';

interface Printed {
  adjustmentInfo: Record<string, number>;
}

/**
 * Takes the whole `.item` around the match, since the button that opens the book and the texts
 * beside the price are searched for in it as well.
 */
const item = (page: Page, selector: string) =>
  page.locator('.item', { has: page.locator(selector) });
const total = (page: Page) => page.locator('.total-row').first().locator('td').last();
/**
 * Resolves with the answer to a PUT whose body holds the text. Call it before the action that
 * saves, and await it after, or a quick answer is missed.
 */
const savedWith = (page: Page, text: string) =>
  page.waitForResponse(
    (reply) => reply.request().method() === 'PUT' && !!reply.request().postData()?.includes(text),
  );

test('a value leads to its guidebook, whose choices outlast a reload', async ({ page }) => {
  await beUser(page);
  await page.goto('/appraisal/5036');
  const kbb = item(page, 'book-price[data-qa=kbb]');
  await expect(kbb).toContainText(/Trade In - Good\s*\$\d/);
  const before = await kbb.locator('.price').textContent();
  await kbb.getByRole('button', { name: 'Open Kelley Blue Book' }).click();
  await expect(total(page)).toHaveText(before?.trim() ?? '');

  await page.getByRole('button', { name: 'Change options' }).click();
  await page.getByRole('button', { name: 'Cloth Seats' }).click();
  await expect(page.locator('.options-list')).toHaveText('Navigation, Cloth Seats');
  // Gone while the new values are on their way.
  await expect(total(page)).not.toHaveText(before?.trim() ?? '');
  // The check before this passes for an empty cell as well; only the dollar sign shows that the
  // new values have arrived.
  await expect(total(page)).toContainText('$');
  const save = savedWith(page, 'Excellent');
  await page.getByLabel('Condition', { exact: true }).selectOption('Excellent');
  // Opening the page anew before this answer could cut the save off or show the old condition.
  await save;
  await expect(kbb).toContainText('Trade In - Excellent');
  const after = await total(page).textContent();
  expect(after).not.toBe(before);

  await page.goto('/appraisal/5036');
  await expect(kbb.locator('.price')).toHaveText(after?.trim() ?? '');
});

test('a report opened by its address values the appraised trim, and keeps asking', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500|HttpErrorResponse|valuations/);
  const { faults } = sandbox.world;
  // Holds back the vehicle's data, and with it the trims, for two seconds. The books must still
  // end up with the values of the appraised trim, "Touring", though the report was opened directly
  // by its address.
  faults.add({ path: '/tolvan/vehicleByVIN/*', delay: 2_000 });
  faults.add({ path: '/tolvan/blackbook/valuations', status: 500, times: 1 });
  await beUser(page);
  await page.goto('/appraisal/5031/report?type=dealer');
  // The `s` flag lets the dot match line breaks, as price and trim may stand on different lines.
  await expect(item(page, 'book-price[data-qa=kbb]')).toContainText(/\$\d.*Touring/s);
  const blackBook = item(page, 'book-price[data-qa=black-book]');
  await expect(blackBook).toContainText('N/A');
  await blackBook.getByRole('button', { name: 'Try again' }).click();
  await expect(blackBook).toContainText(/\$\d.*Touring/s);
  // Looking at a report must not write to the appraisal: not even the retry may lead to a PUT.
  expect(sandbox.world.journal.requests('quorprice/appraisal', 'PUT')).toEqual([]);
});

test('what was set right before going on counts', async ({ page, sandbox }) => {
  await beUser(page);
  await page.goto('/appraisal/5036');
  await item(page, 'book-price[data-qa=black-book]').getByRole('button', { name: /^Open/ }).click();
  await expect(total(page)).toContainText(/\$\d/);
  const before = await total(page).innerText();
  const tiles = page.locator('guidebook-tile button');
  await page.getByRole('button', { name: 'Change options' }).click();
  await page.getByRole('button', { name: 'Power Sunroof' }).click();
  // Leaves for the second book right after the option was clicked, without waiting for new values.
  // The choice must still be sent, exactly once, and be there on the way back.
  await tiles.nth(1).click();
  await expect
    .poll(() => sandbox.world.journal.requests('guidebookOptions/bb', 'POST').length)
    .toBe(1);
  await tiles.first().click();
  await expect(page.locator('.options-list')).toContainText('Power Sunroof');
  await expect(total(page)).not.toHaveText(before);
});

test('the market report of a Canadian vehicle is asked for in kilometres', async ({
  page,
  sandbox,
}) => {
  // The latest call counts, as the page may ask more than once. Before the first call this is
  // undefined, and the poll goes on.
  const asked = () => sandbox.world.journal.requests('mmr/valuations').at(-1)?.query['odometer'];
  await beUser(page, 'canada');
  await page.goto('/appraisal/5042');
  await expect.poll(asked).toBe('180198');
  await page.getByRole('button', { name: 'mi', exact: true }).click();
  await page.getByRole('textbox', { name: 'Odometer' }).fill('100000');
  await page.keyboard.press('Enter');
  // 100,000 miles × 1.609344 are 160,934.4 kilometres, sent without the fraction. The entry is in
  // miles, but the call isn't.
  await expect.poll(asked).toBe('160934');
});

test('a book without values says so and takes another zip code', async ({ page }) => {
  await beUser(page);
  await page.goto('/appraisal/5036');
  await item(page, 'book-price[data-qa=kbb]').getByRole('button', { name: /^Open/ }).click();
  await page.getByLabel('Zip Code').fill('00000');
  await expect(page.getByText('The book doesn’t know this zip code.')).toBeVisible();
  // Three kinds of input: 00000 has the right form but is unknown to the book, 2139 is a digit
  // short and is rejected once the field is left, and 02139-1200 is taken in its long form.
  await page.getByLabel('Zip Code').fill('2139');
  await page.getByLabel('Zip Code').press('Tab');
  await expect(page.getByText('Please enter a valid ZIP')).toBeVisible();
  await page.getByLabel('Zip Code').fill('02139-1200');
  await expect(total(page)).toContainText(/\$\d/);
});

test('the market report sorts what was paid, and remembers how', async ({ page }) => {
  await beUser(page, 'tavren');
  await page.goto('/appraisal/5043');
  const report = item(page, 'tavren-market-price');
  await expect(report).toContainText(/\$\d/);
  await report.getByRole('button', { name: /^Open/ }).click();
  const sorted = page.waitForResponse(/sort_col=market&sort_dir=2/);
  await page.getByRole('button', { name: 'Price' }).click();
  await sorted;
  const rows = page.locator('trade-list generic-row');
  await expect(rows).toHaveCount(64);
  // The wheel turns whatever is under the mouse, so the mouse has to be over the list first.
  await page.locator('trade-list').hover();
  await page.mouse.wheel(0, 5_000);
  await expect(rows.last()).toBeInViewport();
  await page.getByRole('button', { name: 'Back' }).click();
  // Nothing is clicked to sort this time: the reopened report has to ask for the same order by
  // itself, or the wait runs out.
  const again = page.waitForResponse(/sort_col=market&sort_dir=2/);
  await report.getByRole('button', { name: /^Open/ }).click();
  await again;
});

test('the price bar is arranged in the account and shows it at once', async ({ page }) => {
  await beUser(page);
  await page.goto('/my-account/my-profile/pricebar');
  const save = page.getByRole('button', { name: 'Save' });
  await expect(save).toBeDisabled();
  const second = page.locator('.card').nth(1);
  await second.getByLabel('Book').selectOption('Black Book');
  // A book without a value set isn't a complete entry yet, so there is still nothing to save. The
  // value set completes it, and the condition is filled in along with it.
  await expect(save).toBeDisabled();
  await second.getByLabel('Value Set').selectOption('Wholesale');
  await expect(second.getByLabel('Condition')).toHaveValue('Average');
  // Moves the card to the first place, where the appraisal is expected to show it. `second` goes
  // by position, so from here on it means the other card.
  await second.getByRole('button', { name: /up$/ }).click();
  await save.click();
  await expect(page.getByText('Price bar changes were successfully saved')).toBeVisible();
  await expect(save).toBeDisabled();

  await page.goto('/appraisal/5036');
  await expect(page.locator('price-bar .item').first()).toContainText(/Wholesale - Average\s*\$\d/);
});

test('a guidebook is printed as it is now, with the adjustment of the dealer', async ({
  page,
  context,
  sandbox,
}) => {
  test.slow();
  await beUser(page);
  await page.goto('/appraisal/5036');
  await item(page, 'book-price[data-qa=kbb]').getByRole('button', { name: /^Open/ }).click();
  await expect(total(page)).toContainText(/\$\d/);
  await page.getByRole('button', { name: 'Print Guidebooks' }).click();
  await page.locator('print-guidebooks-setup select').selectOption('Trade In - Good');
  await page.getByPlaceholder('Enter value').fill('500');
  const book = (name: string) => page.getByRole('dialog').getByRole('button', { name });
  await book('MMR').click();
  await book('Kelley Blue Book').click();
  // Clicking the books in the dialog must not lose the adjustment entered before.
  await expect(page.getByPlaceholder('Enter value')).toHaveValue('500');
  // A colleague has corrected the mileage since the page was opened.
  sandbox.world.use(appraisals).change(5036, { odometer: 190_000 });
  await page.getByRole('button', { name: 'Generate PDF' }).click();
  // The download opens a page of its own; the wait starts before the click that causes it.
  const opened = context.waitForEvent('page');
  await page.getByRole('button', { name: 'Download PDF' }).click();
  await opened;
  const [printed] = sandbox.world.journal.requests('/tolvan/snapshot', 'POST');
  const [layout] = Object.values(printed?.body as Record<string, Printed>);
  const { dealer, mileage } = layout?.adjustmentInfo ?? {};
  // The dealer's 500 has to arrive unchanged, and the mileage of 190,000 set meanwhile has to cost
  // more than 3,000. If the adjustment were absent, `Number(undefined)` would be NaN, the
  // comparison false, and the test would fail.
  expect([dealer, Number(mileage) < -3_000]).toEqual([500, true]);
});
