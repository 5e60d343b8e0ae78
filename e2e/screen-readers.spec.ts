import AxeBuilder from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { ITEMS } from '../sandbox/seeds/inventory.ts';
import { RULE_CASES } from '../sandbox/seeds/rules.ts';
import { stock } from '../sandbox/seeds/stock.ts';
import { expect, logIn, test } from './fixtures.ts';

// Some colours are given, so is that phones can't zoom, and the column of photos has no heading.
const SET_ASIDE = ['color-contrast', 'meta-viewport', 'empty-table-header'];

async function stumblingBlocks(page: Page): Promise<string[]> {
  const { violations } = await new AxeBuilder({ page })
    .options({ resultTypes: ['violations'] })
    .disableRules(SET_ASIDE)
    .setLegacyMode()
    // All rows and tiles are made alike.
    .exclude('generic-row:nth-of-type(n + 4)')
    .exclude('grid-tile-view > :nth-child(n + 4)')
    .analyze();
  return violations.map(({ id, nodes }) => `${id}: ${nodes[0]?.html}`);
}

test('screen readers stumble over nothing on the main pages', async ({ page, sandbox }) => {
  const vin = sandbox.world.use(stock).get(ITEMS.complete)?.vin;
  const automation = '/marketplace-automation';
  // What is there last, by address.
  const pages = {
    [`/appraisal/${CASES.detailed}`]: 'dynamic-actions-navigation button',
    '/dashboard-v2': 'appraisal-efficiency td',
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
    await expect(page.locator(lastPart).first()).toBeVisible();
    expect.soft(await stumblingBlocks(page), address).toEqual([]);
  }
});
