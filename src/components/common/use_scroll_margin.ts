import { type RefObject, useLayoutEffect, useState } from 'react';
import { scrollParent } from './scroll_parent';

/**
 * How far a virtual list begins below the top of what scrolls it. Measured at each draw, since what lies above the list
 * may have grown.
 */
export function useScrollMargin(list: RefObject<HTMLElement | null>): number {
  const [margin, setMargin] = useState(0);
  useLayoutEffect(() => {
    const scroller = list.current && scrollParent(list.current);
    if (!list.current || !scroller) return;
    const distance = list.current.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
    setMargin(Math.round(distance + scroller.scrollTop));
  });
  return margin;
}
