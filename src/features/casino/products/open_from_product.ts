import { asMap, asText } from '@/core/json';
import { openAddress } from '@/navigation/links/open_address';
import { MainNavigator } from '@/navigation/main_navigator';
import { openCasinoDeposit } from '@/navigation/open_deposit';
import { parseUrl } from '@/platform/open_link';
import { gamesHost } from '../frame/launch_address';
import { openCasinoGameById } from '../shared/open_casino_game';

/** Opens what a product links to. The makers of products write these addresses for their own sites. */
export function openProductLink(link: string): unknown {
  const url = parseUrl(link);
  // The products play with the casino's balance.
  if (/=deposit|\/wallet\/deposit/i.test(link)) return openCasinoDeposit();
  if (/=openlivechat/i.test(link)) return MainNavigator.push('ChatPage');
  // "Back to the site" means the product's own beginning here. "undefined": there was nothing to put into the address.
  if (link === '/' || /undefined/i.test(link)) return;
  if (url && url.origin === parseUrl(gamesHost())?.origin) {
    const gameId = url.searchParams.get('gameId');
    return gameId && openCasinoGameById([{ externalGameId: gameId }]);
  }
  return openAddress(link);
}

/** For a `Frame`'s `onMessage`, as `openFromFrame`. */
export function openFromProduct(message: unknown): void {
  const { type, link } = asMap(message);
  if (type === 'open') void openProductLink(asText(link));
}
