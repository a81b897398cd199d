import { del, entries, set, type UseStore } from 'idb-keyval';
import { pause } from '@/values/pause';
import { isMap } from '../json';
import { log } from '../log';
import type { Disposer } from '../notifier';
import { isOfPlayer, type KeyedStorage, OF_PLAYER_OPEN } from './of_player';
import { openChannel } from './open_channel';
import { openStore } from './open_store';
import { sameKind, type Widened } from './same_kind';
import { Spare } from './spare';

const NAME = 'app_main_box';
/**
 * How long a start waits for the storage. Some browsers forget to answer: what is kept is
 * worth a short wait, not the start.
 */
const OPEN_MS = 3_000;

const box = new Map<string, unknown>();
const listeners = new Set<(key: string) => void>();
let disk: UseStore | undefined;
/** Tells the client's other tabs of each write: else each tab would put back what it remembers. */
let tabs: ReturnType<typeof openChannel> | undefined;
let opening: Promise<void> | undefined;
let loaded = false;
/** The keys that were written or deleted before the disk was read, and by whom: other tabs know what lies there. */
const changed = new Map<string, 'here' | 'elsewhere'>();

type Judge = (kept: KeyedStorage & { get(key: string): unknown }) => () => void;
let judge: Judge = () => () => {};

/** Of two lists or maps both count: the later one was begun without knowledge of the other. */
function join(old: unknown, value: unknown): unknown {
  if (Array.isArray(old) && Array.isArray(value)) return [...value, ...old];
  return isMap(old) && isMap(value) ? { ...old, ...value } : value;
}

/** Takes over what the disk has. It may come long after the start has gone on. */
function take(stored: ReadonlyMap<string, unknown>): void {
  const kept = new Map(stored);
  const tell = judge({
    get: (key) => kept.get(key),
    keys: () => [...kept.keys()],
    delete: (key) => void kept.delete(key),
    rename(key, name) {
      kept.set(name, kept.get(key));
      kept.delete(key);
    },
  });
  for (const key of stored.keys()) if (!kept.has(key) && !box.has(key)) HiveService.delete(key);
  for (const [key, value] of kept) {
    const by = changed.get(key);
    if (!by && value === stored.get(key)) box.set(key, value);
    else if (!by) void HiveService.putToMain(key, value);
    else if (by === 'here' && loaded && isOfPlayer(key)) {
      // Whoever has deleted what is under way didn't know of the disk's value, so it stays.
      if (box.has(key)) void HiveService.putToMain(key, join(value, box.get(key)));
      else if (key.includes(OF_PLAYER_OPEN)) void HiveService.putToMain(key, value);
    }
  }
  changed.clear();
  if (!loaded) return;
  for (const key of kept.keys()) tellChange(key);
  tell();
}

async function open(): Promise<void> {
  let stored: [string, unknown][] = [];
  try {
    const store = openStore(NAME, 'main');
    stored = await entries<string, unknown>(store);
    disk = store;
  } catch (error) {
    log('HiveService', 'no storage: what is kept lasts until the client closes', error);
  }
  // Spare copies are newer than the disk's, which had no room for them.
  take(new Map([...stored, ...Spare.all()]));
}

function tellChange(key: string): void {
  for (const listener of [...listeners]) listener(key);
}

function joinTabs(): void {
  tabs = openChannel(NAME);
  tabs.onmessage = ({ data: { key, value } }: MessageEvent<{ key: string; value?: unknown }>) => {
    if (value === undefined) box.delete(key);
    else box.set(key, value);
    if (!disk) changed.set(key, 'elsewhere');
    tellChange(key);
  };
}

/**
 * Writes to the disk. A failure costs the next start a value, never this one. What is under
 * way is then kept by `Spare`.
 */
async function onDisk(key: string, write: (disk: UseStore) => Promise<void>): Promise<void> {
  void HiveService.init();
  await opening;
  let isWritten = false;
  try {
    if (disk) await write(disk);
    isWritten = disk !== undefined;
  } catch (error) {
    log('HiveService', `could not store ${key}`, error);
  }
  if (!key.includes(OF_PLAYER_OPEN)) return;
  if (isWritten || !box.has(key)) Spare.delete(key);
  else Spare.put(key, box.get(key));
}

/**
 * Documents and lists that outlive the client. All of them are in memory after `init`, so that they can be read at
 * once. Values are copied on their way in and out: the caller may change them.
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
    // Before the box is open, it looks as if nothing had ever been stored.
    if (!loaded) log('HiveService', `${key} is read before the box is open`);
    return structuredClone(sameKind(box.get(key), fallback));
  },

  putToMain(key: string, value: unknown): Promise<void> {
    const copy = structuredClone(value);
    box.set(key, copy);
    if (!disk) changed.set(key, 'here');
    tabs?.postMessage({ key, value: copy });
    return onDisk(key, (store) => set(key, copy, store));
  },

  deleteFromMain(key: string): Promise<void> {
    box.delete(key);
    if (!disk) changed.set(key, 'here');
    tabs?.postMessage({ key });
    return onDisk(key, (store) => del(key, store));
  },

  /**
   * Calls `listener` when another tab of the client has written `key`, or its value has come late from the disk:
   * code that remembers the value has to read it again.
   */
  onChangeElsewhere(key: string, listener: () => void): Disposer {
    const heard = (changed: string) => changed === key && listener();
    listeners.add(heard);
    return () => listeners.delete(heard);
  },

  /**
   * `own` decides what becomes of all that the disk has, before anybody can read it. It returns
   * what to do once it can be read.
   */
  judgeBy(own: Judge): void {
    judge = own;
  },

  keys: (): string[] => [...box.keys()],

  delete: (key: string): void => void HiveService.deleteFromMain(key),

  rename(key: string, name: string): void {
    void HiveService.putToMain(name, box.get(key));
    void HiveService.deleteFromMain(key);
  },
};
