/*
 * Checks `addressOf` by a table of message data: an `href` wins over the page's word, an id that
 * isn't all digits falls through to the next, and an unknown word gives an empty address.
 */
import { expect, it } from 'vitest';
import { addressOf } from './open_message';

it.each([
  [{ href: 'bet://app/casino/live/', notification_routes: 'deposit' }, 'bet://app/casino/live/'],
  [{ notification_routes: 'Deposit' }, 'wallet/deposit'],
  [{ notification_routes: 'sport', game_id: '77' }, '#/Game?gameId=77'],
  [{ notification_routes: 'sport', game_id: 'soon', competition_id: '18' }, 'sport/competition?id=18'],
  [{ notification_routes: 'sport', game_id: 'soon' }, 'sport'],
  [{ notification_routes: 'sport', sport_id: '4' }, 'sport/live?sport=4'],
  [{ notification_routes: 7 }, ''],
])('a message with %j leads to "%s"', (data, address) => expect(addressOf(data)).toBe(address));
