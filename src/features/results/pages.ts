import { type PageEntries, reopened, withPopups } from '@/navigation/pages';
import type { ResultsCompetitionModel, ResultsGameModel } from './data/read_results';
import type { ResultsFilter } from './domain/results_filter';
import type { PickerProps } from './presentation/results_matches_picker';

declare module '@/navigation/pages' {
  interface Pages {
    ResultsMatchesPage: () => void;
    ResultsMatchesFilter: (args: { isLive: boolean }) => ResultsFilter;
    ResultsMatchesPicker: (args: PickerProps) => Partial<ResultsFilter>;
    CompetitionPage: (args: { competition: ResultsCompetitionModel; isLive: boolean }) => void;
    MatchResultsPage: (args: { game: ResultsGameModel }) => void;
  }
}

export const pages: PageEntries = {
  ResultsMatchesPage: withPopups(
    reopened(() => import('./presentation/results_matches_page')),
    'results',
  ),
  ResultsMatchesFilter: () => import('./presentation/results_matches_filter'),
  ResultsMatchesPicker: () => import('./presentation/results_matches_picker'),
  CompetitionPage: () => import('./presentation/competition_page'),
  MatchResultsPage: () => import('./presentation/match_results_page'),
};
