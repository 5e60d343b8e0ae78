import type { Page } from '@playwright/test';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { expect, logIn, test } from './fixtures.ts';

const report = (page: Page) => page.locator('condition-report .report');
const isReady = (page: Page) =>
  expect(page.locator('condition-report[data-printable]')).toBeVisible();

async function openReport(page: Page, type: 'dealer' | 'consumer', id: number = CASES.detailed) {
  await page.goto(`/appraisal/${id}/report?type=${type}`);
  await isReady(page);
}

test('what is ticked changes the report at once and outlasts a reload', async ({ page }) => {
  await logIn(page);
  await openReport(page, 'dealer');
  await expect(report(page).locator('price-bar')).toContainText('Target Auction');
  await expect(report(page)).toContainText('Missing Options');

  await page.getByRole('checkbox', { name: 'Target Auction' }).click();
  await expect(report(page).locator('price-bar')).not.toContainText('Target Auction');
  await page.getByRole('checkbox', { name: 'Hide Missing Options' }).click();
  await expect(report(page)).not.toContainText('Missing Options');
  await page.getByRole('checkbox', { name: 'Set Dealer Value' }).click();
  const saved = page.waitForResponse((reply) => reply.request().method() === 'PUT');
  await page.getByRole('textbox', { name: 'Set Dealer Value' }).fill('23456');
  await expect(page.locator('[data-qa=cr-offer]')).toHaveText('$23,456');
  await saved;

  await page.reload();
  await isReady(page);
  await expect(report(page).locator('price-bar')).not.toContainText('Target Auction');
  await expect(report(page)).not.toContainText('Missing Options');
  await expect(page.locator('[data-qa=cr-offer]')).toHaveText('$23,456');
});

test('a customer opens the report from an email, without a login and without dealer prices', async ({
  page,
  browser,
  sandbox,
}) => {
  await logIn(page);
  await openReport(page, 'consumer');
  await page.getByRole('button', { name: 'Share', exact: true }).click();
  await page.getByLabel('Email Address').fill('nobody');
  await page.getByRole('button', { name: 'Send Email' }).click();
  await expect(page.getByText('This is no email address.')).toBeVisible();
  await page.getByLabel('Email Address').fill('customer@mail.test');
  await page.getByRole('button', { name: 'Send Email' }).click();
  await expect(page.getByText('Email sent to customer@mail.test')).toBeVisible();

  const link = sandbox.world.outbox.last('customer@mail.test')?.link ?? '';
  const visitor = await browser.newContext();
  const shared = await visitor.newPage();
  const copy = shared.waitForResponse(/snapshot/);
  await shared.goto(link);
  await isReady(shared);
  await expect(report(shared)).toContainText('Used Car Invoice');
  await expect(report(shared)).toContainText('Front Fender left');
  await expect(report(shared).locator('price-bar')).toHaveCount(0);
  const text = await (await copy).text();
  expect(text).not.toMatch(/session_id|tolvan_key|"targetAuction"|private_note/);
  await visitor.close();

  // The sender sees the same, and stays logged in.
  await page.goto(link);
  await isReady(page);
  await page.goto('/report/active');
  await expect(page).toHaveURL(/report\/active/);
});

test('the report becomes a document', async ({ page, context }) => {
  await logIn(page);
  await openReport(page, 'dealer');
  let address = '';
  await page.route('**/pdf?*', async (route) => {
    const response = await route.fetch();
    address = (await response.json()).data.permalink;
    await route.fulfill({ response });
  });
  await page.getByRole('button', { name: 'Generate PDF' }).click();
  await expect(page.getByRole('button', { name: 'Download PDF' })).toBeVisible({ timeout: 20_000 });
  const document = await context.request.get(address);
  expect((await document.body()).subarray(0, 5).toString()).toBe('%PDF-');
});

test('a document made before a change is not offered, and a failure is told', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/);
  await logIn(page);
  await openReport(page, 'dealer');
  const path = '/tolvan/snapshot/*';
  sandbox.world.faults.add({ path, status: 500, times: 1 });
  await page.getByRole('button', { name: 'Generate PDF' }).click();
  await expect(page.getByText('An error occurred while generating the PDF.')).toBeVisible();

  const document = { status: 0, data: { permalink: '/outside/documents/old.pdf' } };
  sandbox.world.faults.add({ path, status: 200, body: document, delay: 700, times: 1 });
  const late = page.waitForResponse(/\/pdf/);
  await page.getByRole('button', { name: 'Generate PDF' }).click();
  await page.getByRole('checkbox', { name: 'Factory Options' }).click();
  await late;
  await expect(page.getByRole('button', { name: 'Generate PDF' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Download PDF' })).toHaveCount(0);
});

test('Canadian dealers print the disclosures of their province', async ({ page }) => {
  await logIn(page, 'canada');
  await openReport(page, 'dealer', CASES.canadianWithDisclosures);
  await page.getByRole('button', { name: 'Print MVDA' }).click();
  await expect(
    page.locator('mvda-report-qa').filter({ hasText: 'costs of repairs' }),
  ).toContainText('Yes - $3,500');
  await expect(page.locator('mvda-report-signature')).toBeHidden();
  await page.emulateMedia({ media: 'print' });
  await expect(page.locator('mvda-report-signature')).toBeVisible();
});
