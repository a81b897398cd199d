import { useEffect, useRef } from 'react';
import { LATE_TAP_MS } from './tap_guard/late_tap';

interface Offer {
  id: number;
  price: number;
  /** The line that it is for, like 2.5 goals. */
  base: number | null;
}

/** The price that the player has read when they tap: where it has only just changed, they mean the one before. */
export function useReadPrice({ id, price, base }: Offer): () => Offer {
  const offer = { id, price, base };
  const shown = useRef({ offer, before: offer, at: Number.NEGATIVE_INFINITY });
  const read = () => {
    const { offer, before, at } = shown.current;
    return performance.now() - at < LATE_TAP_MS && before.price ? before : offer;
  };
  useEffect(() => {
    const { offer: last, before } = shown.current;
    if (last.id !== id) shown.current = { offer, before: offer, at: Number.NEGATIVE_INFINITY };
    else if (last.price !== price || last.base !== base) {
      // A paused selection has no price: the player has read the last one before.
      const lastRead = read();
      shown.current = { offer, before: lastRead.price ? lastRead : before, at: performance.now() };
    }
  });
  return read;
}
