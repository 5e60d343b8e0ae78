/*
 * Follows sessions from login to their end, and checks which page the user sees next. Sessions end
 * here by a logout, by a login elsewhere, by a changed entry in localStorage, by a 401 from the
 * sandbox or by another user's hand. Pages of one context share cookies and localStorage and stand
 * for tabs of one browser; a page from browser.newPage has storage of its own and stands for
 * another device. signIn needs a page that shows the login or is on its way there, and logOut
 * needs one with the account menu.
 */
import type { Page } from '@playwright/test';
import { people } from '../sandbox/seeds/people.ts';
import { beUser, expect, hold, logIn, logInByForm, test } from './fixtures.ts';

// The start of the application, several tabs and their storage are what is tested here.
test.use({ fresh: true });

/**
 * The manager's address, which signIn uses unless told otherwise. Two loops below give the name
 * address to the URL they expect, which hides this one inside them.
 */
const address = 'manager@quorvane.test';
const LOGIN_CALL = '/vexa/api/auth/login';
/**
 * Used up by one request, so that the same call succeeds once the user is logged in again.
 */
const EXPIRED = { status: 401, body: { code: 'token_expired' }, times: 1 };

async function signIn(page: Page, email = address, press: 'click' | 'dblclick' = 'click') {
  // A dialog may ask for an address, too, until the login page is there.
  await page.getByLabel('Password', { exact: true }).fill('test-drive');
  await page.getByLabel('Email').fill(email);
  // press names the method to call; a double click tries whether the form is sent twice.
  await page.getByRole('button', { name: 'Sign In' })[press]();
}

async function logOut(page: Page) {
  await page.getByText('My Account').first().click();
  await page.getByText('Log Out').click();
}

test('a wrong password is explained, and the right one opens the page first asked for', async ({
  page,
  expected,
}) => {
  expected.consoleErrors.push(/403/);
  // Runs before the application's own scripts on every load. ??= leaves a value alone that the
  // application has stored since, and the value is JSON because the application keeps its entries
  // that way.
  await page.addInitScript((last) => {
    // The first login on a device always opens the default page.
    localStorage['auth.lastLogin'] ??= JSON.stringify(last);
  }, address);
  await page.goto('/plugin?days=30');
  await expect(page.getByLabel('Email')).toHaveValue(address);

  // With the password still empty, the answer is the same message as for a wrong one.
  await page.getByRole('button', { name: 'Sign In' }).click();
  await expect(page.getByRole('alert')).toHaveText('Wrong email or password.');
  const password = page.getByLabel('Password', { exact: true });
  await password.fill('guess');
  // The message before and after this attempt reads the same. Holding the request makes the moment
  // visible in which the old one has to be gone; without it, a message left standing would pass
  // for the new one.
  const release = await hold(page, /oauth\/token/);
  await password.press('Enter');
  await expect(page.getByRole('alert')).toHaveCount(0);
  release();
  await expect(page.getByRole('alert')).toHaveText('Wrong email or password.');

  await password.fill('test-drive');
  await password.press('Enter');
  await expect(page).toHaveURL('/plugin?days=30');
});

test('a report whose address asks for the customer’s view is his, also after a login', async ({
  page,
}) => {
  await page.addInitScript((last) => {
    localStorage['auth.lastLogin'] ??= JSON.stringify(last);
  }, address);
  // The first report is opened logged out and gets its view after the login; the second is opened
  // within the session.
  for (const id of [5001, 5004]) {
    await page.goto(`/appraisal/${id}/report?type=dealer&forceConsumerMode=true`);
    if (id === 5001) await signIn(page);
    await expect(page.locator('cr-header')).toContainText('Used Car Invoice');
  }
});

test('a login outlives a reload and ends at the logout', async ({ page, context }) => {
  await logInByForm(page);
  await page.reload();
  await expect(page.getByText('Dana Whitfield').first()).toBeAttached();
  expect((await context.cookies()).map(({ name }) => name)).toContain('id_token_dev-local');

  await page.getByText('My Account').first().click();
  await page.getByText('Log Out').click();
  // The address is still filled in after the logout, while the cookies are gone, as the next check
  // shows.
  await expect(page.getByLabel('Email')).toHaveValue(address);
  expect(await context.cookies()).toEqual([]);
  await page.goto('/report/active');
  await expect(page.getByRole('button', { name: 'Sign In' })).toBeVisible();
});

test('a login elsewhere ends the session of a dealership that allows only one', async ({
  page,
  browser,
  baseURL,
  expected,
}) => {
  // What was under way when the session ended.
  expected.consoleErrors.push(/401/);
  await logInByForm(page, 'single');
  // A context of its own, so this login shares nothing with the first page and counts as another
  // device. It isn't part of the test's own context and is closed by hand at the end.
  const elsewhere = await browser.newPage({ baseURL });
  await logInByForm(elsewhere, 'single');
  await expect(page.getByRole('alert')).toContainText('log in on another device');
  // Going back must not reopen a page of the ended session.
  await page.goBack();
  await expect(page).toHaveURL('/auth/error');
  await page.getByRole('button', { name: 'Back to Log in' }).click();
  await expect(page.getByRole('button', { name: 'Sign In' })).toBeEnabled();
  await expect(elsewhere).toHaveURL(/report\/active/);
  await elsewhere.close();
});

test('a session that the back end has ended says so after a reload', async ({ page, expected }) => {
  expected.consoleErrors.push(/401/);
  await logInByForm(page);
  // The inner quotes are part of the value, which is stored as JSON. The token is one that the
  // back end doesn't know, and the reload makes the application start with it.
  await page.evaluate(() => (localStorage['auth.idToken'] = '"Bearer gone"'));
  await page.reload();
  await expect(page.getByRole('alert')).toContainText('session has expired');
});

test('a server in trouble costs no session', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/503/);
  await logIn(page);
  await expect(page.locator('sidebar')).toBeVisible();
  // Without times the fault lasts until clear() is called, so the first Try again fails as well.
  sandbox.world.faults.add({ path: LOGIN_CALL, status: 503 });
  await page.goto('/appraisal/5007?ctaView=offers');
  await expect(page.getByRole('alert')).toContainText('The server is not available');
  // The wait is set up before the press, or a quick answer could be missed. It also keeps the next
  // check from being met by the message that was there before the retry.
  const refused = page.waitForResponse((response) => response.status() === 503);
  await page.getByRole('button', { name: 'Try again' }).click();
  await refused;
  await expect(page.getByRole('alert')).toContainText('The server is not available');

  // With the server back, Try again has to open the address first asked for, query included,
  // without a new login.
  sandbox.world.faults.clear();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page).toHaveURL('/appraisal/5007?ctaView=offers');
});

test('people get in and out while the look of the site is unknown', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/, /status/);
  sandbox.world.faults.add({ path: '/vexa/partner/prospect_profile', status: 500 });
  // The same sandbox under a subdomain, where the look of the site is asked for and can't be had.
  await page.goto(sandbox.url.replace('localhost', 'dealer.localhost'));
  // The delay keeps the first login under way while the second click of the double click lands.
  // One request for a token in the journal shows that this click sent nothing.
  sandbox.world.faults.add({ path: '/identity/oauth/token', delay: 500, times: 1 });
  await signIn(page, address, 'dblclick');
  await logOut(page);
  expect(sandbox.world.journal.requests('/identity/oauth/token', 'POST')).toHaveLength(1);
  await expect(page.getByRole('button', { name: 'Sign In' })).toBeVisible();
});

test('the way back leads out of the first page, and the address of the logout logs out', async ({
  page,
}) => {
  await logInByForm(page);
  await expect(page.locator('sidebar')).toBeVisible();
  // One step back leaves the site, so neither the login nor the redirect after it may have added
  // an entry to the history.
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
  await page.goto('/auth/logout');
  await expect(page.getByRole('button', { name: 'Sign In' })).toBeVisible();
  // An entry missing from localStorage reads as undefined; an emptied one would fail here.
  expect(await page.evaluate(() => localStorage['auth.idToken'])).toBeUndefined();
});

test('every tab goes by who is logged in', async ({ page, context }) => {
  await logIn(page);
  // Opened in the same context, so it shares the login and hears of changes that the first tab
  // makes to the storage.
  const other = await context.newPage();
  await other.goto('/appraisal/5007');
  await expect(other.getByText('Dana Whitfield').first()).toBeAttached();

  await logOut(page);
  await expect(other.getByLabel('Email')).toBeVisible();
  await signIn(page);
  // The same user returns, so the second tab goes back to the page it showed before.
  await expect(other).toHaveURL('/appraisal/5007');

  await logOut(page);
  await expect(other.getByLabel('Email')).toBeVisible();
  await signIn(page, 'sales@quorvane.test');
  await expect(other.getByText('Luis Ortega').first()).toBeAttached();
  // Another user has logged in, and the tab opens the default page instead of the appraisal his
  // predecessor had open.
  await expect(other).toHaveURL('/report/active');
});

test('a page that opens in the moment of the logout doesn’t begin without its user', async ({
  page,
  sandbox,
}) => {
  await beUser(page);
  await page.goto('/inventory-list');
  await page.getByText('My Account').first().click();
  // The steps run inside the page, since commands sent from the test would come too late for this
  // moment. The menu is opened beforehand so that its entry can be clicked from there.
  await page.getByText('Log Out').evaluate((entry: HTMLElement) => {
    // Between the opening of a page and its first picture.
    new MutationObserver((_changes, observer) => {
      // Observers are called before the browser paints, so the logout happens when the new page is
      // in the document but not yet on the screen. Disconnecting first keeps the click from
      // happening twice.
      if (!document.querySelector('appraisal-workflow')) return;
      observer.disconnect();
      entry.click();
    }).observe(document.body, { childList: true, subtree: true });
    // pushState changes the address without telling anyone; the event makes the application's
    // router look at it.
    history.pushState({}, '', '/appraisal/5007');
    dispatchEvent(new PopStateEvent('popstate', { state: {} }));
  });
  await expect(page.getByLabel('Email')).toBeVisible();
  // Nobody is logged in any more, so the page must not have asked for its appraisal.
  expect(sandbox.world.journal.requests('/quorprice/appraisal/5007')).toEqual([]);
});

test('who is archived while he works is logged out', async ({
  page,
  browser,
  baseURL,
  expected,
}) => {
  expected.consoleErrors.push(/401/);
  await logIn(page, 'bdc');
  await expect(page.locator('generic-row').first()).toBeVisible();
  // The manager needs a context of his own; in the same one his login would replace that of the
  // user he archives.
  const manager = await browser.newPage({ baseURL });
  await beUser(manager);
  await manager.goto('/user-management');
  await manager.locator('[data-qa="bdc@quorvane.test"]').getByRole('checkbox').click();
  await manager.getByRole('button', { name: 'Archive', exact: true }).last().click();
  await manager.getByRole('dialog').getByRole('button', { name: 'Archive' }).click();
  // Nothing is pressed on this page; the user has to learn of the end of his session without doing
  // anything.
  await expect(page.getByRole('alert')).toContainText('session has expired');
  await manager.close();
});

test('every tab follows to another dealership, and leaves the vehicle of the former one', async ({
  page,
  context,
}) => {
  await logIn(page);
  const other = await context.newPage();
  await other.goto('/appraisal/5004');
  await expect(other.getByText('Dana Whitfield').first()).toBeAttached();

  await page.locator('[data-qa=user-menu]').click();
  const dealership = page.locator('user-account-menu').getByLabel('Dealership');
  await dealership.selectOption({ label: 'Lakeshore Auto Toronto (Quorvane)' });
  // The switch was made in the first tab. The second one has to say so and leave the appraisal,
  // which belongs to the former dealership.
  await expect(other.locator('notification')).toContainText('You now work for Lakeshore Auto');
  await expect(other).toHaveURL('/report/active');

  await other.goto('/account/credentials/dealer-contact');
  // Typed but not saved, and meant for one dealership. After the switch back, the form has to show
  // the other dealership's own details.
  await other.getByLabel('Contact Name').fill('For Lakeshore only');
  await page.locator('[data-qa=user-menu]').click();
  await dealership.selectOption({ label: 'Harbor Point Motors (Quorvane)' });
  await expect(other.getByLabel('Email')).toHaveValue('hello@harbor-point-motors.test');
});

test('a dealership that can’t be switched leaves the user where he was', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/status|ERR_/);
  await logIn(page);
  await page.locator('generic-row').first().click();
  await expect(page).toHaveURL(/appraisal/);
  const vehicle = page.url();
  // In the first case the switch is refused, and the user stays with his vehicle. In the second
  // the answer gets lost although the switch was made, so the page has to find out and act as
  // after a normal switch.
  for (const [fault, notice, address] of [
    [{ status: 400 }, 'could not be switched', vehicle],
    [{ answer: 'lost' }, 'You now work for Lakeshore Auto', '/report/active'],
  ] as const) {
    sandbox.world.faults.add({ path: '/vexa/api/auth/switch_dealer/', times: 1, ...fault });
    await page.locator('[data-qa=user-menu]').click();
    const dealership = page.locator('user-account-menu').getByLabel('Dealership');
    await dealership.selectOption({ label: 'Lakeshore Auto Toronto (Quorvane)' });
    // The notice of the first round may still be showing, so the latest one is read.
    await expect(page.locator('notification').last()).toContainText(notice);
    await expect(page).toHaveURL(address);
  }
  // The vehicle of the former dealership is still one step back in the history, and going there
  // has to end at the default page.
  await page.goBack();
  await expect(page).toHaveURL('/report/active');
});

test('a session that runs out leads every tab to the login, and back', async ({
  page,
  context,
}) => {
  await logIn(page);
  const other = await context.newPage();
  await other.goto('/inventory-list');
  await expect(other.getByText('Dana Whitfield').first()).toBeAttached();
  // A moment long past, stored as JSON. The browser reports the change to the other tabs and not
  // to the one that made it, so the second tab has to act on a change it didn't make.
  await page.evaluate(() => (localStorage['auth.expiresAt'] = '"1"'));
  await expect(other.getByRole('alert')).toContainText('session has expired');
  await signIn(other);
  await expect(other).toHaveURL('/inventory-list');
});

test('who goes back and then stays finds the history as it was', async ({ page }) => {
  await logIn(page);
  await page.locator('sidebar').getByText('Inventory').click();
  await expect(page).toHaveURL('/inventory-list');
  await page.locator('[data-qa=user-menu]').click();
  await page.getByText('Address Book').click();
  await page.getByRole('button', { name: 'Edit' }).first().click();
  await page.locator('ab-contact-form').getByLabel('First Name').fill('Wilhelmina');
  // No keeps the form open, and Yes gives up the entry. Had the first answer used up a step of the
  // history, the second way back would end before the inventory list.
  for (const [answer, address] of [
    ['No', /address-book/],
    ['Yes', /inventory-list/],
  ] as const) {
    await page.goBack();
    await page.getByRole('button', { name: answer, exact: true }).click();
    await expect(page).toHaveURL(address);
  }
});

test('a right that is withdrawn takes its open page along', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/403/, /status/);
  await logIn(page);
  await page.locator('sidebar').getByText('Inventory').click();
  await expect(page.getByRole('heading', { name: 'Inventory' })).toBeVisible();
  await expect(page.locator('generic-row').first()).toBeVisible();
  // This is the sandbox's own record, so the right is gone while the list that needs it is still
  // open. The page learns of it with the next request, made by opening a row.
  const manager = sandbox.world.use(people).find(({ email }) => email === address);
  Object.assign(manager?.profile ?? {}, { enable_account_inventory: false });
  await page.locator('generic-row').first().click();
  await expect(page.locator('notification')).toContainText('no longer have access');
  await expect(page).toHaveURL(/dashboard/);
});

test('who is logged out while typing comes back to the page and the text', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/401/, /status/);
  await beUser(page);
  await page.goto('/address-book/contacts/90');
  await page.getByRole('button', { name: 'Edit' }).first().click();
  const firstName = page.locator('ab-contact-form').getByLabel('First Name');
  await firstName.fill('Wilhelmina');
  // The session ends at the moment of saving, when the text exists nowhere but in the form.
  sandbox.world.faults.add({ path: '/brontide/api/address-book/*', ...EXPIRED });
  await page.getByRole('button', { name: 'Save' }).first().click();

  await signIn(page);
  await expect(page).toHaveURL('/address-book/contacts/90');
  // The form has to be open for editing again with the unsaved name in it; the plain contact page
  // would have no such field.
  await expect(firstName).toHaveValue('Wilhelmina');
});

test('what was entered into a dialog is there after the login, too', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/401/, /status/);
  await beUser(page);
  for (const [path, open, field, text, send] of [
    [
      '/address-book/contacts/90',
      '+ Add Contact',
      'Enter email address...',
      'ann@quorvane.test',
      'Add',
    ],
    ['/address-book/groups', '+ Add Group', 'Enter group name...', 'Wholesalers', 'Create Group'],
  ] as const) {
    await page.goto(path);
    const entry = page.locator('modal-container').getByPlaceholder(field);
    await page.getByRole('button', { name: open, exact: true }).click();
    await entry.fill(text);
    // fill raises no key events. End adds a real key press and leaves the text as it is.
    await entry.press('End');
    // Limited to POST, so the requests that load the page under the same path don't use up the
    // fault before the dialog is sent.
    sandbox.world.faults.add({ path: '/brontide/api/address-book/*', method: 'POST', ...EXPIRED });
    await page.locator('modal-container').getByRole('button', { name: send, exact: true }).click();
    await signIn(page);
    // The dialog doesn't open by itself after the login. Its text has to be there once the user
    // opens it again.
    await page.getByRole('button', { name: open, exact: true }).click();
    await expect(entry).toHaveValue(text);
  }
});

test('a page that the menus hide opens by no address either', async ({ page }) => {
  await logIn(page, 'sales');
  for (const path of [
    '/inventory/4S411XC84LA773673',
    '/account/import',
    '/account/credentials/dealer-contact',
    '/user-management/users',
    '/marketplace/listings/active',
    '/auctions/vehicles/search',
  ]) {
    await page.goto(path);
    // The path is the message of the check, so a failure tells which address was let through.
    await expect(page, path).toHaveURL('/report/active');
  }
});

test('a frame goes on to its page once its user has logged in in a window of its own', async ({
  page,
  context,
  sandbox,
}) => {
  // The outer page comes from another origin and puts the application into a frame, which can't
  // log its user in by itself.
  await page.goto(`${sandbox.foreignUrl}/?path=/plugin?days=30`);
  const frame = page.frameLocator('iframe');
  // The second time after a logout in that window.
  for (let login = 1; login <= 2; login++) {
    // The wait has to begin before the click that opens the window, so it is awaited only
    // afterwards.
    const opened = context.waitForEvent('page');
    await frame.getByRole('link', { name: 'Log in' }).click();
    const other = await opened;
    await signIn(other);
    await expect(other.locator('sidebar')).toBeVisible();
    // Entry 0 is the page itself and entry 1 the frame. The frame moves on without a click in it,
    // as soon as it learns of the login in the window.
    await expect.poll(() => page.frames()[1]?.url()).toBe(`${sandbox.url}/plugin?days=30`);
    // Logging out brings the link in the frame back, which the second round needs.
    await logOut(other);
    await other.close();
  }
});
