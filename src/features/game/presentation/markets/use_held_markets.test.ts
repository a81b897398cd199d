// @vitest-environment jsdom
import { renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { getMarketsByGroup } from '@/line/market_groups';
import { readMarket } from '@/line/market_model';
import { useHeldMarkets } from './use_held_markets';

// The hook measures rest with performance.now, so the clock has to stand still and move on only as
// a test tells it to.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const game = { gameId: 1, sportId: 1, regionId: 1, team1RegName: null, team2RegName: null };
/**
 * Each call reads its markets anew. The hook gives back its last result for the very same list, so
 * `look` has to hand it another one each time to make it decide again.
 */
const offer = (...names: string[]) =>
  getMarketsByGroup(
    names.map((name) => readMarket({ id: 1, name, event: { [name]: { id: name.length, price: 2 } } }, game)),
    0,
  );

/** A list of two markets in sight, of which the upper one has just left. */
function lose() {
  const all = offer('A', 'BB');
  const page = document.createElement('div');
  const virtualizer = {
    scrollElement: page,
    isScrolling: false,
    // The tops are 0 and 100, and the page stands at 0: both markets count as in sight.
    getVirtualItems: () => all.map((_, index) => ({ index, start: index * 100 })),
  };
  // It goes on naming both markets after the upper one has left, as that is how the hook knows
  // what was drawn and where.
  const drawn = { current: { items: all.map((market) => ({ market })), virtualizer } } as never;
  const { result, rerender } = renderHook(({ markets }) => useHeldMarkets(markets, drawn, false), {
    initialProps: { markets: all },
  });
  const look = () => {
    rerender({ markets: offer('BB') });
    return result.current.map(({ name }) => name).join();
  };
  expect(look()).toBe('A,BB');
  return { look, virtualizer };
}

it('lets go of what has left as soon as the player scrolls', () => {
  const { look, virtualizer } = lose();
  // With the first scroll only keys out of sight are held. A has its top at 0, not above the
  // page's 0, so it goes.
  virtualizer.isScrolling = true;
  expect(look()).toBe('BB');
});

it('lets go of it, too, once nobody has touched the page for half a minute', () => {
  const { look } = lose();
  vi.advanceTimersByTime(20_000);
  // The tap starts the half minute again. At 40 seconds only 20 have passed since, and A stays; at
  // 51 it is 31, more than the 30 allowed.
  dispatchEvent(new Event('pointerdown'));
  vi.advanceTimersByTime(20_000);
  expect(look()).toBe('A,BB');
  vi.advanceTimersByTime(11_000);
  expect(look()).toBe('BB');
});
