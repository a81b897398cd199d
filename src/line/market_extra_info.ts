import { currentFlavor } from '@/core/config/flavor';
import { asFlag, asInt, asList, asText, isMap, type JsonMap } from '@/core/json';

/** Each-way terms that a partner sets in place of the market's own. */
export interface ManualTermsModel {
  partnerId: number | null;
  manualEachWayPlace: number | null;
  manualEachWayK: number | null;
  minCount: number | null;
  isMinCountNotMet: boolean | null;
  start: string | null;
  end: string | null;
}

/** Each-way terms: the place part of a bet pays 1/K of the win odds for one of the first places. */
export interface MarketExtraInfoModel {
  eachWayPlace: number | null;
  eachWayK: number | null;
  earlyPrices: boolean;
  created: string;
  manualTerms: readonly ManualTermsModel[];
}

const readTerms = (map: JsonMap): ManualTermsModel => ({
  partnerId: asInt(map.PartnerId, null),
  manualEachWayPlace: asInt(map.ManualEachWayPlace, null),
  manualEachWayK: asInt(map.ManualEachWayK, null),
  minCount: asInt(map.MinCount, null),
  isMinCountNotMet: asFlag(map.IsMinCountNotMet, null),
  start: asText(map.Start, null),
  end: asText(map.End, null),
});

export const readMarketExtraInfo = (map: JsonMap): MarketExtraInfoModel => ({
  eachWayPlace: asInt(map.EachWayPlace, null),
  eachWayK: asInt(map.EachWayK, null),
  earlyPrices: asFlag(map.EarlyPrices),
  // The back-end's spelling.
  created: asText(map.Ceated),
  manualTerms: asList(map.ManualTerms).filter(isMap).map(readTerms),
});

export const NO_EXTRA_INFO: MarketExtraInfoModel = readMarketExtraInfo({});

export const manualTermsForPartner = ({ manualTerms }: MarketExtraInfoModel): ManualTermsModel | undefined =>
  manualTerms.find(({ partnerId }) => partnerId === currentFlavor().siteId);
