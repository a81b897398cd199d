import { asMap, asText } from '@/core/json';
import { openAddress } from '@/navigation/links/open_address';
import { MainNavigator } from '@/navigation/main_navigator';
import { openCasinoDeposit, openDeposit } from '@/navigation/open_deposit';
import { parseUrl } from '@/platform/open_link';
import { gamesHost } from '../frame/launch_address';
import { openCasinoGameById } from '../shared/open_casino_game';

/** Addresses that those who make the products write for their own sites, and what they mean here. */
export function openProductLink(link: string, payIn: () => unknown = openDeposit): unknown {
  const url = parseUrl(link);
  if (/=deposit|\/wallet\/deposit/i.test(link)) return payIn();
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
  (payIn: () => unknown) =>
  (message: unknown): void => {
    const { type, link } = asMap(message);
    if (type === 'open') void openProductLink(asText(link), payIn);
  };

/** For a `Frame`'s `onMessage`, as `openFromFrame`. */
export const openFromProduct = listenFor(() => openDeposit());
/** The table plays with the casino's balance. */
export const openFromPoker = listenFor(openCasinoDeposit);
/** What players achieve there, they achieve in the casino. */
export const openFromAchievements = listenFor(() => openDeposit('casino'));
