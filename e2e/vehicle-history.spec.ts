/*
 * Browser tests for the outside papers of a vehicle: the CARFAX, AutoCheck and CARFAX Canada
 * reports and the window sticker. Each test becomes a user through beUser, opens an appraisal at
 * the address openAppraisal builds, and works the page by the roles and labels a person would see.
 * Results are checked on the page, and where money or stored data is concerned also in the sandbox
 * world, through its request journal or its records.
 */
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { people } from '../sandbox/seeds/people.ts';
import { beUser, expect, test } from './fixtures.ts';

const openAppraisal = (id: number) => `/appraisal/${id}`;

test('a report opens beside the session, not inside it', async ({ page }) => {
  await beUser(page);
  await page.goto(openAppraisal(CASES.detailed));
  await page.getByRole('button', { name: 'Click for the full CARFAX Report' }).click();
  const dialog = page.getByRole('dialog', { name: 'CARFAX® Report' });
  const report = dialog.frameLocator('iframe');
  await expect(report.getByRole('heading', { name: 'CARFAX' })).toBeVisible();
  await expect(report.locator('#reach')).toHaveAttribute('data-host', 'closed');
  await page.keyboard.press('Escape');
  await expect(dialog).toBeHidden();
});

test('a window sticker is bought after a question, and once', async ({ page, sandbox }) => {
  await beUser(page);
  await page.goto(openAppraisal(CASES.detailed));
  const sticker = page.getByRole('button', { name: 'Open the window sticker' });
  await sticker.click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  // A function, so that each call counts the journal afresh: 0 after Cancel, 1 after Confirm and a
  // second opening.
  const purchases = () => sandbox.world.journal.requests('tolvan/monroney/').length;
  expect(purchases()).toBe(0);

  await sticker.click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.locator('monroney-modal iframe')).toHaveAttribute('src', /^blob:/);
  await page.keyboard.press('Escape');
  // This time nothing is confirmed, so the sticker has to appear without a second question or
  // purchase.
  await sticker.click();
  await expect(page.locator('monroney-modal iframe')).toBeVisible();
  expect(purchases()).toBe(1);
});

test('who has no account is led to one, and sees the report right after', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.unknownPaths.push(/favicon/);
  const manager = sandbox.world.use(people).get(1);
  // Both flags are set before beUser, so the page starts with neither account connected.
  Object.assign(manager?.profile ?? {}, { carfax_connected: false, autocheck_allowed: false });
  await beUser(page);
  await page.goto(openAppraisal(CASES.detailed));
  await page.getByRole('button', { name: 'AutoCheck® Report' }).click();
  await expect(page.getByText('Your AutoCheck account is not connected.')).toBeVisible();

  await page.getByRole('button', { name: 'Click to log in to CARFAX' }).click();
  // Waiting begins before the click and is awaited after it, since a popup that opened earlier
  // would be missed.
  const popup = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Log in to CARFAX', exact: true }).click();
  const provider = await popup;
  await provider.getByLabel('User name').fill('dana');
  await provider.getByLabel('Password').fill('secret');
  await provider.getByRole('button', { name: 'Connect' }).click();
  await expect(
    page.getByRole('button', { name: 'Click for the full CARFAX Report' }),
  ).toBeVisible();
});

test('only a web address can be attached as a Canadian report', async ({ page, sandbox }) => {
  const id = CASES.canadian;
  // Reads the record anew at each poll; a missing record or address becomes null, which is what
  // the test expects after Remove.
  const address = () => sandbox.world.use(appraisals).get(id)?.carproofUrl ?? null;
  await beUser(page, 'canada');
  await page.goto(openAppraisal(id));
  await page.getByRole('button', { name: 'Open the CARFAX Canada report' }).click();
  const field = page.getByLabel('Already have a CARFAX Canada URL?');
  const retrieve = page.getByRole('button', { name: 'Retrieve' });
  // This parses as a URL but has no web scheme, so it shows that the scheme counts and not just
  // the form.
  await field.fill('javascript:alert(1)');
  await expect(retrieve).toBeDisabled();
  await field.fill('https://reports.test/1');
  await retrieve.click();
  await expect.poll(address).toBe('https://reports.test/1');
  await page.getByRole('button', { name: 'Remove' }).click();
  await expect.poll(address).toBeNull();
});
