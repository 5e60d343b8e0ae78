/*
 * Makes chosen sandbox calls fail and checks that lists, filters, fields and panels offer to try
 * again and then show their data. The tests share one pattern: a fault is added before the page
 * opens, the message or button is awaited, the faults are cleared, and the button is pressed.
 * Clearing has to come before the press, or the second request would fail like the first. One test
 * stands apart and needs no fault: it checks what a search without results says about active
 * filters.
 */
import { RULE_CASES } from '../sandbox/seeds/rules.ts';
import { beUser, expect, logIn, test } from './fixtures.ts';

const FAILED = 'The list couldn’t be loaded.';

test('a list that could not be loaded says so and tries again', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/404|500/, /Error fetching/, /Failed to load/, /HttpErrorResponse/);
  await logIn(page);
  const again = page.getByRole('button', { name: 'Try again' }).first();
  // Each entry holds the call that fails, the page that makes it, and the selector of the records
  // that page shows once loaded.
  for (const [path, address, records] of [
    ['/brontide/api/runlist/auctions/recently_viewed/', '/auctions/sales/recent', 'generic-row'],
    ['/brontide/api/driveway-appraisals/', '/driveway/invites', '.row'],
    ['/brontide/api/address-book/contacts/', '/address-book/contacts', 'ab-contact-row'],
  ] as const) {
    sandbox.world.faults.add({ path, status: 500 });
    await page.goto(address);
    await expect(page.getByText(FAILED).first()).toBeInViewport();
    sandbox.world.faults.clear();
    await again.click();
    await expect(page.getByText(FAILED)).toHaveCount(0);
    // A list that loads but has no records shows a status instead, so either one proves that the
    // retry got through.
    await expect(
      page.locator(records).or(page.locator('list-state [role=status]')).first(),
    ).toBeVisible();
  }
});

test('a search that finds nothing names the filters that it hides', async ({ page }) => {
  await beUser(page);
  await page.goto('/marketplace-automation/lists/selling');
  await page.locator('generic-row').first().waitFor();
  // The filter is set first and leaves 9 records. The search that follows finds none of them, and
  // the empty list must then name that one filter.
  await page.locator('grid-controls').getByRole('button').first().click();
  await page.getByRole('checkbox', { name: 'Inspect and confirm' }).click();
  await expect(page.getByText('1 to 9 of 9')).toBeVisible();
  await page.getByPlaceholder('Search').first().fill('H20023');
  await page.keyboard.press('Enter');
  await expect(page.getByText('These filters also apply:')).toBeVisible();
  await expect(page.locator('list-state .filter')).toHaveCount(1);
});

const AUCTION_CHOICES = '/brontide/manheim/filters/';
// This loop runs while the file is loaded and declares one test per entry. The filter is part of
// the title, so it has to differ between entries, as Playwright refuses two tests with the same
// title in a file.
for (const [path, call, filter, choice] of [
  ['/report/active', '/tolvan/makes/*', 'make-filter', 'Honda'],
  ['/auctions/vehicles/search', AUCTION_CHOICES, 'auction-vehicles-make-model-filter', 'Honda'],
  ['/auctions/vehicles/search', AUCTION_CHOICES, 'auctions-vehicles-company-filter', 'Manheim'],
] as const) {
  test(`${filter} asks again for choices that could not be loaded`, async ({
    page,
    sandbox,
    expected,
  }) => {
    expected.consoleErrors.push(/500|choices/);
    sandbox.world.faults.add({ path: call, status: 500 });
    await beUser(page);
    await page.goto(path);
    await page.getByRole('button', { name: 'Filters', exact: true }).first().click();
    // The retry button is looked for inside this filter, so that pressing it can't set off a
    // different one that failed on the same call.
    const choices = page.locator(filter).first();
    await expect(choices).toContainText(FAILED);
    sandbox.world.faults.clear();
    await choices.getByRole('button', { name: 'Try again' }).click();
    await expect(choices.getByText(choice)).toBeVisible();
  });
}

test('fields and panels ask again for what they could not load', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500|HttpErrorResponse/, /Failed to fetch|Error fetching/);
  await logIn(page);
  // The same rule is opened under both versions of its address, so each version has to recover
  // from the failed colour list by itself.
  const rule = (version: string) =>
    `/marketplace-automation/rules-engine/rule/${version}/${RULE_CASES.full}/configuration`;
  // Here an entry also names the part of the page that holds the button, and a text that can
  // appear there only after loading, such as a colour or a user's name.
  for (const [path, address, place, loaded] of [
    ['/brontide/manheim/state_list/', '/auctions/sales/search', '.filters', 'OH'],
    ['/tolvan/api/color/lists', rule('v1'), 'rcf-vehicle-details-section', 'Black'],
    ['/tolvan/api/color/lists', rule('v2'), 'rcf-vehicle-details-section', 'Black'],
    ['/brontide/api/obd/device/', '/my-account/my-profile/account-details', 'main', 'KX-4471'],
    ['/vexa/api/helper/timezones/', '/my-account/my-profile/location-and-language', 'main', 'Asia'],
    ['/vexa/api/auth/pricebar/*', '/my-account/my-profile/pricebar', 'main', 'Position 1'],
    ['/brontide/api/address-book/groups/', '/address-book/contacts/26', 'main', 'Trucks and vans'],
    ['/tolvan/getUsers', '/reports/valuations/history', 'report-filters', 'Dana'],
  ] as const) {
    sandbox.world.faults.add({ path, status: 500 });
    await page.goto(address);
    // What an earlier page had loaded is kept.
    await page.reload();
    // Waiting and clicking both need exactly one match, so each place must offer a single retry
    // button.
    const again = page.locator(place).getByRole('button', { name: 'Try again' });
    await again.waitFor();
    // Some are asked for by others, too, who would bring them before the press.
    await page.waitForLoadState('networkidle');
    sandbox.world.faults.clear();
    await again.click();
    await expect(page.locator(place)).toContainText(loaded);
    // The button has to go as well. Loaded data beside a leftover button would still count as a
    // failure.
    await expect(again).toHaveCount(0);
  }
});
