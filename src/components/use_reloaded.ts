import { createContext, useContext, useEffect, useState } from 'react';
import { TabStore } from '@/core/storage/tab_store';

/** What has been kept since the client was loaded: no reload has come since. */
const kept = new Set<string>();

/**
 * Whether the page in which a view stands has only just been opened. What is kept for it then is from before a reload that
 * led elsewhere, and the page begins with what it was opened for.
 */
export const NewPageContext = createContext(false);

/**
 * Keeps, over a reload, which part of a page is in front, by its number, what was typed there, or what else the player has
 * chosen, as far as JSON can tell it. Forgotten once the page is closed. A second page of the same kind, opened above the
 * first, begins with what it was opened for.
 */
export function useReloaded<T = number>(key: string, first: T = 0 as T) {
  const isNew = useContext(NewPageContext);
  const [value, setValue] = useState(() => (isNew || kept.has(key) ? first : TabStore.get(key, first)) as T);
  useEffect(() => {
    kept.add(key);
    TabStore.set(key, value);
    return () => TabStore.delete(key);
  }, [key, value]);
  return [value, setValue] as const;
}
