import { type PageEntries, reopened } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    Game: (args: { gameId: number }) => void;
  }
}

export const pages: PageEntries = {
  Game: reopened(() => import('./presentation/game_page'), 'gameId'),
};
