/**
 * A stored value belongs to the player when its key begins with this. It goes when the player does, from every
 * storage of the client.
 */
export const OF_PLAYER = 'player.';

export const isOfPlayer = (key: string): boolean => key.startsWith(OF_PLAYER);
