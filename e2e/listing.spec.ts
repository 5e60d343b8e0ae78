import { type Page } from '@playwright/test';
import { startSession } from '../sandbox/core/session.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { LISTINGS, listings } from '../sandbox/seeds/marketplace.ts';
import { people } from '../sandbox/seeds/people.ts';
import { expect, logIn, test } from './fixtures.ts';

const price = (page: Page) => page.locator('marketplace-price-status');
const [MANAGER, SINGLE] = [1, 60];

// The action column has no views for listings yet.
test.beforeEach(({ expected }) => {
  expected.consoleErrors.push(/Failed to find component/);
});

test('a buyer opens a listing from the list, sees price and countdown and goes back', async ({
  page,
  sandbox,
}) => {
  const listing = sandbox.world.use(listings).get(LISTINGS.onSale);
  await logIn(page, 'buyer');
  await page.goto('/marketplace/listings/active');
  const tiles = page.locator('marketplace-grid-tile');
  await page.getByPlaceholder('Search').fill(sandbox.world.use(appraisals).get(7001)?.vin ?? '');
  await page.keyboard.press('Enter');
  await expect(tiles).toHaveCount(1);
  await tiles.click();

  await expect(page).toHaveURL(/\/appraisal\/7001\/marketplace\/811\?/);
  await expect(price(page)).toContainText(`$${listing?.offer_price.toLocaleString('en-US')}`);
  await expect(price(page)).toContainText(/\dd \d+h/);
  await expect(page.locator('condition-reviewed-header')).toContainText('by Carla Jimenez');
  await expect(page.getByLabel('Odometer', { exact: true })).toHaveCount(0);

  await page.getByLabel('Close appraisal').click();
  await expect(page).toHaveURL(/\/marketplace\/listings\/active/);
});

test('an appraisal leads its seller to the listing and back', async ({ page }) => {
  await logIn(page);
  await page.goto('/appraisal/5014');
  await page.getByRole('button', { name: 'View listing' }).click();
  await expect(page).toHaveURL(/\/appraisal\/5014\/marketplace\/801/);
  await expect(price(page)).toBeVisible();
  await page.getByLabel('Close appraisal').click();
  await expect(page).toHaveURL(/\/appraisal\/5014$/);
  await expect(page.getByLabel('Odometer', { exact: true })).toBeVisible();
});

test('an invitation leads through the login to the listing', async ({ page, sandbox }) => {
  const { world, url } = sandbox;
  const seller = world.use(people).get(MANAGER);
  const guest = world.use(people).get(SINGLE);
  if (!seller || !guest) throw new Error('The seeds lack a seller or a guest.');
  world.use(listings).change(LISTINGS.ownPrivate, { members: [] });
  await page.request.post(
    `${url}/brontide/api/marketplace/listing/${LISTINGS.ownPrivate}/members/`,
    {
      headers: { Authorization: `Token ${startSession(world, seller, 'seller').id}` },
      data: { emails: [guest.email] },
    },
  );

  // Whoever logs in on a device for the first time starts afresh.
  await page.addInitScript(
    (email) => localStorage.setItem('auth.lastLogin', JSON.stringify(email)),
    guest.email,
  );
  await page.goto(world.outbox.last(guest.email)?.link ?? '');
  await page.getByRole('button', { name: 'Sign In' }).click();
  await page.waitForURL(/auth\/login/);
  await page.getByLabel('Email').fill(guest.email);
  await page.getByLabel('Password', { exact: true }).fill('test-drive');
  await page.getByRole('button', { name: 'Sign In' }).click();
  await expect(page).toHaveURL(/\/appraisal\/5050\/marketplace\/803\?/);
  await expect(price(page)).toBeVisible();
});
