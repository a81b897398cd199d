/**
 * A stored value belongs to the player when its key begins with this. When the player goes, it goes
 * from every storage of the client.
 */
export const OF_PLAYER = 'player.';

/**
 * Values with such keys outlive a logout, out of sight, and are there again as soon as the same player is. For bets
 * and payments whose end isn't known yet, since a player who isn't sure would pay twice, and for the little that
 * players choose and no account keeps.
 */
export const OF_PLAYER_OPEN = `${OF_PLAYER}open.`;

/** Bets and cash-outs on their way: as soon as their player is back, they have to be looked up. */
export const OF_PLAYER_ORDER = `${OF_PLAYER_OPEN}order.`;

const ASIDE = 'aside.';

/** Whether a value belongs to a player, who may have left. */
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

/** Brings back what was put aside for this player, and gives its keys. */
export function bringBackIn(storage: KeyedStorage, player: string): string[] {
  const prefix = asideFor(player);
  const keys = storage.keys().filter((key) => key.startsWith(prefix));
  for (const key of keys) storage.rename(key, key.slice(prefix.length));
  return keys.map((key) => key.slice(prefix.length));
}
