import { type PageEntries, reopened } from '@/navigation/pages';
import type { LeagueProps } from './domain/league_props';

declare module '@/navigation/pages' {
  interface Pages {
    LeaguePage: (args: LeagueProps) => void;
    ESportPage: () => void;
  }
}

export const pages: PageEntries = {
  LivePage: reopened(() => import('./presentation/live_page')),
  PrematchPage: reopened(() => import('./presentation/prematch_page')),
  SportPage: reopened(() => import('./presentation/sport_page')),
  ESportPage: reopened(() => import('./presentation/sport_page')),
  LeaguePage: reopened(() => import('./presentation/league_page'), 'id', 'name', 'sportId'),
};
