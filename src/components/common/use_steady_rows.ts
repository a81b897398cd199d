import type { VirtualItem, Virtualizer } from '@tanstack/react-virtual';
import { useLayoutEffect, useRef } from 'react';
import { correctScroll, isCorrected } from './correct_scroll';
import { isOutOfSight } from './is_out_of_sight';

/** About how high the bars are that stay in view over a list of prices. */
export const BARS = 166;

interface SteadyRows {
  items: readonly unknown[];
  /** Changes when the player puts the rows into another order. */
  order?: unknown;
  /** How high the bars over this list are. */
  bars?: number;
}

/**
 * Matches and their markets come and go, and a finger may be on its way to a price. The rows in sight stay where they are
 * when that happens above them, also while the player is in another tab.
 */
export function useSteadyRows(
  virtualizer: Virtualizer<HTMLElement, Element>,
  { items, order, bars = BARS }: SteadyRows,
): void {
  const last = useRef({ items, order, rows: [] as VirtualItem[] });
  const isAway = useRef(false);
  // Read before the list is drawn anew. Browsers then move one that is shorter now, and new rows are measured.
  const scrolled = last.current.items === items ? 0 : (virtualizer.scrollElement?.scrollTop ?? 0);
  useLayoutEffect(() => {
    const { scrollElement, options, isScrolling, measurementsCache } = virtualizer;
    // Some browsers take a tab to its top as it goes out of sight, and back to its place when it returns. Until then the
    // rows that were in sight before count.
    const isHidden = scrollElement !== null && isOutOfSight(scrollElement);
    isAway.current ||= isHidden;
    const before = last.current;
    if (isHidden || (isAway.current && isScrolling && before.items === items)) return;
    const isPlayers = isScrolling && !isAway.current && !(scrollElement && isCorrected(scrollElement));
    isAway.current = false;
    last.current = { items, order, rows: virtualizer.getVirtualItems() };
    if (before.items === items || before.order !== order || !scrollElement || isPlayers) return;

    const edge = scrolled + bars;
    // While the top of the list is in sight, the player sees what comes there.
    if (scrolled <= 0 || options.scrollMargin > edge) return;
    for (const { key, start } of before.rows) {
      const row = start >= edge && measurementsCache.find((one) => one.key === key);
      if (!row) continue;
      if (row.start !== start) correctScroll(scrollElement, scrolled + row.start - start);
      return;
    }
  });
}
