import { currentFlavor } from '@/core/config/flavor';
import { asFlag, asInt, asList, asText, isMap, type JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';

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

/** "Each Way: 1/4 Odds 3 Places"; empty for a market without terms. */
export function getEachWayPlaceDisplay(info: MarketExtraInfoModel, { isFullTitle = false } = {}): string {
  const terms = manualTermsForPartner(info);
  // A partner's terms hold as a whole, be one of the two missing.
  const k = terms ? terms.manualEachWayK : info.eachWayK;
  const places = terms ? terms.manualEachWayPlace : info.eachWayPlace;
  if (k === null || places === null) return '';

  const text = (name: string) => tr(`RACING.UPCOMING_RACES.${name}.TITLE`);
  if (k === 1 && places === 1) return text('EACH_WAY.WIN_ONLY');
  const title = text(isFullTitle ? 'EACH_WAY_FULL' : 'EACH_WAY');
  const label = `${title}: 1/${k} ${text('ODDS')} ${places} ${text('PLACES')}`;
  return terms ? `${text('EXTRA_PLACES')} | ${label}` : label;
}
