import { type PageEntries, reopened, withPopups } from '@/navigation/pages';
import type { CasinoGameTypesEnum } from './shared/game_model';
import type { CasinoFrameProps } from './shared/open_casino_game';

declare module '@/navigation/pages' {
  interface Pages {
    CasinoFramePage: (args: CasinoFrameProps) => void;
    /** By the number that starts the game. */
    GameDetailsPage: (args: { gameId: string | number }) => void;
    /** The games of one provider, or of several: "A,B". */
    CasinoGamesPage: (args: { title: string; providerName: string; type?: CasinoGameTypesEnum }) => void;
    PlayRandomCasinoGameModal: () => void;
    CasinoProvidersPage: (args: { view: CasinoGameTypesEnum; categoryId: string }) => void;
  }
}

export const pages: PageEntries = {
  CasinoPage: withPopups(
    reopened(() => import('./lobby/casino_page')),
    'casino',
  ),
  GameDetailsPage: reopened(() => import('./details/game_details_page'), 'gameId'),
  CasinoGamesPage: reopened(() => import('./games/casino_games_page'), 'title', 'providerName'),
  PlayRandomCasinoGameModal: () => import('./random/play_random_casino_game_modal'),
  CasinoProvidersPage: () => import('./providers/casino_providers_page'),
  // A reload doesn't come back to a game: anybody could write the address of one.
  CasinoFramePage: () => import('./frame/casino_frame_page'),
};
