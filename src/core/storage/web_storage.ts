import type { Disposer } from '../notifier';
import { sameKind, type Widened } from './same_kind';

/** Small values as JSON in one of the browser's two storages, or in memory where that is refused or full. */
export function webStorage<Value>(storage: () => Storage) {
  const unsaved = new Map<string, string>();

  const read = (key: string): unknown => {
    try {
      return JSON.parse(unsaved.get(key) ?? storage().getItem(key) ?? 'null');
    } catch {
      return null;
    }
  };

  const remove = (key: string): void => {
    unsaved.delete(key);
    try {
      storage().removeItem(key);
    } catch {
      // Where storage is refused, nothing was kept either.
    }
  };

  const write = (key: string, text: string): void => {
    try {
      // Some values are set at every step of the prices, and each write is told to the other tabs.
      if (storage().getItem(key) !== text) storage().setItem(key, text);
      unsaved.delete(key);
    } catch {
      unsaved.set(key, text);
    }
  };

  const keys = (): string[] => {
    try {
      return [...new Set([...unsaved.keys(), ...Object.keys(storage())])];
    } catch {
      return [...unsaved.keys()];
    }
  };

  return {
    get: <T extends Value>(key: string, fallback: T): Widened<T> => sameKind(read(key), fallback),

    set: (key: string, value: Value): void => write(key, JSON.stringify(value)),

    delete: remove,

    keys,

    /** Whether all that was written outlives the page. */
    isKept: (): boolean => unsaved.size === 0,

    rename(key: string, name: string): void {
      write(name, JSON.stringify(read(key)));
      remove(key);
    },

    /** Calls `listener` when another tab has written `key`: code that remembers the value has to read it again. */
    onChangeElsewhere(key: string, listener: () => void): Disposer {
      const heard = (event: StorageEvent) => {
        // An event without a key says that everything has been cleared.
        if (event.storageArea === storage() && (event.key ?? key) === key) listener();
      };
      addEventListener('storage', heard);
      return () => removeEventListener('storage', heard);
    },
  };
}
