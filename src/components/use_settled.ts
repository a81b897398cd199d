import { useEffect, useRef } from 'react';

/** A finger that was on its way before something else came up meant what stood there then. */
const CHANGE_OF_MIND_MS = 400;

/** Runs `action` only once what is `shown` has stood for a moment, or has changed in a way that the player agrees to. */
export function useSettled<T>(
  shown: T,
  action: () => unknown,
  isAgreed?: (before: T) => boolean,
): () => unknown {
  const since = useRef({ shown, at: Number.NEGATIVE_INFINITY });
  useEffect(() => {
    const { shown: before, at } = since.current;
    if (before !== shown) since.current = { shown, at: isAgreed?.(before) ? at : performance.now() };
  });
  return () => (performance.now() - since.current.at < CHANGE_OF_MIND_MS ? undefined : action());
}
