import { asInt, asMap } from '@/core/json';

/*
 * What browsers do with the entries of their history. Each entry of the client carries its depth: how many things the
 * back button can close there. Which things these are, `browser_history` knows.
 */

/** The depth of the entry at which the browser stands. */
export const browserDepth = (): number => asInt(asMap(history.state).depth);

/** The browser's own number of the entry at which it stands, among all of this tab; -1 where browsers don't tell. */
export const browserPlace = (): number => globalThis.navigation?.currentEntry?.index ?? -1;
/** With this many entries, browsers forget the oldest for each new one, and all others move down. */
const MOST_ENTRIES = 50;

/** The browser's keys of the entries, by depth: they lead past entries that foreign frames have made. */
const keys: (string | undefined)[] = [];
let address = '';

/** Remembers the way to the entry at which the browser stands. */
export function noteEntry(depth: number): void {
  keys[depth] = globalThis.navigation?.currentEntry?.key;
  address = location.href;
}

/** Whoever goes to the address at which the browser stands gets no entry for it: the one that is there begins anew. */
export const isSameEntry = (): boolean => location.href === address;

/** A foreign frame can make so many entries that the browser has none left of those beneath. */
export const isForgotten = (depth: number): boolean =>
  keys[depth] !== undefined && !globalThis.navigation?.entries().some(({ key }) => key === keys[depth]);

export function travelTo(depth: number): void {
  const { navigation } = globalThis;
  const key = keys[depth];
  if (key && navigation) {
    const { committed, finished } = navigation.traverseTo(key);
    // A travel that another one overtakes ends in an error, and each of the two promises tells it.
    void Promise.allSettled([committed, finished]);
  } else history.go(depth - browserDepth());
}

/**
 * What opens in the very moment of a reload gets no entry, but its state goes to the entry below. With the depth that
 * this state names, the client would step back out of itself.
 */
export function correctDepth(): void {
  const { depth, place: written, ...state } = asMap(history.state);
  const lost = asInt(written) - browserPlace();
  if (browserPlace() < 0 || lost <= 0 || history.length >= MOST_ENTRIES) return;
  history.replaceState({ ...state, depth: Math.max(0, asInt(depth) - lost), place: browserPlace() }, '');
}
