/*
 * Offers a tournaments tab for casino games, whose page is imported when view is called.
 */
import type { GameTabs } from '@/features/casino/shared/game_tabs';

export const gameTabs: GameTabs = {
  tournaments: {
    title: 'CASINO.CASINO_DETAIL.TOURNAMENT',
    view: async () =>
      (await import('./presentation/casino_game_info_tournament_page')).CasinoGameInfoTournamentPage,
  },
};
