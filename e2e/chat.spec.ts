/*
 * Tests the chat in a real browser: unread counts, typing signs, search and archive, its place on
 * the screen, a broken connection and a refused start. What the user does goes through the page,
 * while the other side either uses a second browser context or speaks through the sandbox's world.
 * The exact unread numbers depend on the seeded conversations and on the order of steps within a
 * test.
 */
import type { Locator, Page, WebSocketRoute } from '@playwright/test';
import { memberOnly, say, type } from '../sandbox/core/conversations.ts';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { appraisals } from '../sandbox/seeds/appraisals.ts';
import { CHATS, CONSULTANT } from '../sandbox/seeds/chat.ts';
import { beUser, expect, logIn, test } from './fixtures.ts';

const HENRY = 'single@quorvane.test';

/**
 * Finds elements by their data-qa mark, so the tests don't depend on the wording or the styling.
 */
const part = (page: Page, name: string): Locator => page.locator(`[data-qa="${name}"]`);
const rows = (page: Page): Locator => part(page, 'channel-list-item');

/**
 * The icon opens and closes the chat alike, so this is meant for a closed one. It waits for the
 * icon's other look before going on.
 */
async function openChat(page: Page): Promise<void> {
  await part(page, 'chat-icon').click();
  await expect(part(page, 'chat-icon-clear')).toBeVisible();
}

/**
 * Doesn't check that the message went out; with a broken line the text stays in the field.
 */
async function write(page: Page, text: string): Promise<void> {
  await part(page, 'chat-input').fill(text);
  await part(page, 'chat-input').press('Enter');
}

test('two dealers talk about a vehicle', async ({ page, browser, baseURL, sandbox }) => {
  const context = await browser.newContext({ baseURL });
  const other = await context.newPage();
  // Both have to be logged in before the first message, so that the unread count is seen to change
  // without a reload.
  await Promise.all([logIn(page), logIn(other, 'single')]);
  await expect(part(page, 'chat-icon-unread')).toHaveText('4');

  await openChat(other);
  await rows(other).filter({ hasText: 'Is the price firm?' }).click();
  await write(other, 'Could you send a photo of the tires?');
  await expect(part(page, 'chat-icon-unread')).toHaveText('5');

  // Reading takes the marks away, answering reaches the other one.
  await openChat(page);
  await rows(page).filter({ hasText: 'a photo of the tires' }).click();
  // Down from 5 to 3: opening the conversation reads two messages, the one just sent and one from
  // before.
  await expect(part(page, 'chat-icon-unread')).toHaveText('3');
  const { world } = sandbox;
  const conversation = memberOnly(world, HENRY, CHATS.neverRead);
  type(world, conversation, HENRY, true);
  await expect(part(page, 'chat-typing')).toHaveText('Henry Osei is typing...');
  type(world, conversation, HENRY, false);
  await expect(part(page, 'chat-typing')).toHaveText('');
  await write(page, 'Here it is.');
  await expect(part(page, 'chat-input')).toHaveValue('');
  // Read on the other page, so the answer has really travelled through the server and isn't just
  // shown to its writer.
  await expect(part(other, 'chat-message-body').last()).toHaveText('Here it is.');
  await context.close();
});

test('only what was on the screen counts as read', async ({ page, sandbox }) => {
  await logIn(page);
  await openChat(page);
  const unread = part(page, 'chat-icon-unread');
  await rows(page).filter({ hasText: 'hold it until noon' }).click();
  await expect(part(page, 'chat-convo-row')).toHaveCount(3);
  // Still 4: the click has opened a choice of three conversations and no messages yet. Picking one
  // of them then takes two off.
  await expect(unread).toHaveText('4');
  await part(page, 'chat-convo-row').filter({ hasText: 'Renee' }).click();
  await expect(unread).toHaveText('2');

  // Whoever stands at the end stays there; whoever reads further up is left there.
  await part(page, 'chat-header-back-to-chat').click();
  // Two steps back, first to the choice of conversations and then to the full list.
  await part(page, 'chat-header-back-to-chat').click();
  await rows(page).filter({ hasText: 'Good, then I leave it as it is.' }).click();
  const { world } = sandbox;
  const messages = part(page, 'chat-messages');
  const conversation = memberOnly(world, CONSULTANT, CHATS.long);
  for (const text of ['One more thing', 'And another']) say(world, conversation, CONSULTANT, text);
  // The reader is at the end, so new messages scroll into view and count as read at once; the
  // unread count stays at 2.
  await expect(page.getByText('And another')).toBeInViewport();
  await expect(unread).toHaveText('2');
  // Moves the reader away from the end. The next message must then neither pull the list down nor
  // count as read, so the count goes up to 3.
  await messages.evaluate((list) => list.scrollTo({ top: 0 }));
  say(world, conversation, CONSULTANT, 'Are you there?');
  await expect(unread).toHaveText('3');
  await expect(page.getByText('Are you there?')).not.toBeInViewport();
  await write(page, 'Yes');
  // Writing an answer brings the reader back to the end, where the waiting message comes into view
  // and is read.
  await expect(page.getByText('Are you there?')).toBeInViewport();
  await expect(unread).toHaveText('2');
});

test('a conversation is found, archived and found again there', async ({ page, sandbox }) => {
  const { vin, year, make } = sandbox.world.use(appraisals).get(CASES.tradeDeskReview) ?? {};
  await logIn(page);
  await openChat(page);
  // Typed key by key, as a user would, with the make and the last six characters of the VIN, which
  // together have to leave one result.
  await page.locator('#chat-search-box-input').pressSequentially(`${make} ${vin?.slice(-6)}`);
  await expect(part(page, 'chat-searchBar-hasterm-translation')).toHaveText('1 Results');
  // Playwright refuses to click when a locator matches several elements, so this also needs the
  // single result checked above.
  await rows(page).click();
  await part(page, 'chat-header-toggle-dropdown-menu').click();
  await page.getByRole('button', { name: 'Archive', exact: true }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  // The search text is still in place, so the conversation just archived is now missing from the
  // results. The archive finds it with the same search.
  await expect(page.getByText('No matching records found')).toBeVisible();
  await part(page, 'chat-archive-bar-archived').click();
  await expect(rows(page)).toContainText(`${year} ${make}`);
});

test('on a phone, "Back" and links close the chat, which covers the page', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await beUser(page);
  await page.goto('/address-book/contacts');
  const contact = page.locator('ab-contact-row').first();
  await contact.getByRole('button').click();
  const chat = page.locator('chat-window');
  await part(page, 'chat-icon').click();
  await expect(chat).toBeVisible();
  await page.goBack();
  await expect(chat).toBeHidden();
  // The first step back closes the chat alone. The contact list is still hidden, because the page
  // under the chat hasn't moved; the second step brings it back.
  await expect(contact).toBeHidden();
  await page.goBack();
  await expect(contact).toBeVisible();

  await part(page, 'chat-icon').click();
  await rows(page).filter({ hasText: 'hold it until noon' }).click();
  await part(page, 'chat-view-listing').click();
  await expect(page).toHaveURL(/marketplace/);
  // Following a link inside the chat has to close it too, or it would cover the page the link
  // leads to.
  await expect(chat).toBeHidden();
});

test('the chat and the bar for selected rows leave each other room', async ({ page }) => {
  await logIn(page);
  await openChat(page);
  await page.locator('generic-grid grid-checkbox').nth(1).click();
  await part(page, 'chat-icon').click();
  await expect(part(page, 'chat-icon-clear')).toBeHidden();
  const archive = page.getByRole('button', { name: 'Archive', exact: true });
  const { width = 0, height = 0 } = (await archive.boundingBox()) ?? {};
  // A trial click runs Playwright's checks without pressing, including whether something else
  // covers the point. The point lies 4 pixels from the right edge at half height: for a button of
  // 80 by 32 that is 76, 16.
  await archive.click({ trial: true, position: { x: width - 4, y: height / 2 } });
});

test('what is written while the line is broken gets lost on neither side', async ({
  page,
  sandbox,
  expected,
}) => {
  // The errors that the cut line brings about in the console are announced beforehand, so that
  // they count as expected.
  expected.consoleErrors.push(/No connection/, /CLOSING or CLOSED/);
  let cut = () => {};
  let isBroken = false;
  // Set before the login, because a route applies to connections opened after it.
  await page.routeWebSocket(/\/conversations$/, (line: WebSocketRoute) => {
    // While the line is broken, each new attempt to connect is closed at once, so the chat can't
    // recover too early.
    if (isBroken) return void line.close();
    const server = line.connectToServer();
    // Replaced with each new connection, so a cut hits the latest one. Both ends are closed, the
    // page's and the server's.
    cut = () => {
      void line.close();
      void server.close();
    };
  });
  await logIn(page);
  await openChat(page);
  await rows(page).filter({ hasText: 'Is the price firm?' }).click();
  await expect(part(page, 'chat-input')).toBeEnabled();

  // The flag goes first. The other way round, a quick new connection could slip through between
  // the two lines.
  isBroken = true;
  cut();
  await write(page, 'It is.');
  // A message that couldn't be sent stays in the field for another try instead of vanishing.
  await expect(part(page, 'chat-input')).toHaveValue('It is.');
  const conversation = memberOnly(sandbox.world, HENRY, CHATS.neverRead);
  // Said while the page can't hear it, so it can only appear by being caught up on once the line
  // is back.
  say(sandbox.world, conversation, HENRY, 'Hello?');
  isBroken = false;
  await expect(part(page, 'chat-message-body').last()).toHaveText('Hello?');
  // Sends the text kept in the field, without typing it again.
  await part(page, 'chat-input').press('Enter');
  await expect(part(page, 'chat-message-body').last()).toHaveText('It is.');
});

test('a consultant is asked from the appraisal, or the refusal is shown', async ({
  page,
  expected,
}) => {
  expected.consoleErrors.push(/Chat Error Handled/, /status( of|:) 500/);
  await beUser(page);
  await page.goto(`/appraisal/${CASES.detailed}`);
  // Fails one request and then steps aside, so the second attempt below reaches the sandbox.
  await page.route('**/tolvan/chat/initiate/*', (route) => route.fulfill({ status: 500 }), {
    times: 1,
  });
  await page.getByRole('button', { name: 'Start chat with an Inventory Consultant' }).click();
  await expect(part(page, 'chat-error-code')).toHaveText('reference error code: fe.CTBOC');

  await part(page, 'chat-header-back-to-chat').click();
  await part(page, 'start-appraisal-chat-button').click();
  await expect(part(page, 'chat-other-person')).toHaveText('Inventory Consultant - ONLINE');
  await write(page, 'Is there any room?');
  await expect(part(page, 'chat-message-body').last()).toHaveText('Is there any room?');
});
