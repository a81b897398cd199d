import type { Virtualizer } from '@tanstack/react-virtual';
import { useEffect, useLayoutEffect, useRef } from 'react';
import { isOutOfSight } from './is_out_of_sight';

/**
 * For a grid of `columns`. A turned phone has room for others: the item in the middle of the screen comes back there, also
 * if the phone was turned for a game that covers the grid.
 */
export function useSteadyMiddle(virtualizer: Virtualizer<HTMLElement, Element>, columns: number): void {
  const last = useRef({ columns: 0, item: 0, isTurning: false });
  useEffect(() => {
    const turn = () => {
      last.current.isTurning = true;
    };
    addEventListener('resize', turn);
    return () => removeEventListener('resize', turn);
  }, []);
  useLayoutEffect(() => {
    const { range, isScrolling, scrollElement } = virtualizer;
    const { current: seen } = last;
    if (seen.columns !== columns) {
      if (seen.item) virtualizer.scrollToIndex(Math.floor(seen.item / columns), { align: 'center' });
      seen.columns = columns;
      return;
    }
    // While the phone is turned, the browser scrolls, too.
    seen.isTurning &&= isScrolling;
    if (seen.isTurning || !range || !scrollElement || isOutOfSight(scrollElement)) return;
    const middle = (range.startIndex + range.endIndex + 1) / 2;
    const item = range.startIndex && Math.floor(middle * columns);
    // Rounded anew for each row of columns, the item would wander off as the phone is turned there and back.
    if (!item || Math.abs(item - seen.item) > columns) seen.item = item;
  });
}
