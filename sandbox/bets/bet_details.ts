import type { Json } from '../core/orbel';
import { translate } from '../line/translate';
import type { Bet } from './model';
import { oddsOf } from './payout';

/** The line's languages, and what the bet builder's page calls them. */
const CULTURES = { eng: 'en-US', ger: 'de-DE', arb: 'ar-AE' };

/** "W1" and "Team 1" as people say it. */
export const withTeams = (text: string, team1: unknown, team2: unknown): string =>
  text.replace(/\bW1\b|\bTeam 1\b/, String(team1)).replace(/\bW2\b|\bTeam 2\b/, String(team2));

/** A bet of the partner's bet builder is told in that page's words, not by its outcomes. */
export function betDetails(bet: Bet): Json {
  const price = oddsOf(bet);
  const describe = (language: string) =>
    bet.legs.map(({ facts }) => {
      const say = (name: unknown) => translate({ name }, language).name;
      const pick = withTeams(String(say(facts.event_name)), facts.team1, facts.team2);
      return `${say(facts.market_name)}: ${pick}${facts.base == null ? '' : ` (${facts.base})`}`;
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
