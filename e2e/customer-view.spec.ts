import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { beUser, expect, test } from './fixtures.ts';

test('who turns the screen to the customer puts the dealership’s work away until he turns it back', async ({
  page,
}) => {
  const column = page.locator('dynamic-actions-navigation');
  const turn = () => page.locator('[data-qa=consumer-mode-toggle]').first().click();
  await beUser(page);
  await page.goto(`/appraisal/${CASES.readyToSell}`);
  await column.getByRole('button', { name: 'Send to Inventory' }).click();
  const price = column.getByLabel('Purchase Price');
  await price.fill('15800');
  await turn();
  await expect(column.getByRole('heading')).toHaveText('Review Your Offer');
  await expect(column).toContainText('Instant Offer');
  await expect(price).toBeHidden();
  await expect(column).not.toContainText('Start chat');
  await expect(page.locator('chat-icon')).toHaveCount(0);
  await turn();
  await expect(price).toHaveValue(/15,?800/);
});

test('an offer that is kept from the customer stands nowhere in his view', async ({ page }) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.raisedByRule}`);
  const offer = await page
    .locator('price-bar .item', { hasText: 'Instant Offer' })
    .getByText(/^\$/)
    .innerText();
  await page.locator('[data-qa=consumer-mode-toggle]').first().click();
  await expect(page.locator('consumer-price-bar')).toBeVisible();
  await expect(page.locator('body')).not.toContainText(offer);
  await expect(page.locator('body')).not.toContainText('buying rule');
});
