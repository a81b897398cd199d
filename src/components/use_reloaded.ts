import { useEffect, useState } from 'react';
import type { Widened } from '@/core/storage/same_kind';
import { TabStore } from '@/core/storage/tab_store';

/**
 * Keeps, over a reload, which part of a page is in front, by its number, or what was typed there. Forgotten once the page
 * is closed.
 */
export function useReloaded<T extends number | string = number>(key: string, first: T = 0 as T) {
  const [value, setValue] = useState<Widened<T>>(() => TabStore.get(key, first));
  useEffect(() => {
    TabStore.set(key, value);
    return () => TabStore.delete(key);
  }, [key, value]);
  return [value, setValue] as const;
}
