import { useEffect, useState } from 'react';
import { TabStore } from '@/core/storage/tab_store';

/**
 * Keeps, over a reload, which part of a page is in front, by its number, what was typed there, or what else the player has
 * chosen, as far as JSON can tell it. Forgotten once the page is closed.
 */
export function useReloaded<T = number>(key: string, first: T = 0 as T) {
  const [value, setValue] = useState(() => TabStore.get(key, first) as T);
  useEffect(() => {
    TabStore.set(key, value);
    return () => TabStore.delete(key);
  }, [key, value]);
  return [value, setValue] as const;
}
