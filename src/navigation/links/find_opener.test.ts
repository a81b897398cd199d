// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { addresses } from './entered_links';
import { findOpener } from './find_opener';
import { readOwnAddress } from './own_address';

/**
 * Every opener is replaced by one that only reports its pattern and what it was given, so that a
 * test opens no page. The patterns keep the order of `addresses`, which counts: `findToday` takes
 * the first that fits.
 */
const noted = Object.fromEntries(
  Object.keys(addresses).map((pattern) => [pattern, (given: object) => [pattern, given]]),
);

/** Which opener an address finds, and what that is given. */
function where(address: string): unknown {
  const own = readOwnAddress(address);
  // An address that isn't the client's own and one that no opener fits both end as `[null, {}]`.
  // The rows that lead to "nowhere" rest on this: "/nowhere" is looked up in the same way as
  // "/blog", and the two results must be equal.
  const [pattern, given] = (own && (findOpener(noted, own)?.({}) as [string, object])) ?? [null, {}];
  // `findOpener` ignores campaign tags when it chooses a page, but an opener still gets them with
  // the rest of the query. They are taken out here, or an address with tags could never equal the
  // one without. `name` goes too, so a difference in that piece alone fails no test.
  return [
    pattern,
    Object.fromEntries(
      Object.entries(given).filter(
        ([name]) =>
          !/^([um]tm_.*|click_id|subid|ref|source|campaignId|deep_link_value|mkt_tok|c|name)$/.test(name),
      ),
    ),
  ];
}

// An address as others have written it, and the address of today that must open in its place.
const TABLE = `
sport?game=55 → sport/game/55
sport?sport=1&region=2&competition=101 → sport/competition?sport=1&region=2&id=101
sport/live?game=55 → sport/game/55
sport/prematch?game=55 → sport/game/55
sport/live?sport=1&region=2&competition=101 → sport/competition?sport=1&region=2&id=101
sport/prematch?sport=1&region=2&competition=101 → sport/competition?sport=1&region=2&id=101
sport/live?sport=4 → sport/live?sport=4
sport/live/golf → sport/live?sport=golf
sport/prematch/table-tennis → sport/prematch?sport=table-tennis
sport/prematch?page=2 → sport/prematch?page=2
redirect-to-game/10024 → sport/game/10024
selectedEvent/12345 → sport/game/12345
sports → sport/live
sports/live → sport/live
sports/today → sport/prematch
sports/live/tennis → sport/live?sport=tennis
sports/pre-match → sport/prematch
sports/pre-match/event-view/Tennis → sport/prematch?sport=Tennis
sports/live/event-view/Tennis → sport/live?sport=Tennis
sports/pre-match/event-view/Soccer/England/18 → sport/competition?sport=Soccer&region=England&id=18
sports/pre-match/event-view/Soccer/South%20Korea/18 → sport/competition?sport=Soccer&region=South%20Korea&id=18
sports/pre-match/event-view/Soccer/England/18/777 → sport/game/777
sports/live/event-view/Soccer/England/18/777 → sport/game/777
esports → esports
esports?type=live&sport=75 → esports?type=live&sport=75
esports?type=today&sport=75 → sport/esport/prematch?sport=75
esports?type=preMatch&sport=75 → sport/esport/prematch?sport=75
esports/today?sport=75 → sport/esport/prematch?sport=75
esports/live/Dota2 → sport/esport/live?sport=Dota2
esports/live/Dota2/5/777 → sport/game/777
casino?game=123 → casino?game=123
casino/123 → casino?game=123
casino?category=28 → casino?category=28
casino?provider=Nova → casino?provider=Nova
casino?page=2 → casino?page=2
casino/slots/28 → casino?category=28
casino/slots/28/5001 → casino?game=5001
casino/slots?provider=A,B → casino/slots?provider=A,B
casino/slots?openGames=77-fun → casino/slots?openGames=77-fun
live-casino?openGames=400017-real → live-casino?openGames=400017-real
live-casino?game=400017 → live-casino?game=400017
live-casino/Nova → casino/live/provider/Nova/Nova
livedealer → games
livedealer?game=g-1234 → casino?game=1234
livedealer?provider=Nova → casino/live/provider/Nova/Nova
livedealer?provider=all → live-casino
games?game=1234 → casino?game=1234
games?provider=Nova → casino/live/provider/Nova/Nova
games/1234 → casino?game=1234
tv-games?openGames=77-fun → casino?openGames=77-fun
tv-games/Nova → tv-games/provider/Nova
tv-games/tournaments/345 → tv-games/tournaments/345
virtual-sports?openGames=77-fun → casino?openGames=77-fun
?openGames=77-fun → casino?openGames=77-fun
cash-fest → poker
tournaments/summer/345 → tournaments/sport/345
casino/tournaments/345 → casino/tournaments/345
promotions/casino → promotions/category/casino
promotions/casino/15 → promotion/15
promotions/games/15 → promotion/15
promotions?news=15 → promotion/15
promos?slug=casino → promotions/category/casino
win-wheel → quenzo
wonder-wheel → doduze-vizad
doduze_vizad_tessaly → doduze-vizad-tessaly
doduze_vizad_world_cup → doduze-vizad-world-cup
appSection/casino → casino
appSection/casino/live → live-casino
appSection/poker → games
?helpPageContent=77 → information/77
mobile/information/77/Terms/2 → information/77
messagesSection → my-messages
bonusesSection → bonuses/sportsbook
achievementsSection → achievements
info/app_wallet?&status=success&paymentType=deposit → wallet/balance-history
?bookingId=7 → booking/7
?sharedBetId=7 → shared-bet/7
?action=settings → profile/documents
?action=register → registration
?action=deposit → wallet/deposit
?action=loyaltyPoints → bonuses/loyalty
?action=promotionalBonuses&bonustab=2 → bonuses/casino
?action=promotionalBonuses&bonustab=3 → bonuses/freespins
?page=deposit → wallet/deposit
?page=verify-account → profile/documents
?switchWallet=true → wallet/deposit
?SWITCHWALLET=EUR → wallet/deposit
sport/live?switchWallet=EUR → wallet/deposit
account?account=BONUSES&page=casino-free-spins → bonuses/freespins
?account=bonuses&page=promo-code → bonuses/promo-code
?account=bonuses&page=bonus-history → bonuses/history
?account=bonuses&page=bonus-request → bonuses/request
?account=bonuses&page=loyalty-points → bonuses/loyalty
?account=bonuses&page=exchange-shop → bonuses/exchange-shop
?account=bonuses&page=deposit → bonuses/sportsbook
?account=bonuses&page=bonus-history&switchWallet=EUR → bonuses/history
casino/slots/28?provider=Nova → casino?category=28&provider=Nova
tv-games?openGames=77-fun&gameNames=Wheel → casino?openGames=77-fun&gameNames=Wheel
livedealer/12/77 → casino?game=77
skill/games → games
sports/pre-match/event-view/Soccer/England/18/ → sport/competition?sport=Soccer&region=England&id=18
promotions?news=soon → promotions
idin-continue → registration/idin-continue
?flowUri=https%3A%2F%2Fid.example%2F7 → registration/idin-continue?flowUri=https%3A%2F%2Fid.example%2F7
Promotions → promotions
SPORT/LIVE?sport=4 → sport/live?sport=4
sport//game/55 → sport/game/55
Sports → sport/live
SPORTS/Pre-Match/event-view/Soccer/England/18/777 → sport/game/777
Casino/Slots/Provider/NOVA/Nova → casino/slots/provider/NOVA/Nova
#/HomePage → homepage
x?page=deposit → wallet/deposit
x?action=logout → nowhere
x?account=7&page=3 → nowhere
blog → nowhere
`;

// Addresses of today, which stay what they are with more before and behind them.
const WITHIN = `
sport/game/10000
sport/competition/1/2/101
casino/game/400017/Wheel
casino/slots/provider/NOVA/Nova
casino/live/provider/NOVA/Nova
promotions/category/casino
promotion/15
`;

// The partner's site opens the account over any of its pages.
const BEHIND = `home sport sport/live sport/prematch esports casino casino/slots casino/live live-casino games tv-games
  virtual-sports results promotions tournaments profile jackpots poker sport/game/7 casino/slots/28 tv-games/Nova
  promotions/casino promotion/15`;

/**
 * Trimming takes away the line breaks at both ends, which would otherwise become rows of their
 * own. The arrow separates only together with its spaces.
 */
const rows = TABLE.trim()
  .split('\n')
  .map((row) => row.split(' → ') as [string, string]);
/**
 * Puts the tags in front of the address's own query, so that they are met first: "casino?page=2"
 * with "spring" becomes "casino?utm_campaign=spring&…&c=spring&page=2". In the row "#/HomePage"
 * they land behind the hash.
 */
const campaign = (address: string, word: string) => {
  const [path, query] = address.split('?');
  // A tag added here must also be known to the filter in `where`, and to `TAG` in
  // `find_opener.ts`, or the rows below fail.
  const tags = 'utm_campaign mtm_campaign click_id subid ref source campaignId deep_link_value mkt_tok c'
    .split(' ')
    .map((tag) => `${tag}=${word}`)
    .join('&');
  return `${path}?${tags}${query === undefined ? '' : `&${query}`}`;
};

// Each row is tried in ten forms: four ways to write the address, and six campaigns on the one
// with a language.
it.each(rows)('%s opens %s', (older, today) => {
  CMSConfig.setFromMap({ app: { partnerHost: 'partner.example' } });
  // The bare path, the path behind a language, the app's own scheme, and the full address on a
  // host below the `partnerHost` set above.
  const forms = [`/${older}`, `/en/${older}`, `bet://app/${older}`, `https://m.partner.example/en/${older}`];
  // Apart from "spring", these hold words that the older addresses are known by. If the tags
  // weren't dropped first, "sport?game=55" with "poker-night" would fit the rule for "poker",
  // which stands before the one for "/sport", and would open the wrong page.
  const words = ['spring', 'summer-games', 'poker-night', 'promos', 'casino-week', 'deposit-bonus'];
  // The form stands on both sides of the comparison only so that a failure shows which of the ten
  // it was.
  for (const form of [...forms, ...words.map((word) => campaign(`/en/${older}`, word))])
    expect([form, where(form)]).toEqual([form, where(`/${today}`)]);
});

// Only `/en/` is taken off before the patterns are compared. The other additions change the number
// of pieces, so that the pattern of the plain address no longer fits. The older addresses then cut
// the known part out: "mobile/sport/game/10000/summer" gives "sport/game/10000".
it.each(WITHIN.trim().split('\n'))('%s opens with more around it', (today) => {
  for (const form of [
    `/en/${today}`,
    `/mobile/${today}`,
    `/${today}/summer`,
    `/mobile/${today}/summer?utm_campaign=games`,
  ])
    expect([form, where(form)]).toEqual([form, where(`/${today}`)]);
});

// The list runs over several lines, so it is split at any white space. The account is looked for
// only once the path behind it has found an opener, which is why so many different paths are
// tried.
it.each(BEHIND.split(/\s+/))('the account opens over %s', (path) => {
  for (const language of ['', 'en/']) {
    // Three ways through `findAccountPage`: "deposit" has a fixed page, "bonuses" as the account
    // goes by the table of bonus pages, and "verify-account" leads to the documents whatever the
    // account is.
    expect(where(`/${language}${path}?account=balance&page=deposit`)).toEqual(where('/wallet/deposit'));
    expect(where(`/${language}${path}?account=bonuses&page=casino`)).toEqual(where('/bonuses/casino'));
    expect(where(`/${language}${path}?account=profile&page=verify-account`)).toEqual(
      where('/profile/documents'),
    );
  }
});

// With an empty path, anything left in the query counts as naming a page. A tag that stayed there
// would send the player away from home: "utm_campaign=deposit-bonus" holds "=deposit" and would
// open the wallet.
it.each(['spring', 'summer-games', 'poker-night', 'promos', 'deposit-bonus'])(
  'the campaign "%s" leads home, as its address says',
  (word) => expect(where(campaign('/', word))).toEqual(where('/')),
);
