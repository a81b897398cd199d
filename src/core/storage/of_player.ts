/**
 * A stored value belongs to the player when its key begins with this. It goes when the player does, from every
 * storage of the client.
 */
export const OF_PLAYER = 'player.';

/**
 * Outlives a logout, out of sight, and is there again as soon as the same player is. For bets and payments whose end isn't
 * known yet, since who isn't sure would else pay twice, and for the little that players choose and no account keeps.
 */
export const OF_PLAYER_OPEN = `${OF_PLAYER}open.`;

/** Bets and cash-outs on their way: whoever looks them up has to know as soon as their player is back. */
export const OF_PLAYER_ORDER = `${OF_PLAYER_OPEN}order.`;

const ASIDE = 'aside.';

/** Belongs to somebody, who may have left. */
export const isOfPlayer = (key: string): boolean => key.startsWith(OF_PLAYER) || key.startsWith(ASIDE);

export interface KeyedStorage {
  keys(): string[];
  rename(key: string, name: string): void;
  delete(key: string): void;
}

const asideFor = (player: string): string => `${ASIDE}${player}.`;

export function endPlayerIn(storage: KeyedStorage, player: string): void {
  for (const key of storage.keys()) {
    if (player && key.startsWith(OF_PLAYER_OPEN)) storage.rename(key, asideFor(player) + key);
    else if (key.startsWith(OF_PLAYER)) storage.delete(key);
  }
}

/** The keys of what was put aside for them. */
export function bringBackIn(storage: KeyedStorage, player: string): string[] {
  const prefix = asideFor(player);
  const keys = storage.keys().filter((key) => key.startsWith(prefix));
  for (const key of keys) storage.rename(key, key.slice(prefix.length));
  return keys.map((key) => key.slice(prefix.length));
}
