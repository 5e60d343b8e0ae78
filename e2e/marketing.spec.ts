/*
 * Runs the marketing script on a made-up website and checks whether it sends the visitor to the
 * login of the app. Every request to the example domains is answered by the test itself, so no
 * server is needed. Each visitor combines a cookie with the answer of the session check. The test
 * compares the final address, the pages opened and the authorization sent.
 */
import { test as base, expect, type Request } from '@playwright/test';

const website = 'https://www.quorvane.example/';

const test = base.extend<{ answer: string }>({
  answer: ['true', { option: true }],
  page: async ({ page, answer }, use) => {
    const headers = { 'Access-Control-Allow-Origin': '*', 'Access-Control-Allow-Headers': '*' };
    await page.route(/\.example\//, (route) => route.fulfill({ body: '<p>page</p>', headers }));
    // Playwright asks the route added last first, so this one takes the session check before the
    // general one above can answer it with a page.
    await page.route(/session_status/, (route) => route.fulfill({ body: answer, headers }));
    await page.goto(website);
    await use(page);
  },
});

/**
 * A call to another origin with an authorization header may be preceded by an OPTIONS request to
 * the same address, which must not count.
 */
const isStatusCall = (request: Request) =>
  request.method() === 'GET' && request.url().includes('session_status');

/**
 * The last cookie's name merely ends in the right one. The script has to compare whole names, so
 * it must neither ask nor redirect.
 */
const visitors = [
  { cookie: 'id_token_prod=Bearer abc', answer: 'true', lands: /app\..*auth\/login\?force=true$/ },
  { cookie: 'id_token_prod=Bearer abc', answer: 'false', lands: website },
  { cookie: 'my_id_token_prod=Bearer abc', answer: 'true', lands: website },
];

for (const { cookie, answer, lands } of visitors) {
  test.describe(`a visitor with ${cookie}, whose session is ${answer}`, () => {
    test.use({ answer });
    test(`lands on ${lands}`, async ({ page }) => {
      const hasSession = cookie.startsWith('id_token');
      const asked: (string | undefined)[] = [];
      const opened: string[] = [];
      page.on('request', (request) => {
        if (request.isNavigationRequest()) opened.push(request.url());
        if (isStatusCall(request)) asked.push(request.headers()['authorization']);
      });
      // The waiting begins before the script is added, as a quick response could otherwise slip by
      // unnoticed.
      const answered = hasSession
        ? page.waitForResponse((response) => isStatusCall(response.request()))
        : null;
      await page.evaluate((text) => (document.cookie = text), cookie);
      await page.addScriptTag({ path: 'src/assets/js/marketing.js' });
      await (await answered)?.finished();
      // Whatever the script goes on to do, it has begun before this is through.
      await page.evaluate(() => fetch('/').then(() => undefined)).catch(() => undefined);
      await expect(page).toHaveURL(lands);
      // The website was opened before the listener existed, so staying there counts 0 and the
      // redirect counts 1.
      expect(opened).toHaveLength(lands === website ? 0 : 1);
      expect(asked).toEqual(hasSession ? ['Bearer abc'] : []);
    });
  });
}
