import { type RefObject, useLayoutEffect, useRef } from 'react';
import { scrollParent } from '@/components/common/scroll_parent';

/**
 * After a goal, all markets can be away for a moment, and the page is too short then to stay where the player reads.
 * With the markets it comes back to that place.
 */
export function useKeptPlace(areAway: boolean, markets: RefObject<HTMLElement | null>): void {
  const top = useRef(0);
  const wereAway = useRef(areAway);
  // Read before the page is drawn without them.
  if (areAway && !wereAway.current && markets.current)
    top.current = scrollParent(markets.current)?.scrollTop ?? 0;
  wereAway.current = areAway;
  useLayoutEffect(() => {
    const page = !areAway && top.current > 0 && markets.current && scrollParent(markets.current);
    if (!page) return;
    page.scrollTop = top.current;
    top.current = 0;
  }, [areAway, markets]);
}
