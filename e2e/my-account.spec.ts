/*
 * Exercises the account pages as a user meets them: product settings, personal and dealership
 * details, photos, connected accounts, passwords, the vehicle import and the addresses that
 * redirect. Most tests open a view through openView and then check two sides, what the page shows
 * and what reached the sandbox, by reading its journal of requests or its stored records. Faults
 * with a status, a delay or a lost answer create the moments in which unsaved input could vanish.
 * They have to be planted before the click that sends the request.
 */
import type { Page } from '@playwright/test';
import { dealers } from '../sandbox/seeds/dealers.ts';
import { people } from '../sandbox/seeds/people.ts';
import { beUser, expect, hold, test } from './fixtures.ts';

async function openView(page: Page, view: string, name?: string) {
  // Without a name, beUser gets undefined and falls back on its own default user.
  await beUser(page, name);
  await page.goto(`/my-account/${view}`);
}

/**
 * Handed to the file inputs as content in memory, so no picture has to lie on the disk.
 */
const PIXEL = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

const field = (page: Page, id: string) => page.getByTestId(id).getByRole('textbox');
const setting = (page: Page, id: string) => page.getByTestId(`product-settings-${id}-row`);

// getByTestId looks for data-testid unless told otherwise. The helpers field and setting, and the
// tests that call it directly, find nothing without this line.
test.use({ testIdAttribute: 'data-qa' });

test('settings are saved together, and stay chosen when the save is refused', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500|status/);
  await openView(page, 'my-profile/product-settings');
  const scorecard = setting(page, 'AppraiserScorecard').getByRole('switch');
  const photos = page.getByLabel('Minimum number of photos');
  await scorecard.click();
  await photos.selectOption('0');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Your changes have been saved.')).toBeVisible();
  // After the reload both values can only come from what was stored, not from the form's memory.
  await page.reload();
  await expect(scorecard).not.toBeChecked();
  await expect(photos).toHaveValue('0');

  // Planted after the first save has gone through, so it is the second one that is refused.
  sandbox.world.faults.add({ path: '/vexa/api/user-management/*', status: 500, times: 1 });
  await scorecard.click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Your changes could not be saved.')).toBeVisible();
  // The switch was stored as off and has been clicked on since. The refusal must not set it back,
  // or the next save would have nothing to send.
  await expect(scorecard).toBeChecked();
  await page.getByRole('button', { name: 'Save' }).click();
  // The button goes away once nothing is left to save.
  await expect(page.getByRole('button', { name: 'Save' })).toBeHidden();
  // A function, because the journal has to be read anew each time the poll asks.
  const saves = () => sandbox.world.journal.requests('/user-management/', 'PATCH');
  await expect.poll(saves).toHaveLength(3);
  const [first, ...others] = saves();
  // Only what was changed is sent, next to the id: the switch, and the photo minimum as a number
  // although the option's value is the text '0'.
  expect(first?.body).toEqual({
    id: 5001,
    profile: { show_scorecard: false, dealer: { dealer_inventory_min_photos: 0 } },
  });
  // The refused save and its repetition carry the same body. The photo minimum is missing from
  // both, as the first save had already settled it.
  expect(others.map(({ body }) => body)).toEqual(
    Array(2).fill({ id: 5001, profile: { show_scorecard: true } }),
  );
});

test('what is chosen while settings are saved stays, and still has to be saved', async ({
  page,
  sandbox,
}) => {
  await openView(page, 'my-profile/product-settings');
  const photos = page.getByLabel('Minimum number of photos');
  const save = page.getByRole('button', { name: 'Save' });
  await photos.selectOption('12');
  // There is no status here, only a second's delay, which leaves time to choose 15 while the 12 is
  // still on its way.
  sandbox.world.faults.add({ path: '/vexa/api/user-management/*', delay: 1000, times: 1 });
  await save.click();
  await photos.selectOption('15');
  await expect(page.getByText('Your changes have been saved.')).toBeVisible();
  // The answer to the first save must not put the 12 back.
  await expect(photos).toHaveValue('15');
  await save.click();
  await expect(save).toBeHidden();
  const minimum = () => sandbox.world.use(dealers).get(101)?.dealer_inventory_min_photos;
  await expect.poll(minimum).toBe(15);
});

test('changed settings are not left by accident', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/400|status/);
  await page.setViewportSize({ width: 390, height: 844 });
  // Starting from another view gives goBack below an entry in the history to return to.
  await openView(page, 'my-profile/add-ons');
  const view = page.getByLabel('View', { exact: true });
  await view.selectOption('Product Settings');
  const scorecard = setting(page, 'AppraiserScorecard').getByRole('switch');
  await scorecard.click();
  // Kept as functions so that each way out is tried only when its turn comes, after the question
  // raised by the former one has been answered.
  const leave = [() => view.selectOption('Notifications'), () => page.goBack()];
  for (const way of leave) {
    await way();
    await page.getByRole('button', { name: 'No' }).click();
    // Choosing Notifications had already changed the select itself, so a No has to turn it back as
    // well.
    await expect(view).toHaveValue('product-settings');
  }
  // What is being saved is not lost.
  sandbox.world.faults.add({ path: '/vexa/api/user-management/*', delay: 1000, times: 1 });
  await page.getByRole('button', { name: 'Save' }).click();
  // The save still has most of its second to go. No question is answered here: the message arrives
  // first, then the view changes.
  await view.selectOption('Notifications');
  await expect(page.getByText('Your changes have been saved.')).toBeVisible();
  await expect(scorecard).toBeHidden();
  await page.getByRole('switch').last().click();
  await view.selectOption('Product Settings');
  // Yes gives up the switch just changed under Notifications.
  await page.getByRole('button', { name: 'Yes' }).click();
  // Off is what was saved before the view was left, so the stored value has outlived the detour.
  await expect(scorecard).not.toBeChecked();
  // What is refused is, if nobody waits for it.
  await scorecard.click();
  // The delay lets the user try to leave before the refusal is known.
  const refusal = { status: 400, delay: 1000, times: 1 };
  sandbox.world.faults.add({ path: '/vexa/api/user-management/*', ...refusal });
  await page.getByRole('button', { name: 'Save' }).click();
  await view.selectOption('Notifications');
  await page.getByRole('button', { name: 'No' }).click();
  // On is the refused choice, since off was stored. Having answered No, the user finds it still
  // there to be saved again.
  await expect(scorecard).toBeChecked();
});

test('a new name shows everywhere, a new cell phone has to be verified', async ({ page }) => {
  await openView(page, 'my-profile/account-details');
  await page.getByRole('button', { name: 'Edit' }).click();
  // The other tabs are locked while the details are being edited.
  await expect(page.getByRole('tab', { name: 'Add-Ons' })).toBeDisabled();
  await field(page, 'contact-header-form-first-name').fill('Danae');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('heading', { name: 'Danae Whitfield' })).toBeVisible();

  await page.getByRole('button', { name: 'Edit' }).click();
  // Too much for a phone number because of its extension, so the hint has to appear before a valid
  // one is entered.
  await field(page, 'contact-header-form-phone').fill('614 555 0188 ext 12345');
  await expect(page.getByText('with its area code')).toBeVisible();
  await field(page, 'contact-header-form-phone').fill('(614) 555-0188');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page).toHaveURL('/auth/signup/verify-cellphone');
  await expect(page.getByLabel('Mobile')).toHaveValue('(614) 555-0188');
});

test('a picture that was chosen is saved with the name beside it', async ({ page, sandbox }) => {
  await openView(page, 'my-profile/account-details');
  await page.getByRole('button', { name: 'Edit' }).click();
  // The test never presses Upload: saving the form has to send the picture along with the name.
  await page.locator('my-account-photo-upload input[type=file]').setInputFiles({
    name: 'me.png',
    mimeType: 'image/png',
    buffer: PIXEL,
  });
  await field(page, 'contact-header-form-first-name').fill('Danae');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('heading', { name: 'Danae Whitfield' })).toBeVisible();
  // The heading is awaited before this, because the record is read once and without a retry.
  const picture = sandbox.world.use(people).get(1)?.profile.profile_picture_url;
  expect(picture).toContain('/photos/uploads/');
});

test('what nobody can work without is never saved empty', async ({ page, sandbox }) => {
  await openView(page, 'my-profile/account-details');
  await page.getByRole('button', { name: 'Edit' }).click();
  await expect(field(page, 'contact-header-form-first-name')).toBeFocused();
  const save = page.getByRole('button', { name: 'Save' });
  // Nothing has been changed yet, so there is nothing to save.
  await expect(save).toBeDisabled();
  for (const name of ['phone', 'last-name']) {
    const input = field(page, `contact-header-form-${name}`);
    const former = await input.inputValue();
    await input.fill('');
    await expect(save).toBeDisabled();
    // Puts the old value back, so that in the next round only the other field is empty and can be
    // what blocks the button.
    await input.fill(former);
  }
  await field(page, 'contact-header-form-last-name').fill('Whitfield-Ross');
  // Escape must neither drop the new name nor send it: the button stays enabled and the journal
  // holds no PATCH.
  await page.keyboard.press('Escape');
  await expect(save).toBeEnabled();
  expect(sandbox.world.journal.requests('/vexa/api/user-management/', 'PATCH')).toEqual([]);
});

test('a chosen photo is shown, uploaded and removed again', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/500|status/);
  await openView(page, 'my-profile/account-details');
  await page.getByRole('button', { name: 'Edit' }).click();
  const picture = page.locator('my-account-photo-upload img');
  // Remembered to tell the uploaded picture from the one before it.
  const saved = await picture.getAttribute('src');
  await page.locator('my-account-photo-upload input[type=file]').setInputFiles({
    name: 'me.png',
    mimeType: 'image/png',
    buffer: PIXEL,
  });
  // A data or blob address belongs to the browser itself, so the preview is shown before anything
  // has been uploaded.
  await expect(picture).toHaveAttribute('src', /^(data|blob):/);
  sandbox.world.faults.add({
    path: '/vexa/api/auth/update_profile_picture/',
    status: 500,
    times: 1,
  });
  const upload = page.getByRole('button', { name: 'Upload' });
  await upload.click();
  await expect(page.getByText('The photo could not be uploaded.')).toBeVisible();
  // The chosen file must have survived the failure, as it is not picked a second time.
  await upload.click();
  await expect(picture).toHaveAttribute('src', /photos\/uploads/);
  expect(await picture.getAttribute('src')).not.toBe(saved);

  await page.getByRole('button', { name: 'Remove' }).click();
  // The button in the dialog has the same name as the one that opened it, so the search is
  // confined to the dialog.
  await page.getByRole('dialog').getByRole('button', { name: 'Remove' }).click();
  await expect(page.getByRole('button', { name: 'Add photo' })).toBeVisible();
  await expect(picture).toBeHidden();
});

test('unsaved changes of the dealership are not left by accident', async ({ page, sandbox }) => {
  await openView(page, 'dealer-profile/account-details');
  await page.getByRole('button', { name: 'Edit' }).click();
  await field(page, 'dealer-profile-form-website').fill('https://harbor.test');
  // A Canadian code, which is refused here; the nine-digit American form further down is accepted.
  await field(page, 'dealer-profile-form-address-zip').fill('K1A 0B1');
  await expect(page.getByText('Enter a valid postal code.')).toBeVisible();
  await page.getByText('Appraisals', { exact: true }).first().click();
  await page.getByRole('button', { name: 'No' }).click();
  await field(page, 'dealer-profile-form-address-zip').fill('43215-1200');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('https://harbor.test')).toBeVisible();
  const [save] = sandbox.world.journal.requests('/api/dealer-profile/101/', 'PATCH');
  // Besides the two edited fields only the id and the country go along. Fields that were not
  // touched must not be sent.
  expect(save?.body).toEqual({
    id: 101,
    country: 1,
    contact_postal: '43215-1200',
    profile_url: 'https://harbor.test',
  });
});

test('an account counts as connected only once its provider has accepted it', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/400|status/);
  await openView(page, 'my-profile/add-ons');
  const card = page.getByTestId('add-on-block-Autocheck');
  const dialog = page.getByRole('dialog');
  await card.getByRole('button').click();
  // The account starts out connected, so it has to be removed before connecting can be tried.
  await dialog.getByRole('button', { name: 'Remove' }).click();
  await expect(page.getByText('AutoCheck Successfully Disconnected')).toBeVisible();

  // A locator is looked up at each use, so the same one also serves when the dialog is opened
  // again.
  const login = dialog.getByLabel('Customer ID');
  await login.fill('unknown-1');
  await dialog.getByLabel('Password').fill('secret');
  await dialog.getByText('I use my own AutoCheck account').click();
  await dialog.getByRole('button', { name: 'Save' }).click();
  await expect(dialog.getByText('This account is not known.')).toBeVisible();
  await page.keyboard.press('Escape');
  // Escape with unsaved input raises a question, and Yes throws the input away.
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(card).not.toContainText('Connected');

  await card.getByRole('button').click();
  // Empty, because the refused entry was thrown away and must not come back with the dialog.
  await expect(login).toHaveValue('');
  await login.fill('5019822');
  await dialog.getByLabel('Password').fill('secret');
  await dialog.getByText('I use my own AutoCheck account').click();
  await dialog.getByRole('button', { name: 'Save' }).click();
  // The offer to remove the account appears only after the provider has accepted it, so this waits
  // for the answer before the dialog is closed.
  await expect(dialog.getByRole('button', { name: 'Remove' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(card).toContainText('Connected');
  expect(sandbox.world.use(people).get(1)?.profile.autocheck_userid).toBe('5019822');
});

test('who is allowed to connect an account can enter it at once', async ({ page }) => {
  await openView(page, 'my-profile/add-ons', 'admin');
  await page.getByTestId('add-on-block-Autocheck').getByRole('button').click();
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('Customer ID').fill('5019822');
  await dialog.getByLabel('Password').fill('secret');
  await expect(dialog.getByRole('button', { name: 'Save' })).toBeEnabled();
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'No' }).click();
  // The question was a dialog too. One left means that it is gone while the form beneath it stayed
  // open.
  await expect(dialog).toHaveCount(1);
  // What was taken back isn't worth a question.
  await dialog.getByLabel('Customer ID').fill('');
  await dialog.getByLabel('Password').fill('');
  await page.keyboard.press('Escape');
  await expect(dialog).toBeHidden();
});

test('a login at the provider closes the waiting dialog', async ({ page, context, expected }) => {
  // The login opens a page of its own, and the browser asks for that page's icon unprompted.
  expected.unknownPaths.push(/favicon/);
  await openView(page, 'my-profile/add-ons');
  const card = page.getByTestId('add-on-block-Carfax');
  const dialog = page.getByRole('dialog');
  await card.getByRole('button').click();
  await dialog.getByRole('button', { name: 'Sign Out of CARFAX' }).click();
  // Waiting starts before the click, or the new page could open unnoticed.
  const opened = context.waitForEvent('page');
  await dialog.getByRole('button', { name: 'Log in to CARFAX' }).click();
  const provider = await opened;
  // Opening the provider's page alone must not count as connected.
  await expect(card).not.toContainText('Connected');
  await provider.getByLabel('User name').fill('dana');
  await provider.getByLabel('Password').fill('secret');
  await provider.getByRole('button', { name: 'Connect' }).click();
  // Nobody touches the first page in the meantime, so it has to learn of the login by itself.
  await expect(dialog).toBeHidden();
  await expect(card).toContainText('Connected');
});

test('a wrong current password is told at its field', async ({ page, expected }) => {
  expected.consoleErrors.push(/400/);
  await openView(page, 'my-profile/change-password');
  // The order on the page decides: current password, new one, repetition. Destructured elements
  // may be typed as possibly undefined, hence the optional calls below.
  const [current, fresh, again] = [0, 1, 2].map((index) =>
    page.locator('input[type=password]').nth(index),
  );
  await current?.fill('wrong');
  await fresh?.fill('fresh-start-1');
  await again?.fill('fresh-start-1');
  await page.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByText('The current password is wrong.')).toBeVisible();
  // Only the wrong field is typed again; the two new passwords have to be still in place for Enter
  // to succeed.
  await current?.fill('test-drive');
  await current?.press('Enter');
  await expect(page).toHaveURL('/my-account/my-profile/account-details');
});

test('a password that was changed without an answer counts as changed', async ({
  page,
  sandbox,
  expected,
}) => {
  // A lost answer has no HTTP status, so the errors to expect speak of a network failure or of
  // status 0.
  expected.consoleErrors.push(/ERR_|status: 0/);
  await openView(page, 'my-profile/change-password');
  const fields = page.locator('input[type=password]');
  for (const [index, text] of ['test-drive', 'fresh-start-1', 'fresh-start-1'].entries()) {
    await fields.nth(index).fill(text);
  }
  sandbox.world.faults.add({ path: '/vexa/*password*', answer: 'lost', times: 1 });
  await page.getByRole('button', { name: 'Update' }).click();
  // Leaving for the account details is what a successful change does in the test before, so the
  // missing answer is treated as a success.
  await expect(page).toHaveURL('/my-account/my-profile/account-details');
});

test('a dealership’s contact has a state of the country chosen last, and addresses that can be used', async ({
  page,
}) => {
  await beUser(page);
  await page.goto('/account/credentials/dealer-contact');
  const country = page.getByRole('combobox', { name: 'Country' });
  const states = page.getByRole('combobox', { name: 'State' });
  await expect(states).toContainText('Ohio');
  // Hands back the function that lets the held request go. Both choices of a country are thereby
  // made before the list of states arrives.
  const answer = await hold(page, /\/helper\/states\//);
  await country.selectOption('Canada');
  await country.selectOption('United States');
  // Set up before the release, so that the response can't slip by.
  const replied = page.waitForResponse(/\/helper\/states\//);
  answer();
  await replied;
  // Ohio can be chosen only if the list belongs to the United States, not to the Canada chosen in
  // between.
  await states.selectOption('Ohio');

  // Only one field is wrong at a time, and it is corrected before the next round, so the focus
  // shows which one stopped the save. The const assertion keeps each entry a tuple of three known
  // texts.
  for (const [name, wrong, right] of [
    ['Email', 'anna(at)mail', 'anna@mail.test'],
    ['Phone', '555-12', '(419) 555-0120'],
    ['Postal Code', 'M5V 2T6', '43604'],
  ] as const) {
    const field = page.getByLabel(name);
    await field.fill(wrong);
    await page.getByRole('button', { name: 'Save' }).click();
    await expect(field).toBeFocused();
    await field.fill(right);
  }
  await page.getByRole('button', { name: 'Save' }).click();
  // Exactly one message, although Save was pressed four times: the three refused attempts must not
  // report success.
  await expect(page.getByText('Profile updated')).toHaveCount(1);
});

test('a file of vehicles becomes appraisals once its columns are known', async ({ page }) => {
  await beUser(page);
  await page.goto('/account/import');
  const choose = (name: string, text: string) =>
    page.locator('input[type=file]').setInputFiles({
      name,
      mimeType: 'text/csv',
      buffer: Buffer.from(text),
    });
  const start = page.getByRole('button', { name: 'Start Import' });
  // Neither column says which vehicle is meant, so the file is turned down and another has to be
  // chosen.
  await choose('cars.csv', 'Name,Price\nCar,1');
  await start.click();
  await expect(page.getByText("We couldn't identify your format")).toBeVisible();
  // The quotes belong to the CSV format, not to the value: "41200" has to come out as 41,200 in
  // the report.
  await choose('good.csv', 'VIN,Mileage\n1ZZAB1CD2KA100001,"41200"');
  await start.click();
  await expect(page.getByText('Import In Progress')).toBeVisible();
  await page.goto('/report/active');
  await expect(page.getByText('41,200')).toBeVisible();
});

test('the dealer console closes itself', async ({ page }) => {
  await beUser(page, 'admin');
  await page.goto('/account/dealer-console');
  // The button sits inside the frame, yet it is the page around it that has to move on.
  await page.frameLocator('iframe').getByRole('button', { name: 'Back to Brontide' }).click();
  await expect(page).toHaveURL(/dashboard/);
});

test('an address of the account without a page of its own opens one that has it', async ({
  page,
}) => {
  await beUser(page);
  // Pairs of the address asked for and the profile that opens. An empty address, a section without
  // a page and an unknown view all end at the account details of a profile that has them.
  for (const [address, opened] of [
    ['', 'my-profile'],
    ['/dealer-profile', 'dealer-profile'],
    ['/dealer-toolbox', 'my-profile'],
    ['/my-profile/nothing', 'my-profile'],
  ]) {
    await page.goto(`/my-account${address}`);
    await expect(page.locator(`${opened}-view`)).toBeVisible();
    await expect(page).toHaveURL(`/my-account/${opened}/account-details`);
  }
});
