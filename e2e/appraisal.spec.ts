/*
 * Drives the appraisal page in a browser and compares what it shows with what the sandbox's store
 * holds for the same record. The tests log in, open a seeded appraisal by its id, act on it
 * through the small locators below, and then often read sandbox.world, where faults can also be
 * planted to delay or fail replies. Saves reach the store later than the page, so a change is
 * usually polled for rather than read once.
 */
import AxeBuilder from '@axe-core/playwright';
import { type Page } from '@playwright/test';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { expect, logIn, test } from './fixtures.ts';

/**
 * With an id behind it this is one record, whose reply can be delayed; bare, with POST, it is the
 * request that creates one.
 */
const RECORD = '/tolvan/quorprice/appraisal';

const odometer = (page: Page) => page.getByLabel('Odometer', { exact: true });
const trim = (page: Page) => page.locator('appraisal-header').getByLabel('Trim', { exact: true });
const price = (page: Page) => page.locator('price-bar .price').first();
const name = (page: Page) => page.locator('appraisal-header h2');

/**
 * A heading only shows that some appraisal has loaded. That is enough here because goto loads the
 * page afresh and takes the former heading with it.
 */
async function open(page: Page, id: number) {
  await page.goto(`/appraisal/${id}`);
  await expect(name(page)).toBeVisible();
}

/** A mileage counts when its field is left, or on Enter. */
async function typeMileage(page: Page, miles: string) {
  await odometer(page).fill(miles);
  await odometer(page).press('Enter');
}

test('mileage and trim change the price and are kept', async ({ page, sandbox }) => {
  const id = CASES.severalTrims;
  await logIn(page);
  await open(page, id);
  const before = (await price(page).textContent()) ?? '';

  await typeMileage(page, '12000');
  // The new price has to be there before it is read. Otherwise withFewMiles could hold the old
  // one, and the check after the trim would pass on the mileage's change alone.
  await expect(price(page)).not.toHaveText(before);
  const withFewMiles = (await price(page).textContent()) ?? '';
  // Works only while the seeded record opens with another trim than the first, and with another
  // price.
  await trim(page).selectOption({ index: 0 });
  await expect(price(page)).not.toHaveText(withFewMiles);
  const chosen = await trim(page).inputValue();

  // A function, so that each new attempt below reads the store again.
  const saved = () => sandbox.world.use(appraisals).get(id);
  await expect(async () => {
    const { odometer: miles, gid, trade } = saved() ?? {};
    // Drops all but the digits: '$23,450' becomes '23450', which matches a stored trade of 23450.
    const shown = (await price(page).textContent())?.replace(/\D/g, '');
    expect([miles, String(gid), String(trade)]).toEqual([12_000, chosen, shown]);
  }).toPass();

  const after = (await price(page).textContent()) ?? '';
  await page.reload();
  await expect(odometer(page)).toHaveValue('12,000');
  await expect(trim(page)).toHaveValue(chosen);
  await expect(price(page)).toHaveText(after);
});

test('of two appraisals opened quickly the last one stays', async ({ page, sandbox }) => {
  await logIn(page);
  await open(page, CASES.detailed);
  const mileage = await odometer(page).inputValue();

  // Holds back the earlier appraisal for a second and a half, long enough to leave it before its
  // data comes.
  sandbox.world.faults.add({ path: `${RECORD}/${CASES.detailedBefore}`, delay: 1500 });
  await page.getByRole('button', { name: 'History' }).click();
  await page.getByRole('button', { name: 'Open appraisal' }).first().click();
  await expect(page).toHaveURL(new RegExp(`/appraisal/${CASES.detailedBefore}$`));
  // Listening starts before going back and is awaited only afterwards, so the reply can't slip by
  // unseen in between.
  const lateReply = page.waitForResponse(new RegExp(`${RECORD}/${CASES.detailedBefore}`));
  await page.goBack();
  await expect(odometer(page)).toHaveValue(mileage);
  await lateReply;
  // Typed only after the late reply: had that replaced the open record, the 41,000 miles would
  // land in the wrong one, which must keep its 31,400.
  await typeMileage(page, '41000');
  await expect.poll(() => sandbox.world.use(appraisals).get(CASES.detailed)?.odometer).toBe(41_000);
  expect(sandbox.world.use(appraisals).get(CASES.detailedBefore)?.odometer).toBe(31_400);
  await expect(odometer(page)).toHaveValue('41,000');

  // A dialog of one appraisal doesn't lie over the next.
  const dialog = page.getByRole('dialog', { name: 'Condition History' });
  await page.getByRole('button', { name: 'History' }).click();
  await expect(dialog).toBeVisible();
  await page.goForward();
  await expect(odometer(page)).toHaveValue('31,400');
  await expect(dialog).toHaveCount(0);
});

test('a scan changes the appraisal that is open and no other', async ({ page, sandbox }) => {
  const scan = (id: number) =>
    page.request.post(`${sandbox.url}/control/scans/${id}`, { data: { color: 'red' } });
  await logIn(page);
  await open(page, CASES.detailed);
  await open(page, CASES.severalTrims);
  const before = (await price(page).textContent()) ?? '';

  await scan(CASES.detailed);
  // That nothing happens can't be polled for, as the old price would match at once; a fixed second
  // gives a wrong change time to show.
  await page.waitForTimeout(1000);
  await expect(price(page)).toHaveText(before);
  await scan(CASES.severalTrims);
  await expect(page.locator('obd-status-bar')).toContainText(/scan/i);
  await page.getByRole('dialog').getByRole('button').last().click();
  // One entry exactly: toMatchObject ignores further properties of an object but not further items
  // of an array.
  await expect
    .poll(() => sandbox.world.use(appraisals).get(CASES.severalTrims)?.hasLightsAdjustment2)
    .toMatchObject([{ engine: { value: 1 } }]);

  // The first one waited until its appraisal was open.
  await open(page, CASES.detailed);
  await page.getByRole('dialog').getByRole('button').last().click();
  await page.locator('condition-disclosures-menu [data-qa="Mechanical"]').click();
  await expect(page.locator('obd-message')).toContainText('O2 Sensor');
});

test('what a user may not change is read-only', async ({ page }) => {
  await logIn(page);
  await open(page, CASES.soldOnMarketplace);
  await expect(page.locator('read-only-tag')).toBeVisible();
  await expect(odometer(page)).toBeDisabled();
  await expect(trim(page)).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Set to base' })).toHaveCount(0);

  // Parsed loosely, 99x would pass for 99, so the page has to refuse the id instead of looking for
  // that record.
  await page.goto('/appraisal/99x');
  await expect(page.getByRole('alert')).toContainText('does not exist');
});

test('a prospect becomes an appraisal of its new salesperson', async ({ page, sandbox }) => {
  const id = CASES.prospectWithPhotoBonus;
  await logIn(page);
  await open(page, id);
  // Whoever was here before may have folded the details, as phones do.
  await page.reload();
  const bar = page.locator('start-appraisal-bar');
  await bar.getByRole('button', { name: 'Start Appraisal' }).click();
  await expect(bar).toHaveCount(0);
  await expect(odometer(page)).toBeEnabled();
  expect(sandbox.world.use(appraisals).get(id)?.isStartedAppraisal).toBe(1);

  await page.getByRole('button', { name: 'Show the dealer’s view' }).click();
  await page.locator('[data-qa=change-salesperson] button').click();
  await page.getByRole('button', { name: /Luis Ortega/ }).click();
  await expect(page.locator('dealer-info')).toContainText('Luis Ortega');
  await expect
    .poll(() => sandbox.world.use(appraisals).get(id)?.sales_person_name)
    .toBe('Luis Ortega');
});

test('an expired offer is renewed in a new appraisal, or stays as it was', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/Failed to load resource/, /status: 500/);
  await logIn(page);
  await open(page, CASES.expired);
  const refresh = page.locator('appraisal-status-bar').getByRole('button');
  // Only the first POST fails. The second click below sends the same request and gets through.
  sandbox.world.faults.add({ path: RECORD, method: 'POST', status: 500, times: 1 });
  await refresh.click();
  await expect(page.locator('notification')).toContainText('a problem starting the appraisal');
  await expect(refresh).toBeVisible();

  await refresh.click();
  // The word boundary keeps a new id that merely begins with the old one from failing: after 12,
  // the pattern finds no end in 123.
  await expect(page).not.toHaveURL(new RegExp(`/appraisal/${CASES.expired}\\b`));
  await expect(page.locator('appraisal-header')).toContainText('Tesla Model 3');
  await expect(refresh).toHaveCount(0);
});

test('screen readers find their way through the page', async ({ page }) => {
  await logIn(page);
  await open(page, CASES.detailed);
  const found = async () => {
    const { violations } = await new AxeBuilder({ page })
      // Phones can't zoom, and the tab's colours are given.
      .disableRules('meta-viewport')
      .exclude('section-collapser')
      .analyze();
    // Rule and first offending element as text, so that a failed poll names what to look for.
    return violations.map(({ id, nodes }) => `${id}: ${nodes[0]?.html}`);
  };
  // A notice that is just fading in is too pale to be read.
  await expect.poll(found).toEqual([]);
});

test('after an appraisal of the service drive comes the next one', async ({ page }) => {
  await logIn(page);
  await open(page, CASES.serviceDriveWithLoan);
  await page.getByRole('button', { name: 'New appraisal' }).click();
  await expect(page.getByText('Service Drive Appraisal')).toBeVisible();
});

test('whoever hands an appraisal on reads to whom, also to somebody without a name', async ({
  page,
}) => {
  await logIn(page);
  await open(page, CASES.readyToSell);
  await page.locator('dealer-info').getByRole('button', { name: 'Sales Person' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'unnamed@quorvane.test' }).click();
  await expect(page.getByText('Handed over to unnamed@quorvane.test.')).toBeVisible();
});
