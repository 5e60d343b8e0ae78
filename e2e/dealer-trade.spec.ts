/*
 * Plays through the trade between dealers: listing and buying on the marketplace, bidding,
 * recording a purchase and sending a vehicle to SmartAuction. Most steps happen in the action
 * column beside the appraisal, reached by its buttons or directly by the ctaView parameter in the
 * address. Buttons that commit the dealer stay disabled until the form is complete or the box is
 * ticked, and the tests check this before they go on. Changes made straight in the sandbox play
 * the part of a colleague, and its journal proves which requests were sent.
 */
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { manualBids } from '../sandbox/seeds/marketplace-automation.ts';
import { MarketplaceErrorCode } from '../src/app/trade/marketplace/model/codes.ts';
import { button, column, confirmDetails } from './action-column.ts';
import { beUser, expect, logIn, test } from './fixtures.ts';

test('one dealer lists a vehicle and another one buys it', async ({ page, browser, baseURL }) => {
  // A context of its own keeps the buyer's session apart from the seller's, so both can be logged
  // in at once. It gets the baseURL so that relative addresses work there too.
  const context = await browser.newContext({ baseURL });
  const buyer = await context.newPage();
  await Promise.all([logIn(page), logIn(buyer, 'single')]);
  await page.goto(`/appraisal/${CASES.readyToSell}`);
  await button(page, 'Share on Marketplace').click();
  await confirmDetails(page);
  await button(page, 'Next').click();
  await expect(column(page)).toContainText('Share with');
  await button(page, 'Next').click();
  // The price and the title status are still missing, so this step may not be passed yet.
  await expect(button(page, 'Next')).toBeDisabled();
  await column(page).getByLabel('Instant Purchase Price').fill('12000');
  await column(page).getByLabel('Title status').selectOption({ label: 'Payoff' });
  await button(page, 'Next').click();
  await expect(button(page, 'Submit')).toBeDisabled();
  await column(page).getByRole('checkbox').click();
  await button(page, 'Submit').click();
  await page.waitForURL(/marketplace\/\d+/);
  await expect(button(page, 'Remove from marketplace')).toBeVisible();

  // The number of the listing is known only from the seller's address, so the buyer opens the same
  // path.
  await buyer.goto(new URL(page.url()).pathname);
  await expect(column(buyer)).toContainText('Dana Whitfield');
  await button(buyer, 'Buy Now').click();
  await expect(column(buyer)).toContainText('for $12,000');
  // The confirmation has a button of the same name as the one that led to it; this one waits for
  // the box to be ticked.
  await expect(button(buyer, 'Buy Now')).toBeDisabled();
  await column(buyer).getByRole('checkbox').click();
  await button(buyer, 'Buy Now').click();
  await expect(column(buyer)).toContainText('Successfully Purchased');
  await button(buyer, 'Back').click();
  await expect(column(buyer)).toContainText('Henry Osei (you)');
  await context.close();

  // The seller's page was loaded before the sale, so it is loaded again to show the buyer's name
  // and the new state.
  await page.reload();
  await expect(column(page)).toContainText('Henry Osei');
  await expect(column(page)).toContainText('Sold');
  await expect(button(page, 'Remove from marketplace')).toBeHidden();
});

test('a vehicle that may not be listed stays at the choice of its audience', async ({
  page,
  sandbox,
}) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.readyToSell}?ctaView=shareOnMarketplaceAudience`);
  // The refusal comes with status 200 and is told by is_valid alone, so the page has to read the
  // body. After this one answer the same Next goes through to the price.
  const refusal = { is_valid: false, messages: [MarketplaceErrorCode.ObdDisabled], data: null };
  const path = '/brontide/api/marketplace/listing/validate/';
  sandbox.world.faults.add({ path, status: 200, body: refusal, times: 1 });
  await button(page, 'Next').click();
  await expect(column(page).getByRole('alert')).toContainText('scanning is off');
  await expect(column(page)).toContainText('Share with');
  await button(page, 'Next').click();
  await expect(column(page).getByLabel('Instant Purchase Price')).toBeVisible();
});

test('a dealer bids on a vehicle, also across the end of his session, and withdraws', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/401/, /status/);
  // Runs once before and once after the new login. The box has to be ticked both times, since the
  // agreement isn't carried over as the amount is.
  const placeBid = async () => {
    await expect(button(page, 'Place bid')).toBeDisabled();
    await column(page).getByRole('checkbox').click();
    await button(page, 'Place bid').click();
  };
  await beUser(page);
  // The customer of another vehicle was shown his offer before.
  await page.goto(`/appraisal/${CASES.readyToSell}`);
  await page.locator('[data-qa=consumer-mode-toggle]').first().click();
  // The offer now fills the column of this appraisal; it must not stand in the way when another
  // vehicle is opened for a bid.
  await expect(column(page)).toContainText('Review Your Offer');
  await page.locator('[data-qa=marketplace-automation-link]').click();
  await page.getByRole('button', { name: 'Open panel' }).click();
  await page.getByRole('button', { name: 'Wholesale Search' }).click();
  await page.locator('generic-row').nth(3).click();
  await button(page, 'Manual Bid on Vehicle').click();
  await column(page).getByLabel('Your bid').fill('21500');
  await column(page).getByLabel('Bid expires in').fill('2');
  const expired = { status: 401, body: { code: 'token_expired' }, times: 1 };
  // Added after the form is filled, so the expired session strikes when the bid is placed and not
  // while the page loads.
  sandbox.world.faults.add({ path: '/brontide/api/marketplace/automation/*', ...expired });
  await placeBid();
  await page.getByLabel('Password', { exact: true }).fill('test-drive');
  await page.getByLabel('Email').fill('manager@quorvane.test');
  await page.getByRole('button', { name: 'Sign In' }).click();
  await button(page, 'Manual Bid on Vehicle').click();
  // Typed as 21500 before the login, the amount is back afterwards and shown with its separator.
  await expect(column(page).getByLabel('Your bid')).toHaveValue('21,500');
  await placeBid();
  await expect(column(page)).toContainText('Highest bid (yours)$21,500');
  await button(page, 'Withdraw Bid').click();
  await expect(column(page)).toContainText('Withdrawn by Dana Whitfield');
  await expect(button(page, 'Edit Bid')).toBeHidden();
});

test('who was outbid must bid more than the others', async ({ page, sandbox }) => {
  // Looks for the bid by its state instead of a fixed id. If the seeds had none, the address would
  // contain 'undefined' and the test would fail at 'Outbid'.
  const lost = sandbox.world.use(manualBids).find(({ state }) => state === 'outbid');
  await beUser(page);
  await page.goto(`/appraisal/${lost?.appraisal_id}?ctaView=marketplaceAutomationBidDetails`);
  await expect(column(page)).toContainText('Outbid');
  await button(page, 'Edit Bid').click();
  // Only the expiry changes, so the old amount stays below the highest bid. Ticking the box must
  // not be enough to place it.
  await column(page).getByLabel('Bid expires in').fill('3');
  await column(page).getByRole('checkbox').click();
  await expect(column(page).getByRole('alert')).toContainText('Enter a higher amount');
  await expect(button(page, 'Place bid')).toBeDisabled();
  await column(page).getByLabel('Your bid').fill('99000');
  // The tick from before still holds, so the higher amount alone enables the button.
  await button(page, 'Place bid').click();
  await expect(column(page)).toContainText('Bid placed');
});

test('a purchase that could not be saved can be recorded again', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/);
  await beUser(page);
  await page.goto(`/appraisal/${CASES.detailed}`);
  // A mark of the failure joins the name.
  const action = column(page).getByRole('button', { name: 'Mark as Purchased' });
  const purchase = async () => {
    await action.click();
    await expect(button(page, 'Confirm Purchased')).toBeDisabled();
    await column(page).getByPlaceholder('$0').fill('12500');
    await button(page, 'Confirm Purchased').click();
  };
  await expect(action).toBeVisible();
  const path = `/tolvan/quorprice/appraisal/${CASES.detailed}`;
  // The delay of 2.5 seconds gives time to reach the list before the failure arrives, so the
  // message has to find the user on another page.
  sandbox.world.faults.add({ path, method: 'PATCH', status: 500, delay: 2500, times: 1 });
  const failed = page.getByText('The purchase was not saved');
  await purchase();
  // Whoever is at the list by then hears of it there.
  await page.getByRole('navigation').getByRole('button', { name: 'Appraisals' }).click();
  await expect(failed).toBeVisible();
  await page.goto(`/appraisal/${CASES.detailed}`);
  // The fault was spent on the first attempt, so the same steps now succeed on the freshly loaded
  // page.
  await purchase();
  await expect(column(page)).toContainText('This vehicle was purchased for $12,500');
  const stored = sandbox.world.use(appraisals).get(CASES.detailed);
  // The amount typed as text has to be stored as a number.
  expect(stored).toMatchObject({ is_acquired: 1, purchase_price: 12500 });
  await button(page, 'Back').click();
  await expect(button(page, 'Condition Report')).toBeVisible();
  await expect(action).toBeHidden();
});

test('SmartAuction gets the vehicle once the dealer has agreed', async ({ page, sandbox }) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.raisedOffer}?ctaView=sendToSmartAuction`);
  await expect(button(page, 'Submit')).toBeDisabled();
  await column(page).getByRole('checkbox').click();
  await button(page, 'Submit').click();
  await expect(column(page)).toContainText('Pending submission to smart auction for $');
  expect(sandbox.world.use(appraisals).get(CASES.raisedOffer)?.pushedToSmartAuction).toBe(1);
  // Takes the first push from the journal; without one, push is undefined and the check of its
  // body fails.
  const [push] = sandbox.world.journal.requests('/smartauction/push/');
  expect(push?.body).toMatchObject({ smart_auction_dealer_id: 'SA-40112' });
  await button(page, 'Back').click();
  await expect(button(page, 'Condition Report')).toBeVisible();
});

test('SmartAuction gets a vehicle once, also from two desks', async ({ page, sandbox }) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.raisedOffer}?ctaView=sendToSmartAuction`);
  await column(page).getByRole('checkbox').click();
  // The colleague's push comes after the page was loaded and the box ticked, so Submit is still
  // offered and has to look at the current state first.
  sandbox.world.use(appraisals).change(CASES.raisedOffer, { pushedToSmartAuction: 1 });
  await button(page, 'Submit').click();
  await expect(column(page)).toContainText('Pending submission to smart auction for $');
  // The column reads the same as after a real submission, so only the journal can show that
  // nothing was sent a second time.
  expect(sandbox.world.journal.requests('/smartauction/push/')).toEqual([]);
});

test('an offer that a buying rule raised leads to the rule', async ({ page }) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.raisedByRule}`);
  await expect(column(page)).toContainText('offered less than $1,000');
  await expect(column(page)).toContainText('+$350 by the buying rule');
  // The button is looked for inside the agreement text, since the column holds others; it has to
  // lead to the rules engine.
  await column(page).locator('dealer-service-agreement-content').getByRole('button').click();
  await expect(page).toHaveURL(/marketplace-automation\/rules-engine\//);
});
