import { asInt, asMap, asText, isMap, type JsonMap } from '@/core/json';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { popularCompetitionsQuery } from '../../data/highlight_queries';

export interface PopularCompetitionModel {
  id: number;
  name: string;
  favoriteOrder: number;
  regionAlias: string;
}

/** Those with games, in the partner's order. */
export function readPopularCompetitions({ data }: JsonMap): PopularCompetitionModel[] {
  return Object.values(asMap(asMap(data).region))
    .filter(isMap)
    .flatMap(({ alias, competition }) =>
      Object.values(asMap(competition))
        .filter((own) => isMap(own) && asInt(own.game) > 0)
        .map((own) => {
          const { id, name, favorite_order } = asMap(own);
          return {
            id: asInt(id),
            name: asText(name),
            favoriteOrder: asInt(favorite_order, -1),
            regionAlias: asText(alias),
          };
        }),
    )
    .sort((a, b) => a.favoriteOrder - b.favoriteOrder);
}

export class PopularCompetitionsProvider extends KeptAnswer<PopularCompetitionModel[]> {
  constructor(orbel: Orbel) {
    super(orbel, popularCompetitionsQuery, readPopularCompetitions, 'everybody');
    void this.load();
  }
}

export const newPopularCompetitions = () => new PopularCompetitionsProvider(OrbelSocket);
