import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import type { ResultsOfKind } from '../domain/results_matches_provider';
import { LinesSkeleton } from './lines_skeleton';

/** Stands in place of a game or a competition after a reload, until the results that have it are here. */
export function ResultsAwaited({ results }: Pick<ResultsOfKind, 'results'>) {
  const tr = useTr();
  return (
    <Page appBar={<MainAppBar title={tr('RESULTS_MATCHES.TITLE')} showBalance />}>
      <Kept answer={results} skeleton={<LinesSkeleton />}>
        {() => <EmptySection picture="no_results" title={tr('RESULTS_MATCHES.EMPTY_STATE.TITLE')} />}
      </Kept>
    </Page>
  );
}
