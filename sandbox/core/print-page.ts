import { chromium } from 'playwright-core';

/** Opens a page as a fresh visitor, hands it the records that it draws, and prints it once it is ready. */
export async function printPage(address: string, cache: unknown): Promise<Uint8Array> {
  const browser = await chromium.launch({
    executablePath: process.env['BRONTIDE_BROWSER'] || undefined,
  });
  try {
    const page = await browser.newPage({ viewport: { width: 1100, height: 1400 } });
    await page.addInitScript((record) => {
      addEventListener('DOMContentLoaded', () =>
        (window as { setBrontideCache?: (cache: unknown) => void }).setBrontideCache?.(record),
      );
    }, cache);
    await page.goto(address);
    await page.waitForSelector('[data-printable]', { state: 'attached', timeout: 20_000 });
    await page.waitForLoadState('networkidle');
    const margin = { top: '12mm', bottom: '12mm', left: '12mm', right: '12mm' };
    return await page.pdf({ format: 'Letter', printBackground: true, margin });
  } finally {
    await browser.close();
  }
}
