import { sameKind, type Widened } from './same_kind';

type Preference = string | number | boolean | string[];

/** What the browser refused to keep lasts until the client closes. */
const unsaved = new Map<string, string>();

function read(key: string): unknown {
  try {
    return JSON.parse(unsaved.get(key) ?? localStorage.getItem(key) ?? 'null');
  } catch {
    return null;
  }
}

/** Small settings that outlive the client. Never a password: every script of the page can read them. */
export const Store = {
  get: <T extends Preference>(key: string, fallback: T): Widened<T> => sameKind(read(key), fallback),

  set(key: string, value: Preference): void {
    const text = JSON.stringify(value);
    try {
      localStorage.setItem(key, text);
      unsaved.delete(key);
    } catch {
      unsaved.set(key, text);
    }
  },

  delete(key: string): void {
    unsaved.delete(key);
    try {
      localStorage.removeItem(key);
    } catch {
      // Where storage is refused, nothing was kept either.
    }
  },
};
