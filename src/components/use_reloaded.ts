import { createContext, useContext, useEffect, useState } from 'react';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import { version } from '@/core/version';

interface Place {
  /** Tells a page from all others that are open, also after a reload. */
  name: string;
  /**
   * The page has only just been opened. What is kept for its place then is from before a reload that led elsewhere, and
   * the page begins with what it was opened for.
   */
  isNew?: boolean;
}

/** The page in which a view stands. */
export const PlaceContext = createContext<Place>({ name: '' });

/**
 * Keeps, over a reload, which part of a page is in front, by its number, what was typed there, or what else the player has
 * chosen, as far as JSON can tell it. Forgotten once the page is closed, or the player has gone. `name`: of the choice,
 * within its page.
 */
export function useReloaded<T = number>(name: string, first: T = 0 as T) {
  const place = useContext(PlaceContext);
  // Another version of the client may give objects other fields.
  const reader = typeof first === 'object' ? ` ${version}` : '';
  const key = `${OF_PLAYER}${name} ${place.name}${reader}`;
  const [value, setValue] = useState(() => (place.isNew ? first : TabStore.get(key, first)) as T);
  useEffect(() => {
    TabStore.set(key, value);
    return () => TabStore.delete(key);
  }, [key, value]);
  return [value, setValue] as const;
}
