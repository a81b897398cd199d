/*
 * Keeps the pools of all jackpots and tells listeners when their sums change. Pools grow through
 * stakes that `Accounts` reports and through `advance`, which stands for players elsewhere; both
 * go through one private method. `win` pays a pool out and sets it back to its seed. Between these
 * steps the sums keep fractions of a cent, so that small additions aren't lost.
 */
import { games, providerCode, VIEWS } from '../casino/games';
import type { Accounts, Player } from '../core/accounts';
import { cents, exchange, money } from '../core/sums';

/**
 * The amount is in euros and whole cents, even if the player was paid in another currency. `at` is
 * in milliseconds.
 */
export interface Win {
  amount: number;
  at: number;
  playerId: number;
  game: { id: number; name: string } | undefined;
}

/** Sums are in euros: cents are rounded when they are told. */
export interface Pool {
  id: number;
  name: string;
  /** The highest leads. */
  order: number;
  amount: number;
  /** What is in the pool after a win. */
  seed: number;
  /** What players elsewhere add in a second. */
  pace: number;
  minBet: number;
  wins: number;
  won: number;
  biggest: Win | undefined;
  last: Win | undefined;
}

export interface Pot {
  id: number;
  /** The name that a provider's own service has for the jackpot. */
  externalId?: string;
  name: string;
  kind: string;
  /** 0 casino, 2 live casino, 5 sport. */
  source: number;
  gameIds: readonly number[];
  pools: readonly Pool[];
}

const DAY_MS = 86_400_000;
/** The part of each stake in one of a jackpot's games that goes into each of its pools. */
const SHARE = 0.01;

const idsOf = (counts: (game: (typeof games)[number]) => boolean) => games.filter(counts).map(({ id }) => id);
const madeBy = (name: string) =>
  idsOf(({ view, provider }) => view === VIEWS.slots && provider === providerCode(name)).slice(0, 70);

type Sums = readonly [name: string, amount: number, seed: number, pace: number, minBet: number];

/**
 * Rounds down to a whole cent: 12.349 becomes 12.34. What is told or paid thus never exceeds what
 * is in the pool.
 */
const whole = (sum: number) => money(Math.floor(cents(sum)));

function pot(id: number, rest: Omit<Pot, 'id' | 'pools'>, ...sums: Sums[]): Pot {
  // Gives undefined if the list has no game at that position, as with a jackpot that has no games.
  const playedWith = (i: number) => {
    const game = games.find((one) => one.id === rest.gameIds[i]);
    return game && { id: game.id, name: game.name };
  };
  // Invents a past for each pool from its position. The first had its last win 36.4 days ago and
  // its biggest 320 days ago, the fourth 9.4 and 200 days ago. From a sixth pool on, the last win
  // would lie in the future.
  const pools = sums.map(([name, amount, seed, pace, minBet], i): Pool => {
    const ago = (days: number) => Date.now() - days * DAY_MS;
    const biggest = {
      amount: whole(amount * 1.67),
      at: ago(320 - i * 40),
      playerId: 48_120_112,
      game: playedWith(0),
    };
    const last = {
      amount: whole(amount * 0.79),
      at: ago((4 - i) * 9 + 0.4),
      playerId: 90_317_057,
      game: playedWith(4),
    };
    const sum = { amount, seed, pace, minBet, wins: 7 + i * 31, won: amount * (7.3 + i * 22) };
    // Jackpot 67 gets pools 670 to 673. With more than ten pools, the ids could run into those of
    // the next jackpot. The first pool gets the highest `order`.
    return { id: id * 10 + i, name, order: sums.length - i, ...sum, biggest, last };
  });
  return { id, ...rest, pools };
}

const create = (): Pot[] => [
  pot(
    67,
    {
      name: 'Lantern jackpots',
      kind: '',
      source: 0,
      gameIds: idsOf(({ view, categories }) => view === VIEWS.slots && categories.includes('77')).slice(
        0,
        80,
      ),
    },
    ['Grand', 1_284_906.37, 250_000, 4.1, 1],
    ['Major', 86_412.05, 10_000, 1.3, 0.5],
    ['Minor', 4_207.9, 500, 0.4, 0.2],
    ['Mini', 318.44, 50, 0.12, 0.2],
  ),
  pot(
    71,
    { name: 'Velvet tables', kind: '', source: 2, gameIds: idsOf(({ view }) => view === VIEWS.live) },
    ['Royal', 212_480.1, 50_000, 2.2, 5],
    ['Club', 9_310.66, 1_000, 0.6, 1],
  ),
  pot(
    81,
    { name: 'Goal jackpots', kind: '', source: 5, gameIds: [] },
    ['Season', 64_018.25, 10_000, 0.9, 2],
    ['Matchday', 2_140.5, 200, 0.3, 1],
  ),
  pot(
    301,
    {
      externalId: '90301',
      name: 'Old Harbour drops',
      kind: 'OLDHAR',
      source: -1,
      gameIds: madeBy('Old Harbour'),
    },
    ['Anchor', 431_077.8, 100_000, 2.6, 0.5],
    ['Rope', 7_702.15, 750, 0.5, 0.2],
  ),
];

/** The pots of all jackpots: they grow with every stake, and fall only when they are won. */
export class Pots {
  readonly all: readonly Pot[] = create();
  private readonly listeners = new Set<(pot: Pot) => void>();

  constructor(private readonly accounts: Accounts) {
    accounts.onStake(({ profile }, stakes, { game }) => {
      if (!game) return;
      // The stake names its game, so the id has to be looked up. An unknown name becomes 0, which
      // is then looked for in the lists like any other id.
      const id = games.find(({ name }) => name === game)?.id ?? 0;
      const stake = money(
        exchange(
          stakes.reduce((sum, one) => sum + one, 0),
          profile.currency,
          'EUR',
        ),
      );
      // Each pool gets the full hundredth, not a part of it: a stake of 200 euros adds 2 euros to
      // each of four pools.
      for (const one of this.all) if (one.gameIds.includes(id)) this.grow(one, () => stake * SHARE);
    });
  }

  readonly onChange = (listener: (pot: Pot) => void): void => void this.listeners.add(listener);

  /** A second goes by. */
  advance(): void {
    // Twice the pace times a random number from 0 to 1 averages the pace: 4.1 adds between 0 and
    // 8.2 in a call. It has to be called once a second for the pace to hold.
    for (const one of this.all) this.grow(one, ({ pace }) => pace * 2 * Math.random());
  }

  /** Without a player, somebody elsewhere has won. */
  win(one: Pot, pool: Pool, player?: Player): Win {
    // An empty list gives undefined here, and the win then has no game.
    const gameId = one.gameIds[Math.floor(Math.random() * one.gameIds.length)];
    const game = games.find(({ id }) => id === gameId);
    // Has to be read before the pool is set back to its seed below.
    const amount = whole(pool.amount);
    // Somebody elsewhere gets a random number of eight digits, from 10,000,000 up.
    const playerId = player?.id ?? 10_000_000 + Math.floor(Math.random() * 89_999_999);
    const win = { amount, at: Date.now(), playerId, game: game && { id: game.id, name: game.name } };
    Object.assign(pool, { amount: pool.seed, last: win, wins: pool.wins + 1, won: pool.won + amount });
    if (amount > (pool.biggest?.amount ?? 0)) pool.biggest = win;
    if (player) {
      // A win with a game goes to the casino wallet, one without, as in sport, to the main
      // balance.
      const wallet = game ? 'casino_balance' : 'balance';
      const own = money(exchange(cents(amount), 'EUR', player.profile.currency));
      this.accounts.move(player, own, wallet, { kind: 'Winning', ...(game && { game: game.name }) });
    }
    this.tell(one);
    return win;
  }

  private grow(one: Pot, by: (pool: Pool) => number): void {
    // Compares whole cents, so listeners hear only of changes they can see: from 318.441 to
    // 318.448 nothing is told, from 318.448 to 318.451 it is. If several pools change at once, the
    // jackpot is told once.
    const before = one.pools.map(({ amount }) => whole(amount));
    for (const pool of one.pools) pool.amount += by(pool);
    if (one.pools.some(({ amount }, i) => whole(amount) !== before[i])) this.tell(one);
  }

  private tell(one: Pot): void {
    for (const hear of this.listeners) hear(one);
  }
}
