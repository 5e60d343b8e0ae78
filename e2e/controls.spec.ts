/*
 * Opens the gallery of controls under /demo/controls and checks how they behave for mouse,
 * keyboard and screen reader: an axe scan of each group, then buttons, drop-downs, dialogs, a
 * framed report and a header at phone width. Each test loads its page afresh, so the counter of
 * clicks and the last answer, which the demo pages print, start anew. Most tests act on a control
 * and then read one of these two or ask where the focus is.
 */
import AxeBuilder from '@axe-core/playwright';
import { beUser, expect, test } from './fixtures.ts';

/**
 * These axe rules are switched off for every group, so an id added here is no longer checked on
 * any page of the gallery.
 */
const SET_ASIDE = [
  // Some colours are given, and so is that phones can't zoom.
  'color-contrast',
  'meta-viewport',
  // The gallery stands outside the application's frame, which has the landmarks.
  'landmark-one-main',
  'region',
  // The column of photos goes without a heading.
  'empty-table-header',
];

// In parts, as the gallery is long.
for (const part of [0, 1, 2]) {
  test(`screen readers stumble over nothing in the gallery, part ${part + 1}`, async ({ page }) => {
    // The page of lists shows the user's appraisals.
    await beUser(page);
    await page.goto('/demo/controls');
    const links = page.locator('controls-gallery nav a');
    // The texts below are read without waiting, so an empty menu would yield no groups and the
    // test would pass without scanning anything.
    await expect(links.first()).toBeVisible();
    // Deals the links out in turn: of seven, part 0 takes those at 0, 3 and 6, part 1 those at 1
    // and 4, part 2 those at 2 and 5. The divisor must equal the number of parts in the loop, or
    // groups are left out or scanned twice.
    const groups = (await links.allTextContents()).filter((_, index) => index % 3 === part);

    for (const group of groups) {
      await page.getByRole('link', { name: group, exact: true }).click();
      await page.waitForURL(`**/${group}`);
      // Angular places a routed component right after its outlet, so this sibling shows that the
      // group itself is there and not just its address.
      await expect(page.locator('controls-gallery router-outlet + *')).toBeVisible();
      if (group === 'list') await expect(page.locator('generic-row').first()).toBeVisible();
      const { violations } = await new AxeBuilder({ page })
        .options({ resultTypes: ['violations'] })
        .disableRules(SET_ASIDE)
        // Else each check opens another page to put its findings together.
        .setLegacyMode()
        // All rows are made alike, and those out of sight are filled a little later.
        .exclude('generic-row:nth-of-type(n + 4)')
        .analyze();
      // Rule and first offending element make one line of text, so a failure names the place to
      // look at.
      const found = violations.map(({ id, nodes }) => `${id}: ${nodes[0]?.html}`);
      // A soft check lets the loop go on, so that one run reports the findings of all groups in
      // this part.
      expect.soft(found, group).toEqual([]);
    }
  });
}

test('a button that is disabled or busy reports no click', async ({ page }) => {
  await page.goto('/demo/controls/buttons');
  const clicks = page.locator('[data-qa=clicks]');
  const pills = page.locator('demo-group').first().locator('pill-button');

  await pills.first().click();
  await expect(clicks).toHaveText('1');
  await page.locator('pill-button[data-qa=disabled]').click();
  await page.locator('pill-button[data-qa=loading]').click();
  // Goes to whatever has the focus after the click on the busy button, which must not report a
  // click by keyboard either.
  await page.keyboard.press('Enter');
  await pills.first().locator('button').press('Enter');
  // One click before and one Enter on the enabled button make two. Had the disabled or the busy
  // button reported anything, the number would be higher.
  await expect(clicks).toHaveText('2');
});

test('a running action is started once, and its button tells when it is done', async ({ page }) => {
  await page.goto('/demo/controls/buttons');
  const button = page.locator('icon-observable-button').first();
  await expect(button).toBeVisible();
  // Seen from inside the page: it says so for a second only.
  const isRunning = page.waitForFunction(() =>
    document.querySelector('icon-observable-button')?.textContent?.includes('Loading'),
  );
  await button.dblclick();
  await isRunning;
  await expect(button).toHaveText('Confirm');
  // The second half of the double click falls into the running action and must not count.
  await expect(page.locator('[data-qa=clicks]')).toHaveText('1');
});

test('one click outside or Escape closes a drop-down, a click inside does not', async ({
  page,
}) => {
  await page.goto('/demo/controls/panels');
  const dropdown = page.locator('dropdown');
  await page.getByText('BELOW').click();
  await dropdown.locator('.dropdown').click();
  await expect(dropdown).toHaveCount(1);
  await page.getByRole('heading', { name: 'dropdown' }).click();
  await expect(dropdown).toHaveCount(0);

  await page.getByText('ABOVE', { exact: true }).click();
  const anchor = await page.getByText('ABOVE', { exact: true }).boundingBox();
  // Gives the bottom of the panel in page coordinates, which grow downwards: top 300 and height
  // 120 make 420, above an anchor that starts at 430. A panel without a box gives Infinity, so the
  // poll goes on until it is laid out.
  const lowerEdge = async () => {
    const box = await dropdown.locator('.dropdown').boundingBox();
    return box ? box.y + box.height : Infinity;
  };
  await expect.poll(lowerEdge).toBeLessThan(anchor?.y ?? 0);
  await page.keyboard.press('Escape');
  await expect(dropdown).toHaveCount(0);
});

test.describe('questions', () => {
  // Escape is no answer at all and yields undefined, which callers can tell from the false of No.
  const questions = [
    { press: 'Yes', answer: 'true' },
    { press: 'No', answer: 'false' },
    { press: null, answer: 'undefined' },
  ];
  for (const { press, answer } of questions) {
    test(`answer ${answer} after ${press ?? 'Escape'} and give the focus back`, async ({
      page,
    }) => {
      await page.goto('/demo/controls/dialogs');
      const asker = page.getByRole('button', { name: 'confirmDeactivateRoute()' });
      await asker.click();
      const dialog = page.getByRole('dialog', { name: 'Are you sure?' });
      await expect(dialog).toBeVisible();
      if (press) await dialog.getByRole('button', { name: press }).click();
      else await page.keyboard.press('Escape');
      await expect(page.locator('[data-qa=answer]')).toHaveText(answer);
      await expect(asker).toBeFocused();
    });
  }
});

test('an edited text comes back on Enter, the old one on Escape', async ({ page }) => {
  await page.goto('/demo/controls/dialogs');
  const asker = page.getByRole('button', { name: 'editTextViaModal()' });
  const field = page.locator('[data-qa=text-edit-modal-input] input');
  const answer = page.locator('[data-qa=answer]');

  await asker.click();
  await field.fill('Tow bar');
  await field.press('Enter');
  await expect(answer).toHaveText('Tow bar');

  await asker.click();
  await field.selectText();
  // As pasted: the browser would cut it.
  const long = 'Spoiler '.repeat(13);
  await page.keyboard.insertText(long);
  await field.press('Enter');
  await expect(page.locator('field-refusal')).toContainText('no more than 100');
  // The refused text stays whole in the field, so the user can shorten it instead of typing it
  // again.
  await expect(field).toHaveValue(long);
  await field.fill('Spoiler');
  await field.press('Escape');
  // The page still showed Tow bar from the first round, so this can only pass once Escape has
  // delivered the old text.
  await expect(answer).toHaveText('Roof rack');
});

test('a modal keeps the focus inside, closes on Escape and gives it back', async ({ page }) => {
  await page.goto('/demo/controls/dialogs');
  const opener = page.getByRole('button', { name: 'open()' });
  await opener.first().click();
  const modal = page.getByRole('dialog', { name: 'Vehicle details' });
  await expect(modal).toBeVisible();
  // A click beside the modal must neither close it nor take the focus out, which the Tabs that
  // follow depend on.
  await page.mouse.click(5, 500);
  // Asked after each Tab, so that a focus which leaves the modal and returns is noticed as well.
  for (let press = 0; press < 4; press++) {
    await page.keyboard.press('Tab');
    expect(await modal.evaluate((box) => box.contains(document.activeElement))).toBe(true);
  }
  await page.keyboard.press('Escape');
  await expect(modal).toHaveCount(0);
  await expect(page.locator('[data-qa=answer]')).toHaveText('onClose');
  await expect(opener.first()).toBeFocused();

  // The modal of the last button is of another kind: Escape leaves it open.
  await opener.last().click();
  await page.keyboard.press('Escape');
  await expect(page.locator('modal.open')).toHaveCount(1);
});

test('a report in a frame runs apart from the application', async ({ page }) => {
  await page.goto('/demo/controls/marks');
  // The origin of a frame that is sandboxed away from its page reads as null, and this word in its
  // body is taken as the sign of the separation.
  await expect(page.frameLocator('outside-frame iframe').locator('body')).toContainText('null');
});

test('on phones a section’s title has three fifths of its header', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/demo/controls/headers');
  const parts = page.locator('section-header .header > *');
  await expect(parts).toHaveCount(3);
  const widths = await parts.evaluateAll((all) => all.map((part) => part.clientWidth));
  // With widths of 78, 234 and 78 the title has three of five parts, and 234 / 78 is 3. The widths
  // are whole pixels, hence the small tolerance. A missing part counts as 0 and fails the check of
  // three parts before that.
  const [menu = 0, title = 0, spacer = 0] = widths;
  expect(spacer).toBe(menu);
  expect(title / menu).toBeCloseTo(3, 1);
});
