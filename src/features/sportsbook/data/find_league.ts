/*
 * Turns what a link says about a competition into the props of its league page, by a single
 * request. The region is found by its alias within the sport, and the competition is then picked
 * by its id from those nested in it.
 */
import { asMap, asText, isMap } from '@/core/json';
import { getNestedData } from '@/core/orbel/orbel_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { fields } from '@/line/line_query';
import { isEsport } from '@/line/sport_model';
import { firstMapElement } from '@/values/map_parsing';
import type { LeagueProps } from '../domain/league_props';

/** The page of a competition that a link names by its id and its region's alias; null when the line has no such region. */
export async function findLeague(
  orbel: Orbel,
  { competitionId, regionAlias, sportId }: { competitionId: number; regionAlias: string; sportId: number },
): Promise<LeagueProps | null> {
  // The competition isn't among the conditions, so a region that lacks it still gives props; only
  // the name is then missing.
  const answer = await askOrbel(orbel, {
    command: 'get',
    params: {
      source: 'betting',
      what: { region: fields('id name'), competition: fields('id name') },
      where: { sport: { id: sportId }, region: { alias: regionAlias } },
    },
    rid: 'GET_LINKED_REGION',
  });
  // Regions are keyed by ids that the link doesn't carry, hence the first one.
  const region = firstMapElement(asMap(getNestedData(answer, ['data', 'region'])));
  if (!isMap(region)) return null;
  return {
    name: asText(asMap(asMap(region.competition)[competitionId]).name),
    id: competitionId,
    sport: '',
    region: asText(region.name),
    regionAlias,
    leaguePageType: isEsport(sportId) ? 'eSport' : 'sport',
    subGames: isEsport(sportId) ? 'all' : 'prematch',
    sportId,
    regionId: Number(region.id),
    seconds: 0,
  };
}
