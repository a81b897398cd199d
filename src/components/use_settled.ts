import { useEffect, useRef } from 'react';
import { LATE_TAP_MS } from './tap_guard/late_tap';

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
