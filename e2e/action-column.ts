import type { Page } from '@playwright/test';

/** The actions beside a vehicle. */
export const column = (page: Page) => page.locator('dynamic-actions-navigation');

export const button = (page: Page, name: string) =>
  column(page).getByRole('button', { name, exact: true });

/** Its name grows by a mark once it has failed. */
export const action = (page: Page, name: string) => column(page).getByRole('button', { name });

export async function confirmDetails(page: Page) {
  for (const name of ['Trim:', 'Odometer:', 'Condition Disclosures:']) {
    await column(page).getByRole('checkbox', { name }).click();
  }
}
