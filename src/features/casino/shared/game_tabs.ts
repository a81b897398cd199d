import type { ComponentType } from 'react';
import type { CasinoGameModel } from './game_model';

interface GameTab {
  /** A key. */
  title: string;
  /** Fetched when it is first looked at. */
  view: () => Promise<ComponentType<{ game: CasinoGameModel }>>;
}

/**
 * What a feature has to tell of a casino game, on the game's own page. In its `game_tabs.ts`:
 *
 *   export const gameTabs: GameTabs = {
 *     jackpot: {
 *       title: 'CASINO.CASINO_DETAIL.JACKPOT',
 *       view: async () =>
 *         (await import('./presentation/casino_game_info_jackpot_page')).CasinoGameInfoJackpotPage,
 *     },
 *   };
 */
export type GameTabs = Readonly<Partial<Record<'jackpot' | 'tournaments', GameTab>>>;
