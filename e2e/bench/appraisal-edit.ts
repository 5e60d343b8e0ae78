import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/server.ts';
import { CASES } from '../../sandbox/seeds/appraisal-cases.ts';
import { appraisals } from '../../sandbox/seeds/appraisals.ts';

const DAMAGES = 40;
const EDITS = 30;
/** A save waits half a second, its prices follow. */
const UNTIL_SAVED = 2_000;
/** Milliseconds: so quick that no pause in typing comes in between. */
const BETWEEN_EDITS = 20;
const KEYS = 'keys-panel adjustment-item';

/** An appraisal with a long list of damages, its whole page following it. */
export async function openDamaged(page: Page, sandbox: Sandbox): Promise<void> {
  const appraisal = sandbox.world.use(appraisals).get(CASES.detailed);
  const damages = appraisal?.defect_list ?? [];
  if (!appraisal || !damages.length) throw new Error('The appraisal has no damages to repeat.');
  appraisal.defect_list = Array.from({ length: DAMAGES }, (_, index) =>
    structuredClone(damages[index % damages.length]!),
  );
  await page.goto(`${sandbox.url}/appraisal/${CASES.detailed}`);
  await page.locator(KEYS).first().waitFor();
  await page.waitForLoadState('networkidle');
}

/** Milliseconds until every follower of the appraisal has heard of an edit and of its prices. */
export function timeEdit(page: Page): Promise<number> {
  return page.evaluate(
    ([selector, count]) => {
      const keys = [...document.querySelectorAll<HTMLElement>(selector)];
      const times = Array.from({ length: count }, (_, index) => {
        const begun = performance.now();
        keys[index % 2]?.click();
        return performance.now() - begun;
      });
      return times.sort((a, b) => a - b)[Math.floor(count / 2)] ?? Infinity;
    },
    [KEYS, EDITS] as const,
  );
}

/** How many saves and pricing calls follow so many edits in a row. */
export async function countSaves(page: Page, sandbox: Sandbox, edits: number): Promise<number> {
  const { journal } = sandbox.world;
  await page.waitForTimeout(UNTIL_SAVED);
  journal.clear();
  // In the page, so that they stay quick on a busy machine.
  await page.evaluate(
    async ([selector, count, pause]) => {
      const keys = [...document.querySelectorAll<HTMLElement>(selector)];
      for (let edit = 0; edit < count; edit++) {
        keys[edit % 2]?.click();
        await new Promise((resolve) => setTimeout(resolve, pause));
      }
    },
    [KEYS, edits, BETWEEN_EDITS] as const,
  );
  await page.waitForTimeout(UNTIL_SAVED);
  const saves = journal.requests(`quorprice/appraisal/${CASES.detailed}`, 'PUT').length;
  const prices = journal.requests('pricing-test', 'POST').length;
  if (!saves || !prices) throw new Error('The edit was not saved.');
  return saves + prices;
}
