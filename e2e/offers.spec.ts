/*
 * Drives the action column of an appraisal: accepting an instant offer, raising an offer, setting
 * a dealer value and writing to the customer. The tests act through the page and, where something
 * is saved, compare it with the record in the sandbox's world. Faults queued in that world make a
 * call fail once, and direct changes to a record play a colleague who works at the same time.
 */
import type { Page } from '@playwright/test';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { offerMessages } from '../sandbox/seeds/offer-messages.ts';
import { APPRAISAL_STATUSES } from '../src/app/vehicle/record/model/codes.ts';
import { button, column } from './action-column.ts';
import { beUser, expect, hold, test } from './fixtures.ts';

/**
 * Fills in the first step and goes on to the next. The checkbox is clicked, not set, so it has to
 * be unchecked beforehand; the caller makes sure of that after a refusal before it comes here
 * again.
 */
async function confirmOffer(page: Page) {
  await column(page).getByLabel('Title status').selectOption('Payoff');
  await column(page).getByRole('checkbox').click();
  await button(page, 'Next').click();
}

test('an offer that was refused at first is taken at the second try', async ({ page, sandbox }) => {
  const stored = () => sandbox.world.use(appraisals).get(CASES.readyToSell);
  await beUser(page);
  await page.goto(`/appraisal/${CASES.readyToSell}`);
  await button(page, 'Get Instant Offer').click();
  await expect(button(page, 'Next')).toBeDisabled();
  await confirmOffer(page);
  await column(page).getByText('Drop off').click();
  // Choosing Drop off isn't enough by itself: the button stays disabled until a location is chosen
  // too.
  await expect(button(page, 'Get Instant Offer')).toBeDisabled();
  await column(page).getByLabel('Drop-off location').selectOption('Dayton Yard');
  await expect(column(page)).toContainText('1200 Stanley Ave');

  // The refusal arrives with HTTP status 200 and shows itself by the status 1 in the body, so the
  // page has to read the body to notice it. The fault is used up after one call, which lets the
  // second try through.
  const refusal = { status: 1, data: 'The title has to be in hand.' };
  const acceptance = '/tolvan/tradedesk/acceptoffer';
  sandbox.world.faults.add({ path: acceptance, status: 200, body: refusal, times: 1 });
  // Holding the reply back keeps the pending text on the page long enough to be checked, and
  // answer() releases it. The hold has to be in place before the click that sends the call.
  const answer = await hold(page, /\/tradedesk\/acceptoffer/);
  await button(page, 'Get Instant Offer').click();
  await expect(column(page)).toContainText('Pending Instant Offer');
  answer();
  await expect(column(page).getByRole('alert')).toContainText(refusal.data);
  await expect(column(page).getByRole('checkbox')).not.toBeChecked();
  // The desk is told that the vehicle isn't sold.
  const told = () => sandbox.world.journal.requests('tradedesk/vehicle', 'PUT');
  // The call may follow later than the alert, hence the poll. Until it comes, told()[0] is
  // undefined and the comparison is simply tried again.
  await expect.poll(() => told()[0]?.body).toEqual({ offerType: null });

  await confirmOffer(page);
  await button(page, 'Get Instant Offer').click();
  await expect(column(page)).toContainText('Successfully Submitted');
  // count() doesn't wait, so it has to come after the success text has been awaited.
  expect(await page.getByText(refusal.data).count()).toBe(0);
  // Drop off and its location were chosen before the refusal and not again afterwards, so the 0
  // and the 2 also show that the choice outlasted the failed try.
  expect(stored()).toMatchObject({
    status: APPRAISAL_STATUSES.ACCEPTED,
    titleStatus: 10,
    transportation_pickup: 0,
    dropoff_location_id: 2,
  });
  await button(page, 'Back').click();
  await expect(button(page, 'Condition Report')).toBeVisible();
  await expect(button(page, 'Get Instant Offer')).toBeHidden();
});

test('a vehicle that has to be looked at first gets no offer, and says why', async ({ page }) => {
  const review = 'The condition of this vehicle needs further review';
  const notice = page.getByRole('alert').filter({ hasText: review });
  const flunked = page.getByRole('checkbox', { name: 'Flunked Shop' });
  const panelTop = async () => (await page.locator('odometer-panel').boundingBox())?.y;
  await beUser(page);
  await page.goto(`/appraisal/${CASES.readyToSell}`);
  await expect(button(page, 'Get Instant Offer')).toBeVisible();
  const top = await panelTop();
  await flunked.click();
  await expect(notice).toBeVisible();
  // The notice may not push the page down: the panel has to stay at the very same height as before
  // the click.
  expect(await panelTop()).toBe(top);
  await expect(button(page, 'Get Instant Offer')).toBeHidden();
  // It leads to the dealership's chat: nothing for a customer.
  await page.getByRole('button', { name: 'Show the customer’s view' }).click();
  await expect(notice).toBeHidden();
  await page.getByRole('button', { name: 'Show the dealer’s view' }).click();
  await expect(notice).toBeVisible();
  await flunked.click();
  await expect(notice).toBeHidden();
  await expect(button(page, 'Get Instant Offer')).toBeVisible();
});

test('an offer is raised in two steps, and the customer hears of it', async ({ page, sandbox }) => {
  const stored = () => sandbox.world.use(appraisals).get(CASES.raisedOffer);
  // Read before the page changes anything, since the expected sums start from the old trade. The
  // default in the destructuring covers undefined but not null, hence the further ?? 0 below.
  const { trade = 0, email } = stored() ?? {};
  await beUser(page);
  await page.goto(`/appraisal/${CASES.raisedOffer}?ctaView=increaseOfferPricing`);
  await column(page).getByLabel('Increase offer by').fill('1200');
  await column(page).getByRole('checkbox').click();
  // Formatted as the page shows it: a trade of 15,000 would give $16,200.
  const raised = `$${((trade ?? 0) + 1200).toLocaleString('en-US')}`;
  await expect(column(page)).toContainText(raised);
  // The second press of a double click doesn't send what the next step shows.
  await button(page, 'Next').dblclick({ delay: 80 });
  await column(page).getByPlaceholder('Add a message of your own').fill('Come by any time.');
  // On some phones a press on a button leaves the field entered.
  await button(page, 'Send').dispatchEvent('click');
  await expect(column(page)).toContainText('Successfully sent Offer');
  expect(stored()).toMatchObject({ trade: (trade ?? 0) + 1200, advanceBid: 2700 });
  const message = sandbox.world.outbox.last(email ?? '');
  // The customer's message has to begin with the dealer's own words. The s flag lets the dots run
  // across line breaks, as the standard text follows further down.
  expect(message?.body).toMatch(
    /^Come by any time\..*will be subject to inspection.*Harbor Point/s,
  );
  expect(message?.body).toContain(raised);
});

test('a raise goes on from what a colleague has offered meanwhile', async ({ page, sandbox }) => {
  const stored = () => sandbox.world.use(appraisals).get(CASES.raisedOffer);
  await beUser(page);
  await page.goto(`/appraisal/${CASES.raisedOffer}?ctaView=increaseOfferPricing`);
  await column(page).getByLabel('Increase offer by').fill('300');
  await column(page).getByRole('checkbox').click();
  await button(page, 'Next').click();
  const { trade = 0, advanceBid = 0 } = stored() ?? {};
  const raised = { trade: (trade ?? 0) + 800, advanceBid: (advanceBid ?? 0) + 800 };
  // A colleague adds 800 while this page already stands at its second step with a raise of 300
  // worked out from the older amount.
  sandbox.world.use(appraisals).change(CASES.raisedOffer, raised);
  await page.waitForTimeout(500);
  // The first press changes no price and just tells the new amount; the second adds the raise to
  // it. Had the trade been 15,000, it would be 15,800 after the colleague and 16,100 in the end,
  // not 15,300.
  await button(page, 'Send').click();
  const now = `$${raised.trade.toLocaleString('en-US')}`;
  await expect(column(page)).toContainText(`By now the offer is ${now}`);
  expect(stored()?.trade).toBe(raised.trade);
  await button(page, 'Send').click();
  await expect(column(page)).toContainText('Successfully sent Offer');
  expect(stored()?.trade).toBe(raised.trade + 300);
});

test('a dealer value goes out as the field shows it', async ({ page, sandbox }) => {
  const stored = () => sandbox.world.use(appraisals).get(CASES.readyToSell);
  await beUser(page);
  await page.goto(`/appraisal/${CASES.readyToSell}`);
  await button(page, 'Set Dealer Value').click();
  const value = column(page).getByLabel('Dealer value', { exact: true });
  await value.fill('900');
  await expect(column(page)).toContainText('must be above the $16,300');
  await value.fill('60000');
  await column(page).getByLabel('Offer expires in').fill('4');
  await column(page).getByRole('checkbox').click();
  await expect(button(page, 'Send offer')).toBeEnabled();
  // The amount changes once more after the box was ticked and the button enabled, and is sent at
  // once. What goes out has to be 61,000, not the 60,000 that the page had accepted before.
  await value.fill('61000');
  await button(page, 'Send offer').click();
  await expect(column(page)).toContainText('Successfully sent Offer');
  await expect.poll(() => stored()?.user_offer_price).toBe(61_000);
  expect(stored()?.trade).toBe(61_000);
});

test('messages to the customer of an offer', async ({ page, sandbox, expected }) => {
  // The failed sending below leaves a 500 in the console, so the pattern is announced beforehand.
  expected.consoleErrors.push(/500/);
  await beUser(page, 'leasing');
  await page.goto(`/appraisal/${CASES.leaseReturn}`);
  await button(page, 'Send Request to Consumer').click();
  const thread = column(page).getByRole('article');
  // Given a list, toHaveText also checks the number and the order: exactly three messages, the
  // second one marked as edited.
  await expect(thread).toHaveText([/tires/, /odometer.*\(edited\)/s, /Thank you/]);

  const path = '/brontide/api/quillon/offer/*/messages/';
  sandbox.world.faults.add({ path, method: 'POST', status: 500, times: 1 });
  const field = column(page).getByLabel('New message');
  await field.fill('Is there a second key?');
  await button(page, 'Send message').click();
  await expect(page.getByText('The message was not sent')).toBeVisible();
  await expect(field).toBeEnabled();
  // After a failure the text has to remain in the field, so that a second press sends it without
  // typing it again.
  await expect(field).toHaveValue('Is there a second key?');
  await button(page, 'Send message').click();
  // New messages come at the top, so first() means this one from here on.
  await expect(thread.first()).toContainText('Is there a second key?');
  await expect(field).toHaveValue('');

  await thread.first().getByRole('button', { name: 'Edit' }).click();
  await column(page).getByLabel('Change the message').fill('Are there two keys?');
  await button(page, 'Save message').click();
  await expect(thread.first()).toContainText('Are there two keys?');
  const texts = sandbox.world.use(offerMessages).all.map(({ message }) => message);
  // Exactly one text with that word shows two things: the failed try left no message behind, and
  // the edit replaced the old text instead of adding a second message.
  expect(texts.filter((text) => text.includes('key'))).toEqual(['Are there two keys?']);
});
