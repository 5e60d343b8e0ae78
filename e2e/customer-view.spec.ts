/*
 * Turns an appraisal's screen between dealer and customer and checks that the customer sees his
 * own offer and none of the staff's forms, notes, rules or reports, whichever way he takes: menus,
 * Back and Forward, a reload, or an answer that arrives late. One switch turns the view both ways,
 * so each test has to keep track of whose turn it is. Absence is checked after something of the
 * customer's view has appeared, because a page that is still empty would pass as well. Where the
 * customer's numbers must be current, the test changes the record in the sandbox behind the open
 * page.
 */
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { beUser, expect, hold, test } from './fixtures.ts';

test('who turns the screen to the customer puts the dealership’s work away until he turns it back', async ({
  page,
}) => {
  const column = page.locator('dynamic-actions-navigation');
  const turn = () => page.locator('[data-qa=consumer-mode-toggle]').first().click();
  await beUser(page);
  await page.goto(`/appraisal/${CASES.readyToSell}`);
  await column.getByRole('button', { name: 'Send to Inventory' }).click();
  const price = column.getByLabel('Purchase Price');
  // Typed but not sent, so it exists in the open form alone. Turning the screen has to hide this
  // form without throwing it away, as the check after turning back shows.
  await price.fill('15800');
  await turn();
  await expect(column.getByRole('heading', { name: 'Review Your Offer' })).toBeVisible();
  await expect(column).toContainText('Instant Offer');
  await expect(price).toBeHidden();
  await expect(column).not.toContainText('Start chat');
  await expect(page.locator('chat-icon')).toHaveCount(0);
  await turn();
  await expect(price).toHaveValue(/15,?800/);

  // A page that was nearly left while it was the customer's stays the dealer's once it is turned.
  const answer = (name: string) => page.getByRole('dialog').getByRole('button', { name }).click();
  await turn();
  // Leaving in the customer's view raises a question, and No keeps the page. The rest of the test
  // shows that this refused departure leaves no trace: after turning back, the dealer's own report
  // opens and not the customer's invoice.
  await page.locator('sidebar').getByText('Inventory', { exact: true }).click();
  await answer('No');
  await turn();
  await page.getByRole('button', { name: 'Tools' }).click();
  await page.getByText('Dealer Condition Report').click();
  await answer('Yes');
  await expect(page.locator('condition-report')).toContainText('Universal Condition Report');
});

test('a customer reads what he is offered by now', async ({ page, sandbox }) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.estimated}`);
  await expect(page.locator('price-bar .price').first()).toContainText('$');
  // Changes the seeded record in place, as a colleague's offer would, without telling the open
  // page. The appraisal must exist in the seeds, otherwise there is nothing to assign to.
  const offerOfColleague = (user_offer_price: number, updated: string) =>
    Object.assign(sandbox.world.use(appraisals).get(CASES.estimated)!, {
      user_offer_price,
      updated,
      advanceBid: 1,
      advancedBidExpireDate: '2999-01-01',
    });
  // Made after the page has loaded its prices, so the customer's bar can only show $31,500 if
  // turning the screen brings the newer state.
  offerOfColleague(31_500, '2999-01-01 09:00:00');
  await page.locator('[data-qa=consumer-mode-toggle]').first().click();
  await expect(page.locator('consumer-price-bar')).toContainText('$31,500');

  // An hour later than the first change. The invoice must show this offer and not the one that the
  // price bar already had.
  offerOfColleague(30_900, '2999-01-01 10:00:00');
  await page.getByRole('button', { name: 'Tools' }).click();
  await page.getByText('Used Car Invoice').click();
  await expect(page.locator('[data-qa=cr-offer]')).toHaveText('$30,900');
});

test('an offer that is kept from the customer stands nowhere in his view', async ({ page }) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.raisedByRule}`);
  // Taken from the dealer's bar instead of being written down here, so the test follows the seeds.
  // The pattern picks the text that starts with a dollar sign, not the label beside it.
  const offer = await page
    .locator('price-bar .item', { hasText: 'Instant Offer' })
    .getByText(/^\$/)
    .innerText();
  await page.locator('[data-qa=consumer-mode-toggle]').first().click();
  await expect(page.locator('consumer-price-bar')).toBeVisible();
  await expect(page.locator('body')).not.toContainText(offer);
  await expect(page.locator('body')).not.toContainText('buying rule');
  // The page is checked a second time after scrolling down and seeing the brief, so that what
  // shows up further below is covered too.
  await page.locator('customer-detail-panel').getByLabel('Postal Code').scrollIntoViewIfNeeded();
  await expect(page.locator('appraisal-brief')).toContainText('Subaru Outback');
  await expect(page.locator('body')).not.toContainText(offer);
});

test('a customer reads nothing of what the staff notes', async ({ page }) => {
  const ofStaff = page.getByText(/Favorite|Scorecard|Disposition/);
  await beUser(page);
  await page.goto(`/appraisal/${CASES.acquired}`);
  // Proves that the words do occur for the staff, without which the zeros below would mean little.
  // Hidden matches are passed over here, whereas the later counts include them: for the customer
  // the words may not even be hidden in the page.
  await expect(ofStaff.filter({ visible: true }).first()).toBeVisible();
  await page.getByRole('button', { name: 'Tools' }).click();
  await page.getByRole('button', { name: 'Scorecard', exact: true }).click();
  await expect(page.locator('scorecard')).toBeVisible();
  // Going back leaves the scorecard as the next entry of the history. Forward then tries to reach
  // it after the screen has been turned.
  await page.goBack();
  await page.locator('[data-qa=consumer-mode-toggle]').first().click();
  await page.goForward();
  await page.getByRole('button', { name: 'Tools' }).click();
  await expect(ofStaff).toHaveCount(0);
  await page.locator('tools-menu').getByText('Customer Information', { exact: true }).click();
  await expect(page.getByRole('dialog').getByLabel('Postal Code')).toBeVisible();
  await expect(ofStaff).toHaveCount(0);
  await expect(page.getByLabel('Consumer Notes')).toHaveCount(0);
});

test('a customer reads nothing of what the staff has begun, and nothing more after a reload', async ({
  page,
  sandbox,
}) => {
  const column = page.locator('dynamic-actions-navigation');
  const turn = () => page.locator('[data-qa=consumer-mode-toggle]').first().click();
  // The refusal travels in the body of a reply with status 200, so the page has to look at the
  // inner status to notice it.
  const refusal = { status: 1, data: 'This dealership has no vAuto account.' };
  await beUser(page);
  await page.goto(`/appraisal/${CASES.detailed}`);
  await column.getByRole('button', { name: 'Send to vAuto' }).click();
  for (const name of ['Trim:', 'Odometer:', 'Condition Disclosures:']) {
    await column.getByRole('checkbox', { name }).click();
  }
  await column.getByRole('button', { name: 'Target Trade' }).click();
  sandbox.world.faults.add({ path: '/tolvan/vauto/*', status: 200, body: refusal, times: 1 });
  // Has to be in place before the click that sends the request. The reply then waits until the
  // returned function is called, which leaves time to turn the screen in between.
  const answer = await hold(page, /\/vauto\//);
  await column.getByRole('button', { name: 'Confirm & Send' }).click();
  await expect(column).toContainText('syncing with vAuto');
  await turn();
  // Set up before the reply is let go, or it could arrive before anyone waits for it.
  const answered = page.waitForResponse(/\/vauto\//);
  answer();
  await answered;
  // A message that must not appear gives nothing to wait for, so the page gets half a second in
  // which it could wrongly show the refusal.
  await page.waitForTimeout(500);
  await expect(column.getByRole('heading', { name: 'Review Your Offer' })).toBeVisible();
  await expect(page.locator('body')).not.toContainText(refusal.data);
  await turn();
  // The refusal was held back, not lost: the dealer finds it once the screen is his again.
  await expect(column.getByRole('alert')).toContainText(refusal.data);

  await turn();
  // The reload happens in the customer's view and must come up in it again, so the mode has to
  // outlive the page's memory.
  await page.reload();
  await expect(column.getByRole('heading', { name: 'Review Your Offer' })).toBeVisible();
  await turn();
  await expect(column).toContainText('Send to vAuto');
});

test('no way leads a customer to the dealer’s report, notes and prices', async ({ page }) => {
  const turn = () => page.locator('[data-qa=consumer-mode-toggle]').first().click();
  const address = `/appraisal/${CASES.raisedByRule}`;
  // Either the price or the title of the dealer's report counts as a leak. The check on the
  // dealer's side below shows that the pattern matches there.
  const offer = /\$18,825|Universal Condition Report/;
  await beUser(page);
  await page.goto(address);
  await page.getByRole('button', { name: 'Tools' }).click();
  await page.getByText('Dealer Condition Report').click();
  await expect(page.locator('condition-report')).toContainText(offer);
  await page.goBack();
  await turn();
  // Forward leads to the entry where the dealer read his report. The customer must get the invoice
  // in its place, also when that page is loaded anew.
  await page.goForward();
  await expect(page.locator('cr-header')).toContainText('Used Car Invoice');
  await expect(page.locator('body')).not.toContainText(offer);
  await page.reload();
  await expect(page.locator('cr-header')).toContainText('Used Car Invoice');
  await expect(page.locator('body')).not.toContainText(offer);
  await page.locator('sidebar').getByText('Appraise', { exact: true }).click();
  await expect(page).toHaveURL(/appraisal\/new/);
  // Reloading elsewhere empties the page's memory, so the step back has to decide afresh which of
  // the two reports to show.
  await page.reload();
  await page.goBack();
  await expect(page.locator('cr-header')).toContainText('Used Car Invoice');
  await expect(page.locator('body')).not.toContainText(offer);
  await page.goBack();

  await page.getByRole('button', { name: 'Tools' }).click();
  await page.locator('tools-menu').getByText('Customer Information', { exact: true }).click();
  // A list of texts demands exactly these tabs in this order, so a further one for the staff would
  // fail.
  await expect(page.getByRole('dialog').getByRole('tab')).toHaveText(['Details', 'Q&A']);
});

test('what a customer reads below the base price adds up to the offer, also of an estimate', async ({
  page,
}) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.failedInspection}`);
  await page.locator('[data-qa=consumer-mode-toggle]').first().click();
  const column = page.locator('dynamic-actions-navigation');
  await expect(column).toContainText('Base Price');
  // Keeps the lines that consist of one amount and nothing else, such as $16000, -$350 or +$150,
  // once the commas are gone. Without a match the list is empty, the offer is undefined and the
  // comparison with a sum of 0 fails.
  const lines = (await column.innerText()).replaceAll(',', '').match(/^[-+]?\$\d+$/gm) ?? [];
  const amounts = lines.map((line) => Number(line.replace('$', '')));
  // The offer stands last and is taken off before adding: 16000, -350 and 150 must give 15800.
  const offer = amounts.pop();
  expect(amounts.reduce((sum, amount) => sum + amount, 0)).toBe(offer);
});

test('a customer who looks on still has his own view when Back leads to it', async ({ page }) => {
  const modeSwitch = page.locator('[data-qa=consumer-mode-toggle]').first();
  await beUser(page);
  await page.goto(`/appraisal/${CASES.detailed}`);
  await page.getByRole('button', { name: 'Tools' }).click();
  await page.getByRole('button', { name: 'Scorecard', exact: true }).click();
  await page.locator('scorecard').getByRole('button', { name: 'Back' }).click();
  await modeSwitch.click();
  await page.locator('sidebar').getByText('Inventory', { exact: true }).click();
  await expect(page).toHaveURL(/inventory-list/);
  // Jumps over two entries at once, unlike a single Back, and has to arrive in the customer's view
  // of the appraisal.
  await page.evaluate(() => history.go(-2));
  await expect(page.locator('consumer-price-bar')).toBeVisible();
  // Each way leaves the appraisal and one Back returns to it, so every round starts and ends in
  // the customer's view. A way that added a second entry to the history would break the next
  // round.
  for (const way of [
    page.locator('appraisal-nav').getByRole('button', { name: 'New Appraisal' }),
    page.locator('sidebar').getByText('Appraise', { exact: true }),
    page.getByRole('button', { name: 'Close appraisal' }),
  ]) {
    await way.click();
    await expect(page).toHaveURL(/appraisal\/new|report\/active/);
    await page.goBack();
    await expect(page.locator('consumer-price-bar')).toBeVisible();
  }
  await page.locator('appraisal-thumbnail').getByRole('button').first().click();
  await expect(page).toHaveURL(/gallery/);
  await page.locator('sidebar').getByText('Inventory', { exact: true }).click();
  await page.locator('generic-row').first().click();
  await expect(page).toHaveURL(/inventory\/\w{17}/);
  // From here on, the earlier entries are reached by a freshly loaded application, which must
  // still know that the customer is looking.
  await page.reload();
  await page.goBack();
  await page.goBack();
  await expect(page.locator('consumer-price-bar')).toBeVisible();
  // The same locator finds the switch of the reloaded page, and turning it has to remove the
  // customer's bar altogether.
  await modeSwitch.click();
  await expect(page.locator('consumer-price-bar')).toHaveCount(0);
});
