import { tr } from '@/core/language/tr';
import { type MarketExtraInfoModel, manualTermsForPartner } from './market_extra_info';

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
