/*
 * Drives the customer side of an appraisal through the browser: contact details, the loan payoff
 * table and the invitations to the driveway form. The tests act on the page, then compare what it
 * shows with the sandbox's stores, journal and outbox, which tell what arrived behind it. Faults
 * are added just before the step they are meant to hit, since one with times: 1 is used up by the
 * first request that matches. Where a fault makes the browser log an error, its pattern goes into
 * expected.consoleErrors beforehand.
 */
import type { Page } from '@playwright/test';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { beUser, expect, test } from './fixtures.ts';

const INVITATIONS = '/brontide/api/driveway-appraisals/';

/**
 * The exact match is needed: by default a name matches as a substring in any case, so 'Send' would
 * also find 'Resend' and 'Send another'.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/**
 * Returns once the last name field is visible, so callers can fill the form or switch tabs without
 * waiting themselves.
 */
async function openCustomer(page: Page, appraisalId: number) {
  await beUser(page);
  await page.goto(`/appraisal/${appraisalId}`);
  await page.getByRole('button', { name: 'Tools' }).click();
  await page.getByText('Customer Information').click();
  await expect(page.locator('[data-qa=customer-last-name] input')).toBeVisible();
}

test('what is typed about a customer is saved, also by Escape', async ({ page, sandbox }) => {
  const id = CASES.consumerEstimate;
  await openCustomer(page, id);
  await page.locator('[data-qa=appraisal-status-won]').click();
  await page.locator('[data-qa=customer-email] input').fill('new@mail.test');
  // The email field still has the focus and no save button was clicked, so closing the modal must
  // not drop the last entry.
  await page.keyboard.press('Escape');
  await expect(page.locator('customer-info-modal')).toHaveCount(0);
  // The modal may be gone before the request has been handled, hence the polling of the store
  // instead of a single look.
  await expect
    .poll(() => sandbox.world.use(appraisals).get(id))
    .toMatchObject({ email: 'new@mail.test', appraisal_status: 1 });
});

test('the payoff of a loan shows beside what the vehicle is worth', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/);
  await openCustomer(page, CASES.consumerEstimate);
  // Added before the Q&A tab is opened, so the first quote fails; with times: 1 used up, the
  // request made by 'Try again' succeeds.
  sandbox.world.faults.add({ path: '*/payoff-quote/', status: 500, times: 1 });
  await page.getByRole('tab', { name: 'Q&A' }).click();
  await button(page, 'Try again').click();
  const table = page.locator('equity-payoff-table');
  await expect(table).toContainText('Gross Payoff$12,480');
  await expect(table).toContainText('Trade Value$33,625');
  // The far future date makes the stored record newer than whatever the page has loaded. The trade
  // value falling from $33,625 to $24,475 then shows that Refresh fetches the vehicle again, not
  // just the payoff.
  const ofColleague = { odometer: 120_000, odometer_adj: null, updated: '2999-01-01 09:00:00' };
  Object.assign(sandbox.world.use(appraisals).get(CASES.consumerEstimate)!, ofColleague);
  // Without the delay the refresh could end before the disabled state of the button is seen.
  sandbox.world.faults.add({ path: '/brontide/api/quillon/*', delay: 600, times: 1 });
  await button(page, 'Refresh').click();
  await expect(button(page, 'Refresh')).toHaveAttribute('aria-disabled', 'true');
  await expect(table).toContainText('Gross Payoff$12,455');
  await expect(table).toContainText('Trade Value$24,475');

  expected.consoleErrors.push(/ERR_|network error/);
  sandbox.world.faults.add({ path: '*/payoff-quote/refresh/', answer: 'lost', times: 1 });
  await button(page, 'Refresh').click();
  // The payoff drops by $25 with each refresh here: 12,480, 12,455, 12,430. One further step, and
  // no more, shows that the refresh whose answer was lost took effect once.
  await expect(table).toContainText('Gross Payoff$12,430');

  // This time the appraisal fails, not the payoff. A refresh needs both, so the user must be told.
  sandbox.world.faults.add({ path: '/tolvan/quorprice/appraisal/*', status: 500, times: 1 });
  await button(page, 'Refresh').click();
  await expect(page.getByText('The payoff could not be refreshed.')).toBeVisible();
});

test('what remains after the payoff follows the price of the vehicle', async ({ page }) => {
  await beUser(page);
  // Wide enough for the widgets to stand beside the page.
  await page.setViewportSize({ width: 1680, height: 1000 });
  await page.goto(`/appraisal/${CASES.consumerEstimate}`);
  await button(page, 'Edit Widgets').click();
  await button(page, 'Add Customer Information').click();
  await button(page, 'Done').click();
  const table = page.locator('equity-payoff-table');
  // Takes the last seven characters, as in '$33,625', which drops any label in front. This fits
  // prices of five digits.
  const price = async () => (await page.locator('price-bar .item').first().innerText()).slice(-7);
  const before = await price();
  await expect(table).toContainText(before);
  await page.getByLabel('Odometer').first().fill('190000');
  await page.keyboard.press('Enter');
  // Wait for the change first: the table already shows the old price, so the comparison below
  // could otherwise pass before anything was recalculated.
  await expect.poll(price).not.toBe(before);
  // On a slow line the price passes through others on its way.
  await expect(async () => expect(await table.innerText()).toContain(await price())).toPass();
});

test('a customer from the service drive is invited, and the user comes back', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/);
  const id = CASES.serviceDriveWithLoan;
  await beUser(page);
  await page.goto(`/appraisal/${id}`);
  await button(page, 'Invite the Customer to Appraise').click();
  await page.locator('[data-qa=driveway-form-message] textarea').fill('See you soon');
  // fill sets the text without key events; End adds a real key press and leaves the text as it is,
  // which the outbox check at the end confirms.
  await page.locator('[data-qa=driveway-form-message] textarea').press('End');
  sandbox.world.faults.add({ path: '*/send_to_consumer/', status: 500, times: 1 });
  await button(page, 'Send').click();
  await expect(page.getByText('The invitation could not be sent.')).toBeVisible();
  await button(page, 'Send').click();
  await page.waitForURL(`**/appraisal/${id}`);
  await expect(page.getByText(`Appraisal ID: ${id}`)).toBeVisible();
  await expect(page.getByText('Invitation sent')).toBeVisible();
  await expect(button(page, 'Open the customer’s invitation')).toBeVisible();
  await expect(button(page, 'Invite the Customer to Appraise')).toHaveCount(0);
  // The form showed a test number in place of the customer's.
  const phone = String(sandbox.world.use(appraisals).get(id)?.phone);
  // With the optional chaining, a message that never arrived fails the comparison instead of
  // throwing.
  expect(sandbox.world.outbox.last(phone)?.body).toBe('See you soon');
});

test('a customer whom a colleague has invited meanwhile gets no second invitation', async ({
  page,
  sandbox,
}) => {
  const id = CASES.serviceDriveWithLoan;
  await beUser(page);
  await page.goto(`/appraisal/${id}`);
  await button(page, 'Invite the Customer to Appraise').click();
  await page.locator('[data-qa=driveway-form-message] textarea').fill('See you soon');
  // Changed after the form was opened, so the page still believes that nobody has invited the
  // customer and must find out when sending.
  sandbox.world.use(appraisals).change(id, { driveway_appraisal_id: 41 });
  await button(page, 'Send').click();
  await expect(page.getByText('The customer has been invited already')).toBeVisible();
  expect(sandbox.world.journal.requests('/send_to_consumer/', 'POST')).toEqual([]);
});

test('whoever goes on learns whether the invitation was sent', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/);
  await beUser(page);
  await page.goto('/driveway/invite/new');
  const field = (name: string) => page.locator(`[data-qa=driveway-form-${name}] input`);
  await field('first-name').fill('Kevin');
  await field('email').fill('kevin@home.test');
  // What is typed while the link is made stays.
  sandbox.world.faults.add({ path: INVITATIONS, delay: 600, times: 1 });
  await button(page, 'Generate Link').click();
  const message = page.locator('[data-qa=driveway-form-message] textarea');
  await message.fill('See you soon');
  // Copy Link appears once the link is made, so the next check sees the message after the answer
  // has come in.
  await expect(button(page, 'Copy Link')).toBeVisible();
  await expect(message).toHaveValue('See you soon');
  // A refused one asks before what was entered is lost.
  const send = { path: '*/send_to_consumer/', times: 1 };
  // The second of delay leaves time to switch tabs while the sending is under way; the refusal
  // then arrives after the user has tried to leave.
  sandbox.world.faults.add({ ...send, delay: 1000, status: 500 });
  await button(page, 'Send').click();
  await page.getByRole('tab', { name: 'Sent Invitations' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'No' }).click();
  await expect(message).toHaveValue('See you soon');
  sandbox.world.faults.add({ ...send, delay: 2000 });
  await button(page, 'Send').click();
  // Each Send writes the invitation with a PATCH first. The second PATCH shows that the second
  // sending has begun before the tab is left.
  await expect.poll(() => sandbox.world.journal.requests(INVITATIONS, 'PATCH').length).toBe(2);
  await page.getByRole('tab', { name: 'Sent Invitations' }).click();
  // The page that is being left may still say so, too.
  await expect(page.getByText('Invitation sent').first()).toBeVisible();
  await expect(page.getByText('kevin@home.test')).toBeVisible();
});

test('a customer is invited once, also when the answer gets lost', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/ERR_|status: 0/);
  await beUser(page);
  await page.goto('/driveway/invites');
  sandbox.world.faults.add({ path: '*/send_to_consumer/', answer: 'lost', times: 1 });
  await button(page, 'Resend: Priscilla Sullivan').click();
  await expect(page.getByText('Invitation sent').last()).toBeVisible();
  // The request did arrive although its answer was lost, so the page has to find that out without
  // posting again.
  expect(sandbox.world.journal.requests('/send_to_consumer/', 'POST')).toHaveLength(1);
});

test('a new invitation is offered after one that was sent', async ({ page }) => {
  await beUser(page);
  await page.goto('/driveway/invites');
  await expect(page.getByText('(in process)')).toBeVisible();
  await button(page, 'Edit: Priscilla Sullivan').click();
  await expect(button(page, 'Copy Link')).toBeVisible();
  await button(page, 'Resend').click();
  await button(page, 'Send another').click();
  await expect(page.locator('[data-qa=driveway-form-first-name] input')).toHaveValue('');
  await expect(button(page, 'Copy Link')).toHaveCount(0);
});
