/*
 * Shows the partner's promotions and hands out two free bets when players stake enough. Content
 * handlers read a list that a control can replace, while commands keep the codes that each player
 * has opted in to. Each stake outside games runs through a listener that checks the amounts in
 * euros and calls `give`, which remembers past gifts so that an offer isn't repeated too soon.
 */
import { createHash } from 'node:crypto';
import { clayWeek, freeBet, type Offer } from '../bonuses/offers';
import { promotion } from '../content/pictures';
import type { Player } from '../core/accounts';
import type { Movement } from '../core/books';
import { Refusal } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { cents, exchange } from '../core/sums';

const TERMS = `<p>Bet 20 € on sports in a day, and a free bet of 10 € waits in your bonuses.</p>
<h2>How it works</h2>
<ol><li>Opt in below.</li><li>Bet 20 € or more in a day, on <a href="/tennis">any live match</a> or any other.</li>
<li>Use the free bet within five days.</li></ol>
<table><tbody><tr><td>Your bets</td><td style="text-align: end"><b>20.00 €</b></td></tr><tr><td>Free bet</td><td style="text-align: end"><b>10.00 €</b></td></tr></tbody></table>`;

const NO_BONUSES = 2495;
const CLAY = 'CLAY';
const DAY_S = 86_400;
/** In cents. */
const CLAY_BETS = 2_000;
const FIRST_BET = 1_000;
/**
 * One object for the whole module, because `given` finds offers by object identity. A copy made
 * for each stake would count as a new offer each time.
 */
const firstFreeBet: Offer = { ...freeBet, id: 4208 };

const CATEGORIES = [
  { title: 'Sports', slug: 'sports' },
  { title: 'New players', slug: 'new-players' },
  { title: 'Casino', slug: 'casino' },
];

/** What the example partner promotes, and who takes part in it. `setPromotions` puts other promotions in place. */
export function enter({ accounts, bonuses, content, control, orbel, pictures }: Sandbox): void {
  // Stores the drawn picture and returns the path it is stored under, so the list below can use
  // the call as its `src`.
  const show = (name: string, ...words: Parameters<typeof promotion>) => {
    pictures.set(`promotions/${name}`, promotion(...words));
    return `promotions/${name}`;
  };
  // Building this list also draws the pictures, through `show`. A deep link's key is the MD5 hash
  // of the path as it stands in the content: '/tennis' is the link inside TERMS, so the two must
  // change together.
  let promotions: Record<string, unknown>[] = [
    {
      id: 1,
      category: 'sports',
      title: 'Clay week: bet 20 €, get 10 €',
      src: show('clay', {
        scene: 'tennis',
        lead: 'Clay week',
        title: ['A free bet', 'a day'],
        foot: 'Every day until Sunday',
      }),
      content: TERMS,
      optIn: CLAY,
      deep_links: {
        [createHash('md5').update('/tennis').digest('hex')]: {
          href: { type: 'live', params: { sport: 'Tennis' } },
        },
      },
    },
    {
      id: 2,
      category: 'sports',
      title: 'Up to 15% more on multiples',
      src: show('multiples', {
        scene: 'football',
        lead: 'Multiples',
        title: ['Up to 15%', 'more'],
        foot: 'From four matches on',
      }),
      content: '<p>From the fourth match on, a bonus comes on top of what you win.</p>',
    },
    {
      id: 3,
      category: 'new-players',
      title: 'A first free bet',
      src: show('first', {
        scene: 'hockey',
        lead: 'Welcome',
        title: ['Your first', 'free bet'],
        foot: 'After the first one',
      }),
      content: '<p>Waits for you in your bonuses after the first bet of 10 € or more.</p>',
    },
    {
      id: 4,
      category: 'casino',
      title: 'Cashback: 20% of your losses',
      src: show('cashback', {
        scene: 'casino',
        lead: 'Casino',
        title: ['20% of it', 'comes back'],
        foot: 'Whenever you like',
      }),
      content:
        '<p>Ask for it as often as you like: <a href="bet://app/bonuses/cashback/">see what is due to you</a>.</p>',
    },
  ];
  control.set('setPromotions', (changes) => {
    promotions = changes.promotions as typeof promotions;
  });
  content.set('categories', ([name]) => name === 'promotion' && { data: CATEGORIES });
  // With an id in the path the answer is one promotion, or undefined if there is none. Without one
  // it is the list of a category.
  content.set('promotions', ([id], request) => {
    if (id) {
      // Ids are numbers in the list but text in the path, hence the String.
      const promotion = promotions.find((one) => String(one.id) === id);
      return promotion && { data: promotion };
    }
    // `request.url` holds only a path and a query, and URL needs a host to parse it; the host
    // itself isn't used. Without a category the value is null, which matches none of the
    // promotions above.
    const category = new URL(`http://sandbox${request.url}`).searchParams.get('category');
    return { data: promotions.filter((one) => one.category === category) };
  });

  // The codes opted in to, kept for each player object.
  const joined = new WeakMap<Player, Set<string>>();
  const codesOf = (player: Player) => {
    const codes = joined.get(player) ?? new Set();
    joined.set(player, codes);
    return codes;
  };

  /** For each offer, the bet that it was last given for. */
  const given = new WeakMap<Player, Map<Offer, Movement | undefined>>();
  const give = (player: Player, offer: Offer, isDaily = false) => {
    // Gifts are recorded under the first member of the family, so accounts of one family share a
    // single record, though the bonus goes to the account that staked.
    const [person] = accounts.family(player);
    const own = given.get(person) ?? new Map<Offer, Movement | undefined>();
    // A daily offer is due again once 86,400 seconds have passed since the movement recorded with
    // the last gift. If that was at 1,000,000, the next can come from 1,086,400 on. Other offers
    // never rest, so they are given once.
    const isRested = isDaily && (own.get(offer)?.at ?? 0) <= Date.now() / 1_000 - DAY_S;
    if (own.has(offer) && !isRested) return;
    given.set(person, own.set(offer, accounts.movementsOf(player)[0]));
    bonuses.give(player, offer);
  };
  accounts.onStake((player, stakes, { game }) => {
    if (game) return;
    const inEuros = (sum: number) => exchange(sum, player.profile.currency, 'EUR');
    // One single stake must reach 10 €: two of 6 € in the same call don't count together. No
    // opt-in is needed here, so this stands before the check for CLAY.
    if (stakes.some((stake) => inEuros(stake) >= FIRST_BET)) give(player, firstFreeBet);
    if (!codesOf(player).has(CLAY)) return;
    // The day is the last 24 hours, not a calendar day. Bets made before the opt-in count too, as
    // long as they are within it.
    const since = Date.now() / 1_000 - DAY_S;
    const bets = accounts
      .movementsOf(player)
      .filter(({ kind, game, at }) => kind === 'Bet' && !game && at > since);
    // Bets are negative amounts, so subtracting them gives a positive sum: bets of -12.00 and
    // -8.00 make 2,000 cents, which is just enough in euros.
    const staked = bets.reduce((sum, { amount }) => sum - cents(amount), 0);
    if (inEuros(staked) >= CLAY_BETS) give(player, clayWeek, true);
  });

  orbel.commands.set('get_player_opt_ins', (_, client) => ({
    details: [...codesOf(accounts.requirePlayer(client))].map((Code) => ({ Code })),
  }));
  orbel.commands.set('client_opt_in', ({ code }, client) => {
    const player = accounts.requirePlayer(client);
    // Only joining needs the right to bonuses; leaving doesn't.
    if (!player.profile.is_bonus_allowed) throw new Refusal(NO_BONUSES);
    codesOf(player).add(String(code));
    return {};
  });
  orbel.commands.set('client_opt_out', ({ code }, client) => {
    codesOf(accounts.requirePlayer(client)).delete(String(code));
    return {};
  });
}
