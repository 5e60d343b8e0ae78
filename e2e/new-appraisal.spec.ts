/*
 * Follows an appraisal from the first look at a vehicle to the request that creates it, and on to
 * the scans that change its price. openDialog and lookUp do the common steps, while created reads
 * the creating requests from the sandbox's journal, so that tests can tell one appraisal from none
 * or two. A vehicle with a single trim and no history is appraised at once, whereas several trims,
 * former appraisals or a doubtful VIN leave the decision to the user. Many expectations below
 * depend on that difference.
 */
import type { Page } from '@playwright/test';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import type { Sandbox } from '../sandbox/server.ts';
import { beUser, expect, logIn, test } from './fixtures.ts';

/**
 * The first of these leads straight to an appraisal once it is looked up. The second has former
 * appraisals and the third several trims, so both stop at a choice.
 */
const ONE_TRIM = '1ZZAB1CD2KA100001';
const APPRAISED = '1ZZAB1CD4KA100002';
const THREE_TRIMS = '2ZZCD2EF2LB200001';
const UNKNOWN = '1ZZLM6NP9RF600001';
const MISTYPED = '4ZZNP7RS1HG700001';

const vinField = (page: Page) => page.locator('[data-qa=new-appraisal-vin-input]');
const trims = (page: Page) => page.locator('[data-qa=new-appraisal-trim-choice]');
const choices = (page: Page) => page.locator('[data-qa=new-appraisal-ymmt-choice]');
/** Those of the tab that is shown. */
const cards = (page: Page) => page.locator('[data-qa=appraisal-card]').filter({ visible: true });
/**
 * Reads the journal as it stands, without waiting. Call it only after the page has shown that the
 * step is over.
 */
const created = (sandbox: Sandbox) =>
  sandbox.world.journal.requests('/tolvan/quorprice/appraisal', 'POST');

async function openDialog(page: Page, query = '') {
  await logIn(page);
  // With a vehicle in the address the dialog may be done before anybody sees it.
  if (query) return void (await page.goto(`/appraisal/new${query}`));
  await page.getByRole('button', { name: 'Appraise', exact: true }).click();
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('New Appraisal');
}

async function lookUp(page: Page, vin: string) {
  // fill replaces what is in the field, so this also serves to correct an earlier VIN.
  await vinField(page).fill(vin);
  await vinField(page).press('Enter');
}

/**
 * Each key completes the title of a test, start does everything up to the appraisal, and vehicle
 * has to match the header of what was opened.
 */
const ways: Record<string, { start: (page: Page) => Promise<void>; vehicle: RegExp }> = {
  'a typed VIN': {
    start: async (page) => {
      await openDialog(page);
      // Typed in small letters, which have to be accepted like capitals.
      await lookUp(page, ONE_TRIM.toLowerCase());
    },
    vehicle: /2019 Honda Accord/,
  },
  'a pasted VIN': {
    start: async (page) => {
      // Without these permissions the browser may refuse the page access to the clipboard.
      await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
      await openDialog(page);
      await page.evaluate(
        (text) => navigator.clipboard.writeText(text),
        `VIN: ${ONE_TRIM}, thanks`,
      );
      // The clipboard holds a whole phrase, from which the field has to pick the VIN.
      // ControlOrMeta is Command on a Mac and Control elsewhere.
      await vinField(page).press('ControlOrMeta+V');
      await page.locator('[data-qa=new-appraisal-modal-search-button]').click();
    },
    vehicle: /2019 Honda Accord/,
  },
  'a VIN read by the camera': {
    start: async (page) => {
      await page.addInitScript((text) => {
        const vinScanner = { scan: () => Promise.resolve({ text }) };
        window.nativeShell = { isReady: true, vinScanner };
      }, `I${ONE_TRIM}`);
      await openDialog(page);
      await page.getByRole('button', { name: 'Scan VIN' }).click();
    },
    vehicle: /2019 Honda Accord/,
  },
  'a link with a VIN, a trim and a mileage': {
    // The trim is given in small letters and the mileage as 40123; the header has to show XLE and
    // 40,123. The address settles the trim, so nobody has to choose among the three.
    start: (page) => openDialog(page, `?vin=${THREE_TRIMS}&trim=xle&mileage=40123`),
    vehicle: /2020 Toyota RAV4[^]*XLE[^]*40,123/,
  },
  'year, make, model and trim': {
    start: async (page) => {
      await openDialog(page);
      await page.getByRole('tab', { name: 'YMMT' }).click();
      for (const choice of ['2021', 'Jeep', 'Wrangler']) {
        await choices(page).getByText(choice, { exact: true }).click();
      }
      // Waits until the list holds trims. Otherwise the first entry could still be a model.
      await expect(page.getByText('2021 Jeep Wrangler / Select a trim')).toBeVisible();
      await choices(page).first().click();
    },
    vehicle: /2021 Jeep Wrangler/,
  },
  'a recent scan': {
    start: async (page) => {
      await openDialog(page);
      await page.getByRole('tab', { name: 'Kestrin' }).click();
      await page.getByPlaceholder('Last 6 of the VIN').fill('500001');
      await page.getByRole('button', { name: 'Search recent' }).click();
      await expect(cards(page)).toHaveCount(1);
      await cards(page).click();
    },
    vehicle: /2023 Nissan Rogue/,
  },
};

// Registers one test for each way while the module loads. All of them end in the same checks,
// among them that exactly one appraisal was created.
for (const [way, { start, vehicle }] of Object.entries(ways)) {
  test(`an appraisal starts from ${way}`, async ({ page, sandbox }) => {
    await start(page);
    await expect(page).toHaveURL(/\/appraisal\/\d+/);
    await expect(page.locator('appraisal-header')).toHaveText(vehicle);
    expect(created(sandbox)).toHaveLength(1);
  });
}

test('a page that reloads on the way doesn’t forget how the appraisal began', async ({
  page,
  sandbox,
}) => {
  await openDialog(page);
  await page.getByRole('tab', { name: 'YMMT' }).click();
  await choices(page).getByText('2021', { exact: true }).click();
  await choices(page).getByText('Jeep', { exact: true }).click();
  await expect(choices(page).getByText('Wrangler', { exact: true })).toBeVisible();
  await page.reload();
  // Only the model is chosen after the reload, so the year and the make must have been kept.
  await choices(page).getByText('Wrangler', { exact: true }).click();
  await expect(page.getByText('2021 Jeep Wrangler / Select a trim')).toBeVisible();
  await choices(page).first().click();
  await expect(page).toHaveURL(/\/appraisal\/\d+/);
  // The rest of the body may hold more, since toMatchObject compares just the fields named here.
  const began = { appraisal_origin: 'startAppraisal', appraisal_disposition: 'prospect' };
  expect(created(sandbox)[0]?.body).toMatchObject(began);
  await expect(page.getByText('2200 Olentangy River Rd, Columbus, OH, 43212')).toBeVisible();
});

test('a customer in the showroom learns nothing of former appraisals, also after a reload', async ({
  page,
}) => {
  await logIn(page);
  await page.getByRole('button', { name: 'Showroom', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'Showroom Appraisal' })).toBeVisible();
  await page.reload();
  await lookUp(page, APPRAISED);
  await expect(cards(page)).toHaveCount(2);
  // The cards of the two former appraisals are shown, but without prices or customers. Waiting for
  // them first matters, as an empty dialog would pass this check too.
  await expect(page.locator('new-appraisal')).not.toContainText(/\$|Customer/);
  await trims(page).click();
  await expect(page.locator('consumer-price-bar')).toBeVisible();
});

test('a VIN that leads nowhere is answered for what it is, and stays to be corrected', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/404/);
  await openDialog(page);
  await lookUp(page, UNKNOWN);
  await expect(page.getByRole('alert')).toContainText('No vehicle was found for this VIN.');
  await expect(vinField(page)).toHaveValue(UNKNOWN);

  const unavailable = { path: '/tolvan/vehicleByVIN/*', status: 503, times: 1 };
  expected.consoleErrors.push(/503/);
  sandbox.world.faults.add(unavailable);
  await lookUp(page, THREE_TRIMS);
  await expect(page.getByRole('alert')).toHaveText(/could not be looked up/);
  // Enter alone is enough: the VIN is still in the field and the fault has been used up.
  await vinField(page).press('Enter');
  await expect(trims(page)).toHaveCount(3);

  // The twelfth character is the letter O where the valid VIN has a zero, so the length is right
  // and the letter alone is wrong.
  await lookUp(page, '1ZZAB1CD2KAO00001');
  // An array demands exactly these two alerts, in this order.
  await expect(page.getByRole('alert')).toHaveText([
    'A VIN never has the letters I, O or Q.',
    /^This is not a valid VIN/,
  ]);

  await lookUp(page, MISTYPED);
  await expect(page.getByRole('status').filter({ hasText: 'check digit' })).toBeVisible();
  // A wrong check digit only warns. The trim is still offered, but unlike with a sound VIN the
  // appraisal is not started without a click.
  await expect(trims(page)).toHaveCount(1);
  expect(created(sandbox)).toEqual([]);
});

test('a vehicle that was appraised before can be opened instead', async ({ page, sandbox }) => {
  await openDialog(page);
  await lookUp(page, APPRAISED);
  await expect(cards(page)).toHaveCount(2);
  // There is just one trim, yet nothing starts by itself, because the user may prefer to open a
  // former appraisal.
  await expect(trims(page)).toHaveCount(1);
  await cards(page).first().click();
  await expect(page.locator('appraisal-header')).toContainText(APPRAISED);
  expect(created(sandbox)).toEqual([]);
});

test('a VIN corrected during a slow look-up starts nothing for the wrong car', async ({
  page,
  sandbox,
}) => {
  // Without times the delay holds for each look-up of this VIN.
  sandbox.world.faults.add({ path: `/tolvan/vehicleByVIN/${ONE_TRIM}`, delay: 1_500 });
  await openDialog(page);
  await lookUp(page, ONE_TRIM);
  await expect(page.getByText('Gathering the VIN’s information')).toBeVisible();
  await lookUp(page, THREE_TRIMS);
  await expect(page.getByText('2020 Toyota RAV4')).toBeVisible();
  // Longer than the delay of 1,500 ms, so the late answer for the first VIN has had its chance to
  // do harm.
  await page.waitForTimeout(1_700);
  await expect(trims(page)).toHaveCount(3);
  expect(created(sandbox)).toEqual([]);
});

test('after a failed creation everything is there to try again', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/, /Error generating appraisal/);
  const path = '/tolvan/quorprice/appraisal';
  sandbox.world.faults.add({ path, method: 'POST', status: 500, times: 1 });
  await openDialog(page);
  await lookUp(page, ONE_TRIM);
  // Limited to the tab's panel, so that the same words elsewhere on the page don't count.
  await expect(
    page.getByRole('tabpanel').getByText('The appraisal could not be created.'),
  ).toBeVisible();
  await expect(vinField(page)).toHaveValue(ONE_TRIM);
  // The appraisal started by itself the first time; after the failure it takes a click on the
  // trim.
  await trims(page).click();
  await expect(page).toHaveURL(/\/appraisal\/\d+/);
});

test('who goes back while an appraisal is made stays there, and can open it', async ({
  page,
  sandbox,
}) => {
  const path = '/tolvan/quorprice/appraisal';
  sandbox.world.faults.add({ path, method: 'POST', delay: 1_500, times: 1 });
  await openDialog(page);
  const sent = page.waitForRequest((call) => call.method() === 'POST' && call.url().includes(path));
  await lookUp(page, ONE_TRIM);
  // Going back any earlier could leave before the request was sent, and there would be no
  // appraisal to report.
  await sent;
  await page.goBack();
  await expect(page.getByText('has been appraised')).toContainText('Honda Accord');
  await expect(page).toHaveURL(/\/report\/active/);
  await page.getByText('Open it').click();
  await expect(page.locator('appraisal-header')).toContainText(ONE_TRIM);
  // Opening the finished appraisal must not create a second one.
  expect(created(sandbox)).toHaveLength(1);
});

test('a dealer who wants to know why a vehicle came in is told first', async ({
  page,
  sandbox,
}) => {
  await logIn(page, 'trucks');
  await page.getByRole('button', { name: 'Appraise', exact: true }).click();
  // The VIN can't be entered until the question about the vehicle's origin has been answered.
  await expect(vinField(page)).toBeDisabled();
  await expect(page.getByText('Answer this first')).toBeVisible();
  await page.getByLabel('Why did this vehicle come in?').selectOption('Service Drive');
  await expect(page.getByRole('heading', { name: 'Service Drive Appraisal' })).toBeVisible();
  await lookUp(page, ONE_TRIM);
  await expect(page).toHaveURL(/\/appraisal\/\d+/);
  expect(created(sandbox)[0]?.body).toMatchObject({ source: 'service', serviceLane: 1, type: 4 });
});

test('a scan changes the prices of its own car, now or when it is opened again', async ({
  page,
  sandbox,
}) => {
  // Triples the time limit, as several pages are loaded one after another.
  test.slow();
  // Sent by the test itself to the sandbox, past the browser, as a scan comes from outside the
  // page.
  const scan = (id: string, color = 'red') =>
    fetch(`${sandbox.url}/control/scans/${id}`, {
      method: 'POST',
      body: JSON.stringify({ color }),
    });
  const price = page.locator('price-bar .price').first();
  const notice = page.getByRole('dialog').filter({ hasText: 'Scan received' });
  await openDialog(page, `?vin=${ONE_TRIM}`);
  await expect(price).toContainText('$');
  const before = await price.innerText();
  // The new appraisal's number is known only from its address, and the scans below need it to name
  // their car.
  const id = /appraisal\/(\d+)/.exec(page.url())?.[1] ?? '';

  await scan(id);
  await notice.getByRole('button', { name: 'OK' }).click();
  // Both sides use the rendered text. The default would compare textContent, which also holds
  // hidden text.
  await expect(price).not.toHaveText(before, { useInnerText: true });
  await page.locator('[data-qa=obd-menu-trigger]').click();
  await expect(page.locator('obd-menu-item').first()).toContainText('Lights');

  await page.goto('/appraisal/5001');
  await expect(page.locator('appraisal-header')).toBeVisible();
  await expect(price).toContainText('$');
  const others = await price.innerText();
  await scan(id, 'green');
  // A check for nothing passes at once, so the scan first gets half a second in which it could
  // wrongly reach the open appraisal of another car.
  await page.waitForTimeout(500);
  await expect(price).toHaveText(others, { useInnerText: true });
  await expect(notice).toHaveCount(0);
  await page.reload();
  await page.goto(`/appraisal/${id}`);
  // The notice that was held back for the other car appears as soon as its own appraisal is
  // opened.
  await expect(page.getByRole('dialog').filter({ hasText: 'scan received' })).toBeVisible();
  // What the first scan had found is taken back.
  await expect
    .poll(() => sandbox.world.use(appraisals).get(id)?.hasLightsAdjustment2)
    .toMatchObject([{ engine: { value: 0 } }]);
});

test('a scanner is registered for somebody, though nobody hears of it, and removed again', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/ERR_|status/);
  // The answer to the registration gets lost, so the list has to show the new device without a
  // confirmation ever arriving.
  sandbox.world.faults.add({
    path: '/brontide/api/obd/device/',
    method: 'POST',
    answer: 'lost',
    times: 1,
  });
  await beUser(page);
  await page.goto('/my-account/my-profile/add-ons');
  await page.getByRole('button', { name: 'Manage Devices' }).click();
  const devices = page.locator('[data-qa=kestrin-device-row]');
  await expect(devices).toHaveCount(3);
  await page.getByRole('button', { name: 'Add Device' }).click();
  await page.getByLabel('Device ID').fill('KX-5000');
  await page.getByLabel('Owner').selectOption('Luis Ortega');
  await page.locator('kestrin-device-form').getByRole('button', { name: 'Add Device' }).click();
  // The question lies over other dialogs, so it is the last one. The locator is looked up anew
  // each time and also finds the question about removal.
  const question = page.getByRole('dialog').last();
  await expect(question).toContainText('KX-5000 will belong to Luis Ortega.');
  await question.getByRole('button', { name: 'Add Device' }).click();

  await devices.filter({ hasText: 'KX-5000' }).click();
  await page.getByRole('button', { name: 'Remove Device' }).click();
  await expect(question).toContainText('KX-5000 will no longer send scans');
  await question.getByRole('button', { name: 'Remove Device' }).click();
  // The array demands these three rows in this order, so the new device must be gone and the
  // former ones untouched.
  await expect(devices).toHaveText([/KX-4471/, /KX-4472/, /KX-4490/]);
});
