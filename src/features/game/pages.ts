import type { PageEntries } from '@/navigation/pages';

declare module '@/navigation/pages' {
  interface Pages {
    Game: (args: { gameId: number }) => void;
  }
}

export const pages: PageEntries = {
  Game: () => import('./presentation/game_page'),
};
