/*
 * Opens the chat and then a list of main pages, and expects the check for stumbling blocks to find
 * nothing on them. Each address is paired with a selector for a part that appears late, and the
 * check waits for it. The expectations are soft, so findings on one page don't keep the next from
 * being checked.
 */
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { ITEMS } from '../sandbox/seeds/inventory.ts';
import { RULE_CASES } from '../sandbox/seeds/rules.ts';
import { stock } from '../sandbox/seeds/stock.ts';
import { expect, logIn, test } from './fixtures.ts';
import { stumblingBlocks } from './stumbling-blocks.ts';

test('screen readers stumble over nothing on the main pages', async ({ page, sandbox }) => {
  const vin = sandbox.world.use(stock).get(ITEMS.complete)?.vin;
  const automation = '/marketplace-automation';
  // What is there last, by address.
  const pages = {
    [`/appraisal/${CASES.detailed}`]: 'dynamic-actions-navigation button',
    '/dashboard-v2': '[aria-labelledby*=appraiserEfficiency] td',
    [`/inventory/${vin}`]: 'scorecard-widget button',
    '/marketplace/listings/active': 'marketplace-grid-tile',
    [`${automation}/dashboard`]: 'marketplace-automation-dashboard-kpi-tile',
    [`${automation}/rules-engine/rule/v2/${RULE_CASES.full}/configuration`]: 'rule-vehicle-options',
  };
  await logIn(page);
  await page.locator('[data-qa=chat-icon]').click();
  await expect(page.locator('[data-qa=channel-list-item]').first()).toBeVisible();
  expect.soft(await stumblingBlocks(page), 'chat').toEqual([]);

  for (const [address, lastPart] of Object.entries(pages)) {
    await page.goto(address);
    // Without this wait an unfinished page could pass because its late parts weren't there to be
    // examined.
    await expect(page.locator(lastPart).first()).toBeVisible();
    expect.soft(await stumblingBlocks(page), address).toEqual([]);
  }
});
