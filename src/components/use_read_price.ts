import { useEffect, useRef } from 'react';
import { LATE_TAP_MS } from './tap_guard/late_tap';

interface Price {
  id: number;
  price: number;
}

/** The price that the player has read when they tap: where it has only just changed, they mean the one before. */
export function useReadPrice({ id, price }: Price): () => number {
  const shown = useRef({ id, price, before: price, at: Number.NEGATIVE_INFINITY });
  const read = () => {
    const { current } = shown;
    const isNew = performance.now() - current.at < LATE_TAP_MS;
    return (isNew && current.before) || current.price;
  };
  useEffect(() => {
    if (shown.current.id !== id) shown.current = { id, price, before: price, at: Number.NEGATIVE_INFINITY };
    else if (shown.current.price !== price) {
      // A paused selection has no price: the player has read the last one before.
      const before = read() || shown.current.before;
      shown.current = { id, price, before, at: performance.now() };
    }
  });
  return read;
}
