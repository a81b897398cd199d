import { createStore, del, entries, set, type UseStore } from 'idb-keyval';
import { log } from '../log';
import { isOfPlayer } from './of_player';
import { sameKind, type Widened } from './same_kind';

const box = new Map<string, unknown>();
let disk: UseStore | undefined;
let opened: Promise<void> | undefined;
let loaded = false;

async function open(): Promise<void> {
  try {
    const store = createStore('app_main_box', 'main');
    for (const [key, value] of await entries<string, unknown>(store)) {
      if (!box.has(key)) box.set(key, value);
    }
    disk = store;
  } catch (error) {
    log('HiveService', 'no storage: what is kept lasts until the client closes', error);
  }
  loaded = true;
}

/** A failure costs the next start a value, never this one. */
async function onDisk(key: string, write: (disk: UseStore) => Promise<void>): Promise<void> {
  await HiveService.init();
  try {
    if (disk) await write(disk);
  } catch (error) {
    log('HiveService', `could not store ${key}`, error);
  }
}

/**
 * Documents and lists that outlive the client. All of them are in memory after `init`, so that they can be read at
 * once. Copies go in and out: whoever holds one may change it.
 */
export const HiveService = {
  init: (): Promise<void> => {
    opened ??= open();
    return opened;
  },

  getFromMain<T>(key: string, fallback: T): Widened<T> {
    // Too early it looks as if nothing had ever been stored.
    if (!loaded) log('HiveService', `${key} is read before the box is open`);
    return structuredClone(sameKind(box.get(key), fallback));
  },

  putToMain(key: string, value: unknown): Promise<void> {
    const copy = structuredClone(value);
    box.set(key, copy);
    return onDisk(key, (store) => set(key, copy, store));
  },

  deleteFromMain(key: string): Promise<void> {
    box.delete(key);
    return onDisk(key, (store) => del(key, store));
  },

  endPlayer(): void {
    for (const key of [...box.keys()]) if (isOfPlayer(key)) void HiveService.deleteFromMain(key);
  },
};
