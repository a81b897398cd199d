import { useEffect, useRef } from 'react';
import { LATE_TAP_MS } from './tap_guard/late_tap';

interface Price {
  id: number;
  price: number;
  /** The line that it is for, like 2.5 goals. */
  base: number | null;
}

/** The price that the player has read when they tap: where it has only just changed, they mean the one before. */
export function useReadPrice({ id, price, base }: Price): () => Price {
  const now = { id, price, base };
  const shown = useRef({ now, before: now, at: Number.NEGATIVE_INFINITY });
  const read = () => {
    const { now, before, at } = shown.current;
    return performance.now() - at < LATE_TAP_MS && before.price ? before : now;
  };
  useEffect(() => {
    const { now: last, before } = shown.current;
    if (last.id !== id) shown.current = { now, before: now, at: Number.NEGATIVE_INFINITY };
    else if (last.price !== price || last.base !== base) {
      // A paused selection has no price: the player has read the last one before.
      const lastRead = read();
      shown.current = { now, before: lastRead.price ? lastRead : before, at: performance.now() };
    }
  });
  return read;
}
