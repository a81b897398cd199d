import { get, set, type UseStore } from 'idb-keyval';
import { pause } from '@/values/pause';
import { log } from '../log';
import { openStore } from './open_store';

/** How long a document is waited for. Some browsers forget to answer. */
const READ_MS = 3_000;
/** How long a document is waited for after one got no answer: else a start would wait that long for each. */
const NEXT_READ_MS = 200;

const taken = new Map<string, unknown>();
let disk: UseStore | undefined;

const open = (): UseStore => {
  disk ??= openStore('app_shelf', 'documents');
  return disk;
};

let isSilent = false;

async function read(key: string): Promise<void> {
  const value = await get<unknown>(key, open());
  isSilent = false;
  // A document that has been put there meanwhile is newer.
  if (value !== undefined && !taken.has(key)) taken.set(key, value);
}

/** Large documents that outlive the client and are read one by one, so that those not needed cost the start nothing. */
export const Shelf = {
  /** Undefined when there is no such document. Don't change what this gives: others get the same object. */
  async get(key: string): Promise<unknown> {
    if (taken.has(key)) return taken.get(key);
    try {
      const isLate = await Promise.race([read(key), pause(isSilent ? NEXT_READ_MS : READ_MS, true)]);
      if (isLate) isSilent = true;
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
