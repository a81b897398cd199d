/*
 * Rewrites an older address into the text of one in use today, and opens nothing itself.
 * `findNewerAddress` joins path and query into one text and takes the first entry of `OLDER` that
 * fits. That entry holds either a finished address or a function that builds one from the pieces,
 * the numbers among them and the query. `findAccountPage` goes by the query alone and shares
 * `toBonuses` and `toAction` with the list. Null means that there is no newer address, whereas an
 * empty text is one: the home page.
 */
import { decode } from '@/values/text';

interface OlderAddress {
  /** The parts of the path, in their order. Empty ones are left out. */
  pieces: readonly string[];
  /** The pieces that are whole numbers. */
  numbers: readonly string[];
  query: Readonly<Record<string, string>>;
}

/**
 * A string fits when it stands anywhere in the text, the query included, not only when it is the
 * whole of it.
 */
type Test = string | RegExp | ((text: string) => boolean);
/**
 * A function that gives null ends the search: later entries aren't tried.
 */
type Way = string | ((address: OlderAddress) => string | null);

/** Writes an address like "a/b?x=1&y=2", without the names that have no value. */
function to(path: string, query: Record<string, string | undefined> = {}): string {
  // Empty values go as well as undefined ones, so callers can hand on what may be missing without
  // checking. "0" stays, being a text that isn't empty.
  const given = Object.entries(query).filter((entry): entry is [string, string] => Boolean(entry[1]));
  return given.length > 0 ? `${path}?${new URLSearchParams(given)}` : path;
}

/**
 * "g-1234" gives "1234". Without a digit, as in "soon", the result is empty, which `to` leaves
 * out.
 */
const digitsOf = (text = '') => text.replace(/\D/g, '');

/**
 * Only `game` is reduced to its digits; "77-fun" in `openGames` goes on as it was written.
 */
const toGame = ({ query: { game, openGames, gameNames } }: OlderAddress, path = 'casino') =>
  to(path, { game: digitsOf(game), openGames, gameNames });

/** The paths of the bonuses' pages, by the partner's words for them. */
const BONUSES: Readonly<Record<string, string>> = {
  casino: 'casino',
  'casino-free-spins': 'freespins',
  'promo-code': 'promo-code',
  'bonus-history': 'history',
  'bonus-request': 'request',
  'loyalty-points': 'loyalty',
  'exchange-shop': 'exchange-shop',
};
const BONUS_TABS: Readonly<Record<string, string>> = { 2: 'casino', 3: 'freespins' };

/**
 * The tab wins over the page, and a page that isn't in the table, like "deposit", leads to
 * "sportsbook".
 */
const toBonuses = ({ query: { page = '', bonustab = '' } }: OlderAddress): string =>
  `bonuses/${BONUS_TABS[bonustab] ?? BONUSES[page.toLowerCase()] ?? 'sportsbook'}`;

function toTournaments({ pieces, numbers }: OlderAddress): string {
  // Whole pieces are compared: "live-casino" doesn't count as "casino" here.
  const isOfCasino = pieces.includes('casino') || (pieces.includes('tv-games') && !pieces.includes('sport'));
  // `slice(-1)` of an empty list adds nothing, so there is no slash at the end when the address
  // has no number.
  return ['tournaments', isOfCasino ? 'casino' : 'sport', ...numbers.slice(-1)].join('/');
}

/**
 * "/promotions/games" has an entry of its own before the one for "games", which would make a
 * casino game of "promotions/games/15".
 */
function toPromotions({ pieces, numbers, query }: OlderAddress): string {
  const id = numbers.at(-1) ?? digitsOf(query.news);
  // The piece after the last one with "promotions": "casino" in "en/promotions/casino", and
  // undefined when nothing follows.
  const category = pieces[pieces.findLastIndex((piece) => piece.includes('promotions')) + 1];
  if (id) return `promotion/${id}`;
  return category && category !== 'all' ? `promotions/category/${category}` : 'promotions';
}

/** "sports/pre-match/event-view/Soccer/England/18/777": a competition, and perhaps one of its games. */
function toSports({ pieces, numbers: [competition, game, ...more] }: OlderAddress): string | null {
  // Two numbers at most have a meaning here, first the competition and then the game.
  if (more.length > 0) return null;
  if (game) return `sport/game/${game}`;
  const isBefore = (piece: string) => /^(sports|live|today|pre-match|event-view)$/.test(piece);
  // Sport and region follow the last of the known words. They are decoded because `to` encodes
  // again: "South%20Korea" would otherwise end up with its percent sign encoded too.
  const [sport = '', region = ''] = pieces.slice(pieces.findLastIndex(isBefore) + 1).map(decode);
  if (competition) return to('sport/competition', { sport, region, id: competition });
  // Whatever isn't marked as coming counts as live, also a bare "sports".
  const isComing = pieces.includes('pre-match') || pieces.includes('today');
  return to(isComing ? 'sport/prematch' : 'sport/live', { sport });
}

function toSport({ pieces, query: { game, sport, region, competition } }: OlderAddress): string {
  // A game wins over the competition that may stand beside it.
  if (game !== undefined) return `sport/game/${digitsOf(game)}`;
  if (competition) return to('sport/competition', { sport, region, id: competition });
  // "sport/live/golf"
  const [side, alias = ''] = pieces.slice(pieces.indexOf('sport') + 1);
  const hasSide = side === 'live' || side === 'prematch';
  // "sport/live/golf" gives "sport/live?sport=golf", but a sport in the query wins over the one in
  // the path.
  return hasSide ? to(`sport/${side}`, { sport: sport ?? decode(alias) }) : 'sport';
}

const ESPORTS_SIDES: Readonly<Record<string, string>> = {
  live: 'live',
  today: 'prematch',
  upcoming: 'prematch',
  preMatch: 'prematch',
};

function toESports({ pieces, numbers, query }: OlderAddress): string {
  const game = numbers.at(-1);
  if (game) return `sport/game/${game}`;
  // Words that name no side drop out, and the last one left wins, so the path goes before `type`:
  // "esports/today?type=live" gives "prematch".
  const side = [query.type ?? '', ...pieces].flatMap((word) => ESPORTS_SIDES[word] ?? []).at(-1);
  // In "esports/live/Dota2" this is "Dota2", the last piece that isn't a side.
  const alias = pieces.slice(pieces.indexOf('esports') + 1).findLast((piece) => !(piece in ESPORTS_SIDES));
  return to(`sport/esport/${side ?? 'live'}`, { sport: query.sport ?? alias });
}

function toSlots(address: OlderAddress): string {
  const { numbers, query } = address;
  if (query.openGames) return toGame(address);
  const [category, game] = numbers;
  // The first number is the category, the second a game, which makes the category needless:
  // "casino/slots/28/5001" gives "casino?game=5001".
  return to('casino', { game, category: game ? '' : category, provider: query.provider });
}

function toLiveCasino(address: OlderAddress): string {
  const { pieces, query } = address;
  if (query.openGames) return toGame(address, 'live-casino');
  // "live-casino" may stand in the query alone.
  const provider = pieces.at(-1) ?? 'live-casino';
  // Today's address has two places after "provider", and the one piece fills both.
  return provider === 'live-casino' ? provider : `casino/live/provider/${provider}/${provider}`;
}

function toTVGames(address: OlderAddress): string {
  const { pieces, query } = address;
  if (query.openGames) return toGame(address);
  const provider = pieces[pieces.indexOf('tv-games') + 1];
  return provider ? `tv-games/provider/${provider}` : 'tv-games';
}

function toTables(address: OlderAddress): string {
  const { numbers, query } = address;
  // Even an empty `game` is taken here, and then leads to plain "casino".
  if (query.game !== undefined || query.openGames !== undefined) return toGame(address);
  const { provider } = query;
  if (provider) return provider === 'all' ? 'live-casino' : `casino/live/provider/${provider}/${provider}`;
  // The last number is the game: 77 in "livedealer/12/77".
  return numbers.length > 0 ? to('casino', { game: numbers.at(-1) }) : 'games';
}

function toAction({ query }: OlderAddress): string | null {
  switch (query.action) {
    case 'settings':
      return 'profile/documents';
    case 'register':
      return 'registration';
    case 'promotionalBonuses':
      // `toBonuses` reads only the query, so the pieces can stay empty.
      return toBonuses({ pieces: [], numbers: [], query });
    case 'deposit':
      return 'wallet/deposit';
    case 'loyaltyPoints':
      return 'bonuses/loyalty';
    default:
      // Words such as "logout" end here, since a link may open a page but not act.
      return null;
  }
}

/**
 * The words may stand in any order and anywhere in the text.
 */
const both =
  (...words: readonly string[]): Test =>
  (text) =>
    words.every((word) => text.includes(word));

/**
 * The first word found decides, so "live" must stay before "casino": "appSection/casino/live"
 * means "live-casino".
 */
const APP_SECTIONS: readonly [word: string, address: string][] = [
  ['home', ''],
  ['sport', 'sport'],
  ['live', 'live-casino'],
  ['casino', 'casino'],
  ['poker', 'games'],
];

/** Addresses of today that mean the same with more before and behind them: "mobile/sport/game/7/norwick-lakeside". */
const WITHIN =
  /\/((?:sport\/game|promotion|information)\/\d+|sport\/competition(?:\/\d+){3}|competition\/1855|casino\/(?:game|(?:slots|live)\/provider)\/[^/?]+\/[^/?]+|promotions\/category\/[^/?]+)(?=[/?]|$)/;

const PAGES: Readonly<Record<string, string>> = {
  deposit: 'wallet/deposit',
  'verify-account': 'profile/documents',
};

/** What the partner's site opens over any of its pages: "/en/casino?account=balance&page=deposit". */
export function findAccountPage(query: Readonly<Record<string, string>>): string | null {
  const { account = '', page = '', action } = query;
  // Comes before the wallet: with `account=bonuses`, a `switchWallet` beside it changes nothing.
  if (account.toLowerCase() === 'bonuses') return toBonuses({ pieces: [], numbers: [], query });
  // Only the name counts, in capitals or not, whatever its value.
  if (Object.keys(query).some((name) => /^switchWallet$/i.test(name))) return 'wallet/deposit';
  // These two pages need no account beside them. Any other needs one, because `page` alone can be
  // the page of a list, as in "casino?page=2".
  if (/^(deposit|verify-account)$/i.test(page) || (account && page))
    return PAGES[page.toLowerCase()] ?? `profile/${page}`;
  return action === undefined ? null : toAction({ pieces: [], numbers: [], query });
}

/**
 * Addresses that the partner's sites, mails and campaigns have written before there were addresses of one kind. The
 * first that fits says where the page stands today. Their order matters, since many hold the words of others.
 */
const OLDER: readonly [Test, Way][] = [
  [WITHIN, ({ pieces }) => WITHIN.exec(`/${pieces.join('/')}`)?.[1] ?? null],
  [/[?&]bookingId=/, ({ query }) => `booking/${query.bookingId}`],
  [/[?&]sharedBetId=/, ({ query }) => `shared-bet/${query.sharedBetId}`],
  ['registration/prefilled_with', 'registration'],
  [/idin-continue|flowUri=/, ({ query }) => to('registration/idin-continue', { flowUri: query.flowUri })],
  [
    'appSection',
    ({ query, pieces }) => {
      const text = [...pieces, ...Object.values(query)].join(' ');
      return APP_SECTIONS.find(([word]) => text.includes(word))?.[1] ?? '';
    },
  ],
  // The address tells how a payment has ended, but only the wallet knows.
  ['app_wallet', 'wallet/balance-history'],
  ['open_app', 'open_app'],
  ['helpPageContent', ({ query }) => `information/${query.helpPageContent}`],
  ['messagesSection', 'my-messages'],
  ['bonusesSection', 'bonuses/sportsbook'],
  [/achievement(sSection|Details)/, 'achievements'],
  [/redirect-to-game\/\d/, ({ numbers }) => `sport/game/${numbers[0]}`],
  ['selectedEvent', ({ numbers }) => (numbers[0] ? `sport/game/${numbers[0]}` : null)],
  ['promos', ({ query }) => (query.slug ? `promotions/category/${query.slug}` : 'promotions')],
  ['/tv-games/tournaments', toTournaments],
  ['tv-games', toTVGames],
  ['/promotions/games', toPromotions],
  [/livedealer|games|game\//, toTables],
  [/poker|cash-fest/, 'poker'],
  ['tournaments', toTournaments],
  ['esports', toESports],
  [/\/sports|\/pre-match/, toSports],
  [/account=bonuses/i, toBonuses],
  [/=deposit|switchwallet/i, 'wallet/deposit'],
  ['/promotions', toPromotions],
  ['/sport', toSport],
  ['casino/slots', toSlots],
  [/doduze.vizad.world.cup/, 'doduze-vizad-world-cup'],
  [/doduze.vizad.tessaly/, 'doduze-vizad-tessaly'],
  [both('win', 'wheel'), 'quenzo'],
  [both('wonder', 'wheel'), 'doduze-vizad'],
  ['brondel', 'brondel'],
  ['sivaro', 'sivaro'],
  ['ostrel', 'ostrel'],
  ['live-casino', toLiveCasino],
  ['casino', ({ numbers, query }) => to('casino', { ...query, game: query.game ?? numbers.at(-1) })],
  ['action', toAction],
  [/=verify-account/i, 'profile/documents'],
  ['to-tessaly', 'to-tessaly'],
  ['openGames', toGame],
  ['pinnacle', 'pinnacle'],
];

/** Today's address for an older one; null when the address is no older one. */
export function findNewerAddress(path: string, query: Readonly<Record<string, string>>): string | null {
  // The slash in front lets "/sport" fit the first piece too. Slashes within the query's values
  // are encoded by `to`, so a value can't pass for a part of the path.
  const text = `/${to(path, query)}`;
  // The expressions in `OLDER` are shared by all calls. None has the flag "g", with which `test`
  // would go on from where it last stopped.
  const way = OLDER.find(([test]) => {
    if (typeof test === 'string') return text.includes(test);
    return typeof test === 'function' ? test(text) : test.test(text);
  })?.[1];
  if (way === undefined || typeof way === 'string') return way ?? null;
  const pieces = path.split('/').filter(Boolean);
  // Only pieces made of digits alone are numbers, and they stay text: "77-fun" isn't one.
  return way({ pieces, numbers: pieces.filter((piece) => /^\d+$/.test(piece)), query });
}
