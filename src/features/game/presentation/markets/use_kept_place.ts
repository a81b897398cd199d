import { type RefObject, useLayoutEffect, useRef } from 'react';
import { scrollParent } from '@/components/common/scroll_parent';
import { whatIsAt } from '@/components/tap_guard/what_stands_there';

/**
 * After a goal, all markets can be away for a moment, and the page is too short then to stay where the player reads.
 * With the markets it comes back to that place, unless the player has opened something meanwhile, as the match centre,
 * and looks at that. A tap on nothing was meant for a price that has just gone.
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
    if (areAway) {
      const onClick = ({ target }: MouseEvent) => {
        if (whatIsAt(target).control) left.current = null;
      };
      current.page.addEventListener('click', onClick);
      return () => current.page.removeEventListener('click', onClick);
    }
    if (current.top > 0) current.page.scrollTop = current.top;
    left.current = null;
    return undefined;
  }, [areAway]);
}
