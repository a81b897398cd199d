/*
 * Lays out the page for games of skill: an app bar, banners and a games browser fixed to the skill
 * games view. The page itself holds no state and leaves loading to the parts it places.
 */
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { Page } from '@/navigation/page/page';
import { useIsMainTab } from '@/navigation/route_context';
import { GamesBrowser } from '../browser/games_browser';
import { CasinoGameTypesEnum } from '../shared/game_model';
import { GamesBanners } from './games_banners';

/** Games of skill. */
export function Games() {
  const tr = useTr();
  // As a main tab the page gets the bar with the casino balance, elsewhere one with a title.
  const isMainTab = useIsMainTab();
  return (
    <Page
      appBar={
        isMainTab ? (
          <PrimaryAppBar appBarBalanceType="casino" />
        ) : (
          <MainAppBar title={tr('GAMES_GAMES.GAMES_GAMES_PAGE.TITLE')} />
        )
      }
    >
      <GamesBanners />
      <GamesBrowser view={CasinoGameTypesEnum.skillGames} origin="SKILL_GAMES" />
    </Page>
  );
}
