import { decimalsOf } from '../core/sums';
import type { Bet, Leg, MultipleBonus } from './model';

/** A fraction of whole numbers: nothing is lost on the way to the cent. */
type Odds = readonly [over: bigint, under: bigint];

const ONE: Odds = [1n, 1n];

const times = (a: Odds, b: Odds): Odds => [a[0] * b[0], a[1] * b[1]];
const plus = (a: Odds, b: Odds): Odds =>
  a[1] === b[1] ? [a[0] + b[0], a[1]] : [a[0] * b[1] + b[0] * a[1], a[1] * b[1]];
const ofPrice = (price: number): Odds => [BigInt(Math.round(price * 1000)), 1000n];

/** A boost can be one of 12.5 %. */
const ofPercent = (percent: number): Odds => [BigInt(Math.round(percent * 100)), 10_000n];

export interface Partner {
  maxMultipleOdds: number;
  maxPayout: number;
  /** Outcomes at raised odds don't count for the accumulator bonus. */
  leavesOutBoosted: boolean;
  /** The decimals of combined odds; what is beyond them is cut off, or counts as one more. */
  priceDecimals: number;
  cutsPrices: boolean;
}

type Pricing = Pick<Partner, 'maxMultipleOdds' | 'priceDecimals' | 'cutsPrices'>;
const USUAL: Pricing = { maxMultipleOdds: 0, priceDecimals: 2, cutsPrices: false };

function roundedBy({ priceDecimals, cutsPrices }: Pricing): (odds: Odds) => Odds {
  const unit = 10n ** BigInt(priceDecimals);
  return ([over, under]) => [(over * unit + (cutsPrices ? 0n : under - 1n)) / under, unit];
}

/** Bitcoins have parts of cents, and no currency has smaller ones. */
const PARTS = 1_000_000;
const ofSum = (cents: number): Odds => [BigInt(Math.round(cents * PARTS)), BigInt(PARTS)];

/** In cents, to whole parts of the currency, halves to the even one. */
function toCents(sum: Odds, { player }: Pick<Bet, 'player'>): number {
  const decimals = decimalsOf(player.profile.currency) - 2;
  const scale = 10n ** BigInt(Math.abs(decimals));
  const [over, under] = times(sum, decimals < 0 ? [1n, scale] : [scale, 1n]);
  const whole = over / under;
  const rest = (over % under) * 2n;
  const isUp = rest > under || (rest === under && whole % 2n === 1n);
  const parts = Number(isUp ? whole + 1n : whole);
  return decimals < 0 ? parts * Number(scale) : parts / Number(scale);
}

/** How many outcomes the lines of a bet have, by the protocol's number of its type. */
const FOLDS: Record<number, [least: number, most: number]> = {
  1: [1, 1],
  5: [2, 3],
  6: [2, 4],
  8: [2, 5],
  9: [2, 6],
  10: [2, 7],
  11: [2, 8],
  12: [1, 3],
  14: [1, 4],
  15: [1, 5],
  16: [1, 6],
  50: [1, 1],
  51: [1, 1],
};
export const CHAIN = 4;

type Lines = Pick<Bet, 'type' | 'systemSize' | 'legs' | 'isEachWay' | 'agreed'>;

/** The legs of a bet builder stand and fall together. */
export function factorsOf(legs: readonly Leg[]): Leg[][] {
  const factors = new Map<unknown, Leg[]>();
  for (const leg of legs) {
    const key = leg.isBuilderLeg ? leg.gameId : leg;
    factors.set(key, [...(factors.get(key) ?? []), leg]);
  }
  return [...factors.values()];
}

export function foldsOf({ type, systemSize, legs }: Lines): [least: number, most: number] {
  const { length } = factorsOf(legs);
  if (type === 2) return [length, length];
  return type === 3 ? [systemSize, systemSize] : (FOLDS[type] ?? [length, length]);
}

/** Every way to pick `size` of the items, one after the other. */
function* choose<T>(items: readonly T[], size: number, from = 0): Generator<T[]> {
  if (size === 0) yield [];
  for (let i = from; size > 0 && i <= items.length - size; i++) {
    for (const rest of choose(items, size - 1, i + 1)) yield [items[i] as T, ...rest];
  }
}

export function countLines(bet: Lines): number {
  if (bet.type === CHAIN) return 1;
  const { length } = factorsOf(bet.legs);
  const [least, most] = foldsOf(bet);
  let count = 0;
  for (let size = least; size <= most; size++) {
    let ways = size <= length ? 1 : 0;
    for (let i = 1; i <= size; i++) ways = (ways * (length - size + i)) / i;
    count += Math.round(ways);
  }
  return count;
}

/** What a factor is worth now. Open legs count as won: a bet can still pay that much. */
function winOdds(factor: readonly Leg[]): Odds {
  const [leg] = factor;
  if (!leg || factor.some(({ result }) => result === 'lost')) return [0n, 1n];
  // Without one of its legs, a bet builder's price means nothing.
  if (factor.some(({ result }) => result === 'returned')) return ONE;
  const odds = ofPrice(leg.price ?? 1);
  if (leg.result === 'wonReturn') return times(plus(odds, ONE), [1n, 2n]);
  return leg.result === 'lostReturn' ? [1n, 2n] : odds;
}

function placeOdds([leg]: readonly Leg[]): Odds {
  if (!leg?.eachWay) return [0n, 1n];
  if (leg.result === 'returned') return ONE;
  if (leg.result && !leg.isPlaced) return [0n, 1n];
  const [over, under] = ofPrice(leg.price ?? 1);
  const k = BigInt(leg.eachWay.k);
  return [over - under + k * under, k * under];
}

/** The stake goes on from one leg to the next, as long as there is any. */
function chained(factors: readonly Leg[][], oddsOf: (factor: readonly Leg[]) => Odds): Odds {
  let account = ONE;
  for (const factor of factors) {
    const [over, under] = account;
    const stake: Odds = over > under ? ONE : account;
    account = plus(plus(account, times(stake, oddsOf(factor))), [-stake[0], stake[1]]);
  }
  return account;
}

/** What comes back for a stake of 1 on every line. */
function returned(bet: Lines, oddsOf: (factor: readonly Leg[]) => Odds, round: (odds: Odds) => Odds): Odds {
  const factors = factorsOf(bet.legs);
  // A multiple is rounded once, as a whole. Elsewhere each outcome is a bet of its own first.
  const worthOf = (factor: readonly Leg[]) => (bet.type === 2 ? oddsOf(factor) : round(oddsOf(factor)));
  if (bet.type === CHAIN) return round(chained(factors, worthOf));
  const odds = factors.map(worthOf);
  const [least, most] = foldsOf(bet);
  let sum = round([0n, 1n]);
  for (let size = least; size <= most; size++) {
    for (const line of choose(odds, size)) {
      const product = line.reduce(times, ONE);
      if (product[0] > 0n) sum = plus(sum, round(product));
    }
  }
  return sum;
}

/** The odds of a bet without its place parts. */
function wonOdds(bet: Lines, pricing: Pricing): Odds {
  const { maxMultipleOdds } = pricing;
  const won = times(returned(bet, winOdds, roundedBy(pricing)), bet.agreed ?? ONE);
  const most = ofPrice(maxMultipleOdds);
  const isCapped = bet.type === 2 && maxMultipleOdds > 0 && won[0] * most[1] > won[1] * most[0];
  return isCapped ? most : won;
}

/** What comes back for each unit of the stake, places included. Open legs count as won. */
function rateOf(bet: Bet, partner: Partner): Odds {
  const won = wonOdds(bet, partner);
  const placed = bet.isEachWay ? returned(bet, placeOdds, (odds) => odds) : ([0n, 1n] as const);
  return times(plus(won, placed), [1n, BigInt(countLines(bet) * (bet.isEachWay ? 2 : 1))]);
}

/** In cents, before rounding: a share of the win, or of the profit in it. `without`: odds that don't raise it. */
export function shareOfWin(
  bet: Bet,
  partner: Partner,
  { percent, isOfProfit }: MultipleBonus,
  without: readonly number[] = [],
): number {
  const rate = rateOf(bet, partner);
  const [over, under] = without.map(ofPrice).reduce(times, ONE);
  const counted = without.length ? roundedBy(partner)(times(rate, [under, over])) : rate;
  const base = isOfProfit ? plus(counted, [-1n, 1n]) : counted;
  return toCents(times(times(base, ofSum(bet.remaining)), ofPercent(percent)), bet);
}

/** In cents, before tax, as things stand. */
export function payoutOf(bet: Bet, partner: Partner): number {
  const gross = toCents(times(rateOf(bet, partner), ofSum(bet.remaining)), bet);
  const isBonus = bet.wallet !== 'balance';
  // The stake of a bonus stays with the house.
  const own = isBonus ? Math.max(0, gross - bet.remaining) : gross;
  const limits = [bet.maxPayout, isBonus && bet.wallet !== 'freeBet' ? partner.maxPayout * 100 : 0].filter(
    Boolean,
  );
  const boost = Math.max(0, toCents(times(ofSum(gross - bet.remaining), ofPercent(bet.boostPercent)), bet));
  return Math.min(own, ...limits) + boost;
}

/** The whole bet's odds, as the player was shown them: the mean of its lines. */
export function oddsOf(bet: Lines, pricing = USUAL): number {
  if (bet.legs.some(({ price }) => price === null)) return -1;
  const open = { ...bet, legs: bet.legs.map((leg) => ({ ...leg, result: null })) };
  const [over, under] = wonOdds(open, pricing);
  return Number((over * 10_000n) / under) / 10_000 / countLines(bet);
}

/** From now on the bet has these odds, which the bookmaker has named and the player taken. */
export function agreeOn(bet: Bet, price: number, pricing: Pricing): void {
  const [group = []] = factorsOf(bet.legs);
  // A single outcome or bet builder bears the odds itself.
  if (group.length === bet.legs.length) for (const leg of group) leg.price = price;
  else {
    const [over, under] = returned(bet, winOdds, roundedBy(pricing));
    bet.agreed = times(times(ofPrice(price), [BigInt(countLines(bet)), 1n]), [under, over]);
  }
}
