import { type PageEntries, reopened } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    SearchPage: () => void;
  }
}

export const pages: PageEntries = { SearchPage: reopened(() => import('./presentation/search_page')) };
