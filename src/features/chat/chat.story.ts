/*
 * Plays the chats through a real page against the sandbox: the help chat, the floating button with
 * its two chats, the chat of a match, and help services that run as a script. Tests change the
 * sandbox's documents before the page opens, since the client has to find the settings when it
 * starts. What happens inside a chat is checked through iframes. Frame locators look their frame
 * up again at each use, so one constant serves after reloads and for a later chat.
 */
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import type { Sandbox } from '../../../sandbox/core/sandbox';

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
  await expect(chat.getByText('We are looking into')).toBeVisible();
  await page.reload();
  await expect(chat.getByText('Where is my bonus?')).toBeVisible();
  // The prefix shows that the talk's token is stored among the things that belong to the player.
  expect(await page.evaluate(() => Object.keys(localStorage))).toContain('player.chat_conversation');
});

test('the floating button opens the chats of players, and an assistant that fills the slip but places no bet', async ({
  page,
  sandbox,
}) => {
  // Has to be in place before logIn and goto, so that the page loads with both chats on offer. The
  // assistant's page comes from the sandbox's origin for frames.
  sandbox.documents.edition.main_fab_button = {
    enabled: true,
    social_engine_chat: { enabled: true },
    betting_assistance_chat: {
      enabled: true,
      base_url: `${sandbox.framesOrigin}/assistant`,
      token: { default: 'sandbox' },
    },
  };
  await logIn(page, sandbox, { is_verified: true });
  await page.goto('/');
  const button = page.getByRole('button', { name: 'Live chat' });
  await button.tap();
  // Without exact, 'Chat' would also match other buttons whose names contain the word, such as
  // 'Live chat'.
  await page.getByRole('button', { name: 'Chat', exact: true }).tap();
  const chat = page.frameLocator('iframe');
  await expect(chat.getByText('You are in.')).toBeVisible();
  await chat.getByRole('button', { name: 'Write to Ana' }).click();
  // The talk with Ana stands in a frame of its own, so the last iframe is taken instead of the one
  // that holds the chat.
  await expect(page.frameLocator('iframe').last().getByText('Ana: Hi!')).toBeVisible();
  await page.goBack();
  await page.getByRole('dialog', { name: 'Chat' }).getByRole('button', { name: 'Close' }).tap();
  // Both frames must be gone before the assistant opens, or the locators below could find one that
  // is left over.
  await expect(page.locator('iframe')).toHaveCount(0);

  await button.tap();
  await page.getByRole('button', { name: 'Betting assistant' }).tap();
  // The assistant is a frame within the frame: the outer page runs the script, and the inner one
  // holds the talk.
  const talk = chat.frameLocator('iframe');
  await expect(talk.getByText('Shall I put')).toBeVisible();
  // The phone's keyboard comes up.
  await page.setViewportSize({ width: 360, height: 330 });
  // A ratio of 1 asks for the whole text box to be in view in the 330 pixels that the keyboard
  // leaves.
  await expect(talk.getByRole('textbox')).toBeInViewport({ ratio: 1 });
  await talk.getByRole('textbox').fill('Yes');
  await talk.getByRole('button', { name: 'Send' }).tap();
  await expect(talk.getByText('It is on your slip.')).toBeVisible();
  await talk.getByRole('button', { name: 'Leave the chat' }).tap();
  await expect(page.locator('iframe')).toHaveCount(0);
  // The 1 in the button's name is the selection that the assistant added. It is on the slip, not
  // placed as a bet.
  await expect(page.getByRole('button', { name: 'Bet slip, 1' })).toBeVisible();
});

test('each game has a chat for those with an account', async ({ page, sandbox }) => {
  await page.goto('/#/LivePage');
  await page.getByRole('button', { name: 'Match chat' }).first().tap();
  // The first visit is a guest's, who gets a notice in place of the chat. The same tap after
  // logging in opens it.
  await expect(page.getByRole('alertdialog')).toContainText('This is for players with an account.');
  await logIn(page, sandbox);
  await page.goto('/#/LivePage');
  await page.getByRole('button', { name: 'Match chat' }).first().tap();
  const joined = page.frameLocator('iframe').getByText('You are in.');
  await expect(joined).toBeVisible();
  // Phones reload a client that was out of sight.
  await page.reload();
  await expect(joined).toBeVisible();
});

/**
 * Puts one service into the app settings and keeps the rest of them. Call it before goto, as the
 * page reads its settings while loading.
 */
const offerHelp = ({ documents }: Sandbox, service: object) => {
  const liveChat = { enabled: true, ...service };
  documents.settings.app = { ...(documents.settings.app as object), liveChat };
};

test('a help chat that is only a script runs where it reaches nothing', async ({ page, sandbox }) => {
  offerHelp(sandbox, { intercom: { appId: '7' } });
  await page.goto('/#/ChatPage');
  const chat = page.frameLocator('iframe');
  await expect(chat.getByRole('heading', { name: 'Hello guest' })).toBeVisible();
  const frame = page.frames().find((one) => one.url().endsWith('/chat.html'));
  // A frame with an opaque origin reports 'null'. It shares no origin with the client, so the
  // service's script can't read the client's storage.
  expect(await frame?.evaluate(() => self.origin)).toBe('null');
  await chat.getByRole('button', { name: 'Leave the chat' }).click();
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('a help chat whose script never comes says so', async ({ page, sandbox }) => {
  offerHelp(sandbox, { intercom: { appId: '7' } });
  // The route handler neither answers nor aborts, so the request for the script hangs. The promise
  // tells that it was made.
  const asked = new Promise<void>((resolve) => void page.route('**/chat_scripts/**', () => resolve()));
  // The clock is installed before the page loads, so that the page's timers are already the ones
  // under control.
  await page.clock.install();
  await page.goto('/#/ChatPage');
  // Time may move only once the script has been asked for, or the wait could run out before it
  // began. Then 26 seconds pass at once.
  await asked;
  await page.clock.runFor(26_000);
  await expect(page.getByText('An ad blocker may be the reason.')).toBeVisible();
});

test('a help chat that can’t open has no button', async ({ page, sandbox }) => {
  offerHelp(sandbox, { zendesk: {} });
  // Without a key no page is found for the service, and so there is nothing for a button to open.
  await page.goto('/');
  await page.getByRole('button', { name: /^More(, \d+)?$/ }).tap();
  // Waits until the menu is there. A hidden 'Live chat' would prove nothing while the menu was
  // still closed.
  await expect(page.getByRole('button', { name: 'Settings' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Live chat' })).toBeHidden();
});
