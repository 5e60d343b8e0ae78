import { test as base, expect } from '@playwright/test';

const website = 'https://www.quorvane.example/';

const test = base.extend<{ answer: string }>({
  answer: ['true', { option: true }],
  page: async ({ page, answer }, use) => {
    const headers = { 'Access-Control-Allow-Origin': '*', 'Access-Control-Allow-Headers': '*' };
    await page.route(/\.example\//, (route) => route.fulfill({ body: '<p>page</p>', headers }));
    await page.route(/session_status/, (route) => route.fulfill({ body: answer, headers }));
    await page.goto(website);
    await use(page);
  },
});

const visitors = [
  { cookie: 'id_token_prod=Bearer abc', answer: 'true', lands: /app\..*auth\/login\?force=true$/ },
  { cookie: 'id_token_prod=Bearer abc', answer: 'false', lands: website },
  { cookie: 'my_id_token_prod=Bearer abc', answer: 'true', lands: website },
];

for (const { cookie, answer, lands } of visitors) {
  test.describe(`a visitor with ${cookie}, whose session is ${answer}`, () => {
    test.use({ answer });
    test(`lands on ${lands}`, async ({ page }) => {
      const asked: (string | undefined)[] = [];
      page.on('request', (request) => {
        if (request.method() === 'GET' && request.url().includes('session_status')) {
          asked.push(request.headers()['authorization']);
        }
      });
      await page.evaluate((text) => (document.cookie = text), cookie);
      await page.addScriptTag({ path: 'src/assets/js/marketing.js' });
      await page.waitForTimeout(200);
      await expect(page).toHaveURL(lands);
      expect(asked).toEqual(cookie.startsWith('id_token') ? ['Bearer abc'] : []);
    });
  });
}
