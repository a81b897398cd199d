import { asList, asMap, aText, type JsonMap } from '@/core/json';

export interface BetShopModel {
  id: string;
  address: string;
}

export interface CityBetShopsModel {
  name: string;
  betshops: readonly BetShopModel[];
}

const written = (value: unknown) => aText(value) ?? (typeof value === 'number' ? String(value) : '');

/** The cities in which there is a shop to pay in. */
export const readBetShops = (data: JsonMap): CityBetShopsModel[] =>
  asList(asMap(data.result).cities)
    .map(asMap)
    .map(({ name, betshops }) => ({
      name: written(name),
      betshops: asList(betshops)
        .map(asMap)
        .map(({ id, address }) => ({ id: written(id), address: written(address) })),
    }))
    .filter(({ betshops }) => betshops.length > 0);
