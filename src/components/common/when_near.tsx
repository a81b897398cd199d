import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { Disposer } from '@/core/notifier';
import { scrollParent } from './scroll_parent';
import { watchSight } from './watch_sight';

/** About the height of a screen: what lies so far down is built before a quick finger gets there. */
const AHEAD = 700;
/** For so long nothing is built ahead: what is in view comes first, on a slow network too. */
const QUIET_MS = 2_000;

interface WhenNearProps {
  /** Of the place that is kept for the content. */
  height: number;
  /** Builds the content from the start. */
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
    const stops: Disposer[] = [];
    const watch = (margin: number) => {
      const options = { root: scrollParent(current), rootMargin: `${margin}px` };
      stops.push(watchSight(current, (isInSight) => isInSight && setNear(true), options));
    };
    watch(0);
    const timer = setTimeout(() => watch(AHEAD), QUIET_MS);
    return () => {
      clearTimeout(timer);
      for (const stop of stops) stop();
    };
  }, []);
  return isNear ? children : <div ref={place} style={{ height }} />;
}
