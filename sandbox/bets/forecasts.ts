/*
 * Takes and settles bets on who comes in first in a race. readForecast turns a request into an
 * open bet that has no id yet, or refuses it; payForecast later compares its legs with the
 * finishing order and works out the payout. Both go by the type number, which decides how many
 * places count and whether each runner needs its exact place. The payout is made from the prices
 * in the game of the result, not from those kept in the legs.
 */
import type { Player } from '../core/accounts';
import type { Json } from '../core/orbel';
import { readSum, whole } from '../core/sums';
import type { GameResult } from '../line/results';
import type { World } from '../line/world';
import { readLegs } from './legs';
import type { Bet } from './model';
import { CODES, refuse } from './refused';
import { checkStake, mostStake } from './request';

const STRAIGHT = [40, 43];

/** Bets on the first two or three of a race in their order. */
export const isForecast = ({ type }: Pick<Bet, 'type'>): boolean => type >= 40 && type <= 44;
/**
 * Types 40 to 42 need the first two, 43 and 44 the first three.
 */
const placesOf = ({ type }: Pick<Bet, 'type'>): number => (type < 43 ? 2 : 3);

/** Each order that the bet covers has its own part of the stake. */
function countOrders(bet: Pick<Bet, 'type' | 'legs'>): number {
  if (STRAIGHT.includes(bet.type)) return 1;
  // Four legs of type 42 make 4 * 3 = 12 orders, of type 44 they make 4 * 3 * 2 = 24.
  return Array.from({ length: placesOf(bet) }, (_, place) => bet.legs.length - place).reduce(
    (ways, left) => ways * left,
    1,
  );
}

export function readForecast(
  world: World,
  partner: Json,
  player: Player,
  { type, amount, bets, odd_type }: Json,
): Omit<Bet, 'id'> {
  const list = Array.isArray(bets) ? (bets as Json[]) : [];
  // -1 asks for the starting price; a runner without one is taken at its current price, as
  // readLegs accepts any by default.
  const legs = readLegs(
    world,
    list.map(({ event_id }) => ({ SelectionId: event_id, Coeficient: -1 })),
  );
  const bet = { type: Number(type), legs };
  const isWhole = legs.length >= placesOf(bet) && new Set(legs.map(({ marketId }) => marketId)).size === 1;
  const stake = readSum(amount, player.profile.currency);
  if (!stake) refuse(CODES.wrongAmount);
  if (!isForecast(bet) || !isWhole) refuse(CODES.typeError);
  const shape = { ...bet, systemSize: 1, isEachWay: false };
  checkStake(partner, stake, mostStake(shape, player.profile.currency), player.profile.currency);
  return {
    ...shape,
    player,
    stake,
    remaining: stake,
    stakeTax: 0,
    wallet: 'balance',
    bonus: null,
    boostPercent: 0,
    maxPayout: 0,
    state: 'open',
    isSuperBet: false,
    isCounterOffer: false,
    oddType: Number(odd_type),
    acceptType: 2,
    oldBetId: null,
    placedAt: Math.floor(Date.now() / 1000),
    settledAt: null,
    payout: 0,
    tax: 0,
    cashOuts: [],
    autoCashOut: null,
  };
}

/** The payout in cents. Also notes in each leg whether its runner came in as it had to. */
export function payForecast(bet: Bet, { game, order, outcomes }: GameResult): number {
  const first = order.slice(0, placesOf(bet));
  for (const [index, leg] of bet.legs.entries()) {
    const isGone = outcomes.get(leg.selectionId) === 'returned';
    const isIn = STRAIGHT.includes(bet.type)
      ? first[index] === leg.selectionId
      : first.includes(leg.selectionId);
    leg.result = isGone ? 'returned' : isIn ? 'won' : 'lost';
  }
  // Has to come before the check for a loss: one returned runner gives back what remains of the
  // stake, even if the others failed.
  if (bet.legs.some(({ result }) => result === 'returned')) return bet.remaining;
  // Counted against the places, not the legs, so a bet on four runners can win although some of
  // them lost.
  if (bet.legs.filter(({ result }) => result === 'won').length < first.length) return 0;
  const runners = game.markets.flatMap(({ events }) => events).filter(({ id }) => first.includes(id));
  // The more unlikely the order, the more it pays.
  const dividend = runners.reduce((product, { price }) => product * Math.max(price, 1.1), 0.8);
  // With 2400 on three legs of type 42, each of the 6 orders has 400; winners at 3 and 5 make 0.8
  // * 3 * 5 = 12, which pays 4800. A dividend below 2 counts as 2.
  return whole((bet.remaining / countOrders(bet)) * Math.max(dividend, 2), bet.player.profile.currency);
}
