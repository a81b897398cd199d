/*
 * Tells the screenshot kit's client how to reach the chat screens that need taps. The ways build
 * on each other: the menu leads to the chat panel, and that leads to the messenger.
 */
import type { Page } from '@playwright/test';
import { offer, type Ways } from '../../../e2e/kit_client';

async function openMenu(page: Page): Promise<void> {
  const betting_assistance_chat = { enabled: true, base_url: 'https://assistant.example' };
  // The floating button depends on the edition's settings, so they are offered before it is
  // tapped.
  await offer(page, 'edition', {
    main_fab_button: { enabled: true, social_engine_chat: { enabled: true }, betting_assistance_chat },
  });
  await page.getByRole('button', { name: 'Live chat' }).tap();
}

async function openChat(page: Page): Promise<void> {
  await openMenu(page);
  await page.getByRole('button', { name: 'Chat', exact: true }).tap();
}

export const ways: Ways = {
  async EventChatPage(page, open) {
    await open('LivePage');
    // Hidden copies of the button can come first in the page, and a tap on one would wait in vain.
    await page.getByRole('button', { name: 'Match chat' }).filter({ visible: true }).first().tap();
  },
  ChatMenu: openMenu,
  ChatPanel: openChat,
  async MessengerPage(page) {
    await openChat(page);
    await page.frameLocator('iframe').getByRole('button', { name: 'Write to Ana' }).tap();
  },
};

export const rare = ['ChatMenu', 'ChatPanel', 'MessengerPage'];
