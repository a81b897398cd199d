/*
 * Describes the messages section of the account: its icon, its title and three pages, each with a
 * view that is imported on demand. Only the inbox has news, the unread count of
 * InboxMessagesProvider.
 */
import { type AccountPages, newsOf } from '@/features/profile/shared/account_pages';
import { MainNavigator } from '@/navigation/main_navigator';
import { InboxMessagesProvider } from './shared/messages_provider';

export const accountPages: AccountPages = {
  messages: {
    icon: 'mail',
    title: 'ACCOUNT_NAVIGATION.MY_MESSAGES',
    // The key of the page, such as 'sent', travels as a parameter of MessagesPage.
    open: (page) => MainNavigator.push('MessagesPage', { page }),
    pages: {
      inbox: {
        title: 'MESSAGES.INBOX_TAB.TITLE',
        // Inbox and Sent come from the same module.
        view: () => import('./presentation/message_list_view').then(({ Inbox }) => Inbox),
        news: newsOf(InboxMessagesProvider, ({ unreadCount }) => unreadCount),
        isAlwaysFound: true,
      },
      sent: {
        title: 'MESSAGES.SENT_TAB.TITLE',
        view: () => import('./presentation/message_list_view').then(({ Sent }) => Sent),
        isAlwaysFound: true,
      },
      new: {
        title: 'MESSAGES.NEW_MESSAGE_TAB.TITLE',
        view: () => import('./presentation/new_message_page').then(({ NewMessagePage }) => NewMessagePage),
        isAlwaysFound: true,
      },
    },
  },
};
