import { type PageEntries, reopened } from '@/navigation/pages';

export const pages: PageEntries = {
  ChatPage: reopened(() => import('./presentation/chat_page')),
};
