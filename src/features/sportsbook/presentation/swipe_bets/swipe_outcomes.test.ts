/*
 * Checks how the outcomes of a game are laid out around a swiped card, and which side a drag
 * points to. Both are plain functions, so bare objects cast to the model are enough: just `market`
 * and its `events` are read.
 */
import { expect, it } from 'vitest';
import type { GameCardModel } from '@/line/game_card_model';
import { type SwipeBetDirection, SwipePadOutcomes, sideOf } from './swipe_outcomes';

/**
 * These events carry no `type`, so no side can be looked up and their order alone places them.
 */
const gameOf = (orders: readonly number[]) =>
  ({ market: [{ events: orders.map((order) => ({ id: order, order })) }] }) as unknown as GameCardModel;

// In the second row the sorted list is cut to 0, 1, 2 before its last goes right, so 3 stands
// nowhere.
it.each<[orders: number[], sides: { [side in SwipeBetDirection]?: number }]>([
  [[2, 0, 1], { left: 0, right: 2, down: 1 }],
  [[3, 2, 1, 0], { left: 0, right: 2, down: 1 }],
  [[1, 0], { left: 0, right: 1 }],
  [[0], { left: 0 }],
  [[], {}],
])('puts the outcomes %j at their sides', (orders, sides) => {
  const outcomes = Object.entries(SwipePadOutcomes.fromGame(gameOf(orders)));
  expect(Object.fromEntries(outcomes.map(([side, { id }]) => [side, id]))).toEqual(sides);
});

it('keeps each outcome of the first market at its own side, whatever has gone from the line', () => {
  const event = (type: string, order: number) => ({ id: `${order} ${type}`, type, order });
  const sidesOf = (...market: object[][]) =>
    SwipePadOutcomes.fromGame({ market: market.map((events) => ({ events })) } as unknown as GameCardModel);
  // Without the home win, order alone would put the draw on the left.
  const [draw, away] = [event('X', 1), event('P2', 2)];
  expect(sidesOf([draw, away])).toEqual({ down: draw, right: away });
  const [one, two] = [event('P1', 0), event('P2', 1)];
  expect(sidesOf([one, two], [event('P1', 0), draw, away])).toEqual({ left: one, right: two });
});

// At 5 and -6 both distances are below 7.5, which is 0.15 of 50, so the card is at rest. Beyond
// that the longer distance decides.
it.each([
  [5, -6, null],
  [20, -6, 'right'],
  [-20, 20, 'left'],
  [5, -15, 'up'],
  [5, 15, 'down'],
])('a card dragged by %d and %d goes %s', (x, y, side) => expect(sideOf({ x, y })).toBe(side));
