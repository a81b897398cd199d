import { useEffect, useState } from 'react';
import { TabStore } from '@/core/storage/tab_store';

/** What is in front on a page, by its number: a reload comes back to it, and whoever closes the page forgets it. */
export function useReloaded(key: string, first = 0) {
  const [index, setIndex] = useState(() => TabStore.get(key, first));
  useEffect(() => {
    TabStore.set(key, index);
    return () => TabStore.delete(key);
  }, [key, index]);
  return [index, setIndex] as const;
}
