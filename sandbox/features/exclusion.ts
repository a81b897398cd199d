import type { Player } from '../core/accounts';
import { isOfBonus, productOf } from '../core/books';
import { Purpose, requireCode } from '../core/confirmations';
import { merge } from '../core/documents';
import type { Closed, WeeklyWindow } from '../core/exclusions';
import { type Client, type Json, Refusal, WRONG_INPUT } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { cents, money, readId } from '../core/sums';
import { isMap } from '../line/model';

const WRONG_PASSWORD = 1002;
const WRONG_TYPE = 2410;
const WRONG_RANGE = 2447;
const MINUTE_MS = 60_000;
const YEAR_MINUTES = 525_600;

/** What can be closed, by its number, and for how long at most. */
const KINDS: Readonly<Record<string, { what: Closed; most: number }>> = {
  1: { what: 'account', most: 43_200 },
  2: { what: 'account', most: 100 * YEAR_MINUTES },
  5: { what: 'account', most: 100 * YEAR_MINUTES },
  6: { what: 'bets', most: YEAR_MINUTES },
};

const WEEKLY = 8;
const DAY_MINUTES = 1440;

/** A time of each week, in UTC. */
function readWindow(schedule: unknown): WeeklyWindow {
  const { schedule_type, week_day_from, week_day_to, time_from, time_to } = isMap(schedule)
    ? schedule
    : ({} as Json);
  const at = (day: unknown, time: unknown) => {
    const [, hours, minutes] = /^([01]\d|2[0-3]):([0-5]\d)$/.exec(String(time)) ?? [];
    if (!hours || !(readId(day) <= 7) || !readId(day)) throw new Refusal(WRONG_INPUT);
    return (readId(day) - 1) * DAY_MINUTES + Number(hours) * 60 + Number(minutes);
  };
  if (schedule_type !== 1) throw new Refusal(WRONG_INPUT);
  const from = at(week_day_from, time_from);
  // Nobody can choose 24:00, so 23:59 means the end of the day.
  const to = at(week_day_to, time_to) + (time_to === '23:59' ? 1 : 0);
  return { from, to: to > from ? to : to + 7 * DAY_MINUTES };
}

const INTERVALS = [0, 600, 1200, 1800, 2700, 3600, 7200, 14_400, 21_600, 28_800];

/** How players shut themselves out, and what reminds them of the time. */
export function enter(sandbox: Sandbox): void {
  const { orbel, accounts, documents } = sandbox;
  const { partner_config } = documents.session;
  merge(documents.settings, { app: { saferGambling: { helpAddress: 'www.playhelp.example' } } });
  documents.edition.betting_block = { days: [1, 3], weeks: [1, 2], months: [1] };
  partner_config.require_password_for_self_exclusion = true;

  /** The player's other devices learn of the exclusion when they connect again. The asking one logs out by itself. */
  const throwOut = (player: Player, asking: Client) => {
    const family = accounts.family(player);
    for (const client of orbel.clients) {
      const other = client !== asking && accounts.playerOf(client);
      if (other && family.includes(other)) client.drop();
    }
  };

  /** Each player's times off. A request names all of them: the former ones are gone. */
  const weeks = new WeakMap<Player, readonly Json[]>();
  const planWeek = (player: Player, { password, schedules }: Json) => {
    if (!accounts.isRight(player, password)) throw new Refusal(WRONG_PASSWORD);
    if (!Array.isArray(schedules)) throw new Refusal(WRONG_INPUT);
    accounts.planWeek(player, schedules.map(readWindow));
    weeks.set(player, schedules);
  };
  orbel.commands.set('get_client_self_exclusion_schedules', (_, client) => ({
    details: {
      Schedules: (weeks.get(accounts.requirePlayer(client)) ?? []).map((schedule) => ({
        WeekDayFrom: schedule.week_day_from,
        WeekDayTo: schedule.week_day_to,
        TimeFrom: `${schedule.time_from}:00`,
        TimeTo: `${schedule.time_to}:00`,
      })),
    },
  }));

  orbel.commands.set('set_client_self_exclusion', (params, client) => {
    const player = accounts.requirePlayer(client);
    if (params.exc_type === WEEKLY) return planWeek(player, params);
    const kind = KINDS[String(params.exc_type)];
    if (!kind) throw new Refusal(WRONG_TYPE);
    const minutes = params.years ? readId(params.years) * YEAR_MINUTES : Number(params.minutes);
    if (!readId(minutes) || minutes > kind.most) throw new Refusal(WRONG_RANGE);
    // Who closes the account for good isn't asked for the password: the client leaves it out of that form.
    const isAsked = partner_config.require_password_for_self_exclusion && params.exc_type !== 5;
    if (isAsked && !accounts.isRight(player, params.password)) throw new Refusal(WRONG_PASSWORD);
    if (params.exc_type === 1)
      requireCode(sandbox, player, Purpose.personalDataUpdate, params.confirmation_code);
    accounts.exclude(player, kind.what, minutes * MINUTE_MS);
    if (kind.what === 'account') throwOut(player, client);
  });

  orbel.commands.set('update_user_active_time', ({ active_time }, client) => {
    const seconds = Number(active_time);
    if (!INTERVALS.includes(seconds)) throw new Refusal(WRONG_INPUT);
    accounts.change(accounts.requirePlayer(client), { active_time_in_casino: seconds });
  });
  orbel.commands.set('get_client_current_session_slot_pl', (_, client) => {
    const player = accounts.requirePlayer(client);
    const since = Math.floor(accounts.loginTime(client) / 1_000);
    // As in all reports, what is staked and won with bonus money doesn't count.
    const own = accounts
      .movementsOf(player)
      .filter(
        ({ at, wallet, game }) =>
          at >= since && productOf({ wallet, game }) === 'Casino' && !isOfBonus(wallet),
      );
    const sumOf = (wanted: string) =>
      own.filter(({ kind }) => kind === wanted).reduce((sum, { amount }) => sum + cents(Math.abs(amount)), 0);
    const [staked, won] = [sumOf('Bet'), sumOf('Winning')];
    return {
      details: { CasinoBetTotal: money(staked), CasinoWinTotal: money(won), Profitness: money(won - staked) },
    };
  });
}
