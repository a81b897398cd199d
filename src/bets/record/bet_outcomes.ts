import { anInt } from '@/core/json';

/** What a bet has come to. The codes are the back-end's. */
export const BetOutcomesEnum = {
  onHold: -5,
  notResulted: 0,
  lost: 1,
  returned: 2,
  won: 3,
  cashedOut: 5,
  lostReturn: 6,
  wonReturn: 11,
  /** A code that the client doesn't know: the bet is there, but it isn't open, and its outcome has no name. */
  unknown: -1,
} as const;
export type BetOutcomesEnum = keyof typeof BetOutcomesEnum;

/** What one outcome in a bet has come to. */
export const EventOutcomesEnum = {
  notResulted: 0,
  lost: 1,
  returned: 2,
  won: 3,
  wonReturn: 5,
  lostReturn: 6,
  place: 7,
} as const;
export type EventOutcomesEnum = keyof typeof EventOutcomesEnum;

export function byCode<N extends string>(table: Readonly<Record<N, number>>, code: unknown): N | undefined {
  const number = anInt(code);
  return (Object.keys(table) as N[]).find((name) => table[name] === number);
}

/** Bets that are asked for by their number alone have these codes instead. Below 0 are those that came to nothing. */
const STATES: Record<number, BetOutcomesEnum> = {
  [-3]: 'returned',
  [-1]: 'returned',
  1: 'notResulted',
  2: 'returned',
  3: 'lost',
  4: 'won',
  5: 'cashedOut',
};
const EVENT_STATES: Record<number, EventOutcomesEnum> = {
  2: 'returned',
  3: 'lost',
  4: 'won',
  5: 'won',
  6: 'lost',
};

export const outcomeOfState = (state: number): BetOutcomesEnum => STATES[state] ?? 'onHold';
export const eventOutcomeOfState = (state: number): EventOutcomesEnum => EVENT_STATES[state] ?? 'notResulted';

export const isOpen = (outcome: BetOutcomesEnum): boolean =>
  outcome === 'notResulted' || outcome === 'onHold';
