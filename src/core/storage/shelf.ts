import { createStore, get, set, type UseStore } from 'idb-keyval';
import { pause } from '@/values/pause';
import { log } from '../log';

/** Some browsers forget to answer. */
const READ_MS = 3_000;

const taken = new Map<string, unknown>();
let disk: UseStore | undefined;

const open = (): UseStore => {
  disk ??= createStore('app_shelf', 'documents');
  return disk;
};

/** Large documents that outlive the client and are read one by one, so that those not needed cost the start nothing. */
export const Shelf = {
  /** Undefined when there is none. Not to be changed: others get the same. */
  async get(key: string): Promise<unknown> {
    if (taken.has(key)) return taken.get(key);
    try {
      const late = pause(READ_MS);
      const value = await Promise.race([get<unknown>(key, open()), late]);
      // What has been put there meanwhile is newer.
      if (value !== undefined && !taken.has(key)) taken.set(key, value);
    } catch (error) {
      log('Shelf', `could not read ${key}`, error);
    }
    return taken.get(key);
  },

  async put(key: string, value: unknown): Promise<void> {
    taken.set(key, value);
    try {
      await set(key, value, open());
    } catch (error) {
      log('Shelf', `could not store ${key}`, error);
    }
  },
};
