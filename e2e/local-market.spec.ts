/*
 * Checks the local market and the history of a vehicle, from the tools menu of an appraisal to the
 * shared report. Most of the searches run in the background, so the tests wait for a changed
 * sentence, figure or request before they compare anything. Three helpers locate the sentence that
 * describes the search, the rows of the list and the first of the figures. The journal of the
 * sandbox shows which searches were made, and faults slow some of them down.
 */
import type { Page } from '@playwright/test';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { beUser, expect, logIn, test } from './fixtures.ts';

const VEHICLE = '/appraisal/5001';

/**
 * Loads the vehicle's page anew, picks the tool by its exact name and returns when heading and
 * address both belong to it. Because of the fresh load, whatever a second call still finds must
 * have been kept beyond the page.
 */
async function openFromTools(page: Page, tool: string, vehicle = VEHICLE) {
  await page.goto(vehicle);
  await page.locator('tools').getByRole('button').first().click();
  await page.getByRole('button', { name: tool, exact: true }).click();
  // The appraisal's own page shows the market in a widget.
  await expect(page.getByRole('heading', { name: tool, exact: true })).toBeVisible();
  await page.waitForURL(/\/(valuation|history)\//);
}

const sentence = (page: Page) => page.locator('local-market-vehicle-search');
// Widgets beside the vehicle have lists of their own.
const rows = (page: Page) =>
  page.locator('local-market-list generic-row, local-market-cr-list generic-row');
const medianPrice = (page: Page) => page.locator('local-market-stats dd').first();

test('a radius narrows list, figures and plot, and is there at the next visit', async ({
  page,
}) => {
  await logIn(page);
  await openFromTools(page, 'Local Market');
  await expect(sentence(page)).toContainText(
    /There are \d+ similar vehicles within:\s*all locations/,
  );
  // While it is looked for again, there is none.
  const count = sentence(page).filter({ hasText: /are \d+/ });
  // Reading waits until the sentence contains a number, then takes it out: “There are 37 similar
  // vehicles” gives 37.
  const found = async () => Number(/are (\d+)/.exec(await count.innerText())?.[1]);
  const everywhere = await found();
  // The old median is kept to recognise the moment when the figures have changed. Without that
  // wait, the count below might still be that of the wider search.
  const price = await medianPrice(page).textContent();

  await sentence(page).getByRole('button', { name: 'all locations' }).click();
  await page.getByRole('button', { name: '100mi', exact: true }).click();
  await expect(sentence(page)).toContainText('100 miles of Columbus, OH');
  await expect(medianPrice(page)).not.toHaveText(price ?? '');
  expect(await found()).toBeLessThan(everywhere);
  // The number in the sentence and the rows in the list have to come from the same search.
  await expect(rows(page)).toHaveCount(await found());

  await page.getByRole('button', { name: 'Scatterplot' }).click();
  await expect(page.locator('scatterplot .point').first()).toBeVisible();

  // The second visit chooses nothing, so a radius in the sentence now can only be the remembered
  // one.
  await openFromTools(page, 'Local Market');
  await expect(sentence(page)).toContainText('100 miles of Columbus, OH');
});

test('Canadians see distances and odometers in kilometres, also on the plot', async ({ page }) => {
  // This user and this appraisal belong together: both are Canadian, and the units are expected to
  // follow.
  await logIn(page, 'canada');
  await openFromTools(page, 'Local Market', `/appraisal/${CASES.canadian}`);
  await page.getByRole('button', { name: 'Scatterplot' }).click();
  await page.locator('scatterplot .point').first().hover();
  await expect(page.locator('scatterplot-popup')).toContainText(/ Kilometres.* km away/);
});

test('a place that nobody knows leaves the search as it is', async ({ page }) => {
  await logIn(page);
  await openFromTools(page, 'Local Market');
  await sentence(page).getByRole('button', { name: 'all locations' }).click();
  const box = page.getByPlaceholder(/^Current Location/);
  await box.fill('Atlantis');
  await box.press('Enter');
  // The unknown place brings a message and leaves the box open, so that the next name can be typed
  // into it.
  await expect(page.getByRole('alert')).toBeVisible();
  await box.fill('Denver');
  await box.press('Enter');
  await expect(box).toBeHidden();
  // A place by itself doesn't limit the search, so the button still reads “all locations” after
  // Denver. Only the radius chosen next makes the place appear in the sentence.
  await sentence(page).getByRole('button', { name: 'all locations' }).click();
  await page.getByRole('button', { name: '50mi', exact: true }).click();
  await expect(sentence(page)).toContainText('50 miles of Denver, CO');
});

test('the newest radius wins over a slow search', async ({ page, sandbox }) => {
  await logIn(page);
  await openFromTools(page, 'Local Market');
  await expect(rows(page).first()).toBeVisible();
  // Opens the choice by the text it shows now and picks a new radius. Part of the text is enough,
  // so “200 miles of” fits whatever place follows.
  const choose = async (current: string, radius: string) => {
    await sentence(page).getByRole('button', { name: current }).click();
    await page.getByRole('button', { name: radius, exact: true }).click();
  };
  const search = '/brontide/api/marketcheck/v2/search/car/active/*';
  // The delay is used up after two requests. Replies for 200 miles can thus still be on their way
  // when those for 30 miles are already shown.
  sandbox.world.faults.add({ path: search, delay: 1500, times: 2 });
  await choose('all locations', '200mi');
  await choose('200 miles of', '30mi');
  await expect(sentence(page)).toContainText(/There are \d+ similar.*\s30 miles of/);
  const near = await sentence(page).locator('similar-vehicles').textContent();
  // 1,600 milliseconds outlast the delay of 1,500, so the late replies have come in by now and
  // would have overwritten the count if the page let them.
  await page.waitForTimeout(1600);
  await expect(sentence(page).locator('similar-vehicles')).toHaveText(near ?? '');
});

test('a listing tells who had the vehicle, and leads back to the list', async ({ page }) => {
  await logIn(page);
  await openFromTools(page, 'Local Market');
  // The cell is found by how its number begins, and its text is kept to recognise the vehicle on
  // its own page and again in the list.
  const cell = rows(page).first().getByRole('gridcell', { name: /^1C4/ });
  const vin = (await cell.textContent())?.trim() ?? '';
  await cell.click();
  await expect(page.locator('marketcheck-listing-header')).toContainText(vin);
  await expect(page.locator('unit-history-locations h3').first()).toBeVisible();
  await page.getByRole('button', { name: 'Back to list' }).click();
  await expect(rows(page).first()).toContainText(vin);
});

test('a private seller is named in the language of the page', async ({ page }) => {
  // The labels are in French for this user, so the tools are opened by their French names.
  await logIn(page, 'francais');
  await page.goto(`/appraisal/${CASES.canadian}`);
  await page.getByRole('button', { name: 'Outils' }).click();
  await page.getByText('Historique de l’unité').click();
  await expect(page.locator('unit-history-locations')).toContainText('Vendeur privé');
  await expect(page.locator('unit-history-images')).toContainText('Vendeur privé');
});

test('photos of the last seller are copied into the appraisal', async ({ page }) => {
  await logIn(page);
  await openFromTools(page, 'Unit History');
  await page.getByRole('button', { name: 'Copy all images to my appraisal' }).click();
  await expect(page).toHaveURL(/\/appraisal\/5001\/gallery/);
  await page.locator('photo-gallery').waitFor();
  await page.goto(`${VEHICLE}/gallery`);
  await openFromTools(page, 'Unit History');
  await page.getByText('Valuation History').click();
  const values = page.getByRole('img', { name: 'Historical Values' });
  await expect(values).toContainText('Vehicle Value');
  // The price of a point is shown just while the pointer is over the chart, so it is checked apart
  // from the axis text.
  await values.hover();
  await expect(values).toContainText(/Price: \$\d/);
  // Opening a tab counts as a step in the browser's history, so going back leads to the tab before
  // it and not out of the page.
  await page.goBack();
  const tab = page.getByRole('tab', { name: 'Transaction History' });
  await expect(tab).toHaveAttribute('aria-selected', 'true');
});

test('a shared report shows the market as it was, without a session', async ({
  page,
  browser,
  sandbox,
}) => {
  await beUser(page);
  await page.goto(`${VEHICLE}/report?type=dealer`);
  await page.getByRole('checkbox', { name: 'Local Market Information' }).click();
  await expect(rows(page).first()).toBeVisible();
  // The sentence as the sender sees it is what the visitor has to find in the report.
  const found = await sentence(page).textContent();
  await page.getByRole('button', { name: 'Share', exact: true }).click();
  await page.getByLabel('Email Address').fill('customer@mail.test');
  await page.getByRole('button', { name: 'Send Email' }).click();
  await expect(page.getByText('Email sent to customer@mail.test')).toBeVisible();

  // A new context shares neither cookies nor storage with the sender, so the visitor really comes
  // without a session.
  const visitor = await browser.newContext();
  const shared = await visitor.newPage();
  // Counted before the visitor arrives. The same number at the end proves that the report came
  // from stored data and started no new search.
  const asked = sandbox.world.journal.requests('marketcheck').length;
  // Rows that are drawn later would be missing on paper.
  const emptyRows = new Promise((resolve) => shared.exposeFunction('tellRows', resolve));
  // Reports once, at the first change after which a row exists, how many rows are still marked as
  // busy, and then stops watching. It must be in place before the page loads, as a later look
  // would find the rows already filled.
  await shared.addInitScript(() =>
    new MutationObserver((_, watch) => {
      if (!document.querySelector('generic-row')) return;
      watch.disconnect();
      const rows = document.querySelectorAll('generic-row[aria-busy]');
      (window as unknown as { tellRows(count: number): void }).tellRows(rows.length);
    }).observe(document, { subtree: true, childList: true }),
  );
  await shared.goto(sandbox.world.outbox.last('customer@mail.test')?.link ?? '');
  await expect(sentence(shared)).toHaveText(found ?? '');
  await expect(rows(shared).first()).toBeVisible();
  // Zero means that the rows were complete the moment they first appeared.
  expect(await emptyRows).toBe(0);
  expect(sandbox.world.journal.requests('marketcheck')).toHaveLength(asked);

  // A sheet of paper shows all columns.
  const width = 725;
  await shared.setViewportSize({ width, height: 980 });
  // Applies the styles for printing without printing, so the position of a column can be measured
  // on the page.
  await shared.emulateMedia({ media: 'print' });
  const last = await shared.getByRole('columnheader', { name: 'Stock Number' }).boundingBox();
  expect((last?.x ?? width) + (last?.width ?? 0)).toBeLessThanOrEqual(width);
  await visitor.close();
});

test('after a change of the dealership its own market counts', async ({ page, sandbox }) => {
  // Lists the countries searched so far, each once and in the order of their first search, as a
  // Set keeps the order in which values were added.
  const countries = () => {
    const searches = sandbox.world.journal.requests('search/car/active', 'GET');
    return [...new Set(searches.map(({ query }) => query?.['country']))];
  };
  await logIn(page);
  await page.goto(VEHICLE);
  // Waiting for this first search makes sure that it is recorded before the dealership changes.
  await expect.poll(countries).toEqual(['US']);
  await page.locator('[data-qa=user-menu]').click();
  const dealership = page.getByRole('navigation').getByLabel('Dealership', { exact: true });
  await dealership.selectOption({ label: 'Lakeshore Auto Toronto (Quorvane)' });
  // The change leads away from the appraisal. The next page is opened after that, so that it loads
  // for the new dealership.
  await expect(page).toHaveURL(/dashboard|report\/active/);
  await page.goto(`/appraisal/${CASES.canadian}`);
  // The journal keeps the earlier searches, so US stays in the list, and CA must be the one
  // addition.
  await expect.poll(countries).toEqual(['US', 'CA']);
});

test('a vehicle without a number has a market, but no past', async ({ page }) => {
  await logIn(page);
  await page.goto(`/appraisal/${CASES.withoutVin}`);
  const widget = page.locator('local-market-widget');
  // The missing past is a message inside the widget, while the market beside it still has rows.
  await expect(widget.getByText('No retail history found')).toBeVisible();
  await expect(widget.locator('generic-row').first()).toBeVisible();
  await page.locator('tools').getByRole('button').first().click();
  await page.getByRole('button', { name: 'Unit History', exact: true }).click();
  await expect(page.getByText('No Market Data Found')).toBeVisible();
});
