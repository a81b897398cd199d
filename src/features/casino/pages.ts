import type { PageEntries } from '@/navigation/pages';
import type { CasinoGameModel, CasinoGameTypesEnum } from './shared/game_model';
import type { CasinoFrameProps } from './shared/open_casino_game';

declare module '@/navigation/pages' {
  interface Pages {
    CasinoFramePage: (args: CasinoFrameProps) => void;
    GameDetailsPage: (args: { game: CasinoGameModel }) => void;
    /** The games of one provider, or of several: "A,B". */
    CasinoGamesPage: (args: { title: string; providerName: string; type?: CasinoGameTypesEnum }) => void;
  }
}

export const pages: PageEntries = {};
