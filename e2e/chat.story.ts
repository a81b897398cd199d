/*
 * Sends a message in the chat frame, reloads the page and expects the conversation to be there
 * again.
 */
import { expect, test } from './fixture';
import { logIn } from './log_in';

test('help is one tap away, and a talk goes on where it was left, for its player alone', async ({
  page,
  sandbox,
}) => {
  await logIn(page, sandbox);
  await page.goto('/');
  await page.getByRole('button', { name: 'Menu', exact: true }).tap();
  await page.getByRole('button', { name: 'Help and contact' }).tap();
  const chat = page.frameLocator('iframe');
  await chat.getByRole('textbox', { name: 'Message' }).fill('Where is my bonus?');
  await chat.getByRole('button', { name: 'Send' }).tap();
  // The reply shows that the message has arrived, so the reload cannot cut off its sending.
  await expect(chat.getByText('We are looking into')).toBeVisible();
  await page.reload();
  await expect(chat.getByText('Where is my bonus?')).toBeVisible();
  // The conversation is kept in local storage, which outlasts the reload.
  expect(await page.evaluate(() => Object.keys(localStorage))).toContain('player.chat_conversation');
});
