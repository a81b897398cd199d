import { type ReactNode, useEffect, useRef, useState } from 'react';
import { scrollParent } from './scroll_parent';

/** About a screen: it is there before a quick finger is. */
const AHEAD = 700;
/** What is in view comes first, on a slow network too. */
const QUIET_MS = 2_000;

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
    const { current } = place;
    if (!current) return;
    const observers: IntersectionObserver[] = [];
    const watch = (margin: number) => {
      const observer = new IntersectionObserver(([entry]) => entry?.isIntersecting && setNear(true), {
        root: scrollParent(current),
        rootMargin: `${margin}px`,
      });
      observer.observe(current);
      observers.push(observer);
    };
    watch(0);
    const timer = setTimeout(() => watch(AHEAD), QUIET_MS);
    return () => {
      clearTimeout(timer);
      for (const observer of observers) observer.disconnect();
    };
  }, []);
  return isNear ? children : <div ref={place} style={{ height }} />;
}
