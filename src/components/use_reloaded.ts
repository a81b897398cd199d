import { useContext, useEffect, useState } from 'react';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import { version } from '@/core/version';
import { PlaceContext } from './place_context';

/**
 * Keeps, over a reload, which part of a page is in front, by its number, what was typed there, or what else the player
 * has chosen, as far as JSON can tell it. Forgotten once the page is closed, or the player has gone. `name`: of the
 * choice, within its page.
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
