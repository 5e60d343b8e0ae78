/*
 * Types into fields in the ways people do and compares what the field shows with what the sandbox
 * has received. `ways` says how a text gets in, `leavings` how the field is left, and `fields` how
 * to open a field and read what the back end knows; the first test combines the three. The tests
 * after it cover texts that can't be read, the reading of amounts in each kind of field, and a
 * record that gets locked during an edit.
 */
import type { Locator, Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server.ts';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { ITEMS } from '../sandbox/seeds/inventory.ts';
import { stock } from '../sandbox/seeds/stock.ts';
import { APPRAISAL_STATUSES } from '../src/app/vehicle/record/model/codes.ts';
import { beUser, expect, hold, logIn, loseConnection, test } from './fixtures.ts';

const ways = {
  // Fast typists press the next key before letting go of the last. For `24592` that is 2 down, 4
  // down, 2 up, 5 down, 4 up and so on. A doubled character is pressed again while still held,
  // which arrives as a repeat.
  async overlappingKeys({ keyboard }: Page, text: string) {
    let held = '';
    for (const key of text) {
      await keyboard.down(key);
      if (held && held !== key) await keyboard.up(held);
      held = key;
    }
    // The loop lets go of a key only when the next one comes, so the last is still down here.
    await keyboard.up(held);
  },
  /** As pasted with the mouse, dictated, or offered by a phone's keyboard. */
  withoutKeys: ({ keyboard }: Page, text: string) => keyboard.insertText(text),
  // Stops after two characters for longer than a short saving delay would last. A field that saved
  // by itself in the pause would send `26` for `26250`.
  async hesitating({ keyboard }: Page, text: string) {
    await keyboard.type(text.slice(0, 2));
    await new Promise((resolve) => setTimeout(resolve, 1200));
    await keyboard.type(text.slice(2));
  },
  // The connection is lost and back between the second and third characters; the rest is typed
  // without clicking again, so it arrives only if the field has its focus back.
  async interrupted(page: Page, text: string) {
    await page.keyboard.type(text.slice(0, 2));
    await loseConnection(page);
    await page.keyboard.type(text.slice(2));
  },
};

const leavings = {
  byTab: ({ keyboard }: Page) => keyboard.press('Tab'),
  async byClick(page: Page, field: Locator) {
    // Clicks 8 pixels to the right of the field, near its top, and so outside it.
    const { x, y, width } = (await field.boundingBox()) ?? { x: 0, y: 0, width: 0 };
    await page.mouse.click(x + width + 8, y + 4);
  },
  byEnter: ({ keyboard }: Page) => keyboard.press('Enter'),
  // The document is gone afterwards, so the field can't be read any more and this has to be the
  // last step.
  byClosing: async (page: Page) => void (await page.goto('about:blank')),
};

interface Field {
  open: (page: Page, sandbox: Sandbox) => Promise<Locator>;
  texts: string[];
  /** What the back end has been told, in order. */
  told: (sandbox: Sandbox) => unknown[];
  /** Half a price must not be published because the telephone rings. */
  isPublished?: boolean;
  /** Enter begins one. */
  hasLines?: boolean;
}

const record = (sandbox: Sandbox) => sandbox.world.use(appraisals).get(CASES.detailed);
const openAppraisal = async (page: Page) => {
  await page.goto(`/appraisal/${CASES.detailed}`);
  await expect(page.locator('appraisal-header h2')).toBeVisible();
};

const fields: Record<string, Field> = {
  'a list price': {
    async open(page, sandbox) {
      await page.goto(`/inventory/${sandbox.world.use(stock).get(ITEMS.complete)?.vin}`);
      await page.getByRole('tab', { name: 'Pricing' }).click();
      await expect(page.locator('vehicle-pricing-points path').first()).toBeVisible();
      return page.locator('vehicle-pricing-retail-list-price').getByLabel('Retail List Price');
    },
    texts: ['24592', '24683', '25100', '26250', '27999'],
    // Lists every request in turn, so that prices sent half typed or twice show up. A request
    // without a price becomes the text `undefined` and still counts.
    told: ({ world }) =>
      world.journal
        .requests('api/inventory/items/', 'PATCH')
        .map(({ body }) => (body as { retail_price?: number }).retail_price)
        .map(String),
    isPublished: true,
  },
  'a mileage': {
    async open(page) {
      await openAppraisal(page);
      return page.getByLabel('Odometer', { exact: true });
    },
    texts: ['51234', '52345', '53456', '54567', '55678'],
    // Reads the record as it now stands, so the list has one entry and says nothing of values in
    // between. `told(...).at(-1)` fits both kinds.
    told: (sandbox) => [String(record(sandbox)?.odometer)],
  },
  'a note': {
    async open(page) {
      await openAppraisal(page);
      await page.getByRole('button', { name: 'Tools', exact: true }).click();
      await page.getByRole('button', { name: 'Appraisal Notes', exact: true }).click();
      return page.getByLabel('Comment');
    },
    hasLines: true,
    texts: ['tow bar', 'new tires', 'roof rack', 'two keys'],
    told: (sandbox) => [record(sandbox)?.comments],
  },
};

for (const [name, { open, texts, told, isPublished, hasLines }] of Object.entries(fields)) {
  test(`${name} is what its field shows, however it was entered and left`, async ({
    page,
    sandbox,
  }) => {
    await logIn(page);
    const field = await open(page, sandbox);
    const steps = [
      [ways.overlappingKeys, leavings.byTab],
      [ways.withoutKeys, leavings.byClick],
      [ways.interrupted, leavings.byTab],
      [ways.hesitating, leavings.byEnter],
      [ways.hesitating, leavings.byClosing],
    ] as const;
    const expected: string[] = [];
    // In a note Enter begins a line instead of leaving it, so that step drops out. Four steps
    // remain for its four texts, as the index is taken from the shortened list.
    const fitting = steps.filter(([, leave]) => !hasLines || leave !== leavings.byEnter);
    for (const [index, [enter, leave]] of fitting.entries()) {
      const text = texts[index] ?? '';
      const isHidden = leave === leavings.byClosing;
      await field.click();
      // Marks what the step before has left, so that the new text replaces it.
      await field.selectText();
      await enter(page, text);
      await leave(page, field);
      // Takes out the one comma that a figure may be shown with: `24,592` counts as `24592`.
      if (!isHidden) expect((await field.inputValue()).replace(',', '').trim()).toBe(text);
      // A price whose page is closed before the field is left must not be sent. `27999` is
      // therefore not expected, and the last price told has to remain `26250`.
      if (!isHidden || !isPublished) expected.push(text);
      await expect.poll(() => told(sandbox).at(-1)).toBe(expected.at(-1));
    }
    // Compares the whole list at the end, which also finds a price that was sent in between and
    // then put right.
    if (isPublished) expect(told(sandbox)).toEqual(expected);
  });
}

test('what a field can’t read stays there, and its form is saved once it is mended', async ({
  page,
  sandbox,
}) => {
  await beUser(page);
  await page.goto(`/inventory/${sandbox.world.use(stock).get(ITEMS.complete)?.vin}`);
  await page.getByRole('button', { name: 'Edit', exact: true }).first().click();
  const day = page.getByLabel('Purchase Date', { exact: true });
  const cost = page.getByLabel('Recon Fee', { exact: true });
  // November has 30 days, so this date has the right form and still doesn't exist. Both fields are
  // wrong from the start, and each press of Update leads to the first that remains wrong.
  await day.fill('31/11/2026');
  await cost.fill('99k');
  for (const [field, text, mended] of [
    [day, '31/11/2026', '30/11/2026'],
    [cost, '99k', '99'],
  ] as const) {
    // The button stays down for 90 milliseconds. The field loses its focus when the press begins,
    // and the click comes only when it ends, with time for the page to change in between.
    await page.getByRole('button', { name: 'Update' }).click({ delay: 90 });
    await expect(field).toBeFocused();
    await expect(field).toHaveValue(text);
    await expect(field).toHaveAttribute('aria-invalid', 'true');
    await expect(page.locator('field-refusal', { hasText: text })).toBeVisible();
    await field.fill(mended);
  }
  const sent = () => sandbox.world.journal.requests('api/inventory/items/', 'PATCH');
  // Two presses of Update were refused by now, and neither may have sent a part of the form.
  expect(sent()).toEqual([]);
  await page.getByRole('button', { name: 'Update' }).click({ delay: 90 });
  // The list must have exactly one entry, and the day comes first in the field: `30/11/2026` is
  // sent as `2026-11-30`, perhaps with a time after it.
  await expect
    .poll(() => sent().map(({ body }) => body))
    .toMatchObject([{ purchased_date: expect.stringContaining('2026-11-30') }]);
});

test('a list price takes the place of the one before, and one that can’t be read is never published', async ({
  page,
  sandbox,
}) => {
  await logIn(page);
  const { open, told } = fields['a list price']!;
  const price = await open(page, sandbox);
  // Nothing is marked by the test here. The click itself has to select the old price, or the
  // second round would give `1299513100`.
  for (const text of ['12995', '13100']) {
    await price.click();
    await page.keyboard.type(text);
    await page.keyboard.press('Enter');
    await expect.poll(() => told(sandbox).at(-1)).toBe(text);
  }
  await price.click();
  await page.keyboard.type('99k');
  await page.keyboard.press('Tab');
  await expect(price).toHaveValue('99k');
  // Escape gives up the unreadable text, and the field goes back to the last price that was
  // stored.
  await price.press('Escape');
  await page.keyboard.press('Tab');
  await expect(price).toHaveValue('13,100');

  const profit = page.getByLabel('Profit', { exact: true });
  await profit.click();
  await page.keyboard.type('-500');
  await page.keyboard.press('Tab');
  await expect(profit).toHaveValue('-500');
  // Two prices and the request caused by the profit make three; `99k` must not have added a
  // fourth.
  await expect.poll(() => told(sandbox)).toHaveLength(3);

  await price.click();
  await page.keyboard.type('99k');
  // Going to another tab takes the field away along with its refusal, so a message has to say that
  // the text was not kept.
  await page.getByRole('tab', { name: 'Overview' }).click();
  await expect(page.getByText('“99k” wasn’t saved.')).toBeVisible();
});

/** What becomes of a text in a field for cents and in one for whole dollars; null is refused. */
const AMOUNTS: [string, number | null, number | null][] = [
  ['27500.50', 27500.5, 27500],
  ['27500,50', 27500.5, 27500],
  ['27,500', 27500, 27500],
  ['27.500', 27500, 27500],
  ['27 500,50 $', 27500.5, 27500],
  ['$27,500.50', 27500.5, 27500],
  ['2,5', 2.5, null],
  ['-500', null, null],
  ['1e5', null, null],
  ['27500000', 27500000, null],
];
/**
 * The keys of the groups end the address of a demo page. The value says whether a field keeps
 * cents and so picks the column of `AMOUNTS`: `27500.50` stays 27500.5 in `amount-input` and
 * becomes 27500 in `currency-input`.
 */
const kinds = {
  fields: {
    'number-input': true,
    'amount-input': true,
    'currency-input': false,
  },
  inputs: {
    'odometer-input': false,
    'price-input': false,
    '[data-qa=masked]': true,
  },
};

for (const user of ['manager', 'francais']) {
  test(`an amount is what was typed or pasted, in every kind of field, for ${user}`, async ({
    page,
  }) => {
    await beUser(page, user);
    for (const [group, fieldsOf] of Object.entries(kinds)) {
      await page.goto(`/demo/controls/${group}`);
      for (const [kind, hasCents] of Object.entries(fieldsOf)) {
        const control = page.locator(kind).first();
        const field = control.locator('input');
        for (const [text, withCents, whole] of AMOUNTS) {
          const expected = hasCents ? withCents : whole;
          // `insertText` delivers the text at once without any keys, `type` key by key. A field
          // that only filters keys would let a pasted text through.
          for (const enter of ['insertText', 'type'] as const) {
            await field.click();
            await page.keyboard[enter](text);
            await field.blur();
            if (expected === null) {
              await expect.soft(control.locator('field-refusal')).toHaveText(/./);
              // A refused text has to stay as it was entered. Only spaces, dollar signs and commas
              // before three digits are set aside, so the comma of `2,5` remains.
              const kept = (await field.inputValue()).replace(/[\s$]|,(?=\d{3})/g, '');
              expect.soft(kept).toBe(text);
              continue;
            }
            await expect.soft(control.locator('field-refusal')).toHaveCount(0);
            const shown = async () => {
              // Reads both ways of writing: `27,500.50` loses its comma, and in `27 500,50 $` the
              // comma is followed by two digits only, stays, and is turned into a point. Both give
              // 27500.5.
              const figure = (await field.inputValue()).replace(/[^\d.,]|,(?=\d{3})/g, '');
              return Number(figure.replace(',', '.'));
            };
            await expect.poll(shown, `${text} in ${kind}`).toBe(expected);
          }
        }
      }
    }
  });
}

test('a mileage that is locked while the connection is lost isn’t what was half typed', async ({
  page,
  sandbox,
}) => {
  await logIn(page);
  await openAppraisal(page);
  const field = page.getByLabel('Odometer', { exact: true });
  const stored = await field.inputValue();
  const { ACCEPTED: status } = APPRAISAL_STATUSES;
  // Changes the record directly in the sandbox, so the open page doesn't know of it yet and still
  // lets the field be edited.
  sandbox.world.use(appraisals).change(CASES.detailed, { status });
  // Holds back the traffic about the appraisal from before the edit, so that it's answered only
  // once the connection is lost and `69` is half typed.
  const release = await hold(page, /\/quorprice\/appraisal\//);
  await field.fill('70000');
  await field.press('Enter');
  await page.keyboard.type('69');
  await loseConnection(page, async () => {
    release();
    await expect(field).toBeDisabled();
  });
  // Neither `70000` nor `69` may remain in a field that can no longer be changed.
  await expect(field).toHaveValue(stored);
});
