import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

const MARKET_SUSPENDED = 2033;

const listOf = (value: unknown): Json[] => (Array.isArray(value) ? value : []);

/** Outcomes of one game help each other: the more of them, the less their odds are worth together. */
export function priceTogether(prices: readonly number[]): number {
  const odds = prices.reduce((product, price) => product * price, 1) * 0.93 ** (prices.length - 1);
  return Math.round(Math.max(1.01, odds) * 100) / 100;
}

/** Prices outcomes of one game together. */
export function enterBetBuilder({ orbel, world }: Sandbox): void {
  orbel.commands.set('get_bet_builder_odds', ({ selections }) => {
    const found = listOf(selections).map(({ SelectionId }) => world.find(Number(SelectionId)));
    const legs = found.filter((leg) => leg !== undefined);
    if (legs.length < found.length || !legs.length) return { result: MARKET_SUSPENDED };
    const markets = new Set<number>();
    const fitting = legs.filter(({ market }) => !markets.has(market.data.id) && markets.add(market.data.id));
    return {
      details: {
        TotalOdd: priceTogether(fitting.map(({ selection }) => selection.price)),
        RejectedIds: legs.filter((leg) => !fitting.includes(leg)).map(({ selection }) => selection.id),
      },
    };
  });
}
