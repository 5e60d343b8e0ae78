import AxeBuilder from '@axe-core/playwright';
import type { Page } from '@playwright/test';

// Some colours are given, so is that phones can't zoom, and the column of photos has no heading.
const SET_ASIDE = ['color-contrast', 'meta-viewport', 'empty-table-header'];

/** What a screen reader stumbles over on the open page: each kind once, with its first place. */
export async function stumblingBlocks(page: Page): Promise<string[]> {
  const { violations } = await new AxeBuilder({ page })
    .options({ resultTypes: ['violations'] })
    .disableRules(SET_ASIDE)
    .setLegacyMode()
    // All rows and tiles are made alike.
    .exclude('generic-row:nth-of-type(n + 4)')
    .exclude('grid-tile-view > :nth-child(n + 4)')
    .analyze();
  return violations.map(({ id, nodes }) => `${id}: ${nodes[0]?.html}`);
}
