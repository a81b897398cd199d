import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';

const KEY = `${OF_PLAYER}login_name`;

/** What the player has logged in with: mostly an e-mail address. Password managers know the player by that name. */
export const loginName = {
  read: (): string => Store.get(KEY, ''),
  write: (name: string): void => Store.set(KEY, name),
};
