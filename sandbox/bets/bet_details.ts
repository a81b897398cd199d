import type { Json } from '../core/orbel';
import { translate } from '../line/translate';
import type { Bet } from './model';
import { oddsOf } from './payout';

/** The line's languages, and what the bet builder's page calls them. */
const CULTURES = { eng: 'en-US', ger: 'de-DE', arb: 'ar-AE' };

/** A bet of the partner's bet builder is told in that page's words, not by its outcomes. */
export function betDetails(bet: Bet): Json {
  const price = oddsOf(bet);
  const describe = (language: string) =>
    bet.legs.map(({ facts }) => {
      const say = (name: unknown) => translate({ name }, language).name;
      return `${say(facts.market_name)}: ${say(facts.event_name)}`;
    });
  const [leg] = bet.legs;
  return {
    fixture: `${leg?.facts.team1} v ${leg?.facts.team2}`,
    identifier: String(bet.id),
    sport: leg?.sportId,
    sport_name: leg?.facts.sport_name,
    description: describe('eng'),
    translations: Object.entries(CULTURES).map(([language, culture]) => ({
      culture,
      description: describe(language),
    })),
    price_details: { decimal_price: price, decimal: price, raw: price },
  };
}
