import { tr } from '@/core/language/tr';
import { type MarketExtraInfoModel, manualTermsForPartner } from './market_extra_info';

export interface EachWayTerms {
  /** One of the first places pays 1/K of the win odds. */
  k: number | null;
  places: number | null;
}

/** A partner's own terms replace the market's as a whole, even if one of the two is missing. */
export function eachWayTermsOf(info: MarketExtraInfoModel): EachWayTerms {
  const own = manualTermsForPartner(info);
  return own
    ? { k: own.manualEachWayK, places: own.manualEachWayPlace }
    : { k: info.eachWayK, places: info.eachWayPlace };
}

export const areWorse = (now: EachWayTerms, before: EachWayTerms): boolean =>
  (now.k || 1) > (before.k || 1) || (now.places ?? 0) < (before.places ?? 0);

const text = (name: string) => tr(`RACING.UPCOMING_RACES.${name}.TITLE`);

const isWinOnly = ({ k, places }: EachWayTerms) => k === 1 && places === 1;

/** "1/4 odds, 3 places"; empty for a market without terms. */
export function eachWayText(terms: EachWayTerms): string {
  const { k, places } = terms;
  if (k === null || places === null) return '';
  return isWinOnly(terms) ? text('EACH_WAY.WIN_ONLY') : `1/${k} ${text('ODDS')} ${places} ${text('PLACES')}`;
}

/** The text of the terms with its title, and a word on the partner's own. */
export function getEachWayPlaceDisplay(info: MarketExtraInfoModel, { isFullTitle = false } = {}): string {
  const terms = eachWayTermsOf(info);
  const label = eachWayText(terms);
  if (!label || isWinOnly(terms)) return label;
  const titled = `${text(isFullTitle ? 'EACH_WAY_FULL' : 'EACH_WAY')}: ${label}`;
  return manualTermsForPartner(info) ? `${text('EXTRA_PLACES')} | ${titled}` : titled;
}
