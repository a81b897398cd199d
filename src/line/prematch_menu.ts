import { asFlag, asInt, asText, isMap, type JsonMap, mapsIn } from '@/core/json';
import { asWords } from '@/core/words';
import type { SportModel } from './sport_model';

export interface CompetitionModel {
  /** 0 stands for all competitions of the region. */
  id: number;
  order: number;
  /** Empty for all competitions of a region. */
  name: string;
  bog: boolean;
  cloudAvailable: boolean;
  /** How many games it has. */
  game: number;
  regionId: number;
  regionName: string;
  regionAlias: string;
}

export interface PrematchRegionModel {
  id: number;
  order: number;
  name: string;
  alias: string;
  count: number;
  /** In their order, behind an entry for all of them where there are several. */
  competitions: readonly CompetitionModel[];
}

export interface PrematchSportModel extends SportModel {
  regionsList: readonly PrematchRegionModel[];
}

const byOrder = (a: { order: number }, b: { order: number }) => a.order - b.order;

const sum = (counts: number[]): number => counts.reduce((total, count) => total + count, 0);

const common = (map: JsonMap) => ({
  id: asInt(map.id),
  order: asInt(map.order),
  alias: asText(map.alias),
  name: asWords(map.name),
});

function readRegion(map: JsonMap): PrematchRegionModel {
  const region = common(map);
  const above = { regionId: region.id, regionName: region.name, regionAlias: region.alias };
  const competitions = mapsIn(map.competition)
    .map((competition) => ({
      id: asInt(competition.id),
      order: asInt(competition.order),
      name: asWords(competition.name),
      bog: asFlag(competition.bog),
      cloudAvailable: asFlag(competition.cloud_available),
      game: isMap(competition.game) ? Object.keys(competition.game).length : asInt(competition.game),
      ...above,
    }))
    .sort(byOrder);
  const count = sum(competitions.map(({ game }) => game));
  if (competitions.length > 1) {
    competitions.unshift({
      id: 0,
      order: 0,
      name: '',
      bog: false,
      cloudAvailable: false,
      game: count,
      ...above,
    });
  }
  return { ...region, count, competitions };
}

/** The tree of sports, regions and competitions, with the number of games in each. */
export class PrematchMenu {
  private readonly regions = new WeakMap<JsonMap, PrematchRegionModel>();

  /** Of the regions it has read before, only those in `changed` are read again. */
  read(tree: JsonMap, changed: Iterable<JsonMap>): PrematchSportModel[] {
    for (const level of changed) this.regions.delete(level);
    return mapsIn(tree.sport)
      .map((map) => {
        const regionsList = mapsIn(map.region)
          .map((region) => this.readOnce(region))
          // An update may take the last competition away and leave its region.
          .filter(({ competitions }) => competitions.length > 0)
          .sort(byOrder);
        return { ...common(map), gamesCount: sum(regionsList.map(({ count }) => count)), regionsList };
      })
      .sort(byOrder);
  }

  private readOnce(map: JsonMap): PrematchRegionModel {
    const region = this.regions.get(map) ?? readRegion(map);
    this.regions.set(map, region);
    return region;
  }
}
