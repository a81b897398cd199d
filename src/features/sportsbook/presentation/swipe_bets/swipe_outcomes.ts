import type { EventModel } from '@/line/event_model';
import type { GameCardModel } from '@/line/game_card_model';

/** Where a card is swiped to. Up skips the game, the others bet on what stands there. */
export const SWIPE_SIDES = ['up', 'down', 'left', 'right'] as const;
export type SwipeBetDirection = (typeof SWIPE_SIDES)[number];

export type SwipePadOutcomes = { readonly [side in SwipeBetDirection]?: EventModel };

const SIDE_OF: Readonly<Record<string, SwipeBetDirection>> = { P1: 'left', X: 'down', P2: 'right' };

/**
 * Home to the left, away to the right, and the draw below: all of one market, or the draw would stand for another
 * bet.
 */
export const SwipePadOutcomes = {
  fromGame({ market }: Pick<GameCardModel, 'market'>): SwipePadOutcomes {
    const offered = market.find(({ events }) => events.length > 0)?.events ?? [];
    const events = [...offered].sort((a, b) => a.order - b.order);
    const sided = events.flatMap((event) => {
      const side = SIDE_OF[event.type];
      return side ? [[side, event]] : [];
    });
    if (sided.length > 0) return Object.fromEntries(sided);
    const [left, ...others] = events.slice(0, 3);
    const right = others.pop();
    const [down] = others;
    return { ...(left && { left }), ...(right && { right }), ...(down && { down }) };
  },
};

const THRESHOLD = 50;
/** Closer to its place a card is merely held. */
const AT_REST = 0.15 * THRESHOLD;

export interface Drag {
  x: number;
  y: number;
}

/** Which pad a card is dragged towards. */
export function sideOf({ x, y }: Drag): SwipeBetDirection | null {
  if (Math.abs(x) < AT_REST && Math.abs(y) < AT_REST) return null;
  if (Math.abs(x) < Math.abs(y)) return y < 0 ? 'up' : 'down';
  return x < 0 ? 'left' : 'right';
}

export const isFarEnough = ({ x, y }: Drag): boolean => Math.max(Math.abs(x), Math.abs(y)) > THRESHOLD;
