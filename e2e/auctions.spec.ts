/*
 * Follows a dealer through auction sales in a browser: finding a sale, choosing lane and runs,
 * opening vehicles as appraisals and stepping from one to the next. Many flows start from
 * openLargeSale, whose tiles stand in run order, so the tile at index 1 is run 2 and the header of
 * its appraisal reads '1 - 2' for lane and run. Faults planted in sandbox.world make chosen
 * requests fail, and the tests check that going back, reloading or trying again still ends in the
 * right place.
 */
import type { Page } from '@playwright/test';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { runList } from '../sandbox/seeds/auctions.ts';
import { LISTINGS } from '../sandbox/seeds/marketplace.ts';
import { beUser, expect, hold, logIn, test } from './fixtures.ts';

const tiles = (page: Page) => page.locator('auction-vehicle-grid-tile');
const tile = (page: Page, name: string) => tiles(page).filter({ hasText: name }).first();
/**
 * The visible one is taken because a hidden second copy of the select would make the locator
 * ambiguous, and a click on it would throw.
 */
const trigger = (page: Page, select: string) =>
  page.locator(`${select} dropdown-select-trigger button`).filter({ visible: true });
const next = (page: Page) =>
  page.locator('[data-qa=auction-vehicle-navigation-next]').getByRole('button');

async function openLargeSale(page: Page) {
  await page.goto('/auctions/sale/401/vehicles');
  // Both waits matter to callers that pick tiles by index: the text shows that the runs are set,
  // the count that all 19 vehicles are drawn.
  await expect(trigger(page, 'run-select')).toHaveText(/Runs 1 - 19/);
  await expect(tiles(page)).toHaveCount(19);
}

async function choose(page: Page, select: string, choice: string) {
  await trigger(page, select).click();
  // Without exact, '3' would also match names such as '13' or '30'.
  await page
    .locator(`${select} dropdown`)
    .getByRole('button', { name: choice, exact: true })
    .click();
}

test('leads from a state and a day to the runs of a lane', async ({ page }) => {
  await logIn(page);
  await openLargeSale(page);
  await page.locator('[data-qa=auctions-link]').click();
  const day = page.locator('[data-qa="Day Of Week"] select');
  await expect(day).toBeDisabled();
  await page.locator('[data-qa=State] select').selectOption('OH');
  await page.getByText('Miami Valley Dealer Exchange').click();
  await expect(page).toHaveURL(/sale\/402\/vehicles\?saleDate=/);
  await expect(tiles(page)).toHaveCount(50);

  // Runs 51 to 64 are the rest after a first batch of 50: 64 - 51 + 1 makes 14 tiles.
  await choose(page, 'run-select', '51 - 64');
  await expect(tiles(page)).toHaveCount(14);
  await choose(page, 'lane-select', '3');
  await expect(trigger(page, 'run-select')).toHaveText(/Runs 1 - 41/);
  await expect(tiles(page)).toHaveCount(41);

  // Back twice at once skips the search between the two sales.
  await page.evaluate(() => history.go(-2));
  await expect(page.locator('auction-vehicles-list-header-row')).toContainText('Ohio Valley');
  await expect(tiles(page)).toHaveCount(33);

  await page.goto('/auctions/sales/recent');
  await expect(page.locator('generic-row').nth(1)).toContainText('Miami Valley Dealer Exchange');
});

test('appraises one vehicle of a sale after the other', async ({ page, sandbox }) => {
  await logIn(page);
  await openLargeSale(page);
  // The second click of the pair must not disturb the opening that the first began; the page still
  // has to end at run 2.
  await tiles(page).nth(1).dblclick();
  await expect(page).toHaveURL(/\/appraisal\/\d+\?auction=/);
  await expect(page.locator('auction-header-nav')).toContainText('1 - 2');
  await page.getByText('Auction Condition Report').click();
  // A frame locator is looked up anew at each use, so the same constant serves again once the
  // report is closed and reopened.
  const report = page.frameLocator('auction-cr-modal iframe');
  await expect(report.getByText('Lane 1, run 2')).toBeVisible();
  await page.locator('auction-cr-modal').getByRole('button').first().click();

  // Who steps by keyboard stays on the arrow.
  await next(page).press('Enter');
  await expect(page.locator('auction-header-nav')).toContainText('1 - 3');
  await expect(page).toHaveURL(/\/appraisal\/\d+\?auction=/);
  await expect(next(page)).toBeFocused();
  const created = sandbox.world.journal.requests('/quorprice/appraisal', 'POST');
  // A POST whose body has no auction yields undefined, which can't equal '2'. Runs are strings
  // here, not numbers.
  const sent = created.map(({ body }) => (body as { auction?: { run: string } }).auction?.run);
  expect(sent.filter((run) => run === '2').length).toBeGreaterThan(0);

  // The loading page is no place to come back to, and the list knows what has been seen.
  await page.goBack();
  await expect(page.locator('auction-header-nav')).toContainText('1 - 2');
  await page.getByText('Auction Condition Report').click();
  await expect(report.getByText('Lane 1, run 2')).toBeVisible();
  // A reload gives up the vehicle and returns to the list, where the two opened ones, runs 2 and
  // 3, are marked as seen.
  await page.reload();
  await expect(page).toHaveURL(/\/auctions\/sale\/401\/vehicles$/);
  await page.locator('grid-table-view-button').filter({ visible: true }).click();
  await expect(page.locator('[data-qa=has-been-viewed]')).toHaveCount(2);
});

test('steps through a sale on a phone, whichever way its vehicles are reached', async ({
  page,
}) => {
  // Set before logging in, so that the page is laid out for a phone from the start.
  await page.setViewportSize({ width: 390, height: 844 });
  await logIn(page);
  await openLargeSale(page);
  const header = page.locator('auction-header-nav');
  await tiles(page).nth(1).click();
  await expect(header).toContainText('1 - 2');
  await next(page).click();
  await expect(header).toContainText('1 - 3');
  await expect(page).toHaveURL(/\/appraisal\/\d+\?auction=/);
  // A trial click does all the checks of a real one, such as whether something covers the button,
  // but doesn't press it.
  await page.getByRole('button', { name: 'Actions', exact: true }).click({ trial: true });

  // Another lane, and then back past its list.
  await choose(page, 'lane-select', '3');
  await expect(page).toHaveURL(/sale\/401\/vehicles$/);
  await page.goBack();
  await expect(header).toContainText('1 - 3');
  // Going back must restore the lane as well, or the next arrow would go on in lane 3 instead of
  // to run 4 of lane 1.
  await expect(trigger(page, 'lane-select')).toHaveText(/Lane 1/);
  await next(page).click();
  await expect(header).toContainText('1 - 4');

  // The history may lead straight to a listing, which has nothing to do with the auction.
  await page.evaluate((to) => {
    history.pushState(null, '', to);
    dispatchEvent(new PopStateEvent('popstate'));
  }, `/appraisal/7001/marketplace/${LISTINGS.onSale}`);
  await expect(page.getByText(`ID: ${LISTINGS.onSale}`)).toBeVisible();
  await expect(header).toHaveCount(0);
});

test('can be tried again where a sale or its lanes fail', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/500|fetch|load/);
  await logIn(page);
  const { faults } = sandbox.world;
  const failure = page.getByRole('alert').filter({ has: page.getByText('Try again') });
  await page.goto('/auctions/sales/search');
  // Planted after the page has loaded and good for one request, so choosing the state fails once
  // and the retry succeeds.
  faults.add({ path: '/brontide/manheim/sales/*', status: 500, times: 1 });
  await page.locator('[data-qa=State] select').selectOption('OH');
  await failure.getByRole('button').click();
  await expect(page.getByText('Miami Valley Dealer Exchange')).toBeVisible();

  // Two separate failures in a row: the first retry brings the sale with its title, the second the
  // filters and with them the vehicles.
  faults.add({ path: '/brontide/api/manheim/sales/*', status: 500, times: 1 });
  faults.add({ path: '/brontide/manheim/filters/*', status: 500, times: 1 });
  await page.goto('/auctions/sale/402/vehicles');
  await failure.getByRole('button').click();
  await expect(page.locator('auction-vehicles-list-header-row')).toContainText('Miami Valley');
  await failure.getByRole('button').click();
  await expect(tiles(page)).toHaveCount(50);
});

test('offers all years and makes again once similar vehicles are given up', async ({
  page,
  sandbox,
}) => {
  const all = sandbox.world.use(runList).all;
  const vehicle = all.find(({ ph_guid }) => ph_guid);
  await beUser(page);
  await page.goto(`/auctions/vehicles/search?gid=${vehicle?.ph_guid}&vin=${vehicle?.vin}`);
  // The ancestor axis counts outwards, so [1] is the nearest enclosing element that has a
  // '(Clear)' in it. This picks the link that belongs to this filter and not one of another
  // filter.
  const clear = page
    .locator('auction-vehicles-similar-vehicles-filter')
    .locator('xpath=ancestor::*[contains(., "(Clear)")][1]')
    .getByText('(Clear)');
  const years = page.locator('auction-vehicles-year-filter select').first().locator('option');
  await page.getByRole('button', { name: 'Filters' }).click();
  await expect(years).toHaveCount(1);
  await clear.click();
  // The set counts different years: 2019, 2019 and 2021 would make two options.
  await expect(years).toHaveCount(new Set(all.map(({ year }) => year)).size);
  await expect(page.locator('auction-vehicles-make-model-filter').first()).toContainText('Honda');
  // Not to the last one: at midnight today's sales are over.
  await expect(page.locator('grid-search-results-display')).toContainText(/\d,\d{3} results/);
});

test('finds what is like an appraised vehicle, whatever was looked for before', async ({
  page,
}) => {
  // Wide enough for the widgets to stand beside the appraisal.
  await page.setViewportSize({ width: 1680, height: 1000 });
  await beUser(page);
  await page.goto('/auctions/vehicles/search');
  await page.getByRole('button', { name: 'Filters' }).click();
  // Leaves a filter for Tesla behind, which must not narrow the search for similar vehicles below.
  await page
    .locator('auction-vehicles-make-model-filter')
    .getByRole('checkbox', { name: 'Tesla' })
    .click();
  await page.goto(`/appraisal/${CASES.detailed}`);
  await page.getByRole('button', { name: 'Edit Widgets' }).click();
  await page.getByRole('button', { name: 'Add Similar at Auction' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  await page.getByRole('button', { name: 'Open Similar at Auction' }).click();
  await expect(tiles(page)).toHaveCount(2);
});

test('opens the vehicle pressed last, also while one that was left is still on its way', async ({
  page,
}) => {
  await logIn(page);
  await openLargeSale(page);
  // Keeps vehicle replies back until answer() is called, so that each vehicle in the loop is left
  // while it is still loading.
  const answer = await hold(page, /\/tolvan\/vehicle\//);
  for (const index of [1, 2]) {
    await tiles(page).nth(index).click();
    await expect(page).toHaveURL(/\/auctions\/loading/);
    await page.goBack();
  }
  // Index 1 again, so that a visit left behind and the current one concern the same vehicle, with
  // one to index 2 in between.
  await tiles(page).nth(1).click();
  answer();
  await expect(page.locator('auction-header-nav')).toContainText('1 - 2');
  await expect(page).toHaveURL(/\/appraisal\/\d+\?auction=/);
});

test('goes on from a vehicle that nobody can appraise', async ({ page, expected }) => {
  expected.consoleErrors.push(/required/);
  await logIn(page);
  await openLargeSale(page);
  await tiles(page).nth(4).click();
  await expect(page.getByRole('alert')).toContainText("can't be appraised");
  // Trying again would end the same way, so only stepping on is offered.
  await expect(page.getByRole('button', { name: 'Try again' })).toHaveCount(0);
  await next(page).click();
  await expect(page).toHaveURL(/\/appraisal\/\d+\?auction=/);
  await page.goBack();
  await expect(page).toHaveURL(/\/auctions\/sale\/401\/vehicles$/);
});

test('stays with a vehicle whose purchase is being entered', async ({ page }) => {
  await logIn(page);
  await openLargeSale(page);
  await tiles(page).nth(1).click();
  await page.getByRole('button', { name: 'Convert To Appraisal' }).click();
  await page.getByRole('button', { name: 'Mark as Purchased' }).click();
  const price = page.locator('dynamic-actions-navigation').getByPlaceholder('$0');
  await price.fill('12500');
  const openChat = async () => {
    await page.locator('[data-qa=chat-icon]').click();
    await page.locator('[data-qa=channel-list-item]').filter({ hasText: 'as it is' }).click();
    await page.locator('[data-qa=chat-view-appraisal]').click();
  };
  // Functions, because each way out may be taken only when its turn comes in the loop. Every one
  // has to ask first, and a No keeps both the vehicle and the price typed.
  const ways = [() => next(page).click(), () => choose(page, 'lane-select', '3'), openChat];
  for (const leave of ways) {
    await leave();
    await page.getByRole('button', { name: 'No', exact: true }).click();
    await expect(page.locator('auction-header-nav')).toContainText('1 - 2');
    await expect(price).toHaveValue('12,500');
  }
});

test('opens a vehicle for the dealer after one that its customer looked at', async ({ page }) => {
  const offer = page.getByText('Review Your Offer').first();
  await logIn(page);
  await openLargeSale(page);
  await tiles(page).nth(1).click();
  await page.getByRole('button', { name: 'Convert To Appraisal' }).click();
  await page.locator('[data-qa=consumer-mode-toggle]').first().click();
  await expect(offer).toBeVisible();
  await next(page).click();
  await expect(page.locator('auction-header-nav')).toContainText('1 - 3');
  await expect(page.getByText('Common Problems').first()).toBeVisible();
  await expect(offer).toBeHidden();
  // The customer's view belongs to the vehicle it was switched on for: stepping on shows the
  // dealer's, going back the customer's again.
  await page.goBack();
  await expect(offer).toBeVisible();
});

test('leads from the data of a vehicle to its neighbours', async ({ page, sandbox }) => {
  const second = sandbox.world.use(runList).find(({ run_number }) => run_number === '2');
  await beUser(page);
  await page.goto(`/auctions/sale/${second?.house_id}/vehicles/${second?.id}`);
  await next(page).click();
  await expect(page.locator('auction-header-nav')).toContainText('1 - 3');
});

test('tries again to appraise a vehicle whose data failed', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/500|newVinAppraisalSetup/);
  await logIn(page);
  await openLargeSale(page);
  // No times here: the fault stays until clear(), so a repeated request of the page's own would
  // fail as well and the button must appear.
  sandbox.world.faults.add({ path: '/tolvan/vehicle/*', status: 500 });
  await tiles(page).nth(6).click();
  const again = page.getByRole('button', { name: 'Try again' });
  await expect(again).toBeVisible();
  sandbox.world.faults.clear();
  await again.click();
  await expect(page).toHaveURL(/\/appraisal\/\d+\?auction=/);
  await expect(page.locator('auction-header-nav')).toContainText('1 - 7');
});

test('appraises a vehicle once, also when the answer gets lost', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/ERR_|Failed|status|newVinAppraisalSetup/);
  const ofAuctions = () => sandbox.world.use(appraisals).filter(({ auction }) => !!auction?.id);
  await logIn(page);
  await openLargeSale(page);
  const before = ofAuctions().length;
  const path = '/tolvan/quorprice/appraisal*';
  sandbox.world.faults.add({ path, method: 'POST', answer: 'lost', times: 1 });
  await tiles(page).nth(6).click();
  const again = page.getByRole('button', { name: 'Try again' });
  const opened = page.locator('auction-header-nav');
  // Either the page recovers by itself or it offers the button. Waiting for one of the two comes
  // first because isVisible answers at once.
  await expect(again.or(opened)).toBeVisible();
  if (await again.isVisible()) await again.click();
  await expect(opened).toContainText('1 - 7');
  // Whichever way was taken, one record more is right; a second would mean that a repeated POST
  // created another.
  expect(ofAuctions()).toHaveLength(before + 1);
});

test('keeps the chosen years and makes, whatever the other filters leave', async ({ page }) => {
  await beUser(page);
  await page.goto('/auctions/vehicles/search');
  await page.getByRole('button', { name: 'Filters' }).click();
  const from = page.locator('auction-vehicles-year-filter select').first();
  await from.selectOption('2020');
  await page
    .locator('auction-vehicles-make-model-filter')
    .getByRole('checkbox', { name: 'Tesla' })
    .click();
  await expect(tile(page, 'Honda')).toHaveCount(0);
  const mileage = page.locator('auction-vehicles-odometer-filter input').first();
  // A mileage that no seeded vehicle matches together with the other filters, to empty the list.
  await mileage.fill('400000');
  await mileage.press('Enter');
  await expect(page.getByText('No matching records')).toBeVisible();
  await expect(from).toHaveValue('2020');
  // The box can only be unticked if Tesla is still listed although no vehicle is left.
  await page
    .locator('auction-vehicles-make-model-filter')
    .getByRole('checkbox', { name: 'Tesla' })
    .click();
  await expect(page.locator('grid-active-filter-tags')).not.toContainText('Tesla');
});

test('finds vehicles across all auctions', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/500|fetch sale/);
  await beUser(page);
  await page.goto('/auctions/vehicles/search');
  await expect(tiles(page)).toHaveCount(50);
  await page.getByRole('button', { name: 'Filters' }).click();
  const filters = page.locator('grid-controls-filters-content');
  await filters
    .locator('auction-vehicles-make-model-filter')
    .getByRole('checkbox', { name: 'Honda' })
    .click();
  // Waits for the list to be filtered, since a Honda may already have been in sight before.
  await expect(tile(page, 'Nissan')).toHaveCount(0);
  await expect(tile(page, 'Honda')).toBeVisible();
  await filters
    .locator('auction-vehicles-make-model-filter')
    .getByRole('checkbox', { name: 'Civic' })
    .click();
  await expect(tile(page, 'Accord')).toHaveCount(0);

  // Fails the sale of the first vehicle pressed; the search has to stay open, so that the same
  // tile can be pressed again.
  sandbox.world.faults.add({ path: '/brontide/api/manheim/sales/*', status: 500, times: 1 });
  await tile(page, 'Honda').click();
  await expect(page.getByText('Failed to retrieve auction data.')).toBeVisible();
  await expect(page).toHaveURL(/vehicles\/search/);
  await tile(page, 'Honda').click();
  // %2F is an encoded slash: the address carries /auctions/vehicles/search, the list that the
  // vehicle was opened from.
  await expect(page).toHaveURL(/\/appraisal\/\d+\?auction=%2Fauctions%2Fvehicles%2Fsearch/);
  await expect(trigger(page, 'lane-select')).toHaveText(/Lane \d/);
});
