/*
 * Registers the session filter page, loaded on demand, and declares its types: it takes a filter
 * and results in one.
 */
import type { PageEntries } from '@/navigation/pages';
import type { SessionFilter } from './sessions/session_filter';

declare module '@/navigation/pages' {
  interface Pages {
    SessionFilterPage: (args: { filter: SessionFilter }) => SessionFilter;
  }
}

export const pages: PageEntries = {
  SessionFilterPage: () => import('./sessions/session_filter_page'),
};
