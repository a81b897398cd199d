import { type CasinoGame, games } from '../casino/games';
import type { Accounts, Player } from '../core/accounts';
import type { Movement } from '../core/books';
import { Refusal } from '../core/orbel';
import { cents, exchange, money } from '../core/sums';
import { Random } from '../line/random';
import { PLANS, type Plan } from './plans';

const CANCELED = -1;
const FINISHED = 1;
const RUNNING = 2;
const FUTURE = 3;

const NOT_FOUND = 16;
const NO_MONEY = 20;
const CLOSED = 21;
const JOINED = 1013;
const NOT_VERIFIED = 1031;

const HOUR_MS = 3_600_000;
const FIRST_ID = 7_101;
/** A table can have ten thousand rows: for so long it isn't made anew for each player who asks. */
const BOARD_MS = 2_000;

interface Entry {
  at: number;
  points: number;
  bets: number;
}

interface Times {
  opens: number;
  starts: number;
  ends: number;
  closes: number;
}

export interface Row {
  playerId: number;
  name: string;
  points: number;
  bets: number;
  /** 0 before the first point. */
  place: number;
  won: number;
}

export interface Cup {
  id: number;
  plan: Plan;
  times: Times;
  games: readonly CasinoGame[];
  gameNames: ReadonlySet<string>;
  entries: Map<Player, Entry>;
  isPaid: boolean;
  board?: { at: number; rows: readonly Row[] };
}

/** 48120112 as 48***12. */
const masked = (id: number) => String(id).replace(/^(..).*(..)$/, '$1***$2');
const isCalledOff = ({ plan, entries }: Cup) => plan.others + entries.size < (plan.least ?? 0);
const feeOf = ({ plan }: Cup) => cents(plan.fee ?? 0);
/** Cents of a euro in the player's currency. */
const inOwn = (sum: number, { profile }: Player) => exchange(sum, 'EUR', profile.currency);
/** The wallet that the prizes go to. */
const walletOf = ({ plan }: Cup) => (plan.product === 'sport' ? 'balance' : 'casino_balance');

/** Tournaments as they run: places change by the minute, and what ends is paid. */
export class Cups {
  all: readonly Cup[] = [];
  private nextId = FIRST_ID;

  constructor(private readonly accounts: Accounts) {
    this.all = PLANS.map((plan) => this.create(plan));
    accounts.onStake((player, stakes, about) => this.count(player, stakes, about));
  }

  find(id: unknown): Cup {
    const cup = this.all.find((one) => one.id === id);
    if (!cup) throw new Refusal(NOT_FOUND);
    return cup;
  }

  stageOf(cup: Cup, now = Date.now()): number {
    if (now < cup.times.starts) return FUTURE;
    if (isCalledOff(cup)) return CANCELED;
    return now < cup.times.ends ? RUNNING : FINISHED;
  }

  isOpen = (cup: Cup, now = Date.now()): boolean =>
    now >= cup.times.opens && now < cup.times.closes && [RUNNING, FUTURE].includes(this.stageOf(cup, now));

  /** In euros: the fund grows by what players pay for their places. */
  fundOf = (cup: Cup): number => money(cents(cup.plan.fund) + cup.entries.size * feeOf(cup));

  join(player: Player, cup: Cup): void {
    if (cup.entries.has(player)) throw new Refusal(JOINED);
    if (!this.isOpen(cup)) throw new Refusal(CLOSED);
    if (!player.profile.is_verified) throw new Refusal(NOT_VERIFIED);
    const fault = this.accounts.productFault(player, cup.plan.product === 'sport' ? 'Sport' : 'Casino');
    if (fault) throw new Refusal(fault);
    const fee = inOwn(feeOf(cup), player);
    // A place is paid from the main balance, also in the casino's tournaments.
    if (this.accounts.available(player) < fee) throw new Refusal(NO_MONEY);
    if (fee) this.accounts.move(player, -money(fee), 'balance', { kind: 'Tournament' });
    this.enter(player, cup);
  }

  enter(player: Player, cup: Cup, points = 0): void {
    cup.entries.set(player, { at: Date.now(), points, bets: Math.ceil(points / 20) });
    delete cup.board;
  }

  /** Everybody, the best first. */
  boardOf(cup: Cup): readonly Row[] {
    const { ends } = cup.times;
    const now = Math.min(Date.now(), ends);
    // A table from shortly before the end has no prizes yet.
    const oldest = now === ends ? ends : now - BOARD_MS;
    if (cup.board && cup.board.at >= oldest) return cup.board.rows;
    const own = [...cup.entries].map(([{ id }, { points, bets }]) => ({ playerId: id, points, bets }));
    const rows = [...this.othersOf(cup, now), ...own]
      .sort((one, other) => other.points - one.points)
      .map((row, i) => {
        const place = row.points > 0 ? i + 1 : 0;
        const isOver = now === ends && place > 0;
        return { ...row, name: masked(row.playerId), place, won: isOver ? this.prizeOf(cup, place) : 0 };
      });
    cup.board = { at: now, rows };
    return rows;
  }

  rowOf = (cup: Cup, { id }: Player): Row | undefined =>
    this.boardOf(cup).find(({ playerId }) => playerId === id);

  /** Pays tournaments that are over, and begins repeated ones anew. */
  advance(): void {
    for (const cup of this.all) {
      const stage = this.stageOf(cup);
      if (cup.isPaid || stage === FUTURE || stage === RUNNING) continue;
      cup.isPaid = true;
      for (const player of cup.entries.keys()) {
        const [sum, wallet, kind] =
          stage === CANCELED
            ? ([feeOf(cup), 'balance', 'Tournament'] as const)
            : ([cents(this.rowOf(cup, player)?.won ?? 0), walletOf(cup), 'Winning'] as const);
        if (sum) this.accounts.move(player, money(inOwn(sum, player)), wallet, { kind });
      }
      if (!cup.plan.isRepeated) continue;
      // Players can still look at the last run of a repeated tournament.
      const older = this.all.filter(({ plan }) => plan === cup.plan).slice(0, -1);
      this.all = [...this.all.filter((one) => !older.includes(one)), this.create(cup.plan)];
    }
  }

  private create(plan: Plan): Cup {
    const at = (hours: number) => Math.floor((Date.now() + hours * HOUR_MS) / 1_000) * 1_000;
    const { opens, starts, ends, closes, counts } = plan;
    const own = counts ? games.filter(({ view, realMode }, i) => !view && realMode && counts(i)) : [];
    return {
      id: this.nextId++,
      plan,
      times: { opens: at(opens), starts: at(starts), ends: at(ends), closes: at(ends - closes) },
      games: own,
      gameNames: new Set(own.map(({ name }) => name)),
      entries: new Map(),
      isPaid: ends < 0,
    };
  }

  private prizeOf = (cup: Cup, place: number): number =>
    money(Math.floor((cents(this.fundOf(cup)) * (cup.plan.prizes[place - 1] ?? 0)) / 100));

  /** The players elsewhere. Their pace differs and changes: they overtake each other, and never lose a point. */
  private othersOf(cup: Cup, now: number) {
    const { starts, ends } = cup.times;
    const way = Math.min(1, Math.max(0, (now - starts) / Math.max(1, ends - starts)));
    const random = new Random(cup.id);
    return Array.from({ length: cup.plan.others }, (_, i) => {
      // Most play a little, a few very much.
      const pace = -300 * Math.log(random.next());
      const playerId = random.whole(10_000_000, 99_999_999);
      const mood = 0.15 * Math.sin(i + 12 * way) * way * (1 - way);
      const points = Math.round(2 * pace * (way + mood)) / 2;
      return { playerId, points, bets: Math.ceil(points / 20) };
    });
  }

  /** Each euro staked on what the tournament is about is a point. */
  private count(player: Player, own: readonly number[], { game }: Pick<Movement, 'game'>): void {
    const stakes = own.map((stake) => exchange(stake, player.profile.currency, 'EUR'));
    for (const cup of this.all) {
      const entry = cup.entries.get(player);
      const { plan, gameNames } = cup;
      const isMeant = plan.product === 'sport' ? !game : gameNames.has(game ?? '');
      if (!entry || !isMeant || this.stageOf(cup) !== RUNNING) continue;
      const counted = stakes.filter(
        (stake) => stake >= cents(plan.minBet) && stake <= cents(plan.maxBet ?? Number.POSITIVE_INFINITY),
      );
      if (!counted.length) continue;
      entry.points += money(counted.reduce((sum, stake) => sum + stake, 0));
      entry.bets += counted.length;
      delete cup.board;
    }
  }
}
