import type { VirtualItem, Virtualizer } from '@tanstack/react-virtual';
import { useLayoutEffect, useRef } from 'react';

/** The bars that stay in view, with the tabs of the markets. */
const BARS = 166;

/**
 * Markets come and go while a match is on. The rows in sight stay where they are when that happens above them: a finger
 * may be on its way to a price. `items` stand in an order that changes with `order` only.
 */
export function useSteadyRows(
  virtualizer: Virtualizer<HTMLElement, Element>,
  items: readonly unknown[],
  order: unknown,
): void {
  const last = useRef({ items, order, rows: [] as VirtualItem[] });
  useLayoutEffect(() => {
    const before = last.current;
    last.current = { items, order, rows: virtualizer.getVirtualItems() };
    const { scrollElement, options, isScrolling, measurementsCache } = virtualizer;
    if (before.items === items || before.order !== order || !scrollElement || isScrolling) return;
    const edge = scrollElement.scrollTop + BARS;
    // From the top of the list the player sees what comes.
    if (options.scrollMargin > edge) return;
    for (const { key, start } of before.rows) {
      const now = start >= edge && measurementsCache.find((row) => row.key === key);
      if (!now) continue;
      if (now.start !== start) scrollElement.scrollTop += now.start - start;
      return;
    }
  });
}
