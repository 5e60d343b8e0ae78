/*
 * Works through the address book's contacts, groups and requests, with the refusals and the
 * changes from elsewhere that can come between. The tests sign in, mostly through openAddressBook,
 * and then act on the page. To play another device they write straight into the sandbox's stored
 * contacts or requests while the page still shows the former state. The journal's PATCH bodies
 * prove that a save sends no more than what was changed.
 */
import type { Page } from '@playwright/test';
import { AddressBookRequestState } from '../src/app/people/address-book/model/codes.ts';
import { contactRequests, contacts } from '../sandbox/seeds/address-book.ts';
import { beUser, expect, logIn, test } from './fixtures.ts';

/**
 * Serves three ends: to lay a fault on a contact, to pick requests from the journal, and to know a
 * reply by the end of its address.
 */
const CONTACTS = '/brontide/api/address-book/contacts/';

/**
 * The view is the rest of the path: "contacts/90" opens one contact, "groups/2" one group. Waiting
 * for exactly one current entry makes sure the book is on the page before a test goes on.
 */
async function openAddressBook(page: Page, view = 'contacts') {
  await beUser(page);
  await page.goto(`/address-book/${view}`);
  await expect(page.locator('[aria-current=true]')).toHaveCount(1);
}

/**
 * Without exact, "Add" would also match "+ Add Contact".
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('a contact is added, once, and found again', async ({ page, expected }) => {
  expected.consoleErrors.push(/400/);
  await openAddressBook(page);
  await button(page, '+ Add Contact').click();
  const email = page.getByPlaceholder('Enter email address...');
  await email.fill('trucks@quorvane.test');
  // fill sets the text without any key being pressed. End gives the field a real key press and
  // leaves the text as it is.
  await email.press('End');
  await button(page, 'Add').click();
  await expect(page.getByRole('alert')).toContainText('already been added');
  await email.fill('sales@quorvane.test');
  await email.press('End');
  await button(page, 'Add').click();
  await expect(page.locator('create-contact-modal')).toHaveCount(0);

  // Typed key by key, as fill would put the whole word in at once.
  await page.getByPlaceholder('Search').pressSequentially('ortega');
  await expect(page.locator('ab-contact-row')).toHaveCount(1);
  await page.getByRole('button', { name: /Luis Ortega/ }).click();
  await expect(page.locator('ab-contact-display')).toContainText('Harbor Point Motors');
});

test('a change that is refused can be saved again', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/500/);
  await openAddressBook(page);
  await button(page, 'Edit').click();
  const city = page.getByPlaceholder('City');
  await city.fill('Sandusky');
  await city.press('End');
  // The star stands for the contact's id. The fault holds for one request, so the second "Save"
  // gets through.
  sandbox.world.faults.add({ path: `${CONTACTS}*`, status: 500, times: 1 });
  await button(page, 'Save').click();
  await expect(page.getByText('Error updating contact')).toBeVisible();
  await expect(city).toHaveValue('Sandusky');

  // Leaving now would lose it.
  await page.getByRole('link', { name: 'Inventory' }).click();
  await button(page, 'No').click();
  await button(page, 'Save').click();
  await expect(page.locator('ab-contact-display')).toContainText('Sandusky');
  const sent = sandbox.world.journal.requests(CONTACTS, 'PATCH').map(({ body }) => body);
  // Two equal bodies: the refused save and the repeated one. Each carries the city alone, so the
  // refusal has neither lost the change nor added to it.
  expect(sent).toEqual(Array(2).fill({ dealer_contact_city: 'Sandusky' }));
});

test('a note is kept by "Save" alone, and sent without anything else', async ({
  page,
  sandbox,
}) => {
  await openAddressBook(page, 'contacts/90');
  const cancel = button(page, 'Cancel');
  const note = page.locator('address-book-notes-field textarea');
  // The same note is typed both times. The single PATCH at the end shows that the round with
  // "Cancel" sent nothing.
  for (const press of ['Cancel', 'Save']) {
    await button(page, 'Edit').click();
    const place = await cancel.boundingBox();
    await note.fill('Pays in cash');
    // The button must stand where it stood before typing: a change in the form may not shift it.
    expect(await cancel.boundingBox()).toEqual(place);
    await button(page, press).click();
    await expect(note).toBeHidden();
  }
  await expect(page.locator('ab-contact-display')).toContainText('Pays in cash');
  const sent = sandbox.world.journal.requests(CONTACTS, 'PATCH').map(({ body }) => body);
  expect(sent).toEqual([{ notes: 'Pays in cash' }]);
});

test('a contact stays in a group that another device has put it into', async ({
  page,
  sandbox,
}) => {
  const groups = () => sandbox.world.use(contacts).get(90)?.groups;
  await openAddressBook(page, 'contacts/90');
  await button(page, 'Edit').click();
  // Written after the form was opened, so the form still knows the old groups. Choosing group 2
  // must add to group 1 and not replace it; the order of the two doesn't matter, hence the sorting
  // below.
  sandbox.world.use(contacts).change(90, { groups: [1] });
  await page.locator('address-book-groups-field').click();
  await page.getByRole('option', { name: 'Trucks and vans' }).click();
  await page.keyboard.press('Escape');
  await button(page, 'Save').click();
  await expect(page.locator('ab-contact-display')).toContainText('Ohio buyers');
  expect(groups()?.toSorted()).toEqual([1, 2]);
});

test('what another device has deleted is named, and holds up nothing else', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/404/);
  const book = sandbox.world.use(contacts);
  await openAddressBook(page, 'contacts/90');
  await button(page, 'Edit').click();
  await page.locator('address-book-notes-field textarea').fill('Pays in cash');
  // A status of 0 is how a deleted contact stands in the store.
  book.change(90, { status: 0 });
  await button(page, 'Save').click();
  await expect(page.getByText('was deleted meanwhile')).toBeVisible();
  await button(page, 'Cancel').click();
  await expect(page).not.toHaveURL(/\/90$/);

  const rows = page.locator('ab-contact-row');
  for (const name of ['Abigail Gibson', 'Adrian Barnes']) {
    await rows.filter({ hasText: name }).getByRole('checkbox').click();
  }
  // One of the two ticked contacts is gone before "Delete" is pressed. The other, 40, must still
  // be deleted, and the next name moves up to the top of the list.
  book.change(30, { status: 0 });
  await button(page, 'Delete').last().click();
  await button(page, 'Continue').click();
  await expect(rows.first()).toContainText('Angela Young');
  expect(book.get(40)?.status).toBe(0);
});

test('on a phone "Back" leads from a contact to the list', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await openAddressBook(page);
  const rows = page.locator('ab-contact-row');
  const detail = page.locator('ab-contact-display');
  await rows.nth(2).getByRole('button').click();
  await expect(detail).toBeVisible();
  await expect(page).toHaveURL(/contacts\/\d+$/);
  // First the browser's own way back, further down the page's button. Both must lead to the list,
  // and after the second a reload must not open the contact again.
  await page.goBack();
  await expect(detail).toBeHidden();
  await expect(rows.first()).toBeVisible();
  await rows.first().getByRole('button').click();
  await expect(detail).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(rows.first()).toBeVisible();
  await page.reload();
  await expect(rows.first()).toBeVisible();
});

test('the members of a group are those that are ticked', async ({ page }) => {
  await openAddressBook(page, 'groups/2');
  await expect(page.locator('ab-title')).toHaveText('Trucks and vans');
  await button(page, 'Edit Members').click();
  const dialog = page.locator('ab-group-members-modal');
  await expect(dialog.locator('[aria-checked=true]')).toHaveCount(3);
  // The first row is not among the three ticked ones, so the press adds it, and the group then
  // counts four.
  await dialog.locator('ab-contact-row').first().getByRole('checkbox').click();
  await button(page, 'Save').click();
  await expect(page.locator('address-book-group-detail ab-contact-row')).toHaveCount(4);
  await expect(button(page, 'Trucks and vans 4 Members')).toBeVisible();
});

test('whoever asked to be added becomes a contact', async ({ page }) => {
  await logIn(page, 'ombrin');
  await expect(page.getByText('You have 2 new contact requests')).toBeVisible();
  await button(page, 'Review Now').click();
  // Set up before the press, or the reply could pass unnoticed. The check for POST keeps a mere
  // reading of the same address from being taken for it.
  const added = page.waitForResponse(
    (reply) => reply.url().endsWith(CONTACTS) && reply.request().method() === 'POST',
  );
  await page
    .getByRole('button', { name: /^Accept: / })
    .first()
    .click();
  await expect(page.locator('ab-request-row')).toHaveCount(1);
  // Until then the browser asks before it loads the page anew.
  await added;
  // Nothing asks to review them where they are reviewed.
  await page.reload();
  // One of the two requests is left, so the pattern means a single button and needs no first().
  const decline = page.getByRole('button', { name: /^Decline: / });
  await decline.click();
  await expect(decline).toHaveCount(0);
  await button(page, 'Contacts').click();
  await expect(page.locator('ab-contact-row')).toHaveCount(1);
});

test('a request that another device has accepted stays so', async ({ page, sandbox }) => {
  await beUser(page, 'ombrin');
  await page.goto('/address-book/requests');
  const decline = page.getByRole('button', { name: /^Decline: / });
  await expect(decline).toHaveCount(2);
  // The login reads them, too, and would tell ahead of the press.
  await page.waitForLoadState('networkidle');
  const requests = sandbox.world.use(contactRequests);
  // Request 3 is changed and the first row is pressed, so the test relies on 3 standing first in
  // the list.
  requests.change(3, { state: AddressBookRequestState.Accepted });
  await decline.first().click();
  await expect(page.getByText('accepted this request already')).toBeVisible();
  await expect(decline).toHaveCount(1);
  // The late "Decline" must not overwrite what the other device has accepted.
  expect(requests.get(3)?.state).toBe(AddressBookRequestState.Accepted);
});
