/*
 * Gives the tabs of results a page of their own, with a title and the balance above them.
 */
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { ResultsMatches } from '../shared/results_matches';

export const ResultsMatchesPage = () => (
  <Page isFilled appBar={<MainAppBar title={useTr()('RESULTS_MATCHES.TITLE')} showBalance />}>
    <ResultsMatches />
  </Page>
);
