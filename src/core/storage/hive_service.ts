import { createStore, del, entries, set, type UseStore } from 'idb-keyval';
import { pause } from '@/values/pause';
import { log } from '../log';
import type { Disposer } from '../notifier';
import { sameKind, type Widened } from './same_kind';

const NAME = 'app_main_box';
/** Some browsers forget to answer: what is kept is worth a short wait, not the start. */
const OPEN_MS = 3_000;

const box = new Map<string, unknown>();
const listeners = new Set<(key: string) => void>();
let disk: UseStore | undefined;
/** Tells the client's other tabs of each write: each would else put back what it remembers. */
let tabs: BroadcastChannel | undefined;
let opening: Promise<void> | undefined;
let loaded = false;

async function open(): Promise<void> {
  try {
    const store = createStore(NAME, 'main');
    for (const [key, value] of await entries<string, unknown>(store)) {
      if (!box.has(key)) box.set(key, value);
    }
    disk = store;
  } catch (error) {
    log('HiveService', 'no storage: what is kept lasts until the client closes', error);
  }
}

function joinTabs(): void {
  tabs = new BroadcastChannel(NAME);
  tabs.onmessage = ({ data: { key, value } }: MessageEvent<{ key: string; value?: unknown }>) => {
    if (value === undefined) box.delete(key);
    else box.set(key, value);
    for (const listener of [...listeners]) listener(key);
  };
}

/** A failure costs the next start a value, never this one. */
async function onDisk(key: string, write: (disk: UseStore) => Promise<void>): Promise<void> {
  void HiveService.init();
  await opening;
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
  async init(): Promise<void> {
    if (!opening) {
      joinTabs();
      opening = open();
    }
    await Promise.race([opening, pause(OPEN_MS)]);
    loaded = true;
  },

  getFromMain<T>(key: string, fallback: T): Widened<T> {
    // Too early it looks as if nothing had ever been stored.
    if (!loaded) log('HiveService', `${key} is read before the box is open`);
    return structuredClone(sameKind(box.get(key), fallback));
  },

  putToMain(key: string, value: unknown): Promise<void> {
    const copy = structuredClone(value);
    box.set(key, copy);
    tabs?.postMessage({ key, value: copy });
    return onDisk(key, (store) => set(key, copy, store));
  },

  deleteFromMain(key: string): Promise<void> {
    box.delete(key);
    tabs?.postMessage({ key });
    return onDisk(key, (store) => del(key, store));
  },

  /** Another tab of the client has written `key`: whoever remembers its value reads it again. */
  onChangeElsewhere(key: string, listener: () => void): Disposer {
    const heard = (changed: string) => changed === key && listener();
    listeners.add(heard);
    return () => listeners.delete(heard);
  },

  keys: (): string[] => [...box.keys()],

  delete: (key: string): void => void HiveService.deleteFromMain(key),

  rename(key: string, name: string): void {
    void HiveService.putToMain(name, box.get(key));
    void HiveService.deleteFromMain(key);
  },
};
