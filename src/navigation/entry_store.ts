import { asList, asMap, type JsonMap } from '@/core/json';
import { TabStore } from '@/core/storage/tab_store';

/** The key goes with the player: nobody comes back to what the last player had open. */
const KEY = 'player.pages';
/** Nobody goes back further than this after a reload. */
const MOST = 50;

const stored = () =>
  asList(TabStore.get<unknown>(KEY, [] as unknown[]))
    .map(asMap)
    .filter(({ id }) => typeof id === 'number');

/**
 * What was open at each entry of the browser's history. The history itself gets a number only: it outlives the player,
 * and can't be emptied.
 */
export const entryStore = {
  /** Gives the number under which `state` is found again. */
  write(state: JsonMap, id: number = Date.now() + Math.random()): number {
    const others = stored().filter((entry) => entry.id !== id);
    TabStore.set(KEY, [...others.slice(1 - MOST), { ...state, id }]);
    return id;
  },

  read: (id: unknown): JsonMap => stored().find((entry) => entry.id === id) ?? {},
};
