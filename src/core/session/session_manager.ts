const documents = new Map<string, unknown>();

/** Documents that are fetched once a run and used again. */
export const SessionManager = {
  get: (key: string): unknown => documents.get(key),
  set<T>(key: string, value: T): T {
    documents.set(key, value);
    return value;
  },
  /** The player's confirmation settings are the one entry that goes stale within a run. */
  remove: () => void documents.delete('confirmation_types'),
};
