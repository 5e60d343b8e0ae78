/*
 * Presses the actions beside a vehicle, such as sending it to another service, refreshing an
 * expired offer or marking a purchase, and compares what the column says with what the sandbox has
 * stored. The tests sign in with beUser and open an appraisal by its number. Where the moment
 * before an answer matters, hold keeps the answer back until the function it returned is called;
 * faults make an answer fail or stay away. The journal tells which requests went out. The last
 * group changes the store while the page is open, as a colleague would, and then presses.
 */
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import type { StoredAppraisal } from '../sandbox/seeds/appraisal-draft.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { action, column, confirmDetails } from './action-column.ts';
import { beUser, expect, hold, test } from './fixtures.ts';

const detailed = `/appraisal/${CASES.detailed}`;

test('a vehicle goes to the remarketing service and comes back', async ({ page, sandbox }) => {
  // A function and not a value, so that expect.poll reads the record anew at each try until the
  // flag has changed.
  const stored = () => sandbox.world.use(appraisals).get(CASES.detailed);
  await beUser(page);
  await page.goto(detailed);
  await action(page, 'Send to IAS').click();
  // Nothing can be sent before confirmDetails has ticked trim, odometer and condition disclosures.
  await expect(action(page, 'Confirm & Send')).toBeDisabled();
  await confirmDetails(page);
  // Set up before the press: otherwise the answer could be there before the "syncing" text is
  // seen.
  const answer = await hold(page, /\/tolvan\/ias\//);
  await action(page, 'Confirm & Send').click();
  await expect(column(page)).toContainText('Vehicle syncing with IAS');
  answer();
  await expect(column(page)).toContainText('Successfully Sent to IAS');
  await action(page, 'Back').click();
  await expect(action(page, 'Send to IAS')).toBeHidden();
  await expect.poll(() => stored()?.pushedToIas).toBe(1);

  await action(page, 'Remove from IAS').click();
  await expect(column(page)).toContainText('Successfully Removed From IAS');
  await action(page, 'Back').click();
  await expect(action(page, 'Send to IAS')).toBeVisible();
  await expect.poll(() => stored()?.pushedToIas).toBe(0);
});

test('a refused send says why and can be tried again', async ({ page, sandbox }) => {
  await beUser(page);
  await page.goto(detailed);
  // The refusal comes with HTTP status 200, and the status of 1 in its body marks it as one. That
  // is why this test expects no console errors.
  const refusal = { status: 1, data: 'This dealership has no vAuto account.' };
  sandbox.world.faults.add({ path: '/tolvan/vauto/*', status: 200, body: refusal, times: 1 });
  await action(page, 'Send to vAuto').click();
  await confirmDetails(page);
  await action(page, 'Target Auction').click();
  await column(page).getByRole('textbox').last().fill('Needs two tires');
  await action(page, 'Confirm & Send').click();
  await expect(column(page).getByRole('alert')).toContainText(refusal.data);

  await action(page, 'Send to vAuto').click();
  await expect(column(page).getByRole('alert')).toBeHidden();
  // The ticks have to be set again after a refusal, while the note is kept. confirmDetails clicks
  // the boxes, so boxes that were still ticked would be cleared by it and "Confirm & Send" would
  // stay disabled.
  await confirmDetails(page);
  await expect(column(page).getByRole('textbox').last()).toHaveValue('Needs two tires');
  await action(page, 'Target Trade').click();
  await action(page, 'Confirm & Send').click();
  await expect(column(page)).toContainText('Successfully Sent to vAuto');
  await action(page, 'Back').click();
  await action(page, 'Send to vAuto').click();
  // Once a send has gone through, the note is dropped, and the next one starts empty.
  await expect(column(page).getByRole('textbox').last()).toHaveValue('');
  // The journal holds both sends in their order: first the refused one with the target "Auction",
  // then the accepted one with the target "Trade". So the second has to carry the stored trade
  // price, along with the note that was typed just once.
  const [first, second] = sandbox.world.journal.requests('/vauto/').map(({ body }) => body);
  const price = sandbox.world.use(appraisals).get(CASES.detailed)?.trade;
  const notes = 'Needs two tires';
  expect(first).toMatchObject({ appraisalId: CASES.detailed, notes });
  expect(second).toMatchObject({
    price,
    notes,
    pdfUrl: expect.stringMatching(/\/cr\/view\//),
  });
});

test('a report that goes out waits for the guidebooks', async ({ page, sandbox }) => {
  // Held before the page is opened, so that no valuation can slip through while it loads.
  const answer = await hold(page, /\/mmr\/valuations/);
  await beUser(page);
  await page.goto(detailed);
  await action(page, 'Send to vAuto').click();
  await confirmDetails(page);
  await action(page, 'Target Trade').click();
  await action(page, 'Confirm & Send').click();
  await expect(column(page)).toContainText('syncing with vAuto');
  answer();
  await expect(column(page)).toContainText('Successfully Sent to vAuto');
  const [report] = sandbox.world.journal.requests('snapshot', 'POST').map(({ body }) => body);
  // Keeps the entries whose key is a number other than zero: "3" becomes 3 and stays, a word
  // becomes NaN and drops out. Four of them must have a price above 0; a report made before the
  // held valuations arrived could not show theirs.
  const values = Object.entries((report as { pricebar: object }).pricebar).filter(([key]) => +key);
  expect(values.filter(([, { price }]) => price > 0)).toHaveLength(4);
});

test('the customer system wants to know the customer', async ({ page, sandbox }) => {
  const customer = { firstname: null, lastname: null, email: null, phone: null };
  // Done before the page is opened, so the vehicle loads without a customer.
  sandbox.world.use(appraisals).change(CASES.detailed, customer);
  await beUser(page);
  await page.goto(detailed);
  await action(page, 'Send to CRM').click();
  await expect(column(page).getByRole('alert')).toContainText('Name of the customer');
  await action(page, 'Complete Now').click();
  // fill fails when there is no such box, so these steps also prove that "Complete Now" leads to
  // the customer's fields.
  await page.getByRole('textbox', { name: 'First Name' }).fill('Marisol');
  await page.getByRole('textbox', { name: 'Email' }).fill('marisol@example.test');
});

test('on a phone the actions lie behind a tab', async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 390, height: 800 });
  await beUser(page);
  await page.goto(detailed);
  await expect(page.locator('chat-icon button')).toBeVisible();
  await page.getByRole('button', { name: 'Actions', exact: true }).click();
  await expect(page.locator('chat-icon button')).toBeHidden();
  await action(page, 'Send to CRM').click();
  await expect(page.getByText('Successfully sent to CRM')).toBeVisible();
  // Nobody has closed the column here: on a phone it has to go by itself after the send.
  await expect(column(page)).toBeHidden();
  expect(sandbox.world.use(appraisals).get(CASES.detailed)?.pushedToCrm).toBe(1);
});

test('on a tablet the actions stand beside the page, and a press there leads back', async ({
  page,
}) => {
  await page.setViewportSize({ width: 820, height: 1180 });
  await beUser(page);
  await page.goto(detailed);
  await page.getByRole('button', { name: 'Actions', exact: true }).click();
  await expect(column(page).getByText('Target Trade')).toBeInViewport();
  await expect(action(page, 'Mark as Purchased')).toBeInViewport();
  // Pressed by coordinates, because the point is to hit the page beside the column and no
  // particular element. At a width of 820, an x of 100 lies far to the left.
  await page.mouse.click(100, 600);
  await expect(column(page)).toBeHidden();
});

test('a link leads to an action only while it is on offer', async ({ page }) => {
  // Names the step to open at once, here the confirmation for IAS. The same query is tried on a
  // vehicle that has the action and on one that doesn't.
  const query = '?ctaView=sendToIasConfirmation';
  await beUser(page);
  // IAS takes no estimates.
  await page.goto(`/appraisal/${CASES.estimated}${query}`);
  await expect(action(page, 'Send to CRM')).toBeVisible();
  // toBeHidden passes as soon as the button is absent, even if it is about to appear. The pause
  // gives a wrong confirmation time to come up.
  await page.waitForTimeout(1500);
  await expect(action(page, 'Confirm & Send')).toBeHidden();
  await page.goto(`${detailed}${query}`);
  await expect(action(page, 'Confirm & Send')).toBeVisible();
});

test('a send that nobody answers holds up neither the phone nor the next vehicle', async ({
  page,
  sandbox,
  expected,
}) => {
  // On a slow line the chat is still connecting when the clock leaps.
  expected.consoleErrors.push(/timed out/, /^Chat Error Handled/);
  // Installed before the page loads, so that the page's timers run on this clock and fastForward
  // can bring on the timeout without a real wait.
  await page.clock.install();
  await page.setViewportSize({ width: 390, height: 800 });
  await beUser(page);
  await page.goto(detailed);
  const openActions = () => page.getByRole('button', { name: 'Actions', exact: true }).click();
  const sendToCrm = async () => {
    await openActions();
    await action(page, 'Send to CRM').click();
  };
  const crm = `/tolvan/getDataAsADFFormat/${CASES.detailed}`;
  // Leaves one request without an answer; times: 1 keeps the fault from touching a later one.
  sandbox.world.faults.add({ path: crm, answer: 'never', times: 1 });
  await sendToCrm();
  const requests = () => sandbox.world.journal.requests('getDataAsADFFormat');
  await expect(column(page)).toContainText('Sending to CRM');
  // The request has to be out before the clock leaps, or there would be nothing to time out.
  await expect.poll(requests).toHaveLength(1);
  await action(page, 'Close').click();
  await expect(column(page)).toBeHidden();
  // Takes the page past its limit for an answer. The column is closed by now, so the message has
  // to appear outside it.
  await page.clock.fastForward(31_000);
  await expect(page.getByText('It may have gone through all the same').first()).toBeVisible();

  await sendToCrm();
  // As the first send may have arrived, the second press asks before it sends again. "No" must
  // leave the journal at one request.
  await page.getByRole('dialog').getByRole('button', { name: 'No' }).click();
  expect(requests()).toHaveLength(1);
});

test('an expired offer is refreshed at the second try', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/500/);
  await beUser(page);
  await page.goto(`/appraisal/${CASES.expired}`);
  // Limited to POST, so that reading from the same path still works, and to one time, so that the
  // second press succeeds.
  const create = { path: '/tolvan/quorprice/appraisal', method: 'POST', status: 500, times: 1 };
  sandbox.world.faults.add(create);
  await action(page, 'Refresh Offer').click();
  await expect(page.getByText('There was a problem starting the appraisal.')).toBeVisible();

  await action(page, 'Refresh Offer').click();
  await expect(page).not.toHaveURL(new RegExp(`/${CASES.expired}$`));
  await expect(action(page, 'Send to CRM')).toBeVisible();
  // The new number is the last part of the path. pathname leaves out a query, which would
  // otherwise turn the number into NaN.
  const id = Number(new URL(page.url()).pathname.split('/').pop());
  expect(sandbox.world.use(appraisals).get(id)).toMatchObject({
    priorAppraisalId: CASES.expired,
    isStartedAppraisal: 1,
    status: 0,
  });
});

test('leaves in his list who has gone there while an offer is refreshed', async ({
  page,
  sandbox,
}) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.expired}`);
  // The end of the pattern takes the bare path, with or without a query. A path that goes on, such
  // as /quorprice/appraisal/12, is not held.
  const answer = await hold(page, /\/quorprice\/appraisal(\?|$)/);
  await action(page, 'Refresh Offer').click();
  // Leaves while the answer is still held. When it comes, it must add the new appraisal to the
  // list and not pull the user away to it.
  await page.getByRole('button', { name: 'Appraisals', exact: true }).click();
  await expect(page.locator('generic-row').first()).toBeVisible();
  answer();
  await expect(page.getByText('The new appraisal stands in the list')).toBeVisible();
  await expect(page).toHaveURL(/\/report\/active/);
  // Records are added at the end, so the last one is the appraisal just made.
  const { id } = sandbox.world.use(appraisals).all.at(-1)!;
  await expect(page.locator(`[data-id="${id}"]`)).toBeVisible();
});

test('on a phone the appraisal that an action leads to begins with its page', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 800 });
  await beUser(page);
  await page.goto(`/appraisal/${CASES.expired}`);
  await page.getByRole('button', { name: 'Actions', exact: true }).click();
  await action(page, 'Refresh Offer').click();
  await expect(page).not.toHaveURL(new RegExp(`/${CASES.expired}$`));
  await expect(page.getByRole('button', { name: 'Actions', exact: true })).toBeVisible();
  // The actions were open when the press was made, but the new appraisal must not start with them.
  await expect(column(page)).toBeHidden();
});

test.describe('what a colleague has done meanwhile', () => {
  const started = { isStartedAppraisal: 1, user_id: 7, sales_person_name: 'Amara Nwosu' } as const;
  // Each row gives the test's name, the appraisal, the button to press, what the colleague
  // changes, and the words that must then appear.
  const cases: [string, number, string, Partial<StoredAppraisal>, string][] = [
    ['rejected an offer', 5007, 'Accept Current Offer', { status: 5 }, 'has been rejected'],
    ['started a prospect', 5005, 'Start Appraisal', started, 'Amara Nwosu has started'],
    ['archived a vehicle', CASES.detailed, 'Send to CRM', { archived: 1 }, 'has been archived'],
  ];
  for (const [name, id, press, change, words] of cases) {
    test(`holds for the next press: ${name}`, async ({ page, sandbox }) => {
      const stored = sandbox.world.use(appraisals);
      await beUser(page);
      await page.goto(`/appraisal/${id}`);
      // The button has to be on the page before the store changes; otherwise the page might load
      // the new state and not offer it at all.
      await expect(action(page, press)).toBeVisible();
      stored.change(id, change);
      // A copy, so that the comparison at the end can't be between one object and itself. It is
      // taken after the colleague's change, which the press must leave as it is.
      const before = structuredClone(stored.get(id));
      await action(page, press).click();
      await expect(column(page).getByText(words)).toBeVisible();
      expect(stored.get(id)).toEqual(before);
    });
  }

  test('leaves one purchase, and says at what price', async ({ page, sandbox }) => {
    const stored = sandbox.world.use(appraisals);
    await beUser(page);
    await page.goto(`/appraisal/${CASES.detailed}`);
    await action(page, 'Mark as Purchased').click();
    await column(page).getByPlaceholder('$0').fill('17000');
    // The colleague's 18,500 arrives after 17000 has been typed. The press must report the stored
    // price and must not write its own over it.
    stored.change(CASES.detailed, { is_acquired: 1, purchase_price: 18_500 });
    await action(page, 'Confirm Purchased').click();
    await expect(column(page).getByText('purchased already, for $18,500')).toBeVisible();
    expect(stored.get(CASES.detailed)?.purchase_price).toBe(18_500);
  });

  test('lets a vehicle go at the price that it is worth by now', async ({ page, sandbox }) => {
    const prices = () => sandbox.world.journal.requests('/vauto/').map(({ body }) => body);
    await beUser(page);
    await page.goto(detailed);
    await action(page, 'Send to vAuto').click();
    await confirmDetails(page);
    const price = column(page).locator('price-input input');
    // inputValue reads just once, so the price has to be there first.
    await expect(price).not.toHaveValue('');
    const before = await price.inputValue();
    sandbox.world
      .use(appraisals)
      .change(CASES.detailed, { odometer: 190_000, odometer_adj: -9000 });
    await action(page, 'Confirm & Send').click();
    await expect(column(page).getByText('Please look at it again')).toBeVisible();
    // Waits for the new price before it is read. The \D pattern then strips what isn't a digit:
    // "$12,500" would give 12500.
    await expect(price).not.toHaveValue(before);
    const now = Number((await price.inputValue()).replace(/\D/g, ''));
    // The first press sent nothing, it only showed the new price. The second one agrees to it, and
    // exactly one request goes out with that price.
    expect(prices()).toEqual([]);
    await action(page, 'Confirm & Send').click();
    await expect(column(page)).toContainText('Successfully Sent to vAuto');
    expect(prices()).toEqual([expect.objectContaining({ price: now })]);
  });

  test('makes one appraisal of an expired offer', async ({ page, sandbox }) => {
    const stored = sandbox.world.use(appraisals);
    await beUser(page);
    await page.goto(`/appraisal/${CASES.expired}`);
    await expect(action(page, 'Refresh Offer')).toBeVisible();
    // The id is taken off, so that the copy gets one of its own from the store. Tied to the
    // expired offer by priorAppraisalId, it stands for the refresh a colleague has already made.
    const { id: _id, ...fields } = stored.get(CASES.expired) as StoredAppraisal;
    const { id } = stored.add({ ...fields, priorAppraisalId: CASES.expired, status: 0 });
    await action(page, 'Refresh Offer').click();
    await page.waitForURL(new RegExp(`/appraisal/${id}$`));
    // The page has gone to the colleague's appraisal without asking for another.
    expect(sandbox.world.journal.requests('quorprice/appraisal', 'POST')).toEqual([]);
  });
});
