/*
 * Walks through user management as a signed-in user: editing, inviting, archiving, photos, and the
 * questions asked before unsaved work is dropped. Tests mostly begin with openUsers, pick somebody
 * through row and then work in the details beside the list. Where a colleague or a failing server
 * is needed, the test reaches past the browser into sandbox.world, changing the seeded records or
 * adding a fault. The moment of such a change matters: before the page is opened it is part of
 * what gets loaded, afterwards it is something the page doesn't know yet.
 */
import type { Page } from '@playwright/test';
import { dealers } from '../sandbox/seeds/dealers.ts';
import { people } from '../sandbox/seeds/people.ts';
import { UserRoles } from '../src/app/core/common/roles.ts';
import { beUser, expect, test } from './fixtures.ts';

const PIXEL = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

// getByTestId looks at data-qa from here on, which the helpers below rely on.
test.use({ testIdAttribute: 'data-qa' });

/**
 * Waiting for a seeded name means the list has been loaded when this returns, so callers can click
 * rows at once.
 */
async function openUsers(page: Page) {
  await beUser(page);
  await page.goto('/user-management');
  await expect(page.getByTestId('user-management-page-users-list')).toContainText('Tessa Boyd');
}

/**
 * Rows carry the whole email address as their test id, and the login is completed with the domain
 * of the seeded users. Somebody at another domain has to be looked up by the full address, as the
 * invitation test does.
 */
const row = (page: Page, login: string) => page.getByTestId(`${login}@quorvane.test`);

test('a user is edited, and a refusal keeps what was typed', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/400|status/);
  await openUsers(page);
  await row(page, 'tessa').click();
  await page.getByRole('button', { name: 'Edit' }).click();
  const phone = page.getByTestId('user-management-form-phone').getByRole('textbox');
  const update = page.getByRole('button', { name: 'Update' });
  // Nine digits keep the button disabled; the tenth, in the next fill, makes the number complete.
  // It is shown later as (614) 555-0100.
  await phone.fill('614555010');
  await expect(update).toBeDisabled();
  await phone.fill('6145550100');
  await page.getByTestId('user-management-form-first-name').getByRole('textbox').fill('Theresa');
  // The fault is used up by one request. The first Update is refused with the given detail, and
  // the second, pressed without typing anything again, succeeds. That the new first name then
  // stands in the heading shows that the form kept it.
  sandbox.world.faults.add({
    path: '/vexa/api/user-management/*',
    status: 400,
    body: { detail: 'The number belongs to somebody else.' },
    times: 1,
  });
  await update.click();
  await expect(page.getByText('The number belongs to somebody else.')).toBeVisible();
  await update.click();
  await expect(page.getByRole('heading', { name: 'Theresa Boyd' })).toBeVisible();
  await expect(page.getByText('(614) 555-0100')).toBeVisible();
  await expect(row(page, 'tessa')).toContainText('Theresa Boyd');
});

test('saving a user undoes nothing that somebody else has changed meanwhile', async ({
  page,
  sandbox,
}) => {
  await openUsers(page);
  await row(page, 'tessa').click();
  await page.getByRole('button', { name: 'Edit' }).click();
  const phone = page.getByTestId('user-management-form-phone').getByRole('textbox');
  const tessa = sandbox.world.use(people).find(({ email }) => email === 'tessa@quorvane.test');
  const dealer = sandbox.world.use(dealers).get(101);
  // The form is already open and was filled from the older values. A save that sent back
  // everything it had loaded would restore the old last name, role and photo minimum; the checks
  // below find the newer ones next to the new phone number. Should a seeded record be missing, the
  // assignment goes to a throwaway object and the final comparison fails.
  Object.assign(tessa ?? {}, { last_name: 'Boyd-Reyes' });
  Object.assign(tessa?.profile ?? {}, { user_role: UserRoles.BDC_MANAGER });
  Object.assign(dealer ?? {}, { dealer_inventory_min_photos: 12 });
  await phone.fill('6145550100');
  await page.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByText('(614) 555-0100')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Tessa Boyd-Reyes' })).toBeVisible();
  expect([tessa?.profile.user_role, dealer?.dealer_inventory_min_photos]).toEqual([
    UserRoles.BDC_MANAGER,
    12,
  ]);
});

test('who has no phone yet can’t be saved, and the form says why', async ({ page, sandbox }) => {
  const invited = sandbox.world.use(people).find(({ email }) => email === 'invited@quorvane.test');
  // Has to happen before the page is opened, so that the form is loaded without a number. The test
  // then edits just the first name, yet the untouched phone field must explain why saving is
  // impossible.
  Object.assign(invited?.profile ?? {}, { contact_cellphone: null });
  await openUsers(page);
  await row(page, 'invited').click();
  await page.getByRole('button', { name: 'Edit' }).click();
  await page.getByTestId('user-management-form-first-name').getByRole('textbox').fill('Lina');
  await expect(page.getByRole('button', { name: 'Update' })).toBeDisabled();
  await expect(page.getByTestId('user-management-form-phone')).toContainText('required');
});

test('a changed setting of a user can be saved where it is changed', async ({ page }) => {
  await openUsers(page);
  await row(page, 'tessa').click();
  await page.getByRole('tab', { name: 'Product Settings' }).click();
  await page.getByTestId('product-settings-AppraiserPricebar-row').getByRole('switch').click();
  // Being visible would also hold for a button below the edge of the screen. A ratio of 1 asks for
  // the whole button to be in view without scrolling.
  await expect(page.getByRole('button', { name: 'Save' })).toBeInViewport({ ratio: 1 });
});

test('settings and invitations that were begun are not left by accident', async ({ page }) => {
  const question = page.locator('confirm-cancel-modal');
  // Waits until the question has gone, so that the next step can't meet the one just answered.
  const answer = async (name: string) => {
    await question.getByRole('button', { name }).click();
    await expect(question).toBeHidden();
  };
  const current = (login: string) => row(page, login).locator('[aria-current=true]');
  await openUsers(page);
  await row(page, 'tessa').click();
  await page.getByRole('tab', { name: 'Product Settings' }).click();
  await page.getByTestId('product-settings-AppraiserPricebar-row').getByRole('switch').click();
  // Choosing another user while a setting is unsaved raises the question. No leaves the first user
  // current, and Yes, on the second try, moves on.
  await row(page, 'sales').click();
  await answer('No');
  await expect(current('tessa')).toBeVisible();
  await row(page, 'sales').click();
  await answer('Yes');
  await expect(current('sales')).toBeVisible();

  await page.getByRole('button', { name: 'Add Users' }).click();
  const dialog = page.locator('create-user-modal');
  await dialog.getByRole('combobox', { name: 'Email' }).fill('zoe@cars.test');
  // Enter turns the typed text into an entry of the dialog. The check in the loop depends on it,
  // since toContainText reads text and not the value of an input.
  await page.keyboard.press('Enter');
  const address = page.url();
  // Both ways out are refused in turn, and the start of the next round, or the Back that follows
  // the loop, finds the dialog still open.
  for (const leave of [() => page.keyboard.press('Escape'), () => page.goBack()]) {
    await expect(dialog).toContainText('zoe@cars.test');
    await leave();
    await answer('No');
    // The address comes back a moment later: until then, Back would lead one page further.
    await expect(page).toHaveURL(address);
  }
  await page.goBack();
  await answer('Yes');
  await expect(dialog).toBeHidden();
});

test('the browser’s Back leads to the user before, and asks while one is edited', async ({
  page,
}) => {
  const question = page.locator('confirm-cancel-modal');
  const name = page.getByTestId('user-management-form-first-name').getByRole('textbox');
  await openUsers(page);
  // The order of the two rows builds the history: this user first, the one to be edited second, so
  // Back leads from the second to the first.
  await row(page, 'sales').click();
  const heading = page.getByRole('heading', { level: 2 });
  const former = 'Luis Ortega';
  await expect(heading).toHaveText(former);
  await row(page, 'tessa').click();
  await expect(heading).toHaveText('Tessa Boyd');
  await page.getByRole('button', { name: 'Edit' }).click();
  await name.fill('Theresa');
  const edited = page.url();
  await page.goBack();
  await question.getByRole('button', { name: 'No' }).click();
  await expect(name).toHaveValue('Theresa');
  // The address comes back a moment later: until then, Back would lead one page further.
  await expect(page).toHaveURL(edited);
  await page.goBack();
  await question.getByRole('button', { name: 'Yes' }).click();
  await expect(heading).toHaveText(former);
  await page.getByRole('button', { name: 'Edit' }).click();
  // The draft was given up with Yes, so the form of the former user must show his own first name
  // and not the 'Theresa' typed before.
  await expect(name).toHaveValue('Luis');
});

test('a photo is replaced without losing what was typed', async ({ page }) => {
  await openUsers(page);
  await row(page, 'tessa').click();
  await page.getByRole('button', { name: 'Edit' }).click();
  const name = page.getByTestId('user-management-form-first-name').getByRole('textbox');
  await name.fill('Theresa');
  await page.locator('user-photo-upload input[type=file]').setInputFiles({
    name: 'tessa.png',
    mimeType: 'image/png',
    buffer: PIXEL,
  });
  await page.getByRole('button', { name: 'Upload' }).click();
  await expect(row(page, 'tessa').locator('img')).toHaveAttribute('src', /photos\/uploads/);
  // The upload changes the user's picture in the list while the form is open. The unsaved name has
  // to outlast that, and the removal below too.
  await expect(name).toHaveValue('Theresa');
  await page.getByRole('button', { name: 'Remove' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Remove' }).click();
  await expect(row(page, 'tessa').locator('img')).toBeHidden();
  await expect(name).toHaveValue('Theresa');
});

test('an invited colleague stands in the list and can complete the account', async ({
  page,
  sandbox,
}) => {
  await openUsers(page);
  await page.getByTestId('add-users-button').click();
  const dialog = page.getByRole('dialog');
  const send = dialog.getByRole('button', { name: 'Send Invites' });
  await dialog.getByRole('combobox', { name: 'Email' }).fill('new.one@dealer.test');
  await dialog.getByRole('combobox', { name: 'Permissions' }).selectOption('Basic User');
  await expect(send).toBeDisabled();
  // Leaving the field adds a line above; a press takes its time.
  await dialog.getByRole('combobox', { name: 'Regions' }).click({ delay: 100 });
  await page.getByRole('option', { name: 'Midwest' }).click();
  await page.keyboard.press('Escape');
  await dialog.getByRole('combobox', { name: 'Dealerships' }).click();
  await expect(page.getByRole('option', { name: 'Northfield Trucks' })).toBeHidden();
  await page.getByRole('option', { name: 'Harbor Point Motors' }).click();
  await page.keyboard.press('Escape');
  const email = dialog.getByRole('combobox', { name: 'Email' });
  // An unfinished address holds the sending back and puts the focus into the field again. Once the
  // field is emptied, the invitation entered earlier can go out.
  await email.fill('two@dealer');
  await send.click({ delay: 90 });
  await expect(email).toBeFocused();
  await email.fill('');
  await send.click();
  await expect(page.getByTestId('new.one@dealer.test')).toContainText('Invited', {
    ignoreCase: true,
  });
  // Without a mail to this address the link is undefined and the next check fails.
  const { link } = sandbox.world.outbox.last('new.one@dealer.test') ?? {};
  expect(link).toContain('/auth/signup/invitation/');
});

test('checked users are archived together and found under the other tab', async ({ page }) => {
  await openUsers(page);
  await expect(row(page, 'manager').getByRole('checkbox')).toBeDisabled();
  await row(page, 'tessa').getByRole('checkbox').click();
  await row(page, 'ravi').getByRole('checkbox').click();
  // Names are matched by part and regardless of case, so without exact 'Archive' would also find
  // 'Archived' and 'Unarchive'.
  await page.getByRole('button', { name: 'Archive', exact: true }).last().click();
  await page.getByRole('dialog').getByRole('button', { name: 'Archive' }).click();
  await expect(row(page, 'tessa')).toBeHidden();
  await page.getByText('Archived', { exact: true }).first().click();
  await row(page, 'ravi').click();
  await expect(page.getByRole('heading', { name: 'Ravi Menon' })).toBeVisible();
  await expect(page.getByRole('tab')).toHaveCount(1);
  await page.getByRole('button', { name: 'Unarchive' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Unarchive' }).click();
  // Somebody who wasn't archived shows up, so the list is back at the active users, while the
  // details of the one just unarchived stay open. One of the two rows is enough.
  await expect(row(page, 'luis').or(row(page, 'sales'))).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Ravi Menon' })).toBeVisible();
});

test('who was archived by a colleague is gone when the page is looked at again', async ({
  page,
  sandbox,
}) => {
  await openUsers(page);
  await row(page, 'tessa').click();
  const details = page.getByRole('heading', { name: 'Tessa Boyd' });
  await expect(details).toBeVisible();
  const tessa = sandbox.world.use(people).find(({ email }) => email === 'tessa@quorvane.test');
  // Changes the record behind the page's back. The details were awaited before, so their absence
  // later means that they went away and not that they hadn't come yet.
  Object.assign(tessa ?? {}, { is_archived: true });
  // Stands in for returning to the window, which makes the page read its users again.
  await page.evaluate(() => window.dispatchEvent(new Event('focus')));
  await expect(row(page, 'tessa')).toBeHidden();
  await expect(details).toBeHidden();
});

test('an address of a user without a view of its own opens one that has it', async ({ page }) => {
  await beUser(page);
  // No view is called 'nowhere'. The user's number is kept and the view is replaced by
  // account-details.
  await page.goto('/user-management/users/5003/nowhere');
  await expect(page).toHaveURL(/users\/5003\/account-details/);
  await expect(page.getByRole('heading', { name: 'Luis Ortega' })).toBeVisible();
});
