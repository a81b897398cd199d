/*
 * Adds the sportsbook's pages to the navigation: their arguments for the type checker, and for
 * each page a loader that imports its module when it is called. Several names share a module, as
 * the five lists of games do with games_by_sport_page. The imports at the top are of types alone,
 * except for the helpers, so naming a page here doesn't load its code.
 */
import { ofProduct, type PageEntries, reopened, withPopups } from '@/navigation/pages';
import type { LeagueProps } from './domain/league_props';
import type { UpcomingMatchesPageArgs } from './domain/time_periods';
import type { RecommendedOptions } from './presentation/highlights/recommended_sport_provider';

declare module '@/navigation/pages' {
  // Merged into the navigation's own interface. An optional `args` lets a page open without any,
  // as PopularMatchesGamesListPage does; LeaguePage can't.
  interface Pages {
    LeaguePage: (args: LeagueProps) => void;
    ESportPage: () => void;
    PopularMatchesGamesListPage: (args?: { sportId?: number }) => void;
    BoostedBetsGamesListPage: () => void;
    RecommendedGamesPage: (args: RecommendedOptions) => void;
    UpcomingMatchesPage: (args?: UpcomingMatchesPageArgs) => void;
    SwipeBetsPage: () => void;
    NationalEventsPage: (args: { name: string; matches?: readonly number[] }) => void;
    LiveCalendarPage: () => void;
    RegionsCompetitionsListPage: (args: { sportId: number }) => void;
  }
}

/**
 * The word given to `withPopups` is the one that a popup lists in `show_on_pages`, such as
 * "live_calendar". It has to stay the same as the partner's, or the popup no longer finds its
 * page.
 */
export const pages: PageEntries = ofProduct('sport', {
  LivePage: withPopups(
    reopened(() => import('./presentation/live_page')),
    'live',
  ),
  PrematchPage: withPopups(
    reopened(() => import('./presentation/prematch_page')),
    'pre_match',
  ),
  SportPage: reopened(() => import('./presentation/sport_page')),
  ESportPage: reopened(() => import('./presentation/sport_page')),
  PopularMatchesGamesListPage: reopened(() => import('./presentation/games_by_sport_page')),
  BoostedBetsGamesListPage: reopened(() => import('./presentation/games_by_sport_page')),
  RecommendedGamesPage: reopened(() => import('./presentation/games_by_sport_page'), 'limit'),
  UpcomingMatchesPage: reopened(() => import('./presentation/games_by_sport_page')),
  NationalEventsPage: reopened(() => import('./presentation/games_by_sport_page'), 'name'),
  LiveCalendarPage: withPopups(
    reopened(() => import('./presentation/calendar/live_calendar')),
    'live_calendar',
  ),
  RegionsCompetitionsListPage: reopened(
    () => import('./presentation/regions_competitions_list_page'),
    'sportId',
  ),
  SwipeBetsPage: reopened(() => import('./presentation/swipe_bets/swipe_bets_page')),
  LeaguePage: reopened(() => import('./presentation/league_page'), 'id'),
});
