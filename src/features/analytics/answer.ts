import { OF_PLAYER_OPEN } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';

const KEY = 'analytics_allowed';
/**
 * A "yes" holds for the player who has given it, and waits for them after a logout. A guest's goes over to the player
 * that they log in as.
 */
const YES = `${OF_PLAYER_OPEN}${KEY}`;

const isRefused = () => Store.get(KEY, '') === 'no';

/** What the player has said to being counted. Read for each report: players change their minds, also in another tab. */
export const answer = {
  /** A "no" holds for whoever plays on this device. */
  isRefused,
  isAllowed: (): boolean => Store.get(YES, false) && !isRefused(),
  isGiven: (): boolean => isRefused() || Store.get(YES, false),
  set(isAllowed: boolean): void {
    if (isAllowed) {
      Store.delete(KEY);
      Store.set(YES, true);
    } else {
      Store.set(KEY, 'no');
      Store.delete(YES);
    }
  },
};
