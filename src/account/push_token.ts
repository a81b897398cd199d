import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';

const KEY = `${OF_PLAYER}fcm_token_key`;

/** Where the back-end sends this player's messages for this device. Goes with the player. */
export const pushToken = {
  read: (): string => Store.get(KEY, ''),
  write: (token: string): void => Store.set(KEY, token),
};
