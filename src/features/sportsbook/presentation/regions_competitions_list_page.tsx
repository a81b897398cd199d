/*
 * Lists the regions and competitions of one sport on a page of its own. The page makes a provider
 * for the given sport id, and the inner component draws what that provider holds: the list, or
 * else an error, a skeleton or the empty state. It shares its rows with the menu of coming games,
 * but opens leagues with other settings.
 */
import { Provide, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import type { CompetitionModel, PrematchSportModel } from '@/line/prematch_menu';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { EmptyGameList } from '../shared/games_list/empty_game_list';
import { SportError } from '../shared/games_list/sport_error';
import { leagueOf } from './prematch/league_of';
import { RegionsSkeleton } from './prematch/prematch_skeleton';
import { RegionList } from './prematch/region_list';
import {
  newRegionsCompetitions,
  RegionsCompetitionsListProvider,
} from './regions_competitions_list_provider';

/** The way from one competition to all others of its sport. */
export const RegionsCompetitionsListPage = ({ sportId }: { sportId: number }) => (
  <Page
    appBar={<MainAppBar title={useTr()('COMPETITION.REGIONS_COMPETITIONS_LIST.APP_BAR.TITLE')} />}
    floating={<FloatingCoupon />}
  >
    <Provide type={RegionsCompetitionsListProvider} create={() => newRegionsCompetitions(sportId)}>
      <Regions />
    </Provide>
  </Page>
);

/**
 * Stands outside the component, so it is the same function on each render and the memoised rows
 * can skip redrawing. An id of 0, the entry for a whole region, opens 'all', and any other id
 * opens 'competition'.
 */
const openLeague = (competition: CompetitionModel, sport: PrematchSportModel) =>
  MainNavigator.push('LeaguePage', {
    ...leagueOf(competition, sport),
    leaguePageType: 'sport',
    subGames: competition.id ? 'competition' : 'all',
    seconds: 0,
  });

/**
 * The sport is checked first, so a list that has arrived stays on screen even if the status turns
 * to an error later. Without a sport, any status but 'error' and 'loading' shows the empty state.
 */
function Regions() {
  const { sport, status, retry } = useProvider(RegionsCompetitionsListProvider);
  if (sport) return <RegionList sport={sport} onTap={openLeague} />;
  if (status === 'error') return <SportError onRetry={retry} />;
  return status === 'loading' ? <RegionsSkeleton /> : <EmptyGameList />;
}
