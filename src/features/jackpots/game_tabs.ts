/*
 * Adds a jackpot tab to a casino game, importing its page only when `view` is called.
 */
import type { GameTabs } from '@/features/casino/shared/game_tabs';

export const gameTabs: GameTabs = {
  jackpot: {
    title: 'CASINO.CASINO_DETAIL.JACKPOT',
    view: async () =>
      (await import('./presentation/casino_game_info_jackpot_page')).CasinoGameInfoJackpotPage,
  },
};
