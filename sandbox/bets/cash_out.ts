import { decimalsOf, whole } from '../core/sums';
import type { World } from '../line/world';
import { priceTogether } from './bet_builder';
import type { Bet, Leg } from './model';
import { factorsOf, foldsOf } from './payout';

/** What the house keeps of a bet's worth. */
const KEPT = 0.95;
const TYPES = [1, 2, 3, 50, 51];

/** The present price of a selection; null while it can't be bet on. */
export type Prices = (selectionId: number) => number | null;

/** For many bets at one moment: each selection is looked for once. */
export function pricesOf(world: World): Prices {
  const known = new Map<number, number | null>();
  return (id) => {
    const price = known.get(id);
    if (price !== undefined) return price;
    const found = world.find(id);
    const isOpen = found && !found.game.data.is_blocked && found.market.open && found.selection.price > 1;
    const current = isOpen ? found.selection.price : null;
    known.set(id, current);
    return current;
  };
}

/** What a unit on this leg is worth now: its odds against the present price. Null while nobody can tell. */
function worthOfLeg(prices: Prices, leg: Leg): number | null {
  if (leg.result === 'lost') return 0;
  if (leg.result === 'returned') return 1;
  if (leg.price === null) return null;
  if (leg.result === 'won') return leg.price;
  const price = prices(leg.selectionId);
  return price && leg.price / price;
}

/** The legs of a bet builder have one price, and stand and fall together. */
function worthOfGroup(prices: Prices, legs: readonly Leg[]): number | null {
  const [first] = legs;
  if (legs.some(({ result }) => result === 'lost')) return 0;
  if (legs.some(({ result }) => result === 'returned')) return 1;
  const open = legs.filter(({ result }) => result === null).map(({ selectionId }) => prices(selectionId));
  if (!first?.price || open.includes(null)) return null;
  return open.length ? first.price / priceTogether(open.map(Number)) : first.price;
}

/** The present offer in cents, the same for everybody who asks within this step of the world. Null: none. */
export function cashOutOf(prices: Prices, bet: Bet): number | null {
  if (bet.state !== 'open' || bet.isEachWay || bet.wallet !== 'balance' || !TYPES.includes(bet.type))
    return null;
  const factors = factorsOf(bet.legs).map((legs) => {
    const [only] = legs;
    return legs.length > 1 || !only ? worthOfGroup(prices, legs) : worthOfLeg(prices, only);
  });
  const [least, most] = foldsOf(bet);
  // The sums of all products of so many factors, for every size at once.
  const sums = [1, ...Array.from({ length: factors.length }, () => 0)];
  let lines = [1, ...Array.from({ length: factors.length }, () => 0)];
  for (const factor of factors) {
    if (factor === null) return null;
    for (let size = factors.length; size > 0; size--)
      sums[size] = (sums[size] ?? 0) + factor * (sums[size - 1] ?? 0);
    lines = lines.map((ways, size) => ways + (lines[size - 1] ?? 0));
  }
  const over = (list: number[]) => list.slice(least, most + 1).reduce((a, b) => a + b, 0);
  const { currency } = bet.player.profile;
  const [agreed, own] = (bet.agreed ?? [1n, 1n]).map(Number) as [number, number];
  const worth = (bet.remaining * KEPT * over(sums) * agreed) / own / over(lines);
  const offer = whole(worth, currency, Math.floor);
  return offer >= 10 * 10 ** (2 - decimalsOf(currency)) ? offer : null;
}
