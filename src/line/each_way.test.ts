/*
 * Checks the text of a market's each-way terms, from the raw extra info to the finished line, and
 * when the partner's own terms take the place of the market's.
 */
import { expect, it } from 'vitest';
import { setTranslations } from '@/core/language/tr';
import { getEachWayPlaceDisplay } from './each_way';
import { readMarketExtraInfo } from './market_extra_info';

const PREFIX = 'RACING.UPCOMING_RACES';
const TEXTS = {
  'EACH_WAY.WIN_ONLY': 'Win only',
  EACH_WAY: 'Each Way',
  EACH_WAY_FULL: 'Each way terms',
  EXTRA_PLACES: 'Extra places',
  ODDS: 'Odds',
  PLACES: 'Places',
};
const own = { PartnerId: 4, ManualEachWayPlace: 5, ManualEachWayK: 5 };
const terms = { EachWayPlace: 3, EachWayK: 4 };

// Manual terms of another partner, with an unmet count or past their End are passed over, and the
// market's 1/4 and 3 places stay. Own terms without a K still replace the market's: k is then
// null, so the text is empty rather than a mix of 1/4 and 5 places.
it.each([
  [terms, 'Each Way: 1/4 Odds 3 Places'],
  [{ EachWayPlace: 1, EachWayK: 1 }, 'Win only'],
  [{ ...terms, ManualTerms: [{ ...own, PartnerId: 9 }] }, 'Each Way: 1/4 Odds 3 Places'],
  [{ ...terms, ManualTerms: [null, own] }, 'Extra places | Each Way: 1/5 Odds 5 Places'],
  [{ ...terms, ManualTerms: [{ ...own, IsMinCountNotMet: true }] }, 'Each Way: 1/4 Odds 3 Places'],
  [{ ...terms, ManualTerms: [{ ...own, End: '2020-01-01T12:00:00' }] }, 'Each Way: 1/4 Odds 3 Places'],
  [{ ...terms, ManualTerms: [{ PartnerId: 4, ManualEachWayPlace: 5 }] }, ''],
  [{ EachWayK: 4 }, ''],
  [{}, ''],
])('%j reads "%s"', (info, text) => {
  setTranslations(
    new Map(Object.entries(TEXTS).map(([key, value]) => [`${PREFIX}.${key}.TITLE`, value])),
    'en',
  );
  expect(getEachWayPlaceDisplay(readMarketExtraInfo(info))).toBe(text);
});
