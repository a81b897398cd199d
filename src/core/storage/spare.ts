const PREFIX = 'spare.';

/**
 * Keeps the little that must be known at the next start. Where the disk is full, the browser's
 * small storage still takes it.
 */
export const Spare = {
  put(key: string, value: unknown): void {
    try {
      localStorage.setItem(PREFIX + key, JSON.stringify(value));
    } catch {
      // The value lasts until the client closes.
    }
  },

  delete(key: string): void {
    try {
      localStorage.removeItem(PREFIX + key);
    } catch {
      // Where storage is refused, nothing was kept either.
    }
  },

  all(): [key: string, value: unknown][] {
    try {
      return Object.entries(localStorage).flatMap(([key, text]) =>
        key.startsWith(PREFIX) ? [[key.slice(PREFIX.length), JSON.parse(text)]] : [],
      );
    } catch {
      return [];
    }
  },
};
