/*
 * Drives the report pages as a signed-in user and checks the lists, filters and totals against
 * what the sandbox recorded. The tests open a report through one helper that signs in before it
 * goes to the address, and find their lines through one locator. Where the moment matters, a reply
 * is held back and let go later, or a fault is put into the sandbox, so that the state between
 * question and answer can be seen. The journal of requests then shows what the page asked for, or
 * that it asked for nothing.
 */
import type { Page } from '@playwright/test';
import { beUser, expect, hold, test } from './fixtures.ts';

async function openReport(page: Page, path: string, name?: string) {
  await beUser(page, name);
  await page.goto(`/reports/${path}`);
}

/**
 * This is looked up anew at every use, so the first row means whatever stands on top after a sort,
 * a reload or a step back.
 */
const rows = (page: Page) => page.getByRole('rowgroup').getByRole('row');

test('a report grows while scrolling, sorts anew, and remembers its columns', async ({
  page,
  sandbox,
}) => {
  await openReport(page, 'valuations/history');
  await expect(page.getByText(/Showing 50 of/)).toBeVisible();
  // The wheel turns wherever the mouse is, so the mouse has to be over the list first.
  await rows(page).first().hover();
  await page.mouse.wheel(0, 1_500);
  await expect(page.getByText(/Showing 100 of/)).toBeVisible();
  await page.getByRole('button', { name: 'Year/Make' }).click();
  // A new order starts again at the first page: the count falls from 100 back to 50, and the last
  // request asks for page 0.
  await expect(page.getByText(/Showing 50 of/)).toBeVisible();
  const [request] = sandbox.world.journal.requests('reporting/valuationhistory', 'GET').slice(-1);
  expect(request?.query).toMatchObject({ sort_col: 'year', sort_dir: '0', page: '0' });

  await page.getByRole('button', { name: 'Columns' }).click();
  await page.getByRole('checkbox', { name: 'Sales Rep' }).click();
  await expect(page.getByRole('columnheader', { name: 'Sales Rep' })).toBeHidden();
  await page.reload();
  // Waiting for a column that stays proves that the table is drawn. Without it the next line would
  // pass on a page that is still empty.
  await expect(page.getByRole('columnheader', { name: 'Date' })).toBeVisible();
  await expect(page.getByRole('columnheader', { name: 'Sales Rep' })).toBeHidden();
});

test('a top user leads to the valuations of that user, and back', async ({ page }) => {
  await openReport(page, 'valuations/top-users');
  const period = page.getByLabel('Period');
  await expect(page.getByText(/Showing/)).toBeVisible();
  // With the reply held back, the list has to vanish as soon as the period changes, not when the
  // new figures arrive.
  const answer = await hold(page, /\/reporting\/topusers/);
  await period.selectOption('Last Year');
  await expect(page.getByText(/Showing/)).toBeHidden();
  answer();
  const first = rows(page).first();
  // Reading the texts below does not wait for anything, so the cells of the new answer must be
  // there first.
  await expect(first.getByRole('gridcell')).toHaveCount(3);
  const [name = '', count = ''] = await first.getByRole('gridcell').allInnerTexts();
  await first.click();
  await expect(page).toHaveURL(/valuations\/history\?.*salesPerson=/);
  await expect(page.getByLabel('Sales Person')).toHaveValue(/\d+/);
  await expect(rows(page).first()).toContainText(name);
  // The count in the user's row has to agree with the length of the list it leads to: a user with
  // 12 valuations gets "of 12 entries."
  await expect(page.getByText(`of ${count.trim()} entries.`)).toBeVisible();
  await page.getByLabel('Sales Person').selectOption('ALL');
  await expect(page).not.toHaveURL(/salesPerson=\d/);
  // The choice of ALL has to outlast a reload, and so does the period that was carried over from
  // the other report.
  await page.reload();
  await expect(period).toHaveValue('LAST_YEAR');
  await expect(page.getByLabel('Sales Person').locator('option:checked')).toHaveText('ALL');

  // One step back has to reach the top users, so the change of the sales person may not have left
  // a step of its own in the history.
  await page.goBack();
  await expect(first.getByRole('gridcell')).toHaveText([name, count, /\d/]);
  await expect(period).toHaveValue('LAST_YEAR');
});

test('an appraisal and a lead lead back to their report when closed', async ({
  page,
  expected,
}) => {
  // That a vehicle is listed nowhere is told by this status.
  expected.consoleErrors.push(/404/);
  for (const path of ['appraisals/pending-closes', 'leads/pending-closes']) {
    await openReport(page, path);
    const top = await rows(page).first().innerText();
    await rows(page).first().hover();
    await page.mouse.wheel(0, 3_000);
    // A row that is merely scrolled out of sight still counts as visible here. This passes once
    // the list has stopped drawing it.
    await expect(page.getByText(top)).toBeHidden();
    // The table may move on until the press.
    const opened = page.evaluate(
      () =>
        new Promise((resolve) =>
          addEventListener(
            'click',
            ({ target }) => resolve((target as Element).closest<HTMLElement>('.row')?.innerText),
            { capture: true, once: true },
          ),
        ),
    );
    // The listener above is not awaited before this click, since it would wait for the very click
    // that follows. It listens in the capture phase, so it reads the row's text before the row
    // itself reacts.
    await page.locator('.clickable').nth(8).click();
    await page.getByRole('button', { name: 'Close appraisal' }).click();
    await expect(page).toHaveURL(new RegExp(`/reports/${path}\\b`));
    const marked = page.locator('.previously-clicked');
    // The list has to come back at the place it was left, with the opened row marked and on the
    // screen, though that row lay far below the first ones.
    await expect(marked).toBeInViewport();
    expect(await marked.innerText()).toBe(await opened);
  }
});

test('figures never stand under another period', async ({ page, sandbox, expected }) => {
  expected.consoleErrors.push(/500/);
  await openReport(page, 'appraisals/top-performers');
  const total = page.locator('report-total.total .value');
  await expect(total).toHaveText(/\d/);
  const { faults } = sandbox.world;
  const broken = faults.add({ path: '/tolvan/reporting/aptopperformers', status: 500 });
  const period = page.getByLabel('Period');
  await period.selectOption('Last Year');
  await expect(page.getByText('The report could not be loaded')).toBeVisible();
  // A dash has to replace the total, since the old number would now stand under "Last Year".
  await expect(total).toHaveText('–');
  faults.remove(broken);

  await period.selectOption('Custom Range');
  await expect(page.getByText('Choose the dates')).toBeVisible();
  await expect(total).toBeHidden();
  // Leaves the field with Tab after filling it, as somebody typing would.
  const pick = async (field: string, date: string) => {
    await page.getByLabel(field, { exact: true }).fill(date);
    await page.getByLabel(field, { exact: true }).press('Tab');
  };
  await pick('Start Date', '03/20/2026');
  await pick('End Date', '03/10/2026');
  await expect(page.getByText('ends before it begins')).toBeVisible();
  // March 20 to March 10 is no range, so the count is taken while the complaint stands. Moving the
  // end to March 30 makes the range valid, and the count has to go up by one.
  const before = sandbox.world.journal.requests('aptopperformers', 'GET').length;
  await pick('End Date', '03/30/2026');
  await expect
    .poll(() => sandbox.world.journal.requests('aptopperformers', 'GET').length)
    .toBe(before + 1);
});

test('ticked appraisals are archived and can be brought back', async ({ page, expected }) => {
  // One of the pictures is gone.
  expected.consoleErrors.push(/404/);
  expected.unknownPaths.push(/missing.svg/);
  await openReport(page, 'valuations/mvda');
  const archive = page.getByRole('button', { name: 'Archive Selected' });
  await expect(archive).toBeDisabled();
  const first = rows(page).first();
  const text = await first.innerText();
  await first.getByRole('checkbox').click();
  // The archiving is kept unfinished, so that the list can be switched while it runs.
  const answer = await hold(page, /\/appraisals\/archive/);
  await archive.click();
  await expect(page.getByRole('button', { name: 'Archiving' })).toBeVisible();

  // It goes on for whoever turns to the other list at once.
  const showArchived = page.getByRole('checkbox', { name: 'Show Archived' });
  await showArchived.click();
  await expect(page.getByRole('button', { name: 'Unarchive' })).toBeDisabled();
  // The total is read before the reply is let go. If it says "of 7 entries", the list has to say
  // "of 8 entries." once the archiving is through.
  const [, before] = /of (\d+)/.exec(await page.getByText(/Showing/).innerText()) ?? [];
  answer();
  await expect(page.getByText('Archived Appraisal', { exact: true })).toBeVisible();
  await expect(page.getByText(`of ${Number(before) + 1} entries.`)).toBeVisible();

  await showArchived.click();
  await expect(archive).toBeDisabled();
  // The list is read again after the switch, so the text is polled until another appraisal than
  // the archived one stands on top.
  await expect.poll(() => first.innerText()).not.toBe(text);
  await showArchived.click();
  await first.getByRole('checkbox').click();
  await page.getByRole('button', { name: 'Unarchive' }).click();
  await expect(page.getByRole('button', { name: 'Unarchive' })).toBeDisabled();
});

test('only administrators see the figures of other dealerships', async ({ page, sandbox }) => {
  await openReport(page, 'admin/user-activity');
  await expect(page).toHaveURL('/reports/valuations/history');
  await expect(page.getByRole('tab', { name: 'Admin' })).toBeHidden();
  // Being sent elsewhere is not enough: the figures may not even have been asked for.
  expect(sandbox.world.journal.requests('reporting/useractivity', 'GET')).toEqual([]);
});
