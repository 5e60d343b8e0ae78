/*
 * Checks that an appraisal has one price, whichever way it was reached: by a dealer value, a
 * raise, a change of the vehicle, a refresh or a colleague's entry. Steps are taken through the
 * page, while the sandbox's records supply the starting state and the amounts to compare with.
 */
import type { Page } from '@playwright/test';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { APPRAISAL_STATUSES } from '../src/app/vehicle/record/model/codes.ts';
import { button, column } from './action-column.ts';
import { beUser, expect, test } from './fixtures.ts';

/**
 * Sends an amount, given as plain digits such as '18000', and returns at the success message. The
 * column still shows that message then, so callers go on with Back or by loading the page anew.
 */
async function setDealerValue(page: Page, value: string) {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.readyToSell}`);
  await button(page, 'Set Dealer Value').click();
  await column(page).getByLabel('Dealer value', { exact: true }).fill(value);
  await column(page).getByLabel('Offer expires in').fill('4');
  await column(page).getByRole('checkbox').click();
  await button(page, 'Send offer').click();
  await expect(column(page)).toContainText('Successfully sent Offer');
}

test('a raise above a dealer value stands, also after the next change of the vehicle', async ({
  page,
  sandbox,
}) => {
  const stored = () => sandbox.world.use(appraisals).get(CASES.readyToSell);
  await setDealerValue(page, '18000');
  await page.goto(`/appraisal/${CASES.readyToSell}?ctaView=increaseOfferPricing`);
  await column(page).getByLabel('Increase offer by').fill('500');
  await column(page).getByRole('checkbox').click();
  await button(page, 'Next').click();
  await button(page, 'Send').click();
  await expect(column(page)).toContainText('Successfully sent Offer');
  await button(page, 'Back').click();
  await expect(column(page)).toContainText('$18,500');
  // The raise has given 18,000 + 500 = 18,500. Another number of keys is an occasion to work out
  // the price anew, and the raise has to outlast it. Waiting for the stored keyfobb first makes
  // sure that trade is read after the change.
  await page.locator('keys-panel').getByText('0', { exact: true }).click();
  await expect.poll(() => stored()?.keyfobb).toBe(0);
  expect(stored()?.trade).toBe(18_500);
});

test('the customer reads one offer, also once the vehicle is worth more than the dealer value', async ({
  page,
  sandbox,
}) => {
  const stored = () => sandbox.world.use(appraisals).get(CASES.readyToSell);
  await setDealerValue(page, '16600');
  await button(page, 'Back').click();
  await page.getByLabel('Odometer', { exact: true }).fill('21963');
  await page.keyboard.press('Tab');
  await expect.poll(() => stored()?.odometer).toBe(21_963);
  await page.getByRole('button', { name: 'Show the customer’s view' }).click();
  // Taken from the record instead of written out, because the new mileage may have moved the trade
  // away from 16,600. The wait for the odometer above has to come first, or the older amount might
  // be read.
  const offer = `$${stored()!.trade!.toLocaleString('en-US')}`;
  await expect(page.locator('consumer-price-bar')).toContainText(offer);
  await expect(column(page)).toContainText(offer);
  await expect(column(page)).not.toContainText('Harbor Point Motors');
});

test('a refreshed offer takes the photos along, and nothing of what became of the old one', async ({
  page,
  sandbox,
}) => {
  const records = sandbox.world.use(appraisals);
  const expired = records.change(CASES.detailed, {
    status: APPRAISAL_STATUSES.EXPIRED,
    offerExpired: 1,
    pushedToIas: 1,
    hvms_report_url: `${sandbox.url}/outside/hvms-report`,
    transportation_pickup: 1,
    is_acquired: 1,
    purchase_price: 9000,
  });
  await beUser(page);
  await page.goto(`/appraisal/${CASES.detailed}`);
  await button(page, 'Refresh Offer').click();
  // The old record was marked as acquired and pushed; that both buttons are offered again shows
  // that the successor starts without these marks.
  await expect(button(page, 'Mark as Purchased')).toBeVisible();
  await expect(button(page, 'Send to IAS')).toBeVisible();
  await expect(page.getByLabel('Odometer', { exact: true })).toBeEditable();
  await expect(column(page)).not.toContainText('Transportation Costs');
  // The successor's number comes from the address: /appraisal/5040 would give '5040'. It is read
  // after the waits above, once the page shows the refreshed offer.
  const successor = records.get(/appraisal\/(\d+)/.exec(page.url())?.[1]);
  expect(successor?.vehicle_images).toEqual(expired?.vehicle_images);
});

test('an amount typed on an old page doesn’t undo what a colleague has agreed with the customer', async ({
  page,
  sandbox,
}) => {
  const records = sandbox.world.use(appraisals);
  await beUser(page);
  await page.goto(`/appraisal/${CASES.readyToSell}`);
  await expect(button(page, 'Mark as Purchased')).toBeVisible();
  await page.getByRole('button', { name: 'Tools' }).click();
  await page.getByText('Customer Information').click();
  const panel = page.getByRole('dialog');
  await panel.getByText('Dealer Use', { exact: true }).click();
  const price = panel.getByLabel('Price dealer purchased from consumer');
  const type = async (text: string) => {
    await price.fill(text);
    await page.keyboard.press('Tab');
  };
  // Written after the panel was opened, so the page doesn't know of the colleague's amount when
  // 9000 is typed.
  records.change(CASES.readyToSell, { is_acquired: 1, purchase_price: 12_345 });
  await type('9000');
  await expect(page.getByText('A colleague has recorded another amount')).toBeVisible();
  expect(records.get(CASES.readyToSell)).toMatchObject({ is_acquired: 1, purchase_price: 12_345 });

  // Who knows of it can take it back.
  await expect(price).toHaveValue('12,345');
  // The field shows the colleague's amount by now, so emptying it is a deliberate step: it is
  // accepted and sets is_acquired back to 0.
  await type('');
  await expect.poll(() => records.get(CASES.readyToSell)?.is_acquired).toBe(0);
  await expect(button(page, 'Mark as Purchased')).toBeAttached();
});
