import { type PageEntries, reopened } from '@/navigation/pages';
import type { MessageModel } from './domain/message_model';

declare module '@/navigation/pages' {
  interface Pages {
    MessagesPage: () => void;
    InboxMessageDetailsPage: (args: { message: MessageModel }) => void;
  }
}

export const pages: PageEntries = {
  MessagesPage: reopened(() => import('./presentation/messages_page')),
  InboxMessageDetailsPage: () => import('./presentation/inbox_message_details_page'),
};
