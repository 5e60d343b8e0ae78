/*
 * Drives the application through its start: browser check, time zone prompt, deep links, sidebar,
 * and scripts that can't be loaded. The tests stand alone and share no state beyond the fixtures.
 * They follow one pattern: first the surroundings are prepared (user agent, host name, init
 * script, screen size or a route that answers 404), then the page is opened or used, and the
 * visible result is awaited. What has to be in place before the page's own scripts run is set up
 * before logging in.
 */
import { expect, logIn, test } from './fixtures.ts';

// What the application does at its start is tested here.
test.use({ fresh: true });

declare global {
  interface Window {
    nativeShell?: object;
    opened?: string[];
  }
}

test('the page turns old browsers away and follows the edition', async ({ browser, sandbox }) => {
  // A page taken straight from the browser gets a context of its own, so neither this user agent
  // nor its storage reaches the next page. The test has to close it itself.
  const old = await browser.newPage({ userAgent: 'Mozilla/5.0 (Windows NT 10.0; Trident/7.0)' });
  await old.goto(sandbox.url);
  await expect(old).toHaveURL(/error\/unsupported-browser/);
  await expect(old.getByRole('heading')).toHaveText('Browser not supported');
  await old.close();

  const page = await browser.newPage();
  await page.goto(sandbox.url.replace('localhost', 'tavren.localhost'));
  await expect(page).toHaveTitle('Tavren');
  await expect(page.locator('link[rel=icon]')).toHaveAttribute('href', /favicons\/tavren/);
  await page.goto(`${sandbox.url}/error/unsupported-browser`);
  await expect(page.getByRole('heading')).toHaveText('Browser not supported');
  await page.close();
});

test('somebody who travels is asked about the time zone until it fits', async ({ page }) => {
  await logIn(page, 'traveller');
  const prompt = page.locator('timezone-prompt-change');
  const change = prompt.getByRole('button', { name: 'Yes, change it' });
  await expect(prompt).toContainText('Current: Pacific/Auckland');

  await prompt.locator('select').selectOption('Pacific/Auckland');
  await expect(change).toHaveAttribute('aria-disabled', 'true');
  await prompt.locator('select').selectOption('America/New_York');
  await change.click();
  await expect(page.locator('notification')).toHaveText('Time zone saved');

  await page.reload();
  // A count of 0 would also be met by a page that has drawn nothing yet, so the sidebar is awaited
  // first.
  await expect(page.locator('sidebar')).toBeVisible();
  await expect(prompt).toHaveCount(0);
});

test('a deep link that wakes the phone app opens its page', async ({ page }) => {
  // Init scripts run ahead of the page's own scripts, so the shell is there when the application
  // starts. A full load would run this again and refill the links. The first session, after
  // deviceready, takes '/report/archived'; the second, after resume, takes '/inventory-list'.
  await page.addInitScript(() => {
    window.opened = [];
    const links = ['/report/archived', '/inventory-list'];
    window.nativeShell = {
      device: { platform: 'iOS', model: 'Phone', serial: '1' },
      openInSystemBrowser: (address: string) => window.opened?.push(address),
      deepLinks: { startSession: async () => ({ $deeplink_path: links.shift() }) },
    };
  });
  await logIn(page);
  await expect(page.locator('sidebar')).toBeVisible();
  await page.evaluate(() => document.dispatchEvent(new Event('deviceready')));
  await expect(page).toHaveURL(/report\/archived/);
  await page.evaluate(() => document.dispatchEvent(new Event('resume')));
  await expect(page).toHaveURL(/inventory-list/);
});

test('on a low screen the sidebar scrolls entry by entry', async ({ page }) => {
  await page.setViewportSize({ width: 1440, height: 560 });
  await logIn(page);
  const frame = page.locator('intersection-frame');
  const [up, down] = [frame.locator('> header'), frame.locator('> footer')];
  const last = frame.locator('[intersectionItem]').last();
  await expect(down).toBeVisible();
  await expect(up).toBeHidden();
  await expect(last).toHaveCSS('opacity', '0');

  // The last press takes the arrow away, sometimes before the entry has appeared.
  await expect(async () => {
    // The arrow can vanish between the look and the click. The short timeout then ends the
    // attempt, and toPass starts another.
    if (await down.isVisible()) await down.click({ timeout: 1000 });
    await expect(last).toHaveCSS('opacity', '1', { timeout: 300 });
  }).toPass({ intervals: [50] });
  await expect(down).toBeHidden();
  await expect(up).toBeVisible();
});

test('an entry whose code is gone after a release opens its page all the same', async ({
  page,
  expected,
}) => {
  expected.consoleErrors.push(/404/, /dynamically imported module/);
  await logIn(page);
  const entry = page.getByRole('link', { name: 'Inventory' });
  // It comes last; code that it misses would open the present page anew.
  await expect(page.locator('chat-icon button')).toBeVisible();
  // Scripts get a 404 until a navigation request is seen, after which they load normally. Were the
  // flag not turned, the reopened page would lack its scripts too. Listening starts after logging
  // in, so that earlier navigations don't count.
  let isOldPage = true;
  page.on('request', (request) => {
    if (request.isNavigationRequest()) isOldPage = false;
  });
  await page.route('**/*.js', (route) =>
    isOldPage ? route.fulfill({ status: 404 }) : route.continue(),
  );
  await entry.click();
  await expect(page.getByRole('heading', { name: 'Inventory' })).toBeVisible();
});

test('a page is opened anew when a piece of it is gone after a release', async ({
  page,
  expected,
}) => {
  expected.consoleErrors.push(/404/, /NG0750/);
  await logIn(page);
  // One request fails and the next goes through, so opening the page a second time can succeed.
  await page.route('**/appraisal-column-*.js', (route) => route.fulfill({ status: 404 }), {
    times: 1,
  });
  await page.locator('generic-row').first().click();
  await expect(page.locator('dynamic-actions-navigation')).toBeVisible();
});

test('the sidebar marks the list of the address, whichever was shown before', async ({ page }) => {
  await logIn(page);
  // Expecting a single text needs exactly one match, so a second marked entry would fail the test
  // as well.
  const marked = page.locator('sidebar [aria-current=page]');
  await expect(marked).toHaveText('Appraisals');
  await page.goto('/report/prospects');
  await expect(marked).toHaveText('Prospects');
});
