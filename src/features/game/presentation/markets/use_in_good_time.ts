import { type RefObject, useEffect, useRef, useState } from 'react';
import { isCorrected } from '@/components/common/correct_scroll';
import { scrollParent } from '@/components/common/scroll_parent';

/** How long a list has to be there before a finger can be on its way to one of its prices. */
const AIM_MS = 500;

/**
 * For a view that pushes the prices below it down: in the first moments of a `list` it is shown as it comes, later
 * only once the player scrolls, when everything moves anyway.
 */
export function useInGoodTime<T>(value: T, list: unknown, box: RefObject<HTMLElement | null>): T {
  const [shown, setShown] = useState(value);
  const drawnAt = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another list begins anew
  useEffect(() => {
    drawnAt.current = performance.now();
  }, [list]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another list shows what has come in the meantime
  useEffect(() => {
    const take = () => setShown(value);
    // Nothing can be pushed down before there are markets.
    if (!box.current || performance.now() - drawnAt.current < AIM_MS) return take();
    const page = scrollParent(box.current);
    const onScroll = () => page && !isCorrected(page) && take();
    page?.addEventListener('scroll', onScroll, { passive: true });
    return () => page?.removeEventListener('scroll', onScroll);
  }, [value, list, box]);
  return shown;
}
