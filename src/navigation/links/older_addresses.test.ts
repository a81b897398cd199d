/*
 * Checks the rewriting by itself: `findNewerAddress` gets a path and a query, and its text is
 * compared without looking up an opener. The cleaning that `findOpener` does beforehand hasn't
 * happened here, so languages, unknown first pieces and campaign tags are still in what the rules
 * see. That is why "?utm_campaign=live-casino" finds a page.
 */
import { expect, it } from 'vitest';
import { findNewerAddress } from './older_addresses';

// Null comes about in two ways: "blog" fits no rule, while "x?action=logout" fits the one for
// "action", which knows no such word.
it.each([
  ['en/casino/123', 'casino?game=123'],
  ['casino/slots/28/5001', 'casino?game=5001'],
  ['casino/slots/28?provider=Nova', 'casino?category=28&provider=Nova'],
  ['tv-games?openGames=77-fun&gameNames=Wheel', 'casino?openGames=77-fun&gameNames=Wheel'],
  ['livedealer?game=g-1234', 'casino?game=1234'],
  ['livedealer/12/77', 'casino?game=77'],
  ['skill/games', 'games'],
  ['live-casino/Nova', 'casino/live/provider/Nova/Nova'],
  ['?utm_campaign=live-casino', 'live-casino'],
  ['sport?game=55', 'sport/game/55'],
  ['x/sport?sport=1&region=2&competition=18', 'sport/competition?sport=1&region=2&id=18'],
  ['sports/pre-match/event-view/Soccer/England/18/777', 'sport/game/777'],
  // A slash at the end is no number.
  ['sports/pre-match/event-view/Soccer/England/18/', 'sport/competition?sport=Soccer&region=England&id=18'],
  ['sports/pre-match/event-view/Soccer', 'sport/prematch'],
  ['esports/today?sport=75', 'sport/esport/prematch?sport=75'],
  ['en/esports/live/Dota2', 'sport/esport/live?sport=Dota2'],
  ['en/esports', 'sport/esport/live'],
  ['selectedEvent/12345', 'sport/game/12345'],
  ['en/tournaments/casino/345', 'tournaments/casino/345'],
  ['tv-games/tournaments', 'tournaments/casino'],
  ['en/tv-games/Nova', 'tv-games/provider/Nova'],
  ['en/promotions/casino', 'promotions/category/casino'],
  ['en/promotions?news=15', 'promotion/15'],
  ['en/promotions?news=soon', 'promotions'],
  ['x?account=BONUSES&page=casino-free-spins', 'bonuses/freespins'],
  ['x?action=promotionalBonuses&bonustab=2', 'bonuses/casino'],
  ['x?action=logout', null],
  ['x?page=deposit', 'wallet/deposit'],
  ['info/app_wallet?status=success&paymentType=deposit', 'wallet/balance-history'],
  ['?bookingId=7', 'booking/7'],
  [
    '?flowUri=https%3A%2F%2Fid.example%2F7',
    'registration/idin-continue?flowUri=https%3A%2F%2Fid.example%2F7',
  ],
  // The start has taken out of it what goes on.
  ['idin-continue', 'registration/idin-continue'],
  ['win-wheel', 'quenzo'],
  ['blog', null],
])('finds out where %j stands today', (old, newer) => {
  // `new URL` needs a host for a relative address; it plays no part in the result. The query
  // arrives decoded, so the row with `flowUri` also shows that it is encoded again on the way out.
  const { pathname, searchParams } = new URL(old, 'https://partner.example');
  expect(findNewerAddress(pathname.slice(1), Object.fromEntries(searchParams))).toBe(newer);
});
