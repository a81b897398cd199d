/*
 * Lets players read and change their limits on deposits, bets and losses, and look up past
 * changes. `accounts.limits` keeps the limits; the code here maps its subjects and periods to the
 * protocol's field names with the tables at the top. Reading goes through `write`, and changing
 * goes through `set`, which checks each value before it stores any. The bet and loss commands are
 * made in one loop over the two products.
 */
import type { Player } from '../core/accounts';
import type { LimitChange, Period, Product, Subject } from '../core/limits';
import { type Client, type Json, Refusal, WRONG_INPUT } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { money, readSum } from '../core/sums';
import { isMap } from '../line/model';

/**
 * Partial, because deposits and losses have no limit for a single bet.
 */
type Names = Partial<Record<Period, string>>;

const DEPOSIT: Names = { daily: 'max_day_deposit', weekly: 'max_week_deposit', monthly: 'max_month_deposit' };
const LEFT_TO_DEPOSIT: Names = {
  daily: 'max_remaining_daily_deposit',
  weekly: 'max_remaining_weekly_deposit',
  monthly: 'max_remaining_monthly_deposit',
};
const LOSS: Names = { daily: 'DailyLoss', weekly: 'WeeklyLoss', monthly: 'MonthlyLoss' };
const LEFT_TO_LOSE: Names = {
  daily: 'RemainingDailyLoss',
  weekly: 'RemainingWeeklyLoss',
  monthly: 'RemainingMonthlyLoss',
};
/** The protocol names the same limits in two ways, one for each product. */
const BET: Record<Product, readonly [limits: Names, left: Names]> = {
  Sport: [
    {
      single: 'SportMaxSingleBet',
      daily: 'SportMaxDailyBet',
      weekly: 'SportMaxWeeklyBet',
      monthly: 'SportMaxMonthlyBet',
    },
    {
      single: 'SportMaxRemainingSingleBet',
      daily: 'SportMaxRemainingDailyBet',
      weekly: 'SportMaxRemainingWeeklyBet',
      monthly: 'SportMaxRemainingMonthlyBet',
    },
  ],
  Casino: [
    {
      single: 'CasinoMaxSingleBet',
      daily: 'CasinoMaxDailyBet',
      weekly: 'CasinoWeek',
      monthly: 'CasinoMonth',
    },
    {
      single: 'CasinoMaxRemainingSingleBet',
      daily: 'CasinoMaxRemainingDailyBet',
      weekly: 'CasinoWeekRemainingBet',
      monthly: 'CasinoMonthRemainingBet',
    },
  ],
};

/** The periods, by the numbers that deposit limits are set with. */
const PERIOD_TYPES: Readonly<Record<string, Period>> = { 2: 'daily', 3: 'weekly', 4: 'monthly' };
const PERIOD_NAMES = { single: 'Single', daily: 'Daily', weekly: 'Weekly', monthly: 'Monthly' };
const PRODUCT_NAMES = { Sport: 'Sportsbook', Casino: 'Casino' };
const TYPE_NAMES = { deposit: 'Deposit', bet: 'Bet', loss: 'Loss' };

/**
 * An infinite amount means that the limit was taken off and is written as null. Times go from
 * milliseconds to whole seconds.
 */
const writeChange = ({ id, at, subject, period, amount }: LimitChange) => {
  // A subject is one or two words: "bet Sport" gives a kind and a product, while "deposit" leaves
  // the product undefined and its category null.
  const [kind, product] = subject.split(' ') as [keyof typeof TYPE_NAMES, Product?];
  return {
    Id: id,
    Limit: Number.isFinite(amount) ? money(amount) : null,
    Created: Math.floor(at / 1_000),
    TypeName: TYPE_NAMES[kind],
    PeriodTypeName: PERIOD_NAMES[period],
    ProductCategoryName: product ? PRODUCT_NAMES[product] : null,
  };
};

/** How much players let themselves pay in, stake and lose. */
export function enter({ orbel, accounts, control }: Sandbox): void {
  const { limits } = accounts;

  const write = (client: Client, subject: Subject, names: Names, left: Names) => {
    const player = accounts.requirePlayer(client);
    // Infinity means no limit, and such periods are left out of the answer. A player with only a
    // daily deposit limit gets `max_day_deposit` but no weekly or monthly field.
    const sumsOf = (named: Names, read: (period: Period) => number) =>
      Object.entries(named).flatMap(([period, name]) => {
        const sum = read(period as Period);
        return Number.isFinite(sum) ? [[name, money(sum)]] : [];
      });
    return {
      details: Object.fromEntries([
        ...sumsOf(names, (period) => limits.limitOf(player, subject, period)),
        ...sumsOf(left, (period) => limits.leftOf(player, subject, period)),
      ]),
    };
  };
  /** An empty text takes a limit off. Limits that aren't named stay as they are. */
  const set = (player: Player, subject: Subject, wanted: Partial<Record<Period, unknown>>) => {
    // All values are read before `limits.set` is called, so one bad value refuses the request and
    // leaves the limits as they were.
    const sums = Object.entries(wanted).flatMap(([period, value]) => {
      if (value === undefined || value === null) return [];
      // Sums are read in the currency of the player's profile.
      const sum = value === '' ? Infinity : readSum(value, player.profile.currency);
      // Zero is refused along with unreadable sums, so a limit of 0 can't be set this way.
      if (!sum) throw new Refusal(WRONG_INPUT);
      return [[period, sum]];
    });
    limits.set(player, subject, Object.fromEntries(sums));
  };

  // The deposit commands carry a `type`, and any other value is refused before the player is
  // looked up.
  const requireDeposits = (type: unknown) => {
    if (type !== 'deposit') throw new Refusal(WRONG_INPUT);
  };
  orbel.commands.set('user_limits', ({ type }, client) => {
    requireDeposits(type);
    return write(client, 'deposit', DEPOSIT, LEFT_TO_DEPOSIT);
  });
  orbel.commands.set('set_user_limits', ({ type, limits: wanted }, client) => {
    requireDeposits(type);
    const sums = (Array.isArray(wanted) ? wanted : []).map((limit: unknown) => {
      // An entry that isn't a map becomes an empty one, so it fails the check below with a refusal
      // instead of a type error.
      const { deposit_limit, period_type, period } = isMap(limit) ? limit : ({} as Json);
      const name = PERIOD_TYPES[String(period_type)];
      // An empty `deposit_limit` passes, since it is still text, and `set` reads it as taking the
      // limit off.
      if (!name || period !== 1 || typeof deposit_limit !== 'string') throw new Refusal(WRONG_INPUT);
      return [name, deposit_limit];
    });
    // If two entries name the same period, the later one counts, because `fromEntries` overwrites.
    set(accounts.requirePlayer(client), 'deposit', Object.fromEntries(sums));
  });

  // `as const` keeps the product names as literal types, which index `BET` and form subjects such
  // as "bet Sport".
  for (const product of ['Sport', 'Casino'] as const) {
    const name = product.toLowerCase();
    // The lower-case name goes into the commands: "Sport" gives `get_client_sport_bet_limit`. The
    // spread passes the two tables of `BET` as the names of the limits and of what is left.
    orbel.commands.set(`get_client_${name}_bet_limit`, (_, client) =>
      write(client, `bet ${product}`, ...BET[product]),
    );
    // Fields that the request lacks arrive in `set` as undefined, so a player can change one
    // period without touching the others.
    orbel.commands.set(`set_client_${name}_bet_limit`, (wanted, client) =>
      set(accounts.requirePlayer(client), `bet ${product}`, {
        single: wanted[`${name}_max_single_bet`],
        daily: wanted[`${name}_max_daily_bet`],
        weekly: wanted[`${name}_max_weekly_bet`],
        monthly: wanted[`${name}_max_monthly_bet`],
      }),
    );
    orbel.commands.set(`get_${name}_loss_limit`, (_, client) =>
      write(client, `loss ${product}`, LOSS, LEFT_TO_LOSE),
    );
    orbel.commands.set(`set_${name}_loss_limit`, (wanted, client) =>
      set(accounts.requirePlayer(client), `loss ${product}`, {
        daily: wanted.daily_loss,
        weekly: wanted.weekly_loss,
        monthly: wanted.monthly_loss,
      }),
    );
  }

  orbel.commands.set('get_client_limit_change_history', ({ from_date, to_date }, client) => {
    // Changes are written out before they are filtered, because the bounds are compared with
    // `Created`, in seconds. Both bounds are inclusive, and a missing one leaves that side open.
    const changes = limits.changesOf(accounts.requirePlayer(client)).map(writeChange);
    return {
      details: changes.filter(
        ({ Created }) => Created >= Number(from_date ?? 0) && Created <= Number(to_date ?? Infinity),
      ),
    };
  });

  /** For what takes days: higher limits, time-outs, the days, weeks and months of limits. */
  control.set('passDays', ({ username, days }) => {
    // A day is 86,400,000 milliseconds, so 2 days let 172,800,000 pass for that player.
    accounts.letPass(accounts.named(username), Number(days) * 86_400_000);
  });
}
