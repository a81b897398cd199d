/*
 * Builds the pages that list all games of one kind, sport by sport: popular, boosted, recommended,
 * national events and upcoming ones. Each page creates its provider in a `Provide`, and the shared
 * `GamesBySportPage` inside finds it by its class and draws bars, list and empty state around it.
 * National events and upcoming matches have a component in between, because it reads from the
 * provider what the shared page needs as title or header.
 */
import { type ReactNode, useEffect } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import type { Type } from '@/core/locator';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { MAIN_MARKETS } from '@/line/line_query';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { defaultTimePeriods, type TimePeriod, type UpcomingMatchesPageArgs } from '../domain/time_periods';
import type { GamesBySportProvider } from '../shared/games_by_sport_provider';
import { GamesOfSports } from '../shared/games_list/games_of_sports';
import { StickySections } from '../shared/games_list/sticky_sections';
import { openPrematch } from '../shared/open_sport';
import { useReloadedSport } from '../shared/sport_tabs/use_reloaded_sport';
import { SportHeadMarketActionBar } from '../shared/widgets/sport_head_market_action_bar';
import { useReloadedMarket } from '../shared/widgets/use_reloaded_market';
import {
  NationalEventsGroupProvider,
  type NationalEventsModel,
  newNationalEventsGroup,
} from './highlights/national_events_provider';
import {
  BoostedGamesProvider,
  newBoostedGames,
  newPopularMatches,
  PopularMatchesProvider,
} from './highlights/popular_matches_provider';
import {
  newRecommendedSport,
  type RecommendedOptions,
  RecommendedSportProvider,
} from './highlights/recommended_sport_provider';
import { TimeFilterListView } from './highlights/time_filter_list_view';
import { newUpcomingEvents, UpcomingEventsProvider } from './highlights/upcoming_events_provider';

interface GamesBySportPageProps {
  title: string;
  /**
   * The class by which the page looks up its provider. The `Provide` around the page must be given
   * the same one.
   */
  type: Type<GamesBySportProvider>;
  /** The sport that is open first. */
  sportId?: number;
  /**
   * Drawn above the sports. A page with a header goes without the bar for choosing the market.
   */
  header?: ReactNode;
}

/** All games of a provider, sport by sport. */
function GamesBySportPage({ title, type, sportId, header }: GamesBySportPageProps) {
  const tr = useTr();
  const provider = useProviderItself(type);
  // The pages here share the name `games` for the sport and the market; the period of the upcoming
  // matches goes under `games.period`.
  const choose = useReloadedSport(provider, 'games', sportId);
  useReloadedMarket(provider.headMarket, 'games');
  // With a header the spread below adds nothing, so `ActionBar` is left out altogether and not
  // passed as undefined.
  return (
    <Page appBar={<MainAppBar title={title} showBalance />} floating={<FloatingCoupon />}>
      <SportBlocker>
        {header}
        <GamesOfSports
          provider={provider}
          onSport={choose}
          {...(!header && { ActionBar: SportHeadMarketActionBar })}
          empty={
            <EmptySection
              title={tr('RECOMMENDED_MATCHES.EMPTY_PAGE.TITLE')}
              description={tr('RECOMMENDED_MATCHES.EMPTY_PAGE.SUB_TITLE')}
              picture="no_results"
            >
              <NorvoButton text={tr('SPORT.EMPTY_LIST_GAME.BUTTON')} onTap={() => openPrematch('All')} />
            </EmptySection>
          }
        >
          <StickySections provider={provider} />
        </GamesOfSports>
      </SportBlocker>
    </Page>
  );
}

/**
 * Without a `sportId` the choice of the first sport is left to `useReloadedSport`.
 */
export function PopularMatchesGamesListPage({ sportId }: { sportId?: number }) {
  const title = useTr()('SPORT.PRE_MATCH.HIGHLIGHTS.POPULAR_MATCHES.TITLE');
  return (
    <Provide type={PopularMatchesProvider} create={() => newPopularMatches(undefined, MAIN_MARKETS)}>
      <GamesBySportPage title={title} type={PopularMatchesProvider} sportId={sportId} />
    </Provide>
  );
}

export function BoostedBetsGamesListPage() {
  const title = useTr()('SPORT.PRE_MATCH.HIGHLIGHTS.BOOSTED_ODDS.TITLE');
  return (
    <Provide type={BoostedGamesProvider} create={newBoostedGames}>
      <GamesBySportPage title={title} type={BoostedGamesProvider} />
    </Provide>
  );
}

/**
 * The props are the options of the provider and go to it unchanged; the page itself looks only at
 * `suggestedBets`, for the title.
 */
export function RecommendedGamesPage(options: RecommendedOptions) {
  const title = useTr()(options.suggestedBets ? 'TOP.SUGGESTED_BETS' : 'TOP.RECOMMENDED_MATCHES');
  return (
    <Provide type={RecommendedSportProvider} create={() => newRecommendedSport(options, MAIN_MARKETS)}>
      <GamesBySportPage title={title} type={RecommendedSportProvider} />
    </Provide>
  );
}

/**
 * Only the name is required. Missing matches become an empty list, so the group can be created
 * without them.
 */
export const NationalEventsPage = ({
  name,
  matches = [],
}: Partial<NationalEventsModel> & { name: string }) => (
  <Provide type={NationalEventsGroupProvider} create={() => newNationalEventsGroup({ name, matches })}>
    <NationalEventsGroup />
  </Provide>
);

/**
 * Has to be inside the `Provide`, as the title comes from the provider: it follows the group's
 * current name, not the one the page was opened with.
 */
function NationalEventsGroup() {
  const title = useProvider(NationalEventsGroupProvider, ({ group }) => group.name);
  return <GamesBySportPage title={title} type={NationalEventsGroupProvider} />;
}

/**
 * `periods` is JSON text, and `chosen` is the place of a period in that list, not a time.
 */
export function UpcomingMatchesPage({ periods, chosen = 0 }: UpcomingMatchesPageArgs) {
  const [index, choose] = useReloaded('games.period', chosen);
  // Missing or empty text gives the default periods. Other text must be the JSON of a list of
  // periods, since the cast checks nothing.
  const create = () => {
    const windows = periods ? (JSON.parse(periods) as TimePeriod[]) : defaultTimePeriods;
    return newUpcomingEvents(windows, undefined, index);
  };
  return (
    <Provide type={UpcomingEventsProvider} create={create}>
      <UpcomingMatches onPeriod={choose} />
    </Provide>
  );
}

function UpcomingMatches({ onPeriod }: { onPeriod: (index: number) => void }) {
  const title = useTr()('SPORT.PRE_MATCH.HIGHLIGHTS.UPCOMING_EVENTS.TITLE');
  const provider = useProviderItself(UpcomingEventsProvider);
  const chosen = useProvider(UpcomingEventsProvider, (upcoming) => upcoming.chosen);
  // Hands the chosen period up to be kept. This also runs after the first draw, then with the
  // period the provider began with.
  useEffect(() => onPeriod(chosen), [onPeriod, chosen]);
  return (
    <GamesBySportPage
      title={title}
      type={UpcomingEventsProvider}
      header={<TimeFilterListView provider={provider} />}
    />
  );
}
