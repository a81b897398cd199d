import { useEffect, useRef } from 'react';

/** A finger that was on its way before the button said something else meant what stood there then. */
const CHANGE_OF_MIND_MS = 400;

/** Runs `action` only once the text has stood for a moment. */
export function useSettled(text: string, action: () => unknown): () => unknown {
  const since = useRef({ text, at: Number.NEGATIVE_INFINITY });
  useEffect(() => {
    if (since.current.text !== text) since.current = { text, at: performance.now() };
  }, [text]);
  return () => (performance.now() - since.current.at < CHANGE_OF_MIND_MS ? undefined : action());
}
