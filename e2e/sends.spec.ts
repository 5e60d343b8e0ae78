/*
 * Sends vehicles on their way from the action column, to inventory, vAuto, transport and HVMS, and
 * takes automated offers through sale, correction and cancellation. Each test signs in, opens an
 * appraisal or a selling page, and works through helpers that look inside the column. Refusals and
 * changed records are put into the sandbox before the press that should meet them. Results are
 * read from the page, from the sandbox's records and from its journal of requests, which shows
 * what was really sent.
 */
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { inventoryPushes } from '../sandbox/seeds/inventory-pushes.ts';
import { automationOffers } from '../sandbox/seeds/marketplace-automation.ts';
import { stock } from '../sandbox/seeds/stock.ts';
import { action, button, column, confirmDetails } from './action-column.ts';
import { beUser, expect, hold, test } from './fixtures.ts';
import type { Page } from '@playwright/test';

const field = (page: Page, name: string) =>
  column(page).getByRole('textbox', { name, exact: true });
/**
 * Names match whole, so a search for Trim doesn't also find Guidebook Trim.
 */
const select = (page: Page, name: string) =>
  column(page).getByRole('combobox', { name, exact: true });

test('a vehicle goes into the inventory feed, which takes its time', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/belongs to another vehicle/);
  // The seeds hold push 1, whose stock number provokes the refusal below. The push that succeeds
  // here becomes number 2; the refused attempt uses up no number.
  const pushes = sandbox.world.use(inventoryPushes);
  await beUser(page);
  await page.goto(`/appraisal/${CASES.detailed}`);
  await button(page, 'Send to Inventory').click();
  // Pressed once before the details are confirmed, to see that the form asks for the confirmation.
  await button(page, 'Confirm & Send to Inventory').click();
  await expect(column(page)).toContainText('Please confirm the details above');
  await confirmDetails(page);
  // Another vehicle has this number.
  await field(page, 'Stock Number').fill(pushes.get(1)?.stock_number ?? '');
  await field(page, 'Asking Price').fill('27900');
  await button(page, 'Confirm & Send to Inventory').click();
  await expect(page.getByText('could not be sent to inventory')).toBeVisible();

  await field(page, 'Stock Number').fill('HP-1');
  await button(page, 'Confirm & Send to Inventory').click();
  await expect(column(page)).toContainText('Syncing with homenet');
  await expect(button(page, 'Send to Inventory')).toBeHidden();
  // The price was typed as text and has to arrive as a number. The purchase price was left out and
  // is stored as 0.
  expect(pushes.get(2)).toMatchObject({ asking_price: 27900, purchase_price: 0 });

  await button(page, 'View Details').click();
  await expect(field(page, 'Stock Number')).toHaveValue('HP-1');
  await expect(field(page, 'Stock Number')).toBeDisabled();
  await button(page, 'Cancel').click();
  // Until now the push counts as under way. With completes at 0 the next check finds it finished,
  // and the vehicle can be sent again.
  pushes.change(2, { completes: 0 });
  await button(page, 'Check again').click();
  await expect(button(page, 'Send to Inventory')).toBeVisible();
});

test('a press counts although an error moves the button away', async ({ page }) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.detailed}`);
  await button(page, 'Send to Inventory').click();
  // Not a valid stock number. The error appears when the field loses the focus, which happens as
  // the mouse goes down on Cancel.
  await field(page, 'Stock Number').fill('x@');
  const cancel = button(page, 'Cancel');
  await cancel.hover();
  const before = await cancel.boundingBox();
  await page.mouse.down();
  // The mouse button stays down until the error has pushed Cancel away. The release then happens
  // at the old place, where the browser by itself would give Cancel no click, yet the form has to
  // close.
  await expect.poll(async () => (await cancel.boundingBox())?.y).not.toBe(before?.y);
  await page.mouse.up();
  await expect(cancel).toBeHidden();
});

test('what is on its way when the session ends comes back with its form', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/401/, /status/);
  // One answer only, so that requests to this path succeed again after the new login.
  const expired = { status: 401, body: { code: 'token_expired' }, times: 1 };
  sandbox.world.faults.add({ path: '/tolvan/vauto/create/appraisal', ...expired });
  await beUser(page);
  await page.goto(`/appraisal/${CASES.detailed}`);
  await action(page, 'Send to vAuto').click();
  await confirmDetails(page);
  await field(page, 'Set Price').fill('12345');
  await button(page, 'Confirm & Send').click();
  await page.getByLabel('Password', { exact: true }).fill('test-drive');
  await page.getByLabel('Email').fill('manager@quorvane.test');
  await page.getByRole('button', { name: 'Sign In' }).click();
  // The login leads back to the appraisal, where the form is opened anew. The price typed as 12345
  // has to be in it, now shown with its separator.
  await action(page, 'Send to vAuto').click();
  await expect(field(page, 'Set Price')).toHaveValue('12,345');
});

test('transport is ordered to the customer’s door', async ({ page, sandbox }) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.detailed}`);
  await action(page, 'Set up Vehicle Transportation').click();
  await confirmDetails(page);
  await button(page, 'Next').click();
  await select(page, 'Order Type').selectOption('Delivery');
  await select(page, 'Pick Up Location').selectOption('Consigner List');
  await button(page, 'Create Order').click();
  await expect(column(page)).toContainText('Please pick a consignor');
  // Typed key by key, as the suggestions follow the typing.
  await column(page).getByPlaceholder('Consignor Name').pressSequentially('Dayt');
  await page.getByRole('option', { name: 'Dayton Yard' }).click();
  // Typed, but not picked.
  const consignor = column(page).getByPlaceholder('Consignor Name');
  await consignor.fill('Tole');
  await button(page, 'Create Order').click({ delay: 90 });
  // The text no longer fits the consignor picked before, so the press leads back to the field and
  // orders nothing. Escape drops the typed text and brings the earlier pick back.
  await expect(consignor).toBeFocused();
  await expect(consignor).toHaveValue('Tole');
  await consignor.press('Escape');
  await expect(consignor).toHaveValue(/Dayton Yard/);

  // The status says success but the body holds no order, and this has to count as a failure.
  sandbox.world.faults.add({ path: '/tolvan/logistics/order', status: 200, body: {}, times: 1 });
  await button(page, 'Create Order').click();
  await expect(column(page).getByRole('alert')).toContainText('could not be ordered');

  // What was entered is still there, and an address counts however it came.
  await action(page, 'Set up Vehicle Transportation').click();
  // The confirmation is asked for again when the form is reopened, while the order type and the
  // consignor are kept.
  await confirmDetails(page);
  await button(page, 'Next').click();
  await select(page, 'DropOff Location').selectOption('Custom Address');
  await field(page, 'Address').click();
  // insertText raises an input event but no key events, much as a paste does. A field that
  // listened for keys alone would miss the address.
  await page.keyboard.insertText('12 High St,Dayton,OH,45404');
  // As long as a finger takes: the button must not move meanwhile.
  await button(page, 'Create Order').click({ delay: 90 });
  await expect(column(page)).toContainText('Successfully Posted');
  // The journal's first two orders are the one with the empty answer and the one that went
  // through. Had one of the presses that the form stopped sent a request, refused and placed would
  // hold the wrong bodies.
  const [refused, placed] = sandbox.world.journal
    .requests('/logistics/order')
    .map(({ body }) => body);
  const expected = { order_type: 2, pickup_account: { name: 'Dayton Yard' } };
  // No drop-off was chosen for the first order, so it goes to the customer by name. The second
  // carries the typed address, from which the city has been taken as a part of its own.
  expect(refused).toMatchObject({ ...expected, dropoff_account: { name: 'Marisol Vargas' } });
  expect(placed).toMatchObject({ ...expected, dropoff_account: { city: 'Dayton' } });
  await button(page, 'Back').click();
  await expect(action(page, 'Set up Vehicle Transportation')).toBeHidden();
});

test('HVMS takes a vehicle for a dealer whom it has just learned of', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500|status/);
  await beUser(page);
  await page.goto(`/appraisal/${CASES.detailed}`);
  // Both requests fail once, and one press of Try again has to make up for them.
  for (const path of ['getVehicleDetailsByVin/*', 'getCategoryOption/7/*'])
    sandbox.world.faults.add({ path: `/tolvan/${path}`, status: 500, times: 1 });
  await action(page, 'Send to HVMS').click();
  const failure = column(page).getByText('The list couldn’t be loaded.');
  await expect(failure).toBeVisible();
  // The form for a new dealer is opened before the retry, so loading the lists again must not get
  // in its way.
  await button(page, 'New dealer').click();
  await button(page, 'Try again').click();
  await expect(failure).toBeHidden();
  // The keys are the labels of the fields. The postal code begins with a zero on purpose: turned
  // into a number, 02134 would become 2134, and the check of the request at the end would fail.
  const answers = {
    Name: 'Lakewood Motors',
    Address: '1 Lake Ave',
    City: 'Lakewood',
    'Postal Code': '02134',
    'Country Code': 'US',
    Phone: '6145550199',
    Email: 'lake@wood.test',
  };
  for (const [name, text] of Object.entries(answers)) await field(page, name).fill(text);
  await select(page, 'Dealer Type').selectOption('Independent');
  await select(page, 'State / Province').selectOption('Ohio');
  await button(page, 'Create Dealer').click();

  await select(page, 'Trim').selectOption({ index: 1 });
  await column(page).getByRole('checkbox').click();
  await select(page, 'Grade').selectOption('7');
  // The dealer created a moment ago has to turn up in the search without a reload.
  await column(page).getByPlaceholder('Search dealers').pressSequentially('lakew');
  await page.getByRole('option', { name: 'Lakewood Motors' }).click();
  // Prices are spin buttons, which field, looking for text boxes, wouldn't find.
  await column(page).getByRole('spinbutton', { name: 'Purchase Price' }).fill('12000');
  await column(page).getByRole('spinbutton', { name: 'Market Value' }).fill('14000');
  // HVMS refuses with status 200 and says so in the body, so the page has to read the body and
  // show its message. The fault is used up by this, and the second attempt gets through.
  const refusal = { status: 1, message: 'The grade is too low.' };
  sandbox.world.faults.add({ path: '/tolvan/pushtohvms/*', status: 200, body: refusal, times: 1 });
  await action(page, 'Send to HVMS').click();
  await expect(column(page).getByRole('alert')).toContainText(refusal.message);

  await action(page, 'Send to HVMS Failed').click();
  await expect(column(page).getByPlaceholder('Search dealers')).toHaveValue('Lakewood Motors');
  await select(page, 'Grade').selectOption('8');
  await column(page).getByRole('checkbox').click();
  await action(page, 'Send to HVMS').click();
  await expect(column(page)).toContainText('Successfully Sent to HVMS');
  // This is the request that created the dealer, not the one that sent the vehicle.
  expect(sandbox.world.journal.requests('dealerpushtohvms')[0]?.body).toMatchObject({
    postalCode: '02134',
    type: 'Independent',
  });
});

test('a seller accepts an automated offer and completes the sale', async ({ page, sandbox }) => {
  const { world } = sandbox;
  // Looked up by its state and by the dealer of its vehicle, because the seller can act on offers
  // for his own stock. The error below stops the test early if the seeds hold no such offer.
  const offer = world
    .use(automationOffers)
    .find(
      ({ state, vehicle_id }) =>
        state === 'pending' && world.use(stock).get(vehicle_id)?.dealer_id === 101,
    );
  const vehicle = world.use(stock).get(offer?.vehicle_id);
  if (!offer || !vehicle) throw new Error('No offer is pending.');
  await beUser(page);
  await page.goto(`/marketplace-automation/selling/inventory/${vehicle.vin}`);
  await select(page, 'Guidebook Trim').selectOption({ index: 1 });
  await button(page, 'Accept Offer').click();
  await expect(column(page)).toContainText('Step 2 of 2');

  // Choosing a title saves the vehicle. While that request is held, the sale can't be completed,
  // so it can't overtake the title it depends on.
  const answer = await hold(page, /\/api\/inventory\/items\//);
  await select(page, 'Title').selectOption('Pending');
  await expect(button(page, 'Inspected & Complete Sale')).toBeDisabled();
  answer();
  await button(page, 'Inspected & Complete Sale').click();
  await expect(column(page).getByRole('alert').first()).toContainText('photos');

  // The sale was refused for want of photos. The offer's appraisal borrows them from one that is
  // ready to sell and is marked as inspected; the reload makes the page read the changed record.
  const { vehicle_images } = world.use(appraisals).get(CASES.readyToSell) ?? {};
  const inspected = { vehicle_images, isDetailedCondition: 1 } as const;
  world.use(appraisals).change(offer.appraisal_id ?? 0, inspected);
  await page.reload();
  // Pending was chosen before the reload and has to come back, with the value 0.
  await expect(select(page, 'Title')).toHaveValue('0');
  await button(page, 'Inspected & Complete Sale').click();
  await expect(column(page)).toContainText('Sale in progress');
  await expect(select(page, 'Title')).toBeDisabled();
});

test('a seller corrects the trim also after the appraisal was archived', async ({
  page,
  sandbox,
}) => {
  const { world } = sandbox;
  const offer = world.use(automationOffers).find(({ id }) => id === 2);
  const vehicle = world.use(stock).get(offer?.vehicle_id);
  const appraisal = world.use(appraisals).change(offer?.appraisal_id ?? 0, { archived: 1 });
  if (!vehicle || !appraisal) throw new Error('No sale is accepted.');
  // vehicle is the sandbox's own record, whose style changes as requests arrive; the polls below
  // rely on that. The first style has to be set aside before it is overwritten.
  const before = vehicle.style;
  await beUser(page);
  await page.goto(`/marketplace-automation/selling/inventory/${vehicle.vin}`);
  const trim = select(page, 'Trim');
  await trim.selectOption('Technology');
  await expect.poll(() => vehicle.style).toBe('Technology');
  // A second, unrelated change: its answer must not bring the old trim back into the list.
  await select(page, 'Title').selectOption('Pending');
  await expect(select(page, 'Title')).toBeEnabled();
  await expect(trim.locator('option:checked')).toHaveText('Technology');
  await trim.selectOption(before);
  await expect.poll(() => vehicle.style).toBe(before);
  // The appraisal has to follow the vehicle, even though it is archived.
  expect(appraisal.style).toBe(before);
});

test('a trim that the vehicle can’t be saved with changes no price either', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/400/);
  const { world } = sandbox;
  const offer = world.use(automationOffers).find(({ id }) => id === 2);
  const vehicle = world.use(stock).get(offer?.vehicle_id);
  if (!vehicle) throw new Error('No sale is accepted.');
  // The first change of the trim is refused and the second is accepted, so one test shows both
  // that a failure leaves the price alone and that a success moves it.
  const refusal = { method: 'PATCH', status: 400, times: 1 };
  world.faults.add({ path: '/brontide/api/inventory/items/*', ...refusal });
  await beUser(page);
  await page.goto(`/marketplace-automation/selling/inventory/${vehicle.vin}`);
  const price = page.locator('pricebar-item .price').first();
  // The price is read only after an amount is there; an empty text would make the later
  // comparisons worthless.
  await expect(price).toContainText('$');
  const before = await price.innerText();
  await select(page, 'Trim').selectOption('Technology');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect(select(page, 'Trim').locator('option:checked')).toHaveText(vehicle.style);
  await expect(price).toHaveText(before);
  await select(page, 'Trim').selectOption('Technology');
  await expect(price).not.toHaveText(before);
  // Read without a poll, since the new price on the page comes after the vehicle has been saved.
  expect(vehicle.style).toBe('Technology');
});

test('a seller calls an accepted sale off, once the back end agrees', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/400/);
  const { world } = sandbox;
  const offers = world.use(automationOffers);
  const isOwn = (id: number) => world.use(stock).get(id)?.dealer_id === 101;
  const offer = offers.find(({ state, vehicle_id }) => state === 'accepted' && isOwn(vehicle_id));
  if (!offer) throw new Error('No offer is accepted.');
  await beUser(page);
  await page.goto(
    `/marketplace-automation/selling/inventory/${world.use(stock).get(offer.vehicle_id)?.vin}`,
  );
  // The dialog has to show the back end's own reason. The offer stays accepted, so the button is
  // still there for the second press, which goes through and ends in the state cancelled.
  const refusal = { status: 400, body: { error: 'The buyer is on the way.' }, times: 1 };
  const path = '/brontide/api/marketplace/automation/selling/*/cancel/';
  world.faults.add({ path, ...refusal });
  await button(page, 'Cancel Offer').click();
  await expect(page.getByRole('dialog')).toContainText(refusal.body.error);
  await page.getByRole('dialog').getByRole('button').click();
  await button(page, 'Cancel Offer').click();
  await expect(column(page)).toContainText('The offer was cancelled by the seller.');
  expect(offers.get(offer.id)?.state).toBe('cancelled');
});
