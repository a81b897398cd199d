import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import type { World } from '../line/world';

const MARKET_SUSPENDED = 2033;

const listOf = (value: unknown): Json[] => (Array.isArray(value) ? value : []);

/**
 * Outcomes of one game help each other: the more of them, the less their odds are worth together, but never less than
 * the least likely of them alone.
 */
export function priceTogether(prices: readonly number[]): number {
  const odds = prices.reduce((product, price) => product * price, 1) * 0.93 ** (prices.length - 1);
  return Math.round(Math.max(1.01, odds, ...prices) * 100) / 100;
}

/**
 * What can't be in one bet with the others: a second outcome of one kind of market, whatever its line, and all that the
 * builder never has. The first of each kind stays.
 */
export function rejectedOf(world: World, selectionIds: readonly number[]): number[] {
  const kinds = new Set<unknown>();
  return selectionIds.filter((id) => {
    const market = world.find(id)?.market;
    if (!market?.data.available_for_betbuilder || kinds.has(market.kind)) return true;
    kinds.add(market.kind);
    return false;
  });
}

/** Prices outcomes of one game together. */
export function enterBetBuilder({ orbel, world }: Sandbox): void {
  orbel.commands.set('get_bet_builder_odds', ({ selections }) => {
    const found = listOf(selections).map(({ SelectionId }) => world.find(Number(SelectionId)));
    const isNamed = ({ SelectionTypeId }: Json, index: number) =>
      SelectionTypeId === found[index]?.selection.type_id;
    if (!listOf(selections).every(isNamed)) return { result: MARKET_SUSPENDED };
    const legs = found.filter((leg) => leg !== undefined);
    if (legs.length < found.length || !legs.length) return { result: MARKET_SUSPENDED };
    const RejectedIds = rejectedOf(
      world,
      legs.map(({ selection }) => selection.id),
    );
    const fitting = legs.filter(({ selection }) => !RejectedIds.includes(selection.id));
    return {
      details: { TotalOdd: priceTogether(fitting.map(({ selection }) => selection.price)), RejectedIds },
    };
  });
}
