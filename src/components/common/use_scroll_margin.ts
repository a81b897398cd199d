import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { scrollParent } from './scroll_parent';

/**
 * How far a virtual list begins below the top of what scrolls it. Measured at each draw, since what lies above the list
 * may have grown; but not while it scrolls, when each measure would cost a layout: once it rests, it is drawn again. With
 * other `columns` the phone has been turned, and what lies above is higher or lower at once.
 */
export function useScrollMargin(
  list: RefObject<HTMLElement | null>,
  isScrolling?: RefObject<boolean>,
  columns = 1,
): number {
  const [margin, setMargin] = useState(0);
  const measuredFor = useRef(0);
  useLayoutEffect(() => {
    if (measuredFor.current === columns && isScrolling?.current) return;
    const scroller = list.current && scrollParent(list.current);
    if (!list.current || !scroller) return;
    measuredFor.current = columns;
    const distance = list.current.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
    setMargin(Math.round(distance + scroller.scrollTop));
  });
  return margin;
}
