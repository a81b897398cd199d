import { type ReactNode, useEffect, useRef, useState } from 'react';
import { scrollParent } from './scroll_parent';

/** About a screen: it is there before a quick finger is. */
const AHEAD = 700;

interface WhenNearProps {
  /** Of the place that is kept for it. */
  height: number;
  /** From the start. */
  isNear?: boolean;
  children: ReactNode;
}

/** Builds what lies far down a page only when it comes near the screen: until then it neither loads nor updates. */
export function WhenNear({ height, isNear: wasNear = false, children }: WhenNearProps) {
  const [isNear, setNear] = useState(wasNear);
  const place = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!place.current) return;
    const observer = new IntersectionObserver(([entry]) => entry?.isIntersecting && setNear(true), {
      root: scrollParent(place.current),
      rootMargin: `${AHEAD}px`,
    });
    observer.observe(place.current);
    return () => observer.disconnect();
  }, []);
  return isNear ? children : <div ref={place} style={{ height }} />;
}
