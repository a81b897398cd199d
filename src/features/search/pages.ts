/*
 * Adds the search page to the typed pages, with its code behind an import on demand.
 */
import { type PageEntries, reopened } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    /** Matches, or games of the casino. */
    SearchPage: (args?: { type?: 'sport' | 'casino' }) => void;
  }
}

export const pages: PageEntries = { SearchPage: reopened(() => import('./presentation/search_page')) };
