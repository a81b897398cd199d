/*
 * Makes the feature's four pages known to the navigation, once as types for their arguments and
 * once as functions that import their code on demand. A new page needs an entry in both, under the
 * same name.
 */
import { type PageEntries, reopened } from '@/navigation/pages';
import type { MessageModel } from './domain/message_model';
import type { NotificationPageProps } from './whats_new/notification_page';

declare module '@/navigation/pages' {
  interface Pages {
    MessagesPage: (args?: { page?: string }) => void;
    InboxMessageDetailsPage: (args: MessageModel) => void;
    WhatsNewNotificationsPage: () => void;
    NotificationPage: (args: NotificationPageProps) => void;
  }
}

/**
 * The two pages for a single item also name a field of their arguments, `body` or `content`.
 */
export const pages: PageEntries = {
  MessagesPage: reopened(() => import('./presentation/messages_page')),
  InboxMessageDetailsPage: reopened(() => import('./presentation/inbox_message_details_page'), 'body'),
  WhatsNewNotificationsPage: reopened(() => import('./whats_new/whats_new_notifications_page')),
  NotificationPage: reopened(() => import('./whats_new/notification_page'), 'content'),
};
