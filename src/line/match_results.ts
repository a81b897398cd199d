/*
 * Asks the back-end over Orbel for the scores of the given games in one request and maps each game
 * id to its score text.
 */
import { asInt, asList, asMap, asText } from '@/core/json';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';

/** How games have ended: "2:1", by their ids. What isn't known is left out. */
export async function fetchResults(
  orbel: Orbel,
  gameIds: readonly number[],
): Promise<ReadonlyMap<number, string>> {
  const request = {
    command: 'get_match_scores',
    params: { match_id_list: gameIds },
    rid: 'MATCH_RESULTS',
  };
  const { error, data } = await askOrbel(orbel, request);
  // An error yields an empty map, so callers can't tell it from an answer without scores.
  const results = error ? [] : asList(data.details).map(asMap);
  return new Map(
    results.flatMap(({ match_id, score }) =>
      asText(score) ? [[asInt(match_id), asText(score)] as const] : [],
    ),
  );
}
