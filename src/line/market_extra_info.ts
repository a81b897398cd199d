import { currentFlavor } from '@/core/config/flavor';
import { aboveZero, asFlag, asInt, asList, asText, isMap, type JsonMap } from '@/core/json';
import { now } from '@/core/time/now';
import { readMoment } from '@/core/time/time_system';

/** Each-way terms that a partner sets in place of the market's own. */
export interface ManualTermsModel {
  partnerId: number | null;
  manualEachWayPlace: number | null;
  manualEachWayK: number | null;
  minCount: number | null;
  isMinCountNotMet: boolean | null;
  /** Milliseconds since the epoch. */
  start: number | null;
  end: number | null;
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
  manualEachWayPlace: aboveZero(map.ManualEachWayPlace) ?? null,
  manualEachWayK: aboveZero(map.ManualEachWayK) ?? null,
  minCount: asInt(map.MinCount, null),
  isMinCountNotMet: asFlag(map.IsMinCountNotMet, null),
  start: readMoment(map.Start),
  end: readMoment(map.End),
});

export const readMarketExtraInfo = (map: JsonMap): MarketExtraInfoModel => ({
  eachWayPlace: aboveZero(map.EachWayPlace) ?? null,
  eachWayK: aboveZero(map.EachWayK) ?? null,
  earlyPrices: asFlag(map.EarlyPrices),
  // The back-end's spelling.
  created: asText(map.Ceated),
  manualTerms: asList(map.ManualTerms).filter(isMap).map(readTerms),
});

export const NO_EXTRA_INFO: MarketExtraInfoModel = readMarketExtraInfo({});

/** Where a race lacks the runners for a partner's terms, or their time is over, the market's own hold. */
const isInForce = ({ isMinCountNotMet, start, end }: ManualTermsModel): boolean =>
  !isMinCountNotMet && (start === null || start <= now()) && (end === null || end > now());

export const manualTermsForPartner = ({ manualTerms }: MarketExtraInfoModel): ManualTermsModel | undefined =>
  manualTerms.find((terms) => terms.partnerId === currentFlavor().siteId && isInForce(terms));
