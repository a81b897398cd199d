/*
 * Turns the back-end's `result.cities` into the cities and shops that the wallet can offer. Cities
 * left without a shop are dropped, so whoever gets the list can count on at least one shop in
 * each.
 */
import { asList, asMap, asText, type JsonMap } from '@/core/json';
import { asWords } from '@/core/words';

export interface BetShopModel {
  id: string;
  address: string;
}

export interface CityBetShopsModel {
  name: string;
  betshops: readonly BetShopModel[];
}

/** The cities in which there is a shop to pay in. */
export const readBetShops = (data: JsonMap): CityBetShopsModel[] =>
  asList(asMap(data.result).cities)
    .map(asMap)
    .map(({ name, betshops }) => ({
      name: asWords(name),
      betshops: asList(betshops)
        .map(asMap)
        .map(({ id, address }) => ({ id: asText(id), address: asWords(address) })),
    }))
    .filter(({ betshops }) => betshops.length > 0);
