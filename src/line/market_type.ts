import { type EventModel, nameWithBase } from './event_model';
import type { GameCardModel } from './game_card_model';
import type { MarketModel } from './market_model';
import { teamNameReplacer } from './tables/event_type';

/** The kinds of markets that lists can show. */
export const MarketType = {
  winner: { value: 'WINNER', titleKey: 'SPORT.MARKET.WINNER.TITLE' },
  handicap: { value: 'HANDICAP', titleKey: 'SPORT.MARKET.HANDICAP.TITLE' },
  total: { value: 'TOTALS', titleKey: 'SPORT.MARKET.TOTAL.TITLE' },
} as const;
export type MarketType = (typeof MarketType)[keyof typeof MarketType];

/** Names of sides: short, and the same in every language. */
const SIDES: Readonly<Record<string, string>> = {
  P1: '1',
  X: 'X',
  P2: '2',
  '1X': '1X',
  '12': '12',
  X2: 'X2',
};

/** "1", "X2", or "1/X" of two halves, in which the names of both teams would be cut. Undefined for all that isn't about sides. */
const sidesOf = (type: string): string | undefined =>
  /^(?:P1|X|P2){2}$/.test(type) ? type.replaceAll('P', '').split('').join('/') : SIDES[type];

/** The label of the selection at `index` of `count` in a card's row of odds: "1", "X", "2", "Yes", or "Over (2.5)". */
export function getEventName(
  { displayKey }: Pick<MarketModel, 'displayKey'>,
  event: EventModel,
  index: number,
  count: number,
  { team1Name, team2Name }: Partial<Pick<GameCardModel, 'team1Name' | 'team2Name'>> = {},
): string {
  if (displayKey === MarketType.total.value || displayKey === MarketType.handicap.value) {
    return nameWithBase(event);
  }
  // "1" for "Yes" would be taken for the home side, and "X" for the second of three golfers for a draw.
  if (event.type && !sidesOf(event.type)) return teamNameReplacer(nameWithBase(event), team1Name, team2Name);
  // The type comes first: a selection's place says nothing once another selection is gone.
  return sidesOf(event.type) ?? (count === 2 ? ['1', '2'] : ['1', 'X', '2'])[index] ?? '';
}
