import { type EventModel, nameWithBase } from './event_model';
import type { MarketModel } from './market_model';

/** The kinds of markets that lists can show. */
export const MarketType = {
  winner: { value: 'WINNER', titleKey: 'SPORT.MARKET.WINNER.TITLE' },
  handicap: { value: 'HANDICAP', titleKey: 'SPORT.MARKET.HANDICAP.TITLE' },
  total: { value: 'TOTALS', titleKey: 'SPORT.MARKET.TOTAL.TITLE' },
} as const;
export type MarketType = (typeof MarketType)[keyof typeof MarketType];

const SIDES: Readonly<Record<string, string>> = { P1: '1', X: 'X', P2: '2' };

/** The label of the selection at `index` of `count` in a card's row of odds: "1", "X", "2", or "Over (2.5)". */
export function getEventName(
  { displayKey }: Pick<MarketModel, 'displayKey'>,
  event: EventModel,
  index: number,
  count: number,
): string {
  if (displayKey === MarketType.total.value || displayKey === MarketType.handicap.value) {
    return nameWithBase(event);
  }
  // Its place says nothing once another one is gone.
  return SIDES[event.type] ?? (count === 2 ? ['1', '2'] : ['1', 'X', '2'])[index] ?? '';
}
