import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { scrollParent } from './scroll_parent';

/**
 * How far a virtual list begins below the top of what scrolls it. Measured at each draw, since what lies above the list
 * may have grown; but not while it scrolls, when each measure would cost a layout: once it rests, it is drawn again.
 */
export function useScrollMargin(
  list: RefObject<HTMLElement | null>,
  isScrolling?: RefObject<boolean>,
): number {
  const [margin, setMargin] = useState(0);
  const isMeasured = useRef(false);
  useLayoutEffect(() => {
    if (isMeasured.current && isScrolling?.current) return;
    const scroller = list.current && scrollParent(list.current);
    if (!list.current || !scroller) return;
    isMeasured.current = true;
    const distance = list.current.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
    setMargin(Math.round(distance + scroller.scrollTop));
  });
  return margin;
}
