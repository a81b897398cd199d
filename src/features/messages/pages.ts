import { type PageEntries, reopened } from '@/navigation/pages';
import type { CMSNotificationModel } from './data/notifications';
import type { MessageModel } from './domain/message_model';

declare module '@/navigation/pages' {
  interface Pages {
    MessagesPage: (args?: { page?: string }) => void;
    InboxMessageDetailsPage: (args: { message: MessageModel }) => void;
    WhatsNewNotificationsPage: () => void;
    NotificationPage: (args: { notification: CMSNotificationModel }) => void;
  }
}

export const pages: PageEntries = {
  MessagesPage: reopened(() => import('./presentation/messages_page')),
  InboxMessageDetailsPage: () => import('./presentation/inbox_message_details_page'),
  WhatsNewNotificationsPage: reopened(() => import('./whats_new/whats_new_notifications_page')),
  NotificationPage: () => import('./whats_new/notification_page'),
};
