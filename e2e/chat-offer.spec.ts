/*
 * Checks that a request in the chat of an open appraisal leads to a raised offer, shown in the
 * chat and on the page. Another member's message with an adjustment of its own is put in first,
 * straight through the sandbox.
 */
import { memberOnly, say } from '../sandbox/core/conversations.ts';
import { CASES } from '../sandbox/seeds/appraisal-cases.ts';
import { CHATS } from '../sandbox/seeds/chat.ts';
import { beUser, expect, test } from './fixtures.ts';

const MANAGER = 'manager@quorvane.test';

test('a consultant raises the price of the open appraisal, and nobody else can', async ({
  page,
  sandbox,
}) => {
  await beUser(page);
  await page.goto(`/appraisal/${CASES.tradeDeskReview}`);
  await page.getByRole('button', { name: 'Start chat with' }).click();
  const chat = page.locator('chat-window');
  await expect(chat).toContainText('What did they offer?');

  const { world } = sandbox;
  const dealer = memberOnly(world, MANAGER, CHATS.buying);
  say(world, dealer, 'tavren@quorvane.test', 'Take less!', { adjustment: -9000, noteId: 1 });
  await chat.getByPlaceholder('Write a reply...').fill('They offer 300 more.');
  await page.keyboard.press('Enter');
  await expect(chat).toContainText('adjusted the offer price to');
  // The raise expected is $250, neither the 300 that was typed nor the -9000 of the other dealer.
  await expect(page.getByText('Inventory Consultant increased offer +$250')).toBeVisible();
});
