import { type PageEntries, reopened } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    /** `jackpot`: the key of the one in front. The jackpots of sports have a page of their own. */
    JackpotsPage: (args?: { jackpot?: string; isOfSport?: boolean }) => void;
  }
}

export const pages: PageEntries = { JackpotsPage: reopened(() => import('./presentation/jackpots_page')) };
