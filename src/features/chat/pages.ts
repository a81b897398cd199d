/*
 * Ties the names of the chat pages to the types of their arguments and to dynamic imports, so that
 * a page's code loads on demand. `EventChatPage` is offered under the same `showChat` test that
 * its button uses.
 */
import { offeredIf, type PageEntries, reopened } from '@/navigation/pages';
import type { FabItemModel } from './floating/fab_items';
import { showChat } from './shared/show_chat';
import type { MessengerPageProps } from './social/messenger_page';

/**
 * Merges into the navigation module's own `Pages` interface. The names are the same as the keys of
 * `pages` below.
 */
declare module '@/navigation/pages' {
  interface Pages {
    ChatPage: () => void;
    ChatMenu: () => void;
    ChatPanel: (args: Pick<FabItemModel, 'view'>) => void;
    MessengerPage: (args: MessengerPageProps) => void;
    EventChatPage: (args: { gameId: number }) => void;
  }
}

export const pages: PageEntries = {
  ChatPage: reopened(() => import('./presentation/chat_page')),
  ChatMenu: () => import('./floating/chat_menu'),
  ChatPanel: () => import('./floating/chat_panel'),
  MessengerPage: () => import('./social/messenger_page'),
  ...offeredIf(showChat, { EventChatPage: reopened(() => import('./social/event_chat_page'), 'gameId') }),
};
