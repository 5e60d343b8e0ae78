/*
 * Browser tests for the widgets beside an appraisal: choosing and ordering them, writing notes,
 * and loading their data, also when the back end fails. Each test becomes a user, opens the same
 * appraisal and works the widgets on the page. The sandbox world serves as the other side: tests
 * read stored records and the request journal from it, change a record as a colleague would, or
 * add faults that make chosen paths answer with an error.
 */
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { people } from '../sandbox/seeds/people.ts';
import { beUser, expect, test } from './fixtures.ts';

const address = `/appraisal/${CASES.detailed}`;

// Wide enough for the widgets to stand beside the page.
test.use({ viewport: { width: 1680, height: 1000 } });

test('chosen widgets come back in their order', async ({ page, sandbox }) => {
  await beUser(page);
  await page.goto(address);
  await page.getByRole('button', { name: 'Edit Widgets' }).click();
  // The next one moves up beneath the second half of a double click.
  await page.getByRole('button', { name: 'Remove Scorecard' }).dblclick();
  await page.getByRole('button', { name: 'Add Appraisal Notes' }).click();
  const rows = page.locator('widget-settings-item.active');
  // An array asks for exactly as many rows as it has entries, in this order, so a Scorecard that
  // is still there or a second widget lost would fail.
  await expect(rows).toHaveText([/Market/, /Recommended/, /Inventory/, /Notes/]);
  await rows.last().locator('.handle').hover();
  await page.mouse.down();
  // The drag goes over the first row in two moves and ends 4 pixels below its upper edge, so that
  // Notes lands before Market and not after it.
  await rows.first().hover({ position: { x: 20, y: 20 } });
  await rows.first().hover({ position: { x: 20, y: 4 } });
  await page.mouse.up();
  const titles = page.locator('widgets widget h3');
  await expect(titles).toHaveText([/Notes/, /Market/, /Recommended/, /Inventory/]);
  await page.getByRole('button', { name: 'Done' }).click();
  // Saving runs on after Done, so the stored profile is awaited before the reload; otherwise the
  // page could come back with the old order. The config is kept as text, hence the search for a
  // piece of JSON.
  await expect
    .poll(() => sandbox.world.use(people).get(1)?.profile.config)
    .toContain('"widgets":[');
  await page.reload();
  await expect(titles).toHaveText([/Notes/, /Market/, /Recommended/, /Inventory/]);
});

test('a note written in the sidebar is kept, and so is what a colleague adds meanwhile', async ({
  page,
  sandbox,
}) => {
  await beUser(page);
  await page.goto(address);
  await page.getByRole('button', { name: 'Edit Widgets' }).click();
  await page.getByRole('button', { name: 'Add Appraisal Notes' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  const note = page.getByRole('textbox', { name: 'Comment' });
  const { comments } = sandbox.world.use(appraisals).get(CASES.detailed) ?? {};
  // Changes the record after the page has loaded it, so the page still holds the comments without
  // the last line. The user's text replaces the old comments, the colleague's line is added to it,
  // and the result is both lines.
  sandbox.world.use(appraisals).change(CASES.detailed, { comments: `${comments}\nTwo keys.` });
  await note.fill('Smells of wet dog.');
  await page.getByRole('tab', { name: 'Dealer Note' }).click();
  await expect
    .poll(() => sandbox.world.use(appraisals).get(CASES.detailed)?.comments)
    .toBe('Smells of wet dog.\nTwo keys.');

  // What is too long to be saved gives way to what was.
  await page.getByRole('tab', { name: 'Comment' }).click();
  await note.focus();
  // 200 times 7 characters makes 1,400, put in at one go instead of key by key.
  await page.keyboard.insertText('wheels '.repeat(200));
  await page.keyboard.press('Escape');
  await expect(note).toHaveValue('Smells of wet dog.\nTwo keys.');
});

test('stock and buyers follow what the user asks for, also after a failure', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/);
  await beUser(page);
  await page.goto(address);
  const stock = page.locator('appraisal-widget-inventory-performance');
  await expect(stock).toContainText('10 similar vehicles found');
  // Fails one request only, so the Sold tab breaks and "Try again" gets through.
  sandbox.world.faults.add({ path: '/brontide/api/inventory/items/*', status: 500, times: 1 });
  await stock.getByRole('tab', { name: 'Sold' }).click();
  // The 10 vehicles of the former tab must not stay on show as if they were the sold ones.
  await expect(stock).not.toContainText('similar vehicles found');
  await stock.getByRole('button', { name: 'Try again' }).click();
  await expect(stock).toContainText('12 similar vehicles found');

  const buyers = page.locator('recommended-buyer-dealer');
  await expect(buyers.first()).toBeVisible();
  // count() doesn't wait, so the first buyer has to be visible before the number is taken.
  const before = await buyers.count();
  await page.getByLabel('Radius').selectOption('20mi/32km');
  await expect.poll(() => buyers.count()).toBeGreaterThan(before);
});

test('a history that could not be loaded isn’t taken for none', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/, /localMarketRecord/);
  // Without a number of times the fault holds until it is cleared below, however often the page
  // asks.
  sandbox.world.faults.add({ path: '/brontide/api/marketcheck/v2/history/*', status: 500 });
  await beUser(page);
  await page.goto(address);
  const market = page.locator('local-market-most-recent-listing');
  await expect(market).toContainText('couldn’t be loaded');
  sandbox.world.faults.clear();
  await market.getByRole('button', { name: 'Try again' }).click();
  await expect(market).toContainText('Most Recent Listing');
});

test('the scorecard leads back to the appraisal', async ({ page }) => {
  await beUser(page);
  await page.goto(address);
  await page.locator('scorecard-widget').getByRole('button', { name: 'Open' }).click();
  await expect(page.locator('scorecard').getByText('Market Day Supply')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page).toHaveURL(new RegExp(`${address}$`));
});

test('on a phone widgets load when somebody comes near them', async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  const asked = () =>
    sandbox.world.journal.requests('nimbrel-dealer/recommend-buyer', 'GET').length;
  await beUser(page);
  await page.goto(address);
  const edit = page.getByRole('button', { name: 'Edit Widgets' });
  await expect(edit).toBeAttached();
  // Gives early requests time to show up in the journal; a zero read sooner would prove nothing.
  await page.waitForLoadState('networkidle');
  expect(asked()).toBe(0);
  await edit.scrollIntoViewIfNeeded();
  await expect(page.locator('recommended-buyer-dealer').first()).toBeVisible();
  // Coming near asks once, not again for each widget or scroll step.
  expect(asked()).toBe(1);
});
