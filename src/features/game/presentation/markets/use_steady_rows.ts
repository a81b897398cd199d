import type { VirtualItem, Virtualizer } from '@tanstack/react-virtual';
import { type RefObject, useLayoutEffect, useRef } from 'react';
import type { MarketItem } from '../../domain/market_tabs';

/** The bars that stay in view, with the tabs of the markets. */
const BARS = 166;
/** A tap this soon after another price has taken the place of one was meant for the one before. */
const LATE_TAP_MS = 400;

/**
 * Markets come and go while a match is on, and a finger may be on its way to a price. The rows in sight stay where they are
 * when that happens above them; where they can't, taps on prices count only after a moment. `items` stand in an order that
 * changes with `order` only.
 */
export function useSteadyRows(
  virtualizer: Virtualizer<HTMLElement, Element>,
  list: RefObject<HTMLElement | null>,
  items: readonly MarketItem[],
  order: unknown,
): void {
  const last = useRef({ items, order, rows: [] as VirtualItem[] });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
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
    const isOther = before.rows.some(({ index, start, size }) => {
      const price = firstPrice(before.items[index]);
      const middle = start + size / 2;
      if (!price || middle < edge || middle > end) return false;
      const now = rows.find((row) => row.start - moved <= middle && row.end - moved > middle);
      return price !== firstPrice(now && items[now.index]);
    });
    if (moved) scrollElement.scrollTop += moved;

    const { current: box } = list;
    if (!isOther || !box) return;
    box.dataset.shifted = '';
    clearTimeout(timer.current);
    timer.current = setTimeout(() => delete box.dataset.shifted, LATE_TAP_MS);
  });
}

const firstPrice = (item: MarketItem | undefined) => item?.row?.events[0]?.id;
