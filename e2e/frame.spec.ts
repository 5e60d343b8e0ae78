/*
 * Tests what surrounds the application's pages: sidebar, login and logout, language, maintenance,
 * lost connection, switch of dealership and the messages of the browser tool. `logIn` plants a
 * stored session, while `logInAt` goes through the login form and so also covers the way back to
 * the address first asked for. Several tests set off a change from outside, through the sandbox's
 * world, the network state or a window message, and then watch what the frame makes of it.
 * Listeners and waits are set up before the login that triggers them.
 */
import type { Page } from '@playwright/test';
import { expect, logIn, test } from './fixtures.ts';

// Each test starts the application in a frame, or loads it anew.
test.use({ fresh: true });

const sidebar = (page: Page) => page.getByRole('navigation', { name: 'Main navigation' });
/**
 * Reads the texts of this moment without waiting, so a caller has to poll until the sidebar is
 * complete.
 */
const entries = (page: Page) =>
  page.locator('sidebar-start-appraisal-button, sidebar-labeled-button').allInnerTexts();

/** Somebody who has been on this device before: others always start on the first page. */
async function logInAt(page: Page, url: string, name = 'manager') {
  const email = `${name}@quorvane.test`;
  // The stored value is JSON, hence the quotes within the string. The script runs before those of
  // the page, and again at each load.
  await page.addInitScript((value) => localStorage.setItem('auth.lastLogin', value), `"${email}"`);
  await page.goto(url);
  await page.getByLabel('Email').fill(email);
  await page.getByLabel('Password', { exact: true }).fill('test-drive');
  await page.getByRole('button', { name: 'Sign In' }).click();
  // The login is over only now. A reload or another address before this could come ahead of the
  // session.
  await expect(sidebar(page)).toBeAttached();
}

const everything =
  'Appraise, Showroom, Service, Driveway, Dashboard, Prospects, Service Drive, Appraisals, Offers, ' +
  'Inventory, Marketplace, Auctions, Automation, Reports, Help Center';

// The buyer's list drops one entry together with one comma: "Auctions, Automation, Reports"
// becomes "Auctions, Reports". Order counts, as the joined texts are compared as a whole.
for (const [name, expected] of [
  ['manager', everything],
  ['sales', 'Appraise, Driveway, Appraisals, Offers, Reports, Help Center'],
  ['buyer', everything.replace(' Automation,', '')],
] as const) {
  test(`the sidebar offers ${name} what they may use`, async ({ page }) => {
    await logIn(page, name);
    await expect.poll(async () => (await entries(page)).join(', ')).toBe(expected);
  });
}

test('a deep address survives the login and a reload, and a logout ends the session', async ({
  page,
  expected,
}) => {
  // What was under way at the logout.
  expected.consoleErrors.push(/401/);
  // The inner address is encoded twice: `%252Freport` decodes to `%2Freport`, and that to
  // `/report`. If the login or the reload decoded it once too often, the comparison with `address`
  // would fail.
  const address = '/appraisal/5007?backUrl=%252Freport%252Factive&ctaView=offers';
  await logInAt(page, address);
  await expect(page).toHaveURL(address);
  await page.reload();
  await expect(sidebar(page)).toBeVisible();
  await expect(page).toHaveURL(address);

  await page.locator('[data-qa=user-menu]').click();
  await page.getByRole('button', { name: 'Log Out' }).click();
  await expect(page).toHaveURL(/\/auth\/login/);
  await expect(sidebar(page)).toBeHidden();
  // Asks for a protected page once more: a logout that only changed the address, but kept the
  // session, would show here.
  await page.goto('/report/active');
  await expect(page).toHaveURL(/\/auth\/login/);
});

test('maintenance hides the page and gives it back as it was', async ({ page, sandbox }) => {
  await logIn(page);
  const maintenance = page.getByRole('heading', { name: 'Down for maintenance' });
  // The id marks this very element. A section built anew after the maintenance wouldn't carry it,
  // so finding `#kept` visible at the end proves that the page was hidden and not replaced. The
  // check for hidden alone would pass for a removed element, too.
  await page.locator('main section').evaluate((section) => (section.id = 'kept'));

  sandbox.world.realtime.set('public/metadata/maintenance_mode', true);
  await expect(maintenance).toBeVisible();
  await expect(sidebar(page)).toHaveCount(0);
  await expect(page.locator('#kept')).toBeHidden();

  sandbox.world.realtime.set('public/metadata/maintenance_mode', false);
  await expect(maintenance).toHaveCount(0);
  await expect(sidebar(page)).toBeVisible();
  await expect(page.locator('#kept')).toBeVisible();
});

test('a connection lost at the very start is told as long as it lasts', async ({
  page,
  context,
  expected,
}) => {
  // What is fetched ahead behind the login page.
  expected.consoleErrors.push(/INTERNET_DISCONNECTED/);
  await page.goto('/');
  // The page has to be loaded before the network goes: offline it couldn't be fetched at all.
  await page.getByLabel('Email').waitFor();
  const notice = page.getByRole('alert').filter({ hasText: 'Connection Lost' });
  await context.setOffline(true);
  await expect(notice).toBeVisible();
  // Escape must not dismiss the notice; only the returning connection does.
  await page.keyboard.press('Escape');
  await expect(notice).toBeVisible();
  await context.setOffline(false);
  await expect(notice).toHaveCount(0);
});

test('the interface speaks the language of whoever logs in', async ({ page }) => {
  await logIn(page, 'francais');
  await expect(page.getByRole('button', { name: 'Centre d’aide' })).toBeAttached();
  await page.locator('[data-qa=user-menu]').click();
  await page.getByRole('button', { name: 'Se déconnecter' }).click();
  await expect(page).toHaveURL(/\/auth\/login/);

  // Found by their names in the markup, not by their labels, so that these steps work whatever
  // language the login page has after the French logout.
  await page.locator('input[name=username]').fill('manager@quorvane.test');
  await page.locator('input[name=password]').fill('test-drive');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('button', { name: 'Help Center' })).toBeAttached();
});

// At this width the sidebar is hidden until the menu button opens it. Each part of the test opens
// it anew and ends with a different kind of choice: a plain link, an entry within a panel, and a
// switch that is called off.
test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 } });

  test('the sidebar slides in for a choice, and out after it', async ({ page }) => {
    await logIn(page);
    const menu = page.getByRole('button', { name: 'Open menu' });
    await expect(menu).toBeVisible();
    await expect(sidebar(page)).toBeHidden();
    await menu.click();
    await sidebar(page).getByRole('link', { name: 'Inventory' }).click();
    await expect(page).toHaveURL('/inventory-list');
    await expect(sidebar(page)).toBeHidden();

    await page.goto('/marketplace-automation/dashboard');
    await menu.click();
    await sidebar(page).getByText('Automation', { exact: true }).click();
    await page.getByRole('button', { name: 'All Rules', exact: true }).click();
    await expect(page).toHaveURL(/rules-engine/);
    await expect(sidebar(page)).toBeHidden();

    await page.goto('/my-account/my-profile/account-details');
    await page.getByRole('button', { name: 'Edit' }).click();
    // The changed name is left unsaved on purpose: the switch of dealership then asks first.
    // Answered with "No", it still counts as a choice, and the sidebar has to slide out.
    await page.getByLabel('First Name').fill('Wilhelmina');
    await menu.click();
    await page.locator('[data-qa=user-menu]').click();
    const dealership = page.locator('user-account-menu').getByLabel('Dealership');
    await dealership.selectOption({ label: 'Lakeshore Auto Toronto (Quorvane)' });
    await page.getByRole('button', { name: 'No', exact: true }).click();
    await expect(sidebar(page)).toBeHidden();
  });
});

test('the panel of automation stays open where the user has opened it', async ({ page }) => {
  await logInAt(page, '/marketplace-automation/dashboard');
  await page.getByRole('button', { name: 'Open panel' }).click();
  const overview = page.getByRole('button', { name: 'Overview 84' });
  await expect(overview).toHaveAttribute('aria-current', 'page');
  await page.getByRole('button', { name: 'Outgoing Sales 62' }).click();
  await expect(page).toHaveURL('/marketplace-automation/lists/selling');
  // The address has changed by now, so an entry of the panel that is still visible shows that the
  // navigation didn't close it.
  await expect(overview).toBeVisible();
});

test('a user of two dealerships switches between them', async ({ page }) => {
  await logInAt(page, '/appraisal/5007');
  await page.locator('[data-qa=user-menu]').click();
  const dealership = page.getByLabel('Dealership', { exact: true });
  await dealership.selectOption({ label: 'Lakeshore Auto Toronto (Quorvane)' });
  // The appraisal belongs to the former dealership.
  await expect(page).toHaveURL(/dashboard|report\/active/);
  // The menu is opened again to read the choice. `dealership` is looked up anew at each use, so it
  // finds the select that is there now, not the one used for the switch.
  await page.locator('[data-qa=user-menu]').click();
  await expect(dealership.locator('option:checked')).toHaveText(/Lakeshore/);
});

/** As the browser tool does it: it sends its vehicle once the application is ready for it. */
const showInTool = (page: Page, vehicle: object) =>
  page.addInitScript(
    (fields) =>
      window.addEventListener('message', ({ data }) => {
        // A message posted to the own window reaches this listener as well. The check lets the
        // tool's own `createAppraisal` pass unanswered, along with anything else that isn't the
        // sign of readiness.
        if (data?.message_type !== 'brontide_ready') return;
        const message_type = 'createAppraisal';
        window.postMessage({ message_type, type: 'new', vin: '1ZZAB1CD2KA100001', ...fields });
      }),
    vehicle,
  );

test('the browser tool starts an appraisal of the vehicle it shows', async ({ page }) => {
  // The trim holds an ampersand to show that it is encoded: `LX & more` becomes `LX%20%26%20more`.
  // A bare `&` would end the parameter after "LX".
  await showInTool(page, { trim: 'LX & more' });
  // It stands there only until the appraisal is made.
  const start = page.waitForURL(
    '/appraisal/new?fromPostmessage=true&vin=1ZZAB1CD2KA100001&trim=LX%20%26%20more&attribution=vehicleValuation',
    { waitUntil: 'commit' },
  );
  await logIn(page);
  await start;
});

test('the browser tool’s miles are worth in Canada what they are in kilometres', async ({
  page,
  sandbox,
}) => {
  // 40,000 miles × 1.609344 are 64,373.76 kilometres, rounded to the 64374 expected below.
  await showInTool(page, { mileage: 40_000, odometer_unit: 'mi' });
  await logIn(page, 'canada');
  await page.waitForURL(/\/appraisal\/\d+/);
  const asked = sandbox.world.journal.requests('/mileage/').map(({ path }) => path);
  // The mileage is the last part of the path. A set allows for repeated calls but not for
  // differing ones, and no call at all fails, too.
  expect(new Set(asked.map((path) => path.split('/').at(-1)))).toEqual(new Set(['64374']));
});
