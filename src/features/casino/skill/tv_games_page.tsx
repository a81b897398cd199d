import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { GamesBrowser } from '../browser/games_browser';
import { CasinoGameTypesEnum } from '../shared/game_model';

/** Draws and shows as on television. */
export const TVGamesPage = () => (
  <Page
    appBar={
      <MainAppBar title={useTr()('TV_GAMES.TITLE')} showBalance showProfile appBarBalanceType="casino" />
    }
  >
    <GamesBrowser view={CasinoGameTypesEnum.tvGames} origin="TV_GAMES" />
  </Page>
);
