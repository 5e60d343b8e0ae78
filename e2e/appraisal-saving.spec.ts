/*
 * Checks that entries on an appraisal reach the stored record and that the displayed price agrees
 * with it, under failing requests, ended sessions, closed pages and a second user at the same
 * appraisal. Tests type into the page, poll the record through the sandbox until the entry is
 * there, and often compare its `trade` with what priceOf reads. Faults on RECORD make saving fail;
 * faults on the vehicle addresses make amounts unavailable. The order matters: a page must be
 * opened before another one saves if it is to hold outdated values.
 */
import { type Browser, type Page } from '@playwright/test';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { expect, hold, logIn, test } from './fixtures.ts';

const RECORD = '/tolvan/quorprice/appraisal';
const NOT_YET = 'The price doesn’t include this yet.';

const odometer = (page: Page) => page.getByLabel('Odometer', { exact: true });
const trim = (page: Page) => page.locator('appraisal-header').getByLabel('Trim', { exact: true });
const price = (page: Page) => page.locator('price-bar .price').first();
/**
 * Drops everything but digits, so '$23,450' gives 23450. The text is read once; where the price is
 * still to change, callers poll this function.
 */
const priceOf = async (page: Page) => Number((await price(page).textContent())?.replace(/\D/g, ''));

async function open(page: Page, id: number) {
  await page.goto(`/appraisal/${id}`);
  await expect(page.locator('appraisal-header h2')).toBeVisible();
}

async function typeMileage(page: Page, miles: number) {
  await odometer(page).fill(String(miles));
  await odometer(page).press('Enter');
}

/** Somebody else has the appraisal open, too, in a browser of his own. */
async function colleagueAt(id: number, browser: Browser, url: string): Promise<Page> {
  // A page made by the browser has a context of its own and shares no login with the test's page.
  // The caller closes it.
  const page = await browser.newPage({ baseURL: url });
  await logIn(page, 'classic');
  await open(page, id);
  return page;
}

/**
 * Tells the page that its window has the focus again, without a real change of window; a test uses
 * it to have the page take over what a colleague saved.
 */
const lookAgain = (page: Page) => page.evaluate(() => window.dispatchEvent(new Event('focus')));

test('looking at an appraisal saves nothing, and nothing moves on a phone', async ({
  page,
  sandbox,
}) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await logIn(page);
  await open(page, CASES.detailed);
  const top = async () => (await odometer(page).boundingBox())?.y;
  const before = await top();
  // The last to arrive.
  await expect(page.locator('appraisal notification-outlet')).toContainText('needs further review');
  // A message that pushed the page down when it arrived would have changed this.
  expect(await top()).toBe(before);
  // Gives a delayed save time to go out; the journal is read once and could still be empty right
  // after loading.
  await page.waitForTimeout(1000);
  expect(sandbox.world.journal.requests(RECORD, 'PUT')).toEqual([]);
});

test('two people at one appraisal keep both their entries', async ({ page, browser, sandbox }) => {
  const id = CASES.detailed;
  const saved = () => sandbox.world.use(appraisals).get(id);
  await logIn(page);
  await open(page, id);
  // Both pages are open before the first entry, so the colleague's one starts from the old mileage
  // and could write it back along with the colour.
  const other = await colleagueAt(id, browser, sandbox.url);
  const before = await priceOf(page);

  await typeMileage(page, 120_000);
  await expect.poll(() => saved()?.odometer).toBe(120_000);
  await other
    .getByRole('radio', { name: /white/i })
    .or(other.getByText('White', { exact: true }))
    .first()
    .click();
  await expect.poll(() => saved()?.color?.color).toMatch(/white/i);
  expect(saved()?.odometer).toBe(120_000);

  await expect(odometer(other)).toHaveValue('120,000');
  await lookAgain(page);
  await expect.poll(() => priceOf(page)).toBe(saved()?.trade);
  expect(await priceOf(other)).toBe(saved()?.trade);
  // Shows that the entries moved the price; without it, two unchanged amounts would pass the
  // comparisons above.
  expect(saved()?.trade).not.toBe(before);
  await other.close();
});

test('a page that is closed right after an entry undoes no colleague’s, and knows the price', async ({
  page,
  browser,
  sandbox,
}) => {
  const id = CASES.detailed;
  const saved = () => sandbox.world.use(appraisals).get(id);
  await logIn(page);
  await open(page, id);
  const other = await colleagueAt(id, browser, sandbox.url);
  await typeMileage(page, 120_000);
  await expect.poll(() => saved()?.odometer).toBe(120_000);

  // Registered before the click so that a quick answer isn't missed. The word boundary keeps an id
  // such as 12 from matching 123.
  const read = other.waitForResponse(new RegExp(`${RECORD}/${id}\\b`));
  await other.getByText('White', { exact: true }).first().click();
  await (await read).finished();
  await other.goto('about:blank');
  await expect.poll(() => saved()?.color?.color).toBe('White');
  // Taken before the appraisal is opened again, so the price shown then is held against what the
  // closed page left behind, not against something the new visit worked out.
  const left = saved()?.trade;
  await open(page, id);
  expect(await priceOf(page)).toBe(left);
  await other.close();
});

test('a trim whose prices can’t be loaded changes nothing', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/Failed to load resource/, /status: 500/);
  const id = CASES.severalTrims;
  const saved = () => sandbox.world.use(appraisals).get(id);
  await logIn(page);
  await open(page, id);
  const before = {
    gid: saved()?.gid,
    shown: await trim(page).inputValue(),
    price: await priceOf(page),
  };
  const others = await trim(page)
    .locator('option')
    .evaluateAll((all) => all.map((one) => (one as HTMLOptionElement).value));
  const wanted = others.find((gid) => gid !== before.shown) ?? '';

  sandbox.world.faults.add({ path: '/tolvan/vehicle/*', status: 500 });
  await trim(page).selectOption(wanted);
  await expect(page.locator('notification')).toContainText('could not be loaded');
  await expect(trim(page)).toHaveValue(before.shown);
  // Time for a save that shouldn't come: record and price are read once below.
  await page.waitForTimeout(1000);
  expect([saved()?.gid, await priceOf(page)]).toEqual([before.gid, before.price]);

  sandbox.world.faults.clear();
  // The same choice again, to show that the failed attempt left nothing in its way.
  await trim(page).selectOption(wanted);
  await expect.poll(() => String(saved()?.gid)).toBe(wanted);
  await expect.poll(() => priceOf(page)).toBe(saved()?.trade);
});

test('a mileage without its amount is left out of the price, and asked for again', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/Failed to load resource/, /status: 500/);
  const id = CASES.detailed;
  const saved = () => sandbox.world.use(appraisals).get(id);
  await logIn(page);
  await open(page, id);
  sandbox.world.faults.add({ path: '/tolvan/vehicle/*/mileage/*', status: 500 });
  await typeMileage(page, 190_000);
  await expect(page.locator('odometer-panel')).toContainText(NOT_YET);
  // A missing amount is stored as null, not as 0, which keeps it apart from an adjustment that is
  // known to be nothing.
  await expect.poll(() => saved()?.odometer_adj).toBe(null);
  const without = saved()?.trade ?? 0;
  expect(await priceOf(page)).toBe(without);

  sandbox.world.faults.clear();
  await page.reload();
  await expect.poll(() => saved()?.odometer_adj).toBeLessThan(0);
  await expect.poll(() => priceOf(page)).toBe(saved()?.trade);
  // The adjustment is negative, so the price including it has to be below the one recorded without
  // it.
  expect(saved()?.trade).toBeLessThan(without);
  await expect(page.locator('odometer-panel')).not.toContainText(NOT_YET);
});

test('the customer reads the amount that the dealer reads', async ({ page }) => {
  await logIn(page);
  await open(page, CASES.estimated);
  const amount = await priceOf(page);
  await page.getByRole('button', { name: 'Show the customer’s view' }).click();
  await expect(page.locator('consumer-price-bar').or(price(page)).first()).toBeVisible();
  expect(await priceOf(page)).toBe(amount);
  await page.getByRole('button', { name: 'Show the dealer’s view' }).click();
  expect(await priceOf(page)).toBe(amount);
});

test('what could not be saved goes out by itself', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/Failed to load resource/, /appraisalStore.saveAppraisal/);
  const id = CASES.detailed;
  await logIn(page);
  await open(page, id);
  const header = page.locator('appraisal-header');
  sandbox.world.faults.add({ path: `${RECORD}/${id}`, method: 'PUT', status: 503 });
  await typeMileage(page, 33_000);
  await expect(page.getByText('could not be saved')).toBeVisible();
  await expect(header).toContainText('Not saved yet');
  await expect(odometer(page)).toHaveValue('33,000');
  sandbox.world.faults.clear();
  // Nothing is clicked between clearing the fault and this line, so the page has to repeat the
  // save on its own.
  await expect(header).not.toContainText('Not saved yet');
  expect(sandbox.world.use(appraisals).get(id)?.odometer).toBe(33_000);
});

test('nobody goes to another dealership unasked while an appraisal can’t be saved', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/400/);
  await logIn(page);
  await open(page, CASES.detailed);
  sandbox.world.faults.add({ path: `${RECORD}/*`, method: 'PUT', status: 400 });
  await typeMileage(page, 51_000);
  await page.locator('[data-qa=user-menu]').click();
  const dealership = page.getByLabel('Dealership', { exact: true });
  await dealership.selectOption({ label: 'Lakeshore Auto Toronto (Quorvane)' });
  await page.getByRole('dialog').getByRole('button', { name: 'No' }).click();
  await expect(page).toHaveURL(`/appraisal/${CASES.detailed}`);
  sandbox.world.faults.clear();
  // Staying must not cost the entry: once saving works again, the mileage arrives without being
  // typed anew.
  await expect.poll(() => sandbox.world.use(appraisals).get(CASES.detailed)?.odometer).toBe(51_000);
});

test('what stands in a field when the page is left is kept', async ({ page, context, sandbox }) => {
  const id = CASES.estimated;
  const saved = () => sandbox.world.use(appraisals).get(id);
  await logIn(page);
  // Same context, therefore same login, and no second logIn is needed.
  const other = await context.newPage();
  await open(other, id);
  // Neither Enter nor a change of focus follows, so leaving the page is the event that has to save
  // this.
  await odometer(other).fill('51234');
  // Not closed: the browser ends a closed page that is busy before it hears of that.
  await other.goto('about:blank');
  await expect.poll(() => saved()?.odometer).toBe(51_234);

  // Its price follows when somebody opens it.
  await open(page, id);
  await expect.poll(() => saved()?.odometer_adj).not.toBe(null);
  await expect.poll(() => priceOf(page)).toBe(saved()?.trade);
});

test('entries of a session that ended are saved at the next login, also one being typed', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/Failed to load resource/, /appraisalStore.saveAppraisal/, /401/);
  const id = CASES.estimated;
  await logIn(page);
  await open(page, id);
  sandbox.world.faults.add({
    path: `${RECORD}/${id}`,
    method: 'PUT',
    status: 401,
    body: { code: 'token_expired' },
    times: 1,
  });
  // Holds the save back until `send` is called. The key choice starts it, the mileage is typed
  // while it waits, and then it is let through to be refused with 401.
  const send = await hold(page, new RegExp(`${RECORD}/${id}`));
  await page.locator('keys-panel').getByText('2', { exact: true }).click();
  await odometer(page).fill('64321');
  send();
  await page.getByLabel('Email').fill('manager@quorvane.test');
  await page.getByLabel('Password', { exact: true }).fill('test-drive');
  await page.getByRole('button', { name: 'Sign In' }).click();
  await expect
    .poll(() => sandbox.world.use(appraisals).get(id))
    .toMatchObject({ odometer: 64_321, keyfobb: 2 });
});

test('what was entered right before a logout is saved', async ({ page, sandbox }) => {
  await logIn(page);
  await open(page, CASES.detailed);
  await page.getByRole('button', { name: 'My Account' }).click();
  const logOut = page.getByRole('button', { name: 'Log Out' });
  await expect(logOut).toBeVisible();
  // Changes the value inside the page and fires `input` by hand. fill would focus the field, which
  // could close the open account menu, and the entry would no longer be the last thing before the
  // logout.
  await page.evaluate(() => {
    const field = document.querySelector<HTMLInputElement>('odometer-input input');
    if (field) field.value = '64321';
    field?.dispatchEvent(new Event('input', { bubbles: true }));
  });
  await logOut.click();
  await expect(page.getByLabel('Email')).toBeVisible();
  await expect.poll(() => sandbox.world.use(appraisals).get(CASES.detailed)?.odometer).toBe(64_321);
});
