import { useEffect, useRef } from 'react';

/** A finger that was on its way before something else came up meant what stood there then. */
const CHANGE_OF_MIND_MS = 400;

interface Price {
  id: number;
  price: number;
}

/** The price that the player has read when they tap: one that has changed this moment is another than they meant. */
export function useReadPrice({ id, price }: Price): () => number {
  const shown = useRef({ id, price, before: price, at: Number.NEGATIVE_INFINITY });
  const read = () => {
    const { current } = shown;
    const isNew = performance.now() - current.at < CHANGE_OF_MIND_MS;
    return (isNew && current.before) || current.price;
  };
  useEffect(() => {
    if (shown.current.id !== id) shown.current = { id, price, before: price, at: Number.NEGATIVE_INFINITY };
    else if (shown.current.price !== price) {
      // While it is paused it has none.
      const before = read() || shown.current.before;
      shown.current = { id, price, before, at: performance.now() };
    }
  });
  return read;
}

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
