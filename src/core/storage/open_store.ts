import { createStore, type UseStore } from 'idb-keyval';

/**
 * Ends each access itself. Else the browser waits for the page to say that no more is to come, which one that has been
 * left never does in Safari: the next start would find the storage taken, and show the logo until its patience ends.
 */
export function openStore(database: string, name: string): UseStore {
  const use = createStore(database, name);
  return (mode, access) =>
    use(mode, (store) => {
      const result = access(store);
      store.transaction.commit();
      return result;
    });
}
