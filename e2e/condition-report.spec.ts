/*
 * Tests the condition report of an appraisal: its settings, the links and emails that share it,
 * what such a copy gives away, and its PDF and print forms. Most tests log in, open a report, wait
 * until it is marked printable and compare its text, often with the same report read through a
 * link in a context without a login. The sandbox's world is used to change records, to answer with
 * faults and to look at what was saved or sent. Listeners for requests and replies are set up
 * before the step that causes them.
 */
import type { Browser, Page, Response } from '@playwright/test';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { findTrim } from '../sandbox/seeds/catalogue.ts';
import { people } from '../sandbox/seeds/people.ts';
import { reportCopies } from '../sandbox/seeds/report-copies.ts';
import { UNITED_STATES, valuationOf } from '../sandbox/seeds/vehicles.ts';
import { beUser, expect, logIn, test } from './fixtures.ts';

const report = (page: Page) => page.locator('condition-report .report');
/**
 * Waits for the mark that the report is printable. It tells nothing about which report is shown,
 * so after a change within the page the new content has to be awaited as well.
 */
const isReady = (page: Page) =>
  expect(page.locator('condition-report[data-printable]')).toBeVisible();

/** All that a report says, without what only its own page has. */
const sayingOf = (page: Page) => report(page).locator('> :not(dealer-info)').allInnerTexts();

/**
 * Waits until the field holds a real address before reading it, as the link appears some time
 * after the press.
 */
async function linkOf(page: Page) {
  await page.getByRole('button', { name: 'Share', exact: true }).click();
  const link = page.locator('[data-qa=cr-link]');
  await expect(link).toContainText('/cr/view/');
  return link.innerText();
}

/** Asked for once more: the browser may drop an answer as soon as the page has read it. */
async function contentOf(reader: Page, answer: Promise<Response>) {
  // Asks for the address the page itself used, with the request context of that reader, so it
  // carries the same cookies and no others.
  return (await reader.request.get((await answer).url())).text();
}

/** As somebody without a login sees it, with the data that came with it. */
async function readLink(browser: Browser, link: string) {
  const reader = await (
    await browser.newContext({ viewport: { width: 1280, height: 720 } })
  ).newPage();
  // Begins to listen before the link is opened; the reply could otherwise be over before anybody
  // waits for it.
  const copy = reader.waitForResponse(/snapshot/);
  await reader.goto(link);
  await isReady(reader);
  return { reader, data: await contentOf(reader, copy) };
}

async function openReport(page: Page, type: 'dealer' | 'consumer', id: number = CASES.detailed) {
  await page.goto(`/appraisal/${id}/report?type=${type}`);
  await isReady(page);
}

test('what is ticked changes the report at once and outlasts a reload', async ({
  page,
  sandbox,
}) => {
  await logIn(page);
  await openReport(page, 'dealer');
  await expect(report(page).locator('price-bar')).toContainText('Target Auction');
  await expect(report(page)).toContainText('Missing Options');

  await page.getByRole('checkbox', { name: 'Target Auction' }).click();
  await expect(report(page).locator('price-bar')).not.toContainText('Target Auction');
  await page.getByRole('checkbox', { name: 'Hide Missing Options' }).click();
  await expect(report(page)).not.toContainText('Missing Options');
  await page.getByRole('checkbox', { name: 'Set Dealer Value' }).click();
  // Picks out the save that carries the new value, since other settings are saved too. The
  // listener stands before the value is typed.
  const saved = page.waitForResponse(
    (reply) =>
      reply.request().method() === 'PUT' && !!reply.request().postData()?.includes('23456'),
  );
  const value = page.getByRole('textbox', { name: 'Set Dealer Value' });
  await value.fill('23456');
  await value.press('Enter');
  await expect(page.locator('[data-qa=cr-offer]')).toHaveText('$23,456');
  // The page shows the new offer without waiting for the server, so the reload below must be held
  // back until the save is answered.
  await saved;
  const settings = () => sandbox.world.use(people).get(1)?.profile.config;
  // Polled, because this setting is saved in the background. The stored settings are one piece of
  // JSON text, hence the search for a part of it.
  await expect.poll(settings).toContain('"hideMissingOptions":true');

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
  // The comma at the end makes this an invalid address, which the form has to refuse by itself.
  await page.getByLabel('Email Address').fill('customer@mail.test,');
  await page.getByRole('button', { name: 'Send Email' }).click();
  await expect(page.getByText('Enter an email address')).toBeVisible();
  await page.getByLabel('Email Address').fill('customer@mail.test');
  const refusal = { success: false, message: 'This address is blocked.' };
  const path = '/tolvan/share/appraisal/report';
  // The refusal comes with status 200 and is told by the body alone, so the page has to look into
  // the answer. It applies once, and the next press sends the email.
  sandbox.world.faults.add({ path, status: 200, body: refusal, times: 1 });
  await page.getByRole('button', { name: 'Send Email' }).click();
  await expect(page.getByText(refusal.message)).toBeVisible();
  await page.getByRole('button', { name: 'Send Email' }).click();
  await expect(page.getByText('Email sent to customer@mail.test')).toBeVisible();

  const link = sandbox.world.outbox.last('customer@mail.test')?.link ?? '';
  // A context of its own has none of the sender's cookies, so the customer really comes without a
  // login.
  const visitor = await browser.newContext();
  const shared = await visitor.newPage();
  const copy = shared.waitForResponse(/snapshot/);
  await shared.goto(link);
  await isReady(shared);
  await expect(report(shared)).toContainText('Used Car Invoice');
  await expect(report(shared)).toContainText('Front Fender left');
  await expect(report(shared).locator('price-bar')).toHaveCount(0);
  // Looks at the data behind the page and not just at what is shown: keys, dealer prices and
  // private notes mustn't be sent at all, not even unseen.
  expect(await contentOf(shared, copy)).not.toMatch(
    /session_id|tolvan_key|"targetAuction"|private_note/,
  );
  await visitor.close();

  // The sender sees the same, and stays logged in.
  await page.goto(link);
  await isReady(page);
  await page.goto('/report/active');
  await expect(page).toHaveURL(/report\/active/);
});

// The last entry names a box to untick before sharing, or null to leave the settings alone. The
// constant assertion keeps "dealer" and "consumer" as exact types, which openReport asks for.
for (const [name, type, id, unticked] of [
  ['a dealer', 'dealer', CASES.detailed, null],
  ['a dealer with a claim', 'dealer', 5022, 'Black Book'],
  ['a dealer whose scan found something', 'dealer', CASES.scanned, null],
  ['a customer', 'consumer', CASES.detailed, 'Itemized Adjustment Values'],
] as const) {
  test(`a link says what the page says to ${name}`, async ({ page, browser }) => {
    await logIn(page);
    await openReport(page, type, id);
    // Has to come before the link is made, since the copy should follow the settings of that
    // moment.
    if (unticked) await page.getByRole('checkbox', { name: unticked }).click();
    // Waits for the badge that comes in later, or the texts compared below could differ just
    // because one page was read too early.
    await expect(report(page).locator('carfax-badge')).toBeVisible();
    const { reader, data } = await readLink(browser, await linkOf(page));
    expect(await sayingOf(reader)).toEqual(await sayingOf(page));

    // Nor does it hold what anything else would cost.
    expect(data).not.toMatch(/interioradj|exterioradj|trade_desk|"retail":\d/);
    // Finds amounts of two digits or more under these names: "adj":-150 matches, "amt":0 doesn't.
    const amounts = data.match(/"(adj|amt|adjustment|amount)":-?\d{2}/g) ?? [];
    // Such amounts must be there in three of the cases and gone in the one where itemized values
    // are unticked. The other half guards against a pattern that has stopped matching anything.
    expect(amounts.length > 0).toBe(unticked !== 'Itemized Adjustment Values');
  });
}

test('a link says how things stand now, also when the page was opened before a colleague’s change', async ({
  page,
  browser,
  sandbox,
}) => {
  const book = (reader: Page) => reader.locator('book-price[data-qa=kbb]').innerText();
  await logIn(page);
  await openReport(page, 'dealer', CASES.estimated);
  const before = await book(page);
  // Changes the record behind the open page's back, as a colleague would. The link made afterwards
  // must carry the new mileage and a new book price, although the page was opened with the old
  // ones.
  sandbox.world.use(appraisals).change(CASES.estimated, { odometer: 190_000 });
  const { reader } = await readLink(browser, await linkOf(page));
  await expect(report(reader)).toContainText('190,000 Miles');
  expect(await book(reader)).not.toBe(before);

  await openReport(page, 'dealer', CASES.estimated);
  const guidebookChoices = { kbb: { condition: 'Excellent' } };
  // The second half does the same with a chosen condition instead of the mileage.
  sandbox.world.use(appraisals).change(CASES.estimated, { guidebookChoices });
  const later = await readLink(browser, await linkOf(page));
  expect(await book(later.reader)).toContain('Excellent');
});

test('a buyer passes on the price of the listing, not the offer of the seller', async ({
  page,
  browser,
}) => {
  await beUser(page, 'buyer');
  await page.goto('/appraisal/7004/marketplace/814');
  await expect(page.getByText('$24,650').filter({ visible: true }).first()).toBeVisible();
  await page.getByRole('button', { name: 'Tools' }).click();
  await page.getByText('Dealer Condition Report').click();
  await isReady(page);
  await expect(report(page)).toContainText('Instant Purchase Price');
  // Taken before the link is made, so the copy is compared with what the buyer saw at that time.
  const said = await sayingOf(page);
  const { reader, data } = await readLink(browser, await linkOf(page));
  expect(await sayingOf(reader)).toEqual(said);
  expect(data).toContain('$24,650');
  // The comma is optional, so the seller's offer is found both as a plain number and as a
  // formatted price.
  expect(data).not.toMatch(/21,?575/);

  // After a reload the report can't lean on what the listing page had loaded, and still mustn't
  // fall back to the seller's offer.
  await page.reload();
  await isReady(page);
  await expect(report(page)).not.toContainText('$21,575');
});

test('the report of a listing states its price also where the page before had none, and keeps it from customers', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/, /Failed to fetch listing/);
  // Makes the listing's own request fail, so the report can't take the price over from the page
  // before and has to get it elsewhere.
  sandbox.world.faults.add({ path: '/brontide/api/marketplace/listing/801/', status: 500 });
  // Goes to the invoice the way a user does, through the listing's tools, so that the report knows
  // which listing it came from.
  const open = async (user: string, listing: string) => {
    await beUser(page, user);
    await page.goto(listing);
    await page.getByRole('button', { name: 'Tools' }).click();
    await page.getByText('Used Car Invoice').click();
    await isReady(page);
  };
  await open('trucks', '/appraisal/5014/marketplace/801');
  await expect(report(page)).toContainText('$21,750');
  await page.reload();
  await isReady(page);
  await expect(report(page)).toContainText('$21,750');
  await expect(report(page)).not.toContainText('$20,350');

  await open('greeter', '/appraisal/7004/marketplace/814');
  // The price of this listing must be missing both on the way from the listing and after a reload,
  // because the invoice is meant for customers.
  await expect(report(page)).not.toContainText('$24,650');
  await page.reload();
  await isReady(page);
  await expect(report(page)).not.toContainText('$24,650');
});

test('a jump in the browser’s history shows the report of the vehicle it leads to', async ({
  page,
}) => {
  await logIn(page);
  await openReport(page, 'dealer', 5001);
  await expect(report(page)).toContainText('Jeep Wrangler');
  await page.evaluate(() => {
    history.pushState(null, '', '/appraisal/5004/report?type=dealer');
    // Changing the history from a script raises no popstate event, so it is sent by hand for the
    // app to notice the new address.
    dispatchEvent(new PopStateEvent('popstate'));
  });
  // The text of the new vehicle comes first: the old report was printable already, so the
  // readiness check alone could pass too early.
  await expect(report(page)).toContainText('Subaru Outback');
  await isReady(page);

  await page.goto('/appraisal/7004/report?type=dealer&crBackType=marketplace');
  await expect(report(page)).toContainText('Instant Purchase Price');
  await page.goBack();
  // The wording of the marketplace report mustn't stay behind once the browser has gone back to a
  // plain dealer report.
  await expect(page.locator('price-bar')).toContainText('Instant Offer');
});

test('an offer that is kept from the customer isn’t in his report', async ({ page }) => {
  await logIn(page);
  await openReport(page, 'dealer', CASES.raisedByRule);
  // Read from the dealer's report and not written down here, so the test keeps holding when the
  // seeded price changes.
  const offer = await page.locator('[data-qa=cr-offer]').innerText();
  await openReport(page, 'consumer', CASES.raisedByRule);
  await expect(report(page)).not.toContainText(offer);
});

test('a raised offer says by how much', async ({ page }) => {
  await logIn(page);
  await openReport(page, 'consumer', 5020);
  await expect(report(page)).toContainText('Dealer Increase $1,500 from $12,600');
});

test('a disclaimer counts as soon as it is typed, and two presses make one document', async ({
  page,
  sandbox,
}) => {
  await logIn(page);
  await openReport(page, 'dealer');
  const document = { status: 0, data: { permalink: '/outside/documents/new.pdf' } };
  sandbox.world.faults.add({ path: '/tolvan/snapshot/*', status: 200, body: document });
  // Nothing confirms the text with Enter, so what is typed has to be part of the very next
  // request.
  await page.getByRole('textbox', { name: 'Disclaimer' }).fill('Sold as seen.');
  await page.getByRole('button', { name: 'Generate PDF' }).dblclick();
  await expect(page.getByText('The PDF is ready to download.')).toBeVisible();
  const made = sandbox.world.journal.requests('snapshot', 'POST').map(({ body }) => body);
  expect(JSON.stringify(made[0])).toContain('Sold as seen.');
  expect(made).toHaveLength(2);
});

test('links sent before reports had a record of their own still open', async ({
  browser,
  sandbox,
}) => {
  const appraisal = sandbox.world.use(appraisals).get(CASES.detailed)!;
  const dealer = { name: appraisal.dealer, country: 1, branding: 1 };
  const options = { itemizedAdjustmentValues: false, commonProblems: true };
  // Puts a whole copy straight into the store, with the appraisal, the vehicle, the prices and the
  // user in one record. Opening it by its id shows that links to copies of this shape can still be
  // read.
  sandbox.world.use(reportCopies).put({
    id: 'earlier',
    data: {
      type: 'consumer',
      appraisal,
      vehicle: valuationOf(findTrim(appraisal.gid)!, UNITED_STATES),
      pricing: { targetTradeOrDealerOffer: 25280, targetTradeTranslationString: 'targetTrade' },
      user: {
        id: 0,
        profile: {
          language: 0,
          show_pricebar: true,
          settings: { enable_color: true },
          config: { cr: { options, pricebar: {} } },
          dealer,
        },
      },
      dealerConfig: { useDisclaimer: true, disclaimer: 'As seen.' },
      histories: { carfax: null, autocheck: null, corvask: null },
      fullVhrAdjustment: null,
      pricebar: null,
      factoryOptions: null,
      market: null,
    },
  });
  const { reader } = await readLink(browser, `${sandbox.url}/cr/view/earlier`);
  // One text for each source within the copy: the price from its pricing, formatted from 25280,
  // the disclaimer from the dealer's configuration and the damage from the appraisal.
  for (const text of ['$25,280', 'As seen.', 'Front Fender left']) {
    await expect(report(reader)).toContainText(text);
  }
  // Amounts that are left out aren't even hidden in the page.
  expect(
    await reader.locator('formatted-price:not(header > *)').allTextContents(),
  ).not.toContainEqual(expect.stringMatching(/\d{2}/));
});

test('the report becomes a document', async ({ page, context }) => {
  await logIn(page);
  await openReport(page, 'dealer');
  let address = '';
  // Lets the request go through to the sandbox and notes the document's address on the way, then
  // passes the reply on to the page.
  await page.route('**/pdf?*', async (route) => {
    const response = await route.fetch();
    address = (await response.json()).data.permalink;
    await route.fulfill({ response });
  });
  await page.getByRole('button', { name: 'Generate PDF' }).click();
  await expect(page.getByRole('button', { name: 'Download PDF' })).toBeVisible();
  const document = await context.request.get(address);
  // A PDF file begins with these five characters, so an error page behind the address would be
  // noticed.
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
  // The first attempt fails once; the fault for the second one is added after the message has been
  // seen.
  sandbox.world.faults.add({ path, status: 500, times: 1 });
  await page.getByRole('button', { name: 'Generate PDF' }).click();
  await expect(page.getByText('An error occurred while generating the PDF.')).toBeVisible();

  const document = { status: 0, data: { permalink: '/outside/documents/old.pdf' } };
  // The delay of 700 ms leaves time to change a setting while the document is still being made.
  sandbox.world.faults.add({ path, status: 200, body: document, delay: 700, times: 1 });
  const asked = page.waitForRequest(/\/pdf/);
  const late = page.waitForResponse(/\/pdf/);
  await page.getByRole('button', { name: 'Generate PDF' }).click();
  // The order is the point of the test: the request is out, then the box changes, then the reply
  // arrives. The late document belongs to the old settings, so the page has to offer making a new
  // one instead of downloading it.
  await asked;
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
  // The signature is hidden on the screen and appears for print, so the page is switched to print
  // media to see it.
  await page.emulateMedia({ media: 'print' });
  await expect(page.locator('mvda-report-signature')).toBeVisible();

  // The path is passed in as an argument, because the function runs in the browser and can't see
  // the test's variables.
  await page.evaluate((path) => {
    history.pushState(null, '', path);
    dispatchEvent(new PopStateEvent('popstate'));
  }, `/appraisal/${CASES.canadian}/report/mvda`);
  await expect(page.locator('mvda-report-signature')).toBeVisible();
  // The page is still in print media and now shows another appraisal, on which the repair costs of
  // the first one mustn't remain.
  await expect(page.locator('mvda-report')).not.toContainText('$3,500');
});
