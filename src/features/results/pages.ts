/*
 * Adds the pages of the results to the navigation, once for the types and once for the loaders.
 * The keys in both places must agree, as must the arguments with the props of the component. Each
 * page is imported only when its loader is called.
 */
import { ofProduct, type PageEntries, reopened } from '@/navigation/pages';
import type { ResultsFilter } from './domain/results_filter';
import type { PickerProps } from './presentation/results_matches_picker';

declare module '@/navigation/pages' {
  interface Pages {
    ResultsMatchesPage: () => void;
    /**
     * The result type is what the page hands back to its opener: here a whole filter, from the
     * picker just a part of one.
     */
    ResultsMatchesFilter: (args: { isLive: boolean }) => ResultsFilter;
    ResultsMatchesPicker: (args: PickerProps) => Partial<ResultsFilter>;
    CompetitionPage: (args: { competitionId: number; isLive: boolean }) => void;
    MatchResultsPage: (args: { gameId: string; isLive: boolean }) => void;
  }
}

export const pages: PageEntries = ofProduct('sport', {
  ResultsMatchesPage: reopened(() => import('./presentation/results_matches_page')),
  ResultsMatchesFilter: () => import('./presentation/results_matches_filter'),
  ResultsMatchesPicker: () => import('./presentation/results_matches_picker'),
  CompetitionPage: reopened(() => import('./presentation/competition_page'), 'competitionId'),
  MatchResultsPage: reopened(() => import('./presentation/match_results_page'), 'gameId'),
});
