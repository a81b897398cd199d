import type { ProductType } from '@/account/wallets';
import { asMap, asText } from '@/core/json';
import { openAddress } from '@/navigation/links/open_address';
import { MainNavigator } from '@/navigation/main_navigator';
import { openDeposit } from '@/navigation/open_deposit';
import { parseUrl } from '@/platform/open_link';
import { gamesHost } from '../frame/launch_address';
import { openCasinoGameById } from '../shared/open_casino_game';

/** Addresses that those who make the products write for their own sites, and what they mean here. */
export function openProductLink(link: string, balance: ProductType = 'sport'): unknown {
  const url = parseUrl(link);
  if (/=deposit/i.test(link)) return openDeposit(balance);
  if (/=openlivechat/i.test(link)) return MainNavigator.push('ChatPage');
  // A page that has put nothing where the address should be.
  if (/undefined/i.test(link)) return;
  if (url && url.origin === parseUrl(gamesHost())?.origin) {
    const gameId = url.searchParams.get('gameId');
    return gameId && openCasinoGameById([{ ids: gameId }]);
  }
  return openAddress(link);
}

const listenFor =
  (balance: ProductType) =>
  (message: unknown): void => {
    const { type, link } = asMap(message);
    if (type === 'open') void openProductLink(asText(link), balance);
  };

/** For a `Frame`'s `onMessage`, as `openFromFrame`. */
export const openFromProduct = listenFor('sport');
/** What players achieve there, they achieve in the casino. */
export const openFromAchievements = listenFor('casino');
