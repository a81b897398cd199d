import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';

const KEY = `${OF_PLAYER}fcm_token_key`;

/**
 * This device's address for the player's messages, and the account that the back-end knows it for: the player's
 * wallets in other currencies are accounts of their own. Goes with the player.
 */
export const pushToken = {
  read: (): string => Store.get(KEY, { account: '', token: '' }).token,
  isKnownFor(account: string, token: string): boolean {
    const kept = Store.get(KEY, { account: '', token: '' });
    return kept.account === account && kept.token === token;
  },
  write: (account: string, token: string): void => Store.set(KEY, { account, token }),
};
