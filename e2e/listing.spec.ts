/*
 * Follows a marketplace listing through its life, as buyer and as seller: finding, offering,
 * removing, buying, expiring and being invited to it. The tests act through the page, but change
 * the sandbox's records directly to play a colleague, a faster buyer or the passing of time. Such
 * changes come after the page has shown the old state, because the point is how it copes with data
 * that has become outdated. Results are read from the page, from the stored listings, and from the
 * journal of requests where it matters how often something was sent.
 */
import type { Locator, Page } from '@playwright/test';
import { startSession } from '../sandbox/core/session.ts';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { inventoryItems } from '../sandbox/seeds/inventory-pricing.ts';
import { ITEMS } from '../sandbox/seeds/inventory.ts';
import { LISTINGS, listings } from '../sandbox/seeds/marketplace.ts';
import { people } from '../sandbox/seeds/people.ts';
import { stock } from '../sandbox/seeds/stock.ts';
import type { Sandbox } from '../sandbox/server.ts';
import { beUser, expect, test } from './fixtures.ts';

const price = (page: Page) => page.locator('marketplace-price-status');
const actions = (page: Page) => page.locator('dynamic-actions-navigation');
const next = (page: Page) => actions(page).getByRole('button', { name: 'Next' });
/**
 * Ids of two seeded people, who serve as the seller and the invited guest in the test of the
 * invitation.
 */
const [MANAGER, SINGLE] = [1, 60];

test('a buyer opens a listing from the list, sees price and countdown and goes back', async ({
  page,
  sandbox,
}) => {
  // The expected price comes from the stored listing, so the test follows the seeds when they
  // change.
  const listing = sandbox.world.use(listings).get(LISTINGS.onSale);
  await beUser(page, 'buyer');
  await page.goto('/marketplace/listings/active');
  const tiles = page.locator('marketplace-grid-tile');
  // Searching for the VIN narrows the list to one tile. The click below needs that, since
  // Playwright refuses to click a locator with several matches.
  await page.getByPlaceholder('Search').fill(sandbox.world.use(appraisals).get(7001)?.vin ?? '');
  await page.keyboard.press('Enter');
  await expect(tiles).toHaveCount(1);
  await tiles.click();

  await expect(page).toHaveURL(/\/appraisal\/7001\/marketplace\/811\?/);
  await expect(price(page)).toContainText(`$${listing?.offer_price.toLocaleString('en-US')}`);
  // Matches days and hours, such as “2d 5h”. With two-digit days, as in “12d 5h”, it finds the “2d
  // 5h” inside.
  await expect(price(page)).toContainText(/\dd \d+h/);
  await expect(page.locator('condition-reviewed-header')).toContainText('by Carla Jimenez');
  await expect(page.getByLabel('Odometer', { exact: true })).toHaveCount(0);

  await page.getByLabel('Close appraisal').click();
  await expect(page).toHaveURL(/\/marketplace\/listings\/active/);
});

test('a buyer never sees the panels of the seller, however slow the listing is', async ({
  page,
  sandbox,
}) => {
  // Holding the listing back for three seconds stretches the time in which the page doesn't know
  // yet what it is going to show.
  sandbox.world.faults.add({ path: '*/marketplace/listing/*', delay: 3000 });
  // The watcher is installed before the page's own scripts run and looks after every batch of
  // changes to the document. A panel that shows up briefly and vanishes would escape a check made
  // at the end, so its appearance is noted in the session storage.
  await page.addInitScript(() => {
    const look = () => {
      const column = document.querySelector('dynamic-actions-navigation')?.textContent ?? '';
      const isSeen = document.querySelector('odometer-panel') || column.includes('Base Price');
      if (isSeen) sessionStorage.setItem('panel', 'seen');
    };
    new MutationObserver(look).observe(document, { childList: true, subtree: true });
  });
  await beUser(page, 'buyer');
  await page.goto(`/appraisal/7001/marketplace/${LISTINGS.onSale}`);
  // The price proves that the delayed listing has arrived. Reading the note any earlier would miss
  // a panel that appears while waiting.
  await expect(price(page)).toContainText('$');
  expect(await page.evaluate(() => sessionStorage.getItem('panel'))).toBeNull();
});

/**
 * Goes through the first three steps of the form and ticks the box of the fourth, but doesn't
 * submit. Callers change records between this and the submit. It expects a page where the vehicle
 * can be shared.
 */
async function fillShareForm(page: Page) {
  await actions(page).getByRole('button', { name: 'Share on Marketplace' }).click();
  for (const detail of ['Trim', 'Odometer', 'Condition Disclosures']) {
    await actions(page).getByRole('checkbox', { name: detail }).click();
  }
  await next(page).click();
  await expect(actions(page).getByRole('radio', { name: 'Public' })).toBeChecked();
  await next(page).click();
  // No other price is entered in these tests, and they use 15,500 later to find the new listing,
  // whose id they don't know.
  await actions(page).getByPlaceholder('$0').fill('15500');
  await actions(page).getByRole('combobox').first().selectOption('Payoff');
  await next(page).click();
  await actions(page).getByRole('checkbox').click();
}
const submit = (page: Page) => actions(page).getByRole('button', { name: 'Submit' });

test('a vehicle is offered in four steps and taken back', async ({ page, sandbox }) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.readyToSell}`);
  await fillShareForm(page);
  // By a colleague's reading it is worth less than that.
  const reading = { odometer: 190_000, odometer_adj: -9000 };
  // The value drops while the filled form is open, so the first submit isn't the end: a further
  // field has to be filled in and confirmed before the second submit makes the offer.
  sandbox.world.use(appraisals).change(CASES.readyToSell, reading);
  await submit(page).click();
  await actions(page).getByPlaceholder('new tires').fill('New tires');
  await next(page).click();
  await submit(page).click();

  await expect(price(page)).toContainText('$15,500');
  await actions(page).getByRole('button', { name: 'Remove from marketplace' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Yes' }).click();
  await expect(price(page)).toContainText('Removed');
  // The page showing “Removed” isn't enough; the stored listing must belong to this appraisal and
  // carry the new status too.
  const listing = sandbox.world.use(listings).find((one) => one.offer_price === 15_500);
  expect(listing).toMatchObject({ appraisal_id: CASES.readyToSell, title_status: 10, status: 20 });
});

test('no vehicle is offered whose sale has begun since the form was opened', async ({
  page,
  sandbox,
}) => {
  const { world } = sandbox;
  const vin = world.use(appraisals).get(CASES.readyToSell)?.vin ?? '';
  // Appraisal and stock item are linked in both directions, so that the two addresses below open
  // the same vehicle, once as an appraisal and once as inventory.
  world.use(appraisals).change(CASES.readyToSell, { inventory_item_id: ITEMS.complete });
  world.use(stock).change(ITEMS.complete, { vin, appraisal_id: CASES.readyToSell });
  await beUser(page);
  for (const path of [`/appraisal/${CASES.readyToSell}`, `/inventory/${vin}`]) {
    // The round before has left the item read-only, so it is opened up again; otherwise the form
    // couldn't be filled in the second round.
    world.use(inventoryItems).change(ITEMS.complete, { read_only: false });
    await page.goto(path);
    await fillShareForm(page);
    // The sale begins between filling in and submitting, so the page has to find out at the submit
    // and can't rely on what it loaded.
    world.use(inventoryItems).change(ITEMS.complete, { read_only: true });
    await submit(page).click();
    await expect(actions(page)).toContainText('A sale of this vehicle is pending.');
    await expect(actions(page).getByRole('button', { name: 'Share on' })).toBeHidden();
  }
  // Checked after both rounds, so neither way in may have stored a listing at this price.
  expect(world.use(listings).find((one) => one.offer_price === 15_500)).toBeUndefined();
});

/**
 * Opens the purchase and ticks the agreement, but leaves the purchase itself to the caller, who
 * may first change the listing.
 */
const agreeToBuy = async (page: Page) => {
  await actions(page).getByRole('button', { name: 'Buy Now' }).click();
  await actions(page).getByRole('checkbox').click();
};
/**
 * Matching by name ignores case, so the button that opens the purchase would fit as well. Use it
 * after agreeToBuy, when the form is open.
 */
const buyNow = (page: Page) => actions(page).getByRole('button', { name: 'Buy now' });
const back = (page: Page) => actions(page).getByRole('button', { name: 'Back' });
/**
 * Counts the purchases that were really sent to the sandbox, whatever the page says about them.
 */
const purchases = (sandbox: Sandbox) => sandbox.world.journal.requests('purchase', 'POST');

test('a vehicle is bought, unless somebody was faster', async ({ page, sandbox }) => {
  await beUser(page, 'buyer');
  await page.goto(`/appraisal/7001/marketplace/${LISTINGS.onSale}`);
  await agreeToBuy(page);
  // Two quick clicks must lead to one request, which the journal shows below.
  await buyNow(page).dblclick();
  await expect(actions(page)).toContainText('Successfully Purchased');
  expect(purchases(sandbox)).toHaveLength(1);
  await back(page).click();
  await expect(actions(page)).toContainText('Theo Marchetti (you)');

  await page.goto(`/appraisal/7004/marketplace/${LISTINGS.aboveTarget}`);
  await expect(price(page)).toBeVisible();
  // Somebody else buys it while this buyer is looking at it: the page still shows the old state
  // until the purchase is tried.
  sandbox.world.use(listings).change(LISTINGS.aboveTarget, { status: 10 });
  await agreeToBuy(page);
  await buyNow(page).click();
  await expect(actions(page)).toContainText('Unable to Purchase');
  await expect(price(page)).toContainText('Sold');
  // Still the one from the first vehicle, so the second attempt ended before a purchase was sent.
  expect(purchases(sandbox)).toHaveLength(1);
});

test('a vehicle is bought at the price agreed to, also when the reply gets lost', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/ERR_FAILED|Failed to fetch/);
  await beUser(page, 'buyer');
  await page.goto(`/appraisal/7004/marketplace/${LISTINGS.aboveTarget}`);
  await agreeToBuy(page);
  // The price rises after the buyer has agreed to the old one. The page has to name the new price
  // and must not send a purchase at either.
  sandbox.world.use(listings).change(LISTINGS.aboveTarget, { offer_price: 30_000 });
  await buyNow(page).click();
  await expect(actions(page)).toContainText('It now costs $30,000');
  expect(purchases(sandbox)).toHaveLength(0);

  // The request is passed on and its reply thrown away. The sandbox has thus carried out the
  // purchase, while the page sees a failed connection, which accounts for the console errors
  // expected above.
  await page.route('**/purchase/', async (route) => {
    await route.fetch();
    await route.abort();
  });
  // Going back brings up the agreement with the new price, and the box has to be ticked anew, so
  // consent to the old price doesn't carry over.
  await back(page).click();
  await expect(actions(page)).toContainText('for $30,000');
  await actions(page).getByRole('checkbox').click();
  await buyNow(page).click();
  await expect(actions(page)).toContainText('Successfully Purchased');
  // The page must learn of its success in some way other than by sending the purchase again, which
  // would make this two.
  expect(purchases(sandbox)).toHaveLength(1);
});

test('says what was not done, and that a listing could not be loaded', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/404|500/, /Error removing listing/, /Failed to fetch listing/);
  await beUser(page);
  await page.goto('/appraisal/5014/marketplace/801');
  // Returns the fault, so that a caller can take back this one and leave others in place.
  const fail = (path: string) =>
    sandbox.world.faults.add({ path: `/brontide/api/marketplace/listing/${path}`, status: 500 });
  const fault = fail('801/remove/');
  const remove = async () => {
    await actions(page).getByRole('button', { name: 'Remove from marketplace' }).click();
    await page.getByRole('dialog').getByRole('button', { name: 'Yes' }).click();
  };
  await remove();
  await expect(actions(page)).toContainText('The listing was not removed');
  // Back leaves the message and returns to the actions, where the same removal is tried again, now
  // without the fault.
  await back(page).click();
  sandbox.world.faults.remove(fault);
  await remove();
  await expect(price(page)).toContainText('Removed');

  const missing = page.locator('listing-not-loaded');
  fail(`${LISTINGS.onSale}/`);
  await page.goto(`/appraisal/7001/marketplace/${LISTINGS.onSale}`);
  await expect(missing).toContainText('could not be loaded');
  await expect(page.getByLabel('Odometer', { exact: true })).toHaveCount(0);
  sandbox.world.faults.clear();
  await missing.getByRole('button').click();
  await expect(price(page)).toContainText('$');
  // The element itself stays in the page and just loses its content, so it is checked for being
  // empty, not for being absent.
  await expect(missing).toBeEmpty();
  // A listing that doesn't exist gets a different message from one whose loading failed, since
  // trying again wouldn't help here.
  await page.goto('/appraisal/7001/marketplace/99999');
  await expect(missing).toContainText('no longer there');
});

test('an appraisal leads its seller to the listing and back', async ({ page }) => {
  await beUser(page);
  await page.goto('/appraisal/5014');
  await page.getByRole('button', { name: 'View listing' }).click();
  await expect(page).toHaveURL(/\/appraisal\/5014\/marketplace\/801/);
  await expect(price(page)).toBeVisible();
  // At the width of a phone a bar with one link leads to the actions, and its text tells whether
  // they concern a listing.
  await page.setViewportSize({ width: 390, height: 844 });
  const phoneBar = page.locator('appraisal-actions-tab-link');
  await expect(phoneBar).toHaveText('Review listing');
  // This mode hides the listing, so the price goes, the bar falls back to its general text, and
  // the invoice opened below must not mention the listing either.
  await page.locator('[data-qa=consumer-mode-toggle]').click();
  await expect(price(page)).toHaveCount(0);
  await expect(phoneBar).toHaveText('Actions');
  await page.getByRole('button', { name: 'Tools' }).click();
  await page.getByText('Used Car Invoice').click();
  await expect(page.locator('[data-qa=cr-offer]')).toHaveText('$20,350');
  await expect(page.locator('condition-report')).not.toContainText(/Listing|Purchase Price/);
  await page.goBack();
  await page.getByLabel('Close appraisal').click();
  await expect(page).toHaveURL(/\/appraisal\/5014$/);
  await expect(page.getByLabel('Odometer', { exact: true })).toBeVisible();
});

test.describe('a listing that runs out before its seller’s eyes', () => {
  // Opens the page with a listing that is about to end and lets it end there. The sign is
  // something visible only while the listing runs; waiting for it makes sure that the page has
  // seen it running before time moves on.
  const letRunOut = async (page: Page, { world }: Sandbox, path: string, sign: Locator) => {
    const endIn = (seconds: number) => {
      const expired = new Date(Date.now() + 1000 * seconds).toISOString();
      world.use(listings).change(LISTINGS.own, { expired });
    };
    endIn(120);
    // The browser's clock has to be replaced before the page loads, so that its countdown runs on
    // the clock that is moved later.
    await page.clock.install();
    await beUser(page);
    await page.goto(`/appraisal/${CASES.onMarketplace}${path}`);
    await expect(sign).toBeVisible();
    // The faked clock works in the browser alone. The stored listing must therefore end as well,
    // or the sandbox would still report it as running.
    endIn(0);
    // The page knows of an end 120 seconds after the start. Setting its time 150 seconds ahead
    // puts it at least 30 seconds past that.
    await page.clock.setSystemTime(Date.now() + 150_000);
  };

  test('lets him offer the vehicle again', async ({ page, sandbox }) => {
    const remove = actions(page).getByRole('button', { name: 'Remove' });
    await letRunOut(page, sandbox, `/marketplace/${LISTINGS.own}`, remove);
    await actions(page).getByRole('button', { name: 'Relist vehicle' }).click();
    // Offering again makes a new listing, so the address must no longer end in the old id.
    await expect(page).not.toHaveURL(new RegExp(`/${LISTINGS.own}$`));
  });

  test('lets him change its appraisal', async ({ page, sandbox }) => {
    const manage = actions(page).getByRole('button', { name: 'Manage' });
    await letRunOut(page, sandbox, '', manage);
    await expect(page.getByLabel('Odometer', { exact: true })).toBeEnabled();
    await expect(actions(page).getByRole('button', { name: 'Get Instant Offer' })).toBeVisible();
  });
});

test('an invitation leads through the login to the listing', async ({ page, sandbox }) => {
  const { world, url } = sandbox;
  const seller = world.use(people).get(MANAGER);
  const guest = world.use(people).get(SINGLE);
  if (!seller || !guest) throw new Error('The seeds lack a seller or a guest.');
  // The list of members is emptied first, so that the guest gets in through this invitation and
  // not through an earlier one.
  world.use(listings).change(LISTINGS.ownPrivate, { members: [] });
  // The invitation is sent straight to the interface in the seller's name, which leaves the
  // browser without a login for the guest's visit.
  await page.request.post(
    `${url}/brontide/api/marketplace/listing/${LISTINGS.ownPrivate}/members/`,
    {
      headers: { Authorization: `Token ${startSession(world, seller, 'seller').id}` },
      data: { emails: [guest.email] },
    },
  );

  // The link is taken from the mail to the guest, as a real recipient would do.
  const link = world.outbox.last(guest.email)?.link ?? '';
  await page.goto(link);
  await page.getByRole('button', { name: 'Sign In' }).click();
  await page.waitForURL(/auth\/login/);
  await page.getByLabel('Email').fill(guest.email);
  await page.getByLabel('Password', { exact: true }).fill('test-drive');
  await page.getByRole('button', { name: 'Sign In' }).click();
  const listing = /\/appraisal\/5050\/marketplace\/803\?/;
  // The login in between must not lose the target: the guest ends up at the listing and not at a
  // start page.
  await expect(page).toHaveURL(listing);
  await expect(price(page)).toBeVisible();

  // Whoever is logged in gets there at once.
  await page.goto('/report/active');
  await page.goto(link);
  await expect(page).toHaveURL(listing);
});
