/*
 * Shows the casino's games browser narrowed to virtual sports, under an app bar that carries the
 * casino balance.
 */
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { GamesBrowser } from '../browser/games_browser';
import { CasinoSettings } from '../settings';
import { CasinoGameTypesEnum } from '../shared/game_model';

/** Matches and races that a computer plays, around the clock. */
export function VirtualSportsPage() {
  const tr = useTr();
  // Spreading false adds no props: with the setting off, the browser receives neither
  // navigationType nor isSwiped, and the two come as a pair.
  const hasCategories = CasinoSettings.isVirtualSportCategoryFilterEnabled;
  return (
    <Page appBar={<MainAppBar title={tr('VIRTUAL_SPORTS.TITLE')} showBalance appBarBalanceType="casino" />}>
      <GamesBrowser
        view={CasinoGameTypesEnum.virtualSport}
        origin="VIRTUAL_SPORT"
        {...(hasCategories && { navigationType: 'virtualSportsIndex', isSwiped: true })}
      />
    </Page>
  );
}
