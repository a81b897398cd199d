import { asMap, asText } from '@/core/json';
import { openAddress } from '@/navigation/links/open_address';
import { MainNavigator } from '@/navigation/main_navigator';
import { parseUrl } from '@/platform/open_link';
import { gamesHost } from '../frame/launch_address';
import { openCasinoGameById } from '../shared/open_casino_game';

/** Addresses that those who make the products write for their own sites, and what they mean here. */
export function openProductLink(link: string): unknown {
  const url = parseUrl(link);
  if (/=deposit/i.test(link)) return MainNavigator.push('WalletsPage', { page: 'deposit' });
  if (/=openlivechat/i.test(link)) return MainNavigator.push('ChatPage');
  // A page that has put nothing where the address should be.
  if (/undefined/i.test(link)) return;
  if (url && url.origin === parseUrl(gamesHost())?.origin) {
    const gameId = url.searchParams.get('gameId');
    return gameId && openCasinoGameById([{ ids: gameId }]);
  }
  return openAddress(link);
}

/** For a `Frame`'s `onMessage`, as `openFromFrame`. */
export function openFromProduct(message: unknown): void {
  const { type, link } = asMap(message);
  if (type === 'open') void openProductLink(asText(link));
}
