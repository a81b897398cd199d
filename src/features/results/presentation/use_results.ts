import { useEffect, useState } from 'react';
import { useIsInSight } from '@/components/shown';
import { useNotifier, useProvider } from '@/components/use_provider';
import type { ResultsCompetitionModel, ResultsGameModel, ResultsRegionModel } from '../data/read_results';
import { ResultsMatchesProvider, type ResultsOfKind } from '../domain/results_matches_provider';

/** Games in play have another score soon. */
const REFRESH_MS = 30_000;

/** Asks for the results of games in play anew, again and again, while the player looks at them. */
export function useLiveRefresh(results: Pick<ResultsOfKind['results'], 'poll'>, isLive: boolean): void {
  const isInSight = useIsInSight();
  useEffect(() => {
    if (!isLive) return;
    const timer = setInterval(() => {
      if (isInSight() && !document.hidden) results.poll();
    }, REFRESH_MS);
    return () => clearInterval(timer);
  }, [results, isLive, isInSight]);
}

type Regions = readonly ResultsRegionModel[];

/**
 * A game or a competition as the results have it now; once they don't any more, as it was last. One that was in
 * play is looked for among those that have ended.
 */
function useNewest<T>(isLive: boolean, find: (regions: Regions) => T | undefined) {
  const kind = useProvider(ResultsMatchesProvider, (own) => (isLive ? own.live : own.finished));
  const newest = useNotifier(kind.results, ({ data }) => data && find(data));
  const isGone = useNotifier(kind.results, ({ data }) => isLive && data !== null && !find(data));
  const ended = useNotifier(kind.justEnded, ({ data }) => (isGone && data && find(data)) || undefined);
  const [last, setLast] = useState(newest);
  const latest = newest || ended;
  if (latest && latest !== last) setLast(latest);
  useLiveRefresh(kind.results, isLive && !ended);
  // After the end of a game it can take a while until its result is there.
  useLiveRefresh(kind.justEnded, isGone && !ended);
  return {
    results: isGone ? kind.justEnded : kind.results,
    found: latest || last,
    isLive: isLive && !ended,
  };
}

const competitionsOf = (regions: Regions) => regions.flatMap(({ competitions }) => competitions);

export const useCompetition = (id: number, isLive: boolean) =>
  useNewest<ResultsCompetitionModel>(isLive, (regions) =>
    competitionsOf(regions).find(({ competitionId }) => competitionId === id),
  );

export const useGame = (id: string, isLive: boolean) =>
  useNewest<ResultsGameModel>(isLive, (regions) =>
    competitionsOf(regions)
      .flatMap(({ games }) => games)
      .find(({ gameId }) => gameId === id),
  );
