/*
 * Takes a vehicle through its photo and VDP steps and looks after the text templates used there.
 * Tests log in and reach a step through openStep, which loads the page afresh; calling it again
 * later therefore shows what the server has kept rather than what the page remembers. Faults in
 * sandbox.world delay or refuse chosen requests, and its journal tells what was really sent. The
 * template test carries an unsaved vehicle text through the template pages and back.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server.ts';
import { ITEMS } from '../sandbox/seeds/inventory.ts';
import { stock } from '../sandbox/seeds/stock.ts';
import { beUser, expect, logIn, test } from './fixtures.ts';

const PICTURE = {
  name: 'a.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==',
    'base64',
  ),
};

/**
 * The address needs the vehicle's vin, which is looked up in the sandbox's stock by id.
 */
async function openStep(page: Page, sandbox: Sandbox, name: string, id: number = ITEMS.complete) {
  await page.goto(`/inventory/${sandbox.world.use(stock).get(id)?.vin}`);
  await page.getByRole('tab', { name }).click();
}

test.beforeEach(({ expected }) => {
  // That a vehicle is listed nowhere is told by this status.
  expected.consoleErrors.push(/404/);
});

test('photos are added and overlaid, and a manager has them taken again', async ({
  page,
  sandbox,
}) => {
  const tiles = page.locator('photo-carousel .tile');
  await logIn(page);
  await openStep(page, sandbox, 'Photos');
  await expect(tiles).toHaveCount(12);
  // Listening has to begin before the click, or the chooser could open unnoticed. The promise is
  // awaited later, since awaiting it here would block the click that fulfils it.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Add Photos' }).click();
  await (await chooser).setFiles([PICTURE]);
  await expect(tiles).toHaveCount(13);

  await tiles.nth(1).getByRole('checkbox').click();
  await page.getByRole('button', { name: 'Photo Overlay' }).click();
  await page.getByLabel('Photo Overlay').selectOption('Just Arrived');
  await page.getByRole('button', { name: 'Apply Overlay' }).click();
  await expect(tiles.nth(1).getByRole('button')).toHaveAttribute('style', /overlay=2/);

  await page.getByRole('button', { name: 'Flag for Reshoot' }).click();
  await expect(page.getByPlaceholder('What should be better?')).toBeFocused();
  // These keys go to whatever has the focus, hence the check before.
  await page.keyboard.type('Too dark');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('Reshoot pending. Too dark')).toBeVisible();

  await openStep(page, sandbox, 'Photos');
  await expect(tiles).toHaveCount(13);
  await expect(tiles.nth(1).getByRole('button')).toHaveAttribute('style', /overlay=2/);
  await page.getByRole('button', { name: 'Reshoot Complete' }).click();
  await expect(page.getByRole('button', { name: 'Flag for Reshoot' })).toBeVisible();
});

test('a photo that arrives after its step was left belongs to the vehicle', async ({
  page,
  sandbox,
}) => {
  await logIn(page);
  await openStep(page, sandbox, 'Photos', ITEMS.withoutPhotos);
  await expect(page.getByText('At least 8 photos are needed')).toBeVisible();
  const path = '/brontide/api/inventory/items/*/images/';
  // The delay of 1500 ms leaves time to change to the other tab while the upload is under way. It
  // applies to one POST, so later requests run at normal speed.
  sandbox.world.faults.add({ path, method: 'POST', delay: 1500, times: 1 });
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Add Photos' }).click();
  const sending = page.waitForRequest((request) => request.url().endsWith('/images/'));
  await (await chooser).setFiles([PICTURE]);
  // Holds the promise of the response without awaiting it. Waiting here would let the photo arrive
  // before its step is left; the wait comes after the change of tab.
  const sent = (await sending).response();
  await page.getByRole('tab', { name: 'VDP' }).click();
  await sent;

  await page.locator('vdp-display-view').getByRole('button', { name: 'Edit' }).click();
  await page.locator('vdp-inventory-form textarea').fill('With a photo');
  await page.getByRole('button', { name: 'Update' }).click();
  await expect(page.locator('vdp-preview')).toContainText('With a photo');
  const [save] = sandbox.world.journal.requests('/inventory/items/', 'PATCH');
  // The photo came in while another step was open, and saving the text must send the description
  // alone, without a list of photos that may be outdated.
  expect(Object.keys(save?.body as object)).toEqual(['vdp_description']);
  await page.getByRole('tab', { name: 'Photos' }).click();
  await expect(page.locator('photo-carousel .tile')).toHaveCount(1);
});

test('a vehicle gets its text from a template, and options of the dealership', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/);
  const greeting = `This ${sandbox.world.use(stock).get(ITEMS.complete)?.year} Subaru Outback`;
  await logIn(page);
  await openStep(page, sandbox, 'VDP');
  await page.locator('vdp-display-view').getByRole('button', { name: 'Edit' }).click();
  const text = page.locator('vdp-inventory-form textarea');
  const update = page.getByRole('button', { name: 'Update' });
  await expect(update).toHaveAttribute('aria-disabled', 'true');
  await text.fill('Hello! ');
  const template = page.locator('vdp-template-select select');
  await template.focus();
  await template.selectOption('Welcome');
  // The template is added after what was typed, with an empty line between, and its placeholders
  // are filled with the vehicle's data.
  await expect(text).toHaveValue(new RegExp(`^Hello! \n\n${greeting}`));
  await page.getByPlaceholder('Search or add an option').fill('Dog guard');
  await page.getByRole('button', { name: 'Add “Dog guard”' }).click();
  const added = page.locator('vdp-options-list vdp-option-choice', { hasText: 'Dog guard' });
  await expect(added.getByRole('checkbox')).toBeChecked();
  await page.keyboard.press('Escape');
  // Adding the option has checked it already, so the first click unchecks it and the second checks
  // it again. It has to end checked to be featured below.
  for (const isChecked of [false, true]) {
    await added.getByText('Dog guard').click();
    await expect(added.getByRole('checkbox')).toBeChecked({ checked: isChecked });
  }
  await added.getByRole('button', { name: 'Feature this option' }).click();

  // Widgets that come near read the vehicle, too.
  const save = { path: '/brontide/api/inventory/items/*', method: 'PATCH' };
  // The first save fails with 500. The button must become usable again and the text must stay, so
  // that a second press is enough.
  sandbox.world.faults.add({ ...save, status: 500, times: 1 });
  await update.click();
  await expect(update).not.toHaveAttribute('aria-disabled', 'true');
  await expect(text).toHaveValue(/^Hello!/);
  await update.click();
  await expect(page.locator('vdp-preview')).toContainText(greeting);

  await openStep(page, sandbox, 'VDP');
  await expect(page.locator('vdp-preview')).toContainText(greeting);
  await expect(page.locator('vdp-preview .featured')).toContainText('Dog guard');
});

test('a template is written on the way, kept from being lost, and archived', async ({
  page,
  sandbox,
}) => {
  await logIn(page);
  await openStep(page, sandbox, 'VDP');
  await page.locator('vdp-display-view').getByRole('button', { name: 'Edit' }).click();
  const text = page.locator('vdp-inventory-form textarea');
  await text.fill('Not saved yet. ');
  await page.getByRole('button', { name: 'Manage templates' }).click();
  await page.getByRole('button', { name: 'Add Template' }).click();
  await page.getByPlaceholder('Enter a title').fill('Short');
  // Typed key by key, because the suggestions open while '{{' is being written. Choosing 'Make'
  // completes it to '{{make}}'.
  await page.getByPlaceholder('Enter the text').pressSequentially('A fine {{');
  await page.getByRole('option', { name: 'Make' }).click();
  await expect(page.getByPlaceholder('Enter the text')).toHaveValue('A fine {{make}}');
  // Tries to leave and answers No. Without a question there would be no button to press, so this
  // also checks that one is asked.
  const leaveAndStay = async () => {
    await page.getByRole('link', { name: 'Inventory' }).click();
    await page.getByRole('dialog').getByRole('button', { name: 'No' }).click();
  };
  await leaveAndStay();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page).toHaveURL(/templates\/8\?backUrl/);
  // The vehicle's text isn't saved yet.
  await leaveAndStay();

  await page.getByRole('button', { name: '< Back' }).click();
  await page.locator('vdp-template-select select').selectOption('Short');
  // The draft has survived the detour, and '{{make}}' has become the make of this vehicle.
  await expect(text).toHaveValue('Not saved yet. \n\nA fine Subaru');

  await page.goto('/template-builder/vdp/templates/8');
  // Two quick presses must archive once; the journal is asked at the end for exactly one request.
  await page.getByRole('button', { name: 'Archive', exact: true }).dblclick({ delay: 60 });
  await expect(page.locator('vdp-template-browser-row', { hasText: 'Short' })).toHaveCount(0);
  await page.getByText('Archived', { exact: true }).click();
  await expect(page.locator('vdp-template-browser-row', { hasText: 'Short' })).toBeVisible();
  expect(sandbox.world.journal.requests('archive_list')).toHaveLength(1);
});

test.describe('by its mere address', () => {
  test.use({ fresh: true });

  // The address is entered directly, so hiding a link wouldn't be enough: a sales user has to be
  // led away to the active report.
  test('only managers may change the templates', async ({ page }) => {
    await beUser(page, 'sales');
    await page.goto('/template-builder/vdp/templates');
    await expect(page).toHaveURL(/report\/active/);
  });
});
