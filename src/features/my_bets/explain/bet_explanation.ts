/*
 * Builds the request that asks why an outcome was settled as it was, and reads the reply into a
 * model that can be shown as it is. Reading is lenient: a missing text becomes empty and a source
 * without a usable address is dropped, while a reply without an explanation gives null.
 */
import type { BetHistoryEventModel } from '@/bets/record/bet_history_model';
import { asList, asMap, asText, isMap, type JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import { asWords } from '@/core/words';

interface BetExplainSource {
  title: string;
  url: string;
}

/**
 * An empty verdict or summary means that there is none, and factors may be empty as well.
 */
export interface BetExplainModel {
  verdict: string;
  summary: string;
  factors: readonly { title: string; sources: readonly BetExplainSource[] }[];
}

export const betExplain = (leg: BetHistoryEventModel): OrbelRequest => ({
  command: 'bet_explain',
  params: {
    game_id: leg.gameId,
    team1_name: leg.team1,
    team2_name: leg.team2,
    market_name: leg.marketName,
    selection_name: leg.eventName,
  },
  rid: 'BET_EXPLAIN',
});

/** The addresses come from outside: only those of the web are links. */
function readSource(map: JsonMap): BetExplainSource | null {
  const url = asText(map.url).trim();
  // A source without a title goes by its address. Null makes the caller's flatMap leave the source
  // out, while its factor stays.
  return /^https?:\/\//i.test(url) ? { url, title: asWords(map.title) || url } : null;
}

/** Null where nothing is explained. */
export function readBetExplanation(data: JsonMap): BetExplainModel | null {
  const { explanation } = asMap(data.details);
  if (!isMap(explanation)) return null;
  return {
    verdict: asWords(explanation.verdict),
    summary: asWords(explanation.summary),
    factors: asList(explanation.factors)
      .filter(isMap)
      .map(({ title, sources }) => ({
        title: asWords(title),
        sources: asList(sources).flatMap((source) => readSource(asMap(source)) ?? []),
      })),
  };
}
