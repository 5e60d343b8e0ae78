/*
 * Walks at random through what can be said of a vehicle and checks that the final answers alone
 * decide its price. For each seed it makes seven edits through the page and compares the prices in
 * the list, in the record and on the reopened page. Then it resets the record and gives the same
 * answers in another order, which has to end at the same two prices. Replies may set off further
 * calls, so prices are read after the traffic has come to rest.
 */
import type { Page } from '@playwright/test';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { optionList, vehicleFields } from '../sandbox/seeds/appraisal-draft.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { findTrim } from '../sandbox/seeds/catalogue.ts';
import { UNITED_STATES, valuationOf } from '../sandbox/seeds/vehicles.ts';
import type { Sandbox } from '../sandbox/server.ts';
import { beUser, expect, test } from './fixtures.ts';

const ID = CASES.severalTrims;
const EDITS = 7;

const panel = (page: Page) => page.locator('condition-disclosures-panel');
/**
 * The name has to be followed by the end or by a space and a sign or dollar: 'Towing Package' and
 * 'Towing Package +$300' match, 'Towing Package Plus' doesn't. It goes into the pattern unescaped,
 * so it must be free of regex characters.
 */
const box = (page: Page, name: string) =>
  page.getByRole('checkbox', { name: new RegExp(`^${name}( [-+$]|$)`) }).first();

/**
 * Clicks when the box differs from the wanted state and otherwise leaves it alone, since a click
 * on a box that is already right would turn it over.
 */
const tick = (name: string) => async (page: Page, value: string) => {
  const wanted = String(value === 'yes');
  const isWanted = (await box(page, name).getAttribute('aria-checked')) === wanted;
  if (!isWanted) await box(page, name).click();
  // The next edit may be of the same box, and reads it.
  await expect(box(page, name)).toHaveAttribute('aria-checked', wanted);
};

/** Another number of panels means: all taken away, and so many listed. */
async function listPanels(page: Page, count: string): Promise<void> {
  await panel(page)
    .getByRole('button', { name: /Body [-+]?\$/ })
    .click();
  const list = panel(page).getByRole('group', { name: 'Previously repaired panels' });
  const toggle = list.getByRole('button', { name: 'Previously repaired panels' }).first();
  const isClosed = (await toggle.getAttribute('aria-expanded')) === 'false';
  if ((await toggle.isEnabled()) && isClosed) await toggle.click();
  // all() looks the items up once, so there are as many rounds as there were panels at the start.
  // Taking away the last one in each round avoids positions that shift.
  for (const _ of await list.locator('panel-damage-item').all()) {
    await list
      .getByRole('button', { name: /^Remove/ })
      .last()
      .click();
  }
  for (let done = 0; done < Number(count); done++) {
    await list.getByRole('button', { name: 'Add panel' }).click();
  }
}

/** What can be said of the vehicle. The first value is the one that the walk starts from. */
const CHOICES: Record<string, [string[], (page: Page, value: string) => Promise<unknown>]> = {
  trim: [
    ['XLE', 'LE', 'Limited'],
    (page, label) => page.getByLabel('Trim', { exact: true }).first().selectOption({ label }),
  ],
  keys: [['2', '0', '1'], (page, value) => tick(value)(page, 'yes')],
  towing: [['no', 'yes'], tick('Towing Package')],
  sunroof: [['no', 'yes'], tick('Power Sunroof')],
  badHistory: [['no', 'yes'], tick('Bad VHR')],
  panels: [['0', '1', '3'], listPanels],
};
/**
 * Pairs each name with its first value, such as ['trim', 'XLE'] and ['keys', '2'].
 */
const START = Object.entries(CHOICES).map(([name, [[value = '']]]) => [name, value] as const);

/** The same numbers for the same seed. */
function dice(seed: number) {
  let state = seed;
  return <T>(all: readonly T[]): T => {
    // Math.imul keeps the low 32 bits and >>> 0 makes them unsigned; the upper half then does the
    // choosing. Seed 2 gives 2,207,042,835 with the upper half 33,676, which modulo the six names
    // is 4, so its first edit is badHistory.
    state = (Math.imul(state, 1103515245) + 12345) >>> 0;
    return all[(state >>> 16) % all.length]!;
  };
}

/** Replies lead to further calls: it is over when none has come for a while. */
async function quiet(page: Page, { world }: Sandbox): Promise<void> {
  const count = () => world.journal.requests('tolvan').length;
  let before: number;
  do {
    before = count();
    await page.waitForTimeout(1200);
  } while (before !== count());
}

/** Trade and auction price, once nothing moves any more. */
async function prices(page: Page, sandbox: Sandbox): Promise<number[]> {
  // Before the first calls the count stands still as well, so a price has to be visible before
  // quiet() can tell anything.
  await expect(page.locator('price-bar .price').first()).toContainText('$');
  await quiet(page, sandbox);
  const texts = await page.locator('price-bar .price').allInnerTexts();
  return texts.slice(0, 2).map((text) => Number(text.replace(/[^\d-]/g, '')));
}

for (const seed of [2, 13, 15]) {
  // Seeds 13 and 15 leave for the list right after the last edit, so a change still on its way has
  // to be saved all the same. Seed 2 reads the price before it leaves.
  const isHasty = seed % 2 === 1;
  test(`what is said of a vehicle decides its price, not the way there: ${seed}`, async ({
    page,
    sandbox,
  }) => {
    test.slow();
    const pick = dice(seed);
    const record = () => sandbox.world.use(appraisals).get(ID)!;
    const choose = (name: string, value: string) =>
      test.step(`${name}: ${value}`, () => CHOICES[name]![1](page, value));
    const open = async () => {
      await page.goto(`/appraisal/${ID}`);
      return prices(page, sandbox);
    };
    Object.assign(record(), { isDetailedCondition: 1 });
    // A deep copy, so that the edits of the walk can't reach it; the second way starts from it.
    const start = structuredClone(record());
    await beUser(page);
    await open();

    const said = new Map(START);
    for (let edit = 0; edit < EDITS; edit++) {
      const name = pick([...said.keys()]);
      const value = pick(CHOICES[name]![0].filter((other) => other !== said.get(name)));
      await choose(name, value);
      said.set(name, value);
    }
    const shown = isHasty ? null : await prices(page, sandbox);
    await page.goto('/report/active');
    const row = page.getByRole('row').filter({ hasText: start.lastname! }).first();
    await expect(row).toBeVisible();
    await quiet(page, sandbox);
    const { trade, market, updated } = record();
    await expect(row).toContainText(`$${trade!.toLocaleString('en-US')}`);
    const reopened = await open();
    expect(reopened).toEqual([trade, market]);
    expect(shown ?? reopened).toEqual(reopened);
    expect(record().updated, 'looking saves nothing').toBe(updated);

    // The same once more, by another way: as that trim from the start, and in the reverse order.
    const trim = findTrim(record().gid)!;
    const option_list = optionList(valuationOf(trim, UNITED_STATES));
    const fields = { ...vehicleFields(trim), option_list, odometer_adj: null, gradeAdj: null };
    // The fields of the final trim are spread last and so win over those of the starting one.
    sandbox.world.use(appraisals).put({ ...start, ...fields });
    await open();
    // Setting a key again doesn't move it within a Map, so said keeps the order of CHOICES and the
    // reverse begins with panels. The trim and the values equal to the start are in the record
    // already and are skipped.
    for (const [name, value] of [...said].reverse()) {
      if (name !== 'trim' && value !== new Map(START).get(name)) await choose(name, value);
    }
    expect(await prices(page, sandbox)).toEqual(reopened);
  });
}
