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

/** Runs `action` only if the player agrees to all that has changed of what is `shown` within the last moment. */
export function useSettled<T>(
  shown: T,
  action: () => unknown,
  isAgreed: (before: T) => boolean = () => false,
): () => unknown {
  const latest = useRef(shown);
  const past = useRef<readonly { shown: T; until: number }[]>([]);
  const recent = () => past.current.filter(({ until }) => performance.now() - until < LATE_TAP_MS);
  useEffect(() => {
    if (latest.current === shown) return;
    past.current = [...recent(), { shown: latest.current, until: performance.now() }];
    latest.current = shown;
  });
  // All recent changes count, not only the last one: many small steps lead far away from what was read.
  return () =>
    recent().every(({ shown: before }) => before === shown || isAgreed(before)) ? action() : undefined;
}
