/*
 * Drives the pages for marketplace rules in a browser while a sandbox plays the back end. Each
 * test signs in with beUser before it opens a page, finds its rules by title or by seed number,
 * and presses what a user would press. The outcome is read from the page and, in several tests,
 * from the sandbox's own store of rules as well, because the two can differ while a request is
 * under way or has failed. Failures, delays and limits are put into the sandbox just before the
 * step that should meet them.
 */
import type { Page } from '@playwright/test';
import { dealers } from '../sandbox/seeds/dealers.ts';
import { RULE_CASES, rules } from '../sandbox/seeds/rules.ts';
import { beUser, expect, hold, test } from './fixtures.ts';

const AREA = '/marketplace-automation/rules-engine';
/**
 * The whole title has to match, so a rule whose title merely contains this one isn't picked as a
 * second row.
 */
const row = (page: Page, title: string) =>
  page.locator('generic-row', { has: page.getByText(title, { exact: true }) });

test('switches rules off in the list and archives several at once', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/);
  await beUser(page);
  await page.goto(`${AREA}/rules/active`);
  const family = row(page, 'Electric and four-cylinder commuters');
  await family.getByRole('switch').click();
  await expect(family.getByRole('switch')).not.toBeChecked();
  // The switch may turn before the request has arrived, so the stored rule is polled and not read
  // once.
  await expect.poll(() => sandbox.world.use(rules).get(4)?.enabled).toBe(false);
  await expect(page).toHaveURL(/rules\/active$/);

  await page.getByPlaceholder('Search').fill('off lease');
  await page.getByPlaceholder('Search').press('Enter');
  await expect(page.getByText('1 to 17 of 17')).toBeVisible();
  await row(page, 'Audi A4 off lease').locator('drawn-checkbox').click();
  await row(page, 'Acura MDX off lease').locator('drawn-checkbox').click();
  const actions = page.locator('floating-actions-bar');
  const path = '/brontide/api/marketplace/rule/*';
  // Two rules are selected, and whichever PATCH comes first gets the one 500. The other succeeds:
  // 17 rules become 16, and the failed rule stays selected. The second press archives that one,
  // which leaves 15.
  sandbox.world.faults.add({ path, method: 'PATCH', status: 500, times: 1 });
  await actions.getByText('Archive').click();
  await expect(page.getByText('1 to 16 of 16')).toBeVisible();
  await expect(actions).toContainText('1 Selected');
  await actions.getByText('Archive').click();
  await expect(page.getByText('Rules archived: 1')).toBeVisible();
  await expect(page.getByText('1 to 15 of 15')).toBeVisible();
  await page.getByRole('button', { name: 'Archived', exact: true }).click();
  await expect(row(page, 'Audi A4 off lease')).toBeVisible();
});

test('takes a rule back while another one is being archived', async ({ page, sandbox }) => {
  const status = (id: number) => sandbox.world.use(rules).get(id)?.status;
  const { archived, electric } = RULE_CASES;
  const actions = page.locator('floating-actions-bar');
  await beUser(page);
  await page.goto(`${AREA}/rules/active`);
  // The request to archive the electric rule waits until answer() is called. The pattern ends with
  // that rule's number, so the request for the other rule passes.
  const answer = await hold(page, new RegExp(`/marketplace/rule/${electric}/$`));
  await row(page, 'Electric and four-cylinder commuters').locator('drawn-checkbox').click();
  await actions.getByText('Archive').click();
  await page.getByRole('button', { name: 'Archived', exact: true }).click();
  const title = sandbox.world.use(rules).get(archived)?.title ?? '';
  await row(page, title).locator('drawn-checkbox').click();
  await actions.getByText('Unarchive').click();
  await expect.poll(() => status(archived)).toBe(1);
  // Still 1, the status of a rule in use, although the other rule is back already: taking one back
  // didn't wait for the held request. After the release the status becomes 2, archived.
  expect(status(electric)).toBe(1);
  answer();
  await expect.poll(() => status(electric)).toBe(2);
});

test('never says that a rule is off while it buys', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/500/);
  const path = `/brontide/api/marketplace/rule/${RULE_CASES.electric}/`;
  const buys = () => sandbox.world.use(rules).get(RULE_CASES.electric)?.enabled;
  await beUser(page);
  await page.goto(`${AREA}/rules/active`);
  const buying = row(page, 'Electric and four-cylinder commuters').getByRole('switch');
  // The answer to the first press would come last.
  sandbox.world.faults.add({ path, method: 'PATCH', delay: 1500, times: 1 });
  // Off and on again. The second request has no delay, so if both were sent at once, the late
  // answer to the first could turn the switch off while the rule is on.
  await buying.click();
  await buying.click();
  await expect.poll(() => sandbox.world.journal.requests(path, 'PATCH').length).toBe(2);
  // At this width the list is drawn with other rows, so the switch checked next shows what the
  // list knows, not what the pressed element remembers.
  await page.setViewportSize({ width: 390, height: 844 });
  const onPhone = page.locator('rules-list-mobile-row', { hasText: 'Electric' });
  await expect(onPhone.getByRole('switch')).toBeChecked();
  expect(buys()).toBe(true);

  // Switched off, though the answer says that it failed.
  sandbox.world.use(rules).change(RULE_CASES.electric, { enabled: false });
  // Going back to the state before the press would show the switch on, although the stored rule is
  // off. The page has to show the stored state in spite of the error.
  sandbox.world.faults.add({ path, method: 'PATCH', status: 500, times: 1 });
  await onPhone.getByRole('switch').click();
  await expect(page.getByText('The rule could not be saved')).toBeVisible();
  await expect(onPhone.getByRole('switch')).not.toBeChecked();

  await page.getByRole('button', { name: 'Archived', exact: true }).click();
  const archived = page.locator('rules-list-mobile-row').first().getByRole('switch');
  await expect(archived).toHaveAttribute('aria-disabled', 'true');
});

test('puts a switch back when the back end refuses more models', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/400/);
  // Set before the page loads; the refusal quotes this number.
  sandbox.world.use(dealers).change(103, { product: { vehicle_rule_limit: 22 } });
  await beUser(page, 'trucks');
  await page.goto(`${AREA}/rules/active`);
  const next = row(page, 'Next: luxury SUVs').getByRole('switch');
  await next.click();
  await expect(page.getByText(/may hold 22 models at most/)).toBeVisible();
  await expect(next).not.toBeChecked();
});

test('keeps to a limit for all rules only within its range', async ({ page }) => {
  await beUser(page);
  await page.goto(`${AREA}/global-rules`);
  await page.getByRole('switch', { name: 'Show the monthly limits' }).click();
  const offers = page.getByRole('spinbutton', { name: 'Offers' });
  const save = page.locator('floating-actions-bar').getByText('Save', { exact: true });
  await offers.fill('10000');
  // Cancel shows that the bar is there, so a hidden Save means that 10000 is refused and not that
  // the bar is late. 9999 is the highest value accepted.
  await expect(page.locator('floating-actions-bar').getByText('Cancel')).toBeVisible();
  await expect(save).toBeHidden();
  await offers.fill('9999');
  // Leaving with an unsaved entry asks first; after No the entry must still be there to save.
  await page.getByText('Archived', { exact: true }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'No' }).click();
  await save.click();
  await expect(page.getByText('Your limits have been saved')).toBeVisible();
  // After a reload the value can't come from the form any more.
  await page.reload();
  await page.getByRole('switch', { name: 'Show the monthly limits' }).click();
  await expect(offers).toHaveValue('9,999');
});

test('is closed to users who may not buy', async ({ page }) => {
  await beUser(page, 'sales');
  await page.goto(`${AREA}/rules/active`);
  await expect(page).toHaveURL(/\/report\/active/);
});
