/*
 * Checks the criteria form of a buying rule: what it refuses, what it keeps when a save fails, and
 * which fields go when others change. Both tests log in and open the same seeded rule, then work
 * inside sections found by their headings. The first makes the sandbox fail one save and reads the
 * stored rule after the second, while the second looks at the page alone.
 */
import type { Page } from '@playwright/test';
import { RULE_CASES, rules } from '../sandbox/seeds/rules.ts';
import { expect, logIn, test } from './fixtures.ts';

const openRule = (page: Page, id: number) =>
  page.goto(`/marketplace-automation/rules-engine/rule/v2/${id}/configuration`);
/**
 * The title matches part of a heading and ignores case, so it has to be distinctive enough to pick
 * out one section.
 */
const section = (page: Page, title: string) =>
  page.locator('rule-form-section', { has: page.getByRole('heading', { name: title }) });
const save = (page: Page) => page.locator('floating-actions-bar').getByText('Save changes');

test('keeps what was typed through a failed save, and saves it with the next', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/);
  await logIn(page);
  await openRule(page, RULE_CASES.full);
  const price = section(page, 'Price');
  await price.getByLabel('Adjustment', { exact: true }).selectOption('Percent');
  // One below the lowest percentage allowed, to see the field and its section complain. With -15
  // the sample shows $8,500, which is what 15 percent off 10,000 leaves.
  await price.getByLabel('+/- adjustment').fill('-101');
  await expect(price.getByText('Enter -100 or more.')).toBeVisible();
  await expect(price).toHaveClass(/error/);
  await price.getByLabel('+/- adjustment').fill('-15');
  await expect(price.locator('rule-sample-calculator')).toContainText('$8,500');

  const path = `/brontide/api/marketplace/rule/${RULE_CASES.full}/`;
  // The fault is used up by the first PATCH, so the same button succeeds the second time without
  // anything being typed again.
  sandbox.world.faults.add({ path, status: 500, times: 1, method: 'PATCH' });
  await save(page).click();
  await expect(page.getByText('The rule could not be saved')).toBeVisible();
  await expect(price.getByLabel('+/- adjustment')).toHaveValue('-15');
  await save(page).click();
  await expect(page.getByText('The rule has been saved')).toBeVisible();
  // The radius was not touched on the page, so it shows that the save left the other criteria as
  // they were.
  expect(sandbox.world.use(rules).get(RULE_CASES.full)).toMatchObject({
    pricing_adjustment_type: 'Percent',
    pricing_adjustment_value: -15,
    purchase_radius_limit: 75,
  });
});

test('drops the criteria of a section that is switched off, and those that consumers lack', async ({
  page,
}) => {
  await logIn(page);
  await openRule(page, RULE_CASES.full);
  const details = section(page, 'Vehicle details');
  await expect(details).toContainText('(2)');
  await details.getByRole('switch').first().click();
  await expect(details.getByLabel('Navigation')).toBeHidden();
  await expect(section(page, 'Mileage')).toContainText('(3)');

  // Seen first, so that its absence after the change to consumers means something.
  await expect(section(page, 'Days on the market')).toBeVisible();
  await section(page, 'Buys from').getByLabel('Sellers').selectOption('Consumers');
  await expect(section(page, 'Days on the market')).toBeHidden();
  // The postal code stays on the page but cannot be used, whereas the question about prior rental
  // goes altogether.
  await expect(page.getByLabel('Around postal code')).toBeDisabled();
  await expect(page.getByLabel('Prior rental')).toBeHidden();
  await expect(section(page, 'Buys from')).toContainText('Models in active consumer rules');
});
