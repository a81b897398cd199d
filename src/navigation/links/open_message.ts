import { asMap, asText, type JsonMap, parseJson } from '@/core/json';
import type { LinkOrigin } from './links';
import { openAddress } from './open_address';

/** The pages that messages name, by the back-end's words, and where they stand. */
const DeepLinkCRMPageEnum: Readonly<Record<string, string>> = {
  my_profile: 'my-profile',
  my_messages: 'my-messages',
  doc_upload: 'profile/documents',
  deposit: 'wallet/deposit',
  sport_bonus: 'bonuses/sportsbook',
  casino_bonus: 'bonuses/casino',
  promotions: 'promotions',
  bet_history: 'my-bets',
  sport: 'sport',
  balance_history: 'wallet/balance-history',
  results: 'results',
  loyalty_points: 'bonuses/loyalty',
  landing: 'home',
  'boosted-bets': 'sport/boosted-odds',
  casino: 'casino',
  livedealer: 'live-casino',
  doduzevizad: 'doduze-vizad',
  tournaments: 'tournaments/casino',
  prematch: 'sport/prematch',
  live: 'sport/live',
};

/** The address that a message leads to. Empty: the tap has merely brought the client to the front. */
export function addressOf({ href, notification_routes, game_id, competition_id, sport_id }: JsonMap): string {
  if (href) return asText(href);
  const page = asText(notification_routes).toLowerCase();
  const isNumber = (id: unknown) => /^\d+$/.test(String(id));
  // By the page's name: it opens over whatever the player has open, which "sport/game/7" would close.
  if (page === 'sport' && isNumber(game_id)) return `#/Game?gameId=${game_id}`;
  if (page === 'sport' && isNumber(competition_id)) return `sport/competition?id=${competition_id}`;
  if (page === 'sport' && isNumber(sport_id)) return `sport/live?sport=${sport_id}`;
  return DeepLinkCRMPageEnum[page] ?? '';
}

/** Follows a message that the player has tapped: its data, or the same as text. */
export async function openMessage(data: unknown, origin?: LinkOrigin): Promise<void> {
  const address = addressOf(asMap(typeof data === 'string' ? parseJson(data) : data));
  if (address) await openAddress(address, origin);
}
