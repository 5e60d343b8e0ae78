/*
 * Drives the editor of buying rules through creating, changing, archiving and importing, and
 * compares the page with the rules stored in the sandbox. Much of it is about timing: replies are
 * held back, lost or refused while somebody types, leaves or tries again. Changes made directly in
 * the store play the part of another user. What was typed has to survive, and a save may send only
 * what was changed here.
 */
import type { Page } from '@playwright/test';
import { dealers } from '../sandbox/seeds/dealers.ts';
import { RULE_CASES, rules, ruleVehicles } from '../sandbox/seeds/rules.ts';
import { beUser, expect, hold, logIn, test } from './fixtures.ts';

const AREA = '/marketplace-automation/rules-engine';
const rows = (page: Page) => page.getByTestId('rule-vehicle-row');
const action = (page: Page, name: string) =>
  page.locator('floating-actions-bar').getByRole('button', { name, exact: true });

// The test ids below are read from this attribute instead of Playwright's usual one, so the row
// locator depends on it.
test.use({ testIdAttribute: 'data-qa' });

/**
 * Fills an open rule with the Hondas of 2022 and 2023. It returns when the first row is there, so
 * callers can use the rows at once.
 */
async function addHondas(page: Page): Promise<void> {
  const builder = page.locator('rule-vehicle-set-builder');
  await builder.getByLabel('From year').selectOption('2022');
  await builder.getByLabel('To year').selectOption('2023');
  await builder.getByRole('checkbox', { name: 'Honda', exact: true }).click();
  // The second number has to repeat the first: "Honda (9/9)" passes and "Honda (3/9)" does not.
  // The set is thus generated after the tick has reached every model.
  await expect(builder.getByText(/^Honda \((\d+)\/\1\)$/)).toBeVisible();
  await builder.getByText('Generate vehicle set').click();
  await expect(rows(page).first()).toBeVisible();
}

test('writes a rule from nothing and reads its history', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/500/);
  await beUser(page);
  await page.goto(`${AREA}/rules/active`);
  await page.getByText('Add rule').click();

  await addHondas(page);
  const first = rows(page).first();
  await expect(first).toContainText('2023');
  await first.getByText(/Options: 0 of/).click();
  await first.locator('multi-select-checkboxes').getByRole('checkbox').nth(1).click();
  await expect(first.getByText(/Options: 1 of/)).toBeVisible();
  // Closes the list of options, which would otherwise stay open over the page.
  await page.keyboard.press('Escape');

  await page.getByText('Create rule', { exact: true }).click();
  const dialog = page.getByRole('dialog');
  const create = dialog.getByRole('button', { name: 'Create Rule' });
  // A rule without a name cannot be created, and the button says so until one is typed.
  await expect(create).toHaveAttribute('aria-disabled', 'true');
  await dialog.getByLabel('Name').fill('Young Hondas');
  const path = '/brontide/api/marketplace/rule/';
  // The first attempt fails. The dialog has to stay open with the name in it, as the second click
  // follows without any typing.
  sandbox.world.faults.add({ path, status: 500, times: 1, method: 'POST' });
  await create.click();
  await expect(page.getByText('The rule could not be created')).toBeVisible();
  await create.click();
  await expect(page.getByText('The rule has been created')).toBeVisible();
  await expect(page).toHaveURL(/rule\/v2\/\d+\/configuration$/);
  await expect(dialog).toBeHidden();
  const rule = sandbox.world.use(rules).all.find(({ title }) => title === 'Young Hondas');
  const saved = sandbox.world.use(ruleVehicles).all.filter((one) => one.rule === rule?.id);
  // One option was ticked on one vehicle, so exactly one may be active in the whole saved rule. If
  // no rule was found the list is empty, and this fails too.
  expect(saved.flatMap(({ options }) => options.filter(({ active }) => active))).toHaveLength(1);

  await page.getByLabel('Name', { exact: true }).fill('Young Hondas nearby');
  await action(page, 'Save changes').click();
  await expect(page.getByText('The rule has been saved')).toBeVisible();
  // The next brand comes in for the same years.
  await expect(page.getByLabel('From year')).toHaveValue('2022');
  await page.getByRole('button', { name: 'Changes', exact: true }).click();
  // The history has to name the field with its old and new value, so the rename above must be
  // saved first.
  await expect(dialog.getByText('Name: Young Hondas → Young Hondas nearby')).toBeVisible();
  await expect(dialog.getByText('Dana Whitfield').first()).toBeVisible();
  await dialog.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Buying rules' }).click();
  await page.getByPlaceholder('Search').fill('nearby');
  await page.getByPlaceholder('Search').press('Enter');
  await expect(page.locator('generic-row').getByText('Young Hondas nearby')).toBeVisible();
});

// The first POST reaches the sandbox but its answer does not reach the page, so the page cannot
// know whether the rule exists. A second try under another name must not leave two rules behind.
test('makes a rule once when its answer is lost, and as it stands at the last try', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/ERR_/, /status: (0|201)/);
  const path = '/brontide/api/marketplace/rule/';
  await beUser(page);
  await page.goto(`${AREA}/rule/v2/new/configuration`);
  await addHondas(page);
  await page.getByText('Create rule', { exact: true }).click();
  const dialog = page.getByRole('dialog');
  const create = dialog.getByRole('button', { name: 'Create Rule' });
  await dialog.getByLabel('Name').fill('Young Hondas');
  // The line is down until long after the reply.
  sandbox.world.faults.add({ path, answer: 'lost', delay: 500, times: 1, method: 'POST' });
  // The wait is set up before the click, since a request sent earlier than the wait would be
  // missed.
  const sent = page.waitForRequest(
    (request) => request.method() === 'POST' && request.url().endsWith(path),
  );
  await create.click();
  await sent;
  // Questions to the same path are cut off as well, once the POST is on its way. The page then has
  // no means of finding out what became of the rule, and has to say that no answer came.
  sandbox.world.faults.add({ path, answer: 'cut', method: 'GET' });
  await expect(page.getByText('No answer came.')).toBeVisible();
  // The cut has no limit of times, so it would also spoil the second try.
  sandbox.world.faults.clear();

  await dialog.getByLabel('Name').fill('Younger Hondas');
  await create.click();
  await expect(page.getByText('The rule has been created')).toBeVisible();
  const titles = sandbox.world.use(rules).all.map(({ title }) => title);
  // Comparing the whole list checks two things at once: there is one such rule, and it bears the
  // name of the last try. A rule left over from the first try would show up as "Young Hondas".
  expect(titles.filter((title) => title?.includes('Hondas'))).toEqual(['Younger Hondas']);
});

test('asks before a history drops what was typed, and puts a refused switch back', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/500/);
  await beUser(page);
  await page.goto(`${AREA}/rule/v2/${RULE_CASES.full}/configuration`);
  const name = page.getByLabel('Name', { exact: true });
  await name.fill('Typed and not saved');
  await page.getByRole('button', { name: 'Purchase history' }).click();
  // Declining the question has to leave the page and the typed name as they were.
  await page.getByRole('button', { name: 'No', exact: true }).click();
  await expect(name).toHaveValue('Typed and not saved');

  const path = `/brontide/api/marketplace/rule/${RULE_CASES.full}/`;
  sandbox.world.faults.add({ path, status: 500, times: 1, method: 'PATCH' });
  const buying = page.getByRole('switch', { name: 'Buying' });
  await buying.click();
  await expect(page.getByText('The rule could not be saved')).toBeVisible();
  // The switch goes back to on after the refusal, because the stored rule is still on.
  await expect(buying).toBeChecked();
  await buying.click();
  await expect(page.getByText('The rule has been saved')).toBeVisible();
  // The switch saves nothing but itself. The stored title is the old one, though another name
  // stands in the field, and that name still waits to be saved.
  expect(sandbox.world.use(rules).get(RULE_CASES.full)).toMatchObject({
    enabled: false,
    title: 'Family SUVs from nearby dealers',
  });
  await expect(name).toHaveValue('Typed and not saved');
  await expect(action(page, 'Save changes')).not.toHaveAttribute('aria-disabled', 'true');
});

// Sends only what was changed on this page and takes over the rest from the reply. The store is
// changed behind the page's back twice, each time before a save, and neither change may be
// overwritten.
test('undoes nothing that somebody else changed meanwhile', async ({ page, sandbox }) => {
  const saved = sandbox.world.use(rules);
  const path = `/brontide/api/marketplace/rule/${RULE_CASES.electric}/`;
  // Gives the bodies of the PATCH requests in the order they were sent, so index 1 below is the
  // second save.
  const sent = () => sandbox.world.journal.requests(path, 'PATCH').map(({ body }) => body);
  await beUser(page);
  await page.goto(`${AREA}/rule/v2/${RULE_CASES.electric}/configuration`);
  const name = page.getByLabel('Name', { exact: true });
  // The page must have read the rule before the store is changed, or it would simply load the new
  // value.
  await expect(name).toHaveValue('Electric and four-cylinder commuters');
  saved.change(RULE_CASES.electric, { pricing_adjustment_value: -1234 });
  await page.getByRole('switch', { name: 'Buying' }).click();
  await expect(page.getByText('The rule has been saved')).toBeVisible();
  // The body is compared as a whole: a price in it, even an unchanged one, would undo the other
  // user's -1234.
  expect(sent()).toEqual([{ id: RULE_CASES.electric, enabled: false }]);
  await expect(page.getByLabel('Adjustment').last()).toHaveValue('-1,234');

  // What is typed while the save runs stays, as a change of its own.
  saved.change(RULE_CASES.electric, { pricing_max_price: 4321 });
  const answer = await hold(page, new RegExp(`${path}$`));
  await name.fill('First');
  await action(page, 'Save changes').click();
  await name.fill('First and second');
  // While a save runs there is nothing settled to go back to, so discarding is barred.
  await expect(action(page, 'Discard changes')).toHaveAttribute('aria-disabled', 'true');
  answer();
  await expect.poll(() => saved.get(RULE_CASES.electric)?.title).toBe('First');
  // The reply brings in the price that somebody else set, yet must not replace the name typed
  // since the save began.
  await expect(page.getByLabel('Highest price')).toHaveValue('4,321');
  await expect(name).toHaveValue('First and second');
  await expect(action(page, 'Save changes')).not.toHaveAttribute('aria-disabled', 'true');
  // No vehicle was changed, so the list is sent empty.
  expect(sent()[1]).toMatchObject({ title: 'First', vehicles: [] });

  // What is being saved is not lost: nobody is asked.
  const answerAgain = await hold(page, new RegExp(`${path}$`));
  await action(page, 'Save changes').click();
  await page.getByRole('button', { name: 'Buying rules' }).click();
  answerAgain();
  // A question about unsaved changes would keep the page where it is, so reaching the list shows
  // that none was asked. The title is then read at once, which means the save has to be through by
  // now.
  await expect(page).toHaveURL(/rules\/active$/);
  expect(saved.get(RULE_CASES.electric)?.title).toBe('First and second');
});

test('lets whoever leaves while a rule is archived go where he wants to', async ({ page }) => {
  await beUser(page);
  await page.goto(`${AREA}/rule/v2/${RULE_CASES.electric}/configuration`);
  // The reply is held until the user is elsewhere, which leaves the editor waiting for it while
  // another page is open.
  const answer = await hold(page, new RegExp(`/marketplace/rule/${RULE_CASES.electric}/$`));
  await page.getByRole('button', { name: 'Archive rule', exact: true }).click();
  await page.getByRole('button', { name: 'Yes', exact: true }).click();
  await page.getByRole('link', { name: 'Inventory' }).click();
  await expect(page).toHaveURL(/\/inventory/);
  answer();
  await expect(page.getByText('The rule has been archived')).toBeVisible();
  // Looked at again after the message, since a late reply could still pull the user away from the
  // page he chose.
  await expect(page).toHaveURL(/\/inventory/);
});

test('removes and adds vehicles in the first editor, with the save', async ({ page, sandbox }) => {
  await beUser(page);
  await page.goto(`${AREA}/rule/v1/${RULE_CASES.full}/configuration`);
  // Counts the vehicles of this rule in the store that have status 1. It is a function, so that it
  // can be asked again before and after the save.
  const count = () =>
    sandbox.world
      .use(ruleVehicles)
      .all.filter(({ rule, status }) => rule === RULE_CASES.full && status === 1).length;
  const before = count();
  const vehicles = page.locator('rule-vehicle-row');
  await vehicles.nth(0).locator('drawn-checkbox').click();
  await vehicles.nth(1).locator('drawn-checkbox').click();
  await page.getByText('Remove vehicles').click();
  await page.getByRole('button', { name: 'Yes', exact: true }).click();

  await page.getByText('Add vehicles').click();
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('Make').selectOption('Ford');
  await dialog.getByLabel('Model').selectOption({ index: 1 });
  await dialog.getByRole('checkbox', { name: 'All trims' }).click();
  await dialog.getByText('Add to the rule').click();
  await expect(dialog).toBeHidden();
  // Removing and adding have both been confirmed by now, but they wait in the editor. The store
  // may not change until Update is pressed.
  expect(count()).toBe(before);
  await action(page, 'Update').click();
  await expect(page.getByText('The rule has been saved')).toBeVisible();
  await expect.poll(count).not.toBe(before);

  await page.getByRole('tab', { name: 'Changes' }).click();
  const entries = page.getByTestId('rule-log-entry');
  // Both halves went out with one save, and the history has to tell them apart.
  await expect(entries.filter({ hasText: 'Added' }).first()).toContainText('Ford');
  await expect(entries.filter({ hasText: 'Removed' }).first()).toContainText('Honda');
});

test('keeps both halves of a rule on a phone, and says when it holds too many models', async ({
  page,
  sandbox,
  expected,
}) => {
  expected.consoleErrors.push(/400/);
  await page.setViewportSize({ width: 390, height: 844 });
  // The limit is lowered before the login, so that the page starts out with it. The seeded rule
  // then lies close to 22 models.
  sandbox.world.use(dealers).change(103, { product: { vehicle_rule_limit: 22 } });
  await logIn(page, 'trucks');
  const rule = sandbox.world.use(rules).all.find(({ title }) => title === 'Next: luxury SUVs');
  await page.goto(`${AREA}/rule/v2/${rule?.id}/configuration`);
  await expect(page.getByText(/close to the 22 models/)).toBeVisible();
  // First a distance that is refused, then one that is accepted. From the Vehicles tab the faulty
  // field cannot be seen, so a note has to point to the other tab, and it has to go once 60 is
  // entered.
  for (const [miles, visible] of [
    ['9999', true],
    ['60', false],
  ] as const) {
    await page.getByRole('tab', { name: 'Options' }).click();
    await page.getByRole('textbox', { name: 'Limit the distance' }).fill(miles);
    await page.getByLabel('Highest price').fill('41000');
    await page.getByRole('tab', { name: 'Vehicles' }).click();
    await expect(page.getByText('“Options” holds an entry')).toBeVisible({ visible });
  }
  await expect(rows(page).first()).toBeVisible();
  await page.getByRole('switch', { name: 'Buying' }).click();
  await expect(page.getByText(/may hold 22 models at most/)).toBeVisible();
  // The refusal puts the switch back, while the price typed on the other tab stays and can still
  // be saved.
  await expect(page.getByRole('switch', { name: 'Buying' })).not.toBeChecked();
  await expect(page.getByLabel('Highest price')).toHaveValue('41,000');
  await action(page, 'Save changes').click();
  await expect(page.getByText('The rule has been saved')).toBeVisible();
  expect(sandbox.world.use(rules).get(rule?.id ?? 0)?.pricing_max_price).toBe(41_000);
  // The widest phone that counts as a tablet elsewhere.
  await page.setViewportSize({ width: 480, height: 844 });
  await expect(page.getByRole('tab', { name: 'Options' })).toBeVisible();
});

test('imports vehicles from a file, after one that is too long', async ({ page, expected }) => {
  expected.consoleErrors.push(/400/);
  await beUser(page);
  await page.goto(`${AREA}/rule/v2/${RULE_CASES.empty}/configuration`);
  await page.getByTestId('rule-vehicle-set-import-set-button').click();
  const dialog = page.getByRole('dialog');
  const row = 'Imported,2022,Honda,Civic\n';
  // Makes a file in memory with one line more than the count, all alike: a count of 1 gives two
  // lines, and 1,001 gives 1,002.
  const choose = (name: string, count: number) =>
    dialog
      .locator('input[type=file]')
      .setInputFiles({ name, mimeType: 'text/csv', buffer: Buffer.from(row.repeat(count + 1)) });
  // The name holds a long dash and a ligature, so the upload also has to cope with characters
  // beyond ASCII.
  await choose('too long – œuvre.csv', 1_001);
  await dialog.getByRole('button', { name: 'Import' }).click();
  await expect(page.getByText('The file has more than 1000 rows.')).toBeVisible();
  // The dialog stays open after the refusal, and the new file takes the place of the one that was
  // too long.
  await choose('civics.csv', 1);
  await dialog.getByRole('button', { name: 'Import' }).click();
  await expect(page.getByText('The import has started')).toBeVisible();
  await expect(dialog).toBeHidden();
});
