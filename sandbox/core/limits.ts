import type { Player } from './accounts';
import { isOfBonus, type Movement, productOf } from './books';
import { Refusal } from './orbel';
import { cents, exchange } from './sums';

const PERIODS = ['single', 'daily', 'weekly', 'monthly'] as const;
export type Period = (typeof PERIODS)[number];
export type Product = 'Sport' | 'Casino';
/** What is limited: "deposit", "bet Sport", "loss Casino". */
export type Subject = 'deposit' | `${'bet' | 'loss'} ${Product}`;

interface Limit {
  /** In cents; Infinity without one. */
  amount: number;
  /** A higher limit that the player has asked for, and from when it holds. */
  next?: { amount: number; at: number };
}

export interface LimitChange {
  id: number;
  at: number;
  subject: Subject;
  period: Period;
  amount: number;
}

const DAY_MS = 86_400_000;
/** A higher limit holds so much later: nobody gets one in the heat of the moment. */
const WAIT_MS = 7 * DAY_MS;
const CHANGED_TOO_SOON = { deposit: 3105, other: 2441 };
const DO_NOT_FIT = 2507;

/** Days begin at midnight UTC, weeks on Monday. */
function beginningOf(period: Period, now: number): number {
  const today = new Date(now).setUTCHours(0, 0, 0, 0);
  if (period === 'monthly') return new Date(today).setUTCDate(1);
  return period === 'weekly' ? today - ((new Date(today).getUTCDay() + 6) % 7) * DAY_MS : today;
}

const inCurrencyOf = (to: Player, sum: number, from: Player): number =>
  exchange(sum, from.profile.currency, to.profile.currency);

/**
 * How much players let themselves pay in, stake and lose, over all their accounts. Limits are kept with the first
 * account, in its currency; each account is told them in its own.
 */
export class Limits {
  private readonly limits = new WeakMap<Player, Map<string, Limit>>();
  private readonly changes = new WeakMap<Player, LimitChange[]>();
  private nextId = 770_410;

  constructor(
    private readonly movementsOf: (player: Player) => readonly Movement[],
    private readonly family: (player: Player) => readonly [Player, ...Player[]],
  ) {}

  /** In cents; Infinity without a limit. */
  limitOf(player: Player, subject: Subject, period: Period): number {
    const [owner] = this.family(player);
    const limit = this.limits.get(owner)?.get(`${subject} ${period}`);
    const isNext = limit?.next && limit.next.at <= Date.now();
    return inCurrencyOf(player, (isNext ? limit.next?.amount : limit?.amount) ?? Infinity, owner);
  }

  /** Lower limits hold at once, higher ones after a week. Periods that `sums` doesn't name keep theirs. */
  set(player: Player, subject: Subject, sums: Partial<Record<Period, number>>): void {
    const [owner] = this.family(player);
    const wanted: typeof sums = Object.fromEntries(
      Object.entries(sums).map(([period, sum]) => [period, inCurrencyOf(owner, sum, player)]),
    );
    const own = this.limits.get(owner) ?? new Map<string, Limit>();
    const known = PERIODS.map((period) => ({ period, old: this.limitOf(owner, subject, period) }));
    const changed = known.flatMap(({ period, old }) => {
      const amount = wanted[period] ?? old;
      return amount === old ? [] : [{ period, old, amount }];
    });
    const [, ...rising] = known.map(({ period, old }) => wanted[period] ?? old);
    const amounts = rising.filter(Number.isFinite);
    if (amounts.some((amount, i) => amount < (amounts[i - 1] ?? 0))) throw new Refusal(DO_NOT_FIT);
    for (const { period, old, amount } of changed) {
      const { next } = own.get(`${subject} ${period}`) ?? {};
      if (amount > old && next && next.at > Date.now())
        throw new Refusal(CHANGED_TOO_SOON[subject === 'deposit' ? subject : 'other']);
    }
    for (const { period, old, amount } of changed) {
      // A first limit holds at once: without one, `old` is Infinity.
      const next = amount > old ? { amount, at: Date.now() + WAIT_MS } : undefined;
      own.set(`${subject} ${period}`, next ? { amount: old, next } : { amount });
      const change = { id: this.nextId++, at: Date.now(), subject, period, amount };
      this.changes.set(owner, [change, ...this.changesOf(owner)]);
    }
    this.limits.set(owner, own);
  }

  /** The newest first. */
  changesOf = (player: Player): readonly LimitChange[] => this.changes.get(this.family(player)[0]) ?? [];

  /** In cents: what may still be paid in, staked or lost; Infinity without a limit. */
  leftOf(player: Player, subject: Subject, period: Period): number {
    const limit = this.limitOf(player, subject, period);
    return period === 'single' ? limit : Math.max(0, limit - this.usedOf(player, subject, period));
  }

  /** Whether sums that are paid or staked together keep all limits. In cents. */
  allows(player: Player, subject: Subject, sums: readonly number[]): boolean {
    const whole = sums.reduce((sum, one) => sum + one, 0);
    return PERIODS.every((period) =>
      (period === 'single' ? sums : [whole]).every(
        (sum) => sum <= 0 || sum <= this.leftOf(player, subject, period),
      ),
    );
  }

  letPass(player: Player, ms: number): void {
    for (const { next } of this.limits.get(this.family(player)[0])?.values() ?? []) if (next) next.at -= ms;
    for (const change of this.changesOf(player)) change.at -= ms;
  }

  private usedOf(player: Player, subject: Subject, period: Period): number {
    const since = beginningOf(period, Date.now()) / 1_000;
    const [kind, product] = subject.split(' ');
    const sumOf = (movement: Movement) => {
      if (kind === 'deposit') return movement.kind === 'Deposit' ? movement.amount : 0;
      if (isOfBonus(movement.wallet) || productOf(movement) !== product) return 0;
      const isCounted = movement.kind === 'Bet' || (kind === 'loss' && movement.kind === 'Winning');
      return isCounted ? -movement.amount : 0;
    };
    const sums = this.family(player).map((one) => {
      const own = this.movementsOf(one).filter(({ at }) => at >= since);
      const sum = own.reduce((all, movement) => all + sumOf(movement), 0);
      return inCurrencyOf(player, cents(sum, one.profile.currency), one);
    });
    return Math.max(
      0,
      sums.reduce((all, sum) => all + sum, 0),
    );
  }
}
