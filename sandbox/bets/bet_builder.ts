import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

const MARKET_SUSPENDED = 2033;

const listOf = (value: unknown): Json[] => (Array.isArray(value) ? value : []);

/** Prices outcomes of one game together. */
export function enterBetBuilder({ orbel, world }: Sandbox): void {
  orbel.commands.set('get_bet_builder_odds', ({ selections }) => {
    const found = listOf(selections).map(({ SelectionId }) => world.find(Number(SelectionId)));
    const legs = found.filter((leg) => leg !== undefined);
    if (legs.length < found.length || !legs.length) return { result: MARKET_SUSPENDED };
    const markets = new Set<number>();
    const fitting = legs.filter(({ market }) => !markets.has(market.data.id) && markets.add(market.data.id));
    const product = fitting.reduce((odds, { selection }) => odds * selection.price, 1);
    // Outcomes of one game help each other: the more of them, the less their odds are worth together.
    const odds = Math.max(1.01, product * 0.93 ** (fitting.length - 1));
    return {
      details: {
        TotalOdd: Math.round(odds * 100) / 100,
        RejectedIds: legs.filter((leg) => !fitting.includes(leg)).map(({ selection }) => selection.id),
      },
    };
  });
}
