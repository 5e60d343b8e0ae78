// npm run picture: draws docs/appraisal.png, an appraisal on a desk and on a phone.
import { chromium, type Browser } from '@playwright/test';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { startSandbox } from '../sandbox/server.ts';
import { logIn } from './fixtures.ts';

/**
 * The first argument of the command goes to the sandbox as its app, and is undefined when none is
 * given. The sandbox runs in the time zone that the pages below are given, so that both sides
 * agree on what day it is.
 */
const sandbox = await startSandbox({ app: process.argv[2], timezone: 'America/New_York' });
const browser = await chromium.launch({
  executablePath: process.env['BRONTIDE_BROWSER'] || undefined,
});

/**
 * Opens a page of its own for one screen size, logs in there and hands the picture back as a data
 * URL. The page that puts the pictures together can then show them without a server or a file.
 */
async function photograph(onto: Browser, width: number, height: number): Promise<string> {
  const page = await onto.newPage({
    baseURL: sandbox.url,
    viewport: { width, height },
    deviceScaleFactor: 1.5,
    locale: 'en-US',
    timezoneId: 'America/New_York',
  });
  await logIn(page);
  await page.goto(`/appraisal/${CASES.detailed}`);
  await page.locator('price-bar .price').first().waitFor();
  await page.waitForLoadState('networkidle');
  // On a busy machine these come long after the page.
  await page.getByRole('button', { name: 'Start a chat now' }).waitFor();
  await page.waitForFunction(() => !document.querySelector('price-bar simple-spinner'));
  const picture = await page.screenshot({ animations: 'disabled' });
  await page.close();
  return `data:image/png;base64,${picture.toString('base64')}`;
}

const desk = await photograph(browser, 1440, 900);
const phone = await photograph(browser, 390, 844);
const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
// At 1024 pixels wide the desk picture is 640 high and ends at x 1056. The phone with its border
// starts at 976, so it covers 80 pixels of the desk, and lies on top because it comes later.
await page.setContent(`
  <style>
    body { position: relative; margin: 0; width: 1280px; height: 720px; background: #e9edf2 }
    img { position: absolute; border-radius: 8px; box-shadow: 0 8px 32px #14304f40 }
    .desk { top: 32px; left: 32px; width: 1024px }
    .phone { right: 32px; bottom: 32px; width: 260px; border: 6px solid #1f2933; border-radius: 24px }
  </style>
  <img class="desk" src="${desk}"><img class="phone" src="${phone}">`);
await page.screenshot({ path: 'docs/appraisal.png' });
await browser.close();
await sandbox.close();
