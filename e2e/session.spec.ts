import { expect, logInByForm, test } from './fixtures.ts';

const address = 'manager@quorvane.test';

test('a wrong password is explained, and the right one opens the page first asked for', async ({
  page,
  expected,
}) => {
  expected.consoleErrors.push(/403/);
  await page.addInitScript((last) => {
    // The first login on a device always opens the default page.
    localStorage['auth.lastLogin'] ??= JSON.stringify(last);
  }, address);
  await page.goto('/plugin?days=30');
  await expect(page.getByLabel('Email')).toHaveValue(address);

  await page.getByRole('button', { name: 'Sign In' }).click();
  await expect(page.getByRole('alert')).toHaveText('Wrong email or password.');
  const password = page.getByLabel('Password', { exact: true });
  await password.fill('guess');
  await password.press('Enter');
  await expect(page.getByRole('alert')).toHaveText('Wrong email or password.');

  await password.fill('test-drive');
  await password.press('Enter');
  await expect(page).toHaveURL('/plugin?days=30');
});

test('a login outlives a reload and ends at the logout', async ({ page, context }) => {
  await logInByForm(page);
  await page.reload();
  await expect(page.getByText('Dana Whitfield').first()).toBeAttached();
  expect((await context.cookies()).map(({ name }) => name)).toContain('id_token_dev-local');

  await page.getByText('My Account').first().click();
  await page.getByText('Log Out').click();
  await expect(page.getByLabel('Email')).toHaveValue(address);
  expect(await context.cookies()).toEqual([]);
  await page.goto('/report/active');
  await expect(page.getByRole('button', { name: 'Sign In' })).toBeVisible();
});

test('a login elsewhere ends the session of a dealership that allows only one', async ({
  page,
  browser,
  baseURL,
}) => {
  await logInByForm(page, 'single');
  const elsewhere = await browser.newPage({ baseURL });
  await logInByForm(elsewhere, 'single');
  await expect(page.getByRole('alert')).toContainText('log in on another device');
  await page.getByRole('button', { name: 'Back to Log in' }).click();
  await expect(page.getByRole('button', { name: 'Sign In' })).toBeEnabled();
  await expect(elsewhere).toHaveURL(/report\/active/);
  await elsewhere.close();
});

test('a session that the back end has ended says so after a reload', async ({ page, expected }) => {
  expected.consoleErrors.push(/401/);
  await logInByForm(page);
  await page.evaluate(() => (localStorage['auth.idToken'] = '"Bearer gone"'));
  await page.reload();
  await expect(page.getByRole('alert')).toContainText('session has expired');
});

test('a first page that cannot be loaded says so and can be asked for again', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/, /^ERROR/);
  sandbox.world.faults.add({ path: '/vexa/partner/prospect_profile', status: 500, times: 1 });
  await page.goto(sandbox.url.replace('localhost', 'dealer.localhost'));
  await expect(page.getByRole('alert')).toContainText('The server cannot be reached.');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('button', { name: 'Sign In' })).toBeVisible();
});
