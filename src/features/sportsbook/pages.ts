import type { PageEntries } from '@/navigation/pages';
import type { LeagueProps } from './domain/league_props';

declare module '@/navigation/pages' {
  interface Pages {
    LeaguePage: (args: LeagueProps) => void;
    ESportPage: () => void;
    Game: (args: { gameId: number }) => void;
    Statistic: (args?: { id: number }) => void;
  }
}

export const pages: PageEntries = {
  LivePage: () => import('./presentation/live_page'),
  PrematchPage: () => import('./presentation/prematch_page'),
  SportPage: () => import('./presentation/sport_page'),
  ESportPage: () => import('./presentation/sport_page'),
  LeaguePage: () => import('./presentation/league_page'),
};
