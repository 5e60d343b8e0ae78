/*
 * Takes a vehicle's own page through its life in the browser: editing details and costs, failed
 * saves, locked and unknown vehicles, offers of the automated marketplace, and the way to the
 * detailed condition and the listing. The tests pick vehicles from the seeds by id or by the state
 * of their offer and open them by VIN. Some change the sandbox's data while the page is open, to
 * see whether it notices what others have done. The row and edit helpers find the overview's lines
 * and its Edit button, while button and column reach into the action column.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server.ts';
import { inventoryDetails, ITEMS } from '../sandbox/seeds/inventory.ts';
import { LISTINGS, listings } from '../sandbox/seeds/marketplace.ts';
import { automationOffers } from '../sandbox/seeds/marketplace-automation.ts';
import { stock } from '../sandbox/seeds/stock.ts';
import { button, column } from './action-column.ts';
import { beUser, expect, hold, logIn, test } from './fixtures.ts';

const vinOf = (sandbox: Sandbox, id: number) => sandbox.world.use(stock).get(id)?.vin ?? '';
/**
 * hasText finds the label anywhere in an item and ignores case, so a label has to be peculiar to
 * one item, or the expectations fail on several matches.
 */
const row = (page: Page, label: string) =>
  page.locator('inventory-overview-item', { hasText: label });
/**
 * Bound to the inventory element and to the exact name, since the page may hold other buttons with
 * "Edit" in their names.
 */
const edit = (page: Page) =>
  page.locator('inventory').getByRole('button', { name: 'Edit', exact: true });

test.beforeEach(({ expected }) => {
  // That a vehicle is listed nowhere is told by this status.
  expected.consoleErrors.push(/404/);
});

test('a manager opens a vehicle of the list, corrects it and finds it so after a reload', async ({
  page,
}) => {
  await logIn(page);
  await page.getByRole('link', { name: 'Inventory' }).click();
  await expect(page.locator('paging-results-display')).toHaveText(/of 130/);
  await page.getByPlaceholder('Search').fill('H20001');
  await page.getByPlaceholder('Search').press('Enter');
  await expect(page.locator('paging-results-display')).toHaveText('1 to 1 of 1');
  await page.locator('generic-row').getByRole('gridcell').nth(2).click();

  await expect(page.locator('inventory-header')).toContainText('Subaru Outback');
  await edit(page).click();
  await page.getByRole('textbox', { name: 'Source Name' }).fill('Lease return');
  await page.getByRole('textbox', { name: 'Recon Fee' }).fill('900');
  // Leaving the field makes the new fee count: the total is compared before anything is saved.
  await page.keyboard.press('Tab');
  await expect(page.getByRole('textbox', { name: 'Total Cost' })).toHaveValue('$25,025');
  await page.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByText('Details saved')).toBeVisible();
  // The waits begin before the clicks that cause the requests, since an answer that came earlier
  // would be missed. Each looks for its word in the address and the posted body together, so it
  // doesn't matter which of the two carries the choice.
  const saved = ['wholesale', 'Favorite'].map((choice) =>
    page.waitForResponse((response) =>
      `${response.url()} ${response.request().postData()}`.includes(choice),
    ),
  );
  await page.getByLabel('Disposition').selectOption('wholesale');
  await page.locator('inventory-tags-select').getByRole('button').first().click();
  await page.getByText('Favorite', { exact: true }).click();
  await page.keyboard.press('Escape');
  await expect(page.locator('record-tags-displays')).toContainText('Favorite');

  // A reload cuts off requests under way, so both answers have to be in before it.
  await Promise.all(saved);
  await page.reload();
  await expect(row(page, 'Source Name')).toContainText('Lease return');
  await expect(row(page, 'Total Cost')).toContainText('$25,025');
  await expect(page.getByLabel('Disposition')).toHaveValue('wholesale');
  await expect(page.locator('record-tags-displays')).toContainText('Favorite');

  await page.getByRole('tab', { name: 'Condition Report' }).click();
  await expect(page.locator('condition-reviewed-body')).toContainText('Leather Seats');
  await edit(page).click();
  await expect(page.locator('appraisal-details')).toBeVisible();
});

test('whoever edits the costs goes on from what a colleague has made of them', async ({
  page,
  sandbox,
}) => {
  await beUser(page);
  await page.goto(`/inventory/${vinOf(sandbox, ITEMS.complete)}`);
  await edit(page).click();
  const cost = (name: string) => page.getByRole('textbox', { name });
  await cost('Soft Pack Fee').fill('50');
  // Changes the fee in the sandbox behind the open form, as a colleague's save would.
  sandbox.world.use(inventoryDetails).change(ITEMS.complete, { recon_fee: 1300 });
  // Coming back to the window makes the page look for newer data. The fee that wasn't touched here
  // becomes $1,300, while the $50 typed but not saved must stay.
  await page.evaluate(() => window.dispatchEvent(new Event('focus')));
  await expect(cost('Recon Fee')).toHaveValue('$1,300');
  await expect(cost('Soft Pack Fee')).toHaveValue('$50');
});

test('a failed save keeps what was typed, and leaving asks about it', async ({
  page,
  sandbox,
  expected,
}) => {
  const path = '/brontide/api/inventory/items/*';
  // Good for one save only, so it is added anew for the second failure below.
  const refusedSave = { path, method: 'PATCH', status: 500, times: 1 };
  expected.consoleErrors.push(/500/);
  await beUser(page);
  await page.goto(`/inventory/${vinOf(sandbox, ITEMS.complete)}`);
  // The text before editing, to which "Cancel" has to return after all that was typed.
  const before = await row(page, 'Source Name').textContent();
  await edit(page).click();
  const name = page.getByRole('textbox', { name: 'Source Name' });
  await name.fill('Typed in vain');
  sandbox.world.faults.add(refusedSave);
  await page.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByText('couldn’t be saved')).toBeVisible();
  await expect(name).toHaveValue('Typed in vain');

  await page.getByRole('link', { name: 'Inventory' }).click();
  // "No" means staying: the form must still be open with its text.
  await page.getByRole('dialog').getByRole('button', { name: 'No' }).click();
  await expect(name).toHaveValue('Typed in vain');
  await page
    .locator('inventory-details-save-cancel-bar')
    .getByRole('button', { name: 'Cancel' })
    .click();
  await expect(row(page, 'Source Name')).toHaveText(before ?? '');

  const disposition = page.getByLabel('Disposition');
  // The disposition is saved as soon as it is chosen, without "Update". When that save is refused,
  // the field has to fall back to this value instead of showing one that was never stored.
  const chosen = await disposition.inputValue();
  sandbox.world.faults.add(refusedSave);
  await disposition.selectOption('cpo');
  await expect(disposition).toHaveValue(chosen);
});

test('a vehicle about to be sold is locked, and an unknown one leads back to the list', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/);
  await logIn(page);
  const vin = vinOf(sandbox, ITEMS.saleUnderWay);
  // No method is given, so the fault already meets the loading of the vehicle. It holds once, and
  // "Try again" then gets the real answer.
  sandbox.world.faults.add({
    path: `/brontide/api/inventory/items/${vin}/`,
    status: 500,
    times: 1,
  });
  await page.goto(`/inventory/${vin}/gallery`);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.locator('inventory-item-read-only-alert')).toBeVisible();
  await expect(page.getByLabel('Disposition')).toBeDisabled();
  await expect(edit(page)).toHaveAttribute('aria-disabled', 'true');
  await page.goto(`/inventory/${vin}`);
  // The column has to be filled before the button is looked for, because in an empty column it
  // would be hidden in any case.
  await expect(column(page)).toContainText('Recondition Costs');
  await expect(button(page, 'Share on Marketplace')).toBeHidden();

  await page.goto('/inventory/UNKNOWN');
  await page.getByRole('button', { name: 'Browse Inventory' }).click();
  await expect(page).toHaveURL('/inventory-list');
});

test('a vehicle without an appraisal has no widgets, which would wait for one', async ({
  page,
  sandbox,
}) => {
  await beUser(page);
  await page.goto(`/inventory/${vinOf(sandbox, ITEMS.complete)}`);
  // Shows first that a vehicle with an appraisal has the column, so that its absence below says
  // something.
  await expect(page.locator('widget-column')).toBeVisible();
  await page.goto(`/inventory/${vinOf(sandbox, ITEMS.withoutAppraisal)}`);
  // Waits for the vehicle itself. Before it has loaded, a count of zero would prove nothing.
  await expect(row(page, 'Source Name')).toBeVisible();
  await expect(page.locator('widget-column')).toHaveCount(0);
});

/** A vehicle of Harbor Point Motors with such an offer. */
function vinWith(sandbox: Sandbox, state: string): string {
  const { world } = sandbox;
  // Takes the first offer whose state and dealership both match, the dealership being that of the
  // vehicle and not of the offer. If there is none, id 0 is looked up, and without such a vehicle
  // the result is an empty string.
  const offer = world
    .use(automationOffers)
    .find((one) => one.state === state && world.use(stock).get(one.vehicle_id)?.dealer_id === 101);
  return vinOf(sandbox, offer?.vehicle_id ?? 0);
}

test('a seller accepts an offer once, and learns on the list that it is cancelled', async ({
  page,
  sandbox,
}) => {
  const path = '/brontide/api/marketplace/automation/selling/*';
  // Keeps the acceptance open for 800 milliseconds, so that the second click of the double click
  // comes before the answer.
  sandbox.world.faults.add({ path: `${path}/accept/`, delay: 800 });
  // Four seconds leave time to return to the list, so that the outcome has to reach the seller
  // there and not on the vehicle's page.
  sandbox.world.faults.add({ path: `${path}/cancel/`, delay: 4000 });
  await beUser(page);
  await page.goto(`/marketplace-automation/selling/inventory/${vinWith(sandbox, 'pending')}`);
  await page.getByRole('button', { name: 'Accept Offer' }).dblclick();
  await page.getByRole('button', { name: 'Cancel Offer' }).click();
  await page.getByRole('button', { name: 'Back to the list' }).click();
  await expect(page.locator('notification')).toHaveText(/: Sale cancelled/);
  // Two clicks, one request: the second must not accept the offer again.
  expect(sandbox.world.journal.requests('/accept/', 'POST')).toHaveLength(1);
});

test('a seller reads an offer, then works on the appraisal of an accepted one', async ({
  page,
  sandbox,
}) => {
  await beUser(page);
  await page.goto(`/marketplace-automation/selling/inventory/${vinWith(sandbox, 'pending')}`);
  await expect(row(page, 'Source Name')).toBeVisible();
  await page.getByRole('tab', { name: 'Condition Report' }).click();
  await expect(page.locator('condition-reviewed-body')).toBeVisible();
  // The tab replaces the overview and doesn't merely stand beside it.
  await expect(page.locator('inventory-overview')).toHaveCount(0);

  await page.goto(`/marketplace-automation/selling/inventory/${vinWith(sandbox, 'accepted')}`);
  await expect(page.locator('appraisal-details')).toBeVisible();
  await page.getByText('Photo Gallery').first().click();
  await expect(page).toHaveURL(/\/selling\/inventory\/\w+\/gallery$/);
  // Opens what is still lacking for the sale. "Detailed condition" then leads into the appraisal,
  // and the first button of its bar has to lead back to where the sale can be completed.
  await button(page, 'Inspected & Complete Sale').click();
  await button(page, 'Detailed condition').click();
  await page.locator('appraisal-nav').getByRole('button').first().click();
  await expect(button(page, 'Inspected & Complete Sale')).toBeVisible();
});

test('a seller hears that a sale has run out when he asks what it lacks', async ({
  page,
  sandbox,
}) => {
  await beUser(page);
  await page.goto(`/marketplace-automation/selling/inventory/${vinWith(sandbox, 'accepted')}`);
  const complete = button(page, 'Inspected & Complete Sale');
  // The page must have read the offer while it was still good, otherwise the change below would be
  // seen on loading and not on the click.
  await expect(complete).toBeEnabled();
  // Sets the end of each accepted offer to 1970, which spares looking for the one on the screen.
  // The page isn't told, so it learns of it only by asking.
  for (const offer of sandbox.world.use(automationOffers).all) {
    if (offer.state === 'accepted') offer.expires = new Date(0).toISOString();
  }
  await complete.click();
  await expect(column(page)).toContainText('Sale cancelled');
});

test.describe('with a finger', () => {
  // tap() throws in a context without touch. KeptPage.take closes its page when this setting
  // differs from the one before, so these tests don't share a page with those that use a mouse.
  test.use({ hasTouch: true });

  test('the tools open over all that follows', async ({ page, sandbox }) => {
    await logIn(page);
    await page.goto(`/inventory/${vinOf(sandbox, ITEMS.complete)}`);
    await page.locator('tools').getByRole('button').first().tap();
    await page.locator('tools-menu').getByRole('button', { name: 'Email' }).tap();
    await expect(page.getByRole('dialog')).toBeVisible();
  });

  test('each thing that a listing lacks leads to its own place', async ({ page, sandbox }) => {
    await logIn(page);
    await page.goto(`/inventory/${vinOf(sandbox, ITEMS.complete)}`);
    await button(page, 'Share on Marketplace').tap();
    // The missing condition is an entry that can be pressed and leads to the appraisal, not to a
    // place on the vehicle's page.
    await button(page, 'Detailed condition').tap();
    await expect(page).toHaveURL(/\/appraisal\/\d+/);
  });
});

test('a vehicle in stock leads to its detailed condition, and to its listing', async ({
  page,
  sandbox,
}) => {
  const vin = vinOf(sandbox, ITEMS.complete);
  await logIn(page);
  // Holds back the requests for the vehicle until release is called, so that the press below
  // surely falls into the loading.
  const release = await hold(page, /\/tolvan\/vehicle\//);
  await page.goto(`/inventory/${vin}`);
  // What is pressed while the vehicle loads stays.
  await button(page, 'Share on Marketplace').click();
  // Noted here because the listing is tied to this appraisal further down.
  const id = sandbox.world.use(stock).get(ITEMS.complete)?.appraisal_id;
  release();
  // The first digit may not be zero, so "$0" doesn't pass for an appraised price.
  await expect(column(page)).toContainText(/Appraised Price\s*\$[1-9]/);
  await button(page, 'Detailed condition').click();
  await page.getByRole('button', { name: 'Detailed', exact: true }).click();
  await page.goBack();
  // Having seen the photos' entry, the test knows that the list of what is lacking is there. Only
  // then does the absence of "Detailed condition" mean that this point is settled.
  await expect(button(page, 'Upload 6 more photos')).toBeVisible();
  await expect(button(page, 'Detailed condition')).toBeHidden();

  // Ties the user's own listing to this vehicle's appraisal by changing the stored record in
  // place. The open page has read the earlier state, hence the reload.
  Object.assign(sandbox.world.use(listings).get(LISTINGS.own)!, { appraisal_id: id });
  await page.reload();
  await page.locator('listing-status-bar').getByRole('button', { name: 'View listing' }).click();
  // The pattern has no end mark, so the address may go on after the listing's id.
  await expect(page).toHaveURL(new RegExp(`/appraisal/${id}/marketplace/${LISTINGS.own}`));
  await page.locator('appraisal-nav').getByRole('button').first().click();
  // Going back from the listing has to end at the vehicle, although the listing's address lies
  // under the appraisal.
  await expect(page).toHaveURL(new RegExp(`/inventory/${vin}`));
});
