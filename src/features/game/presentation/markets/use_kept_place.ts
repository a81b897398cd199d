import { type RefObject, useLayoutEffect, useRef } from 'react';
import { scrollParent } from '@/components/common/scroll_parent';

/**
 * After a goal, all markets can be away for a moment, and the page is too short then to stay where the player reads.
 * With the markets it comes back to that place, unless the player has tapped something meanwhile, as the match centre,
 * and looks at that.
 */
export function useKeptPlace(areAway: boolean, markets: RefObject<HTMLElement | null>): void {
  const left = useRef<{ page: HTMLElement; top: number } | null>(null);
  const wereAway = useRef(areAway);
  // Read before the page is drawn without them.
  if (areAway && !wereAway.current) {
    const page = markets.current && scrollParent(markets.current);
    left.current = page && { page, top: page.scrollTop };
  }
  wereAway.current = areAway;
  useLayoutEffect(() => {
    const { current } = left;
    if (!current) return undefined;
    const forget = () => {
      left.current = null;
    };
    if (areAway) {
      current.page.addEventListener('click', forget);
      return () => current.page.removeEventListener('click', forget);
    }
    if (current.top > 0) current.page.scrollTop = current.top;
    return forget();
  }, [areAway]);
}
