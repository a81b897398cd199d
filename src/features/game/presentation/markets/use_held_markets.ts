import type { Virtualizer } from '@tanstack/react-virtual';
import { type RefObject, useRef } from 'react';
import { isCorrected } from '@/components/common/correct_scroll';
import { isOutOfSight } from '@/components/common/is_out_of_sight';
import { lineKeyOf, type MarketGridModel } from '@/line/market_groups';
import { holdMarkets } from '../../domain/held_markets';
import type { MarketItem } from '../../domain/market_tabs';

/** What hasn't come back by then has mostly been decided, and a finger that rests as long is hardly on its way to a price. */
const REST_MS = 30_000;
let touchedAt = 0;
addEventListener('pointerdown', () => (touchedAt = performance.now()), { capture: true, passive: true });

/** What a list has drawn. */
export interface Drawn {
  items: readonly MarketItem[];
  virtualizer: Virtualizer<HTMLElement, Element>;
}

/**
 * The markets of a list. What leaves while the player looks at it stays there, locked, until the player scrolls or has
 * let the page rest: else all prices below would move. `isFree`: the player has other markets shown, or can tap none.
 */
export function useHeldMarkets(
  markets: readonly MarketGridModel[],
  drawn: RefObject<Drawn | null>,
  isFree: boolean,
): readonly MarketGridModel[] {
  const last = useRef({ markets, shown: markets, isScrolling: false, since: 0 });
  const { virtualizer, items = [] } = drawn.current ?? {};
  const page = virtualizer?.scrollElement;
  const isScrolling = Boolean(page && virtualizer?.isScrolling && !isCorrected(page));
  const before = last.current;
  if (before.markets === markets && before.isScrolling === isScrolling) return before.shown;

  const now = performance.now();
  const since = before.shown === before.markets ? now : before.since;
  const isAtRest = now - Math.max(since, touchedAt) > REST_MS;
  let shown = markets;
  if (page && virtualizer && !isFree && !isAtRest && !isOutOfSight(page)) {
    const tops = new Map<string, number>();
    for (const { index, start } of virtualizer.getVirtualItems()) {
      const key = items[index] && lineKeyOf(items[index].market);
      if (key && !tops.has(key)) tops.set(key, start);
    }
    const isInSight = (key: string) => (tops.get(key) ?? -1) >= page.scrollTop;
    const hasBegun = isScrolling && !before.isScrolling;
    // As the player begins to scroll, the locks in sight go. Any others would take the page along: they wait for its rest.
    const isHeld = (key: string) => (hasBegun ? !isInSight(key) : isScrolling || tops.has(key));
    shown = holdMarkets(before.shown, markets, isHeld);
  }
  last.current = { markets, shown, isScrolling, since };
  return shown;
}
