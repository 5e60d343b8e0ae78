/*
 * Prepares the list of appraisals for a benchmark and times it while a page is turned and while it
 * is scrolled. openWithAllColumns expects the page to be on the list already and gives it its
 * widest form; the other two put observers into the page, act on it from outside, and then read
 * the results that were left on window.
 */
import type { Page } from '@playwright/test';

const ROWS = 'api/brontide/reporting/appraisals';
const COLUMN_COUNT = 43;

/** The list of active appraisals with every column that there is, as if the user had chosen them. */
export async function openWithAllColumns(page: Page): Promise<void> {
  await page.locator('generic-row').first().waitFor();
  await page.evaluate(() => {
    const prefix = 'appraisalListGridControls';
    const key = Object.keys(localStorage).find((name) => name.startsWith(prefix)) ?? prefix;
    const ids =
      'selection_checkbox photo source year make model style vin odometer disposition age history ' +
      'customer_name customer_phone customer_email sales_rep sales_rep_email sales_rep_phone ' +
      'sales_rep_role dealership dealer_location vehicle_location last_updated value id type ' +
      'pricing_type properties mobile_details compact_details mobile_row logistics_status market ' +
      'trade target_retail service_date service_order_number service_reason partner_type ' +
      'cross_shop appraisalDate status tags';
    const columns = { desktop: ids.split(' ') };
    // parseInt takes the number that follows the prefix: a key ending in 12|active gives
    // gridColumnPreferences12.
    localStorage.setItem(
      `gridColumnPreferences${parseInt(key.slice(prefix.length))}`,
      JSON.stringify({ 'appraisalListGrid|active': { columns } }),
    );
  });
  await page.reload();
  await page.locator('generic-row').first().waitFor();
  const count = await page.locator('[role=columnheader]').count();
  // Makes sure that the stored preferences were taken up, since fewer columns would give times
  // that can't be compared.
  if (count !== COLUMN_COUNT) throw new Error(`The list shows ${count} columns.`);
  await page.waitForTimeout(1_500);
}

/** Milliseconds from the reply with another page until its rows in sight are painted. */
export async function turnPage(page: Page, direction: 'Next' | 'Previous'): Promise<number> {
  await page.evaluate(() => {
    const first = () => document.querySelector('generic-row')?.getAttribute('data-id');
    const former = first();
    const painted = new Promise<number>((resolve) => {
      const observer = new MutationObserver(() => {
        // The page counts as turned once the first row has another id and 50 rows are there, so
        // the page turned to must hold at least 50 appraisals.
        if (first() === former || document.querySelectorAll('generic-row').length < 50) return;
        observer.disconnect();
        // An animation frame runs before painting; the timeout set in it runs after, which is the
        // moment wanted.
        requestAnimationFrame(() => setTimeout(() => resolve(performance.now())));
      });
      observer.observe(document.body, { childList: true, subtree: true });
    });
    performance.clearResourceTimings();
    // Kept on window and not returned, as evaluate would wait for a returned promise and the click
    // would never come.
    Object.assign(window, { painted });
  });
  await page.getByLabel(`${direction} page`).click();
  return page.evaluate(async (path) => {
    const end = await (window as unknown as { painted: Promise<number> }).painted;
    const replies = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    // Both times count from the same origin: rows painted at 5230 after a reply that ended at 5110
    // make 120.
    return end - (replies.findLast(({ name }) => name.includes(path))?.responseEnd ?? 0);
  }, ROWS);
}

/** The longest task in milliseconds while the list is scrolled down and up; 0 when all are short. */
export async function scrollThrough(page: Page): Promise<number> {
  await page.evaluate(() => {
    const tasks: number[] = [];
    new PerformanceObserver((list) =>
      tasks.push(...list.getEntries().map(({ duration }) => duration)),
    ).observe({ type: 'longtask' });
    Object.assign(window, { tasks });
  });
  await page.locator('generic-row').nth(3).hover();
  for (const distance of [150, -150]) {
    for (let step = 0; step < 30; step++) {
      await page.mouse.wheel(0, distance);
      await page.waitForTimeout(16);
    }
  }
  await page.waitForTimeout(200);
  // The leading 0 serves an empty list, for which Math.max would give -Infinity.
  return page.evaluate(() => Math.max(0, ...(window as unknown as { tasks: number[] }).tasks));
}
