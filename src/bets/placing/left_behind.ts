import { asMap, type JsonMap } from '@/core/json';
import { TabStore } from '@/core/storage/tab_store';

/** What is on its way, so that a reload finds it. */
export function keepAll(key: string, all: JsonMap): void {
  if (Object.keys(all).length) TabStore.set(key, all);
  else TabStore.delete(key);
}

export function readAll<T>(key: string, read: (value: unknown) => T | null): T[] {
  const kept = asMap(TabStore.get(key, {}));
  // The version before kept one alone, in place of the list.
  return [kept, ...Object.values(kept)].flatMap((value) => read(value) ?? []);
}
