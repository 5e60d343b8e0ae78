/*
 * Drives the gallery of an appraisal, the request for photos by text message and the overlays for
 * photos. The gallery tests compare the tiles on the page with the photos stored in the sandbox,
 * while queued faults make a call fail, lose its answer or get refused. Uploads go through the
 * browser's file chooser with pictures built in memory.
 */
import type { Page } from '@playwright/test';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { APPRAISAL_STATUSES } from '../src/app/vehicle/record/model/codes.ts';
import { beUser, expect, test } from './fixtures.ts';

/**
 * Gives the shape that setFiles takes, so no file on disk is needed. 'red' picks the first
 * picture, and another color the second.
 */
const picture = (name: string, color: string) => ({
  name,
  mimeType: 'image/png',
  buffer: Buffer.from(
    color === 'red'
      ? 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg=='
      : 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==',
    'base64',
  ),
});
const thumbnails = (page: Page) => page.locator('photo-carousel .tile');

/**
 * Enters by way of the appraisal, so the appraisal is the step before the gallery in the history;
 * a test that goes back relies on it.
 */
async function openGallery(page: Page, id: number) {
  await beUser(page);
  await page.goto(`/appraisal/${id}`);
  await page.locator('appraisal-thumbnail button').click();
  await expect(page.getByRole('heading', { name: 'Gallery' })).toBeVisible();
}

test('photos are added, turned, named and deleted, and outlast a reload', async ({ page }) => {
  await openGallery(page, 5031);
  await expect(thumbnails(page)).toHaveCount(5);
  // The wait starts before the click and isn't awaited yet: started later it could miss the event,
  // and awaited here it would block the click that brings the event about.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Add Photos' }).click();
  await (await chooser).setFiles([picture('a.png', 'red'), picture('b.png', 'blue')]);
  await expect(thumbnails(page)).toHaveCount(7);

  await thumbnails(page).nth(1).getByRole('button').click();
  await page.getByRole('button', { name: 'Make cover photo' }).click();
  await expect(page.getByText('Cover Photo')).toBeVisible();
  await page.getByRole('button', { name: 'Rotate left' }).click();
  const stage = page.getByRole('button', { name: 'Show the photo full screen' });
  await expect(stage).toHaveAttribute('style', /turn=90/);
  await page.getByRole('button', { name: 'Front', exact: true }).click();
  // The call that saves the caption is recognized by the text in its body. Waiting for its reply
  // keeps the deletion and the reload below from overtaking it.
  const caption = page.waitForResponse(
    (reply) => !!reply.request().postData()?.includes('Seen from the front'),
  );
  await page.getByPlaceholder('Add Caption').fill('Seen from the front');
  await caption;

  // The first tile is deleted, not the new cover photo beside it. So 7 photos become 6, and the
  // cover photo moves up to the first place, where it is looked for after the reload.
  await thumbnails(page).first().getByRole('button').click();
  // The tile may disappear before the back end has replied, so the reply is awaited as well;
  // loading a page earlier could cut the call off.
  const deletion = page.waitForResponse(/removeimage/);
  await page.getByRole('button', { name: 'Delete photo' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(thumbnails(page)).toHaveCount(6);
  await deletion;

  // A full load drops what the page held in memory, so the checks below see what was really saved.
  await page.goto('/appraisal/5031');
  await page.locator('appraisal-thumbnail button').click();
  await expect(thumbnails(page)).toHaveCount(6);
  await expect(thumbnails(page).first().locator('.cover')).toBeVisible();
  await expect(page.getByPlaceholder('Add Caption')).toHaveValue('Seen from the front');
  await expect(stage).toHaveAttribute('style', /turn=90/);
  await expect(page.getByRole('button', { name: 'Front', pressed: true })).toBeVisible();
});

test('photos of the vehicle on the lot can be taken over', async ({ page, sandbox, expected }) => {
  await openGallery(page, 5031);
  const inventory = page.locator('additional-images-section', { hasText: 'Inventory Images' });
  await expect(inventory.getByRole('checkbox')).toHaveCount(12);
  await inventory.getByRole('checkbox').first().click();
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await expect(thumbnails(page)).toHaveCount(6);

  expected.consoleErrors.push(/500/, /status: 500/);
  // Queued after one inventory photo has been taken over, so it hits the upload that follows. It
  // is used up by that call, which lets the later retry through.
  sandbox.world.faults.add({ path: '/tolvan/postimage', status: 500, times: 1 });
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Add Photos' }).click();
  await (await chooser).setFiles([picture('a.png', 'red')]);
  await expect(page.getByText('The photo could not be uploaded')).toBeVisible();
  await expect(thumbnails(page)).toHaveCount(6);
  // Whoever looks at the appraisal meanwhile loses nothing.
  await page.goBack();
  await page.locator('appraisal-thumbnail button').click();
  // The picture that failed has to be kept while the user is away from the gallery, as no file is
  // chosen again here: the 6 photos become 7 from what the page still holds.
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(thumbnails(page)).toHaveCount(7);
});

test('photos end as they are on the back end, whatever was heard of it', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/ERR_|status/);
  const { faults } = sandbox.world;
  const stored = () => sandbox.world.use(appraisals).get(5031)?.vehicle_images ?? [];
  await openGallery(page, 5031);
  await expect(thumbnails(page)).toHaveCount(5);
  // The photo is stored although its answer gets lost, as the 6 records below show. The page has
  // to find that out by itself and show the photo once, neither missing nor doubled.
  faults.add({ path: '/tolvan/postimage', answer: 'lost', times: 1 });
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Add Photos' }).click();
  await (await chooser).setFiles([picture('a.png', 'red')]);
  await expect(thumbnails(page)).toHaveCount(6);
  expect(stored()).toHaveLength(6);

  // A colleague writes a caption meanwhile.
  Object.assign(stored()[1] ?? {}, { caption: 'Rust at the door' });
  // The page loaded its photos before the colleague's caption was written. Setting a tag has to
  // leave that caption alone, and the page has to show it; sending the old empty one along would
  // wipe it out.
  await thumbnails(page).nth(1).getByRole('button').click();
  await page.getByRole('button', { name: 'Front', exact: true }).click();
  await expect(page.getByPlaceholder('Add Caption')).toHaveValue('Rust at the door');
  await expect.poll(() => stored()[1]?.tags).toHaveLength(1);
  expect(stored()[1]?.caption).toBe('Rust at the door');

  // The deletion is refused, so the photo has to be on the page again at its old place with its
  // cover mark, just as it still is in the record.
  faults.add({ path: '/tolvan/removeimage/*', status: 403, times: 1 });
  await thumbnails(page).first().getByRole('button').click();
  await page.getByRole('button', { name: 'Delete photo' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('The change could not be saved')).toBeVisible();
  await expect(thumbnails(page).first().locator('.cover')).toBeVisible();
  expect(stored()[0]?.coverImage).toBe(1);
});

test('a customer is asked for photos by text message', async ({ page, sandbox }) => {
  await beUser(page);
  await page.goto('/appraisal/5028');
  await page.getByRole('button', { name: 'Tools' }).click();
  await page.getByText('Request Consumer Photos').click();
  const phone = page.getByPlaceholder('Enter Consumer Mobile Number');
  await phone.fill('614-555-0199');
  await expect(page.getByRole('button', { name: 'Send', exact: true })).toBeDisabled();
  // The hyphens keep Send disabled; the field is left before the explanation is looked for.
  await phone.blur();
  await expect(page.getByText('Enter the digits alone')).toBeVisible();
  await phone.fill('6145550199');
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await expect(page.getByText('Request sent')).toBeVisible();
  expect(sandbox.world.outbox.last('6145550199')?.body).toContain('photos of your vehicle');
});

test('an overlay is created, kept from being lost, and archived', async ({ page, sandbox }) => {
  await beUser(page);
  await page.goto('/template-builder/overlay-manager');
  await page.getByRole('button', { name: 'Create Overlay' }).click();
  await expect(page.getByText('An image is required.')).toBeVisible();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Browse Files' }).click();
  await (await chooser).setFiles([picture('banner.png', 'red')]);
  await page.getByPlaceholder('Enter a title').fill('Spring Sale');

  const sidebar = page.getByRole('navigation', { name: 'Main navigation' });
  await sidebar.getByRole('link', { name: 'Inventory' }).click();
  // No stays with the unsaved overlay, whose title and picture must still be there, because Save
  // follows without entering them again.
  await page.getByRole('dialog').getByRole('button', { name: 'No' }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page).toHaveURL(/overlays\/7$/);
  await page.getByRole('button', { name: 'Edit', exact: true }).click();
  await page.getByPlaceholder('Enter a title').fill('Summer Sale');
  const path = '/brontide/api/inventory/image-overlays/*';
  // Saving takes a second longer, so the click on Inventory falls into that time. No question is
  // answered on the way now, unlike above, where nothing had been saved yet.
  sandbox.world.faults.add({ path, method: 'PATCH', delay: 1000, times: 1 });
  await page.getByRole('button', { name: 'Save' }).click();
  // What is being saved is not lost.
  await sidebar.getByRole('link', { name: 'Inventory' }).click();
  await expect(page).toHaveURL(/inventory-list/);
  await page.goBack();
  const row = page.locator('photo-overlay-browser-row', { hasText: 'Summer Sale' });
  await expect(row).toBeVisible();
  await page.getByRole('button', { name: 'Archive', exact: true }).click();
  // Archiving takes the row out of the list on show, and the Archived toggle brings it back.
  await expect(row).toBeHidden();
  await page.locator('toggle-buttons').getByText('Archived').click();
  await expect(row).toBeVisible();
});

test('an old page changes no photo of a vehicle that was sold meanwhile', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/status: null/);
  await openGallery(page, 5031);
  await expect(thumbnails(page)).toHaveCount(5);
  const record = sandbox.world.use(appraisals).get(5031);
  // The sale is recorded after the gallery has loaded, so the page still offers Add Photos. The
  // upload has to be turned down, the page has to change to view only, and the record has to keep
  // its 5 photos.
  Object.assign(record ?? {}, { status: APPRAISAL_STATUSES.ACCEPTED });
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Add Photos' }).click();
  await (await chooser).setFiles([picture('a.png', 'red')]);
  await expect(page.getByText('can’t be changed any more')).toBeVisible();
  await expect(page.getByText('View only')).toBeVisible();
  expect(record?.vehicle_images).toHaveLength(5);
});
