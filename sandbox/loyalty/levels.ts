/*
 * Turns stakes into loyalty points, points into levels, and levels into bonuses and weekly
 * benefits. There are two ladders, one with rewards and a plain one, and a flag in the partner's
 * settings picks between them each time it is asked. A stake adds points to the profile and then
 * has the level placed anew; asking for the loyalty info places it, too. Points and level live in
 * the player's profile, while the times of claims are kept only in memory.
 */
import { freeBet, type Offer, sundaySpins } from '../bonuses/offers';
import type { Player } from '../core/accounts';
import { merge } from '../core/documents';
import { Refusal } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { exchange, fromEuros, money } from '../core/sums';
import { wheelsOf } from './wheel';

/** The numbers are the points at which the levels begin. */
const GROUPS = [
  { title: 'Bronze', color: '#c58a5c', from: [0, 250, 600] },
  { title: 'Silver', color: '#9db4c9', from: [1_200, 2_000, 3_000] },
  { title: 'Gold', color: '#d9b24c', from: [5_000, 8_000, 12_000] },
  { title: 'Platinum', color: '#5fb6cc', from: [20_000, 30_000, 45_000] },
];
/**
 * Only the shown end of the last level in both ladders. Levels are found by where they begin, so
 * 70,000 points are still level 12.
 */
const HIGHEST = 60_000;
/** So many cents have to be staked for a point. */
const CENTS_A_POINT = 200;

/**
 * A level's id is its place here plus one, and it ends where the next begins: level 4 runs from
 * 1,200 to 2,000. The numbers must rise through all groups, since both the ends and the search for
 * a level depend on it. The bonus grows with the place, from nothing at level 1 to 15 € at level
 * 4.
 */
const STARTS = GROUPS.flatMap(({ from }) => from);
/** The levels of the programme with rewards: they are climbed, and never lost again. */
export const LEVELS = STARTS.map((min, i) => ({
  id: i + 1,
  name: String(i + 1),
  min,
  max: STARTS[i + 1] ?? HIGHEST,
  /** Paid when a player reaches the level. */
  bonus: i && 5 * i,
}));
/** The levels of the plain programme: only the points of this month count. */
const STATUSES = [0, 500, 1_500, 5_000, 15_000].map((min, i, all) => ({
  id: i + 1,
  name: ['bronze', 'silver', 'gold', 'platinum', 'diamond'][i] ?? '',
  min,
  max: all[i + 1] ?? HIGHEST,
  bonus: 0,
}));

interface Benefit {
  id: number;
  /**
   * Ids of levels, both ends included.
   */
  levels: readonly [first: number, last: number];
  title: string;
  description: string;
  info: string;
  /** What the player claims. Benefits without an offer apply by themselves. */
  offer?: Offer;
}

const BENEFITS: readonly Benefit[] = [
  {
    id: 21,
    levels: [2, 9],
    title: 'Weekly free bet',
    offer: { ...freeBet, id: 4206 },
    description: '<p>5 &euro; every week, for any sport.</p>',
    info: '<p>Activate it here, and it waits in your bonuses for seven days.</p>',
  },
  {
    id: 22,
    levels: [4, 12],
    title: 'Evening spins',
    offer: { ...sundaySpins, id: 4304 },
    description: '<p>10 free rounds a week, at the lowest stake.</p>',
    info: '<p>Activate them here, and they wait among your free spins for three days.</p>',
  },
  {
    id: 23,
    levels: [4, 12],
    title: 'Faster payouts',
    description: '<p>Withdrawals are checked first.</p>',
    info: '<p>This works by itself for as long as you are on one of these levels.</p>',
  },
  {
    id: 24,
    levels: [7, 12],
    title: 'Birthday spins',
    description: '<p>50 free spins on your day.</p>',
    info: '<p>They are in your bonuses on the morning of your birthday.</p>',
  },
  {
    id: 25,
    levels: [1, 3],
    title: 'A hand at the start',
    description: '<p>Support answers your first questions within a minute.</p>',
    info: '<p>This works by itself for as long as you are on one of these levels.</p>',
  },
  {
    id: 26,
    levels: [10, 12],
    title: 'Somebody of your own',
    description: '<p>One person who knows you, by phone and chat.</p>',
    info: '<p>They write to you once you are there.</p>',
  },
];
/** How long after a claim a reward can be claimed again. */
const WEEK_MS = 7 * 86_400_000;

const BONUS_NOT_FOUND = 2405;
const NOT_REACHED = 2433;
const ALREADY_DONE = 2090;

/** Points for stakes, the levels that they lead to, and what these bring. */
export function enterLevels({ accounts, bonuses, content, control, documents, orbel }: Sandbox): void {
  // Asked anew each time and not kept, because the flag can change while the sandbox runs.
  const hasRewards = () => documents.session.partner_config.is_loyalty_v2 === true;
  const ladder = () => (hasRewards() ? LEVELS : STATUSES);
  merge(documents.session.partner_config, { is_using_loyalty_program: true, is_loyalty_v2: true });

  content.set('loyalty-points', () => ({
    data: STATUSES.map(({ id, name, min, max }) => ({ id, alias: name, min_point: min, max_point: max })),
  }));
  // Levels find their group by the points at which they begin, so no two may begin at the same
  // number. Silver gets the levels 4 to 6.
  const groups = GROUPS.map(({ title, color, from }, group) => ({
    id: group + 1,
    title,
    levelColor: color,
    order: group,
    items: LEVELS.filter(({ min }) => from.includes(min)).map(({ id, name, min, max }) => ({
      id,
      alias: name,
      title: `${title} ${name}`,
      order: id,
      min_point: min,
      max_point: max,
    })),
  }));
  // The offer itself is left out of what the client gets. It only sees by apply_mode whether there
  // is something to claim (0) or the benefit works by itself (1).
  const benefits = BENEFITS.map(({ levels: [first, last], offer, ...words }) => ({
    lp_min_id: first,
    lp_max_id: last,
    min_order: first,
    max_order: last,
    apply_mode: offer ? 0 : 1,
    ...words,
  }));
  // An unknown list gives undefined, while a known one is empty as long as the plain programme
  // runs.
  content.set('loyalty-program', ([list]) => {
    const lists: Record<string, unknown[]> = { groups, benefits };
    const found = lists[list ?? ''];
    return found && { data: hasRewards() ? found : [] };
  });

  /** A status follows the month. A level is only ever climbed, and each on the way pays its bonus. */
  const place = (player: Player) => {
    const { profile } = player;
    const points = Number(hasRewards() ? profile.loyalty_point : profile.loyalty_last_earned_points);
    // The last level that begins at or below the points: 2,500 points give level 5. With points
    // below zero none is found, and the first level is taken.
    const reached = ladder().findLast(({ min }) => min <= points) ?? ladder()[0];
    const old = Number(profile.loyalty_level_id);
    // Whoever is already on the level stops here, so this can be called as often as one likes
    // without paying again.
    if (!reached || reached.id === old || (hasRewards() && reached.id < old)) return;
    accounts.change(player, { loyalty_level_id: reached.id, loyalty_level_name: reached.name });
    // Every level passed counts, not just the one reached: a jump from level 1 to 4 pays 5 + 10 +
    // 15 = 30 €. If the profile had no level, the old one is NaN, nothing compares as higher, and
    // the level is set without a bonus.
    const sum = ladder()
      .filter(({ id }) => id > old && id <= reached.id)
      .reduce((all, { bonus }) => all + bonus, 0);
    if (sum) accounts.move(player, fromEuros(sum, player.profile.currency), 'balance', { kind: 'Bonus' });
  };
  const earn = (player: Player, points: number) => {
    // Adds in hundredths of a point, so that small errors of fractions don't pile up. A field that
    // is missing starts at 0.
    const add = (name: string) => money(Math.round((Number(player.profile[name] ?? 0) + points) * 100));
    accounts.change(player, {
      loyalty_point: add('loyalty_point'),
      loyalty_earned_points: add('loyalty_earned_points'),
      loyalty_last_earned_points: add('loyalty_last_earned_points'),
    });
    // Must follow the change above, since the level is worked out from the points in the profile.
    place(player);
  };
  accounts.onStake((player, stakes) => {
    const staked = stakes.reduce((sum, stake) => sum + stake, 0);
    // The sum becomes cents of a euro first: a stake worth 5 € is 500 cents, and brings 2.5
    // points.
    earn(player, exchange(staked, player.profile.currency, 'EUR') / CENTS_A_POINT);
  });
  // Goes the same way as points from stakes, so levels rise and their bonuses are paid.
  control.set('givePoints', ({ username, points }) => {
    const player = accounts.named(username);
    earn(player, Number(points));
  });

  orbel.commands.set('get_loyalty_info', (_params, client) => {
    const player = accounts.requirePlayer(client);
    // The partner may have changed to the other programme.
    place(player);
    // Read after the level is placed, so the answer carries the new one. The currencies below are
    // a set: a player whose wallet has the currency of the main account gets each bonus listed
    // once, others twice.
    const { profile } = player;
    // Players look at the bonuses from the wallet that they are in, and from their main account.
    const currencies = new Set([profile.currency, accounts.family(player)[0].profile.currency]);
    return {
      details: {
        LoyaltyEarnedPoints: Number(profile.loyalty_earned_points ?? profile.loyalty_point),
        LoyaltyLastEarnedPoints: Number(profile.loyalty_last_earned_points ?? 0),
        LoyaltyPointUsagePeriod: 30,
        LoyaltyLevelId: profile.loyalty_level_id,
        LoyaltyLevels: ladder().map(({ id, name, min, max }) => ({
          Id: id,
          Name: name,
          MinPoint: min,
          MaxPoint: max,
        })),
        LevelUpBonuses: ladder()
          .filter(({ bonus }) => bonus)
          .flatMap(({ id, bonus }) =>
            [...currencies].map((currency) => ({
              LoyaltyLevelId: id,
              Amount: fromEuros(bonus, currency),
              CurrencyId: currency,
            })),
          ),
        LoyaltyRates: [],
      },
    };
  });

  // For each family's first account, the time of the last claim by benefit id. All wallets of a
  // person share it.
  const claimed = new WeakMap<Player, Map<number, number>>();
  orbel.commands.set('claim_loyalty_benefit', ({ loyalty_benefit_id }, client) => {
    const player = accounts.requirePlayer(client);
    const benefit = BENEFITS.find(({ id }) => id === loyalty_benefit_id);
    // Benefits that apply by themselves are refused just like ids that don't exist.
    if (!benefit?.offer) throw new Refusal(BONUS_NOT_FOUND);
    const level = Number(player.profile.loyalty_level_id);
    // A benefit can also be outgrown: the weekly free bet ends with level 9, and is refused from
    // level 10 on.
    if (level < benefit.levels[0] || level > benefit.levels[1]) throw new Refusal(NOT_REACHED);
    const [person] = accounts.family(player);
    const own = claimed.get(person) ?? new Map<number, number>();
    // The week runs from the claim, not by the calendar. A benefit never claimed counts as claimed
    // at time 0, which is long enough ago.
    if (Date.now() - (own.get(benefit.id) ?? 0) < WEEK_MS) throw new Refusal(ALREADY_DONE);
    bonuses.give(player, benefit.offer);
    // Noted only after the offer was given, so a gift that fails with an error doesn't use up the
    // week.
    claimed.set(person, own.set(benefit.id, Date.now()));
  });
  // In the plain programme the list is empty, and the client needn't even be logged in to get it.
  orbel.commands.set('get_loyalty_achievable_wheel_list', (_params, client) => ({
    details: {
      Result: hasRewards() ? wheelsOf(accounts, accounts.requirePlayer(client), client.language) : [],
    },
  }));
}
