import { useEffect } from 'react';
import { useIsInSight, useNotifier, useProvider } from '@/components/use_provider';
import type { ResultsCompetitionModel, ResultsGameModel, ResultsRegionModel } from '../data/read_results';
import { ResultsMatchesProvider, type ResultsOfKind } from '../domain/results_matches_provider';

/** Games in play have another score soon. */
const REFRESH_MS = 30_000;

/** Asks for the scores anew while the player looks at any. */
export function useLiveRefresh({ results }: ResultsOfKind, isLive: boolean): void {
  const isInSight = useIsInSight();
  useEffect(() => {
    if (!isLive) return;
    const timer = setInterval(() => {
      if (isInSight() && !document.hidden) void results.load();
    }, REFRESH_MS);
    return () => clearInterval(timer);
  }, [results, isLive, isInSight]);
}

const competitionsOf = (regions: readonly ResultsRegionModel[] | null) =>
  regions?.flatMap(({ competitions }) => competitions) ?? [];

/** As it stands now; as it was when it was opened, once none of its games is in play any more. */
export function useNewestCompetition(
  opened: ResultsCompetitionModel,
  isLive: boolean,
): ResultsCompetitionModel {
  const live = useProvider(ResultsMatchesProvider, (own) => own.live);
  const newest = useNotifier(live.results, ({ data }) =>
    competitionsOf(data).find(({ competitionId }) => competitionId === opened.competitionId),
  );
  useLiveRefresh(live, isLive);
  return (isLive && newest) || opened;
}

/** The same for one game. */
export function useNewestGame(opened: ResultsGameModel): ResultsGameModel {
  const live = useProvider(ResultsMatchesProvider, (own) => own.live);
  const newest = useNotifier(live.results, ({ data }) =>
    competitionsOf(data)
      .flatMap(({ games }) => games)
      .find(({ gameId }) => gameId === opened.gameId),
  );
  useLiveRefresh(live, newest !== undefined);
  return newest ?? opened;
}
