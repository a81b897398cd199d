/*
 * Asks for the popular competitions and flattens the answer, nested as sport, region and
 * competition, into one sorted list. Each entry takes along the alias of its region and the names
 * of its sport, since the nesting is lost. The provider leaves loading and keeping to KeptAnswer
 * and adds only the query and the reader.
 */
import { asInt, asMap, asText, type JsonMap, mapsIn } from '@/core/json';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { asWords } from '@/core/words';
import { popularCompetitionsQuery } from '../../data/highlight_queries';

export interface PopularCompetitionModel {
  id: number;
  name: string;
  /**
   * Is -1 where the partner gave no order, which sorts such competitions before those numbered
   * from 0 up.
   */
  favoriteOrder: number;
  regionAlias: string;
  sport: { alias: string; name: string };
}

/** The competitions that have games, in the partner's order. */
export const readPopularCompetitions = ({ data }: JsonMap): PopularCompetitionModel[] =>
  mapsIn(asMap(data).sport)
    .flatMap((sport) =>
      mapsIn(sport.region).flatMap((region) =>
        mapsIn(region.competition)
          .filter(({ game }) => asInt(game) > 0)
          .map(({ id, name, favorite_order }) => ({
            id: asInt(id),
            name: asWords(name),
            favoriteOrder: asInt(favorite_order, -1),
            regionAlias: asText(region.alias),
            sport: { alias: asText(sport.alias), name: asWords(sport.name) },
          })),
      ),
    )
    .sort((a, b) => a.favoriteOrder - b.favoriteOrder);

export class PopularCompetitionsProvider extends KeptAnswer<PopularCompetitionModel[]> {
  constructor(orbel: Orbel) {
    super(orbel, popularCompetitionsQuery, readPopularCompetitions, 'everybody');
    // Loading starts with the creation, so users need no first call. The promise is not awaited;
    // the outcome is read from the provider's `status` and `data`.
    void this.load();
  }
}

export const newPopularCompetitions = () => new PopularCompetitionsProvider(OrbelSocket);
