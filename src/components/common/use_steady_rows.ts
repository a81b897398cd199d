import type { VirtualItem, Virtualizer } from '@tanstack/react-virtual';
import { type RefObject, useLayoutEffect, useRef } from 'react';
import { markShifted } from './shift_mark';

/** About how high the bars are that stay in view over a list. */
const BARS = 166;

interface SteadyRows<T> {
  items: readonly T[];
  /** Whether a tap meant for what stood in a row bets on something else now. */
  isOther: (before: T, now: T | undefined) => boolean;
  /** Changes when the player puts the rows into another order. */
  order?: unknown;
}

/**
 * Matches and their markets come and go, and a finger may be on its way to a price. The rows in sight stay where they are
 * when that happens above them. Where they can't, `list` is marked as shifted.
 */
export function useSteadyRows<T>(
  virtualizer: Virtualizer<HTMLElement, Element>,
  list: RefObject<HTMLElement | null>,
  { items, isOther, order }: SteadyRows<T>,
): void {
  const last = useRef({ items, order, rows: [] as VirtualItem[] });
  useLayoutEffect(() => {
    const before = last.current;
    const rows = virtualizer.getVirtualItems();
    last.current = { items, order, rows };
    const { scrollElement, options, isScrolling, measurementsCache } = virtualizer;
    if (before.items === items || before.order !== order || !scrollElement || isScrolling) return;

    const edge = scrollElement.scrollTop + BARS;
    let moved = 0;
    // From the top of the list the player sees what comes.
    if (options.scrollMargin <= edge) {
      for (const { key, start } of before.rows) {
        const now = start >= edge && measurementsCache.find((row) => row.key === key);
        if (!now) continue;
        moved = now.start - start;
        break;
      }
    }
    const end = edge - BARS + (virtualizer.scrollRect?.height ?? 0);
    const hasShifted = before.rows.some((row) => {
      const item = before.items[row.index];
      const middle = row.start + row.size / 2;
      if (item === undefined || middle < edge || middle > end) return false;
      const now = rows.find((one) => one.start - moved <= middle && one.end - moved > middle);
      return isOther(item, now && items[now.index]);
    });
    if (moved) scrollElement.scrollTop += moved;
    if (hasShifted && list.current) markShifted(list.current);
  });
}
