import { Store } from '@/core/storage/store';

const KEY = 'player.has_recent_games';

/** Most players have no latest games, and all below them would jump where their place is wrong: the last answer tells. */
export const RecentGamesPlace = {
  isKept: (): boolean => Store.get(KEY, false),
  keep: (hasGames: boolean): void => Store.set(KEY, hasGames),
};
