import type { VirtualItem, Virtualizer } from '@tanstack/react-virtual';
import { useLayoutEffect, useRef } from 'react';

/** About how high the bars are that stay in view over a list. */
const BARS = 166;

interface SteadyRows {
  items: readonly unknown[];
  /** Changes when the player puts the rows into another order. */
  order?: unknown;
}

/**
 * Matches and their markets come and go, and a finger may be on its way to a price. The rows in sight stay where they are
 * when that happens above them.
 */
export function useSteadyRows(
  virtualizer: Virtualizer<HTMLElement, Element>,
  { items, order }: SteadyRows,
): void {
  const last = useRef({ items, order, rows: [] as VirtualItem[] });
  useLayoutEffect(() => {
    const before = last.current;
    const rows = virtualizer.getVirtualItems();
    last.current = { items, order, rows };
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
