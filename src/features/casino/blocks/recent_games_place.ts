import { Store } from '@/core/storage/store';

const KEY = 'player.has_recent_games';

/**
 * Whether the page keeps a place for the player's latest games, by their last answer. Most players have none, and all
 * that stands below would jump where the guess is wrong.
 */
export const RecentGamesPlace = {
  isKept: (): boolean => Store.get(KEY, false),
  keep: (hasGames: boolean): void => Store.set(KEY, hasGames),
};
